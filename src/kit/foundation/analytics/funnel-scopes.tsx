import { type FocusEvent, type ReactNode, useContext } from 'react';
import type { FunnelSubStepAttribute } from './funnel-attributes.ts';
import {
  FunnelStepContext,
  type FunnelStepContextValue,
  FunnelSubStepContext,
  type FunnelSubStepContextValue,
} from './funnel-contexts.ts';
import type { StepConfiguration } from './funnel-reporter.ts';

interface FunnelScopeProps {
  funnelType: 'single-page' | 'multi-page';
  totalFunnelSteps: number;
  optionalStepNumbers: number[];
  /** The first that finds an element on the page names the funnel. */
  funnelNameSelectors?: string[];
  stepConfiguration?: StepConfiguration[];
  children: ReactNode;
}

/** Stands around a whole form or wizard. */
export function FunnelScope({ children }: FunnelScopeProps) {
  return children;
}

/** The same, but a form inside another funnel joins that one. */
export function FunnelScopeUnlessNested(props: FunnelScopeProps) {
  return <FunnelScope {...props} />;
}

interface FunnelStepScopeProps {
  stepNumber: number;
  stepNameSelector?: string;
  children: ReactNode | ((step: FunnelStepContextValue) => ReactNode);
}

/** Stands around one page of a form or wizard. */
export function FunnelStepScope({ children }: FunnelStepScopeProps) {
  const step = useContext(FunnelStepContext);
  return typeof children === 'function' ? children(step) : children;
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
  const subStep = useContext(FunnelSubStepContext);
  return typeof children === 'function' ? children(subStep) : children;
}

/** For the root element of a section that isn't part of another one. */
interface FunnelSubStepProps {
  [FunnelSubStepAttribute]?: string;
  onFocus?: (event: FocusEvent) => void;
  onBlur?: (event: FocusEvent) => void;
}

export function useFunnelSubStepEvents(): FunnelSubStepContextValue & {
  funnelSubStepProps?: FunnelSubStepProps;
} {
  return { ...useContext(FunnelSubStepContext), funnelSubStepProps: {} };
}
