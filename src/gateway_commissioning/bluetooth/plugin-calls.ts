import type { BleFailure, BlePlugin, BleReport } from '../../core/platform/ble-plugin.ts';

export function getPlugin(): BlePlugin {
  const plugin = globalThis.blePlugin;
  if (!plugin) throw new Error('The Bluetooth LE plugin is not available.');
  return plugin;
}

/** Tells whether it is the report that was hoped for, and logs any other. */
export function expectStatus(
  report: BleReport,
  status: string,
  failureText: string,
  ...names: string[]
): boolean {
  const isExpected = report.status === status;
  if (!isExpected) console.error(failureText, ...names, JSON.stringify(report));
  return isExpected;
}

export function logFailure(text: string, then?: () => void, ...names: string[]): BleFailure {
  return (error) => {
    console.error(text, ...names, JSON.stringify(error));
    then?.();
  };
}

/** Plugins may answer twice; only the first answer counts. */
export function once<Parameters extends unknown[]>(
  run: (...parameters: Parameters) => void,
): (...parameters: Parameters) => void {
  let hasRun = false;
  return (...parameters) => {
    if (hasRun) return;
    hasRun = true;
    run(...parameters);
  };
}
