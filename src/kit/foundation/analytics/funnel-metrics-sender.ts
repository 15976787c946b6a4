/*
 * Builds the analytics records for forms, wizards, their steps and sections, and hands them to the
 * bridge. Each method takes what its caller knows; names, totals and section numbers that are
 * missing are looked up in the document with the caller's selectors. The id of the last started
 * interaction is kept in the module, so funnelStart has to come before reports that carry no id.
 * Failed reads of texts and section numbers go through one helper, which sends an error record and
 * lets the report go on.
 */
import { getUuid } from '../base/ids.ts';
import { emitVistrelCustomEvent } from './vistrel-bridge.ts';

/** One step of a form or wizard. */
export interface StepConfiguration {
  number: number;
  isOptional: boolean;
  name: string;
}

/** One section of a step, as found on the page. */
export interface SubStepConfiguration {
  number: number;
  name: string;
}

interface FunnelInput {
  /** Without it a report belongs to the form or wizard that was started last. */
  funnelInteractionId?: string;
}

/** What a report reads from the page it reads from this document. */
interface PageInput extends FunnelInput {
  /**
   * Of unknown type because callers may pass anything. documentOf checks it and falls back to the
   * global document.
   */
  currentDocument?: unknown;
}

export interface FunnelStartInput extends PageInput {
  funnelNameSelector: string;
  totalFunnelSteps: number;
  funnelType: 'single-page' | 'multi-page';
  optionalStepNumbers: number[];
  stepConfiguration: StepConfiguration[];
  funnelVersion: string;
  componentVersion: string;
  theme: string;
}

interface FunnelChangeInput extends FunnelInput {
  stepConfiguration: StepConfiguration[];
}

/** A name is read from the page when it is not given. */
interface StepNameInput extends PageInput {
  stepNumber: number;
  stepName?: string;
  stepNameSelector?: string;
}

/**
 * The total is counted only if subStepAllSelector is given; with neither of them it is undefined.
 */
interface StepInput extends StepNameInput {
  subStepAllSelector?: string;
  /** Counted on the page when it is 0 or not given. */
  totalSubSteps?: number;
}

interface StepStartInput extends StepInput {
  subStepConfiguration: SubStepConfiguration[];
}

interface StepNavigationInput extends StepInput {
  navigationType: string;
  destinationStepNumber: number;
}

interface StepErrorInput extends StepNameInput {
  stepErrorSelector: string;
  componentType: string;
}

export interface SubStepInput extends StepNameInput {
  subStepName?: string;
  subStepNameSelector?: string;
  /** The place among all sections of the page when it is 0 or not given. */
  subStepNumber?: number;
  subStepSelector?: string;
  subStepAllSelector?: string;
}

interface SubStepErrorInput extends SubStepInput {
  fieldLabelSelector?: string;
  fieldErrorSelector?: string;
  componentType?: string;
}

interface InteractionInput extends SubStepInput {
  elementSelector: string;
}

/**
 * One value for the whole module. With two forms open, a report without an id goes to the one
 * started later. Completing or cancelling does not clear it, and before the first start it is
 * undefined.
 */
let currentInteractionId: string | undefined;

/** Turns what happens in a form or wizard into records for the analytics of the page. */
export const FunnelMetricsSender = {
  // Returns the id so that the caller can attach it to later reports instead of relying on the
  // last one started.
  funnelStart(input: FunnelStartInput): string {
    const funnelInteractionId = input.funnelInteractionId || getUuid();
    // Remembered even if the caller supplied the id, so later reports without one follow it.
    currentInteractionId = funnelInteractionId;
    send('funnelStart', {
      funnelName: extractTextContent(input.funnelNameSelector, input),
      totalFunnelSteps: input.totalFunnelSteps,
      funnelType: input.funnelType,
      optionalStepNumbers: input.optionalStepNumbers,
      stepConfiguration: input.stepConfiguration,
      funnelVersion: input.funnelVersion,
      componentVersion: input.componentVersion,
      theme: input.theme,
      funnelInteractionId,
    });
    return funnelInteractionId;
  },

  funnelError: (input: FunnelInput) => send('funnelError', idOf(input)),
  funnelComplete: (input: FunnelInput) => send('funnelComplete', idOf(input)),
  funnelSuccessful: (input: FunnelInput) => send('funnelSuccessful', idOf(input)),
  funnelCancelled: (input: FunnelInput) => send('funnelCancelled', idOf(input)),

  // Carries the complete step configuration it was given, not the difference from the one before.
  funnelChange: (input: FunnelChangeInput) =>
    send('funnelChange', { stepConfiguration: input.stepConfiguration, ...idOf(input) }),

  funnelStepStart: (input: StepStartInput) => sendStep('funnelStepStart', input),
  funnelStepChange: (input: StepStartInput) => sendStep('funnelStepChange', input),

  funnelStepComplete: (input: StepInput) =>
    send('funnelStepComplete', {
      stepNumber: input.stepNumber,
      stepName: stepNameOf(input),
      totalSubSteps: totalSubStepsOf(input),
      ...idOf(input),
    }),

  // The input's step is the one being left, hence the origin fields. The destination is known by
  // its number alone.
  funnelStepNavigation: (input: StepNavigationInput) =>
    send('funnelStepNavigation', {
      navigationType: input.navigationType,
      originStepNumber: input.stepNumber,
      originStepName: stepNameOf(input),
      totalSubSteps: totalSubStepsOf(input),
      destinationStepNumber: input.destinationStepNumber,
      ...idOf(input),
    }),

  funnelStepError: (input: StepErrorInput) =>
    send('funnelStepError', {
      stepError: extractTextContent(input.stepErrorSelector, input),
      componentType: input.componentType,
      stepNumber: input.stepNumber,
      stepName: stepNameOf(input),
      ...idOf(input),
    }),

  funnelSubStepStart: (input: SubStepInput) => send('funnelSubStepStart', subStepOf(input)),
  funnelSubStepComplete: (input: SubStepInput) => send('funnelSubStepComplete', subStepOf(input)),

  // The label and the error text are read by selector. If a selector is missing or finds nothing,
  // the field is an empty text and the report still goes out.
  funnelSubStepError: (input: SubStepErrorInput) =>
    send('funnelSubStepError', {
      fieldName: extractTextContent(input.fieldLabelSelector, input),
      fieldError: extractTextContent(input.fieldErrorSelector, input),
      componentType: input.componentType,
      ...subStepOf(input),
    }),

  helpPanelInteracted: (input: InteractionInput) =>
    sendInteraction('helpPanelInteracted', 'helpContent', input),
  externalLinkInteracted: (input: InteractionInput) =>
    sendInteraction('externalLinkInteracted', 'linkText', input),
};

