/*
 * Runs one pairing from the touch to the final message. runCommissioningSession prepares the
 * session record and a version of the screen that falls silent once the session is inactive.
 * commission then takes the steps in order: check the tag, read the sensor, register it with the
 * service, write the data to it, finish. The steps fill the session record as they go, and the log
 * reads from it. Either reportSuccess or reportFailure tells the user, and leftover work is
 * awaited before the result is returned.
 */
import type { TFunction } from 'i18next';
import { showErrorAlert, showSuccessAlert } from '../../core/alerts.ts';
import type { BrandConfig } from '../../core/brand/brand-config.ts';
import { VibrationPatterns } from '../../core/domain/app-config.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import type { NfcTagInfo } from '../../core/platform/nfc-plugin.ts';
import { isIos } from '../../core/platform/platform.ts';
import { getStore } from '../../core/store/store.ts';
import { SensorCommissioningError } from '../commissioning-error.ts';
import {
  openNfcConnectionStep,
  readCsrStep,
  readFwVersionStep,
  readPhysicalIdStep,
  readSignatureStep,
  triggerMeasurementStep,
  validateNfcTagStep,
  validateProductIdStep,
  writeDataStep,
} from '../steps/sensor-steps.ts';
import { finishCommissioningStep, startCommissioningStep } from '../steps/service-steps.ts';
import { type CommissioningProgress, createCommissioningStepRunner } from '../steps/step-runner.ts';
import { closeTagConnection } from '../tag/connection.ts';
import { HumanErrorMemo } from '../tag/human-errors.ts';
import { showOnIosSheet } from '../tag/ios-sheet.ts';
import { vibrate } from '../tag/vibrate.ts';
import { type CommissioningLog, createCommissioningLog } from './commissioning-log.ts';
import { announcePairing } from './paired-positions.ts';
import type { SensorCommissioningAttempt, SensorCommissioningSession } from './records.ts';
import { reloadPosition } from './reload-position.ts';

export interface CommissioningState {
  /** From 0 to 1: how far the phone has come in finding out what it is held to. */
  nfcDetectionProgress: number;
  /**
   * Its value is in percent, up to 100, unlike the detection progress above.
   */
  progress: CommissioningProgress;
  commissioningDone: boolean;
}

export const InitialCommissioningProgress: CommissioningProgress = { value: 0, text: '' };

/** What a session needs of the screen that it runs for. */
export interface CommissioningScreen {
  position: PositionItem;
  translate: TFunction;
  brandConfig: BrandConfig;
  failAtStep: string | undefined;
  /** Run when the screen closes. */
  cleanups: Set<() => void>;
  update: (change: Partial<CommissioningState>) => void;
  /** Nothing takes the last warning away. */
  warn: (text?: string) => void;
  /** After a failure that no other try can mend. */
  close: () => void;
}

/**
 * Pairs the sensor of the tag with the screen's position. Never fails: it tells the user and the log.
 * False means that another contact may do better.
 */
export async function runCommissioningSession(
  tag: NfcTagInfo,
  session: SensorCommissioningSession,
  attempt: SensorCommissioningAttempt,
  screen: CommissioningScreen,
): Promise<boolean> {
  const log = createCommissioningLog(session, attempt);
  /** Work that may go on when the session has failed already. */
  const remainingWork: Promise<unknown>[] = [];
  // A screen that has turned to something else has no use for this session's news.
  const shown: CommissioningScreen = {
    ...screen,
    // The flag is read at each call, not once, so that clearing session.active from outside
    // silences a session that is already running.
    update: (change) => session.active && screen.update(change),
    warn: (text) => session.active && screen.warn(text),
    close: () => session.active && screen.close(),
  };

  session.started = Date.now();
  // Has to come before the first use of shown, whose functions do nothing while the session is
  // inactive, as it is when created.
  session.active = true;
  log.doLogStage('SENSOR_COMMISSIONING_STARTED');
  // The memo is shared beyond this session, so what an earlier one left there must not be taken
  // for a cause of this one's failure.
  HumanErrorMemo.humanError = undefined;
  shown.warn(undefined);
  let isDone = true;
  try {
    const { Sensor, measurementFailure } = await commission(
      tag,
      session,
      attempt,
      shown,
      remainingWork,
    );
    // The sensor is paired all the same, and measures by itself before long.
    if (measurementFailure) {
      void showErrorAlert('sensor.initiate_measurement_failure');
      logFailure(measurementFailure, log);
    }
    shown.update({
      progress: { value: 100, text: screen.translate('sensor.command_progress.remove_phone') },
    });
    log.doLogStage('SENSOR_COMMISSIONING_SUCCEEDED');
    await reportSuccess(session, shown, Sensor?.PhysicalId ?? session.physicalId);
  } catch (error) {
    // Raised before the report, so that the log entry written there counts this failure too.
    attempt.failureCount += 1;
    isDone = await reportFailure(error, shown, log);
  }
  // Clears both indicators for the next contact. commissioningDone is left out, so a success stays
  // in the state.
  shown.update({ nfcDetectionProgress: 0, progress: InitialCommissioningProgress });
  // Some work can outlast the steps, such as a measurement still being triggered when finishing
  // has failed. allSettled waits for it without letting a rejection change the result.
  await Promise.allSettled(remainingWork);
  // Done after a failure as well, since that may come when the service has registered the sensor
  // already. The result does not wait for it.
  void reloadPosition(screen.position);
  return isDone;
}

