import { ApiErrorType, ServiceTrouble } from '../domain/api-errors.ts';

type ApiErrorKind = 'response' | 'no-response' | 'not-sent' | 'cancelled';

/**
 * A failed call. It carries neither headers nor bodies, so that no session token reaches a log
 * with it.
 */
export class ApiError extends Error {
  readonly kind: ApiErrorKind;
  /** The HTTP status. */
  readonly status: number | undefined;
  /** As the service names it; not always one of `ApiErrorType`. */
  readonly type: string | undefined;
  readonly code: string | undefined;

  constructor(
    kind: ApiErrorKind,
    message: string,
    answer: { status?: number; type?: string; code?: string } = {},
  ) {
    super(message);
    this.name = 'ApiError';
    this.kind = kind;
    this.status = answer.status;
    this.type = answer.type;
    this.code = answer.code;
  }

  /** The message of an error is no part of its JSON text by itself. */
  toJSON() {
    return { message: this.message, code: this.code, status: this.status, type: this.type };
  }
}

/** Something else answered in place of the service: a guest network, say, that wants a sign-in. */
export const UnexpectedAnswer = 'Unexpected answer';

/** Whether a call failed on its way or was refused; a cancelled call did neither. */
export function isApiError(error: unknown): error is ApiError {
  return error instanceof ApiError && error.kind !== 'cancelled';
}

export function isCancelled(error: unknown): boolean {
  return error instanceof ApiError && error.kind === 'cancelled';
}

/** Whether the service has said that it will not answer this, now or later. */
export function isRefusal(error: unknown): boolean {
  if (!isApiError(error) || isPassing(error)) return false;
  return error.status !== undefined && error.status < 500;
}

/** Whether the service has said that there is no such record. */
export function isUnknownRecord(error: unknown): boolean {
  const types: (string | undefined)[] = [
    ApiErrorType.AP_RESOURCE_NOT_FOUND,
    // The older operations have no other name for it.
    ApiErrorType.INVALID_REQUEST,
  ];
  return isApiError(error) && types.includes(error.type) && !isPassing(error);
}

/** The answers to a call that came too late, and to one too many. */
const PassingStatuses: (number | undefined)[] = [408, 429];

/** Whether the service could not answer at that moment, which says nothing about what was asked. */
function isPassing({ type, status, message }: ApiError): boolean {
  return (
    type === ApiErrorType.THROTTLING ||
    PassingStatuses.includes(status) ||
    Object.values(ServiceTrouble).some((trouble) => message.includes(trouble))
  );
}

/** What the service says of the failure, else what the error itself says. */
export function getApiErrorMessage(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}
