/*
 * Shows one gateway's details in a large dialog, and renders nothing when no gateway is given or
 * the view is the mobile one. The outer component makes that choice. The inner one then takes
 * name, id and status from the gateway itself and the rest from useGatewayDetails, and lays them
 * out as a picture and three lists in columns.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { useMobileView } from '../../core/store/hooks.ts';
import { DetailList } from '../../widgets/containers/DetailList.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { GatewayStatusIndicator } from '../status/GatewayStatusIndicator.tsx';
import { GatewayPicture } from './GatewayPicture.tsx';
import styles from './gateway-details.module.css';
import { useGatewayDetails } from './use-gateway-details.tsx';

interface GatewayDetailsModalProps {
  /**
   * May be undefined: the page looks the gateway up by id in its current list, so there is none
   * before a row is picked or once the gateway has left the list.
   */
  gateway?: GatewayItem;
  onDismiss: () => void;
}

/** All that is known of a gateway. Phones have a panel of their own for it. */
export function GatewayDetailsModal({ gateway, onDismiss }: GatewayDetailsModalProps) {
  const { t } = useTranslation();
  const isMobile = useMobileView();
  if (!gateway || isMobile) return null;
  return (
    <ConfirmModal
      noFooter
      size="large"
      header={t('gateway.gateway_details')}
      onDismiss={() => onDismiss()}
    >
      <Details gateway={gateway} />
    </ConfirmModal>
  );
}

/**
 * Stands apart so that useGatewayDetails, a hook that needs a gateway, runs only once the early
 * return above has ruled out undefined.
 */
function Details({ gateway }: { gateway: GatewayItem }) {
  const details = useGatewayDetails(gateway);
  return (
    <div className={styles.columns}>
      <GatewayPicture className={styles.picture} gateway={gateway} />
      <DetailList
        details={{
          'common.name': gateway.DisplayName,
          'common.physicalId': gateway.PhysicalId,
          'common.type': details.type,
        }}
      />
      <DetailList
        details={{
          'common.status': <GatewayStatusIndicator device={gateway} />,
          'site.site_name': details.siteDisplayName,
          'gateway.time_last_commissioned': details.commissioned,
          'gateway.firmware_version': details.firmware,
        }}
      />
      <DetailList
        details={{
          'gateway.commissioning.ip_config.ip_address': details.ipAddress,
          'gateway.upload_traffic': details.trafficOut,
          'gateway.download_traffic': details.trafficIn,
          ...details.wifiSignal,
        }}
      />
    </div>
  );
}
