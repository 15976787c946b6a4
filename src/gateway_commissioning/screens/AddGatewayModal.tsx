/*
 * Shows the dialog in which a gateway is set up, full screen on mobile and as a modal elsewhere.
 * The commissioning hook owns the run; its state picks the screen, and also drives the hidden
 * credentials and the success alert. Closing goes the long way round: the dialog dismisses the
 * run, and the run's end callback then closes the dialog. A run that ends by itself takes the same
 * way out.
 */
import { use, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useIsMounted } from '../../core/hooks.ts';
import { preventOverlayDismiss } from '../../core/platform/platform.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useMobileView } from '../../core/store/hooks.ts';
import type { ComponentEvent, ModalDismissDetail } from '../../kit/index.ts';
import { AdapterModal } from '../../widgets/adapters/AdapterModal.tsx';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { FullscreenModal } from '../../widgets/dialogs/FullscreenModal.tsx';
import { useShowGettingStartedAt } from '../../widgets/getting-started/use-show-getting-started-at.ts';
import { ListChangedContext } from '../../widgets/list-loader/use-current-list.ts';
import {
  CommissioningScreen,
  GatewayCommissioningState,
  getCommissioningScreen,
} from '../run/states.ts';
import { useGatewayCommissioning } from '../run/use-gateway-commissioning.ts';
import styles from './add-gateway.module.css';
import { CommissioningScreens } from './CommissioningScreens.tsx';
import { useHiddenCredentials, useWakeLock } from './use-phone-guards.ts';
import { useSuccessAlert } from './use-success-alert.tsx';

interface AddGatewayModalProps {
  /** Where the gateway is added. */
  locationId: string;
  /**
   * Called when the run ends short of DONE with the dialog still mounted. After a success the hash
   * is dropped from the history instead.
   */
  onDismiss: () => void;
}

/** Sets up a gateway that is near the phone. Leaving the dialog ends that, at whatever point it is. */
export function AddGatewayModal({ locationId, onDismiss }: AddGatewayModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  const onListChanged = use(ListChangedContext);
  const showGettingStarted = useShowGettingStartedAt('EXECUTE_STEP1');
  const isMounted = useIsMounted();
  const history = useHistory();
  // Uses `state`, which is declared further down, so this callback must not be called while the
  // component is still rendering.
  const commissioning = useGatewayCommissioning(locationId, (cleanedUp) => {
    // Letting go of the gateway takes a while. By then the user may have opened something else.
    if (isMounted.current) {
      if (state === GatewayCommissioningState.DONE) history.dropHash();
      else onDismiss();
    }
    // Runs even if the dialog is gone, and waits for the cleanup so that the list is not read
    // again too early.
    void cleanedUp.then(() => onListChanged());
  });
  const { state, physicalId, dismiss } = commissioning;
  // ERROR has no screen, so a failure while commissioning keeps the COMMISSION screen until the
  // run ends.
  const screen = useLastScreen(getCommissioningScreen(state));
  useWakeLock();
  useHiddenCredentials(state);
  useSuccessAlert({ state, physicalId, locationId });

  function close(event?: ComponentEvent<ModalDismissDetail>) {
    // A false result leaves both the dialog and the run as they are.
    if (!preventOverlayDismiss(event)) return;
    showGettingStarted();
    // Does not close the dialog itself; that is left to the callback given to the hook.
    dismiss();
  }

  const header = t('gateway.commissioning.header');
  const content = <CommissioningScreens screen={screen} commissioning={commissioning} />;
  if (isMobile) {
    return (
      <FullscreenModal
        header={header}
        cancelText={t('common.cancel')}
        focusCancelButton
        onDismiss={close}
      >
        {content}
      </FullscreenModal>
    );
  }
  return (
    <AdapterModal
      visible
      className={styles.dialog}
      header={header}
      closeAriaLabel={t('common.close_modal')}
      footer={
        <div className={styles.footer}>
          <AppButton onClick={dismiss}>{t('common.cancel')}</AppButton>
        </div>
      }
      onDismiss={close}
    >
      {content}
    </AdapterModal>
  );
}

/** Some states have no screen of their own, and leave the one before in place. */
function useLastScreen(current: CommissioningScreen | undefined): CommissioningScreen {
  // Starts with INIT, for a first state that has no screen.
  const [last, setLast] = useState<CommissioningScreen>(CommissioningScreen.INIT);
  // Setting state while rendering makes React render again at once, and the comparison with `last`
  // stops that from looping. The test is for undefined because INIT is 0 and would fail a
  // truthiness check. After SCAN, a state without a screen returns SCAN again.
  if (current !== undefined && current !== last) setLast(current);
  return current ?? last;
}
