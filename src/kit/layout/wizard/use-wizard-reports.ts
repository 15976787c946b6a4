/*
 * Reports a wizard's changes to funnel analytics: an effect tells of a new list of steps, and the
 * returned function tells of a move. Both need the interaction id of the surrounding funnel and
 * report nothing without one. Indexes from 0 become step numbers from 1 on the way out.
 */
import {
  buildAnySubStepSelector,
  FunnelKeyAttribute,
  readSelectedText,
  StepNameKey,
} from '../../foundation/analytics/funnel-attributes.ts';
import { useFunnelState } from '../../foundation/analytics/funnel-contexts.ts';
import { FunnelReporter } from '../../foundation/analytics/funnel-reporter.ts';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import type { WizardNavigateDetail } from './Wizard.tsx';
import { toFunnelStepConfiguration, type WizardSteps } from './wizard-steps.ts';

/** Finds the title of the step that is shown. */
export const WizardStepNameSelector = `[${FunnelKeyAttribute}="${StepNameKey}"]`;

/** Tells analytics of other steps, and gives a function that tells of a move between them. */
export function useWizardReports(steps: WizardSteps, activeIndex: number) {
  const { funnelInteractionId } = useFunnelState();
  // The joined titles are the dependency, so a new array with the same titles sends no report.
  useEffectOnUpdate(() => {
    if (!funnelInteractionId) return;
    const stepConfiguration = toFunnelStepConfiguration(steps);
    FunnelReporter.funnelChange({ funnelInteractionId, stepConfiguration });
  }, [steps.map(({ title }) => title).join()]);

  // Call it while the old step is still shown, as the name of the step being left is read by
  // selector.
  return ({ requestedStepIndex, reason }: WizardNavigateDetail) => {
    if (!funnelInteractionId) return;
    FunnelReporter.funnelStepNavigation({
      navigationType: reason,
      funnelInteractionId,
      stepNumber: activeIndex + 1,
      stepName: readSelectedText(WizardStepNameSelector),
      stepNameSelector: WizardStepNameSelector,
      destinationStepNumber: requestedStepIndex + 1,
      subStepAllSelector: buildAnySubStepSelector(),
    });
  };
}
