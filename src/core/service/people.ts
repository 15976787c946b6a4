/*
 * Builds the calls for the current user, the users, the roles, and the roles that users hold on
 * sites. The service speaks of access associations and the store of policies, so `toZophPolicy`
 * converts what is listed and `toAccessAssociation` what is sent. Changes reach the store only
 * after the service has accepted them.
 */
import {
  type AccessRights,
  type AccessRole,
  type ListedAccessAssociation,
  toAccessAssociation,
  toZophPolicy,
  type User,
  type ZophPolicy,
} from '../domain/people.ts';
import {
  addPolicies,
  addPolicy,
  deletePolicy,
  setPolicies,
  updatePolicy,
} from '../store/slices/policies.ts';
import { setRoles } from '../store/slices/roles.ts';
import { createApiRequest } from './execute.ts';
import { ApiTargets } from './targets.ts';

/**
 * The rights go only to the caller. A `SitePath` that is undefined drops out of the JSON body.
 */
export const requestGetCurrentUser = ({
  SitePath,
  IncludeUserDetails = false,
}: {
  SitePath?: string;
  IncludeUserDetails?: boolean;
} = {}) =>
  createApiRequest<{ AccessRights: AccessRights; User?: User }>({
    target: ApiTargets.GET_CURRENT_USER,
    expects: 'AccessRights',
    body: { SitePath, IncludeUserDetails },
  });

/**
 * Neither counts in `loading` nor alerts, so the caller has to deal with a failure.
 */
export const requestListUsers = ({ UserNamePrefix = '' }: { UserNamePrefix?: string } = {}) =>
  createApiRequest<{ UserList: User[] }>({
    target: ApiTargets.LIST_USERS,
    expects: 'UserList',
    body: { UserNamePrefix },
    isBackground: true,
    isAlertOnError: false,
  });

export const requestListAccessRoles = (body: object = {}) =>
  createApiRequest<{ AccessRoleList: AccessRole[] }>({
    target: ApiTargets.LIST_ZOPH_ROLES,
    expects: 'AccessRoleList',
    body,
    action: ({ AccessRoleList }) => setRoles(AccessRoleList),
  });

interface ListAssociationsBody {
  SitePath: string;
  IncludeInherited?: boolean;
  UserName?: string;
  NextToken?: string;
}

/** One page of the users' roles on a site; the first page replaces what the store holds. */
export const requestListUserAccessRoleAssociations = (body: ListAssociationsBody) =>
  createApiRequest<{ AccessAssociationList: ListedAccessAssociation[]; NextToken?: string }>({
    target: ApiTargets.LIST_ZOPH_POLICIES,
    expects: 'AccessAssociationList',
    body,
    // The `NextToken` that was sent decides: without it `setPolicies` runs, with it `addPolicies`.
    // The site path of the request is handed to each conversion and to the slice.
    action: ({ AccessAssociationList }) =>
      (body.NextToken ? addPolicies : setPolicies)({
        policies: AccessAssociationList.map((listed) => toZophPolicy(listed, body.SitePath)),
        sitePath: body.SitePath,
      }),
  });

export const requestCreateUserAccessRoleAssociation = ({
  ZophPolicy: policy,
}: {
  ZophPolicy: ZophPolicy;
}) =>
  createApiRequest<unknown>({
    target: ApiTargets.CREATE_ZOPH_POLICY,
    body: { AccessAssociation: toAccessAssociation(policy) },
    // The answer is not used: the store gets the policy that the caller passed in.
    action: () => addPolicy({ policy }),
  });

/**
 * The association is built from the policy with its old role, and `AccessRoleName` carries the new
 * one beside it.
 */
export const requestUpdateUserAccessRoleAssociation = ({
  ZophPolicy: policy,
  ZophRoleName,
}: {
  ZophPolicy: ZophPolicy;
  /** The new role; the policy still names the old one. */
  ZophRoleName: string;
}) =>
  createApiRequest<unknown>({
    target: ApiTargets.UPDATE_ZOPH_POLICY,
    body: { AccessAssociation: toAccessAssociation(policy), AccessRoleName: ZophRoleName },
    // Gets both as well, since the policy alone does not tell the new role.
    action: () => updatePolicy({ policy, ZophRoleName }),
  });

export const requestDeleteUserAccessRoleAssociation = ({
  ZophPolicy: policy,
}: {
  ZophPolicy: ZophPolicy;
}) =>
  createApiRequest<unknown>({
    target: ApiTargets.DELETE_ZOPH_POLICY,
    body: { AccessAssociation: toAccessAssociation(policy) },
    action: () => deletePolicy({ policy }),
  });
