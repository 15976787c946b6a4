import { type ReactNode, useContext, useEffect } from 'react';
import { FunnelContext } from '../../foundation/analytics/funnel-contexts.ts';
import { FunnelScopeUnlessNested } from '../../foundation/analytics/funnel-scopes.tsx';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  omitInternalProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { WizardCore } from './WizardCore.tsx';
import { toFunnelStepConfiguration, type WizardStep } from './wizard-steps.ts';

export interface WizardNavigateDetail {
  requestedStepIndex: number;
  /** "step" is a choice in the list of steps. */
  reason: 'next' | 'previous' | 'step' | 'skip';
}

export interface WizardStrings {
  navigationAriaLabel?: string;
  cancelButton?: string;
  previousButton?: string;
  nextButton?: string;
  submitButton?: string;
  optional?: string;
  errorIconAriaLabel?: string;
  nextButtonLoadingAnnouncement?: string;
  submitButtonLoadingAnnouncement?: string;
  /** Steps are counted from 1. */
  stepNumberLabel?: (stepNumber: number) => string;
  collapsedStepsLabel?: (stepNumber: number, stepsCount: number) => string;
  /** Without it steps are skipped in the list only. */
  skipToButtonLabel?: (targetStep: WizardStep, targetStepNumber: number) => string;
}

export interface WizardProps extends BaseComponentProps {
  steps: readonly WizardStep[];
  /** Given at the first render, the owner moves from step to step. */
  activeStepIndex?: number;
  onNavigate?: ComponentEventHandler<WizardNavigateDetail>;
  onCancel?: ComponentEventHandler;
  onSubmit?: ComponentEventHandler;
  /** In place of the `submitButton` text. */
  submitButtonText?: string;
  /** The wizard stays at its step until then. */
  isLoadingNextStep?: boolean;
  allowSkipTo?: boolean;
  secondaryActions?: ReactNode;
  i18nStrings?: WizardStrings;
}

/** Leads through a form that has several pages. */
export function Wizard({ isLoadingNextStep = false, allowSkipTo = false, ...props }: WizardProps) {
  const base = usePublicComponent('Wizard');
  const { steps } = props;
  const { wizardCount } = useContext(FunnelContext);
  useEffect(() => {
    wizardCount.current++;
    return () => {
      wizardCount.current--;
    };
  }, [wizardCount]);

  const configuration = toFunnelStepConfiguration(steps);
  return (
    <FunnelScopeUnlessNested
      funnelType="multi-page"
      totalFunnelSteps={steps.length}
      optionalStepNumbers={configuration.filter((it) => it.isOptional).map((it) => it.number)}
      stepConfiguration={configuration}
    >
      <WizardCore {...omitInternalProps(props)} {...{ isLoadingNextStep, allowSkipTo }} {...base} />
    </FunnelScopeUnlessNested>
  );
}
