import { useContext, useEffect, useRef } from 'react';
import { useLatestCallback } from '../base/callbacks.ts';
import { FunnelContext } from './funnel-contexts.ts';
import { type FunnelPlace, useFunnelPlace } from './funnel-place.ts';

interface ShownError {
  isShown: boolean;
  /** A change of it is another error. */
  showing: unknown;
  report: (place: FunnelPlace) => void;
}

/**
 * Counts an error for the form or wizard around while it is shown, and reports it, again after every
 * attempt to submit. Returns a handle for the component's root.
 */
export function useErrorReport({ isShown, showing, report }: ShownError) {
  const root = useRef<HTMLElement>(null);
  const readPlace = useFunnelPlace();
  const { funnelInteractionId, submissionAttempt, ...funnel } = useContext(FunnelContext);

  const countError = useLatestCallback(() => {
    if (!readPlace || !isShown || funnel.funnelState.current === 'complete') return;
    funnel.errorCount.current++;
    if (root.current?.offsetWidth) report(readPlace());
    return () => {
      funnel.errorCount.current--;
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them shows the error anew
  useEffect(countError, [funnelInteractionId, showing, submissionAttempt]);
  return root;
}