/**
 * A step that fails ends the sequence, because its error leaves through the await. The measurement
 * is the exception: its error is returned, not thrown, so that the pairing still counts as done.
 */
async function commission(
  tag: NfcTagInfo,
  session: SensorCommissioningSession,
  attempt: SensorCommissioningAttempt,
  { translate, brandConfig, position, cleanups, update, failAtStep }: CommissioningScreen,
  remainingWork: Promise<unknown>[],
): Promise<{ Sensor?: Sensor; measurementFailure: unknown }> {
  const setProgress = (progress: CommissioningProgress) => {
    update({ progress });
    void showOnIosSheet(`${progress.value}%`);
  };
  const runStep = createCommissioningStepRunner(session, attempt, setProgress, failAtStep);
  // Two steps share one bar. If each reports from 0 to 1, opening the connection fills it up to
  // 0.4 and checking the product id does the rest: halfway, the first shows 0.4 * 0.5 = 0.2 and
  // the second 0.4 + 0.6 * 0.5 = 0.7.
  const showDetection = (nfcDetectionProgress: number) => update({ nfcDetectionProgress });

  await runStep(() => validateNfcTagStep(tag), 'VALIDATE_NFC_TAG');
  await runStep(
    () => openNfcConnectionStep((progress) => showDetection(0.4 * progress)),
    'OPEN_NFC_CONNECTION',
  );
  session.sensorType = await runStep(
    () =>
      validateProductIdStep(translate, brandConfig, (progress) =>
        showDetection(0.4 + 0.6 * progress),
      ),
    'VALIDATE_PRODUCT_ID',
    [10, translate('sensor.command_progress.identifying')],
  );
  const { firmwareVersion, firmwareSupportsPadding } = await runStep(
    readFwVersionStep,
    'READ_FW_VERSION',
    [20, translate('sensor.commissioning.reading_csr')],
  );
  // Stored as soon as it is read, as is the physical id below, so that log entries of later steps
  // and failures carry it in place of "unknown".
  session.firmwareVersion = firmwareVersion;
  session.physicalId = await runStep(readPhysicalIdStep, 'READ_PHYSICAL_ID');
  const CSR = await runStep(readCsrStep, 'READ_CSR', [
    30,
    translate('sensor.commissioning.reading_csr_signature'),
  ]);
  const Signature = await runStep(readSignatureStep, 'READ_SIGNATURE', [
    50,
    translate('sensor.commissioning.registering_sensor'),
  ]);

  const { sensorType: SensorType, physicalId: PhysicalId } = session;
  const finalizing = translate('sensor.command_progress.finalizing');
  const registered = await runStep(
    () =>
      startCommissioningStep({
        ...{ translate, position, cleanups, PhysicalId, CSR, Signature, SensorType },
        // Wrapped in allSettled, the stored promise cannot reject. runCommissioningSession waits
        // for it at the end, even if this step has failed meanwhile.
        keepTagUntil: (work) => remainingWork.push(Promise.allSettled([work])),
      }),
    'START_COMMISSIONING',
    [70, finalizing],
  );
  session.commissioningId = registered.CommissioningId;
  await runStep(() => writeDataStep(registered, firmwareSupportsPadding), 'WRITE_DATA', [
    90,
    finalizing,
  ]);
  // The step runner holds this same session object, so the flag must be set after the data is
  // written but before the finishing step starts.
  session.isCommitted = true;

  const text = translate('sensor.command_progress.initiating_measurement');
  // Not awaited yet, so that finishing and measuring overlap. Both carry 95 and the same text, so
  // it makes no difference to the display which of them reports first.
  const finishing = runStep(
    () =>
      finishCommissioningStep({
        ...{ translate, PhysicalId },
        CommissioningId: session.commissioningId,
      }),
    'FINISH_COMMISSIONING',
    [95, text],
  );
  // The catch is attached at once: if finishing throws, the line that awaits this promise is not
  // reached, and a rejection would go unhandled.
  const measuring = runStep(triggerMeasurementStep, 'TRIGGER_MEASUREMENT', [95, text]).catch(
    (error: unknown) => error,
  );
  remainingWork.push(measuring);
  await finishing;
  // This is either the caught error or the step's own result. The caller takes anything truthy for
  // a failure, so triggerMeasurementStep must not resolve to a truthy value.
  return { Sensor: registered.Sensor, measurementFailure: await measuring };
}

