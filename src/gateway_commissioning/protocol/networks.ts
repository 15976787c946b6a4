/** Bits of the byte in which a gateway tells how it can be connected. */
const NetworkInterfaceFlags = { WIFI: 1, ETHERNET: 2, WIFI_WPA2_ENTERPRISE: 4 } as const;

export interface GatewayNetworkInterfaces {
  wifi: boolean;
  ethernet: boolean;
  /** It can log in to a Wi-Fi network with a user name. */
  wpa2Enterprise: boolean;
}

export function parseNetworkInterfaces(flags: number): GatewayNetworkInterfaces {
  const has = (flag: number) => (flags & flag) !== 0;
  return {
    wifi: has(NetworkInterfaceFlags.WIFI),
    ethernet: has(NetworkInterfaceFlags.ETHERNET),
    wpa2Enterprise: has(NetworkInterfaceFlags.WIFI_WPA2_ENTERPRISE),
  };
}

/** How a Wi-Fi network is secured: any mode above 0 asks for a key. */
export const WifiAuthMode = {
  OPEN: 0,
  WEP: 1,
  WPA_PSK: 2,
  WPA2_PSK: 3,
  WPA_WPA2_PSK: 4,
  WPA2_ENTERPRISE: 5,
  UNKNOWN: 6,
  WPA3_PSK: 7,
  WPA2_WPA3_PSK: 8,
  WAPI_PSK: 9,
} as const;

export interface WifiNetwork {
  /** May be empty. */
  ssid: string;
  /** The name as it is sent, which need not be UTF-8; absent for a network that the user names. */
  ssidBytes?: Uint8Array;
  /** In dBm. */
  rssi: number;
  /** Of `WifiAuthMode`; unknown for a network that the user names. */
  authenticationMode?: number;
}

/** One byte for the signal, one for the mode, then the name. */
export function parseWifiNetwork(bytes: Uint8Array): WifiNetwork | undefined {
  const [signal, authenticationMode] = bytes;
  if (signal === undefined || authenticationMode === undefined) return undefined;
  const ssidBytes = bytes.slice(2);
  return { rssi: signal - 128, authenticationMode, ssid: decodeName(ssidBytes), ssidBytes };
}

/** Routers that don't know UTF-8 mostly speak Latin. */
function decodeName(bytes: Uint8Array): string {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder('windows-1252').decode(bytes);
  }
}
