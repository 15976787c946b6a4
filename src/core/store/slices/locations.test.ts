/*
 * Plays actions through the locations reducer and checks the resulting tree, current location and
 * asset flag. `after` starts from the initial state, and `tree` reduces the lists of children to
 * joined names, so that an expected tree fits on one line and also shows the order. The table of
 * tree changes starts from `plant`, with A and B at the top and C and D below A.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { describe, expect, test } from 'vitest';
import type { Location } from '../../domain/locations.ts';
import {
  insertOrUpdateLocation,
  type LocationsState,
  locations,
  removeLegacySite,
  removeLocation,
  resetLocations,
  setChildLocations,
  setCurrentLocationId,
  setLegacySites,
  updateLegacySite,
} from './locations.ts';

const location = (Id: string, ParentId = '', more: Partial<Location> = {}): Location => ({
  Id,
  ParentId,
  HierarchyLevel: 0,
  DisplayName: Id,
  ...more,
});

/**
 * An action that the reducer doesn't know yields its initial state, and the given actions are then
 * applied to that in order.
 */
const after = (...actions: UnknownAction[]) =>
  actions.reduce<LocationsState>(locations, locations(undefined, { type: 'start' }));

const reset = (...list: Location[]) => resetLocations({ locations: list, isFirstPage: true });

/** The names below each parent, as the tree shows them. */
const tree = ({ locationChildren }: LocationsState) =>
  Object.fromEntries(
    Object.entries(locationChildren).map(([parent, children]) => [
      parent,
      children.map(({ DisplayName }) => DisplayName).join(' '),
    ]),
  );

const plant = reset(location('A'), location('B'), location('C', 'A'), location('D', 'A'));

// On the further page D is already known below A and is replaced where it stands, so only E is new
// and the top level becomes A B E.
test.each<[string, UnknownAction, Record<string, string>]>([
  [
    'a further page adds to the tree, and repeats nothing',
    resetLocations({ locations: [location('D', 'A'), location('E')], isFirstPage: false }),
    { '': 'A B E', A: 'C D' },
  ],
  [
    'children replace those listed before',
    setChildLocations({ parentId: 'A', locations: [location('E', 'A')], isFirstPage: true }),
    { '': 'A B', A: 'E' },
  ],
  [
    'a renamed location keeps its place',
    insertOrUpdateLocation({ location: location('C', 'A', { DisplayName: 'Hall' }) }),
    { '': 'A B', A: 'Hall D' },
  ],
  [
    'a moved location leaves its old parent',
    insertOrUpdateLocation({ location: location('C', 'B') }),
    { '': 'A B', A: 'D', B: 'C' },
  ],
  [
    'a location listed below another parent leaves its old one',
    setChildLocations({ parentId: 'B', locations: [location('C', 'B')], isFirstPage: true }),
    { '': 'A B', A: 'D', B: 'C' },
  ],
  ['a removed location goes with its children', removeLocation({ id: 'A' }), { '': 'B' }],
  ['an unknown location cannot be removed', removeLocation({ id: 'X' }), { '': 'A B', A: 'C D' }],
])('%s', (_, action, expected) => {
  expect(tree(after(plant, action))).toEqual(expected);
});

// B is chosen first, so that a refused choice can be seen: the user stays in B instead of ending
// up nowhere.
test.each([
  ['A', 'A'],
  ['locked', 'B'],
  ['unknown', 'B'],
  [undefined, 'B'],
])('choosing %s leaves the user in %s', (locationId, current) => {
  const state = after(
    reset(location('A'), location('B'), location('locked', '', { Restricted: true })),
    setCurrentLocationId({ locationId: 'B' }),
    setCurrentLocationId({ locationId }),
  );
  expect(state.currentLocationId).toBe(current);
});

describe('first-generation sites', () => {
  const sites = setLegacySites({
    SiteList: [
      { Path: '/a', DisplayName: 'A', AssetCount: 0 },
      { Path: '/a/b', DisplayName: 'B' },
    ],
  });

  // Paths become ids of another shape: '/a' turns into '//a', and '/a/b' into '/a//b' with '//a'
  // as its parent.
  test('form the same tree', () => {
    const state = after(sites);
    expect(tree(state)).toEqual({ '': 'A', '//a': 'B' });
    expect(state.locationsById['/a//b']).toMatchObject({ ParentId: '//a', HierarchyLevel: 3 });
    expect(
      tree(after(sites, updateLegacySite({ site: { Path: '/a/b', DisplayName: 'C' } }))),
    ).toEqual({ '': 'A', '//a': 'C' });
    // The list of the parent stays behind without entries, hence the empty text under '//a'.
    expect(
      tree(after(sites, removeLegacySite({ site: { Path: '/a/b', DisplayName: 'B' } }))),
    ).toEqual({ '': 'A', '//a': '' });
  });

  // A count of 0 on the first site gives false. A later list without a count leaves that answer
  // alone, and without any earlier answer the flag stays undefined.
  test('tell once whether the root has assets, and keep it', () => {
    const withoutCount = setLegacySites({ SiteList: [{ Path: '/a', DisplayName: 'A' }] });
    expect(after(sites).__legacyRootSiteHasAssets).toBe(false);
    expect(after(sites, withoutCount).__legacyRootSiteHasAssets).toBe(false);
    expect(after(withoutCount).__legacyRootSiteHasAssets).toBeUndefined();
  });
});
