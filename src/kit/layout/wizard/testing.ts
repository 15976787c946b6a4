/*
 * Gives the wizard's tests one set of texts and four steps to share.
 */
import type { WizardProps } from './Wizard.tsx';

export const i18nStrings: WizardProps['i18nStrings'] = {
  navigationAriaLabel: 'Steps',
  cancelButton: 'Cancel',
  previousButton: 'Previous',
  nextButton: 'Next',
  submitButton: 'Add',
  optional: 'optional',
  stepNumberLabel: (number) => `Step ${number}`,
  collapsedStepsLabel: (number, count) => `Step ${number} of ${count}`,
  // The number counts from 1: the step at index 3 is "Skip to 4. Check".
  skipToButtonLabel: (step, number) => `Skip to ${number}. ${step.title}`,
};

/**
 * Two optional steps between two required ones, so a skip from index 0 leads to index 3.
 */
export const steps: WizardProps['steps'] = [
  { title: 'Site', content: 'Where it stands' },
  { title: 'Network', content: 'How it connects', isOptional: true },
  { title: 'Name', content: 'What it is called', isOptional: true },
  { title: 'Check', content: 'All of it' },
];
