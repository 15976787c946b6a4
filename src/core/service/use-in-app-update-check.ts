/*
 * Holds the latest result of `checkForAppUpdate` as React state for the stage in the user's
 * settings. The effect starts over when the stage or the visibility changes; a failed check is
 * only logged and leaves the previous result standing.
 */
import { useEffect, useState } from 'react';
import { useStoreSelector } from '../store/hooks.ts';
import { getApiErrorMessage } from './errors.ts';
import { checkForAppUpdate, NoUpdate } from './updates.ts';

const UpdateCheckIntervalMs = 3_600_000;

/** Looks for a new version while the page is in view, at once and every hour. */
export function useInAppUpdateCheck(pageVisibility: 'visible' | 'hidden') {
  const stage = useStoreSelector(({ userConfig }) => userConfig.stage);
  const [updateState, setUpdateState] = useState(NoUpdate);

  useEffect(() => {
    if (pageVisibility !== 'visible') return;
    // A check under way cannot be stopped. This flag belongs to one start of the effect and drops
    // a late result, so the answer for an old stage cannot replace that for a new one.
    let isLeft = false;
    const check = async () => {
      try {
        const result = await checkForAppUpdate(stage);
        if (!isLeft) setUpdateState(result);
      } catch (error) {
        console.log('Failed to process static-config.json: ', getApiErrorMessage(error));
      }
    };
    void check();
    const timer = setInterval(check, UpdateCheckIntervalMs);
    return () => {
      isLeft = true;
      clearInterval(timer);
    };
  }, [pageVisibility, stage]);

  return updateState;
}
