/** The kinds of failure that the service names, each with what it says in its answer. */
export const ApiErrorType = {
  ACCESS_DENIED: 'AccessDeniedException',
  INVALID_REQUEST: 'InvalidRequestException',
  RESOURCE_IN_USE: 'ResourceInUseException',
  AP_RESOURCE_NOT_FOUND: 'ResourceNotFoundException',
  VALIDATION_EXCEPTION: 'ValidationException',
  SERVICE_QUOTA_EXCEEDED: 'ServiceQuotaExceededException',
  RECALL_EXCEPTION: 'RecalledDeviceException',
  CONFLICT_EXCEPTION: 'ConflictException',
  THROTTLING: 'ThrottlingException',
} as const;
export type ApiErrorType = (typeof ApiErrorType)[keyof typeof ApiErrorType];

/** The body of a failed answer. */
export interface ApiErrorBody {
  Message?: string;
  message?: string;
  ErrorCode?: string;
}

/** A failure that the store keeps until it has been shown to the user. */
export interface ApiErrorEvent {
  type: ApiErrorType;
  target: string;
  /** What was sent; empty when nothing was. */
  body: object;
  errorCode?: string;
  errorBody?: ApiErrorBody;
}

export type ApiErrorKind = 'response' | 'no-response' | 'not-sent' | 'cancelled';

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

/** Whether a call failed on its way or was refused; a cancelled call did neither. */
export function isApiError(error: unknown): error is ApiError {
  return error instanceof ApiError && error.kind !== 'cancelled';
}

export function isCancelled(error: unknown): boolean {
  return error instanceof ApiError && error.kind === 'cancelled';
}

/** What the service says of the failure, else what the error itself says. */
export function getApiErrorMessage(error: unknown): string {
  return error instanceof Error ? error.message : String(error);
}

export function isApiErrorType(text: string | undefined): text is ApiErrorType {
  return Object.values<string | undefined>(ApiErrorType).includes(text);
}

/** Older operations put the code into the message, behind its first colon. */
export function getApiErrorCode(body: ApiErrorBody | undefined): string | undefined {
  return body?.ErrorCode || body?.Message?.split(':')[1]?.trim();
}
