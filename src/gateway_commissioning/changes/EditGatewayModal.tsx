/*
 * Shows a dialog for renaming a gateway, with its data taken from the dialog parameters in the
 * address. The outer component checks these parameters, and the form keeps the edited name and
 * sends the update. After success it drops the hash if the dialog is still shown.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { isValidDisplayName } from '../../core/domain/display-names.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { useHistory } from '../../core/router/router.tsx';
import { requestUpdateGateway } from '../../core/service/gateways.ts';
import { useWriteDisabled } from '../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../widgets/dialogs/use-confirm-request.ts';
import { DisplayNameField } from '../../widgets/forms/DisplayNameField.tsx';
import { splitDialogParameters } from '../../widgets/hash-dialogs/dialog-hashes.ts';
import type { HashDialogFrameProps } from '../../widgets/hash-dialogs/dialog-props.ts';

/** Renames the gateway that the address names. */
export function EditGatewayModal({ params, onDismiss }: HashDialogFrameProps) {
  // The order is fixed: physical id, present name, location id.
  const [PhysicalId, DisplayName, LocationId] = splitDialogParameters(params);
  // An empty name is let through and opens the form with an empty field; only a missing one is
  // refused. The two ids must not be empty.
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
  const isWriteDisabled = useWriteDisabled('GATEWAY');
  const history = useHistory();
  const isMounted = useIsMounted();
  // The name from the address is just the starting value; a later change of the prop doesn't
  // overwrite what the user typed.
  const [name, setName] = useState(DisplayName);

  async function rename() {
    const Gateway = { PhysicalId, SitePath: toSitePath(LocationId), DisplayName: name };
    try {
      await requestUpdateGateway({ Gateway }).doRequest();
    } catch (error) {
      console.error('editGateway failed', error);
      // Thrown on so that `useConfirmRequest` gets a rejected promise. Swallowed here, a failed
      // update would look like a success.
      throw error;
    }
  }
  const { loading, onConfirm } = useConfirmRequest({
    request: { doRequest: rename },
    successPhrase: 'gateway.editSuccess',
    successArgs: { name },
    // It has the old name, which Back would offer.
    onSuccess: () => {
      // If the dialog was left during the request, the address may already belong to something
      // else and is left alone.
      if (isMounted.current) history.dropHash();
    },
    onDismiss,
  });
  // The field is locked while saving, so the name in the success message is the one that was sent.
  return (
    <ResponsiveModal
      header={t('gateway.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmLoading={loading}
      confirmDisabled={isWriteDisabled || !isValidDisplayName(name)}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <DisplayNameField
        label={t('gateway.placeholder_label')}
        description={t('gateway.edit_description')}
        placeholder={t('gateway.edit_placeholder_name')}
        name={name}
        setName={setName}
        disabled={loading}
      />
    </ResponsiveModal>
  );
}
