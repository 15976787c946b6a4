import { useEffect, useState } from 'react';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { requestListAssetStateTransitions } from '../../core/service/asset-state-transitions.ts';
import { getApiErrorMessage, isCancelled } from '../../core/service/errors.ts';
import { useRequest } from '../../core/service/use-request.ts';

interface Loaded {
  positionId?: string;
  transitions: AssetStateTransition[];
}

const none: AssetStateTransition[] = [];

/** The latest states of a position, the newest first. A change of its state loads them again. */
export function useAssetStateTransitions(
  position: Pick<PositionItem, 'Id' | 'State'> | undefined,
  maxCount: number,
): AssetStateTransition[] {
  const { Id, State } = position ?? {};
  const { doRequest } = useRequest(requestListAssetStateTransitions);
  const [loaded, setLoaded] = useState<Loaded>({ transitions: none });

  // biome-ignore lint/correctness/useExhaustiveDependencies: another state has a transition of its own
  useEffect(() => {
    const paths = parseAssetId(Id);
    if (!paths) return;
    // An answer for another position never arrives: its call was cancelled by the newer one.
    doRequest({ ...paths, MaxResults: maxCount, Order: 'DESCENDING' })
      .then(({ AssetStateTransitionList = none }) =>
        setLoaded({ positionId: Id, transitions: AssetStateTransitionList }),
      )
      .catch((error) => {
        if (!isCancelled(error)) console.debug(getApiErrorMessage(error));
      });
  }, [Id, State, maxCount, doRequest]);

  return loaded.positionId === Id ? loaded.transitions : none;
}
