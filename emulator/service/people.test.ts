/*
 * Calls the emulated service as its clients do and checks how role associations decide what a user
 * may see and change. Roles are changed first, as the user who is signed in at the start; only
 * then does signIn switch to the technician, whose answers are compared.
 */
import { expect, test } from 'vitest';
import type { AccessRights } from '../../src/core/domain/people.ts';
import type { Site } from '../../src/core/domain/sites.ts';
import { enterPlant } from './enter-plant.ts';

const technician = { UserName: 'tobe.okafor', AccessRoleName: 'maintenance-technician' };

test('a role counts on its site and below, unless the site has its own', () => {
  const { call, signIn } = enterPlant();
  // The viewer role here lies below the technician's role at "/plant", so hall B must answer READ
  // while hall A still inherits WRITE.
  const AccessAssociation = { ...technician, SitePath: '/plant/hall-b', AccessRoleName: 'viewer' };
  call('CreateUserAccessRoleAssociation', { AccessAssociation });

  signIn('technician');
  const getLevel = (SitePath?: string) =>
    call<{ AccessRights: AccessRights }>('GetCurrentUser', { SitePath }).body.AccessRights.ASSET;
  expect([getLevel(), getLevel('/plant/hall-a'), getLevel('/plant/hall-b')]).toEqual([
    'WRITE',
    'WRITE',
    'READ',
  ]);
  // No level at all differs from READ: the ASSET entry is absent from the rights.
  expect(getLevel('/plant/lab')).toBeUndefined();
});

test('a user without a role at the root still finds the own site', () => {
  const { call, signIn } = enterPlant();
  const own = { ...technician, SitePath: '/plant/hall-a' };
  call('CreateUserAccessRoleAssociation', { AccessAssociation: own });
  const inherited = { ...technician, SitePath: '/plant' };
  // Deleting needs the exact site, user and role; a mismatch in one of them would leave the role
  // at the root in force.
  call('DeleteUserAccessRoleAssociation', { AccessAssociation: inherited });

  signIn('technician');
  const { SiteList } = call<{ SiteList: Site[] }>('ListSites', { Recursive: true }).body;
  // Sites without access stay in the list, marked as restricted, so the tree above and beside hall
  // A remains complete.
  expect(SiteList.map(({ Path, Restricted }) => [Path, Restricted])).toEqual([
    ['/plant', true],
    ['/plant/hall-a', false],
    ['/plant/hall-b', true],
    ['/plant/lab', true],
  ]);
  expect(call('ListAssets', { SitePath: '/plant/hall-b' }).type).toBe('AccessDeniedException');
});

// Clients compare these texts.
test.each([
  ['nobody', 'User does not exist'],
  ['maria.rossi', 'Failed to create association, association may already exist'],
])('a role for %s: "%s"', (UserName, message) => {
  // The second user must already be a viewer on hall A, since only an association equal in site,
  // user and role counts as a duplicate.
  const association = { SitePath: '/plant/hall-a', UserName, AccessRoleName: 'viewer' };
  const { type, body } = enterPlant().call('CreateUserAccessRoleAssociation', {
    AccessAssociation: association,
  });
  expect([type, body]).toMatchObject(['InvalidRequestException', { Message: message }]);
});
