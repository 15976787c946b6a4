import { useContext } from 'react';
import { buildAnySubStepSelector, readSelectedText } from './funnel-attributes.ts';
import { FunnelContext, FunnelStepContext, FunnelSubStepContext } from './funnel-contexts.ts';

/**
 * Gives a function that reads where in a form or wizard the component stands, for a report. There is
 * none while no report is wanted: outside of them, and before they have started.
 */
export function useFunnelPlace() {
  const { funnelInteractionId } = useContext(FunnelContext);
  const { stepNumber, stepNameSelector } = useContext(FunnelStepContext);
  const { subStepSelector, subStepNameSelector } = useContext(FunnelSubStepContext);
  if (!funnelInteractionId) return undefined;
  return () => ({
    funnelInteractionId,
    stepNumber,
    stepNameSelector,
    stepName: readSelectedText(stepNameSelector),
    subStepSelector,
    subStepNameSelector,
    subStepName: readSelectedText(subStepNameSelector),
    subStepAllSelector: buildAnySubStepSelector(),
  });
}

export type FunnelPlace = ReturnType<NonNullable<ReturnType<typeof useFunnelPlace>>>;
