/*
 * Lets the role in one association be replaced by another of the project's roles.
 * EditUserRoleModal makes sure that there are a user and a role to start from, and RoleForm keeps
 * the choice as state. Saving sends the policy as it was, which names the old role, next to the
 * name of the new one. Phones and desktops get different layouts around the same select.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { toSitePath } from '../../../core/domain/ids.ts';
import type { User, ZophPolicy } from '../../../core/domain/people.ts';
import { requestUpdateUserAccessRoleAssociation } from '../../../core/service/people.ts';
import { useMobileView, useStoreSelector } from '../../../core/store/hooks.ts';
import { ColumnLayout } from '../../../kit/index.ts';
import { useWriteDisabled } from '../../../widgets/containers/use-write-disabled.ts';
import { ResponsiveModal } from '../../../widgets/dialogs/ResponsiveModal.tsx';
import { useConfirmRequest } from '../../../widgets/dialogs/use-confirm-request.ts';
import { AppFormField } from '../../../widgets/forms/AppFormField.tsx';
import { SelectedOptionField } from '../../../widgets/selects/SelectedOptionField.tsx';
import { getDisplayName } from '../display-name.ts';
import styles from './edit-user-role.module.css';
import { hasRoleAssociation } from './has-role-association.ts';
import { RoleSelect } from './RoleSelect.tsx';
import { getRoleLabelByName } from './role-labels.ts';

interface EditUserRoleModalProps {
  ZophPolicy?: ZophPolicy;
  onDismiss: () => void;
}

/** Gives a user another role in place of the one on that site. */
export function EditUserRoleModal({ ZophPolicy: policy, onDismiss }: EditUserRoleModalProps) {
  // The key ties the form's state to the policy: for another Path the form starts anew, with that
  // policy's role chosen.
  return (
    policy?.User &&
    policy.ZophRoleName && (
      <RoleForm key={policy.Path} policy={policy} user={policy.User} onDismiss={onDismiss} />
    )
  );
}

interface RoleFormProps {
  policy: ZophPolicy;
  user: User;
  onDismiss: () => void;
}

function RoleForm({ policy, user, onDismiss }: RoleFormProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const isWriteDisabled = useWriteDisabled('ZOPH_POLICY');
  const roles = useStoreSelector((state) => state.roles);
  // The associations listed for the current site, in which the user's other roles are looked up.
  // While the store has no list for it, no role counts as held.
  const policies = useStoreSelector(
    (state) => state.policies[toSitePath(state.locations.currentLocationId ?? '')],
  );
  // Begins as the present role, which keeps the save button disabled until another is chosen.
  const [roleName, setRoleName] = useState(policy.ZophRoleName);
  // The request is put together at each render from the role chosen by then. Turning a technician
  // into an administrator sends the policy with the technician's role and, beside it, the
  // administrator's.
  const { loading, onConfirm } = useConfirmRequest({
    request: requestUpdateUserAccessRoleAssociation({ ZophPolicy: policy, ZophRoleName: roleName }),
    successPhrase: 'user.edit_success',
    successArgs: {
      userName: getDisplayName(user),
      roleName: getRoleLabelByName(roleName, roles, t),
    },
    onDismiss,
  });

  // The present role stays selectable, so a choice can be taken back. Another role that the user
  // has on the same site is disabled, or he would end up with it twice. On phones the form field
  // around the select brings the label, so it needs none of its own.
  const select = (
    <RoleSelect
      className={isMobile ? undefined : styles.select}
      data-cy="user-edit-modal-select"
      ariaLabel={isMobile ? undefined : t('user.add.label.role')}
      roleName={roleName}
      onChange={setRoleName}
      isHeld={(name) =>
        name !== policy.ZophRoleName &&
        hasRoleAssociation(policies ?? [], policy.SitePath, name, user)
      }
    />
  );
  return (
    <ResponsiveModal
      header={t('user.edit')}
      cancelText={t('common.cancel')}
      confirmText={t('common.save')}
      confirmDisabled={isWriteDisabled || roleName === policy.ZophRoleName}
      confirmLoading={loading}
      onConfirm={onConfirm}
      onDismiss={() => onDismiss()}
    >
      {isMobile ? (
        <ColumnLayout columns={2}>
          <AppFormField stretch label={t('user.add.label.name')}>
            <SelectedOptionField
              shownOption={{ label: getDisplayName(user), description: user.Email }}
            />
          </AppFormField>
          <AppFormField stretch label={t('user.add.label.role')}>
            {select}
          </AppFormField>
        </ColumnLayout>
      ) : (
        <div className={styles.row}>
          <span>
            {getDisplayName(user)} <span className={styles.name}>({user.Name})</span>
          </span>
          {select}
        </div>
      )}
    </ResponsiveModal>
  );
}
