/*
 * Checks the tutorial panel in a real browser, together with the annotation context and the
 * hotspots it shares a page with. A small stateful page plays the owner: it keeps the current
 * tutorial and changes it on the start, exit and finish events, so that a click in the panel or in
 * a popover comes back as new props. The tests follow a whole run, leaving by keyboard, the
 * collapsed start of some tutorials, and loading.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { AnnotationContext, type AnnotationContextProps } from './AnnotationContext.tsx';
import { Hotspot } from './Hotspot.tsx';
import { TutorialPanel, type TutorialPanelProps } from './TutorialPanel.tsx';
import type { Tutorial } from './tutorial-steps.ts';

const i18nStrings: TutorialPanelProps['i18nStrings'] & AnnotationContextProps['i18nStrings'] = {
  tutorialListTitle: 'Tutorials',
  tutorialListDescription: 'Learn it',
  tutorialListDownloadLinkText: 'Download',
  loadingText: 'Loading',
  tutorialCompletedText: 'Completed',
  learnMoreLinkText: 'Learn more',
  startTutorialButtonText: 'Start',
  restartTutorialButtonText: 'Restart',
  labelExitTutorial: 'Exit',
  dismissTutorialButtonText: 'Give up',
  completionScreenTitle: 'Well done',
  feedbackLinkText: 'Feedback',
  labelsTaskStatus: { success: 'Done', 'in-progress': 'Doing', pending: 'To do' },
  // The index counts from 0 and the text from 1, so task 0 reads "1. Look".
  taskTitle: (index, title) => `${index + 1}. ${title}`,
  stepTitle: (index, title) => `${index + 1}) ${title}`,
  labelTotalSteps: (total) => `${total} steps`,
  stepCounterText: (index, total) => `${index + 1}/${total}`,
  labelHotspot: () => 'Marker',
  nextButtonText: 'Next',
  previousButtonText: 'Previous',
  finishButtonText: 'Finish',
  labelDismissAnnotation: 'Dismiss',
};

const step = (hotspotId: string) => ({ title: `See ${hotspotId}`, hotspotId, content: '' });

/**
 * Four steps in tasks of 1, 2 and 1, so that an index through all tasks differs from the index
 * within a task. The first and the last step share the marker "assets".
 */
const tour: Tutorial = {
  title: 'First steps',
  description: 'See it all',
  completed: false,
  completedScreenDescription: 'You know it all',
  tasks: [
    { title: 'Look', steps: [step('assets')] },
    { title: 'Act', steps: [step('gateways'), step('support')] },
    { title: 'Rest', steps: [step('assets')] },
  ],
};

/**
 * Finishing stores a completed copy, so the shared `tour` stays unchanged for the other tests. The
 * props are spread last, which lets a test replace the list of tutorials.
 */
function PageWithTours(props: Partial<TutorialPanelProps>) {
  const [tutorial, setTutorial] = useState<Tutorial | null>(null);
  return (
    <AnnotationContext
      currentTutorial={tutorial}
      i18nStrings={i18nStrings}
      onStartTutorial={({ detail }) => setTutorial(detail.tutorial)}
      onExitTutorial={() => setTutorial(null)}
      onFinish={() => setTutorial(tutorial && { ...tutorial, completed: true })}
    >
      <TutorialPanel tutorials={[tour]} i18nStrings={i18nStrings} {...props} />
      {['assets', 'gateways', 'support'].map((id) => (
        <Hotspot key={id} hotspotId={id} />
      ))}
    </AnnotationContext>
  );
}

