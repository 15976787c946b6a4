/*
 * Holds the React contexts through which a form or wizard, its steps and their sections share
 * state with the components inside. Identity and selectors are plain values that render consumers
 * anew when they change, while counters and flags live in mutable cells that components write
 * directly. Each context has a default, so a component outside any form can read it without a
 * check.
 */
import { createContext, type RefObject, useContext } from 'react';
import {
  buildFunnelNameSelector,
  FunnelInteractionIdAttribute,
  type FunnelStepAttribute,
} from './funnel-attributes.ts';
import type { SubStepConfiguration } from './funnel-metrics-sender.ts';

/** A value that many components share and that renders nothing when it changes. */
interface SharedCell<Value> {
  /**
   * Read it when it is needed. A copy taken while rendering goes stale, as no render follows a
   * change.
   */
  current: Value;
}

const nothing = () => {};

/** A whole form or wizard. */
export interface FunnelContextValue {
  /**
   * Undefined until the form has started. useFunnelPlace gives no reader until then, so errors are
   * neither counted nor reported.
   */
  funnelInteractionId: string | undefined;
  setFunnelInteractionId: (id: string) => void;
  funnelType: 'single-page' | 'multi-page';
  optionalStepNumbers: number[];
  totalFunnelSteps: number;
  funnelNameSelector: string;
  funnelSubmit: () => void;
  funnelCancel: () => void;
  /**
   * useErrorReport has it among its effect's dependencies, so a new value makes each error still
   * shown report itself again.
   */
  submissionAttempt: number;
  funnelNextOrSubmitAttempt: () => void;
  /**
   * Once it is 'complete', useErrorReport counts no further errors.
   */
  funnelState: SharedCell<'default' | 'validating' | 'complete' | 'cancelled'>;
  /**
   * The number of errors shown now, not a total. Whoever adds one must take it away again on
   * cleanup, or the form stays held up.
   */
  errorCount: SharedCell<number>;
  loadingButtonCount: SharedCell<number>;
  wizardCount: SharedCell<number>;
  latestFocusCleanupFunction: SharedCell<(() => void) | undefined>;
  isInFunnel: boolean;
}

/**
 * The cells in this default are single objects, shared by all components that have no provider
 * above them. Writes to them persist between such components, so they say nothing about a form.
 */
export const FunnelContext = createContext<FunnelContextValue>({
  funnelInteractionId: undefined,
  setFunnelInteractionId: nothing,
  funnelType: 'single-page',
  optionalStepNumbers: [],
  totalFunnelSteps: 0,
  funnelNameSelector: buildFunnelNameSelector(),
  funnelSubmit: nothing,
  funnelCancel: nothing,
  submissionAttempt: 0,
  funnelNextOrSubmitAttempt: nothing,
  funnelState: { current: 'default' },
  errorCount: { current: 0 },
  loadingButtonCount: { current: 0 },
  wizardCount: { current: 0 },
  latestFocusCleanupFunction: { current: undefined },
  isInFunnel: false,
});

/** One page of it. */
export interface FunnelStepContextValue {
  stepNumber: number;
  stepNameSelector: string;
  /** For the step's root element. */
  funnelStepProps: { [FunnelStepAttribute]?: number };
  subStepCount: SharedCell<number>;
  isInStep: boolean;
  funnelInteractionId: string | undefined;
  onStepChange: () => void;
  /**
   * Keyed by number, with a list of sections for each key.
   */
  subStepConfiguration: SharedCell<Map<number, SubStepConfiguration[]>>;
}

export const FunnelStepContext = createContext<FunnelStepContextValue>({
  stepNumber: 0,
  stepNameSelector: '',
  funnelStepProps: {},
  subStepCount: { current: 0 },
  isInStep: false,
  funnelInteractionId: undefined,
  onStepChange: nothing,
  subStepConfiguration: { current: new Map() },
});

/** One section of a page. */
export interface FunnelSubStepContextValue {
  subStepId: string;
  subStepSelector: string;
  subStepNameSelector: string;
  /** For the element that holds the section's content. */
  subStepRef: RefObject<HTMLDivElement | null> | undefined;
  isNestedSubStep: boolean;
  mousePressed: SharedCell<boolean>;
  isFocusedSubStep: SharedCell<boolean>;
  focusCleanupFunction: SharedCell<(() => void) | undefined>;
}

export const FunnelSubStepContext = createContext<FunnelSubStepContextValue>({
  subStepId: '',
  subStepSelector: '',
  subStepNameSelector: '',
  subStepRef: undefined,
  isNestedSubStep: false,
  mousePressed: { current: false },
  isFocusedSubStep: { current: false },
  focusCleanupFunction: { current: undefined },
});

/** The selector of the text that names a form inside: a dialog gives its title. */
export const FunnelNameSelectorContext = createContext<string | undefined>(undefined);

export function useFunnelState() {
  const funnel = useContext(FunnelContext);
  const id = funnel.funnelInteractionId;
  // Spread funnelProps on an element to mark it with the interaction id. Before there is an id it
  // is an empty object, so the attribute is left out entirely.
  return { ...funnel, funnelProps: id ? { [FunnelInteractionIdAttribute]: id } : {} };
}

export const useFunnelStepState = () => useContext(FunnelStepContext);

export const useFunnelNameSelector = () => useContext(FunnelNameSelectorContext);
