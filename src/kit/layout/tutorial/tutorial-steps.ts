import type { ReactNode } from 'react';

export interface Tutorial {
  title: string;
  description: ReactNode;
  /** Its markers are gone from the page. */
  completed: boolean;
  /** It cannot be started yet. */
  prerequisitesNeeded?: boolean;
  prerequisitesAlert?: ReactNode;
  learnMoreUrl?: string;
  completedScreenDescription: ReactNode;
  tasks: readonly TutorialTask[];
}

export interface TutorialTask {
  title: string;
  steps: readonly TutorialStep[];
}

export interface TutorialStep {
  title: string;
  content: ReactNode;
  /** The marker on the page beside which the step is explained. */
  hotspotId: string;
  warningAlert?: ReactNode;
}

/** The step at an index that counts through all tasks, and its place in its own task. */
export function findTutorialStep(tasks: readonly TutorialTask[], stepIndex: number) {
  let localIndex = stepIndex;
  for (const [taskIndex, task] of tasks.entries()) {
    const step = task.steps[localIndex];
    if (step) return { task, step, localIndex, taskIndex };
    localIndex -= task.steps.length;
  }
  return { task: undefined, step: undefined, localIndex: 0, taskIndex: 0 };
}
