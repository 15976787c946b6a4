/*
 * Pins down how a failed sign-in gets its text on screen and its key in the log, and how the
 * address of the provider's page is put together. The rows hand an error straight to
 * mapSignInError, with no call to a server. The order of its checks matters, so some rows carry a
 * type and a code that would each lead to a different result.
 */
import { expect, test } from 'vitest';
import { ApiError } from '../service/errors.ts';
import {
  buildSsoRedirectUrl,
  EmptyResponseError,
  InvalidProjectConfigError,
  mapSignInError,
} from './federation.ts';

const refusal = (type?: string, code?: string) =>
  new ApiError('response', 'Refused', { status: 400, type, code });

// The type is looked at before the code: ResourceNotFoundException wins over DFQ_ACCESS_DENIED,
// which by itself would give invalid_dfq_key.
test.each([
  ['a cancelled call', new ApiError('cancelled', 'canceled'), { errorKey: 'canceled' }],
  [
    'a project that does not exist, whatever its code',
    refusal('ResourceNotFoundException', 'DFQ_ACCESS_DENIED'),
    { message: 'login.project_not_found', errorKey: 'project_not_found' },
  ],
  [
    'a locked key',
    refusal('AccessDeniedException', 'DFQ_KEY_NOT_USABLE'),
    { message: 'login.invalid_dfq_key', errorKey: 'invalid_dfq_key' },
  ],
  [
    'an unknown refusal',
    refusal('InternalServerException', 'E1'),
    {
      message: 'login.signin_error',
      errorKey: 'unknown_response',
      errorDescription: 'InternalServerException::E1',
    },
  ],
  [
    'no answer',
    new ApiError('no-response', 'timeout'),
    { message: 'login.signin_error', errorKey: 'no_response', errorDescription: 'timeout' },
  ],
  [
    'a call that never left',
    new ApiError('not-sent', 'blocked'),
    { message: 'login.signin_error', errorKey: 'other_network_error', errorDescription: 'blocked' },
  ],
  [
    'an unreadable configuration',
    new InvalidProjectConfigError(),
    { message: 'login.invalid_configuration', errorKey: 'invalid_configuration' },
  ],
  [
    'an empty answer',
    new EmptyResponseError(),
    { message: 'login.signin_error', errorKey: 'empty' },
  ],
  [
    'a fault of our own',
    new TypeError('x is undefined'),
    { message: 'login.signin_error', errorKey: 'signin_error' },
  ],
])('%s', (_, error, info) => {
  expect(mapSignInError(error, 'start_sso')).toEqual(info);
});

// One type has three meanings: a bad project link at the start, a bad code when the flow goes by
// code, and a general failure otherwise. The code in the refusal must not turn one of them into
// invalid_dfq_key.
test.each([
  ['start_sso', undefined, 'login.invalid_project_link_message', 'validation_error'],
  ['finish_sso', 'code', 'login.invalid_auth_code', 'validation_error'],
  ['finish_sso', 'button', 'login.signin_error', 'signin_error'],
] as const)('what the proxy calls invalid at %s by %s', (step, flowType, message, errorKey) => {
  const error = refusal('ValidationException', 'DFQ_ACCESS_DENIED');
  expect(mapSignInError(error, step, flowType)).toEqual({ message, errorKey });
});

test('the sign-in page is a page, not a script', () => {
  const Parameters = { state: 'a b', nonce: '1&2' };
  expect(buildSsoRedirectUrl({ RedirectUrl: 'https://id.example/sign-in', Parameters })).toBe(
    'https://id.example/sign-in?state=a+b&nonce=1%262',
  );
  // The protocol is tested before the address is built, so a script address throws instead of
  // being returned.
  expect(() => buildSsoRedirectUrl({ RedirectUrl: 'javascript:alert(1)//', Parameters })).toThrow();
});
