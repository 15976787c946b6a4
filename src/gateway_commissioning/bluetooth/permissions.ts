import type { BlePlugin } from '../../core/platform/ble-plugin.ts';

interface Permission {
  query: PermissionCall;
  request: PermissionCall;
  /** For the log. */
  name: string;
  deniedName?: string;
}

type PermissionCall = {
  [Name in keyof BlePlugin]: BlePlugin[Name] extends BlePlugin['hasPermission'] ? Name : never;
}[keyof BlePlugin];

/** What Android wants before it lets an app use Bluetooth LE, in the order in which to ask. */
const permissions: readonly Permission[] = [
  { query: 'hasPermission', request: 'requestPermission', name: 'BLE permission' },
  {
    query: 'isLocationEnabled',
    request: 'requestLocation',
    name: 'location permission',
    deniedName: 'Location permission',
  },
  {
    query: 'hasScanPermission',
    request: 'requestScanPermission',
    name: 'Bluetooth scan permission',
  },
  {
    query: 'hasConnectPermission',
    request: 'requestConnectPermission',
    name: 'Bluetooth connect permission',
  },
];

/**
 * Asks the user for what is missing, one after the other, until something is refused or it is no longer
 * wanted.
 */
export async function obtainPermissions(
  plugin: BlePlugin,
  isWanted: () => boolean,
): Promise<boolean> {
  for (const { query, request, name, deniedName = name } of permissions) {
    try {
      if (await ask(plugin, query, `Failed to query ${name}:`)) continue;
      if (!isWanted()) return false;
      if (await ask(plugin, request, `Failed to request ${name}:`)) continue;
      console.error(`${deniedName} denied:`, false);
    } catch (error) {
      console.error((error as Error).message, JSON.stringify((error as Error).cause));
    }
    return false;
  }
  return true;
}

function ask(plugin: BlePlugin, call: PermissionCall, failureText: string): Promise<boolean> {
  return new Promise((answer, fail) => {
    plugin[call](answer, (cause) => fail(new Error(failureText, { cause })));
  });
}
