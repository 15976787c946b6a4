/*
 * Draws a pairing session that the commissioning hook runs for one position. The hook reports how
 * far the detection of a tag has come, how far the pairing is, whether it is done and what went
 * wrong; this component keeps no state of its own. Until a tag is noticed it shows a help text,
 * and after that a progress bar.
 */
import { useTranslation } from 'react-i18next';
import type { PositionItem } from '../../core/domain/assets.ts';
import { isIos } from '../../core/platform/platform.ts';
import { ProgressBar, StatusIndicator } from '../../kit/index.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { HoldPhonePicture } from '../gate/HoldPhonePicture.tsx';
import type { Dismiss } from '../gate/ignore-overlay.ts';
import { useSensorCommissioning } from '../session/use-sensor-commissioning.ts';
import styles from './sensor-commissioning-screen.module.css';

interface SensorCommissioningScreenProps {
  position: PositionItem;
  onDismiss: Dismiss;
}

/** Pairs the sensor that the phone is held to with the position. */
export function SensorCommissioningScreen({ position, onDismiss }: SensorCommissioningScreenProps) {
  const { t } = useTranslation();
  // Has to be called before the return for iOS, since the session runs there as well, with nothing
  // drawn by this component.
  const session = useSensorCommissioning(position, onDismiss);
  const { nfcDetectionProgress, commissioningDone, progress, errorMessage } = session;
  // At 0 the help text stands; at 0.3 the bar has taken its place, at an opacity of 0.3.
  const isTrying = nfcDetectionProgress > 0;
  // There the phone's own sheet tells all this.
  if (isIos()) return null;
  // Being done turns the bar to success and removes the request to hold still. The error message
  // doesn't depend on the detection, so it can stand below the help text as well as below the bar.
  return (
    <ResponsiveModal
      header={t('sensor.add_sensor')}
      containerTitle={t('sensor.add_sensor_with_nfc')}
      cancelText={commissioningDone ? '' : t('common.cancel')}
      confirmButton={false}
      onDismiss={onDismiss}
    >
      <HoldPhonePicture>
        <div className={styles.status} aria-live="polite">
          {isTrying ? (
            // It fades in while the phone finds out what it is held to.
            <div style={{ opacity: nfcDetectionProgress }}>
              <ProgressBar
                label={commissioningDone ? '' : t('sensor.nfc_instructions.dont_move_phone')}
                description={t('sensor.commissioning.progress_bar_description')}
                value={progress.value}
                status={commissioningDone ? 'success' : 'in-progress'}
                resultText={commissioningDone && t('sensor.commissioning.success_result')}
              />
            </div>
          ) : (
            t('sensor.nfc_instructions.no_nfc_register_help')
          )}
        </div>
        <div aria-live="polite">
          {errorMessage && (
            <StatusIndicator type="warning" colorOverride="red">
              {errorMessage}
            </StatusIndicator>
          )}
        </div>
      </HoldPhonePicture>
    </ResponsiveModal>
  );
}
