// What the store knows of assets and positions, and every way in which that changes. Two slices hold it,
// one for each generation of the service's lists. Every action reaches both, and only the one whose lists
// the flag `listAssetsRework` has chosen changes by it.
import { createAction } from '@reduxjs/toolkit';
import type { Asset, ToldAsset } from '../../domain/assets.ts';
import {
  type AssetPaths,
  getAssetListKey,
  getAssetsPagePath,
  getParentAssetPath,
} from '../../domain/ids.ts';

/**
 * The key of a list is the path of the page that shows it: "/plant/@assets" has the assets of the site
 * "/plant", and "/plant/@assets/pump" the positions of its asset "/pump".
 */
export interface AssetLists {
  assetLists: Record<string, Asset[]>;
  positionLists: Record<string, Asset[]>;
  /** How much of a list the service has told. Any other holds what came along with one of these. */
  coverage: Record<string, ListCoverage | undefined>;
}

export type ListCoverage = 'whole' | 'part';

export interface AssetListsState extends AssetLists {
  /** By `getSteadyTime`: when the service was asked for a list. */
  askedAt: Record<string, number>;
  /** What became known of single records since their lists were told, by their pages. */
  records: Record<string, KnownRecord>;
  /** Part of the names that the user searches for. */
  assetFilter?: string;
}

export interface KnownRecord extends AssetPaths {
  /** Null once it has gone. */
  asset: Asset | null;
  /** By `getSteadyTime`: who asked the service before that knows less. */
  since: number;
}

export const initialState: AssetListsState = {
  assetLists: {},
  positionLists: {},
  coverage: {},
  askedAt: {},
  records: {},
};

interface Told {
  /** By `getSteadyTime`: when the service was asked. Without it, the user has just done this. */
  askedAt?: number;
}

export interface AssetPage {
  /** Nothing for the whole project. */
  SitePath?: string;
  /** Lists the positions of this asset. */
  AssetPath?: string;
  AssetList: ToldAsset[];
  /** There are more pages. */
  hasNextToken?: boolean;
  /** The service searched for the names. */
  isSearch?: boolean;
  /** By `getSteadyTime`: when the service was asked; now, unless given. */
  askedAt?: number;
}

/** An asset or a position is new, or not as it was. */
export const updateAsset = createAction<Told & { asset: ToldAsset }>('assetLists/updateAsset');
export const deleteAsset = createAction<Told & { asset: AssetPaths }>('assetLists/deleteAsset');
/** The user has changed this of an asset or a position. The rest is as it is known by now. */
export const changeAsset = createAction<{ asset: AssetPaths; change: Partial<Asset> }>(
  'assetLists/changeAsset',
);
/** The sensor of a position was taken away. */
export const updatePositionDeleteSensor = ({ position }: { position: AssetPaths }) =>
  changeAsset({ asset: position, change: { State: 'UNKNOWN', ConnectivityState: 'ONLINE' } });
/** All positions of an asset were deleted. */
export const updateAssetDeletePositions = createAction<{ asset: AssetPaths }>(
  'assetLists/updateAssetDeletePositions',
);
/** The service lists assets or positions, from the first on. */
export const setAssets = createAction<AssetPage>('assetLists/setAssets');
/** A further page of a list that comes in pages. */
export const addAssets = createAction<AssetPage>('assetLists/addAssets');
export const setAssetFilter = createAction<{ assetFilter?: string }>('assetLists/setAssetFilter');

/**
 * What is known of a record, wherever it came from. Null when it has gone, and nothing when nobody has
 * asked for it.
 */
export function findAsset(state: AssetListsState, paths: AssetPaths): Asset | null | undefined {
  const known = state.records[getAssetsPagePath(paths)];
  return known ? known.asset : findListed(state, paths, state.askedAt);
}

/** As the newest of the lists has it. */
export function findListed(
  { assetLists, positionLists }: AssetLists,
  paths: AssetPaths,
  askedAt: Record<string, number> = {},
): Asset | undefined {
  const Path = getAssetsPagePath(paths);
  const getAge = (key: string) => -(askedAt[key] ?? 0);
  const lists = isPosition(paths)
    ? [positionLists[getAssetListKey(paths)]]
    : Object.keys(assetLists)
        .sort((a, b) => getAge(a) - getAge(b))
        .map((key) => assetLists[key]);
  for (const list of lists) {
    const asset = list?.find((listed) => listed.Path === Path);
    if (asset) return asset;
  }
  return undefined;
}

export const isPosition = ({ AssetPath }: AssetPaths) => getParentAssetPath(AssetPath) !== '';

export const isPositionListKey = (key: string) => key.includes('/@assets/');

/** The site that a list belongs to. */
export const getListedSite = (key: string) => key.replace(/\/@assets.*/, '');
