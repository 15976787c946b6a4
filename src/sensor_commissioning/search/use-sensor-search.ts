/*
 * Runs a search for each sensor touch: identify the sensor, read its id, ask the service for it,
 * and report it as found, missing or unsupported. Each outcome closes the tag connection with a
 * text for the user. A sensor of the current site or below goes to onSuccess, while one from
 * elsewhere is put into sensorOfOtherSite after a pause, for the user to decide. As the dialog may
 * close during any wait, state is set after an await only if isMounted still holds.
 */
import { useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { showErrorAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { VibrationPatterns } from '../../core/domain/app-config.ts';
import { isPathOrBelow, toSitePath } from '../../core/domain/ids.ts';
import { displaySensorModel } from '../../core/domain/sensor-models.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import { useIsMounted } from '../../core/hooks.ts';
import { logSensorSearchError, logSensorSearchStage } from '../../core/log/sensor-events.ts';
import { isIos } from '../../core/platform/platform.ts';
import { isApiError, isRefusal } from '../../core/service/errors.ts';
import { requestGetSensor } from '../../core/service/sensors.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { identifySensor, UnsupportedModelError } from '../commands/identify-sensor.ts';
import { readSensorId } from '../commands/identity.ts';
import { closeTagConnection } from '../tag/connection.ts';
import { useSensorTouch } from '../tag/use-sensor-touch.ts';
import { vibrate } from '../tag/vibrate.ts';

const HttpForbidden = 403;

/** So long, in ms, the message that the sensor was found can be read. */
const successTime = 1000;

interface SensorSearchOptions {
  onDismiss: () => void;
  /** The sensor is on the current site or below it. */
  onSuccess: (sensor: Sensor) => void;
}

/** Finds out where the sensor is that the phone is held to. */
export function useSensorSearch({ onDismiss, onSuccess }: SensorSearchOptions) {
  const { t } = useTranslation();
  const { availableSensorModels, notSupportedSensorTrl } = useAppContext().brandConfig;
  const currentSitePath = toSitePath(useCurrentLocation()?.Id ?? '');
  const { doRequest } = useRequest(requestGetSensor);
  const isMounted = useIsMounted();
  const [isFound, setIsFound] = useState(false);
  const [errorText, setErrorText] = useState('');
  const [sensorOfOtherSite, setSensorOfOtherSite] = useState<Sensor>();
  const promptTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // The question about the other site waits on a timer. Clearing it on unmount keeps it from
  // setting state for a dialog that is gone.
  useEffect(() => () => clearTimeout(promptTimer.current), []);

  useSensorTouch({
    iosText: t('sensor_nfc_search.scan.start'),
    onIosSheetClosed: onDismiss,
    onSensor: search,
    onUnknownTag: () => void logSensorSearchError({ reason: 'UNKNOWN_TAG' }),
  });

  // The result goes back to useSensorTouch. It is true after a completed lookup, even one that
  // ended in reportMissing, and after an unsupported model; other errors give false.
  async function search(): Promise<boolean> {
    void logSensorSearchStage({ stage: 'SENSOR_SEARCH_STARTED' });
    setErrorText('');
    let isIdentified = false;
    try {
      await identifySensor(
        availableSensorModels,
        (reason) => void logSensorSearchError({ reason }),
      );
      // Set between the two steps on purpose: an error in identifySensor leaves it false and the
      // dialog without an error text, whereas one in readSensorId or lookUp gets the text.
      isIdentified = true;
      await lookUp(await readSensorId());
      return true;
    } catch (error) {
      const isRefused = error instanceof UnsupportedModelError;
      if (isRefused) await refuse(error);
      void logSensorSearchStage({ stage: 'SENSOR_SEARCH_FAILED' });
      const text = t('sensor_nfc_search.scan.nfc_connect_error');
      await closeTagConnection(text, false);
      // Before that, the user may just have passed by.
      if (isIdentified && isMounted.current) {
        vibrate(VibrationPatterns.patternError);
        setErrorText(text);
      }
      return isRefused;
    }
  }

  // The vibration comes before the first wait, so it does not depend on the dialog still being
  // there; the alert and the dismissal do.
  async function refuse({ model }: UnsupportedModelError) {
    vibrate(VibrationPatterns.patternError);
    const args = { EarModel: displaySensorModel(model) };
    await closeTagConnection(t(notSupportedSensorTrl, args), false);
    if (!isMounted.current) return;
    // On iOS the phone's sheet has said it.
    if (!isIos()) void showErrorAlert(notSupportedSensorTrl, args);
    onDismiss();
  }

  // Request and report have separate try blocks. A failed request ends in reportMissing, which
  // shows a message, while an error from reportFound, for instance one thrown by onSuccess, is
  // logged and thrown on to search.
  async function lookUp(PhysicalId: string) {
    let sensor: Sensor;
    try {
      sensor = (await doRequest({ PhysicalId })).Sensor;
    } catch (error) {
      return reportMissing(error);
    }
    try {
      await reportFound(sensor);
    } catch (error) {
      void logSensorSearchError({ reason: 'GET_SENSOR_REQUEST' });
      throw error;
    }
  }

  async function reportFound(sensor: Sensor) {
    // Closing starts now but is awaited last, so that the user feels and sees the success without
    // waiting for the connection to close.
    const closing = closeTagConnection(t('sensor_nfc_search.scan.remove_phone'), true);
    if (isMounted.current) {
      vibrate(VibrationPatterns.patternSuccess);
      setErrorText('');
      setIsFound(true);
      void logSensorSearchStage({ stage: 'SENSOR_SEARCH_SUCCEEDED' });
      // A sensor of this site is passed on at once. For one of another site, the success message
      // stays for successTime, 1000 ms, before the question replaces it.
      if (isPathOrBelow(sensor.SitePath ?? '', currentSitePath)) onSuccess(sensor);
      else promptTimer.current = setTimeout(() => setSensorOfOtherSite(sensor), successTime);
    }
    await closing;
  }

  async function reportMissing(error: unknown) {
    const { stage, textKey } = explainFailure(error);
    const text = t(textKey);
    const closing = closeTagConnection(text, false);
    // Who closes the dialog calls the request off.
    if (isMounted.current) {
      void logSensorSearchStage({ stage });
      vibrate(VibrationPatterns.patternError);
      setErrorText(text);
      // The text has gone to closeTagConnection already, and on iOS SensorSearchModal renders
      // nothing that could show errorText, so the dialog can go right away.
      if (isIos()) onDismiss();
    }
    await closing;
  }

  // State is cleared before onDismiss, so that a dialog which stays mounted shows neither the old
  // error nor the old question.
  function reset() {
    setErrorText('');
    setSensorOfOtherSite(undefined);
    onDismiss();
  }

  return { isFound, errorText, sensorOfOtherSite, setSensorOfOtherSite, reset };
}

/** A sensor counts as unknown only when the service says so: somebody would pair it again. */
function explainFailure(error: unknown) {
  // The tests go from narrow to wide. A 403 whose message contains "on this site" gives the text
  // about access to the site; a 403 without it goes on to the refusal test below.
  const isOfClosedSite =
    isApiError(error) && error.status === HttpForbidden && error.message.includes('on this site');
  if (isOfClosedSite) {
    return {
      stage: 'SENSOR_SEARCH_FAILED_NO_ACCESS_TO_SITE',
      textKey: 'sensor_nfc_search.scan.no_access_to_site',
    } as const;
  }
  if (isRefusal(error)) {
    return {
      stage: 'SENSOR_SEARCH_FAILED_NOT_FOUND',
      textKey: 'sensor_nfc_search.scan.not_found_or_no_access',
    } as const;
  }
  // What is left is no verdict on the sensor, so both texts share the stage of a plain failure.
  // Only an error of kind no-response is put down to the connection.
  const isOffline = isApiError(error) && error.kind === 'no-response';
  return {
    stage: 'SENSOR_SEARCH_FAILED',
    textKey: isOffline ? 'errors.no_internet' : 'errors.invalid_request.throttling',
  } as const;
}
