/*
 * Lets the user edit language and units and, given the right, asset classes, either as a page or
 * inside a dialog. The edits gather in useSettingsChanges, and none is stored until save runs. The
 * fields read the merged settings, so they show a choice before it is saved. As a page it has a
 * header with Cancel and Save and its own exit prompt; in a dialog it leaves both out and reports
 * the state of the edits instead.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AssetClassesView } from '../../assets/classes/AssetClassesView.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { SupportedLanguages } from '../../i18n/languages.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { Header } from '../../kit/index.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { useOffersChanges } from '../../widgets/containers/use-offers-changes.ts';
import { focusPage } from '../../widgets/focus-page.ts';
import { useSiteAccess } from '../../widgets/locations/use-site-access.ts';
import { SettingField } from './SettingField.tsx';
import { SettingsExitPrompt } from './SettingsExitPrompt.tsx';
import { SettingsSection } from './SettingsSection.tsx';
import styles from './settings-page.module.css';
import { useSettingsChanges } from './use-settings-changes.ts';

interface SettingsPageProps {
  /** For a dialog that brings its own buttons. Hears whether there is something to save, and how. */
  onChange?: (hasNewSettings: boolean, save: () => void) => void;
  /** Closes that dialog, for who goes on to another page from here. */
  closeModal?: () => void;
}

export function SettingsPage({ onChange, closeModal }: SettingsPageProps) {
  const { t } = useTranslation();
  const { settings, hasNewSettings, editSetting, save, discard } = useSettingsChanges();
  // Runs on mount too, so the dialog hears the first state before any edit. The dialog sets new
  // state on each report and renders this page again; if onChange were a dependency, its inline
  // function could set off the next report, and so on without end. For the same reason save has to
  // keep its identity between renders.
  const report = useLatestCallback(() => onChange?.(hasNewSettings, save));
  // biome-ignore lint/correctness/useExhaustiveDependencies: only these make a difference to the dialog
  useEffect(report, [hasNewSettings, save]);

  // Passing onChange is what selects the dialog layout, whatever the size of the window;
  // closeModal alone does not.
  const isInDialog = onChange !== undefined;
  return (
    <>
      {!isInDialog && <SettingsPageHeader {...{ hasNewSettings, save, discard }} />}
      <SettingsSection title={t('settings.general.title')} isInDialog={isInDialog}>
        <SettingField
          setting="language"
          controlId="language"
          data-cy="settings-language-select"
          choices={SupportedLanguages}
          value={settings.language}
          onChange={(language) => editSetting('language', language)}
        />
      </SettingsSection>
      <SettingsSection title={t('settings.measurements.title')} isInDialog={isInDialog} hasDivider>
        <SettingField
          setting="lengthUnit"
          controlId="length_unit"
          data-cy="settings-length-unit-select"
          choices={['inch', 'mm']}
          value={settings.lengthUnit}
          onChange={(unit) => editSetting('lengthUnit', unit)}
        />
        <SettingField
          setting="temperatureUnit"
          controlId="temperature_unit"
          data-cy="settings-temperature-unit-select"
          choices={['fahrenheit', 'celsius']}
          value={settings.temperatureUnit}
          onChange={(unit) => editSetting('temperatureUnit', unit)}
        />
      </SettingsSection>
      <AssetClassSettings isInDialog={isInDialog} closeModal={closeModal} />
    </>
  );
}

function AssetClassSettings({
  isInDialog,
  closeModal,
}: Pick<SettingsPageProps, 'closeModal'> & { isInDialog: boolean }) {
  const isMobile = useMobileView();
  const canWrite = useOffersChanges('ASSET_CLASS');
  const { canManageSite } = useSiteAccess();
  // Either right is enough: someone who can manage the site sees the classes even where canWrite
  // is false.
  if (!canWrite && !canManageSite) return null;
  // The table of larger screens brings a container of its own.
  if (!isInDialog && !isMobile) return <AssetClassesView />;
  // Reached in a dialog, and on a small screen outside one. SettingsSection draws the divider only
  // in the dialog.
  return (
    <SettingsSection isInDialog={isInDialog} hasDivider>
      <AssetClassesView closeModal={closeModal} />
    </SettingsSection>
  );
}

/**
 * The header gets the edits from the page and keeps none, so its buttons and its exit prompt act
 * on the same state as the fields.
 */
interface SettingsPageHeaderProps {
  hasNewSettings: boolean;
  save: () => void;
  discard: () => void;
}

function SettingsPageHeader({ hasNewSettings, save, discard }: SettingsPageHeaderProps) {
  const { t } = useTranslation();
  // Set to true by the prompt itself when it holds a navigation; nothing in the header opens it.
  const [showPrompt, setShowPrompt] = useState(false);

  // Both buttons are disabled then, and would take the focus with them.
  const finish = (act: () => void) => () => {
    act();
    focusPage();
  };
  // Returning true tells UnsavedChangesPrompt to carry on with the navigation it held. For
  // example, a click on a link to another page is held, Save hands over the edits, and only then
  // does the address change.
  const goOnAfter = (act: () => void) => () => {
    act();
    return true;
  };
  return (
    <>
      <Header
        className={styles.header}
        variant="h1"
        data-cy="settings-header"
        actions={
          <>
            <AppButton variant="link" disabled={!hasNewSettings} onClick={finish(discard)}>
              {t('common.cancel')}
            </AppButton>
            <AppButton
              variant="primary"
              data-cy="save-settings-btn"
              disabled={!hasNewSettings}
              onClick={finish(save)}
            >
              {t('common.save')}
            </AppButton>
          </>
        }
      >
        {t('settings.title')}
      </Header>
      <SettingsExitPrompt
        when={hasNewSettings}
        showPrompt={showPrompt}
        setShowPrompt={setShowPrompt}
        onConfirm={goOnAfter(save)}
        onCancel={goOnAfter(discard)}
      />
    </>
  );
}
