/*
 * Checks how the query of an opened address changes a set of flags, and when it leaves them
 * untouched.
 */
import { expect, test } from 'vitest';
import { applyFlagQuery } from './flags.ts';

// An unknown name is ignored. A name that stands bare or is repeated removes its flag, just as 0
// does.
test.each([
  ['?apiv2=1', { apiv2: '1', platform: 'ios' }],
  ['?apiv2=1&platform=android&unknown=1', { apiv2: '1', platform: 'android' }],
  ['?platform=0', {}],
  ['?platform', {}],
  ['?platform=ios&platform=ios', {}],
  ['?platform=', { platform: '' }],
  [
    '?failSensorCommissioningAtStep=a%20b',
    { failSensorCommissioningAtStep: 'a b', platform: 'ios' },
  ],
])('opening %s with the flag "platform" set', (query, flags) => {
  expect(applyFlagQuery({ platform: 'ios' }, query)).toEqual(flags);
});

test.each(['', '?location-id=%2F%2Fplant', '?platform=ios', '?%E0%A4%A=1'])(
  'opening "%s" leaves the flags as they are',
  (query) => {
    const flags = { platform: 'ios' };
    // toBe demands the same object, not merely an equal one, so identity tells that nothing
    // changed.
    expect(applyFlagQuery(flags, query)).toBe(flags);
  },
);
