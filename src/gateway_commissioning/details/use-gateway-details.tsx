/*
 * Derives the values that the desktop dialog and the phone panel both show, some of them as ready
 * elements.
 */
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { useLocationInfo } from '../../widgets/locations/use-location-info.ts';
import { GatewayTrafficIn, GatewayTrafficOut } from '../status/GatewayTraffic.tsx';
import { GatewayType } from '../status/GatewayType.tsx';
import { GatewayModel, getGatewayModel, isGatewayConnected } from '../status/gateway-model.ts';
import { WifiSignalStrength } from '../status/WifiSignalStrength.tsx';

/** What the details of a gateway say, where that takes more than its record. */
export function useGatewayDetails(gateway: GatewayItem) {
  // The record holds only a location id; the name to show is looked up from it.
  const { siteDisplayName } = useLocationInfo(gateway.LocationId);
  // What it reported before it went offline holds no longer.
  const isConnected = isGatewayConnected(gateway);
  // Withheld values are false or undefined, so a list can show a placeholder for them. The WiFi
  // signal has two levels: for other models the whole entry is false, and spreading false adds no
  // row, while an offline WiFi gateway keeps the row without a value.
  return {
    siteDisplayName,
    type: <GatewayType gateway={gateway} isFullName />,
    commissioned: gateway.Created !== undefined && formatMediumDateTime(gateway.Created),
    firmware: gateway.Properties?.appVersion,
    ipAddress: isConnected && gateway.Properties?.ipAddress,
    trafficOut: isConnected && <GatewayTrafficOut gateway={gateway} />,
    trafficIn: isConnected && <GatewayTrafficIn gateway={gateway} />,
    wifiSignal: getGatewayModel(gateway) === GatewayModel.WIFI && {
      'gateway.wifi_signal_strength': isConnected && <WifiSignalStrength gateway={gateway} />,
    },
  };
}

/**
 * An undefined locale means the one of the browser. With an American one, 1e12 gives Sep 9, 2001,
 * 1:46 AM in UTC.
 */
const formatMediumDateTime = (time: number) =>
  new Date(time).toLocaleString(undefined, { dateStyle: 'medium', timeStyle: 'short' });
