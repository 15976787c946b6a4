// The steps of a pairing in which the service has its say.
import type { TFunction } from 'i18next';
import { ApiErrorType } from '../../core/domain/api-errors.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { waitMs } from '../../core/platform/platform.ts';
import { type ApiError, isApiError, isCancelled } from '../../core/service/errors.ts';
import {
  requestFinishSensorCommissioning,
  requestStartSensorCommissioning,
  type StartSensorCommissioningRequest,
  type StartSensorCommissioningResponse,
} from '../../core/service/sensor-commissioning.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { noop } from '../commands/orders.ts';
import {
  SensorCommissioningError,
  type SensorCommissioningReason,
} from '../commissioning-error.ts';
import { closeTagConnection } from '../tag/connection.ts';
import { orFail } from './step-runner.ts';

const KeepAlivePeriodMs = 50;

interface StartOptions
  extends Pick<StartSensorCommissioningRequest, 'PhysicalId' | 'CSR' | 'Signature' | 'SensorType'> {
  translate: TFunction;
  position: Pick<PositionItem, 'Id'>;
  /** What to do when the screen closes. */
  cleanups: Set<() => void>;
  /** The tag is still in use until this has ended. */
  keepTagUntil: (work: Promise<unknown>) => void;
}

/** Registers the sensor, and keeps it listening until the service has answered. */
export async function startCommissioningStep({
  translate,
  position,
  cleanups,
  keepTagUntil,
  ...sensor
}: StartOptions): Promise<StartSensorCommissioningResponse> {
  const { SitePath, AssetPath } = parseAssetId(position.Id) ?? { SitePath: '', AssetPath: '' };
  const request = requestStartSensorCommissioning({
    SitePath,
    AssetPath,
    ...sensor,
    Description: 'Zoph Ear',
  });
  cleanups.add(request.cancel);

  let isDone = false;
  const answering = request.doRequest().finally(() => {
    isDone = true;
  });
  const keepingAlive = keepAliveWhile(() => isDone);
  keepTagUntil(keepingAlive);

  const answer = await answerOrFail(answering, translate, StartFailures);
  cleanups.delete(request.cancel);
  await orFail(keepingAlive, {
    occasion: 'SENSOR_COMMISSIONING_CRITICAL_ERROR',
    reason: 'KEEPALIVE_ERROR',
  });
  return answer;
}

/** A sensor that hears nothing for a while stops listening. */
async function keepAliveWhile(isDone: () => boolean): Promise<void> {
  while (!isDone()) {
    console.log('Keepalive while creating sensor...');
    await noop();
    await waitMs(KeepAlivePeriodMs);
  }
  console.log('Keepalive while creating sensor DONE');
}

/** Completes the pairing for the service. It goes on when the screen closes. */
export function finishCommissioningStep({
  translate,
  PhysicalId,
  CommissioningId = '',
}: {
  translate: TFunction;
  PhysicalId: string;
  CommissioningId?: string;
}) {
  const request = requestFinishSensorCommissioning({ PhysicalId, CommissioningId });
  return answerOrFail(request.doRequest(), translate);
}

type FailureTexts = Partial<Record<string, TranslationKey>>;

/** What the user can make something of, by the type of the service's error. */
const StartFailures: FailureTexts = {
  [ApiErrorType.RECALL_EXCEPTION]: 'sensor.commissioning.recall_msg',
  [ApiErrorType.SERVICE_QUOTA_EXCEEDED]: 'errors.service_quota_exceeded.create_sensor',
  [ApiErrorType.CONFLICT_EXCEPTION]: 'sensor.commissioning.already_commissioned',
};

async function answerOrFail<Answer>(
  answering: Promise<{ data: Answer }>,
  translate: TFunction,
  texts: FailureTexts = {},
): Promise<Answer> {
  try {
    return (await answering).data;
  } catch (error) {
    const text = isApiError(error) ? texts[error.type ?? ''] : undefined;
    await closeTagConnection(translate(text ?? 'sensor.commissioning.unknown_error'), false);
    if (isCancelled(error)) throw endWith('BACKEND_REQUEST_CANCELED', error);
    if (!isApiError(error)) throw error;
    const isConflict = text && error.type === ApiErrorType.CONFLICT_EXCEPTION;
    throw endWith(isConflict ? 'ALREADY_EXISTS' : classifyStatus(error), error);
  }
}

function classifyStatus({ status = 0 }: ApiError) {
  const kinds = { 4: 'BACKEND_ERROR_4xx', 5: 'BACKEND_ERROR_5xx' } as const;
  return kinds[Math.trunc(status / 100) as keyof typeof kinds] ?? 'NETWORK_ERROR';
}

/** Whatever the service says no to, holding the phone to the sensor again doesn't change it. */
function endWith(reason: SensorCommissioningReason, cause: unknown) {
  const isServiceFault = reason.startsWith('BACKEND_ERROR');
  return new SensorCommissioningError(cause, {
    occasion: isServiceFault
      ? 'SENSOR_COMMISSIONING_CRITICAL_ERROR'
      : 'SENSOR_COMMISSIONING_HUMAN_ERROR',
    reason,
    isCritical: true,
  });
}
