import { type FocusEvent, type ReactNode, useContext } from 'react';
import { containsAcrossPortals } from '../base/elements.ts';
import { FunnelSubStepAttribute } from './funnel-attributes.ts';
import {
  FunnelContext,
  FunnelStepContext,
  type FunnelStepContextValue,
  FunnelSubStepContext,
  type FunnelSubStepContextValue,
} from './funnel-contexts.ts';
import { useFunnelPlace } from './funnel-place.ts';
import { FunnelReporter } from './funnel-reporter.ts';
import { type FunnelOptions, useFunnel } from './use-funnel.ts';
import { useFunnelStep } from './use-funnel-step.ts';
import { useFunnelSubStep } from './use-funnel-sub-step.ts';

interface FunnelScopeProps extends FunnelOptions {
  children: ReactNode;
}

/** Stands around a whole form or wizard. */
function FunnelScope({ children, ...options }: FunnelScopeProps) {
  return <FunnelContext value={useFunnel(options)}>{children}</FunnelContext>;
}

/** The same, but a form inside another funnel joins that one. */
export function FunnelScopeUnlessNested(props: FunnelScopeProps) {
  const { isInFunnel } = useContext(FunnelContext);
  return isInFunnel && props.funnelType === 'single-page' ? (
    props.children
  ) : (
    <FunnelScope {...props} />
  );
}

interface FunnelStepScopeProps {
  stepNumber: number;
  stepNameSelector?: string;
  children: ReactNode | ((step: FunnelStepContextValue) => ReactNode);
}

/** Stands around one page of a form or wizard. */
function FunnelStepScope({ stepNumber, stepNameSelector, children }: FunnelStepScopeProps) {
  const step = useFunnelStep(stepNumber, stepNameSelector);
  return (
    <FunnelStepContext value={step}>
      {typeof children === 'function' ? children(step) : children}
    </FunnelStepContext>
  );
}

/** The same; another step number is another scope. */
export function KeyedFunnelStepScope(props: FunnelStepScopeProps) {
  return <FunnelStepScope key={props.stepNumber} {...props} />;
}

interface FunnelSubStepScopeProps {
  children: ReactNode | ((subStep: FunnelSubStepContextValue) => ReactNode);
}

/** Stands around one section of a page: a container, a table. */
export function FunnelSubStepScope({ children }: FunnelSubStepScopeProps) {
  const subStep = useFunnelSubStep();
  return (
    <FunnelSubStepContext value={subStep}>
      {typeof children === 'function' ? children(subStep) : children}
    </FunnelSubStepContext>
  );
}

/** For the root element of a section that isn't part of another one. */
interface FunnelSubStepProps {
  [FunnelSubStepAttribute]?: string;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
}

/** Reports when the user takes up a section and when they leave it. */
export function useFunnelSubStepEvents(): FunnelSubStepContextValue & {
  funnelSubStepProps?: FunnelSubStepProps;
} {
  const { funnelState, latestFocusCleanupFunction } = useContext(FunnelContext);
  const subStep = useContext(FunnelSubStepContext);
  const readPlace = useFunnelPlace();
  if (subStep.isNestedSubStep) return subStep;
  if (!readPlace || !subStep.subStepId) return { ...subStep, funnelSubStepProps: {} };

  const start = () => {
    subStep.isFocusedSubStep.current = true;
    latestFocusCleanupFunction.current?.();
    const place = readPlace();
    FunnelReporter.funnelSubStepStart(place);
    let isCompleted = false;
    const complete = () => {
      if (!isCompleted && funnelState.current !== 'cancelled') {
        FunnelReporter.funnelSubStepComplete(place);
      }
      isCompleted = true;
    };
    subStep.focusCleanupFunction.current = complete;
    latestFocusCleanupFunction.current = complete;
  };

  const onFocus = ({ target }: FocusEvent) => {
    // The focus may only pass through.
    setTimeout(() => {
      if (document.activeElement === target && !subStep.isFocusedSubStep.current) start();
    }, 1);
  };

  const onBlur = ({ relatedTarget }: FocusEvent) => {
    // While the mouse is pressed its release decides.
    if (subStep.mousePressed.current) return;
    if (containsAcrossPortals(subStep.subStepRef?.current, relatedTarget)) return;
    subStep.isFocusedSubStep.current = false;
    subStep.focusCleanupFunction.current?.();
  };

  const funnelSubStepProps = { [FunnelSubStepAttribute]: subStep.subStepId, onFocus, onBlur };
  return { ...subStep, funnelSubStepProps };
}
