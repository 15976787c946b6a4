import type { TranslationKey } from '../../i18n/keys.ts';
import { standardAssetClassIds } from '../../settings.ts';
import type { IsoClass } from './assets.ts';
import type { LengthUnit } from './units.ts';

/** The vibration classes of a position. "CUSTOM" stands for an asset class of the project's own. */
export const IsoClasses: readonly IsoClass[] = [
  'UNKNOWN',
  'CLASS1',
  'CLASS2',
  'CLASS3',
  'CLASS4',
  'FAN_BV2',
  'CUSTOM',
];

export type StandardIsoClass = Exclude<IsoClass, 'CUSTOM'>;

/** What a position of a standard class names as its asset class. */
export const IsoClassAssetClassIds: Record<StandardIsoClass, string> = standardAssetClassIds;

/**
 * The standard class behind an asset class. A project may call one of its own classes "CLASS1", so the id
 * decides.
 */
export function findStandardIsoClass(assetClassId?: string): StandardIsoClass | undefined {
  return IsoClasses.filter(isStandardIsoClass).find(
    (isoClass) => IsoClassAssetClassIds[isoClass] === assetClassId,
  );
}

/** Also tells whether an asset class of that name is one of the service's own. */
export function isStandardIsoClass(name: string | undefined): name is StandardIsoClass {
  return name !== 'CUSTOM' && IsoClasses.some((isoClass) => isoClass === name);
}

const IsoClassLabelKeys: Record<IsoClass, TranslationKey> = {
  UNKNOWN: 'asset.iso_classes.unknown',
  CLASS1: 'asset.iso_classes.class1',
  CLASS2: 'asset.iso_classes.class2',
  CLASS3: 'asset.iso_classes.class3',
  CLASS4: 'asset.iso_classes.class4',
  CUSTOM: 'asset.iso_classes.custom',
  FAN_BV2: 'asset.iso_classes.fan_bv2',
};

const IsoClassDescriptionKeys: Partial<Record<IsoClass, TranslationKey>> = {
  CLASS1: 'asset.iso_class_descriptions.class1',
  CLASS2: 'asset.iso_class_descriptions.class2',
  CLASS3: 'asset.iso_class_descriptions.class3',
  CLASS4: 'asset.iso_class_descriptions.class4',
  CUSTOM: 'asset.iso_class_descriptions.custom',
  FAN_BV2: 'asset.iso_class_descriptions.fan_bv2',
};

export const IsoClassLongDescriptionKeys: Partial<Record<IsoClass, TranslationKey>> = {
  CLASS1: 'asset.iso_class_descriptions_long.class1',
  CLASS2: 'asset.iso_class_descriptions_long.class2',
  CLASS3: 'asset.iso_class_descriptions_long.class3',
  CLASS4: 'asset.iso_class_descriptions_long.class4',
  CUSTOM: 'asset.iso_class_descriptions_long.custom',
  FAN_BV2: 'asset.iso_class_descriptions_long.fan_bv2',
};

export function getIsoClassLabelKey(isoClass: IsoClass = 'UNKNOWN'): TranslationKey {
  return IsoClassLabelKeys[isoClass];
}

export function getIsoClassDescriptionKey(
  isoClass: IsoClass = 'UNKNOWN',
): TranslationKey | undefined {
  return IsoClassDescriptionKeys[isoClass];
}

/** Single-axis vibration from which a position warns or raises an alarm. */
export interface IsoClassLimits {
  warningThreshold?: number;
  alarmThreshold?: number;
  deprecated?: boolean;
}

const WithoutLimits = {
  UNKNOWN: { deprecated: true },
  FAN_BV2: { deprecated: true },
  /** The asset class has them. */
  CUSTOM: {},
};

/** In mm/s or inch/s. Neither is converted from the other: both come rounded. */
export const IsoClassLimitsByUnit: Record<LengthUnit, Record<IsoClass, IsoClassLimits>> = {
  mm: {
    ...WithoutLimits,
    CLASS1: { warningThreshold: 1.8, alarmThreshold: 4.5 },
    CLASS2: { warningThreshold: 2.8, alarmThreshold: 7.1 },
    CLASS3: { warningThreshold: 4.5, alarmThreshold: 11.2 },
    CLASS4: { warningThreshold: 7.1, alarmThreshold: 18 },
  },
  inch: {
    ...WithoutLimits,
    CLASS1: { warningThreshold: 0.071, alarmThreshold: 0.177 },
    CLASS2: { warningThreshold: 0.11, alarmThreshold: 0.28 },
    CLASS3: { warningThreshold: 0.177, alarmThreshold: 0.44 },
    CLASS4: { warningThreshold: 0.28, alarmThreshold: 0.71 },
  },
};
