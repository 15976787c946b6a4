/*
 * Builds the column definitions of the gateway table. The list is memoized and changes with the
 * translation, the right to manage sites or the details callback. Cells that need hooks of their
 * own are small components, since a cell function is no place for hooks. The name cell is a link
 * that hands its gateway to the callback instead of navigating.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import type { GatewayItem } from '../../core/domain/gateways.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useCurrentLocation } from '../../core/store/hooks.ts';
import { useLatestCallback } from '../../kit/foundation/base/callbacks.ts';
import { Link } from '../../kit/index.ts';
import { gatewayDetailsModalDefinition } from '../../widgets/hash-dialogs/definitions.ts';
import { buildDialogHash } from '../../widgets/hash-dialogs/dialog-hashes.ts';
import { useLocationInfo } from '../../widgets/locations/use-location-info.ts';
import { useSiteAccess } from '../../widgets/locations/use-site-access.ts';
import type { AppColumnDefinition } from '../../widgets/tables/columns.tsx';
import { getGatewayName } from '../gateway-name.ts';
import { GatewayNetworkInfo } from '../status/GatewayNetworkInfo.tsx';
import { GatewayStatusIndicator } from '../status/GatewayStatusIndicator.tsx';
import { GatewayType } from '../status/GatewayType.tsx';

export function useGatewayColumns(onOpenDetails: (gateway: GatewayItem) => void) {
  const { t } = useTranslation();
  const { canManageSite } = useSiteAccess();
  // The memo depends on this wrapper and not on onOpenDetails itself, which a parent may create
  // anew at each render.
  const openDetails = useLatestCallback(onOpenDetails);
  // The widths add up to 100% with the site column and to 91% without it, so a new column has to
  // take its share from the others.
  return useMemo<AppColumnDefinition<GatewayItem>[]>(
    () => [
      {
        id: 'gatewayName',
        width: '24%',
        header: t('common.name'),
        isRowHeader: true,
        cell: (gateway) => <NameLink gateway={gateway} onFollow={openDetails} />,
      },
      {
        id: 'physicalId',
        width: '13%',
        header: t('common.physicalId'),
        cell: ({ PhysicalId }) => PhysicalId,
      },
      {
        id: 'active',
        width: '10%',
        header: t('common.status'),
        cell: (gateway) => <GatewayStatusIndicator device={gateway} />,
      },
      ...(canManageSite
        ? [
            {
              id: 'siteName',
              width: '9%',
              header: t('site.label'),
              // A component of its own, because looking up the site takes a hook for each row.
              cell: ({ LocationId }: GatewayItem) => <SiteName locationId={LocationId} />,
            },
          ]
        : []),
      {
        id: 'gatewayType',
        width: '14%',
        header: t('gateway.gateway_type'),
        cell: (gateway) => <GatewayType gateway={gateway} />,
      },
      {
        id: 'network',
        width: '30%',
        header: t('common.network'),
        cell: (gateway) => <GatewayNetworkInfo gateway={gateway} />,
      },
    ],
    [t, canManageSite, openDetails],
  );
}

interface NameLinkProps {
  gateway: GatewayItem;
  onFollow: (gateway: GatewayItem) => void;
}

/**
 * The href names the list page with the details dialog in its hash, so the link has a real target,
 * for instance when it is opened in a new tab. It does not say which gateway is meant; that is
 * known to the click handler alone.
 */
function NameLink({ gateway, onFollow }: NameLinkProps) {
  const page = PagePaths.gatewayList({ Id: useCurrentLocation()?.Id ?? '' });
  return (
    <Link
      variant="primary"
      fontSize="inherit"
      href={`#${page}${buildDialogHash(gatewayDetailsModalDefinition.id)}`}
      onFollow={(event) => {
        // Keeps the link from being followed, as the callback opens the details for this very
        // gateway.
        event.preventDefault();
        onFollow(gateway);
      }}
    >
      {getGatewayName(gateway)}
    </Link>
  );
}

function SiteName({ locationId }: { locationId: string }) {
  return useLocationInfo(locationId).siteDisplayName;
}
