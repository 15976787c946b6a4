import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { User, ZophPolicy } from '../../../core/domain/people.ts';
import { requestCreateUserAccessRoleAssociation } from '../../../core/service/people.ts';
import { useStoreSelector } from '../../../core/store/hooks.ts';
import { useConfirmRequest } from '../../../widgets/dialogs/use-confirm-request.ts';
import { getDisplayName } from '../display-name.ts';
import { showInvitationAlert } from '../invitation/user-added-alerts.tsx';
import { hasRoleAssociation } from '../roles/has-role-association.ts';
import { getRoleLabelByName } from '../roles/role-labels.ts';
import { AddUserForm, type AddUserProps, userControlId } from './AddUserForm.tsx';
import { UserNamePicker } from './UserNamePicker.tsx';

/** Adds a user whom the service has found. */
export function AddFoundUserModal({ SitePath, onDismiss }: AddUserProps) {
  const { t } = useTranslation();
  const roles = useStoreSelector((state) => state.roles);
  const policies = useStoreSelector((state) => state.policies[SitePath]);
  const [user, setUser] = useState<User>();
  const [roleName, setRoleName] = useState<string>();

  const holdsRole = (name: string | undefined, holder: User | undefined) =>
    Boolean(name && holder && hasRoleAssociation(policies ?? [], SitePath, name, holder));

  function chooseUser(chosen: User | undefined) {
    setUser(chosen);
    if (holdsRole(roleName, chosen)) setRoleName(undefined);
  }

  const policy: ZophPolicy | undefined =
    user && roleName
      ? { User: user, ZophRoleName: roleName, SitePath, IsInherited: false }
      : undefined;
  const { loading, onConfirm } = useConfirmRequest({
    request: policy && requestCreateUserAccessRoleAssociation({ ZophPolicy: policy }),
    successPhrase: 'user.add.success',
    successArgs: {
      userName: user && getDisplayName(user),
      roleName: getRoleLabelByName(roleName, roles, t),
    },
    onSuccess: () => showInvitationAlert(user?.Email),
    onDismiss,
  });
  return (
    <AddUserForm
      userField={<UserNamePicker controlId={userControlId} onChangeUser={chooseUser} />}
      roleName={roleName}
      setRoleName={setRoleName}
      isRoleHeld={(name) => holdsRole(name, user)}
      isComplete={policy !== undefined}
      isSending={loading}
      onConfirm={onConfirm}
      onDismiss={onDismiss}
    />
  );
}
