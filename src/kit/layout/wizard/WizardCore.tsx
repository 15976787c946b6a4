/*
 * Holds the wizard's current step and lays out the navigation beside the form with its action
 * buttons. The index comes from the owner or from local state, is limited to the existing steps,
 * and feeds the statuses, the form and the buttons. Moves from the list and the buttons all come
 * back through one function, which reports, stores and announces them. Going on from the last step
 * submits instead.
 */
import clsx from 'clsx';
import { useState } from 'react';
import { useFunnelState } from '../../foundation/analytics/funnel-contexts.ts';
import { usePropOrLocalState } from '../../foundation/base/controllable.ts';
import { emitEvent } from '../../foundation/base/events.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { useWizardReports } from './use-wizard-reports.ts';
import { useWizardStrings } from './use-wizard-strings.ts';
import type { WizardNavigateDetail, WizardProps } from './Wizard.tsx';
import { WizardActions } from './WizardActions.tsx';
import { WizardNavigation } from './WizardNavigation.tsx';
import { WizardStepForm } from './WizardStepForm.tsx';
import styles from './wizard.module.css';
import { findSkipToTarget, statusOfStep } from './wizard-steps.ts';

/**
 * Makes required the two flags that are optional in the public props, since the public component
 * fills in their defaults.
 */
interface WizardCoreProps extends WizardProps, InternalProps {
  isLoadingNextStep: boolean;
  allowSkipTo: boolean;
}

export function WizardCore({
  __internalRootRef,
  steps,
  activeStepIndex,
  onNavigate,
  onCancel,
  onSubmit,
  submitButtonText,
  isLoadingNextStep,
  allowSkipTo,
  secondaryActions,
  i18nStrings,
  ...props
}: WizardCoreProps) {
  const strings = useWizardStrings(i18nStrings);
  const { funnelProps, funnelNextOrSubmitAttempt, funnelSubmit } = useFunnelState();
  const [breakpoint, sizeRef] = useWidthBreakpoint(['xs']);
  // "default" means narrower than the smallest named breakpoint. The navigation is then hidden and
  // the form shows the collapsed steps in its place.
  const isSmall = breakpoint === 'default';
  const look = clsx(isVisualRefreshTheme() && styles.refresh, isSmall && styles['small-container']);

  const [currentIndex, setCurrentIndex] = usePropOrLocalState(activeStepIndex, onNavigate, 0, {
    componentName: 'Wizard',
    controlledProp: 'activeStepIndex',
    changeHandler: 'onNavigate',
  });
  // Stays at 0 for an empty list, where the plain difference would be -1.
  const lastIndex = Math.max(steps.length - 1, 0);
  // An index past the end falls back to the last step: 9 with four steps becomes 3. A missing or
  // NaN index becomes 0.
  const activeIndex = Math.min(currentIndex || 0, lastIndex);
  const [farthestIndex, setFarthestIndex] = useState(activeIndex);
  // Only ever grows, so after going from step 3 back to step 1 the wizard still knows that 3 was
  // reached. Set during the render, it is up to date before the statuses are shown, and the
  // condition stops the repetition.
  if (activeIndex > farthestIndex) setFarthestIndex(activeIndex);
  const isLastStep = activeIndex === lastIndex;

  const reportNavigation = useWizardReports(steps, activeIndex);
  // The report comes first, while the wizard is still at the old step; then the index is stored
  // and the owner told.
  const navigate = (requestedStepIndex: number, reason: WizardNavigateDetail['reason']) => {
    reportNavigation({ requestedStepIndex, reason });
    setCurrentIndex(requestedStepIndex);
    emitEvent(onNavigate, { requestedStepIndex, reason });
  };

  // An attempt is recorded at every step, but submission only at the last one. The early return
  // keeps a move from also submitting.
  const goOn = () => {
    funnelNextOrSubmitAttempt();
    if (!isLastStep) return navigate(activeIndex + 1, 'next');
    funnelSubmit();
    emitEvent(onSubmit);
  };

  // Undefined when skipping is off or there is no step to skip to; both cases leave out the
  // button.
  const skipTarget = allowSkipTo ? findSkipToTarget(steps, activeIndex) : undefined;
  // Compared with undefined rather than tested for truth, because an index may be 0. The label
  // below counts from 1, so target index 3 is announced as step 4.
  const skipTargetStep = skipTarget !== undefined && steps[skipTarget];
  const progress = { steps, activeIndex, farthestIndex, isLoadingNextStep, allowSkipTo };
  return (
    <div
      {...pickRootAttributes(props)}
      {...funnelProps}
      ref={combineRefs(sizeRef, __internalRootRef)}
      className={clsx(props.className, styles.root)}
    >
      <div className={clsx(styles.wizard, look)}>
        <WizardNavigation
          steps={steps}
          statuses={steps.map((_step, index) => statusOfStep(index, progress))}
          isHidden={isSmall}
          onNavigate={navigate}
          strings={strings}
        />
        <div className={clsx(styles.form, look)}>
          {isVisualRefreshTheme() && (
            <div className={clsx(styles.background, visualContextClassName('content-header'))} />
          )}
          <WizardStepForm
            {...{ steps, activeIndex, secondaryActions, strings }}
            showsCollapsedSteps={isSmall}
            actions={
              <WizardActions
                {...{ isLastStep, isLoadingNextStep, submitButtonText, strings, onCancel }}
                skipToText={
                  skipTargetStep && strings.skipToButtonLabel?.(skipTargetStep, skipTarget + 1)
                }
                onSkipTo={() => skipTarget !== undefined && navigate(skipTarget, 'skip')}
                onPrevious={
                  activeIndex > 0 ? () => navigate(activeIndex - 1, 'previous') : undefined
                }
                onPrimary={goOn}
              />
            }
          />
        </div>
      </div>
    </div>
  );
}
