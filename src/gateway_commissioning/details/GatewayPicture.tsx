/*
 * Renders the brand's picture of a gateway, chosen by the model that getGatewayModel derives from
 * the record. Every known model other than WiFi gets the Ethernet picture, and a gateway that is
 * not connected gets the offline style as well.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import {
  GatewayModel,
  GatewayNameLabelKeys,
  getGatewayModel,
  isGatewayConnected,
} from '../status/gateway-model.ts';
import styles from './gateway-picture.module.css';

interface GatewayPictureProps {
  className?: string;
  gateway: GatewayItem;
}

/** Nothing while it is not known what the gateway looks like. */
export function GatewayPicture({ className, gateway }: GatewayPictureProps) {
  // Both hooks run before the early return, because React needs the same hooks in each render even
  // when the model becomes known later.
  const { t } = useTranslation();
  const { gatewayWiFiImg, gatewayEthernetImg } = useAppContext().brandConfig;
  const model = getGatewayModel(gateway);
  if (model === GatewayModel.UNKNOWN) return null;
  const picture = model === GatewayModel.WIFI ? gatewayWiFiImg : gatewayEthernetImg;
  return (
    <img
      className={clsx(className, !isGatewayConnected(gateway) && styles.offline)}
      src={picture}
      alt={t(GatewayNameLabelKeys[model])}
    />
  );
}
