/*
 * Tells the user how saving the settings went. A single changed setting is reported with its old
 * and new value, several only by their titles, and a language that could not be saved by an error.
 */
import { t } from 'i18next';
import { showErrorAlert, showSuccessAlert } from '../../core/alerts.ts';
import type { UserPreferences } from '../../core/context/units.ts';
import { UserSettingTitleKeys } from '../../core/context/user-settings.ts';
import { titlesInSentence } from '../../i18n/sentences.ts';
import { getSettingLabel, type SettingKey } from './setting-labels.ts';

const DurationMs = 6000;

/** In the order of the page. */
const SettingKeys = Object.keys(UserSettingTitleKeys) as SettingKey[];

export function showSettingsSaved(
  before: UserPreferences,
  changes: Partial<UserPreferences>,
): void {
  const now = { ...before, ...changes };
  const changed = SettingKeys.filter((key) => now[key] !== before[key]);
  const titles = changed.map((key) => t(UserSettingTitleKeys[key]));
  const [key, ...others] = changed;
  // With only lengthUnit changed from 'mm' to 'inch', others is empty, and from and to are the
  // labels of these two. Without any change the else branch would run with an empty list; save
  // prevents that by returning early.
  if (key && others.length === 0) {
    const [from, to] = [before, now].map((settings) => getSettingLabel(settings[key]));
    const [settingKey] = titles;
    void showSuccessAlert(
      'settings.save.success_single_setting',
      { settingKey, from, to },
      DurationMs,
    );
  } else {
    // now.language is the newly chosen language if that is among the changes.
    const changedSettings = titlesInSentence(titles, now.language);
    void showSuccessAlert(
      'settings.save.success_multiple_settings',
      { changedSettings },
      DurationMs,
    );
  }
}

export function showLanguageNotSaved({ language }: UserPreferences): void {
  const settingKey = titlesInSentence([t(UserSettingTitleKeys.language)], language);
  void showErrorAlert('settings.save.failure', { settingKey }, DurationMs);
}
