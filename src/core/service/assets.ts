import { type Asset, toPositionItem } from '../domain/assets.ts';
import type { AssetPaths } from '../domain/ids.ts';
import {
  createAsset as createCachedAsset,
  setAssets as setCachedAssets,
} from '../store/slices/asset-cache.ts';
import { createAsset, setAssets } from '../store/slices/assets.ts';
import { createApiRequest, createPagedApiRequest } from './execute.ts';
import { ApiRestTargets, ApiTargets, type PageParameters } from './targets.ts';

export interface ListAssetsBody extends PageParameters {
  SitePath?: string;
  AssetPath?: string;
  Recursive?: boolean;
  DisplayNamePrefix?: string;
}

export interface ListAssetsAnswer {
  AssetList: Asset[];
  NextToken?: string;
}

export const requestListAssets = ({ Recursive = false, ...body }: ListAssetsBody) =>
  createApiRequest<ListAssetsAnswer>({
    target: ApiTargets.LIST_ASSETS,
    expects: 'AssetList',
    body: { ...body, Recursive },
  });

interface ListPositionsParameters extends AssetPaths {
  Recursive?: boolean;
  /** Nobody asked for it. */
  isAutoRefresh?: boolean;
}

/** All positions of an asset, which replace those that the store holds. */
export const requestListPositions = ({
  SitePath,
  AssetPath,
  Recursive = true,
  isAutoRefresh = false,
}: ListPositionsParameters) => {
  const asked = { SitePath, AssetPath, Recursive };
  const askedAt = Date.now();
  const toPage = ({ AssetList }: ListAssetsAnswer) => ({
    ...asked,
    AssetList,
    isAutoRefresh,
    askedAt,
  });
  return createPagedApiRequest<ListAssetsAnswer>({
    target: ApiTargets.LIST_ASSETS,
    expects: 'AssetList',
    body: asked,
    pages: Number.POSITIVE_INFINITY,
    mergeData: (answer, page) => ({ AssetList: [...answer.AssetList, ...page.AssetList] }),
    actions: [(answer) => setCachedAssets(toPage(answer)), (answer) => setAssets(toPage(answer))],
  });
};

export const requestGetAsset = (body: AssetPaths) =>
  createApiRequest<{ Asset: Asset }>({ target: ApiTargets.GET_ASSET, body, expects: 'Asset' });

export const requestCreateAsset = ({ Asset: sent }: { Asset: Asset }) =>
  createApiRequest<{ Asset: Asset }>({
    target: ApiTargets.CREATE_ASSET,
    expects: 'Asset',
    body: { Asset: sent },
    actions: [
      ({ Asset: asset }) => createCachedAsset({ sitePath: sent.SitePath, asset }),
      ({ Asset: asset }) =>
        createAsset({
          sitePath: sent.SitePath,
          asset,
          parentAssetId: toPositionItem(asset).AssetId,
        }),
    ],
  });

export const requestUpdateAsset = (body: { Asset: Asset }) =>
  createApiRequest<{ Asset: Asset }>({ target: ApiTargets.UPDATE_ASSET, body, expects: 'Asset' });

export const requestDeleteAsset = ({ SitePath, AssetPath }: AssetPaths) =>
  createApiRequest<unknown>({ target: ApiTargets.DELETE_ASSET, body: { SitePath, AssetPath } });

export const requestUpdateAssetParent = ({
  ProjectId,
  AssetId,
  ...body
}: {
  ProjectId: string;
  AssetId: string;
  ParentId: string;
}) =>
  createApiRequest<unknown>({
    target: ApiRestTargets.UPDATE_ASSET_PARENT({ ProjectId, AssetId }),
    method: 'put',
    body,
  });
