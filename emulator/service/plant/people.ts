/*
 * Supplies the plant's users and the roles they hold on its sites. Users are made from display
 * names, and associations refer to them by the derived user name, so the user names written by
 * hand here must match what toUserName yields. Three people hold a role on the root, four on a
 * single site, and three have none.
 */
import type { AccessAssociation, AccessRole, User } from '../../../src/core/domain/people.ts';
import type { DemoUser } from '../contract.ts';

/** The strongest first. */
export const accessRoles: AccessRole[] = [
  { Name: 'reliability-manager', DisplayName: 'Reliability manager' },
  { Name: 'maintenance-technician', DisplayName: 'Maintenance technician' },
  { Name: 'viewer', DisplayName: 'Viewer' },
];

const people = [
  'Maja Lindqvist',
  'Tobe Okafor',
  'Vera Moreau',
  'Anton Berger',
  'Hana Sato',
  'Inés Calderón',
  'Jonas Weber',
  'Marek Novák',
  'Maria Rossi',
  'Olu Adeyemi',
];

export const userNames: Record<DemoUser, string> = {
  manager: 'maja.lindqvist',
  technician: 'tobe.okafor',
  viewer: 'vera.moreau',
};

/** Everybody whom the identity provider knows; not all of them have a role. */
export function createUsers(): Map<string, User> {
  // Keyed by the derived name: of two people whose names reduce to the same text, only the later
  // would remain.
  return new Map(
    people.map((DisplayName) => {
      const Name = toUserName(DisplayName);
      return [Name, { Id: Name, Name, DisplayName, Email: `${Name}@plant.example` }];
    }),
  );
}

/**
 * Splits accented letters into letter and mark and drops the marks, so "Á B" becomes "a.b". Only
 * the first space turns into a dot; a name of three parts would keep a space.
 */
function toUserName(displayName: string): string {
  return displayName
    .normalize('NFD')
    .replace(/\p{Mark}/gu, '')
    .toLowerCase()
    .replace(' ', '.');
}

export function createAssociations(rootPath: string): AccessAssociation[] {
  return [
    { SitePath: rootPath, UserName: userNames.manager, AccessRoleName: 'reliability-manager' },
    {
      SitePath: rootPath,
      UserName: userNames.technician,
      AccessRoleName: 'maintenance-technician',
    },
    { SitePath: rootPath, UserName: userNames.viewer, AccessRoleName: 'viewer' },
  ];
}

/** People who work on one site only. */
export function createSiteAssociations(rootPath: string): AccessAssociation[] {
  return [
    {
      SitePath: `${rootPath}/hall-a`,
      UserName: 'jonas.weber',
      AccessRoleName: 'maintenance-technician',
    },
    { SitePath: `${rootPath}/hall-a`, UserName: 'maria.rossi', AccessRoleName: 'viewer' },
    {
      SitePath: `${rootPath}/hall-b`,
      UserName: 'marek.novak',
      AccessRoleName: 'reliability-manager',
    },
    { SitePath: `${rootPath}/lab`, UserName: 'hana.sato', AccessRoleName: 'reliability-manager' },
  ];
}
