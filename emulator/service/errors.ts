/*
 * Turns a refusal into an error that carries all its answer needs: a type, an HTTP status and a
 * body. The factories at the end each fix a type and leave the message and an optional code to the
 * caller, who throws what they return; `handle` catches it and builds the answer.
 */
import type { ApiErrorBody, ApiErrorType } from '../../src/core/domain/api-errors.ts';

const statuses: Partial<Record<ApiErrorType, number>> = {
  AccessDeniedException: 403,
  RecalledDeviceException: 403,
  ResourceNotFoundException: 404,
  ConflictException: 409,
  ResourceInUseException: 409,
};

/** What the service refuses, and how it calls that. */
export class ServiceError extends Error {
  readonly type: ApiErrorType;
  readonly status: number;
  readonly body: ApiErrorBody;

  constructor(type: ApiErrorType, message: string, code?: string) {
    super(message);
    this.type = type;
    // Types without an entry in `statuses` get 400, so `invalid` and `invalidRequest` need none
    // there.
    this.status = statuses[type] ?? 400;
    this.body = { Message: message, ErrorCode: code };
  }
}

const refuseAs = (type: ApiErrorType) => (message: string, code?: string) =>
  new ServiceError(type, message, code);

export const accessDenied = refuseAs('AccessDeniedException');
export const conflict = refuseAs('ConflictException');
export const inUse = refuseAs('ResourceInUseException');
export const invalid = refuseAs('ValidationException');
export const invalidRequest = refuseAs('InvalidRequestException');
export const notFound = refuseAs('ResourceNotFoundException');
export const quotaExceeded = refuseAs('ServiceQuotaExceededException');
export const recalled = refuseAs('RecalledDeviceException');
