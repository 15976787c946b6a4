// What the two slices of asset lists have in common. Callers tell both of every change; one of them
// rests.
import { current, type Draft, isDraft } from '@reduxjs/toolkit';
import type { Asset } from '../../domain/assets.ts';
import { getAssetListKey, getAssetsPagePath } from '../../domain/ids.ts';

/** A list goes by the page that shows it: assets by that of their site, positions by their asset's. */
export interface AssetListsState {
  assetLists: Record<string, Asset[]>;
  positionLists: Record<string, Asset[]>;
  /** What the open page of details shows. */
  currentAsset?: Asset;
  currentPosition?: Asset;
  /** Whether the service has more of a list than was loaded. */
  expectNewPages?: Record<string, boolean>;
  /** Part of the names that the user searches for. */
  assetFilter?: string;
  /** In ms: the last change that the user made. */
  lastPatchTimestamp?: number;
}

export const initialState: AssetListsState = { assetLists: {}, positionLists: {} };

export interface AssetChange {
  /** The site in whose list the asset is shown, which may lie above its own. */
  sitePath?: string;
  asset: Asset;
  /** The asset of a position. */
  parentAssetId?: string;
}

export interface AssetUpdate extends AssetChange {
  /** Read from the service, which takes a moment to know of a change. */
  isEventualConsistent?: boolean;
}

/** What a page of details shows from now on. */
export interface OpenedRecord extends Pick<AssetUpdate, 'isEventualConsistent'> {
  asset?: Asset;
}

export interface AssetPage {
  SitePath?: string;
  AssetList: Asset[];
  /** There are more pages. */
  hasNextToken?: boolean;
  /** The service searched for the names. */
  isSearch?: boolean;
}

export interface FirstAssetPage extends AssetPage {
  /** Lists the positions of this asset. */
  AssetPath?: string;
  Recursive?: boolean;
  /** Nobody asked for it. */
  isAutoRefresh?: boolean;
  /** In ms: when the service was asked. */
  askedAt?: number;
}

/** Replaces a list by what `update` makes of it; nothing leaves it as it is. */
export function updateList(
  state: AssetListsState,
  key: string,
  update: (list: Asset[] | undefined) => Asset[] | undefined,
): void {
  const lists = isPositionListKey(key) ? state.positionLists : state.assetLists;
  const updated = update(withoutDrafts(lists[key]));
  if (updated) lists[key] = updated;
}

const isPositionListKey = (key: string) => key.includes('/@assets/');

/** An asset whose state has changed since the page before may come a second time. */
export function appendPage(list: Asset[], page: Asset[]): Asset[] {
  const paths = new Set(page.map(({ Path }) => Path));
  return [...list.filter(({ Path }) => !paths.has(Path)), ...page];
}

export function markPatched(state: AssetListsState): void {
  state.lastPatchTimestamp = Date.now();
}

/** Whether the store knows more of an asset's positions than this, which was asked before a change. */
export function isOutdated(
  { positionLists, lastPatchTimestamp = 0 }: AssetListsState,
  { SitePath = '', AssetPath, askedAt = Number.POSITIVE_INFINITY }: FirstAssetPage,
): boolean {
  const isKnown = positionLists[getAssetsPagePath({ SitePath, AssetPath })] !== undefined;
  return isKnown && askedAt < lastPatchTimestamp;
}

/** Each record read from a draft would become one too, and there may be thousands. */
export function withoutDrafts<Value>(value: Value): Value {
  return isDraft(value) ? current(value as Draft<Value>) : value;
}

type AssetKey = Pick<Asset, 'SitePath' | 'AssetPath'>;

export function isSameAsset(a: AssetKey | undefined, b: AssetKey): boolean {
  return a?.SitePath === b.SitePath && a.AssetPath === b.AssetPath;
}

/** Shows a changed record also on its open page. */
export function syncCurrentAssetAndPosition(state: AssetListsState, record: Asset): void {
  if (isSameAsset(state.currentAsset, record)) state.currentAsset = record;
  else if (isSameAsset(state.currentPosition, record)) state.currentPosition = record;
}

const WithoutSensor = { State: 'UNKNOWN', ConnectivityState: 'ONLINE' } as const;

/** Shows a position as it is once its sensor has gone. */
export function removePositionSensor(state: AssetListsState, position: Asset): void {
  updateList(state, getAssetListKey(position), (list) =>
    list?.map((listed) =>
      isSameAsset(listed, position) ? { ...listed, ...WithoutSensor } : listed,
    ),
  );
  if (state.currentPosition && isSameAsset(state.currentPosition, position)) {
    Object.assign(state.currentPosition, WithoutSensor);
  }
}
