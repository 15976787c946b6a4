/*
 * Shows the traffic of a connected gateway in both directions, and its signal too if it is a Wi-Fi
 * model. The connection is checked first, so a gateway that is not connected gets a short text
 * even if it still carries old figures.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { GatewayTrafficIn, GatewayTrafficOut } from './GatewayTraffic.tsx';
import { GatewayModel, getGatewayModel, isGatewayConnected } from './gateway-model.ts';
import styles from './network-figures.module.css';
import { WifiSignalStrength } from './WifiSignalStrength.tsx';

/** What goes through a gateway, and how well it is connected. */
export function GatewayNetworkInfo({ gateway }: { gateway: GatewayItem }) {
  const { t } = useTranslation();
  if (!isGatewayConnected(gateway)) return t('gateway.network_not_connected');
  // Connected, but with no figures reported: there is nothing to show.
  if (!gateway.Properties) return null;
  return (
    <div className={styles.columns}>
      <GatewayTrafficOut gateway={gateway} />
      <GatewayTrafficIn gateway={gateway} />
      {getGatewayModel(gateway) === GatewayModel.WIFI && <WifiSignalStrength gateway={gateway} />}
    </div>
  );
}
