/*
 * Draws the state that the measuring hook keeps: the hook waits for a sensor and runs the order,
 * while this dialog only turns progress, success and warning into what the user sees.
 */
import { useTranslation } from 'react-i18next';
import { isIos } from '../../core/platform/platform.ts';
import { ProgressBar } from '../../kit/index.ts';
import { AdapterModal } from '../../widgets/adapters/AdapterModal.tsx';
import { AdapterStatusIndicator } from '../../widgets/adapters/AdapterStatusIndicator.tsx';
import { HoldPhonePicture } from '../gate/HoldPhonePicture.tsx';
import type { Dismiss } from '../gate/ignore-overlay.ts';
import { useTakeMeasurement } from './use-take-measurement.ts';

/** Waits for a sensor, and shows how it is told to measure. */
export function TakeMeasurementModal({ onDismiss }: { onDismiss: Dismiss }) {
  const { t } = useTranslation();
  // Must run before the return for iOS: there too the hook does the work, and lives only as long
  // as this component is mounted.
  const { progress, isSuccess, warning } = useTakeMeasurement(onDismiss);
  // There the phone's own sheet tells all this.
  if (isIos()) return null;
  // Progress decides between the two views. A failed attempt sets it back to undefined, so the
  // picture returns, with the warning below it if there is one.
  return (
    <AdapterModal
      visible
      header={t('sensor.initiate_measurement_header')}
      closeAriaLabel={t('common.close_modal')}
      onDismiss={onDismiss}
    >
      {progress ? (
        <ProgressBar
          label={t('sensor.command_progress.progress_bar_label_executing_command')}
          description={isSuccess ? '' : t('sensor.nfc_instructions.dont_move_phone')}
          value={progress.value}
          additionalInfo={progress.text}
          status={isSuccess ? 'success' : 'in-progress'}
          resultText={isSuccess && t('sensor.initiate_measurement_success')}
        />
      ) : (
        <HoldPhonePicture>
          <p>{t('sensor.nfc_instructions.no_nfc_help')}</p>
          <div aria-live="polite">
            {warning && <AdapterStatusIndicator type="warning">{warning}</AdapterStatusIndicator>}
          </div>
        </HoldPhonePicture>
      )}
    </AdapterModal>
  );
}
