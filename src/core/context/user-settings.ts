/*
 * Merges the stored language and units with defaults, and saves changes to them. Reads come from
 * the store, with fixed defaults for the gaps; a save is dispatched to it before i18next switches
 * the language. An effect fills the gaps in the store through that same save, from the stored
 * language or else the browser's.
 */
import i18next from 'i18next';
import { useCallback, useEffect, useMemo } from 'react';
import type { TranslationKey } from '../../i18n/keys.ts';
import { changeLanguage } from '../../i18n/translations.ts';
import { useStoreDispatch, useStoreSelector } from '../store/hooks.ts';
import { setBulkUserSettings, type UserSettings } from '../store/slices/user-settings.ts';
import { resolveLanguage } from './languages.ts';
import { DefaultUserPreferences, localeUnitDefaults, type UserPreferences } from './units.ts';

export const UserSettingTitleKeys: Record<keyof UserPreferences, TranslationKey> = {
  language: 'settings.general.language.title',
  lengthUnit: 'settings.measurements.vibration_unit.title',
  temperatureUnit: 'settings.measurements.temperature_unit.title',
};

/** What the settings page has to save before the user changes anything. */
export const NoSettingsChanges: Partial<UserPreferences> = {};

type SaveUserPreferences = (
  changes: Partial<UserPreferences>,
  onSuccess?: () => void,
  onError?: (error: unknown) => void,
) => void;

export function useUserSettings(): {
  userPreferences: UserPreferences;
  saveUserPreferences: SaveUserPreferences;
} {
  const dispatch = useStoreDispatch();
  const userSettings = useStoreSelector((state) => state.userSettings);
  const { language, temperatureUnit, lengthUnit } = userSettings;

  const userPreferences = useMemo(
    () => ({
      ...DefaultUserPreferences,
      ...pickUserPreferences({ language, temperatureUnit, lengthUnit }),
    }),
    [language, temperatureUnit, lengthUnit],
  );

  const saveUserPreferences = useCallback<SaveUserPreferences>(
    (changes, onSuccess, onError) => {
      dispatch(setBulkUserSettings(changes));
      // Without a change of language nothing has to load, and onSuccess runs before the call
      // returns.
      if (!changes.language || changes.language === i18next.language) return onSuccess?.();
      changeLanguage(changes.language).then(onSuccess, onError ?? console.error);
    },
    [dispatch],
  );

  // A new project resets them, too.
  const isComplete = Boolean(language && temperatureUnit && lengthUnit);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only fills what is missing
  useEffect(() => {
    // The units go by the unresolved locale: en-GB resolves to en-US, which would give fahrenheit
    // and inch.
    const locale = language ?? navigator.language;
    // Later entries win. With de-AT from the browser and only inch stored, this saves de, celsius
    // and inch; the last entry replaces the default language that localeUnitDefaults brings along.
    saveUserPreferences({
      ...localeUnitDefaults(locale),
      ...pickUserPreferences(userSettings),
      language: resolveLanguage(locale),
    });
  }, [isComplete]);

  return { userPreferences, saveUserPreferences };
}

/** The three settings, as far as they are set. */
function pickUserPreferences({
  language,
  temperatureUnit,
  lengthUnit,
}: Partial<UserSettings> = {}): Partial<UserPreferences> {
  // An unset value adds no key at all, as an undefined one would overwrite the default that it is
  // spread over.
  return {
    ...(language && { language: resolveLanguage(language) }),
    ...(temperatureUnit && { temperatureUnit }),
    ...(lengthUnit && { lengthUnit }),
  };
}
