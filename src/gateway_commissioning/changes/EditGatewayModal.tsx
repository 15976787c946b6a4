import { use, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showSuccessAlert } from '../../core/alerts.ts';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { requestUpdateGateway } from '../../core/service/gateways.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { AppFormField } from '../../widgets/forms/AppFormField.tsx';
import { AppInput } from '../../widgets/forms/AppInput.tsx';
import { splitDialogParameters } from '../../widgets/hash-dialogs/dialog-hashes.ts';
import type { HashDialogFrameProps } from '../../widgets/hash-dialogs/dialog-props.ts';
import { ListChangedContext } from '../../widgets/list-loader/use-current-list.ts';

/** Renames the gateway that the address names. */
export function EditGatewayModal({ params, onDismiss }: HashDialogFrameProps) {
  const [PhysicalId, DisplayName, LocationId] = splitDialogParameters(params);
  if (!PhysicalId || DisplayName === undefined || !LocationId) return null;
  return <RenameForm {...{ PhysicalId, DisplayName, LocationId, onDismiss }} />;
}

interface RenameFormProps {
  PhysicalId: string;
  DisplayName: string;
  LocationId: string;
  onDismiss: () => void;
}

function RenameForm({ PhysicalId, DisplayName, LocationId, onDismiss }: RenameFormProps) {
  const { t } = useTranslation();
  const isMounted = useIsMounted();
  const isWriteDisabled = useWriteDisabled('GATEWAY');
  const onListChanged = use(ListChangedContext);
  const [name, setName] = useState(DisplayName);
  const { status, doRequest } = useRequest(requestUpdateGateway);
  const isSaving = status === 'LOADING';

  async function save() {
    const SitePath = toSitePath(LocationId);
    try {
      await doRequest({ Gateway: { PhysicalId, SitePath, DisplayName: name } });
      onListChanged();
      void showSuccessAlert('gateway.editSuccess', { name });
    } catch (error) {
      console.error('editGateway failed', error);
    }
    if (isMounted.current) onDismiss();
  }

  return (
    <ResponsiveModal
      header={t('gateway.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmLoading={isSaving}
      confirmDisabled={isSaving || isWriteDisabled || !isValidDisplayName(name)}
      onConfirm={save}
      onDismiss={() => onDismiss()}
    >
      <AppFormField
        label={t('gateway.placeholder_label')}
        description={t('gateway.edit_description')}
        constraintText={t('common.display_name_hint_text')}
        errorText={name && !isValidDisplayName(name) && t('common.display_name_error_text')}
      >
        <AppInput
          autoFocus
          autoComplete={false}
          value={name}
          placeholder={t('gateway.edit_placeholder_name')}
          disabled={isSaving}
          onChange={({ detail }) => setName(detail.value)}
        />
      </AppFormField>
    </ResponsiveModal>
  );
}
