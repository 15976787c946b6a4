import { expect, test } from 'vitest';
import { getApiErrorCode } from '../domain/api-errors.ts';

test.each([
  [{ ErrorCode: 'OWN', Message: 'a: OTHER: b' }, 'OWN'],
  [{ Message: 'a: MIDDLE : b' }, 'MIDDLE'],
  [{ Message: 'a:LAST' }, 'LAST'],
  [{ Message: 'No colon' }, undefined],
  [undefined, undefined],
])('the code in %j is %s', (body, code) => {
  expect(getApiErrorCode(body)).toBe(code);
});
