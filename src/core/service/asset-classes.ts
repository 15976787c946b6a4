/*
 * Builds the requests that read, create, change and delete asset classes, and that list the
 * positions using them. Records told by the service pass through toAssetClass or toAssociation
 * before an action puts them into the store. Lists come in pages: a request without NextToken
 * starts a list anew, one with it continues. requestAllAssetClasses runs through the pages itself
 * and stores them in one go.
 */
import {
  type AssetClass,
  type ToldAssetClass,
  type ToldAssociation,
  toAssetClass,
  toAssociation,
} from '../domain/asset-classes.ts';
import {
  addAssetClassAssociations,
  setAssetClassAssociations,
} from '../store/slices/asset-class-associations.ts';
import {
  addAssetClass,
  addAssetClasses,
  deleteAssetClass,
  setAssetClasses,
  updateAssetClass,
} from '../store/slices/asset-classes.ts';
import { getStore } from '../store/store.ts';
import { createApiRequest, executeRequest, type RequestDescriptor } from './execute.ts';
import { ApiRestTargets, type PageParameters } from './targets.ts';

interface AssetClassesAnswer {
  AssetClassList: ToldAssetClass[];
  NextToken?: string;
}

/** One page of the project's asset classes; the first page replaces what the store holds. */
export const requestListAssetClasses = (parameters: PageParameters = {}) =>
  createApiRequest<AssetClassesAnswer>({
    target: ApiRestTargets.LIST_ASSET_CLASSES(parameters),
    expects: 'AssetClassList',
    method: 'get',
    // An empty token counts as none, so the page then replaces the list rather than adding to it.
    action: ({ AssetClassList }) =>
      (parameters.NextToken ? addAssetClasses : setAssetClasses)(AssetClassList.map(toAssetClass)),
  });

/** Reads the list to its end, and only then replaces what the store holds. */
export function requestAllAssetClasses(): RequestDescriptor<AssetClassesAnswer> {
  // Made once for the descriptor and shared by its pages, so cancel stops whichever page is being
  // read; a signal once aborted stays so, also for a later doRequest.
  const controller = new AbortController();
  const readPage = (lastFailure: unknown, NextToken?: string) =>
    executeRequest<AssetClassesAnswer>({
      target: ApiRestTargets.LIST_ASSET_CLASSES({ NextToken }),
      expects: 'AssetClassList',
      method: 'get',
      cancelToken: controller.signal,
      lastFailure,
    });
  return {
    target: ApiRestTargets.LIST_ASSET_CLASSES({}),
    cancel: () => controller.abort(),
    async doRequest({ lastFailure } = {}) {
      let response = await readPage(lastFailure);
      // A copy, so that pushing later pages does not alter the first response's own list.
      const AssetClassList = [...response.data.AssetClassList];
      while (response.data.NextToken) {
        response = await readPage(lastFailure, response.data.NextToken);
        AssetClassList.push(...response.data.AssetClassList);
      }
      // Reached only when a page without a token has come. A page that fails throws out of the
      // loop before this, and the old list stays.
      (await getStore()).dispatch(setAssetClasses(AssetClassList.map(toAssetClass)));
      // Everything but the data is that of the last page; the data is the joined list as told,
      // without a token.
      return { ...response, data: { AssetClassList } };
    },
  };
}

/**
 * Has no action: the answer goes to the caller and the store keeps what it has.
 */
export const requestGetAssetClass = (parameters: { AssetClassId: string }) =>
  createApiRequest<{ AssetClass: ToldAssetClass }>({
    target: ApiRestTargets.GET_ASSET_CLASS(parameters),
    expects: 'AssetClass',
    method: 'get',
  });

export const requestCreateAssetClass = (body: Omit<AssetClass, 'AssetClassId'>) =>
  createApiRequest<{ AssetClass: ToldAssetClass }>({
    target: ApiRestTargets.CREATE_ASSET_CLASS(),
    expects: 'AssetClass',
    body,
    // Taken from the answer, since the body has no AssetClassId yet.
    action: (answer) => addAssetClass(toAssetClass(answer.AssetClass)),
  });

export const requestUpdateAssetClass = (body: { AssetClass: AssetClass }) =>
  createApiRequest<{ AssetClass: ToldAssetClass }>({
    target: ApiRestTargets.UPDATE_ASSET_CLASS(),
    expects: 'AssetClass',
    method: 'put',
    body,
    action: (answer) => updateAssetClass(toAssetClass(answer.AssetClass)),
  });

export const requestDeleteAssetClass = (parameters: { AssetClassId: string }) =>
  createApiRequest<unknown>({
    target: ApiRestTargets.DELETE_ASSET_CLASS(parameters),
    // The service deletes by PUT.
    method: 'put',
    // The answer is not looked at; the id comes from the parameters.
    action: () => deleteAssetClass(parameters.AssetClassId),
  });

interface AssociationsAnswer {
  AssetClassAssociationList: ToldAssociation[];
  NextToken?: string;
}

/** The positions that use an asset class; the first page replaces what the store holds. */
export const requestListAssetClassPositionAssociations = (
  parameters: { AssetClassId: string } & PageParameters,
) =>
  createApiRequest<AssociationsAnswer>({
    target: ApiRestTargets.LIST_ASSET_CLASS_POSITION_ASSOCIATIONS(parameters),
    expects: 'AssetClassAssociationList',
    method: 'get',
    isBackground: true,
    isAlertOnError: false,
    action: ({ AssetClassAssociationList }) =>
      (parameters.NextToken ? addAssetClassAssociations : setAssetClassAssociations)({
        assetClassId: parameters.AssetClassId,
        assetClassAssociationList: AssetClassAssociationList.map(toAssociation),
      }),
  });
