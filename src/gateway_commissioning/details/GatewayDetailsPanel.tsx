/*
 * Shows a gateway's details in a ResponsiveModal: a heading with picture, name and status, then a
 * list of details, then the location. The values come from useGatewayDetails, which the desktop
 * dialog uses too, so both withhold the same ones while the gateway is offline. The menu of
 * GatewayListItem mounts this panel as its details action.
 */
import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { DetailList } from '../../widgets/containers/DetailList.tsx';
import { DeviceHeading, DeviceSectionTitle } from '../../widgets/devices/DeviceHeading.tsx';
import { ResponsiveModal } from '../../widgets/dialogs/ResponsiveModal.tsx';
import { getGatewayName } from '../gateway-name.ts';
import { GatewayStatusIndicator } from '../status/GatewayStatusIndicator.tsx';
import { GatewayPicture } from './GatewayPicture.tsx';
import { useGatewayDetails } from './use-gateway-details.tsx';

interface GatewayDetailsPanelProps {
  /**
   * Required here, unlike in the desktop dialog: the row that opens the panel already holds its
   * gateway.
   */
  gateway: GatewayItem;
  onDismiss: () => void;
}

/** All that is known of a gateway, on a phone. */
export function GatewayDetailsPanel({ gateway, onDismiss }: GatewayDetailsPanelProps) {
  const { t } = useTranslation();
  // Name and status stand in the heading and the site in a section of its own, so the first list
  // leaves these three out.
  const details = useGatewayDetails(gateway);
  return (
    <ResponsiveModal
      header={t('gateway.gateway_details')}
      cancelText={t('common.close')}
      onDismiss={() => onDismiss()}
    >
      <DeviceHeading
        picture={<GatewayPicture gateway={gateway} />}
        name={getGatewayName(gateway)}
        status={<GatewayStatusIndicator device={gateway} />}
      />
      <DeviceSectionTitle>{t('common.details')}</DeviceSectionTitle>
      <DetailList
        columns={2}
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
      <DeviceSectionTitle>{t('common.location')}</DeviceSectionTitle>
      <DetailList columns={2} details={{ 'site.label': details.siteDisplayName }} />
    </ResponsiveModal>
  );
}
