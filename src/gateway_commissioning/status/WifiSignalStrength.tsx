import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import styles from './network-figures.module.css';
import { WifiSignalIcon } from './WifiSignalIcon.tsx';
import { getWifiSignalStrengthKey } from './wifi-signal.ts';

/** How well a gateway receives its Wi-Fi network. */
export function WifiSignalStrength({ gateway }: { gateway: Pick<GatewayItem, 'Properties'> }) {
  const { t } = useTranslation();
  const { wiFiRSSI = '', ipAddress } = gateway.Properties ?? {};
  const rssi = Number.parseFloat(wiFiRSSI);
  return (
    <span className={styles.figure} title={t('common.status')}>
      <WifiSignalIcon rssi={rssi} text={ipAddress || t('common.wifi')} />
      {t(getWifiSignalStrengthKey(rssi))}
    </span>
  );
}
