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

/** By these words in its message, whatever the type, the service speaks of itself and not of the call. */
export const ServiceTrouble = {
  KEY_NOT_USABLE: 'DFQ_KEY_NOT_USABLE',
  UNDER_MAINTENANCE: 'SYSTEM_UNDER_MAINTENANCE',
} as const;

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

export function isApiErrorType(text: string | undefined): text is ApiErrorType {
  return Object.values<string | undefined>(ApiErrorType).includes(text);
}

/** Older operations put the code into the message, behind its first colon. */
export function getApiErrorCode(body: ApiErrorBody | undefined): string | undefined {
  return body?.ErrorCode || body?.Message?.split(':')[1]?.trim();
}
