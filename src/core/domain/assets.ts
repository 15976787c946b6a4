import {
  type AssetPaths,
  getAssetsPagePath,
  getParentAssetPath,
  parseAssetId,
  toAssetId,
} from './ids.ts';
import type { Told } from './told.ts';

export type AssetState = 'ALARM' | 'WARNING' | 'NEEDS_MAINTENANCE' | 'HEALTHY' | 'UNKNOWN';

export type ConnectivityState = 'ONLINE' | 'OFFLINE';

export type ComponentType =
  'BEARING' | 'COMPRESSOR' | 'FAN' | 'GEARBOX' | 'MOTOR' | 'PUMP' | 'OTHER';

export type IsoClass = 'UNKNOWN' | 'CLASS1' | 'CLASS2' | 'CLASS3' | 'CLASS4' | 'FAN_BV2' | 'CUSTOM';

export interface ModelProperties {
  VibrationISOProperties?: {
    IsMuted?: boolean;
    MutedThreshold?: 'ALARM' | 'WARNING';
  };
}

/** An asset, or one of its positions: both are the same record to the service. */
export interface Asset extends AssetPaths {
  DisplayName: string;
  Type?: ComponentType;
  Criticality?: string;
  IsoClass?: IsoClass;
  AssetClassId?: string;
  AssetClassName?: string;
  State?: AssetState;
  ConnectivityState?: ConnectivityState;
  ModelProperties?: ModelProperties;
  /** Assets only. */
  AssetPositionCount?: number;
  /** The id of the asset's location, when it sits below a hierarchy level. */
  ParentId?: string;
  /** The asset's page path, added by this client. */
  Path?: string;
}

/** An asset as lists and the tree show it. */
export interface AssetItem
  extends Pick<Asset, 'DisplayName' | 'Criticality' | 'Type' | 'State' | 'ConnectivityState'> {
  Id: string;
  /** Empty when the asset sits right below its site. */
  ParentId: string;
  HierarchyLevel: number;
  PositionCount?: number;
}

/** A position as lists show it. */
export interface PositionItem
  extends Pick<
    Asset,
    | 'DisplayName'
    | 'IsoClass'
    | 'AssetClassId'
    | 'AssetClassName'
    | 'Criticality'
    | 'Type'
    | 'State'
    | 'ConnectivityState'
    | 'ModelProperties'
  > {
  Id: string;
  /** The asset that holds it. */
  AssetId: string;
}

export type ToldAsset = Told<Asset, keyof AssetPaths>;

/** Whoever looks for an asset without a name finds the last part of its path. */
const getName = ({ DisplayName, AssetPath }: ToldAsset): string =>
  DisplayName ?? AssetPath.split('/').at(-1) ?? '';

/** An asset as the store keeps it. */
export const toKnownAsset = (told: ToldAsset): Asset & { Path: string } => ({
  ...told,
  DisplayName: getName(told),
  Path: getAssetsPagePath(told),
});

export function toAssetItem(asset: ToldAsset): AssetItem {
  const { Criticality, Type, State, ConnectivityState } = asset;
  return {
    Id: toAssetId(asset),
    ParentId: asset.ParentId ?? '',
    HierarchyLevel: 1,
    DisplayName: getName(asset),
    Criticality,
    Type,
    State,
    ConnectivityState,
    PositionCount: asset.AssetPositionCount,
  };
}

export function toPositionItem(position: ToldAsset): PositionItem {
  const { SitePath, AssetPath } = position;
  return {
    Id: toAssetId(position),
    AssetId: toAssetId({ SitePath, AssetPath: getParentAssetPath(AssetPath) }),
    DisplayName: getName(position),
    IsoClass: position.IsoClass,
    AssetClassId: position.AssetClassId,
    AssetClassName: position.AssetClassName,
    Criticality: position.Criticality,
    Type: position.Type,
    State: position.State,
    ConnectivityState: position.ConnectivityState,
    ModelProperties: position.ModelProperties,
  };
}

export function fromAssetItem({ Id, HierarchyLevel, PositionCount, ...fields }: AssetItem): Asset {
  return { ...fields, ...toPaths(Id), AssetPositionCount: PositionCount };
}

export function fromPositionItem({ Id, AssetId, ...fields }: PositionItem): Asset {
  return { ...fields, ...toPaths(Id) };
}

function toPaths(id: string): AssetPaths & { Path: string } {
  const paths = parseAssetId(id);
  return paths
    ? { ...paths, Path: getAssetsPagePath(paths) }
    : { SitePath: '', AssetPath: '', Path: '' };
}
