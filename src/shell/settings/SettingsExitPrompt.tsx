/*
 * Fills in the wording of the unsaved-changes question for the settings, so that callers pass only
 * its state and what each answer does. The fixed props come after the spread and win over any
 * passed in.
 */
import { useTranslation } from 'react-i18next';
import { UnsavedChangesPrompt, type UnsavedChangesPromptProps } from './UnsavedChangesPrompt.tsx';

type SettingsExitPromptProps = Omit<
  UnsavedChangesPromptProps,
  'title' | 'description' | 'confirmText' | 'cancelText' | 'reloadText' | 'data-cy'
>;

export function SettingsExitPrompt(props: SettingsExitPromptProps) {
  const { t } = useTranslation();
  return (
    <UnsavedChangesPrompt
      {...props}
      data-cy="settings-exit-prompt"
      title={t('settings.exit_prompt.title')}
      description={t('settings.exit_prompt.description')}
      confirmText={t('common.save')}
      cancelText={t('settings.exit_prompt.continue_without_save')}
      reloadText={t('settings.reload_prompt')}
    />
  );
}
