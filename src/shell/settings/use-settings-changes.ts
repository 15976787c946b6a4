import { useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { UserPreferences } from '../../core/context/units.ts';
import { NoSettingsChanges } from '../../core/context/user-settings.ts';
import { useStableHandler } from '../../core/hooks.ts';
import { showLanguageNotSaved, showSettingsSaved } from './save-messages.ts';
import type { SettingKey } from './setting-labels.ts';

/** The user's settings as he has changed them, but not saved yet. */
export function useSettingsChanges() {
  const { userPreferences, saveUserPreferences } = useAppContext();
  const [changes, setChanges] = useState(NoSettingsChanges);
  const hasNewSettings = Object.keys(changes).length > 0;

  function editSetting<Key extends SettingKey>(key: Key, value: UserPreferences[Key]): void {
    const { [key]: _, ...others } = changes;
    setChanges(value === userPreferences[key] ? others : { ...others, [key]: value });
  }

  const discard = useStableHandler(() => setChanges(NoSettingsChanges));

  const save = useStableHandler(() => {
    if (!hasNewSettings) return;
    const before = userPreferences;
    const takeLanguageBack = () => {
      const report = () => showLanguageNotSaved(before);
      saveUserPreferences({ language: before.language }, report, report);
    };
    saveUserPreferences(changes, () => showSettingsSaved(before, changes), takeLanguageBack);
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
