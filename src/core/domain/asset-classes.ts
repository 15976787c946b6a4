import type { TranslationKey } from '../../i18n/keys.ts';
import type { IsoClass } from './assets.ts';
import {
  getIsoClassDescriptionKey,
  getIsoClassLabelKey,
  IsoClassAssetClassIds,
  type IsoClassLimits,
  type StandardIsoClass,
} from './iso-classes.ts';
import {
  inchesToMetres,
  metresToInches,
  metresToMillimetres,
  millimetresToMetres,
} from './thresholds.ts';
import type { Told } from './told.ts';
import type { LengthUnit } from './units.ts';

export interface AssetClassThresholds {
  WarningThreshold: number;
  AlarmThreshold: number;
}

export interface AssetClass {
  AssetClassId: string;
  AssetClassName: string;
  AssetClassDescription?: string;
  /** Velocities in m/s. */
  AssetClassThresholds: AssetClassThresholds;
  /** In ms. */
  ThresholdsLastUpdatedTimestamp?: number;
}

export type ToldAssetClass = Told<
  Omit<AssetClass, 'AssetClassThresholds'> & {
    AssetClassThresholds: Partial<AssetClassThresholds>;
  },
  'AssetClassId'
>;

/** A threshold of 0 is none. */
export const toAssetClass = (told: ToldAssetClass): AssetClass => ({
  ...told,
  AssetClassName: told.AssetClassName ?? told.AssetClassId,
  AssetClassThresholds: { WarningThreshold: 0, AlarmThreshold: 0, ...told.AssetClassThresholds },
});

/** A position that uses an asset class. */
export interface AssetClassAssociation {
  PositionId: string;
  PositionName: string;
}

export type ToldAssociation = Told<AssetClassAssociation, 'PositionId'>;

export const toAssociation = (told: ToldAssociation): AssetClassAssociation => ({
  PositionName: told.PositionId.split('/').at(-1) ?? '',
  ...told,
});

/** One of the four classes of the standard, as a record like those of the project's own classes. */
interface IsoAssetClass extends AssetClass {
  AssetClassName: StandardIsoClass;
  isIso: true;
  /** Its name in the user's language. */
  trlName: string;
}

/** What lists show: thresholds of standard classes are already in the user's unit. */
export type ListedAssetClass = AssetClass | IsoAssetClass;

export const isIsoAssetClass = (assetClass: ListedAssetClass): assetClass is IsoAssetClass =>
  'isIso' in assetClass;

export const getAssetClassName = (assetClass: ListedAssetClass): string =>
  isIsoAssetClass(assetClass) ? assetClass.trlName : assetClass.AssetClassName;

/** The classes that every project has. */
export function getIsoAssetClasses(
  limits: Partial<Record<IsoClass, IsoClassLimits>>,
  translate: (key: TranslationKey) => string,
): IsoAssetClass[] {
  return (['CLASS1', 'CLASS2', 'CLASS3', 'CLASS4'] as const).map((isoClass) => ({
    AssetClassName: isoClass,
    AssetClassId: IsoClassAssetClassIds[isoClass],
    AssetClassDescription: translate(getIsoClassDescriptionKey(isoClass) ?? ''),
    AssetClassThresholds: {
      WarningThreshold: limits[isoClass]?.warningThreshold ?? 0,
      AlarmThreshold: limits[isoClass]?.alarmThreshold ?? 0,
    },
    isIso: true,
    trlName: translate(getIsoClassLabelKey(isoClass)),
  }));
}

interface ThresholdUnit {
  /** How many decimals people read and type. */
  decimals: number;
  fromMetres: (metres: number) => number;
  toMetres: (value: number) => number;
}

export const ThresholdUnits: Record<LengthUnit, ThresholdUnit> = {
  mm: { decimals: 2, fromMetres: metresToMillimetres, toMetres: millimetresToMetres },
  inch: { decimals: 3, fromMetres: metresToInches, toMetres: inchesToMetres },
};

interface Reader {
  userPreferences: { lengthUnit: LengthUnit };
}

/** The thresholds of a custom class in mm/s or inch/s, as they are shown. */
export function toUserUnitThresholds(
  asked: Reader & { assetClass: AssetClass },
): AssetClassThresholds;
export function toUserUnitThresholds(
  asked: Reader & { assetClass?: AssetClass },
): AssetClassThresholds | undefined;
export function toUserUnitThresholds({
  assetClass,
  userPreferences: { lengthUnit },
}: Reader & { assetClass?: AssetClass }): AssetClassThresholds | undefined {
  if (!assetClass) return undefined;
  const { WarningThreshold, AlarmThreshold } = assetClass.AssetClassThresholds;
  const { decimals, fromMetres } = ThresholdUnits[lengthUnit];
  const convert = (metres: number) => Number(fromMetres(metres).toFixed(decimals));
  return { WarningThreshold: convert(WarningThreshold), AlarmThreshold: convert(AlarmThreshold) };
}

/** The thresholds of any class, as they are shown. */
export function getShownThresholds(
  assetClass: ListedAssetClass,
  userPreferences: Reader['userPreferences'],
): AssetClassThresholds {
  return isIsoAssetClass(assetClass)
    ? assetClass.AssetClassThresholds
    : toUserUnitThresholds({ assetClass, userPreferences });
}
