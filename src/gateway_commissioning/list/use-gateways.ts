import { useMemo } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { renameGatewayForBrand } from '../../core/domain/devices.ts';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';

/** What is known of the gateways of the current location and below, with the names that the user sees. */
export function useGateways(): GatewayItem[] | undefined {
  const { brandConfig } = useAppContext();
  const gateways = useStoreSelector(
    ({ gateways, locations }) => gateways[locations.currentLocationId ?? ''],
  );
  return useMemo(
    () =>
      gateways?.map((gateway) => ({
        ...gateway,
        DisplayName: gateway.DisplayName && renameGatewayForBrand(gateway.DisplayName, brandConfig),
      })),
    [gateways, brandConfig],
  );
}
