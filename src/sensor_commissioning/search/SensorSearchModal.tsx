/*
 * Turns the state of useSensorSearch into one of three views: the question whether to change site,
 * nothing at all on iOS, or a dialog that goes from a picture to a success or error message. The
 * hook does the reading and holds the state, while this component chooses what to show and passes
 * on what the user decides.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { Sensor } from '../../core/domain/sensors.ts';
import { isIos } from '../../core/platform/platform.ts';
import { AdapterStatusIndicator } from '../../widgets/adapters/AdapterStatusIndicator.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { HoldPhonePicture } from '../gate/HoldPhonePicture.tsx';
import type { Dismiss } from '../gate/ignore-overlay.ts';
import styles from './search.module.css';
import { useSensorSearch } from './use-sensor-search.ts';

interface SensorSearchModalProps {
  onDismiss: Dismiss;
  onSuccess: (sensor: Sensor) => void;
  /** The user agrees to go to the sensor's site. */
  onNavigationConfirm: (sensor: Sensor) => void;
}

/** Waits for a sensor, and says whether it is known and where. */
export function SensorSearchModal({
  onDismiss,
  onSuccess,
  onNavigationConfirm,
}: SensorSearchModalProps) {
  const { t } = useTranslation();
  const search = useSensorSearch({ onDismiss, onSuccess });
  const { isFound, errorText, sensorOfOtherSite, setSensorOfOtherSite, reset } = search;

  // Tested before the platform, so that the question appears on iOS too, where the rest of the
  // dialog is left out.
  if (sensorOfOtherSite) {
    const changeSite = () => {
      // The sensor is handed over first and then cleared, which takes the question away. Unlike
      // reset, this does not call onDismiss itself.
      onNavigationConfirm(sensorOfOtherSite);
      setSensorOfOtherSite(undefined);
    };
    return (
      <ConfirmModal
        header={t('sensor_nfc_search.another_site.title')}
        cancelText={t('common.cancel')}
        confirmText={t('sensor_nfc_search.another_site.change_site')}
        onCancel={reset}
        onConfirm={changeSite}
        onDismiss={onDismiss}
      >
        {t('sensor_nfc_search.another_site.description')}
      </ConfirmModal>
    );
  }
  // There the phone's own sheet tells the rest.
  if (isIos()) return null;
  // The footer comes only with an error; its confirm button is then labelled as cancel and runs
  // reset, which also dismisses. Success is tested before the error text and so wins if both are
  // set.
  return (
    <ConfirmModal
      header={t('sensor_nfc_search.scan.title')}
      noFooter={!errorText}
      confirmText={t('common.cancel')}
      onConfirm={reset}
      onDismiss={onDismiss}
    >
      <div aria-live="polite">
        {isFound ? (
          <Outcome type="success" title={t('sensor_nfc_search.scan.success')}>
            {t('sensor_nfc_search.scan.remove_phone')}
          </Outcome>
        ) : errorText ? (
          <Outcome type="error" title={t('sensor_nfc_search.scan.error')}>
            {errorText}
          </Outcome>
        ) : (
          <HoldPhonePicture>
            <p>{t('sensor_nfc_search.scan.start')}</p>
          </HoldPhonePicture>
        )}
      </div>
    </ConfirmModal>
  );
}

interface OutcomeProps {
  type: 'success' | 'error';
  title: string;
  children: ReactNode;
}

function Outcome({ type, title, children }: OutcomeProps) {
  return (
    <>
      <AdapterStatusIndicator type={type}>{title}</AdapterStatusIndicator>
      <p className={styles.advice}>{children}</p>
    </>
  );
}
