/*
 * Checks how the model is told from the reported signal, and when it still counts as pending.
 */
import { expect, test } from 'vitest';
import { GatewayModel, getGatewayModel, isGatewayModelPending } from './gateway-model.ts';

// Only the text "127" means Ethernet. The number 127 fails the strict comparison and counts as
// Wi-Fi.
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
  // A disconnected gateway is not pending, even without a signal.
  expect(isGatewayModelPending({ ...gateway, DeviceStatus: 'DISCONNECTED' })).toBe(false);
});