// The order of the fields is part of a record.

function send(funnelEventType: keyof typeof FunnelMetricsSender, fields: object) {
  // The record's type is a method name of FunnelMetricsSender, enforced by the parameter's type,
  // so renaming a method also changes what is sent. It is written before the spread fields and
  // therefore comes first in the record.
  emitVistrelCustomEvent({
    eventType: 'funnelInteraction',
    eventInteractionMetaData: { funnelEventType, ...fields },
  });
}

function sendStep(type: 'funnelStepStart' | 'funnelStepChange', input: StepStartInput) {
  send(type, {
    stepName: stepNameOf(input),
    stepNumber: input.stepNumber,
    totalSubSteps: totalSubStepsOf(input),
    subStepConfiguration: input.subStepConfiguration,
    ...idOf(input),
  });
}

function sendInteraction(
  type: 'helpPanelInteracted' | 'externalLinkInteracted',
  textField: string,
  input: InteractionInput,
) {
  // subStepOf puts the section before the step, while these two records want the step first. The
  // values are therefore taken apart and put together again in the other order.
  const { subStepName, subStepNumber, stepName, stepNumber, funnelInteractionId } =
    subStepOf(input);
  // The key of the text differs by record: helpContent for the help panel, linkText for a link.
  send(type, {
    [textField]: extractTextContent(input.elementSelector, input),
    ...{ stepNumber, stepName, subStepNumber, subStepName, funnelInteractionId },
  });
}

/**
 * Uses `||`, so an empty name or a 0 counts as not given. FunnelReporter relies on this and passes
 * 0 to have a section's number looked up at the time of the report.
 */
const subStepOf = (input: SubStepInput) => ({
  subStepName: input.subStepName || extractTextContent(input.subStepNameSelector, input),
  subStepNumber: input.subStepNumber || extractSubStepNumberFromSelector(input),
  stepName: stepNameOf(input),
  stepNumber: input.stepNumber,
  ...idOf(input),
});

/**
 * Spread last in the records, which puts the id at their end. An id that is given never changes
 * the remembered one.
 */
const idOf = ({ funnelInteractionId }: FunnelInput) => ({
  funnelInteractionId: funnelInteractionId || currentInteractionId,
});

const stepNameOf = (input: StepNameInput) =>
  input.stepName || extractTextContent(input.stepNameSelector, input);

/**
 * A given total of 0 falls through to the count, so 0 is sent only when the page has no matching
 * element.
 */
const totalSubStepsOf = (input: StepInput) =>
  input.totalSubSteps ||
  (input.subStepAllSelector
    ? documentOf(input).querySelectorAll(input.subStepAllSelector).length
    : undefined);

/**
 * Gives the text as it stands in the markup, untrimmed and with hidden parts included, unlike
 * readSelectedText. No selector, no match and a failed read all end as an empty text.
 */
function extractTextContent(selector: string | undefined, input: PageInput): string {
  const read = () => selector && documentOf(input).querySelector(selector)?.textContent;
  return attempt('extractTextContent', read) || '';
}

function extractSubStepNumberFromSelector(input: SubStepInput): number | undefined {
  const { subStepSelector, subStepAllSelector } = input;
  // Both selectors are needed: one lists the sections, the other tells which of them is meant.
  if (!subStepSelector || !subStepAllSelector) return undefined;
  return attempt('extractSubStepNumberFromSelector', () => {
    const page = documentOf(input);
    const all = [...page.querySelectorAll(subStepAllSelector)];
    // Numbers start at 1. The second of three sections has index 1 and gives 2; if none matches,
    // -1 + 1 is 0, which becomes undefined rather than a false number.
    return all.findIndex((it) => it.matches(subStepSelector)) + 1 || undefined;
  });
}

function documentOf({ currentDocument }: PageInput): Document {
  // Reading a property of an unknown value can itself throw, so even the check is guarded. Testing
  // for the method rather than with instanceof also accepts the document of another frame, which
  // has its own Document class.
  const isValidDocument = attempt(
    'isValidDocument',
    () => typeof (currentDocument as Document | undefined)?.querySelector === 'function',
  );
  return isValidDocument ? (currentDocument as Document) : document;
}

/** A page that cannot be read costs the report a field; that it couldn't is told in a record too. */
function attempt<Result>(eventContext: string, read: () => Result): Result | undefined {
  try {
    return read();
  } catch (error) {
    // Sent directly and not through `send`, as it is no funnel event: it has no
    // eventInteractionMetaData and no interaction id. It goes out before the report whose field
    // could not be read.
    emitVistrelCustomEvent({
      eventSource: 'vistrelInternal',
      eventType: 'funnelInteractionError',
      eventContext,
      eventDetail: String(error ?? ''),
    });
    return undefined;
  }
}
