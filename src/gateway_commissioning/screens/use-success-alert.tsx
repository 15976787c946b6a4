/*
 * Waits for a commissioning run to reach DONE and then shows one of two success alerts. During the
 * first getting-started step it is a plain message; otherwise the message comes with a button that
 * opens the edit dialog for the new gateway. The effect only starts the announcement, and the
 * choice between the alerts is made inside it.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { showContentAlert, showSuccessAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useHistory } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { GatewayCommissioningState } from '../run/states.ts';
import styles from './add-gateway.module.css';

interface SetUpGateway {
  state: GatewayCommissioningState;
  physicalId: string;
  locationId: string;
}

const text = 'gateway.commissioning.successfully_commissioned';

/** Tells that the gateway is set up, and offers to name it. */
export function useSuccessAlert({ state, physicalId, locationId }: SetUpGateway): void {
  const { gatewayNamePrefixText } = useAppContext().brandConfig;
  const gettingStartedState = useStoreSelector(
    ({ userSettings }) => userSettings.gettingStartedState,
  );
  const history = useHistory();

  const announce = useLatestCallback(async () => {
    if (gettingStartedState === 'EXECUTE_STEP1') {
      // The checklist goes on from it: it stays until the user has read it.
      await showSuccessAlert(text, undefined, 0);
      return;
    }
    // The dialog gets the gateway as put together here, without a fetch. A prefix of "GW-" and the
    // id "G1" give the display name "GW-G1".
    const gateway = {
      PhysicalId: physicalId,
      DisplayName: gatewayNamePrefixText + physicalId,
      LocationId: locationId,
    };
    // `dismiss` gets its value further down, once the awaited call has resolved. This body reads
    // it at the click, not when `rename` is created.
    const rename = () => {
      history.push(ModalActionRegistry.editGateway.path({ LocationId: locationId, gateway }));
      dismiss();
    };
    const dismiss = await showContentAlert(
      [{ phrase: text }, <RenameButton key="rename" onClick={rename} />],
      'success',
    );
  });

  // Runs again when either dependency changes, so `announce` has to keep its identity while the
  // state stays DONE, or the alert would show twice.
  useEffect(() => {
    if (state === GatewayCommissioningState.DONE) void announce();
  }, [state, announce]);
}

function RenameButton({ onClick }: { onClick: () => void }) {
  const { t } = useTranslation();
  return (
    <span className={styles.rename}>
      <AppButton onClick={onClick}>{t('gateway.edit')}</AppButton>
    </span>
  );
}
