import { FunnelMetricsSender, type SubStepInput } from './funnel-metrics-sender.ts';

/** The one way by which components report what happens in a form or wizard. */
export const FunnelReporter = {
  ...FunnelMetricsSender,
  // A section's number is its place on the page at that time.
  funnelSubStepStart: (input: SubStepInput) =>
    FunnelMetricsSender.funnelSubStepStart({ ...input, subStepNumber: 0 }),
  funnelSubStepComplete: (input: SubStepInput) =>
    FunnelMetricsSender.funnelSubStepComplete({ ...input, subStepNumber: 0 }),
};