test('the panel follows a tutorial from its start to its end', async () => {
  const onFeedbackClick = vi.fn();
  const screen = await render(<PageWithTours onFeedbackClick={onFeedbackClick} />);
  // Exact, because a name otherwise also matches as part of a longer one, as "Start" does in
  // "Restart".
  const show = (name: string) => screen.getByRole('button', { name, exact: true }).click();
  // Joins the labels of the status icons in the order of the tasks. Without a task list the result
  // is an empty string.
  const tasks = () => {
    const icons = screen.container.querySelectorAll('ol > li [role="img"]');
    return Array.from(icons, (it) => it.getAttribute('aria-label')).join();
  };
  const steps = (name: string) => screen.getByRole('group', { name });

  await show('Start');
  await expect.element(steps('1. Look 1 steps')).toHaveTextContent('1) See assets');
  expect(tasks()).toBe('Doing,To do,To do');
  // Expands a task that is not the current one, to see below that the move to another task
  // collapses it.
  await show('3. Rest 1 steps');
  await expect.element(steps('3. Rest 1 steps')).toBeVisible();
  await expectAccessible(screen.container);

  await show('Next');
  await expect.element(steps('2. Act 2 steps')).toHaveTextContent('2) See support');
  expect(tasks()).toBe('Done,Doing,To do');
  // Only the new current task is expanded; the third one, opened by hand, has been reset.
  expect(screen.getByRole('group').elements()).toHaveLength(1);

  // The tour is at index 1 here, so two moves lead to index 3, the last step, where the button
  // reads "Finish".
  await show('Next');
  await show('Next');
  await show('Finish');
  // Title and description are separate elements, so their texts join without a space.
  await expect.element(screen.getByRole('status')).toHaveTextContent('Well doneYou know it all');
  expect(tasks()).toBe('');
  await expectAccessible(screen.container);
  await show('Feedback');
  expect(onFeedbackClick.mock.lastCall?.[0].detail.tutorial.title).toBe('First steps');
});

test('whoever leaves a tutorial by keyboard goes on in the panel', async () => {
  const screen = await render(<PageWithTours />);
  await screen.getByRole('button', { name: 'Start' }).click();
  await expect.element(screen.getByRole('button', { name: 'Dismiss' })).toHaveFocus();
  // Focus is set by script so that the keyboard alone does the rest: Enter leaves the tutorial and
  // removes this button, and Tab must still go on from a place inside the panel.
  (screen.getByRole('button', { name: 'Give up' }).element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}{Tab}');
  await expect.element(screen.getByRole('button', { name: 'First steps' })).toHaveFocus();
});

test.each<[string, Partial<Tutorial>, string, boolean]>([
  ['waits for another', { prerequisitesNeeded: true, prerequisitesAlert: 'First' }, 'Start', false],
  ['was completed', { completed: true, learnMoreUrl: '#more' }, 'Restart', true],
])('a tutorial that %s starts collapsed', async (_state, changes, buttonText, isEnabled) => {
  const screen = await render(<PageWithTours tutorials={[{ ...tour, ...changes }]} />);
  const start = screen.getByRole('button', { name: buttonText, exact: true });
  // `query` gives null for a missing element, where `element` would throw. The button exists only
  // once the tutorial is expanded.
  expect(start.query()).toBeNull();
  expect(screen.getByText('Completed').elements()).toHaveLength(changes.completed ? 1 : 0);

  await screen.getByRole('button', { name: 'First steps', expanded: false }).click();
  await expect.element(start).toBeVisible();
  // Unmet prerequisites disable the button but do not hide it.
  expect(start.element().matches(':enabled')).toBe(isEnabled);
  expect(screen.getByText('First', { exact: true }).elements()).toHaveLength(
    changes.prerequisitesAlert ? 1 : 0,
  );
  await expectAccessible(screen.container);
});

test('while the tutorials load, the panel says so in their place', async () => {
  const screen = await render(<PageWithTours loading downloadUrl="#tutorials" />);
  const announced = screen.container.querySelector('[aria-live="polite"]');
  // Polled, since the text may reach the live region only after the first render.
  await expect.poll(() => announced?.textContent).toBe('Loading');
  await expect.element(screen.getByRole('link', { name: 'Download' })).toBeVisible();
  expect(screen.getByRole('list').elements()).toEqual([]);
});
