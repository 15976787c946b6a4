import { useState } from 'react';
import { type AssetPaths, parseAssetId } from '../../../core/domain/ids.ts';
import { isCancelled } from '../../../core/service/errors.ts';
import { useAutoRefresh } from '../../../core/service/use-auto-refresh.ts';

/** "RETRYING" is the time between a failure and the outcome of the user's next try. */
type LoadStatus = 'LOADING' | 'LOADED' | 'FAILED' | 'RETRYING';

interface PositionLoad<Value> {
  status: LoadStatus;
  /** The last one of this position, be it for another subject. */
  value?: Value;
}

interface PositionLoadOptions<Value> {
  positionId: string;
  /** What is asked about the position, such as a range: another subject is another question. */
  subject?: unknown;
  /** Is given the last answer when it only has to be refreshed. */
  load: (paths: AssetPaths, known?: Value) => Promise<Value>;
  /** Once it has been answered, the question is not asked again. */
  isConstant?: boolean;
  interval: number;
  /** A change of any of these repeats the question. */
  restartOn: readonly unknown[];
}

/**
 * Keeps something fresh that is known of a position. Only what was answered for the position and the
 * subject that are on screen counts; `load` has to fail as cancelled once there is a newer call.
 */
export function usePositionLoad<Value>({
  positionId,
  subject,
  load,
  isConstant = false,
  interval,
  restartOn,
}: PositionLoadOptions<Value>): PositionLoad<Value> {
  const [latest, setLatest] = useState<PositionLoad<Value> & { about?: [string, unknown] }>({
    status: 'LOADING',
  });
  const isSamePosition = latest.about?.[0] === positionId;
  const isSameSubject = isSamePosition && latest.about?.[1] === subject;
  const value = isSamePosition ? latest.value : undefined;
  const status = isSameSubject ? latest.status : 'LOADING';

  async function refresh(isFirstRun: boolean) {
    const paths = parseAssetId(positionId);
    if (!paths || (isConstant && status === 'LOADED')) return;
    const about: [string, unknown] = [positionId, subject];
    // Behind the user's back the failure stays, and with it the button that may have the focus.
    if (status === 'FAILED' && isFirstRun) setLatest({ about, value, status: 'RETRYING' });
    try {
      const answer = await load(paths, isFirstRun || status !== 'LOADED' ? undefined : value);
      setLatest({ about, value: answer, status: 'LOADED' });
    } catch (error) {
      if (isCancelled(error)) return;
      setLatest({ about, value, status: 'FAILED' });
      throw error;
    }
  }
  useAutoRefresh(refresh, { interval, restartOn: [positionId, subject, ...restartOn] });

  return { status, value };
}
