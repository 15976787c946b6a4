/*
 * Renames an asset or a position with one shared form. The exported component turns whichever item
 * it gets into a plain record and adds a kind, which selects the wording. The form keeps the
 * edited name on its own and sends the whole record back with that name in it.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  type Asset,
  type AssetItem,
  fromAssetItem,
  fromPositionItem,
  type PositionItem,
} from '../../core/domain/assets.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { requestUpdateAsset } from '../../core/service/assets.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';

interface EditNameModalProps {
  asset?: AssetItem;
  position?: PositionItem;
  onDismiss: () => void;
}

/** Gives an asset or a position another name. */
export function EditNameModal({ asset, position, onDismiss }: EditNameModalProps) {
  // A position takes precedence when both are given, so a caller may pass its asset along. With
  // neither, nothing is rendered.
  if (position) {
    return (
      <RenameForm
        key={position.Id}
        kind="position"
        record={fromPositionItem(position)}
        onDismiss={onDismiss}
      />
    );
  }
  return (
    asset && (
      <RenameForm key={asset.Id} kind="asset" record={fromAssetItem(asset)} onDismiss={onDismiss} />
    )
  );
}

interface RenameFormProps {
  /**
   * Also the first part of the translation keys: 'position' leads to 'position.edit' and
   * 'position.editSuccess'. A new kind needs the same set of phrases.
   */
  kind: 'asset' | 'position';
  record: Asset;
  onDismiss: () => void;
}

function RenameForm({ kind, record, onDismiss }: RenameFormProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ASSET');
  // Read once on mounting. A refreshed record does not overwrite what is being typed; another Id
  // does, through the key.
  const [name, setName] = useState(record.DisplayName);

  // The spread comes first so that the typed name replaces the old one; the other fields go out as
  // the caller's item had them.
  const { loading, onConfirm } = useConfirmRequest({
    request: requestUpdateAsset({ Asset: { ...record, DisplayName: name } }),
    successPhrase: `${kind}.editSuccess`,
    successArgs: { name },
    onDismiss,
  });
  return (
    <ResponsiveModal
      data-cy="edit-name-modal"
      header={t(`${kind}.edit`)}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || !isValidDisplayName(name)}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <DisplayNameField
        label={t(`${kind}.label.name`)}
        placeholder={t(`${kind}.placeholder.name`)}
        name={name}
        setName={setName}
        disabled={loading}
      />
    </ResponsiveModal>
  );
}
