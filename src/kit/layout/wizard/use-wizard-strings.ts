/*
 * Puts the wizard's texts together from the owner's and those looked up for the component. Plain
 * texts go through `text`, while texts with values in them also pass a function that wraps a
 * message format in the signature the wizard calls.
 */
import { useComponentStrings } from '../../foundation/base/strings.ts';
import type { WizardStrings } from './Wizard.tsx';

/** The wizard's texts, those of the page's text provider first. */
export function useWizardStrings(given: WizardStrings = {}): WizardStrings {
  const strings = useComponentStrings('wizard');
  const text = (
    name: 'navigationAriaLabel' | 'cancelButton' | 'previousButton' | 'nextButton' | 'optional',
  ) => strings(`i18nStrings.${name}`, given[name]);
  // `given` is spread first: texts without a lookup here, such as `errorIconAriaLabel`, pass
  // through, and the looked-up ones replace the rest.
  return {
    ...given,
    navigationAriaLabel: text('navigationAriaLabel'),
    cancelButton: text('cancelButton'),
    previousButton: text('previousButton'),
    nextButton: text('nextButton'),
    optional: text('optional'),
    stepNumberLabel: strings(
      'i18nStrings.stepNumberLabel',
      given.stepNumberLabel,
      (format) => (stepNumber) => format({ stepNumber }),
    ),
    collapsedStepsLabel: strings(
      'i18nStrings.collapsedStepsLabel',
      given.collapsedStepsLabel,
      (format) => (stepNumber, stepsCount) => format({ stepNumber, stepsCount }),
    ),
    skipToButtonLabel: strings(
      'i18nStrings.skipToButtonLabel',
      given.skipToButtonLabel,
      (format) => (targetStep) => format({ task__title: targetStep.title }),
    ),
  };
}
