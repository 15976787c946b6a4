import { useRef, useState } from 'react';
import type { AssetStateTransition } from '../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../core/domain/assets.ts';
import { parseAssetId } from '../../core/domain/ids.ts';
import { getSteadyTime } from '../../core/platform/platform.ts';
import { requestListAssetStateTransitions } from '../../core/service/asset-state-transitions.ts';
import { useAutoRefresh } from '../../core/service/use-auto-refresh.ts';
import { useRequest } from '../../core/service/use-request.ts';
import { keepUnchanged } from '../../core/store/keep-unchanged.ts';

interface Loaded {
  positionId?: string;
  /** Of the position when they were asked for. */
  state?: string;
  transitions: AssetStateTransition[];
}

const none: AssetStateTransition[] = [];

/** In ms, as for the charts: a further finding shows in both. */
const TransitionRefreshInterval = 60_000;

/**
 * The latest states of a position, the newest first. A change of its state loads them again. Until they are
 * known they are asked for more often: an alarm must not stay unexplained because the connection was bad
 * for a moment.
 */
export function useAssetStateTransitions(
  position: Pick<PositionItem, 'Id' | 'State'> | undefined,
  maxCount: number,
): AssetStateTransition[] {
  const { Id, State } = position ?? {};
  const { doRequest } = useRequest(requestListAssetStateTransitions);
  const [loaded, setLoaded] = useState<Loaded>({ transitions: none });
  const loadedAt = useRef(0);
  const isSamePosition = loaded.positionId === Id;

  useAutoRefresh(
    async (isFirstRun) => {
      const now = getSteadyTime();
      const isKnown = isSamePosition && loaded.state === State;
      const isFresh = isKnown && now - loadedAt.current < TransitionRefreshInterval;
      const paths = parseAssetId(Id);
      if (!paths || (isFresh && !isFirstRun)) return;
      // An answer for another position never arrives: its call was cancelled by the newer one.
      const { AssetStateTransitionList: transitions } = await doRequest({
        ...paths,
        MaxResults: maxCount,
        Order: 'DESCENDING',
      });
      loadedAt.current = now;
      setLoaded((last) => keepUnchanged(last, { positionId: Id, state: State, transitions }));
    },
    { restartOn: [Id, State, maxCount] },
  );

  return isSamePosition ? loaded.transitions : none;
}
