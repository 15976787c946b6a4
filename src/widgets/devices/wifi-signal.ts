import type { TranslationKey } from '../../i18n/keys.ts';

interface WifiSignalStrength {
  /** In dBm. */
  upTo: number;
  /** How many of the picture's waves are full. */
  level: 1 | 2 | 3 | 4;
  textKey: TranslationKey;
}

const WifiSignalStrengthTable: readonly WifiSignalStrength[] = [
  { upTo: -80, level: 1, textKey: 'gateway.network_wifi_status.weak' },
  { upTo: -70, level: 2, textKey: 'gateway.network_wifi_status.fair' },
  { upTo: -60, level: 3, textKey: 'gateway.network_wifi_status.good' },
  { upTo: 0, level: 4, textKey: 'gateway.network_wifi_status.strong' },
];

const findStrength = (rssi: number) =>
  WifiSignalStrengthTable.find(({ upTo }) => Math.min(rssi, 0) <= upTo);

/** Empty when the signal is no number. */
export const getWifiSignalStrengthKey = (rssi: number): TranslationKey =>
  findStrength(rssi)?.textKey ?? '';

/** Networks of any authentication mode but 0 ask for a key. Nothing when the signal is no number. */
export function getWifiSignalIcon(authenticationMode: number, rssi: number) {
  const strength = findStrength(rssi);
  return strength && { level: strength.level, isSecured: authenticationMode > 0 };
}
