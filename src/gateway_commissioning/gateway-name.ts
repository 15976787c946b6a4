import type { GatewayItem } from '../core/domain/gateways.ts';

/** Some were never given a name. */
export const getGatewayName = ({ DisplayName, PhysicalId }: GatewayItem) =>
  DisplayName || PhysicalId;
