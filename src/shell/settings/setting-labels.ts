/*
 * Turns a setting's stored value into the label that the user reads.
 */
import { t } from 'i18next';
import { UnitLabelKeys, type UserPreferences } from '../../core/context/units.ts';
import type { LengthUnit, TemperatureUnit } from '../../core/domain/units.ts';
import { LanguageDisplayNames } from '../../i18n/languages.ts';

export type SettingKey = keyof UserPreferences;
export type SettingValue = UserPreferences[SettingKey];

/** Languages are called as their speakers call them. */
export function getSettingLabel(value: SettingValue): string {
  return isUnit(value) ? t(UnitLabelKeys[value]) : LanguageDisplayNames[value];
}

/**
 * Tells the two kinds apart by the table's keys: 'mm' is one of them, 'de' is not and is looked up
 * as a language.
 */
const isUnit = (value: SettingValue): value is LengthUnit | TemperatureUnit =>
  value in UnitLabelKeys;
