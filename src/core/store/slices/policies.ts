/*
 * Keeps lists of policies by site path and gives each entry a `Path` made of its site, role and
 * user name. Whole pages are filed under the site that was asked for, while a single policy is
 * added, deleted or changed in the list of its own site. Entries are found by `Path`, so
 * everything stored has to pass through `withPaths` first.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { mergeById } from '../../domain/lists.ts';
import type { ZophPolicy } from '../../domain/people.ts';

interface SitePolicies {
  sitePath: string;
  policies: ZophPolicy[];
}

/** By the site they were listed for, which may lie below their own. */
const initialState: Record<string, ZophPolicy[]> = {};

const slice = createSlice({
  name: 'policies',
  initialState,
  reducers: {
    setPolicies: (lists, { payload }: PayloadAction<SitePolicies>) => {
      lists[payload.sitePath] = withPaths(payload.policies);
    },
    addPolicies: (lists, { payload }: PayloadAction<SitePolicies>) => {
      const list = lists[payload.sitePath] ?? [];
      lists[payload.sitePath] = mergeById(list, withPaths(payload.policies), getPath);
    },
    addPolicy: (lists, { payload: { policy } }: PayloadAction<{ policy: ZophPolicy }>) => {
      // A new policy goes to the front; one without a user adds nothing.
      lists[policy.SitePath] = [...withPaths([policy]), ...(lists[policy.SitePath] ?? [])];
    },
    deletePolicy: (lists, { payload: { policy } }: PayloadAction<{ policy: ZophPolicy }>) => {
      const path = getPath(policy);
      lists[policy.SitePath] = (lists[policy.SitePath] ?? []).filter(({ Path }) => Path !== path);
    },
    updatePolicy: (
      lists,
      { payload }: PayloadAction<{ policy: ZophPolicy; ZophRoleName: string }>,
    ) => {
      const { policy, ZophRoleName } = payload;
      // The given policy still carries its old role, which is what finds the entry. The
      // replacement gets a new path: '/a/b/viewer/bob' becomes '/a/b/guest/bob' when the new role
      // is guest.
      const path = getPath(policy);
      // `withPaths` returns a list, which `flatMap` flattens, so the entry keeps its place.
      lists[policy.SitePath] = (lists[policy.SitePath] ?? []).flatMap((listed) =>
        listed.Path === path ? withPaths([{ ...policy, ZophRoleName }]) : listed,
      );
    },
  },
});

/** Drops what belongs to no user. */
function withPaths(policies: ZophPolicy[]): ZophPolicy[] {
  return policies
    .filter(({ User }) => User)
    .map((policy) => ({ ...policy, Path: getPath(policy) }));
}

/** Tells policies of a list apart. */
function getPath({ SitePath, ZophRoleName, User }: ZophPolicy): string {
  return `${SitePath}/${ZophRoleName}/${User?.Name}`;
}

export const { setPolicies, addPolicies, addPolicy, deletePolicy, updatePolicy } = slice.actions;
export const policies = slice.reducer;
