import type { AssetClass, AssetClassAssociation } from '../domain/asset-classes.ts';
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
import { createApiRequest } from './execute.ts';
import { ApiRestTargets, type PageParameters } from './targets.ts';

/** One page of the project's asset classes; the first page replaces what the store holds. */
export const requestListAssetClasses = (parameters: PageParameters = {}) =>
  createApiRequest<{ AssetClassList: AssetClass[]; NextToken?: string }>({
    target: ApiRestTargets.LIST_ASSET_CLASSES(parameters),
    method: 'get',
    action: ({ AssetClassList }) =>
      (parameters.NextToken ? addAssetClasses : setAssetClasses)(AssetClassList),
  });

export const requestGetAssetClass = (parameters: { AssetClassId: string }) =>
  createApiRequest<{ AssetClass: AssetClass }>({
    target: ApiRestTargets.GET_ASSET_CLASS(parameters),
    method: 'get',
  });

export const requestCreateAssetClass = (body: Omit<AssetClass, 'AssetClassId'>) =>
  createApiRequest<{ AssetClass: AssetClass }>({
    target: ApiRestTargets.CREATE_ASSET_CLASS(),
    body,
    action: (answer) => addAssetClass(answer.AssetClass),
  });

export const requestUpdateAssetClass = (body: { AssetClass: AssetClass }) =>
  createApiRequest<{ AssetClass: AssetClass }>({
    target: ApiRestTargets.UPDATE_ASSET_CLASS(),
    method: 'put',
    body,
    action: (answer) => updateAssetClass(answer.AssetClass),
  });

export const requestDeleteAssetClass = (parameters: { AssetClassId: string }) =>
  createApiRequest<unknown>({
    target: ApiRestTargets.DELETE_ASSET_CLASS(parameters),
    // The service deletes by PUT.
    method: 'put',
    action: () => deleteAssetClass(parameters.AssetClassId),
  });

interface AssociationsAnswer {
  AssetClassAssociationList: AssetClassAssociation[];
  NextToken?: string;
}

/** The positions that use an asset class; the first page replaces what the store holds. */
export const requestListAssetClassPositionAssociations = (
  parameters: { AssetClassId: string } & PageParameters,
) =>
  createApiRequest<AssociationsAnswer>({
    target: ApiRestTargets.LIST_ASSET_CLASS_POSITION_ASSOCIATIONS(parameters),
    method: 'get',
    isBackground: true,
    isAlertOnError: false,
    action: ({ AssetClassAssociationList }) =>
      (parameters.NextToken ? addAssetClassAssociations : setAssetClassAssociations)({
        assetClassId: parameters.AssetClassId,
        assetClassAssociationList: AssetClassAssociationList,
      }),
  });
