import type { ReactNode } from 'react';
import type { StepConfiguration } from '../../foundation/analytics/funnel-metrics-sender.ts';

export interface WizardStep {
  title: string;
  info?: ReactNode;
  description?: ReactNode;
  content?: ReactNode;
  errorText?: ReactNode;
  /** It can be passed over, when the wizard allows that. */
  isOptional?: boolean;
}

export type WizardSteps = readonly WizardStep[];

export const toFunnelStepConfiguration = (steps: WizardSteps): StepConfiguration[] =>
  steps.map(({ title, isOptional = false }, index) => ({
    ...{ name: title, number: index + 1, isOptional },
  }));

/** The next step that has to be filled in, or the last one, when others lie before it. */
export function findSkipToTarget(steps: WizardSteps, activeIndex: number): number | undefined {
  let target = activeIndex + 1;
  while (steps[target]?.isOptional && target < steps.length - 1) target++;
  return target > activeIndex + 1 ? target : undefined;
}

/** "next" can be skipped to. */
export type WizardStepStatus = 'active' | 'visited' | 'next' | 'unvisited';

interface WizardProgress {
  steps: WizardSteps;
  activeIndex: number;
  /** The highest step that has been shown. */
  farthestIndex: number;
  isLoadingNextStep: boolean;
  allowSkipTo: boolean;
}

export function statusOfStep(index: number, progress: WizardProgress): WizardStepStatus {
  const { steps, activeIndex, farthestIndex } = progress;
  if (index === activeIndex) return 'active';
  if (progress.isLoadingNextStep) return 'unvisited';
  if (index <= farthestIndex) return 'visited';
  // The very next step is skipped to only when it is optional itself: otherwise there is a button.
  const between = steps.slice(activeIndex + 1, Math.max(index, activeIndex + 2));
  return progress.allowSkipTo && between.every((step) => step.isOptional) ? 'next' : 'unvisited';
}
