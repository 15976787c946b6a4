import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TranslationKey } from '../../../i18n/keys.ts';
import { SpaceBetween } from '../../../kit/index.ts';
import { useWriteDisabled } from '../../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../../widgets/dialogs/ResponsiveModal.tsx';
import { AppFormField } from '../../../widgets/forms/AppFormField.tsx';
import { RoleSelect } from '../roles/RoleSelect.tsx';

export interface AddUserProps {
  SitePath: string;
  onDismiss: () => void;
}

/** Why a user was not added, and which field is to blame. */
export interface AddUserFailure {
  field?: 'user' | 'role';
  message: TranslationKey;
}

interface AddUserFormProps {
  /** The control that says who it is. */
  userField: ReactNode;
  roleName: string | undefined;
  setRoleName: (roleName: string) => void;
  isRoleHeld?: (roleName: string) => boolean;
  isComplete: boolean;
  isSending: boolean;
  failure?: AddUserFailure;
  onConfirm: () => void;
  onDismiss: () => void;
}

export const userControlId = 'user_name';

/** What both ways to add a user have in common. */
export function AddUserForm({
  userField,
  roleName,
  setRoleName,
  isRoleHeld = () => false,
  isComplete,
  isSending,
  failure,
  onConfirm,
  onDismiss,
}: AddUserFormProps) {
  const { t } = useTranslation();
  const isWriteDisabled = useWriteDisabled('ZOPH_POLICY');
  const getError = (field?: 'user' | 'role') =>
    failure && failure.field === field ? t(failure.message) : undefined;
  return (
    <ResponsiveModal
      header={t('user.add.header')}
      cancelText={t('common.cancel')}
      confirmText={t('common.add')}
      confirmDisabled={isWriteDisabled || !isComplete}
      confirmDisabledReason={t('user.add.add_disabled_reason')}
      confirmLoading={isSending}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      <AppFormField stretch errorText={getError()}>
        <SpaceBetween size="xxl">
          <AppFormField
            stretch
            label={t('user.add.label.name')}
            controlId={userControlId}
            errorText={getError('user')}
          >
            {userField}
          </AppFormField>
          <AppFormField
            stretch
            label={t('user.add.label.role')}
            controlId="role"
            errorText={getError('role')}
          >
            <RoleSelect
              data-cy="add-users-modal-select"
              roleName={roleName}
              onChange={setRoleName}
              isHeld={isRoleHeld}
            />
          </AppFormField>
        </SpaceBetween>
      </AppFormField>
    </ResponsiveModal>
  );
}
