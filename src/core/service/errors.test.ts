/*
 * Checks what is read from a failed answer: the error code in its body, and whether the failure is
 * a verdict on what was asked or only passing trouble.
 */
import { expect, test } from 'vitest';
import { getApiErrorCode } from '../domain/api-errors.ts';
import { ApiError, isRefusal, isUnknownRecord } from './errors.ts';

// ErrorCode wins over the message; otherwise the code is the trimmed text after the first colon,
// up to the next.
test.each([
  [{ ErrorCode: 'OWN', Message: 'a: OTHER: b' }, 'OWN'],
  [{ Message: 'a: MIDDLE : b' }, 'MIDDLE'],
  [{ Message: 'a:LAST' }, 'LAST'],
  [{ Message: 'No colon' }, undefined],
  [undefined, undefined],
])('the code in %j is %s', (body, code) => {
  expect(getApiErrorCode(body)).toBe(code);
});

// The first two rows differ in the message alone, which is enough to make the second a passing
// trouble.
test.each([
  [400, 'InvalidRequestException', 'No such asset', true],
  [400, 'InvalidRequestException', '403 SYSTEM_UNDER_MAINTENANCE', false],
  [400, 'ResourceNotFoundException', 'DFQ_KEY_NOT_USABLE: disabled', false],
  [429, 'InvalidRequestException', 'Slow down', false],
  [408, undefined, 'Too late', false],
])('%i, %s, "%s" speaks of what was asked for: %s', (status, type, message, isAnswer) => {
  const error = new ApiError('response', message, { status, type });
  expect([isRefusal(error), isUnknownRecord(error)]).toEqual([isAnswer, isAnswer]);
});
