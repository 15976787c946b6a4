import type { StoreState } from './state.ts';

/** The service can tell these again, so they give way when the storage is full. */
export const CachedSlices = [
  'accessRights',
  'assetClasses',
  'assetClassAssociations',
  'notifications',
  'policies',
  'project',
  'roles',
  'sensors',
  'siteInfo',
] as const;

export const KeptSlices = [
  'locations',
  'userConfig',
  'userSettings',
  'projectConfig',
  'projects',
  'view',
] as const;

export type PersistedSlice =
  'identity' | (typeof KeptSlices)[number] | (typeof CachedSlices)[number];

/** What the storage holds. */
export type PersistedState = Partial<Pick<StoreState, PersistedSlice>>;

/** The others belong to one session, and are worth nothing in another. */
const SessionFreeSlices: readonly PersistedSlice[] = ['userSettings', 'projects', 'view'];

export const isSessionFree = (name: PersistedSlice) => SessionFreeSlices.includes(name);
