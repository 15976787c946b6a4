/*
 * Puts a question before the closing of the navigation as long as the tour's preference is on. The
 * caller uses the returned close instead of its own callback and has to render the returned
 * dialog, which is false until close asks. Cancelling resets only the local flag, so the
 * navigation and the tour stay.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';

/** The tour needs the menu: closing that ends the tour, too, so the user is asked first. */
export function useDismissTutorialModal(closeNavigation: () => void) {
  const { t } = useTranslation();
  const { preferences, savePreference } = useAppContext();
  const [isAsking, setIsAsking] = useState(false);

  // Clears the preference as well as the question, so that the next close finds no tour to ask
  // about.
  function endTour() {
    savePreference({ showGettingStartedDesktop: false });
    setIsAsking(false);
    closeNavigation();
  }

  return {
    // With the preference off, the navigation closes at once.
    close: () => (preferences.showGettingStartedDesktop ? setIsAsking(true) : closeNavigation()),
    dismissTutorialModal: isAsking && (
      <ConfirmModal
        header={t('gettingstarted_desktop.close_navigation_warning_header')}
        confirmText={t('gettingstarted_desktop.close_navigation_warning_confirm')}
        cancelText={t('common.cancel')}
        onConfirm={endTour}
        onDismiss={() => setIsAsking(false)}
      >
        {t('gettingstarted_desktop.close_navigation_warning_content')}
      </ConfirmModal>
    ),
  };
}
