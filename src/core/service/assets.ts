/*
 * Builds the requests that list, read, create, change, delete and move assets. Listings differ in
 * what becomes of the answer: requestListAssets hands it only to the caller, requestListAssetPage
 * sets or extends a list in the store page by page, and requestListWhole joins pages and stores
 * them at once. Reads that touch the store pass on askedAt, the time at which the request was
 * built; the answers to writes go in without it.
 */
import type { Asset, ToldAsset } from '../domain/assets.ts';
import type { AssetPaths } from '../domain/ids.ts';
import { getSteadyTime } from '../platform/platform.ts';
import { addAssets, setAssets, updateAsset } from '../store/slices/asset-lists.ts';
import { createApiRequest, createPagedApiRequest } from './execute.ts';
import { ApiRestTargets, ApiTargets, type PageParameters } from './targets.ts';

export interface ListAssetsBody extends PageParameters {
  SitePath?: string;
  AssetPath?: string;
  Recursive?: boolean;
  DisplayNamePrefix?: string;
}

export interface ListAssetsAnswer {
  AssetList: ToldAsset[];
  NextToken?: string;
}

/**
 * Recursive is sent even when the caller leaves it out, as false; requestListWhole defaults to
 * true instead.
 */
export const requestListAssets = ({ Recursive = false, ...body }: ListAssetsBody) =>
  createApiRequest<ListAssetsAnswer>({
    target: ApiTargets.LIST_ASSETS,
    expects: 'AssetList',
    body: { ...body, Recursive },
  });

interface ListAssetPageBody extends Pick<ListAssetsBody, 'DisplayNamePrefix' | 'NextToken'> {
  SitePath: string;
  /** The list is that of the whole project. */
  isRoot: boolean;
}

/** One page of the assets of a location, or of those that a search finds there. */
export const requestListAssetPage = ({ isRoot, ...body }: ListAssetPageBody) => {
  // Taken when the request is built, before it is sent, so the store learns when the question was
  // put and not when the answer came.
  const askedAt = getSteadyTime();
  // Without a token this is a first page and takes the place of the list.
  const showPage = body.NextToken ? addAssets : setAssets;
  return createApiRequest<ListAssetsAnswer>({
    target: ApiTargets.LIST_ASSETS,
    expects: 'AssetList',
    body: { ...body, Recursive: false },
    action: ({ AssetList, NextToken }) =>
      showPage({
        SitePath: isRoot ? undefined : body.SitePath,
        AssetList,
        hasNextToken: Boolean(NextToken),
        isSearch: Boolean(body.DisplayNamePrefix),
        askedAt,
      }),
  });
};

interface WholeListParameters
  extends Pick<ListAssetsBody, 'AssetPath' | 'Recursive' | 'MaxResults'> {
  SitePath: string;
  /** How many are read at most. */
  pages?: number;
}

/** All that a site holds, or an asset. It replaces what the store has of that. */
export const requestListWhole = ({
  pages = Number.POSITIVE_INFINITY,
  Recursive = true,
  ...asked
}: WholeListParameters) => {
  const askedAt = getSteadyTime();
  return createPagedApiRequest<ListAssetsAnswer & { pageCount?: number }>({
    target: ApiTargets.LIST_ASSETS,
    expects: 'AssetList',
    body: { ...asked, Recursive },
    pages,
    // The first answer has no pageCount and counts as 1, so three pages give 2 and then 3; a
    // single page is not merged and has none. NextToken is not carried over here.
    mergeData: ({ AssetList, pageCount = 1 }, page) => ({
      AssetList: [...AssetList, ...page.AssetList],
      pageCount: pageCount + 1,
    }),
    // hasNextToken is true when the limit in pages ended the reading before the list did.
    action: ({ AssetList, NextToken }) =>
      setAssets({ ...asked, AssetList, hasNextToken: Boolean(NextToken), askedAt }),
  });
};

/** All positions of an asset. */
export const requestListPositions = (asked: AssetPaths & { Recursive?: boolean }) =>
  requestListWhole(asked);

export const requestGetAsset = (body: AssetPaths) => {
  const askedAt = getSteadyTime();
  return createApiRequest<{ Asset: ToldAsset }>({
    target: ApiTargets.GET_ASSET,
    body,
    expects: 'Asset',
    action: ({ Asset: asset }) => updateAsset({ asset, askedAt }),
  });
};

export const requestCreateAsset = (body: { Asset: Asset }) =>
  createApiRequest<{ Asset: ToldAsset }>({
    target: ApiTargets.CREATE_ASSET,
    body,
    expects: 'Asset',
    action: ({ Asset: asset }) => updateAsset({ asset }),
  });

export const requestUpdateAsset = (body: { Asset: Asset }) =>
  createApiRequest<{ Asset: ToldAsset }>({
    target: ApiTargets.UPDATE_ASSET,
    body,
    expects: 'Asset',
    action: ({ Asset: asset }) => updateAsset({ asset }),
  });

/**
 * Picks out the two paths, so a caller may pass a whole asset without its other fields being sent.
 */
export const requestDeleteAsset = ({ SitePath, AssetPath }: AssetPaths) =>
  createApiRequest<unknown>({ target: ApiTargets.DELETE_ASSET, body: { SitePath, AssetPath } });

/**
 * ProjectId and AssetId go into the target; the body that remains holds only ParentId.
 */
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
