import { type Asset, toPositionItem } from '../domain/assets.ts';
import type { AssetPaths } from '../domain/ids.ts';
import { createAsset as createCachedAsset } from '../store/slices/asset-cache.ts';
import { createAsset } from '../store/slices/assets.ts';
import { createApiRequest } from './execute.ts';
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
    body: { ...body, Recursive },
  });

export const requestGetAsset = (body: AssetPaths) =>
  createApiRequest<{ Asset: Asset }>({ target: ApiTargets.GET_ASSET, body });

export const requestCreateAsset = ({ Asset: sent }: { Asset: Asset }) =>
  createApiRequest<{ Asset: Asset }>({
    target: ApiTargets.CREATE_ASSET,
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
  createApiRequest<{ Asset: Asset }>({ target: ApiTargets.UPDATE_ASSET, body });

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
