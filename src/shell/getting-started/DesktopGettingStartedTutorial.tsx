/*
 * Keeps the layout inside one annotation context and offers a tour over it. While the tour is due,
 * none has been started and the user has arrived, a dialog invites him; confirming builds the
 * steps and puts them in state, which hands them to the context and takes the dialog away.
 * Declining, leaving the tour and finishing it all lead to the same saved preference.
 */
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLayer } from '../../core/router/use-layer.ts';
import { AnnotationContext, type Tutorial } from '../../kit/index.ts';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { focusPage } from '../../widgets/focus-page.ts';
import { useNavigationMenuItems } from '../pages/navigation-items.ts';
import styles from './tour.module.css';
import { createTour } from './tour-steps.tsx';
import { useHasArrived } from './use-has-arrived.ts';
import { useIsTourDue } from './use-is-tour-due.ts';

/**
 * Shows a new user round the layout, once. It stands around the layout also when there is no tour, so
 * that the page stays as it is when one begins or ends.
 */
export function DesktopGettingStartedTutorial({ children }: { children: ReactNode }) {
  const { t } = useTranslation();
  const { savePreference } = useAppContext();
  // Stays null until the invitation is confirmed and is not set back afterwards, so it is `isDue`
  // that takes a finished tour off the page.
  const [tour, setTour] = useState<Tutorial | null>(null);
  const isDue = useIsTourDue();
  const hasArrived = useHasArrived();

  const end = () => savePreference({ showGettingStartedDesktop: false });
  // Only finishing moves the focus to the page; leaving early calls `end` alone.
  function finish() {
    focusPage();
    end();
  }

  return (
    <AnnotationContext
      currentTutorial={isDue ? tour : null}
      onFinish={finish}
      onExitTutorial={end}
      i18nStrings={{
        // The index counts from zero: index 0 of 5 steps reads "1/5".
        stepCounterText: (stepIndex, stepCount) => `${stepIndex + 1}/${stepCount}`,
        taskTitle: (_taskIndex, title) => title,
        // Names what a press will do and not the present state: an open hotspot gets the `close`
        // text.
        labelHotspot: (isOpen) =>
          t(`gettingstarted_desktop.annotation_${isOpen ? 'close' : 'open'}`),
        nextButtonText: t('common.next'),
        previousButtonText: t('common.previous'),
        finishButtonText: t('common.finish'),
        labelDismissAnnotation: t('gettingstarted_desktop.annotation_dismiss'),
      }}
    >
      {children}
      {isDue && !tour && hasArrived && <TourInvitation start={setTour} skip={end} />}
    </AnnotationContext>
  );
}

interface TourInvitationProps {
  start: (tour: Tutorial) => void;
  skip: () => void;
}

function TourInvitation({ start, skip }: TourInvitationProps) {
  const { t } = useTranslation();
  const { brandNameTrl, brandLoginNameTrl, desktopOnboardingImg } = useAppContext().brandConfig;
  const { items } = useNavigationMenuItems();
  useLayer(skip);

  // The ids keep the order of the menu items; the tour is built from them at the moment of
  // confirming.
  const menuHotspots = items.map(({ hotspotId }) => hotspotId);
  return (
    <ConfirmModal
      data-cy="getting-started-desktop-modal"
      header={t('gettingstarted_desktop.modal_title', { product: t(brandLoginNameTrl) })}
      confirmText={t('gettingstarted_desktop.modal_confirm')}
      cancelText={t('gettingstarted_desktop.modal_cancel')}
      onConfirm={() => start(createTour({ t, product: t(brandNameTrl), menuHotspots }))}
      onDismiss={skip}
    >
      <img
        className={styles.welcome}
        src={desktopOnboardingImg}
        alt={t('gettingstarted_desktop.modal_image_alt')}
      />
      <p>{t('gettingstarted_desktop.modal_description')}</p>
    </ConfirmModal>
  );
}
