/*
 * Keeps the location tree in two forms: records by id, and lists of children by parent.
 * First-generation sites are converted to locations and then take the same helpers, so both kinds
 * form one sort of tree. A location's old parent is known only from its stored record, so it has
 * to leave the old list before the new record is written.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { legacySiteToLocation, toLocationId } from '../../domain/ids.ts';
import { groupBy } from '../../domain/lists.ts';
import type { Location } from '../../domain/locations.ts';
import type { Site } from '../../domain/sites.ts';

export interface LocationsState {
  locationsById: Record<string, Location>;
  /** By the parent's id, empty for the top level. */
  locationChildren: Record<string, Location[]>;
  /** The location that the user works in. */
  currentLocationId?: string;
  /** Unknown counts as true. */
  __legacyRootSiteHasAssets?: boolean;
}

interface LocationPage {
  locations: Location[];
  isFirstPage: boolean;
}

const initialState: LocationsState = { locationsById: {}, locationChildren: {} };

const slice = createSlice({
  name: 'locations',
  initialState,
  reducers: {
    resetLocations: (state, { payload }: PayloadAction<LocationPage>) => {
      reset(state, payload);
    },
    setChildLocations: (
      state,
      { payload }: PayloadAction<LocationPage & { parentId?: string }>,
    ) => {
      const { parentId = '', locations, isFirstPage } = payload;
      // The first page replaces the children known before. Their records go first, or one that is
      // no longer listed would stay in `locationsById`.
      if (isFirstPage) {
        for (const { Id, ParentId } of Object.values(state.locationsById)) {
          if (ParentId === parentId) delete state.locationsById[Id];
        }
      }
      for (const location of locations) {
        // When C was known below A and is now listed below B, this takes it out of A's list.
        leaveOldParent(state, location);
        state.locationsById[location.Id] = location;
      }
      state.locationChildren[parentId] = locations;
    },
    insertOrUpdateLocation: (state, { payload }: PayloadAction<{ location: Location }>) => {
      insertOrUpdate(state, payload.location);
    },
    removeLocation: (state, { payload }: PayloadAction<{ id: string }>) => {
      remove(state, payload.id);
    },
    /** Only a loaded location that the user may open. */
    setCurrentLocationId: (state, { payload }: PayloadAction<{ locationId?: string }>) => {
      // A missing id is looked up as an empty one. If nothing is found, or the location is
      // restricted, the current one stays.
      const location = state.locationsById[payload.locationId ?? ''];
      if (location && !location.Restricted) state.currentLocationId = location.Id;
    },
    setLegacySites: (state, { payload: { SiteList } }: PayloadAction<{ SiteList: Site[] }>) => {
      reset(state, { locations: SiteList.map(legacySiteToLocation), isFirstPage: true });
      // Only the first site is asked. Without a count the earlier answer stands, as `reset`
      // doesn't touch it.
      const rootAssetCount = SiteList[0]?.AssetCount;
      if (rootAssetCount !== undefined) state.__legacyRootSiteHasAssets = rootAssetCount > 0;
    },
    updateLegacySite: (state, { payload }: PayloadAction<{ site: Site }>) => {
      insertOrUpdate(state, legacySiteToLocation(payload.site));
    },
    removeLegacySite: (state, { payload }: PayloadAction<{ site: Site }>) => {
      remove(state, toLocationId(payload.site.Path));
    },
  },
});

/**
 * A first page rebuilds both forms from its own locations alone. A later page goes in one location
 * at a time, so that a known one is replaced rather than repeated.
 */
function reset(state: LocationsState, { locations, isFirstPage }: LocationPage): void {
  if (isFirstPage) {
    state.locationsById = Object.fromEntries(locations.map((location) => [location.Id, location]));
    state.locationChildren = groupBy(locations, ({ ParentId }) => ParentId);
  } else {
    for (const location of locations) insertOrUpdate(state, location);
  }
}

function insertOrUpdate(state: LocationsState, location: Location): void {
  const { Id, ParentId } = location;
  // Has to run before the record is overwritten, since it reads the old parent's id from there.
  leaveOldParent(state, location);
  state.locationsById[Id] = location;

  state.locationChildren[ParentId] ??= [];
  const siblings = state.locationChildren[ParentId];
  // A known sibling keeps its place: with C and D below A, a renamed C is found at index 0 and
  // stays ahead of D.
  const index = siblings.findIndex((sibling) => sibling.Id === Id);
  if (index < 0) siblings.push(location);
  else siblings[index] = location;
}

/**
 * Does nothing for a new location or an unchanged parent; the latter lets `insertOrUpdate` still
 * find the old entry and its place.
 */
function leaveOldParent(state: LocationsState, { Id, ParentId }: Location): void {
  const known = state.locationsById[Id];
  if (known && known.ParentId !== ParentId) removeFromParent(state, Id, known.ParentId);
}

function remove(state: LocationsState, id: string): void {
  const location = state.locationsById[id];
  if (!location) return;
  delete state.locationsById[id];
  delete state.locationChildren[id];
  // The record is already out of the state here, so the parent's id comes from the reference taken
  // at the start.
  removeFromParent(state, id, location.ParentId);
}

function removeFromParent(state: LocationsState, id: string, parentId: string): void {
  const siblings = state.locationChildren[parentId];
  // A parent without a list doesn't get an empty one.
  if (siblings) state.locationChildren[parentId] = siblings.filter(({ Id }) => Id !== id);
}

export const {
  resetLocations,
  setChildLocations,
  insertOrUpdateLocation,
  removeLocation,
  setCurrentLocationId,
  setLegacySites,
  updateLegacySite,
  removeLegacySite,
} = slice.actions;
export const locations = slice.reducer;
