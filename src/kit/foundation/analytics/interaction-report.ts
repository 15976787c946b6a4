import { buildFunnelValueSelector } from './funnel-attributes.ts';
import { useFunnelPlace } from './funnel-place.ts';
import { FunnelReporter } from './funnel-reporter.ts';

/** Reports, inside a form or wizard, that somebody looked for help or left by the marked link. */
export function useInteractionReport(funnelValue: string) {
  const readPlace = useFunnelPlace();
  return (interaction: 'helpPanelInteracted' | 'externalLinkInteracted') => {
    if (!readPlace) return;
    const elementSelector = buildFunnelValueSelector(funnelValue);
    FunnelReporter[interaction]({ ...readPlace(), elementSelector });
  };
}
