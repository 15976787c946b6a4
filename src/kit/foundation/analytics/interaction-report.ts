import { useContext } from 'react';
import {
  buildAnySubStepSelector,
  buildFunnelValueSelector,
  readSelectedText,
} from './funnel-attributes.ts';
import { FunnelStepContext, FunnelSubStepContext, useFunnelState } from './funnel-contexts.ts';
import { FunnelReporter } from './funnel-reporter.ts';

/** Reports, inside a form or wizard, that somebody looked for help or left by the marked link. */
export function useInteractionReport(funnelValue: string) {
  const { funnelInteractionId } = useFunnelState();
  const { stepNumber, stepNameSelector } = useContext(FunnelStepContext);
  const { subStepSelector, subStepNameSelector } = useContext(FunnelSubStepContext);
  return (interaction: 'helpPanelInteracted' | 'externalLinkInteracted') => {
    if (!funnelInteractionId) return;
    FunnelReporter[interaction]({
      funnelInteractionId,
      stepNumber,
      stepName: readSelectedText(stepNameSelector),
      stepNameSelector,
      subStepSelector,
      subStepName: readSelectedText(subStepNameSelector),
      subStepNameSelector,
      elementSelector: buildFunnelValueSelector(funnelValue),
      subStepAllSelector: buildAnySubStepSelector(),
    });
  };
}
