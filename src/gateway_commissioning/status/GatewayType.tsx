import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { GatewayConnectionInProgress } from './GatewayConnectionInProgress.tsx';
import {
  GatewayNameLabelKeys,
  GatewayTypeLabelKeys,
  getGatewayModel,
  isGatewayModelPending,
} from './gateway-model.ts';

interface GatewayTypeProps {
  gateway: GatewayItem;
  /** Says that it is a gateway, where that is not clear. */
  isFullName?: boolean;
}

/** Whether a gateway is for Wi-Fi or for Ethernet. */
export function GatewayType({ gateway, isFullName = false }: GatewayTypeProps) {
  const { t } = useTranslation();
  if (isGatewayModelPending(gateway)) return <GatewayConnectionInProgress />;
  const labelKeys = isFullName ? GatewayNameLabelKeys : GatewayTypeLabelKeys;
  return t(labelKeys[getGatewayModel(gateway)]);
}
