import { use, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { ListedAccessAssociation, User, ZophPolicy } from '../../../core/domain/people.ts';
import { useIsMounted } from '../../../core/hooks.ts';
import { getApiErrorMessage, isCancelled } from '../../../core/service/errors.ts';
import { createApiRequest } from '../../../core/service/execute.ts';
import { requestCreateUserAccessRoleAssociation } from '../../../core/service/people.ts';
import { ApiTargets } from '../../../core/service/targets.ts';
import { useSubmission } from '../../../core/service/use-submission.ts';
import { useStoreDispatch, useStoreSelector } from '../../../core/store/hooks.ts';
import { updatePolicy } from '../../../core/store/slices/policies.ts';
import { AppInput } from '../../../widgets/forms/AppInput.tsx';
import { ListChangedContext } from '../../../widgets/list-loader/use-current-list.ts';
import { showUserAddedAlerts } from '../invitation/user-added-alerts.tsx';
import {
  type AddUserFailure,
  AddUserForm,
  type AddUserProps,
  userControlId,
} from './AddUserForm.tsx';

/** Adds the user of a name that cannot be looked up before. */
export function AddNamedUserModal({ SitePath, onDismiss }: AddUserProps) {
  const { t } = useTranslation();
  const dispatch = useStoreDispatch();
  const isMounted = useIsMounted();
  const onListChanged = use(ListChangedContext);
  const roles = useStoreSelector((state) => state.roles);
  const [userName, setUserName] = useState('');
  const [roleName, setRoleName] = useState<string>();
  const [failure, setFailure] = useState<AddUserFailure>();

  const { loading, submit } = useSubmission(async (ZophRoleName: string) => {
    const policy: ZophPolicy = {
      User: { Id: 'not_used', DisplayName: userName, Name: userName },
      ZophRoleName,
      SitePath,
      IsInherited: false,
    };
    try {
      await requestCreateUserAccessRoleAssociation({ ZophPolicy: policy }).doRequest();
      onListChanged();
      const user = await findUser(SitePath, userName);
      if (user) dispatch(updatePolicy({ policy: { ...policy, User: user }, ZophRoleName }));
      showUserAddedAlerts({ userName, roleName: ZophRoleName, roles, email: user?.Email });
      if (isMounted.current) onDismiss();
    } catch (error) {
      if (!isCancelled(error)) setFailure(findFailure(getApiErrorMessage(error)));
    }
  });

  return (
    <AddUserForm
      userField={
        <AppInput
          data-cy="username-input-group-based"
          autoFocus
          autoComplete={false}
          disableBrowserAutocorrect
          controlId={userControlId}
          placeholder={t('user.add.group_based.type_username')}
          value={userName}
          onChange={({ detail }) => setUserName(detail.value)}
        />
      }
      roleName={roleName}
      setRoleName={setRoleName}
      isComplete={userName !== '' && roleName !== undefined}
      isSending={loading}
      failure={failure}
      onConfirm={() => roleName !== undefined && void submit(roleName)}
      onDismiss={onDismiss}
    />
  );
}

const UserNotFoundMessages = [
  'User does not exist',
  'Failed to create association, user may not exist',
];
const AssociationExistsMessage = 'Failed to create association, association may already exist';

function findFailure(message: string): AddUserFailure {
  if (UserNotFoundMessages.includes(message)) {
    return { field: 'user', message: 'user.add.group_based.error.not_found' };
  }
  if (message === AssociationExistsMessage) {
    return { field: 'role', message: 'user.add.group_based.error.association_conflict' };
  }
  return { message: 'user.add.group_based.error.all' };
}

/** Only the site's list tells more of a user than the name. This asks for one entry, and keeps the list. */
async function findUser(SitePath: string, UserName: string): Promise<User | undefined> {
  try {
    const { data } = await createApiRequest<{ AccessAssociationList: ListedAccessAssociation[] }>({
      target: ApiTargets.LIST_ZOPH_POLICIES,
      body: { UserName, SitePath },
    }).doRequest();
    return data.AccessAssociationList[0]?.User;
  } catch (error) {
    if (isCancelled(error)) throw error;
    console.error('Failed to find the added user', getApiErrorMessage(error));
    return undefined;
  }
}
