/*
 * Carries one touch of a sensor from identification to the order to measure, and reports each
 * stage to the user and the log. The touch hook calls measure, which identifies the sensor first
 * and only then orders. Success and an unsupported model close the dialog; other failures leave it
 * open for another touch. Progress, success and warning are the state that the dialog draws.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorAlert, showSuccessAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { VibrationPatterns } from '../../core/domain/app-config.ts';
import { displaySensorModel } from '../../core/domain/sensor-models.ts';
import { useIsMounted } from '../../core/hooks.ts';
import {
  logTakingMeasurementsError,
  logTakingMeasurementsStage,
} from '../../core/log/sensor-events.ts';
import { useHistory } from '../../core/router/router.tsx';
import { identifySensor, UnsupportedModelError } from '../commands/identify-sensor.ts';
import { triggerMeasurement } from '../commands/orders.ts';
import { closeTagConnection } from '../tag/connection.ts';
import { showOnIosSheet } from '../tag/ios-sheet.ts';
import { useSensorTouch } from '../tag/use-sensor-touch.ts';
import { useWarning } from '../tag/use-warning.ts';
import { vibrate } from '../tag/vibrate.ts';

/**
 * Goes to 30 once the sensor is identified and to 100 once it has taken the order.
 */
interface MeasurementProgress {
  /** In percent. */
  value: number;
  text: string;
}

/** Lets the sensor measure that the phone is held to, and closes once it does. */
export function useTakeMeasurement(onDismiss: () => void) {
  const { t } = useTranslation();
  const { availableSensorModels, notSupportedSensorTrl } = useAppContext().brandConfig;
  const history = useHistory();
  const isMounted = useIsMounted();
  /** Nothing while no sensor is at work. */
  const [progress, setProgress] = useState<MeasurementProgress>();
  const [isSuccess, setIsSuccess] = useState(false);
  const [warning, warn] = useWarning();

  useSensorTouch({
    iosText: t('sensor.nfc_instructions.no_nfc_help'),
    onIosSheetClosed: onDismiss,
    onSensor: measure,
    onUnknownTag: () => {
      console.log('Tag not suitable!');
      void logTakingMeasurementsError({ reason: 'UNKNOWN_TAG' });
    },
  });

  // Resolves to true when the matter is settled, by a successful order or a refused model, and to
  // false when it failed otherwise. Failures are handled here and not thrown on. A warning from
  // the touch before is cleared first.
  async function measure(): Promise<boolean> {
    console.log('Tag looks suitable!');
    warn(undefined);
    void logTakingMeasurementsStage({ stage: 'TAKING_MEASUREMENTS_STARTED' });
    // Tells the catch block how far it came: only a failure after identification earns a warning.
    let isIdentified = false;
    try {
      await identifySensor(
        availableSensorModels,
        (reason) => void logTakingMeasurementsError({ reason }),
      );
      isIdentified = true;
      const text = t('sensor.command_progress.initiating_measurement');
      setProgress({ value: 30, text });
      void showOnIosSheet(text);
      await order();
      await reportSuccess();
      return true;
    } catch (error) {
      const isRefused = error instanceof UnsupportedModelError;
      if (isRefused) await refuse(error);
      console.warn(error);
      void logTakingMeasurementsStage({ stage: 'TAKING_MEASUREMENTS_FAILED' });
      await reportFailure(error, isIdentified);
      return isRefused;
    }
  }

  // Logs which step failed, then throws on, so that measure still does the reporting and closes
  // the connection.
  async function order() {
    try {
      await triggerMeasurement();
    } catch (error) {
      void logTakingMeasurementsError({ reason: 'TRIGGER_MEASUREMENTS' });
      throw error;
    }
  }

  async function reportSuccess() {
    setProgress({ value: 100, text: t('sensor.command_progress.remove_phone') });
    vibrate(VibrationPatterns.patternSuccess);
    setIsSuccess(true);
    // Closing starts here but is awaited last, so that the alert and the end of the dialog don't
    // wait for the tag.
    const closing = closeTagConnection(t('sensor.command_progress.measurement_initiated'), true);
    void logTakingMeasurementsStage({ stage: 'TAKING_MEASUREMENTS_SUCCEEDED' });
    void showSuccessAlert('sensor.initiate_measurement_success');
    close();
    await closing;
  }

  // Another touch of the same sensor would end the same way, so the dialog closes, and an alert
  // names the model.
  async function refuse(error: UnsupportedModelError) {
    void showErrorAlert(notSupportedSensorTrl, { EarModel: displaySensorModel(error.model) });
    vibrate(VibrationPatterns.patternError);
    await reportFailure(error, false);
    close();
  }

  async function reportFailure(error: unknown, isIdentified: boolean) {
    console.log('NFC session error: ', error);
    await closeTagConnection(t('sensor.initiate_measurement_failure'), false);
    // Brings the dialog back from the progress bar to the picture.
    setProgress(undefined);
    // Before that, the user may just have passed by.
    if (!isIdentified || !isMounted.current) return;
    vibrate(VibrationPatterns.patternError);
    warn(t('sensor.nfc_instructions.command_failed_lost_nfc'));
  }

  // Does nothing once the dialog is gone: dropping the hash then could hit whatever the user has
  // opened since.
  function close() {
    if (!isMounted.current) return;
    history.dropHash();
    onDismiss();
  }

  return { progress, isSuccess, warning };
}
