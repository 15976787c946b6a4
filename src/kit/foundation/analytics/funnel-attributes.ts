// By these attributes outside analytics find the names, steps and sections of a form on the page.

export const FunnelInteractionIdAttribute = 'data-analytics-funnel-interaction-id';
export const FunnelKeyAttribute = 'data-analytics-funnel-key';
export const FunnelValueAttribute = 'data-analytics-funnel-value';
export const FunnelStepAttribute = 'data-analytics-funnel-step';
export const FunnelSubStepAttribute = 'data-analytics-funnel-substep';
export const FieldLabelAttribute = 'data-analytics-field-label';
export const FieldErrorAttribute = 'data-analytics-field-error';

/** Values of `FunnelKeyAttribute`: the marked element names the funnel, the step or the section. */
export const FunnelNameKey = 'funnel-name';
export const StepNameKey = 'step-name';
export const SubStepNameKey = 'substep-name';

export const buildFunnelNameSelector = () => `[${FunnelKeyAttribute}="${FunnelNameKey}"]`;

export const buildFunnelValueSelector = (value: string) => `[${FunnelValueAttribute}="${value}"]`;

export const buildAnySubStepSelector = () => `[${FunnelSubStepAttribute}]`;

export const buildSubStepSelector = (subStepId: string) =>
  `[${FunnelSubStepAttribute}="${subStepId}"]`;

export const buildSubStepNameSelector = (subStepId?: string) =>
  [subStepId && buildSubStepSelector(subStepId), `[${FunnelKeyAttribute}="${SubStepNameKey}"]`]
    .filter(Boolean)
    .join(' ');

export const buildIdSelector = (id: string | undefined) => (id ? `[id="${id}"]` : undefined);

/** The text, as shown, of the first element that the selector finds. */
export function readSelectedText(
  selector: string | undefined,
  root: ParentNode = document,
): string | undefined {
  if (!selector) return undefined;
  // biome-ignore lint/performance/useDomNodeTextContent: hidden text is no name
  return root.querySelector<HTMLElement>(selector)?.innerText?.trim();
}
