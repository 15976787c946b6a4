import { useState } from 'react';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { requestListAssetStateTransitions } from '../../core/service/asset-state-transitions.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';

interface Loaded {
  positionId?: string;
  /** Of the position when they were asked for. */
  state?: string;
  transitions: AssetStateTransition[];
}

const none: AssetStateTransition[] = [];

/**
 * The latest states of a position, the newest first. A change of its state loads them again. They are asked
 * for until they are known: an alarm must not stay unexplained because the connection was bad for a moment.
 */
export function useAssetStateTransitions(
  position: Pick<PositionItem, 'Id' | 'State'> | undefined,
  maxCount: number,
): AssetStateTransition[] {
  const { Id, State } = position ?? {};
  const { doRequest } = useRequest(requestListAssetStateTransitions);
  const [loaded, setLoaded] = useState<Loaded>({ transitions: none });
  const isSamePosition = loaded.positionId === Id;

  useAutoRefresh(
    async () => {
      const paths = parseAssetId(Id);
      if (!paths) return;
      // An answer for another position never arrives: its call was cancelled by the newer one.
      const { AssetStateTransitionList: transitions = none } = await doRequest({
        ...paths,
        MaxResults: maxCount,
        Order: 'DESCENDING',
      });
      setLoaded({ positionId: Id, state: State, transitions });
    },
    { enabled: !isSamePosition || loaded.state !== State, restartOn: [Id, State, maxCount] },
  );

  return isSamePosition ? loaded.transitions : none;
}
