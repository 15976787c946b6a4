import type { Work } from '../commissioning-run.ts';
import { GatewayCommissioningState } from '../states.ts';

const { SCAN, SCAN_IDLE, UNAVAILABLE, FINALIZE, DONE } = GatewayCommissioningState;

const ScanWindowMs = 1500;
const ScanIdleMs = 6000 - ScanWindowMs;

/** From now on Bluetooth starts the run anew whenever it is switched on or off. */
export const initialize: Work = (run) => {
  run.central.initialize();
  run.stopBluetooth = run.central.onInitialized((isReady) => {
    // The gateway works already, and needs the phone no more.
    if (run.state === FINALIZE || run.state === DONE) return;
    void run.cleanUpCommissioning();
    run.setState(isReady ? SCAN : UNAVAILABLE);
  });
};

export const scan: Work = (run) => {
  const { client, clock, scannedDevices } = run;
  let hasLeft = false;
  let isScanning = false;
  run.onLeave(() => {
    hasLeft = true;
    if (isScanning) client.stopScan();
  });
  client.scanForGateways(
    (isStarted) => {
      if (hasLeft) {
        if (isStarted) client.stopScan();
      } else if (isStarted) {
        isScanning = true;
        run.onLeave(clock.after(ScanWindowMs, () => run.setState(SCAN_IDLE)));
      } else {
        run.setState(SCAN_IDLE);
      }
    },
    (device) => {
      // Not every report tells the name.
      const name = device.name ?? scannedDevices.get(device.address)?.name;
      scannedDevices.set(device.address, { ...device, name, lastSeen: clock.now() });
      if (run.state === SCAN_IDLE) run.listScannedGateways();
    },
  );
};

/** The list changes here only: rows that move under the finger get tapped by mistake. */
export const rest: Work = (run) => {
  run.onLeave(run.clock.after(ScanIdleMs, () => run.setState(SCAN)));
  run.listScannedGateways();
};
