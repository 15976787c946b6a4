/*
 * Checks from when on getOfflineStart reports a position as offline. Times are given in hours
 * before one fixed now, and the result is turned back into such hours, or into 'always' for 0 and
 * 'never' for undefined.
 */
import { expect, test } from 'vitest';
import { getOfflineStart } from './measurement-tab.ts';

const hour = 3_600_000;
const now = Date.now();
const lastDay = { type: 'relative', amount: 1, unit: 'day' } as const;
const dayBefore = {
  type: 'absolute',
  startDate: new Date(now - 48 * hour).toISOString(),
  endDate: new Date(now - 24 * hour).toISOString(),
} as const;

// Each row holds a title, the range, the hours since each measurement in it (oldest first), the
// hours since the sensor last measured, and the expected result. In the third row the range ended
// 24 hours ago but the sensor measured 3 hours ago, so it was still online then.
test.each([
  ['is silent since its newest measurement', lastDay, [5, 3], 3, 3],
  ['has been silent all along', lastDay, [], 60, 'always'],
  ['was not yet so in a range of the past', dayBefore, [40, 30], 3, 'never'],
  ['was so already in a range of the past', dayBefore, [40], 40, 40],
])('an offline position %s', (_, measurementsRange, measuredAgo, lastMeasuredAgo, expected) => {
  const start = getOfflineStart({
    position: { ConnectivityState: 'OFFLINE' },
    sensor: { Properties: { lastMeasurement: String(now - lastMeasuredAgo * hour) } },
    data: {
      isLoaded: true,
      measurements: measuredAgo.map((ago) => ({ Timestamp: now - ago * hour })),
    },
    measurementsRange,
  });
  // Undefined and 0 mean opposite things, so both are told apart before the arithmetic.
  const shown = start === undefined ? 'never' : start === 0 ? 'always' : (now - start) / hour;
  expect(shown).toBe(expected);
});

test('a position shows as offline only when it is, and its data is there', () => {
  const data = { isLoaded: true, measurements: [] };
  const offline = { ConnectivityState: 'OFFLINE' } as const;
  const ask = { position: offline, data, measurementsRange: lastDay };
  expect(getOfflineStart(ask)).toBe(0);
  // Until the data is loaded, an empty list proves nothing about silence.
  expect(getOfflineStart({ ...ask, data: { ...data, isLoaded: false } })).toBeUndefined();
  expect(getOfflineStart({ ...ask, position: {} })).toBeUndefined();
});
