/*
 * Raises an alert when a newly paired sensor is still unheard after a minute, and takes it back
 * once that no longer holds. Each render boils the conditions down to one key, and the effect
 * opens or removes the alert as that key comes and goes. A timer causes the render in which the
 * minute is over, so no new data is needed.
 */
import { useEffect, useReducer } from 'react';
import { useTranslation } from 'react-i18next';
import { showAlert } from '../../core/alerts.ts';
import { useHasAccess } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { isNativeApp } from '../../core/platform/platform.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import styles from './sensor-offline-alert.module.css';

/** So long, in ms, a new sensor has to find a gateway. */
const SensorOfflineAlertDelay = 60_000;

/** Says so when a sensor has not reached the service since it was paired. */
export function useSensorOfflineAlert({
  position,
  sensor,
}: {
  position: PositionItem;
  sensor?: Sensor;
}): void {
  const history = useHistory();
  const { isDismissed, dismiss } = useAppContext().dontShowAnymore;
  const canAddGateway = useHasAccess('WRITE', 'GATEWAY') && isNativeApp();
  const LocationId = useStoreSelector(({ locations }) => locations.currentLocationId);

  const isLate = useHasAge(sensor?.Created, SensorOfflineAlertDelay);
  // An OFFLINE position is left out here; getPositionCommentary reports that case.
  const isUnheard =
    sensor?.Properties?.commissionStatus !== 'true' && position.ConnectivityState !== 'OFFLINE';
  // Contains the creation time, so a dismissal does not cover a record of the same sensor with
  // another Created.
  const key = sensor && `/sensor/${sensor.PhysicalId}/${sensor.Created}`;
  // A string, so that a refreshed sensor object with the same id and creation time does not close
  // and reopen the alert.
  const shownKey = key && isLate && isUnheard && !isDismissed(key) ? key : undefined;

  useEffect(() => {
    if (!shownKey) return;
    const addGateway =
      canAddGateway && LocationId
        ? () => history.push(ModalActionRegistry.addGateway.path({ LocationId }))
        : undefined;
    const alert = showAlert({
      content: [
        { phrase: 'sensor.offlineAlert.text' },
        addGateway && <AddGatewayButton onClick={addGateway} />,
      ],
      ttl: 0,
      onUserDismiss: () => dismiss(shownKey),
    });
    // The remover arrives through a promise. Waiting for it also removes an alert that was still
    // being opened at cleanup.
    return () => {
      void alert.then((remove) => remove());
    };
  }, [shownKey, canAddGateway, LocationId, history, dismiss]);
}

function AddGatewayButton({ onClick }: { onClick: () => void }) {
  const { t } = useTranslation();
  return (
    <span className={styles.action}>
      <AppButton onClick={onClick}>{t('sensor.offlineAlert.button')}</AppButton>
    </span>
  );
}

/** Whether so much time has passed since then. It turns true by itself. */
function useHasAge(since: number | undefined, age: number): boolean {
  const [, lookAgain] = useReducer((count: number) => count + 1, 0);
  const hasAge = since !== undefined && Date.now() - since >= age;
  useEffect(() => {
    if (since === undefined || hasAge) return;
    // For a sensor created 20 s ago the timer runs 40.5 s. The extra 500 ms put the next look past
    // the limit, where hasAge turns true and no further timer is set.
    const timer = setTimeout(lookAgain, since + age - Date.now() + 500);
    return () => clearTimeout(timer);
  }, [since, age, hasAge]);
  return hasAge;
}
