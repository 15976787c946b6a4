// The steps of a pairing that only need the sensor.
import type { TFunction } from 'i18next';
import { showErrorAlert } from '../../core/alerts.ts';
import type { BrandConfig } from '../../core/brand/brand-config.ts';
import { VibrationPatterns } from '../../core/domain/app-config.ts';
import { csrToPem, toBase64 } from '../../core/domain/bytes.ts';
import { displaySensorModel, isSupportedSensorModel } from '../../core/domain/sensor-models.ts';
import type { NfcTagInfo } from '../../core/platform/nfc-plugin.ts';
import { isIos } from '../../core/platform/platform.ts';
import type { StartSensorCommissioningResponse } from '../../core/service/sensor-commissioning.ts';
import {
  checkFirmwareSupportsPadding,
  readCsr,
  readCsrSignature,
  readFirmwareVersion,
  readIdentification,
  readSensorId,
} from '../commands/identity.ts';
import { triggerMeasurement, writeCommissioningData } from '../commands/orders.ts';
import {
  SensorCommissioningError,
  type SensorCommissioningReason,
} from '../commissioning-error.ts';
import { connectToSensor, type OnProgress } from '../mailbox/transport.ts';
import { closeTagConnection } from '../tag/connection.ts';
import { isSupportedTag } from '../tag/discovery.ts';
import { restartPollingForIOS } from '../tag/ios-sheet.ts';
import { vibrate } from '../tag/vibrate.ts';
import { certificateToBytes, hexToBytes, rawSignatureToDer } from './formats.ts';
import { orFail } from './step-runner.ts';

const critical = (reason: SensorCommissioningReason) =>
  ({ occasion: 'SENSOR_COMMISSIONING_CRITICAL_ERROR', reason }) as const;

export async function validateNfcTagStep(tag: NfcTagInfo): Promise<void> {
  if (isSupportedTag(tag)) return;
  if (isIos()) await orFail(restartPollingForIOS(), critical('RESTART_POLLING_IOS'));
  throw new SensorCommissioningError(new Error(`Tag not suitable: ${JSON.stringify(tag)}`), {
    occasion: 'SENSOR_COMMISSIONING_HUMAN_ERROR',
    reason: 'UNKNOWN_TAG',
  });
}

export const openNfcConnectionStep = (onProgress: OnProgress) =>
  orFail(connectToSensor(onProgress), critical('NFC_OPEN'));

/** Returns the sensor's model, when the brand accepts it. */
export async function validateProductIdStep(
  translate: TFunction,
  { availableSensorModels, notSupportedSensorTrl }: BrandConfig,
  onProgress: OnProgress,
): Promise<string> {
  const model = await orFail(readIdentification(onProgress), critical('READ_IDENTIFICATION'));
  const isKnown = isSupportedSensorModel(model);
  if (isKnown && availableSensorModels.includes(model)) return model;

  const args = { EarModel: displaySensorModel(model) };
  if (!isIos()) await showErrorAlert(notSupportedSensorTrl, args);
  vibrate(VibrationPatterns.patternError);
  await closeTagConnection(translate(notSupportedSensorTrl, args), false);
  throw new SensorCommissioningError(new Error(`Sensor model not supported: ${model}`), {
    occasion: isKnown ? 'SENSOR_COMMISSIONING_HUMAN_ERROR' : 'SENSOR_COMMISSIONING_CRITICAL_ERROR',
    reason: 'NOT_SUPPORTED_MODEL',
    isCritical: true,
  });
}

export async function readFwVersionStep() {
  const version = await orFail(readFirmwareVersion(), critical('READ_FW_VERSION'));
  const { major, minor, build } = version;
  return {
    firmwareVersion: `${major}.${minor}.${build}`,
    firmwareSupportsPadding: checkFirmwareSupportsPadding(version),
  };
}

export const readPhysicalIdStep = () => orFail(readSensorId(), critical('READ_SENSOR_ID'));

export const readCsrStep = async () => csrToPem(await orFail(readCsr(), critical('READ_CSR')));

/** The two numbers of the signature without any frame. */
const RawSignatureLength = 64;

export async function readSignatureStep(): Promise<string> {
  const signature = await orFail(readCsrSignature(), critical('READ_CSR_SIGNATURE'));
  const isRaw = signature.length === RawSignatureLength;
  return toBase64(isRaw ? rawSignatureToDer(signature) : signature);
}

export async function writeDataStep(
  { Certificate, DeviceGroupId }: StartSensorCommissioningResponse,
  isPadded: boolean,
): Promise<void> {
  const certificate = certificateToBytes(Certificate);
  const deviceGroupId = hexToBytes(DeviceGroupId);
  await orFail(
    writeCommissioningData(certificate, deviceGroupId, isPadded),
    critical('WRITE_DATA'),
  );
}

export const triggerMeasurementStep = () =>
  orFail(triggerMeasurement(), {
    occasion: 'SENSOR_COMMISSIONING_INFO',
    reason: 'TRIGGER_MEASUREMENTS_FAIL',
  });
