/*
 * Turns the signal text that a gateway reports into an icon and a word for its quality, with the
 * IP address as the icon's text when there is one.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { WifiSignalIcon } from '../../widgets/devices/WifiSignalIcon.tsx';
import { getWifiSignalStrengthKey } from '../../widgets/devices/wifi-signal.ts';
import styles from './network-figures.module.css';

/** How well a gateway receives its Wi-Fi network. */
export function WifiSignalStrength({ gateway }: { gateway: Pick<GatewayItem, 'Properties'> }) {
  const { t } = useTranslation();
  const { wiFiRSSI = '', ipAddress } = gateway.Properties ?? {};
  // "-58" becomes -58. Text without a number becomes NaN, which the icon and the label lookup then
  // receive.
  const rssi = Number.parseFloat(wiFiRSSI);
  return (
    <span className={styles.figure} title={t('common.status')}>
      <WifiSignalIcon rssi={rssi} text={ipAddress || t('common.wifi')} />
      {t(getWifiSignalStrengthKey(rssi))}
    </span>
  );
}
