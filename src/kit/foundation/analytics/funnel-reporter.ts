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
  funnelInteractionId?: string;
}

export interface FunnelStartInput extends FunnelInput {
  funnelNameSelector: string;
  totalFunnelSteps: number;
  funnelType: 'single-page' | 'multi-page';
  optionalStepNumbers: number[];
  stepConfiguration: StepConfiguration[];
  funnelVersion: string;
  componentVersion: string;
  theme: string;
}

interface StepInput extends FunnelInput {
  stepNumber: number;
  stepName?: string;
  stepNameSelector?: string;
  subStepAllSelector?: string;
  totalSubSteps?: number;
}

export interface StepStartInput extends StepInput {
  subStepConfiguration: SubStepConfiguration[];
}

export interface StepNavigationInput extends StepInput {
  navigationType: string;
  destinationStepNumber: number;
}

export interface StepErrorInput extends FunnelInput {
  stepErrorSelector: string;
  componentType: string;
  stepNumber: number;
  stepName?: string;
  stepNameSelector?: string;
}

export interface SubStepInput extends FunnelInput {
  subStepName?: string;
  subStepNameSelector?: string;
  subStepSelector?: string;
  subStepAllSelector?: string;
  stepName?: string;
  stepNameSelector?: string;
  stepNumber: number;
}

export interface SubStepErrorInput extends SubStepInput {
  fieldLabelSelector?: string;
  fieldErrorSelector?: string;
  componentType?: string;
}

export interface InteractionInput extends SubStepInput {
  elementSelector: string;
}

/** The one way by which components report what happens in a form or wizard. */
export const FunnelReporter = {
  funnelStart: (_input: FunnelStartInput): string => '',
  funnelError: (_input: FunnelInput) => {},
  funnelComplete: (_input: FunnelInput) => {},
  funnelSuccessful: (_input: FunnelInput) => {},
  funnelCancelled: (_input: FunnelInput) => {},
  funnelChange: (_input: FunnelInput & { stepConfiguration: StepConfiguration[] }) => {},
  funnelStepStart: (_input: StepStartInput) => {},
  funnelStepChange: (_input: StepStartInput) => {},
  funnelStepComplete: (_input: StepInput) => {},
  funnelStepNavigation: (_input: StepNavigationInput) => {},
  funnelStepError: (_input: StepErrorInput) => {},
  funnelSubStepStart: (_input: SubStepInput) => {},
  funnelSubStepComplete: (_input: SubStepInput) => {},
  funnelSubStepError: (_input: SubStepErrorInput) => {},
  helpPanelInteracted: (_input: InteractionInput) => {},
  externalLinkInteracted: (_input: InteractionInput) => {},
};
