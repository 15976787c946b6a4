/*
 * Tests two reducers: the ranking of roles, and the lists of users' roles per site. Each policy
 * case first lists ann from '/a' and bob from '/a/b' under the site '/a/b', then plays further
 * actions and compares the `Path` of what is left, in order. An entry without a user is mixed in
 * to show that it is dropped.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import type { ZophPolicy } from '../../domain/people.ts';
import {
  addPolicies,
  addPolicy,
  deletePolicy,
  policies,
  setPolicies,
  updatePolicy,
} from './policies.ts';
import { addRole, roles, setRoles } from './roles.ts';

// The guest role has no rank, so it goes last, and a role added later is sorted in instead of
// appended.
test('roles stand from the most rights to the least, unknown ones last', () => {
  const named = (...names: string[]) => names.map((Name) => ({ Name }));
  const sorted = roles([], setRoles(named('guest', 'viewer', 'reliability-manager')));
  expect(sorted).toEqual(named('reliability-manager', 'viewer', 'guest'));
  expect(roles(sorted, addRole({ Name: 'maintenance-technician' }))).toEqual(
    named('reliability-manager', 'maintenance-technician', 'viewer', 'guest'),
  );
});

const policy = (Name: string, ZophRoleName = 'viewer', SitePath = '/a/b'): ZophPolicy => ({
  SitePath,
  ZophRoleName,
  User: { Name },
});
const withoutUser = { SitePath: '/a/b', ZophRoleName: 'viewer' };

// Bob arrives again on the further page but is listed once. In the last case the second update has
// to name bob as a guest, because the role is part of the path by which an entry is found.
test.each<[string, UnknownAction[], string[]]>([
  ['are listed in order', [], ['/a/viewer/ann', '/a/b/viewer/bob']],
  [
    'of further pages follow, each once',
    [addPolicies({ sitePath: '/a/b', policies: [policy('bob'), policy('cem'), withoutUser] })],
    ['/a/viewer/ann', '/a/b/viewer/bob', '/a/b/viewer/cem'],
  ],
  [
    'that are new come first',
    [addPolicy({ policy: policy('cem') })],
    ['/a/b/viewer/cem', '/a/viewer/ann', '/a/b/viewer/bob'],
  ],
  ['can be taken away', [deletePolicy({ policy: policy('bob') })], ['/a/viewer/ann']],
  [
    'keep their place with a new role, and can be changed again',
    [
      updatePolicy({ policy: policy('bob'), ZophRoleName: 'guest' }),
      updatePolicy({ policy: policy('bob', 'guest'), ZophRoleName: 'reliability-manager' }),
    ],
    ['/a/viewer/ann', '/a/b/reliability-manager/bob'],
  ],
])("users' roles on a site %s", (_, actions, expected) => {
  const listed = setPolicies({
    sitePath: '/a/b',
    policies: [policy('ann', 'viewer', '/a'), withoutUser, policy('bob')],
  });
  const state = [listed, ...actions].reduce(policies, {});
  expect(state['/a/b']?.map(({ Path }) => Path)).toEqual(expected);
});
