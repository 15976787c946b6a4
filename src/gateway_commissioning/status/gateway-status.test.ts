import { expect, test } from 'vitest';
import { GatewayModel, getGatewayModel, isGatewayModelPending } from './gateway-model.ts';
import { getWifiSignalIcon, getWifiSignalStrengthKey } from './wifi-signal.ts';

test.each([
  ['127', GatewayModel.ETHERNET, false],
  [127, GatewayModel.WIFI, false],
  ['-58', GatewayModel.WIFI, false],
  [undefined, GatewayModel.UNKNOWN, true],
])('the signal value %j tells the model %s', (wiFiRSSI, model, isPending) => {
  const gateway = {
    PhysicalId: 'G1',
    LocationId: '/plant',
    Properties: { wiFiRSSI: wiFiRSSI as string | undefined },
  };
  expect(getGatewayModel(gateway)).toBe(model);
  expect(isGatewayModelPending({ ...gateway, DeviceStatus: 'CONNECTED' })).toBe(isPending);
  expect(isGatewayModelPending({ ...gateway, DeviceStatus: 'DISCONNECTED' })).toBe(false);
});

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
