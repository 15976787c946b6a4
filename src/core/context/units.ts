import type { TranslationKey } from '../../i18n/keys.ts';
import { DefaultLanguage, type Locale } from '../../i18n/languages.ts';
import type { LengthUnit, TemperatureUnit } from '../domain/units.ts';
import { normalizeLocale } from './languages.ts';

/** How the user wants to read. */
export interface UserPreferences {
  language: Locale;
  temperatureUnit: TemperatureUnit;
  lengthUnit: LengthUnit;
}

export const UnitLabelKeys: Record<LengthUnit | TemperatureUnit, TranslationKey> = {
  inch: 'settings.measurements.vibration_unit.inches',
  mm: 'settings.measurements.vibration_unit.mm',
  fahrenheit: 'settings.measurements.temperature_unit.fahrenheit',
  celsius: 'settings.measurements.temperature_unit.celsius',
};

export const DefaultUserPreferences: UserPreferences = {
  language: DefaultLanguage,
  temperatureUnit: 'celsius',
  lengthUnit: 'mm',
};

/** The units in use where a locale is spoken. The language is left to the caller. */
export function localeUnitDefaults(locale: string | undefined): UserPreferences {
  return normalizeLocale(locale ?? '') === 'en-US'
    ? { ...DefaultUserPreferences, temperatureUnit: 'fahrenheit', lengthUnit: 'inch' }
    : DefaultUserPreferences;
}
