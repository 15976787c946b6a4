import type { GatewayItem } from '../../core/domain/gateways.ts';
import type { TranslationKey } from '../../i18n/keys.ts';

export const GatewayModel = {
  WIFI: 'VG7A001',
  ETHERNET: 'VG7A002',
  UNKNOWN: 'UNKNOWN',
} as const;

export type GatewayModel = (typeof GatewayModel)[keyof typeof GatewayModel];

/** For lists, where it is clear that gateways are meant. */
export const GatewayTypeLabelKeys: Record<GatewayModel, TranslationKey> = {
  [GatewayModel.WIFI]: 'gateway.type.wifi',
  [GatewayModel.ETHERNET]: 'gateway.type.ethernet',
  [GatewayModel.UNKNOWN]: 'common.unknown',
};

export const GatewayNameLabelKeys: Record<GatewayModel, TranslationKey> = {
  [GatewayModel.WIFI]: 'gateway.wifi_gateway',
  [GatewayModel.ETHERNET]: 'gateway.ethernet_gateway',
  [GatewayModel.UNKNOWN]: 'common.unknown',
};

/** The service keeps no model, but a gateway on Ethernet reports the text "127" as its signal. */
export function getGatewayModel({ Properties }: Pick<GatewayItem, 'Properties'>): GatewayModel {
  const signal = Properties?.wiFiRSSI;
  if (signal === undefined) return GatewayModel.UNKNOWN;
  return signal === '127' ? GatewayModel.ETHERNET : GatewayModel.WIFI;
}

export type GatewayConnection = 'online' | 'offline' | 'unknown';

export function getGatewayConnection({
  DeviceStatus,
}: Pick<GatewayItem, 'DeviceStatus'>): GatewayConnection {
  if (DeviceStatus === 'CONNECTED') return 'online';
  return DeviceStatus === 'DISCONNECTED' ? 'offline' : 'unknown';
}

export const isGatewayConnected = (gateway: Pick<GatewayItem, 'DeviceStatus'>) =>
  getGatewayConnection(gateway) === 'online';

/** It has just connected, and not reported its signal yet. */
export const isGatewayModelPending = (gateway: GatewayItem) =>
  isGatewayConnected(gateway) && getGatewayModel(gateway) === GatewayModel.UNKNOWN;
