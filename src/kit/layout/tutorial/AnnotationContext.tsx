/*
 * Holds the state of a guided tour and shares it with the hotspots and the tutorial panel below it
 * through a context. Hotspots register their ids and ask for their marker; the answer depends on
 * the current step, on whether the popover is open and on which hotspots are registered. Steps of
 * all tasks form one flat sequence, and a single index into it is the position. When the current
 * step's hotspot is absent, an effect moves on to the nearest registered one.
 */
import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { useUsageMetrics } from '../../foundation/analytics/usage-metrics.ts';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import type { PopoverPosition } from '../../foundation/base/placement.ts';
import { Annotation } from './Annotation.tsx';
import { AnnotationStateContext } from './annotation-state.ts';
import { findTutorialStep, type Tutorial } from './tutorial-steps.ts';
import { useHotspotRegistry } from './use-hotspot-registry.ts';

interface StepChangeDetail {
  /** The new step; it counts through all tasks from 0. */
  step: number;
  /** "auto-fallback": the step's hotspot is not on the page, so the nearest one took its place. */
  reason: 'next' | 'previous' | 'open' | 'auto-fallback';
}

export interface AnnotationStrings {
  /** Indexes count from 0; the total is that of the task. */
  stepCounterText: (stepIndex: number, totalStepCount: number) => string;
  taskTitle: (taskIndex: number, taskTitle: string) => string;
  labelHotspot: (isOpen: boolean, stepIndex: number, totalStepCount: number) => string;
  nextButtonText: string;
  previousButtonText: string;
  finishButtonText: string;
  labelDismissAnnotation: string;
}

export interface AnnotationContextProps {
  /** Another record starts from its first step. */
  currentTutorial: Tutorial | null;
  children?: ReactNode;
  onStepChange?: ComponentEventHandler<StepChangeDetail>;
  /** The owner ends the tutorial. */
  onFinish?: ComponentEventHandler;
  onStartTutorial?: ComponentEventHandler<{ tutorial: Tutorial }>;
  onExitTutorial?: ComponentEventHandler<{ tutorial: Tutorial }>;
  i18nStrings: AnnotationStrings;
}

/** Leads through the page around which it stands, from hotspot to hotspot. */
export function AnnotationContext({
  currentTutorial,
  children,
  onStepChange,
  onFinish,
  onStartTutorial,
  onExitTutorial,
  i18nStrings,
}: AnnotationContextProps) {
  useUsageMetrics('AnnotationContext');
  const [currentStepIndex, setCurrentStepIndex] = useState(0);
  // Starts open, so the first step explains itself without a click. Dismissing only closes the
  // popover and keeps the step.
  const [isOpen, setIsOpen] = useState(true);
  const [shownTutorial, setShownTutorial] = useState(currentTutorial);
  // Compares by identity, so a new object with the same content also starts over. Setting state
  // during render makes React render again at once, before the children could show the old step of
  // the new tutorial.
  if (shownTutorial !== currentTutorial) {
    setShownTutorial(currentTutorial);
    setCurrentStepIndex(0);
    setIsOpen(true);
  }

  const tasks = currentTutorial?.tasks;
  // Flattens the tasks: with tasks of 2 and 3 steps, index 3 is the second step of the second
  // task. The memo keeps the array's identity while the tasks stay the same, which the effect
  // below depends on.
  const steps = useMemo(() => tasks?.flatMap((task) => task.steps) ?? [], [tasks]);
  // Several steps may share a hotspot; this finds the earliest, or -1 if no step names it.
  const findFirstStep = (hotspotId: string) =>
    steps.findIndex((step) => step.hotspotId === hotspotId);
  const { registerHotspot, unregisterHotspot, isRegistered, listRegistered } =
    useHotspotRegistry(steps);

  // The one way to change step within a tutorial. It also reopens a dismissed popover and tells
  // the owner, whereas the reset for another tutorial emits nothing.
  const goTo = (step: number, reason: StepChangeDetail['reason']) => {
    setCurrentStepIndex(step);
    setIsOpen(true);
    emitEvent(onStepChange, { step, reason });
  };

  const currentHotspotId = steps[currentStepIndex]?.hotspotId;
  const isCurrentRegistered = isRegistered(currentHotspotId);
  // Does nothing without a current step or when its hotspot is registered. After a jump the effect
  // runs again, finds the new hotspot in place and stops there.
  const leaveMissingHotspot = useLatestCallback(() => {
    const registered = listRegistered();
    if (!currentHotspotId || registered.includes(currentHotspotId)) return;
    // Sorts by distance from the current step: from step 4, candidates 1 and 6 are 3 and 2 away,
    // so 6 wins. At equal distance the one listed first is kept. With nothing registered the step
    // stays as it is.
    const [nearest] = registered
      .map(findFirstStep)
      .sort((a, b) => Math.abs(a - currentStepIndex) - Math.abs(b - currentStepIndex));
    if (nearest !== undefined) goTo(nearest, 'auto-fallback');
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of them may leave the step without its hotspot
  useEffect(leaveMissingHotspot, [steps, currentStepIndex, currentHotspotId, isCurrentRegistered]);

  const getContentForId = (hotspotId: string, direction: PopoverPosition) => {
    const firstStep = findFirstStep(hotspotId);
    const isShown = isOpen && hotspotId === currentHotspotId;
    // A hotspot used by steps 0 and 3 shows step 3 while that one is open. Otherwise its marker
    // stands for step 0, and a click on it goes there.
    const stepIndex = isShown ? currentStepIndex : firstStep;
    const { task, step, taskIndex, localIndex } = findTutorialStep(tasks ?? [], stepIndex);
    // Without a matching task, or once the tutorial is completed, the hotspot gets no marker at
    // all.
    if (!task || currentTutorial?.completed) return null;
    return (
      <Annotation
        isOpen={isShown}
        title={i18nStrings.taskTitle(taskIndex, task.title)}
        content={step.content}
        alert={step.warningAlert}
        stepCount={task.steps.length}
        showPreviousButton={stepIndex > 0}
        showFinishButton={stepIndex === steps.length - 1}
        previousButtonEnabled={isRegistered(steps[stepIndex - 1]?.hotspotId)}
        nextButtonEnabled={isRegistered(steps[stepIndex + 1]?.hotspotId)}
        onOpen={() => goTo(firstStep, 'open')}
        onDismiss={() => setIsOpen(false)}
        onPrevious={() => goTo(stepIndex - 1, 'previous')}
        onNext={() => goTo(stepIndex + 1, 'next')}
        onFinish={() => emitEvent(onFinish)}
        {...{ direction, stepIndex, localIndex, i18nStrings }}
      />
    );
  };

  return (
    <AnnotationStateContext
      value={{
        getContentForId,
        registerHotspot,
        unregisterHotspot,
        currentStepIndex,
        currentTutorial,
        onStartTutorial,
        onExitTutorial,
      }}
    >
      {children}
    </AnnotationStateContext>
  );
}
