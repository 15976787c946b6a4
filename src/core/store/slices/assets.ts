// The reworked asset lists: one for each location and one for the whole project, told page by page, the
// worst first. The service gives each asset its state; a change of its positions shows in it at once.
import type { UnknownAction } from '@reduxjs/toolkit';
import { countAssetStates, summarizeStateCounts } from '../../domain/asset-health.ts';
import { getAssetStateInfo } from '../../domain/asset-states.ts';
import type { Asset } from '../../domain/assets.ts';
import { isFeatureFlagEnabled } from '../../domain/flags.ts';
import { getAssetsPagePath, isPathOrBelow, toAssetId, toSitePath } from '../../domain/ids.ts';
import {
  type Generation,
  type KnownPage,
  reduceAssetLists,
  showLists,
  toKnownPage,
} from './asset-list-changes.ts';
import {
  type AssetListsState,
  type AssetPage,
  addAssets,
  getListedSite,
  initialState,
  setAssetFilter,
} from './asset-lists.ts';

/** The assets of the whole project. */
export const AllAssetsListKey = '@all';
/** Those whose name contains the filter. */
export const SearchListKey = '@search';

const reworked: Generation = {
  isListed(asset, key, { assetFilter }, listed) {
    if (key === AllAssetsListKey) return true;
    // The service has its own way of searching: what it has found stays.
    if (key === SearchListKey) {
      return Boolean(listed || (assetFilter && asset.DisplayName.includes(assetFilter)));
    }
    const sitePath = getSitePath(asset);
    const listedSite = getListedSite(key);
    if (sitePath === listedSite) return true;
    // Only the service knows whether a list goes on to the levels below. What moves there from here leaves.
    const wasBelow = listed !== undefined && getSitePath(listed) !== listedSite;
    return wasBelow && isPathOrBelow(sitePath, listedSite);
  },

  readSite(_, page) {
    const key = getListKey(page);
    return { assetLists: { [key]: page.AssetList }, coverage: { [key]: page.coverage } };
  },

  getOrderKey: getAssetOrderKey,

  followPositions(asset, positions, isOneTold) {
    const health = summarizeStateCounts(countAssetStates(positions));
    const { assetState: State, connectivityState: ConnectivityState } = health;
    const isBetter = getAssetStateInfo(State).priority > getAssetStateInfo(asset.State).priority;
    const isSame =
      asset.State === State &&
      asset.ConnectivityState === ConnectivityState &&
      asset.AssetPositionCount === positions.length;
    if (isSame || (isOneTold && isBetter)) return asset;
    return { ...asset, State, ConnectivityState, AssetPositionCount: positions.length };
  },
};

/** Since assets can be moved, their path no longer tells where they are. */
const getSitePath = ({ ParentId, SitePath }: Asset) => (ParentId ? toSitePath(ParentId) : SitePath);

function getListKey({ SitePath, isSearch }: AssetPage): string {
  if (isSearch) return SearchListKey;
  return SitePath ? getAssetsPagePath({ SitePath }) : AllAssetsListKey;
}

const ConnectivityOrderRank = { ONLINE: 0, OFFLINE: 1 };

/** The greatest comes first: the worst state, and offline before online. */
function getAssetOrderKey(asset: Asset): string {
  const { State, ConnectivityState = 'ONLINE' } = asset;
  const stateRank = 9 - getAssetStateInfo(State).priority;
  return `${stateRank}|${ConnectivityOrderRank[ConnectivityState]}|${toAssetId(asset)}`;
}

function showFurtherPage(state: AssetListsState, page: KnownPage): AssetListsState {
  const key = getListKey(page);
  const list = state.assetLists[key];
  // By itself it would pass for the beginning.
  if (!list) return state;
  // An asset whose state has changed since the page before may come a second time.
  const paths = new Set(page.AssetList.map(({ Path }) => Path));
  const others = list.filter(({ Path }) => !paths.has(Path));
  const told = {
    assetLists: { [key]: [...others, ...page.AssetList] },
    coverage: { [key]: page.coverage },
  };
  return showLists(state, reworked, told, page.askedAt);
}

/** Changes only while the flag for the reworked lists is on. Without it, the slice `assetCache` does. */
export function assets(state = initialState, action: UnknownAction): AssetListsState {
  if (!isFeatureFlagEnabled('listAssetsRework')) return state;
  if (addAssets.match(action)) return showFurtherPage(state, toKnownPage(action.payload));
  if (setAssetFilter.match(action)) return startSearch(state, action.payload.assetFilter);
  return reduceAssetLists(state, action, reworked);
}

/** What was found before is no answer to it. */
function startSearch(state: AssetListsState, assetFilter?: string): AssetListsState {
  const { [SearchListKey]: _list, ...assetLists } = state.assetLists;
  const { [SearchListKey]: _coverage, ...coverage } = state.coverage;
  return { ...state, assetFilter, assetLists, coverage };
}
