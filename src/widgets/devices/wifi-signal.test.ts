/*
 * Tries readings on and between the limits: -80 still belongs to level 1 as limits are inclusive,
 * 20 is capped to 0 and gets level 4, and NaN fits no row.
 */
import { expect, test } from 'vitest';
import { getWifiSignalIcon, getWifiSignalStrengthKey } from './wifi-signal.ts';

test.each([
  [-95, 1, 'gateway.network_wifi_status.weak'],
  [-80, 1, 'gateway.network_wifi_status.weak'],
  [-70, 2, 'gateway.network_wifi_status.fair'],
  [-65, 3, 'gateway.network_wifi_status.good'],
  [-58, 4, 'gateway.network_wifi_status.strong'],
  [20, 4, 'gateway.network_wifi_status.strong'],
  [Number.NaN, undefined, ''],
])('a signal of %s dBm has the level %s', (rssi, level, textKey) => {
  expect(getWifiSignalIcon(0, rssi)?.level).toBe(level);
  expect(getWifiSignalStrengthKey(rssi)).toBe(textKey);
});
