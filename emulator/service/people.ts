/*
 * Answers who the caller is and which users and roles there are, and reads and changes the roles
 * that users have on sites. The associations live in one array, plant.associations, which the
 * changing operations replace as a whole. Each of them checks its input before it assigns the new
 * array, so a refused request changes nothing. An association has no id: its site, user and role
 * together identify it.
 */
import { isPathOrBelow } from '../../src/core/domain/ids.ts';
import type { AccessAssociation, ListedAccessAssociation } from '../../src/core/domain/people.ts';
import { invalidRequest, notFound } from './errors.ts';
import { flag, key, oneOf, optional, record, text } from './input.ts';
import { operation } from './operation.ts';
import { takePage } from './paging.ts';
import { accessRoles, userNames } from './plant/people.ts';
import type { Plant } from './plant/plant.ts';
import { getAccessRights } from './rights.ts';

export const getCurrentUser = operation(
  { SitePath: optional(key), IncludeUserDetails: optional(flag) },
  {
    // Without a SitePath the rights are those at the root site. No right is declared here, unlike
    // in the operations below.
    run: ({ SitePath, IncludeUserDetails }, caller) => {
      const { plant, user } = caller;
      return {
        AccessRights: getAccessRights(caller, SitePath ?? plant.project.RootSitePath),
        User: IncludeUserDetails ? plant.users.get(userNames[user]) : undefined,
      };
    },
  },
);

export const listUsers = operation(
  { UserNamePrefix: optional(text) },
  {
    right: ['READ', 'USER'],
    run: ({ UserNamePrefix = '' }, { plant }) => {
      // Only the prefix is put in lower case, so names must be stored in lower case to be found.
      // An empty prefix matches every user.
      const prefix = UserNamePrefix.toLowerCase();
      const users = [...plant.users.values()];
      return { UserList: users.filter(({ Name }) => Name.startsWith(prefix)) };
    },
  },
);

export const listAccessRoles = operation(
  {},
  { right: ['READ', 'ROLE'], run: () => ({ AccessRoleList: accessRoles }) },
);

export const listUserAccessRoleAssociations = operation(
  {
    SitePath: key,
    IncludeInherited: optional(flag),
    UserName: optional(key),
    NextToken: optional(key),
  },
  {
    right: ['READ', 'ZOPH_POLICY'],
    // Inherited associations are those on the site itself or above it: a request for
    // "/plant/hall-a" also finds one on "/plant".
    run: ({ SitePath, IncludeInherited, UserName, ...paging }, { plant }) => {
      const listed = plant.associations.filter((association) => {
        const isHere = IncludeInherited
          ? isPathOrBelow(SitePath, association.SitePath)
          : SitePath === association.SitePath;
        return isHere && (UserName === undefined || association.UserName === UserName);
      });
      // Tokens count positions in the filtered list, so a caller must repeat the same filters for
      // the next page. Of 70 matches the first page holds 50 and the second the other 20, without
      // a token.
      const { page, NextToken } = takePage(listed, paging);
      // The user's record takes the place of the bare name. It is undefined when the plant has no
      // user of that name.
      const toListed = ({
        UserName: name,
        ...rest
      }: AccessAssociation): ListedAccessAssociation => ({
        ...rest,
        User: plant.users.get(name),
      });
      return { AccessAssociationList: page.map(toListed), NextToken };
    },
  },
);

/**
 * Taken from accessRoles, so that a role added there is accepted here too.
 */
const accessRoleName = oneOf(...accessRoles.map(({ Name }) => Name));
const sentAssociation = record({ SitePath: key, UserName: key, AccessRoleName: accessRoleName });

interface Change {
  AccessAssociation: AccessAssociation;
}

/** Who may change the roles on a site. */
const change = {
  right: ['WRITE', 'ZOPH_POLICY'] as const,
  // The right is needed on the site of the association itself. An update can't move an
  // association, so this one site is enough for it as well.
  site: ({ AccessAssociation }: Change) => AccessAssociation.SitePath,
};

export const createUserAccessRoleAssociation = operation(
  { AccessAssociation: sentAssociation },
  {
    ...change,
    run: ({ AccessAssociation: association }, { plant }) => {
      const { SitePath, UserName } = association;
      if (!plant.sites.has(SitePath)) throw invalidRequest(`Site ${SitePath} does not exist.`);
      // Clients compare these texts.
      if (!plant.users.has(UserName)) throw invalidRequest('User does not exist');
      // The role is part of the comparison, so one user may hold several different roles on the
      // same site.
      if (plant.associations.some((existing) => isSame(existing, association))) {
        throw invalidRequest('Failed to create association, association may already exist');
      }
      // A new array, not a push: a list that was read earlier stays as it was.
      plant.associations = [...plant.associations, association];
      return { AccessAssociation: association };
    },
  },
);

/** The association comes as it was, the new role beside it. */
export const updateUserAccessRoleAssociation = operation(
  { AccessAssociation: sentAssociation, AccessRoleName: accessRoleName },
  {
    ...change,
    run: ({ AccessAssociation: former, AccessRoleName }, { plant }) => {
      assertExists(plant, former);
      const changed = { ...former, AccessRoleName };
      // This also refuses a change to the role the association already has: from viewer to viewer,
      // the changed one equals the former.
      if (plant.associations.some((existing) => isSame(existing, changed))) {
        throw invalidRequest('An association with this role already exists');
      }
      // The changed association keeps its place in the list, so the positions in page tokens still
      // fit.
      plant.associations = plant.associations.map((existing) =>
        isSame(existing, former) ? changed : existing,
      );
      return { AccessAssociation: changed };
    },
  },
);

export const deleteUserAccessRoleAssociation = operation(
  { AccessAssociation: sentAssociation },
  {
    ...change,
    run: ({ AccessAssociation: association }, { plant }) => {
      // Deleting the same association twice fails the second time, rather than passing silently.
      assertExists(plant, association);
      plant.associations = plant.associations.filter((existing) => !isSame(existing, association));
      return undefined;
    },
  },
);

function assertExists(plant: Plant, association: AccessAssociation): void {
  if (plant.associations.some((existing) => isSame(existing, association))) return;
  throw notFound('The association does not exist');
}

/**
 * Compares by fields, because an association from a request is another object than the stored one.
 */
function isSame(one: AccessAssociation, other: AccessAssociation): boolean {
  return (
    one.SitePath === other.SitePath &&
    one.UserName === other.UserName &&
    one.AccessRoleName === other.AccessRoleName
  );
}
