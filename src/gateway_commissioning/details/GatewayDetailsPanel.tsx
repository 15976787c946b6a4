import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { getGatewayName } from '../gateway-name.ts';
import { GatewayStatusIndicator } from '../status/GatewayStatusIndicator.tsx';
import { DetailList } from './DetailList.tsx';
import { GatewayPicture } from './GatewayPicture.tsx';
import styles from './gateway-details.module.css';
import { useGatewayDetails } from './use-gateway-details.tsx';

interface GatewayDetailsPanelProps {
  gateway: GatewayItem;
  onDismiss: () => void;
}

/** All that is known of a gateway, on a phone. */
export function GatewayDetailsPanel({ gateway, onDismiss }: GatewayDetailsPanelProps) {
  const { t } = useTranslation();
  const details = useGatewayDetails(gateway);
  return (
    <ResponsiveModal
      header={t('gateway.gateway_details')}
      cancelText={t('common.close')}
      onDismiss={() => onDismiss()}
    >
      <div className={styles.heading}>
        <GatewayPicture className={styles.picture} gateway={gateway} />
        <div>
          <h2 className={styles.name}>{getGatewayName(gateway)}</h2>
          <GatewayStatusIndicator device={gateway} />
        </div>
      </div>
      <h3 className={styles.section}>{t('common.details')}</h3>
      <DetailList
        isWide
        details={{
          'common.physicalId': gateway.PhysicalId,
          'common.type': details.type,
          'gateway.time_last_commissioned': details.commissioned,
          'gateway.firmware_version': details.firmware,
          'gateway.upload_traffic': details.trafficOut,
          'gateway.download_traffic': details.trafficIn,
          'gateway.commissioning.ip_config.ip_address': details.ipAddress,
          ...details.wifiSignal,
        }}
      />
      <h3 className={styles.section}>{t('common.location')}</h3>
      <DetailList isWide details={{ 'site.label': details.siteDisplayName }} />
    </ResponsiveModal>
  );
}
