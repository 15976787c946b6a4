/*
 * Renames a location in two layers: the outer component renders nothing without a location, and
 * the inner form may therefore rely on having one. The form starts with the present name, and a
 * shared hook gets the update request with the name as typed. An invalid or unchanged name cannot
 * be confirmed.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import type { Location } from '../../core/domain/locations.ts';
import { requestUpdateLocation } from '../../core/service/locations.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';

interface EditLocationModalProps {
  location: Location;
  onDismiss: () => void;
}

/** Gives a location another name. */
export function EditLocationModal({ location, onDismiss }: Partial<EditLocationModalProps>) {
  // The key ties the form to one location. With another Id React mounts a new form, whose field
  // starts with that location's name; without the key the old text would stay.
  return (
    location && (
      <RenameForm key={location.Id} location={location} onDismiss={onDismiss ?? (() => {})} />
    )
  );
}

function RenameForm({ location: { Id, DisplayName }, onDismiss }: EditLocationModalProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('SITE');
  const ProjectId = useStoreSelector(({ userConfig }) => userConfig.projectName) ?? '';
  // DisplayName is just the initial value: if it changes later for the same Id, the typed text
  // stays.
  const [name, setName] = useState(DisplayName);
  // Built anew on each render, so the request and the success message carry the same current name.
  const { loading, onConfirm } = useConfirmRequest({
    request: requestUpdateLocation({ ProjectId, Id, DisplayName: name }),
    successPhrase: 'hierarchy.modals.edit.success',
    successArgs: { name },
    onDismiss,
  });
  // For a location called "Plant" the button starts out disabled, since the field holds "Plant"
  // too, and "Works" enables it for those who may write. The title uses DisplayName and so keeps
  // the old name during typing.
  return (
    <ConfirmModal
      data-cy="location-edit"
      header={t('hierarchy.modals.edit.title', { name: DisplayName })}
      cancelText={t('common.cancel')}
      confirmText={t('common.update')}
      confirmDisabled={isWriteDisabled || !isValidDisplayName(name) || name === DisplayName}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <DisplayNameField
        data-cy="name-edit-input"
        label={t('hierarchy.modals.edit.new_name')}
        description={t('hierarchy.modals.edit.new_name_subtitle')}
        name={name}
        setName={setName}
        disabled={loading}
      />
    </ConfirmModal>
  );
}
