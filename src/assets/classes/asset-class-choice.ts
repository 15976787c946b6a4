import type { TFunction } from 'i18next';
import type { AssetClass } from '../../core/domain/asset-classes.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import {
  findStandardIsoClass,
  getIsoClassLabelKey,
  IsoClassAssetClassIds,
  isStandardIsoClass,
} from '../../core/domain/iso-classes.ts';

/** The class that a position has or is to get. */
export type AssetClassChoice = Partial<Pick<AssetClass, 'AssetClassId' | 'AssetClassName'>>;

export function getPositionClass({
  AssetClassId,
  AssetClassName,
  IsoClass = 'UNKNOWN',
}: PositionItem): AssetClassChoice {
  return { AssetClassId, AssetClassName: AssetClassName ?? IsoClass };
}

/** Options of standard classes go by the class, those of custom ones by their id. */
export const toOptionValue = ({ AssetClassId, AssetClassName }: AssetClassChoice) =>
  findStandardIsoClass(AssetClassId) ?? AssetClassId ?? AssetClassName;

export function fromOption({ value = '', label }: { value?: string; label?: string }) {
  return isStandardIsoClass(value)
    ? { AssetClassId: IsoClassAssetClassIds[value], AssetClassName: value }
    : { AssetClassId: value, AssetClassName: label };
}

/** What people call the class of a position. */
export function getClassLabel(
  t: TFunction,
  { IsoClass, AssetClassName }: Pick<PositionItem, 'IsoClass' | 'AssetClassName'>,
): string {
  return (!isStandardIsoClass(IsoClass) && AssetClassName) || t(getIsoClassLabelKey(IsoClass));
}