async function reportSuccess(
  session: SensorCommissioningSession,
  { translate, update, position }: CommissioningScreen,
  sensorId: string,
): Promise<void> {
  vibrate(VibrationPatterns.patternSuccess);
  update({ commissioningDone: true });
  const args = { PhysicalId: session.physicalId };
  // Started here and awaited last, so that neither the message nor the announcement has to wait
  // for the connection to close.
  const closing = closeTagConnection(translate('sensor.commissioning.success_msg', args), true);

  const { gettingStartedState } = (await getStore()).getState().userSettings;
  const isGettingStarted =
    gettingStartedState === 'EXECUTE_STEP3' || gettingStartedState === 'ADD_SENSOR_CLICKED';
  // On iOS the phone's sheet has said it, but the checklist goes on from the message.
  if (!isIos() || isGettingStarted) {
    await showSuccessAlert(
      'sensor.commissioning.success_msg',
      { PhysicalId: sensorId },
      isGettingStarted ? 0 : undefined,
    );
  }
  session.commissioningFinished = true;
  // Reaches every listener for this position, on other screens too, and does not depend on
  // session.active. Where a success alert is shown, its promise must resolve first.
  announcePairing(position);
  await closing;
}

/** Returns whether it is final. */
async function reportFailure(
  error: unknown,
  { translate, warn, close }: CommissioningScreen,
  log: CommissioningLog,
): Promise<boolean> {
  const known = logFailure(error, log);
  // An error that is not a SensorCommissioningError has no such mark and counts as not final, so
  // another contact may try again.
  const isFinal = known?.isCritical ?? false;
  if (isFinal) close();

  // There the phone's sheet looks for another tag already.
  const isStillLooking = isIos() && known?.reason === 'UNKNOWN_TAG';
  // Serves twice: as the closing text only if the phone was moved, and as the screen's warning
  // after any failure.
  const lostText = translate('sensor.nfc_instructions.command_failed_lost_nfc');
  // In that case the connection is left as it is, but the vibration and the warning still follow.
  if (!isStillLooking) {
    const text = known?.wasPhoneMoved ? lostText : translate('sensor.commissioning.error_msg');
    await closeTagConnection(text, false);
  }
  console.log('NFC session error: ', error);
  vibrate(VibrationPatterns.patternError);
  warn(lostText);
  return isFinal;
}

/** Returns the failure if it is of a known kind. */
function logFailure(
  error: unknown,
  { doLogError }: CommissioningLog,
): SensorCommissioningError | undefined {
  const known = error instanceof SensorCommissioningError ? error : undefined;
  console.warn(known ? known.error : error);
  // An error of another class is logged with the critical type and ANY_ERROR, its other details
  // undefined. The type is for the log only; whether the session is final depends on isCritical.
  doLogError({
    type: known?.occasion ?? 'SENSOR_COMMISSIONING_CRITICAL_ERROR',
    reason: known?.reason ?? 'ANY_ERROR',
    step: known?.step,
    errorMessage: known?.errorMessage,
    humanErrorMessage: known?.zophSessionHumanError,
  });
  return known;
}
