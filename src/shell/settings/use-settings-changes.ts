/*
 * Keeps unsaved edits on top of the saved preferences and hands out both merged. Only values that
 * differ from the saved ones count as changes, which is worked out anew on each render. Saving
 * passes on just these differences, with one callback for success and one for failure.
 */
import { useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { UserPreferences } from '../../core/context/units.ts';
import { NoSettingsChanges } from '../../core/context/user-settings.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { showLanguageNotSaved, showSettingsSaved } from './save-messages.ts';
import type { SettingKey } from './setting-labels.ts';

/** The user's settings as he has changed them, but not saved yet. */
export function useSettingsChanges() {
  const { userPreferences, saveUserPreferences } = useAppContext();
  const [edited, setEdited] = useState(NoSettingsChanges);
  const changes = omitEqual(edited, userPreferences);
  const hasNewSettings = Object.keys(changes).length > 0;

  function editSetting<Key extends SettingKey>(key: Key, value: UserPreferences[Key]): void {
    // Starts from changes and not from edited, so entries that have come to equal the saved ones
    // are left behind.
    setEdited({ ...changes, [key]: value });
  }

  const discard = useLatestCallback(() => setEdited(NoSettingsChanges));

  const save = useLatestCallback(() => {
    if (!hasNewSettings) return;
    // The messages need the old values, and a failed save needs the old language to return to.
    const before = userPreferences;
    const takeLanguageBack = () => {
      const report = () => showLanguageNotSaved(before);
      // The error is reported whether or not the return to the old language works, since the
      // user's choice was lost either way.
      saveUserPreferences({ language: before.language }, report, report);
    };
    saveUserPreferences(changes, () => showSettingsSaved(before, changes), takeLanguageBack);
    // Does not wait for the outcome: from here on the fields show userPreferences alone.
    discard();
  });

  return {
    settings: { ...userPreferences, ...changes },
    hasNewSettings,
    editSetting,
    save,
    discard,
  };
}

/** What is as it was is no change; another tab may also have saved the same by now. */
function omitEqual(
  edited: Partial<UserPreferences>,
  saved: UserPreferences,
): Partial<UserPreferences> {
  const keys = Object.keys(edited) as SettingKey[];
  return Object.fromEntries(
    keys.filter((key) => edited[key] !== saved[key]).map((key) => [key, edited[key]]),
  );
}
