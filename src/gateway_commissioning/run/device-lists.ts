/*
 * Turns the gateways and networks that a run has collected into lists for the screen, strongest
 * signal first. The listing functions leave their maps as they are; only `mergeNetwork` writes to
 * the one it is given.
 */
import type { BrandConfig } from '../../core/brand/brand-config.ts';
import { renameGatewayForBrand } from '../../core/domain/devices.ts';
import type { BleDevice } from '../../core/platform/ble-plugin.ts';
import type { WifiNetwork } from '../protocol/networks.ts';

const GatewaySeenWindowMs = 10_000;

export interface ScannedGateway extends BleDevice {
  /** In ms. */
  lastSeen: number;
}

type GatewayBrand = Pick<BrandConfig, 'availableGatewayModels' | 'gatewayNamePrefixText'>;

/** The brand's gateways that were seen a moment ago, the nearest first. */
export function listGateways(
  devices: ReadonlyMap<string, ScannedGateway>,
  brand: GatewayBrand,
  now: number,
): ScannedGateway[] {
  // At 50,000 ms a gateway last seen at 40,000 is left out, one seen at 40,001 stays. Renaming a
  // copy keeps the scanned name in the map, which the next listing tests again.
  return [...devices.values()]
    .filter(({ lastSeen }) => lastSeen > now - GatewaySeenWindowMs)
    .flatMap((device) =>
      device.name && isBrandGateway(device.name, brand)
        ? [{ ...device, name: renameGatewayForBrand(device.name, brand) }]
        : [],
    )
    .sort(byStrength);
}

function isBrandGateway(name: string, { availableGatewayModels }: GatewayBrand): boolean {
  // The hyphen keeps model `AB1` from matching `AB12-7`.
  return availableGatewayModels.some((model) => name.startsWith(`${model}-`));
}

/** Several senders may share one name: the strongest signal counts. */
export function mergeNetwork(networks: Map<string, WifiNetwork>, network: WifiNetwork): void {
  // The first record keeps its mode and bytes; -70 followed by -55 changes only `rssi`, to -55.
  const known = networks.get(network.ssid) ?? network;
  networks.set(network.ssid, { ...known, rssi: Math.max(known.rssi, network.rssi) });
}

export function listNetworks(networks: ReadonlyMap<string, WifiNetwork>): WifiNetwork[] {
  return [...networks.values()].filter(({ ssid }) => ssid !== '').sort(byStrength);
}

const byStrength = (one: { rssi: number }, other: { rssi: number }) => other.rssi - one.rssi;
