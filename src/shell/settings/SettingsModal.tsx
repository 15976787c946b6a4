/*
 * Shows the settings in a dialog while the app context says so, and asks before unsaved changes
 * are dropped. The page inside owns the edits and reports whether there are any and how to save
 * them; the dialog's buttons work from the last report. Leaving goes through one function, which
 * closes at once or puts the question first.
 */
import { Suspense, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLayer } from '../../core/router/use-layer.ts';
import { ErrorBoundary } from '../../widgets/crash/ErrorBoundary.tsx';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { lazyComponent } from '../lazy-component.ts';
import { PageTable } from '../pages/page-table.ts';
import { SettingsExitPrompt } from './SettingsExitPrompt.tsx';

// Few open it: it need not load with the program.
const SettingsPage = lazyComponent('SettingsPage', () => import('./SettingsPage.tsx'));

/** The settings on phones: the menu opens them over the page. */
export function SettingsModal() {
  const { showSettingsModal, setShowSettingsModal } = useAppContext();
  // Mounted only while open, so each opening starts without a prompt and without pending changes.
  return showSettingsModal && <OpenSettings close={() => setShowSettingsModal(false)} />;
}

function OpenSettings({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const [showPrompt, setShowPrompt] = useState(false);
  // Until the lazily loaded page has reported, there is nothing to save and Save stays disabled.
  const [pending, setPending] = useState({ hasNewSettings: false, save: () => {} });
  const { hasNewSettings, save } = pending;

  const leave = () => (hasNewSettings ? setShowPrompt(true) : close());
  useLayer(leave);

  /** It has no address, so no navigation waits for the answer. */
  const closeAfter = (act?: () => void) => () => {
    // With save as act, the changes must be handed over before close() unmounts the page that
    // holds them.
    act?.();
    close();
    return false;
  };
  return (
    <>
      <ResponsiveModal
        header={t(PageTable.settings.text)}
        cancelText={t('common.back')}
        confirmText={t('common.save')}
        confirmDisabled={!hasNewSettings}
        onConfirm={save}
        focusCancelButton
        onDismiss={leave}
      >
        <ErrorBoundary showErrorPage>
          <Suspense>
            <SettingsPage
              onChange={(hasNewSettings, save) => setPending({ hasNewSettings, save })}
              closeModal={closeAfter()}
            />
          </Suspense>
        </ErrorBoundary>
      </ResponsiveModal>
      <SettingsExitPrompt
        when={hasNewSettings}
        allowNavigation
        showPrompt={showPrompt}
        setShowPrompt={setShowPrompt}
        onConfirm={closeAfter(save)}
        onCancel={closeAfter()}
      />
    </>
  );
}
