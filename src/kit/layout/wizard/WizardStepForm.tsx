/*
 * Renders what belongs to the active step of a wizard: a header with the title, and below it the
 * form with the content, error text and both sets of actions. The form makes a ref and hands it to
 * the header, so that the title can take the focus after a move. Both sit in a funnel step scope,
 * whose selector finds the name of the step in the header's markup.
 */
import clsx from 'clsx';
import { type ReactNode, type Ref, useRef } from 'react';
import { FunnelKeyAttribute, StepNameKey } from '../../foundation/analytics/funnel-attributes.ts';
import { KeyedFunnelStepScope } from '../../foundation/analytics/funnel-scopes.tsx';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { visualContextClassName } from '../../foundation/base/visual-context.tsx';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { useReportOverlapHeight } from '../container/use-report-overlap-height.ts';
import { FormCore } from '../form/FormCore.tsx';
import { HeaderCore } from '../header/HeaderCore.tsx';
import { OptionalMark } from './OptionalMark.tsx';
import { WizardStepNameSelector } from './use-wizard-reports.ts';
import type { WizardStrings } from './Wizard.tsx';
import styles from './wizard.module.css';
import type { WizardSteps } from './wizard-steps.ts';

interface WizardStepFormProps {
  steps: WizardSteps;
  /**
   * Counts from 0. The funnel scope and the collapsed label get it plus 1, so index 1 is told as
   * step 2.
   */
  activeIndex: number;
  /** In place of the list of steps, for which there is no room. */
  showsCollapsedSteps: boolean;
  actions: ReactNode;
  secondaryActions: ReactNode;
  strings: WizardStrings;
}

/** The step that is being filled in. */
export function WizardStepForm(props: WizardStepFormProps) {
  const { steps, activeIndex, strings } = props;
  // Undefined when the index lies outside the list, hence each `?.` below.
  const step = steps[activeIndex];
  const title = useRef<HTMLSpanElement>(null);
  // Keyed on the index alone: new content or an error text for the same step leaves the focus
  // where the user has it. A span takes focus from a script only because of its `tabIndex={-1}`.
  useEffectOnUpdate(() => title.current?.focus(), [activeIndex]);
  return (
    <KeyedFunnelStepScope stepNumber={activeIndex + 1} stepNameSelector={WizardStepNameSelector}>
      {({ funnelStepProps }) => (
        <>
          <WizardFormHeader {...props} titleRef={title} />
          <FormCore
            {...funnelStepProps}
            className={styles['form-component']}
            actions={props.actions}
            secondaryActions={props.secondaryActions}
            errorText={step?.errorText}
            errorIconAriaLabel={strings.errorIconAriaLabel}
          >
            {step?.content}
          </FormCore>
        </>
      )}
    </KeyedFunnelStepScope>
  );
}

interface WizardFormHeaderProps extends WizardStepFormProps {
  titleRef: Ref<HTMLSpanElement>;
}

/**
 * The title has a span of its own inside the focused one, so that analytics read "Name" without
 * the optional mark. The line for collapsed steps stays in the markup and is only hidden by a
 * class.
 */
function WizardFormHeader(props: WizardFormHeaderProps) {
  const { steps, activeIndex, strings } = props;
  const step = steps[activeIndex];
  const header = useReportOverlapHeight();
  return (
    <div
      ref={header}
      className={clsx(
        styles['form-header'],
        isVisualRefreshTheme() && visualContextClassName('content-header'),
      )}
    >
      <div
        className={clsx(
          styles['collapsed-steps'],
          !props.showsCollapsedSteps && styles['collapsed-steps-hidden'],
        )}
      >
        {strings.collapsedStepsLabel?.(activeIndex + 1, steps.length)}
      </div>
      <HeaderCore variant="h1" description={step?.description} info={step?.info}>
        <span ref={props.titleRef} tabIndex={-1} className={styles['form-header-title']}>
          <span {...{ [FunnelKeyAttribute]: StepNameKey }}>{step?.title}</span>
          {step?.isOptional && <OptionalMark text={strings.optional} />}
        </span>
      </HeaderCore>
    </div>
  );
}
