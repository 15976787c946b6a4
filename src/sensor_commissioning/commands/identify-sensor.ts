/*
 * Connects to a sensor, reads its model and lets it pass only if the caller lists that model. A
 * failure is first reported through `logFailure` with its reason and then thrown on, so the caller
 * gets the original error.
 */
import { isSupportedSensorModel } from '../../core/domain/sensor-models.ts';
import { connectToSensor } from '../mailbox/transport.ts';
import { readIdentification } from './identity.ts';

/** The project takes no sensors of this model. */
export class UnsupportedModelError extends Error {
  readonly model: string;

  constructor(model: string) {
    super(`Sensor model not supported: ${model}`);
    this.model = model;
  }
}

type IdentificationFailure =
  'NFC_OPEN' | 'READ_IDENTIFICATION' | 'NOT_SUPPORTED_MODEL' | 'UNKNOWN_MODEL';

/** Connects to the sensor found last, and fails unless it is of an available model. */
export async function identifySensor(
  availableModels: readonly string[],
  logFailure: (reason: IdentificationFailure) => void,
): Promise<void> {
  const orLog = async <Result>(work: Promise<Result>, reason: IdentificationFailure) => {
    try {
      return await work;
    } catch (error) {
      logFailure(reason);
      throw error;
    }
  };
  await orLog(connectToSensor(), 'NFC_OPEN');
  const model = await orLog(readIdentification(), 'READ_IDENTIFICATION');
  if (!availableModels.includes(model)) {
    // Both cases throw the same error; the logged reason alone tells a model that the app knows
    // but this caller doesn't offer from one it doesn't know.
    logFailure(isSupportedSensorModel(model) ? 'NOT_SUPPORTED_MODEL' : 'UNKNOWN_MODEL');
    throw new UnsupportedModelError(model);
  }
  console.log('This is a Zoph Ear sensor: ', model);
}
