/*
 * Loads the gateways for the current location through the shared list loader, and picks the
 * request by feature flag.
 */
import { useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import { requestListGateways, requestListGatewaysV2 } from '../../core/service/gateways.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import { useCurrentList } from '../../widgets/list-loader/use-current-list.ts';

interface GatewayQuery {
  LocationId: string;
  ProjectId: string;
  /** Asks by ids instead of paths. */
  usesIds: boolean;
  /**
   * Not part of the body given below, so it is undefined unless the list loader adds it to ask for
   * a further page.
   */
  NextToken?: string;
}

/** Keeps the gateways of the current location and below fresh. */
export function useGatewayLoader({ autoRefreshActive }: { autoRefreshActive: boolean }) {
  const { isFeatureFlagEnabled } = useAppContext();
  const LocationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const ProjectId = useStoreSelector(({ userConfig }) => userConfig.projectName) ?? '';
  // The flag travels in the body, so requestGateways can stay a plain function outside the hook.
  return useCurrentList({
    api: requestGateways,
    body: { LocationId, ProjectId, usesIds: isFeatureFlagEnabled('apiv2') },
    autoRefreshActive,
  });
}

/**
 * Both requests carry the same token for the next page. The older one needs the location as a site
 * path and is told to include what lies below; the newer one takes the ids as they are.
 */
function requestGateways({
  LocationId,
  ProjectId,
  usesIds,
  NextToken,
}: GatewayQuery): RequestDescriptor<{ NextToken?: string }> {
  return usesIds
    ? requestListGatewaysV2({ ProjectId, LocationId, NextToken })
    : requestListGateways({ SitePath: toSitePath(LocationId), Recursive: true, NextToken });
}
