/*
 * Holds the access roles, sorted by rank whenever they are set or one is added.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import type { AccessRole } from '../../domain/people.ts';
import { RoleNames } from '../../domain/roles.ts';

const initialState: AccessRole[] = [];

const slice = createSlice({
  name: 'roles',
  initialState,
  reducers: {
    // `toSorted` makes a copy, so the payload of the action stays as it was. Roles of equal rank
    // keep the order in which they came.
    setRoles: (_, { payload }: PayloadAction<AccessRole[]>) => payload.toSorted(byRank),
    addRole: (roles, { payload }: PayloadAction<AccessRole>) =>
      [...roles, payload].toSorted(byRank),
  },
});

/** From the most rights to the least; unknown roles come last. */
const RankedNames: string[] = [RoleNames.ADMIN, RoleNames.TECHNICIAN, RoleNames.VIEWER];

const byRank = (a: AccessRole, b: AccessRole) => getRank(a) - getRank(b);

function getRank({ Name }: AccessRole): number {
  const index = RankedNames.indexOf(Name);
  // With three ranked names the ranks are 0 to 2, and an unknown role gets 3.
  return index < 0 ? RankedNames.length : index;
}

export const { setRoles, addRole } = slice.actions;
export const roles = slice.reducer;
