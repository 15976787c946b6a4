import type { GatewayItem } from '../core/service/gateways.ts';

/** Some were never given a name. */
export const getGatewayName = ({ DisplayName, PhysicalId }: GatewayItem) =>
  DisplayName || PhysicalId;
