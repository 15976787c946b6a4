import { useMemo, useState } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { useStableHandler } from '../../core/hooks.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import { requestListGateways, requestListGatewaysV2 } from '../../core/service/gateways.ts';
import { useAppSelector } from '../../core/store/hooks.ts';
import { usePagedListLoader } from '../../widgets/list-loader/use-paged-list-loader.ts';

interface GatewayQuery {
  LocationId: string;
  ProjectId: string;
  /** Asks by ids instead of paths. */
  usesIds: boolean;
  NextToken?: string;
}

/** Keeps the gateways of the current location and below fresh. */
export function useGatewayLoader({ autoRefreshActive }: { autoRefreshActive: boolean }) {
  const { isFeatureFlagEnabled } = useAppContext();
  const LocationId = useAppSelector(({ locations }) => locations.currentLocationId) ?? '';
  const ProjectId = useAppSelector(({ userConfig }) => userConfig.projectName) ?? '';
  const usesIds = isFeatureFlagEnabled('apiv2');
  const query = useMemo(
    () => ({ LocationId, ProjectId, usesIds }),
    [LocationId, ProjectId, usesIds],
  );
  const [answeredQuery, setAnsweredQuery] = useState<GatewayQuery>();
  const isReady = answeredQuery === query;

  const { listLoader, forceReload } = usePagedListLoader({
    api: requestGateways,
    body: query,
    autoRefreshActive,
    // A long list begins anew with its first page, and grows again from there.
    onBeforeInitialRequest: (isHighVolume) => isHighVolume && setAnsweredQuery(undefined),
    onRequestFinished: () => setAnsweredQuery(query),
  });

  /** What is under way was asked before the change, and would undo it on screen. */
  const onGatewaysChanged = useStableHandler(() => {
    if (listLoader.isLoading) forceReload();
  });

  return {
    /** Whether the store holds what the service has said of this location. */
    isReady,
    listLoader: useMemo(
      () => ({ ...listLoader, isLoading: listLoader.isLoading || !isReady }),
      [listLoader, isReady],
    ),
    reload: forceReload,
    onGatewaysChanged,
  };
}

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
