import { getErrorText, HumanErrorMemo, isTagLostError } from './tag/human-errors.ts';

/** In the order of a pairing; the last two run side by side. */
export type SensorCommissioningStep =
  | 'VALIDATE_NFC_TAG'
  | 'OPEN_NFC_CONNECTION'
  | 'VALIDATE_PRODUCT_ID'
  | 'READ_FW_VERSION'
  | 'READ_PHYSICAL_ID'
  | 'READ_CSR'
  | 'READ_SIGNATURE'
  | 'START_COMMISSIONING'
  | 'WRITE_DATA'
  | 'FINISH_COMMISSIONING'
  | 'TRIGGER_MEASUREMENT';

/** Under which name a failure is logged: whose fault it is. */
type SensorCommissioningOccasion =
  | 'SENSOR_COMMISSIONING_INFO'
  | 'SENSOR_COMMISSIONING_HUMAN_ERROR'
  | 'SENSOR_COMMISSIONING_CRITICAL_ERROR'
  | 'SENSOR_COMMISSIONING_TEST_ERROR';

export type SensorCommissioningReason =
  | 'CANCELED'
  | 'TEST_ERROR'
  | 'ANY_ERROR'
  | 'RESTART_POLLING_IOS'
  | 'UNKNOWN_TAG'
  | 'NFC_OPEN'
  | 'READ_IDENTIFICATION'
  | 'NOT_SUPPORTED_MODEL'
  | 'READ_FW_VERSION'
  | 'READ_SENSOR_ID'
  | 'READ_CSR'
  | 'READ_CSR_SIGNATURE'
  | 'BACKEND_REQUEST_CANCELED'
  | 'ALREADY_EXISTS'
  | 'BACKEND_ERROR_4xx'
  | 'BACKEND_ERROR_5xx'
  | 'NETWORK_ERROR'
  | 'KEEPALIVE_ERROR'
  | 'WRITE_DATA'
  | 'TRIGGER_MEASUREMENTS_FAIL'
  | 'WAITING_FOR_MB_ON'
  | 'WAITING_FOR_MESSAGE';

interface ErrorKind {
  occasion: SensorCommissioningOccasion;
  reason: SensorCommissioningReason;
  step?: SensorCommissioningStep;
  /** Trying again can't help: the dialog closes. */
  isCritical?: boolean;
}

/** Why a pairing failed. */
export class SensorCommissioningError extends Error {
  readonly error: unknown;
  readonly errorMessage: string | undefined;
  /** The sign that the phone was moved, if there was one since the pairing began. */
  readonly zophSessionHumanError: string | undefined;
  readonly occasion: SensorCommissioningOccasion;
  readonly reason: SensorCommissioningReason;
  readonly isCritical: boolean | undefined;
  /** Where the pairing ended. */
  step: SensorCommissioningStep | undefined;

  /** Of a cause that has a kind already, that kind stays: what happened first explains the rest. */
  constructor(cause: unknown, kind: ErrorKind) {
    super(getErrorText(cause) ?? kind.reason);
    this.name = 'SensorCommissioningError';
    const isKnown = cause instanceof SensorCommissioningError;
    this.error = isKnown ? cause.error : cause;
    this.errorMessage = isKnown ? cause.errorMessage : getErrorText(cause);
    this.zophSessionHumanError = isKnown ? cause.zophSessionHumanError : HumanErrorMemo.humanError;
    this.occasion = isKnown ? cause.occasion : this.#judge(kind.occasion);
    const { reason, step, isCritical } = isKnown ? cause : kind;
    this.reason = reason;
    this.step = step;
    this.isCritical = isCritical;
  }

  /** Right then or earlier: who holds it still the next time may succeed. */
  get wasPhoneMoved(): boolean {
    return this.zophSessionHumanError !== undefined || isTagLostError(this.errorMessage);
  }

  #judge(occasion: SensorCommissioningOccasion): SensorCommissioningOccasion {
    return this.wasPhoneMoved ? 'SENSOR_COMMISSIONING_HUMAN_ERROR' : occasion;
  }
}
