import { toLocationId } from './ids.ts';

export interface Gateway {
  SitePath: string;
  PhysicalId: string;
  /** The name it advertises. */
  Hostname?: string;
  /** In ms. */
  Created?: number;
  DeviceStatus?: string;
  DisplayName?: string;
  /** Time of the last status change, in ms. */
  DeviceStatusUpdatedIoT?: number;
  Properties?: GatewayProperties;
}

/** Every value is a text. */
export interface GatewayProperties {
  /** "127" stands for a gateway on Ethernet. */
  wiFiRSSI?: string;
  trafficIn?: string;
  trafficOut?: string;
  ipAddress?: string;
  appVersion?: string;
}

/** A gateway as the store keeps it: by location instead of site. */
export interface GatewayItem extends Omit<Gateway, 'SitePath'> {
  LocationId: string;
}

export function toGatewayItem({ SitePath, ...gateway }: Gateway): GatewayItem {
  return { ...gateway, LocationId: toLocationId(SitePath) };
}
