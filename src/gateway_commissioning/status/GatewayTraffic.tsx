/*
 * Shows how much a gateway has sent and received. Two small components each pick one figure and
 * its icon, and a shared one lays them out, so both directions look alike.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { formatByteSize } from '../../core/domain/numbers.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import { Icon, type IconName } from '../../kit/index.ts';
import styles from './network-figures.module.css';

interface GatewayProps {
  gateway: Pick<GatewayItem, 'Properties'>;
}

export function GatewayTrafficOut({ gateway }: GatewayProps) {
  // The direction is the gateway's own: what goes out shows as an upload. Without `Properties` the
  // figure is undefined and goes on as such, so `formatByteSize` has to accept that.
  const bytes = gateway.Properties?.trafficOut;
  return <Traffic iconName="upload" labelKey="gateway.traffic.up" bytes={bytes} />;
}

export function GatewayTrafficIn({ gateway }: GatewayProps) {
  const bytes = gateway.Properties?.trafficIn;
  return <Traffic iconName="download" labelKey="gateway.traffic.down" bytes={bytes} />;
}

interface TrafficProps {
  iconName: IconName;
  labelKey: TranslationKey;
  bytes?: string;
}

function Traffic({ iconName, labelKey, bytes }: TrafficProps) {
  // Used twice: as the tooltip of the whole figure and as the name of the icon for screen readers.
  const label = useTranslation().t(labelKey);
  return (
    <span className={styles.figure} title={label}>
      <span role="img" aria-label={label}>
        <Icon name={iconName} />
      </span>
      {formatByteSize(bytes)}
    </span>
  );
}
