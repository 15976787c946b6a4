/*
 * Checks how the annotation context and its hotspots lead through a tutorial, without the panel.
 * Each test renders a page with a chosen set of markers and a tutorial, acts on it by mouse or
 * keyboard, and compares the dialog with the recorded step changes. Rerendering with other markers
 * or another tutorial record stands for a page that changes during a tour. The cases cover moving,
 * dismissing, missing markers, restarting, focus and clicks.
 */
import { StrictMode } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { AnnotationContext, type AnnotationContextProps } from './AnnotationContext.tsx';
import { Hotspot } from './Hotspot.tsx';
import type { Tutorial } from './tutorial-steps.ts';

/**
 * The content defaults to a text made from the marker's name; a second step at the same marker
 * needs its own text to be told apart.
 */
const step = (hotspotId: string, content = `About ${hotspotId}`) => ({
  title: hotspotId,
  hotspotId,
  content,
});

/**
 * The steps have the indices 0 to 3 through both tasks. "gateways" carries 1 and 2, the last step
 * of one task and the first of the next.
 */
const tour: Tutorial = {
  title: 'First steps',
  description: '',
  completed: false,
  completedScreenDescription: '',
  tasks: [
    { title: 'Look', steps: [step('assets'), step('gateways')] },
    { title: 'Act', steps: [step('gateways', 'More gateways'), step('support')] },
  ],
};

const i18nStrings: AnnotationContextProps['i18nStrings'] = {
  stepCounterText: (index, total) => `${index + 1}/${total}`,
  taskTitle: (index, title) => `${index + 1}. ${title}`,
  labelHotspot: (isOpen, index, total) => `${isOpen ? 'Close' : 'Open'} ${index + 1}/${total}`,
  nextButtonText: 'Next',
  previousButtonText: 'Previous',
  finishButtonText: 'Finish',
  labelDismissAnnotation: 'Dismiss',
};

/**
 * Strict mode makes React run effects, clean up and run them again on mount, so the markers must
 * bear being registered twice. `changes` collects a pair of reason and step index for each
 * reported move, in order.
 */
async function renderTour(hotspots: string[], tutorial: Tutorial | null = tour) {
  const onFinish = vi.fn();
  const changes: [string, number][] = [];
  const page = (ids: string[], currentTutorial: Tutorial | null) => (
    <StrictMode>
      <AnnotationContext
        {...{ currentTutorial, i18nStrings, onFinish }}
        onStepChange={({ detail }) => changes.push([detail.reason, detail.step])}
      >
        {ids.map((id) => (
          <Hotspot key={id} hotspotId={id} data-testid={id} />
        ))}
      </AnnotationContext>
    </StrictMode>
  );
  const screen = await render(page(hotspots, tutorial));
  // Renders the same tree again, so markers whose id stays in the list remain mounted and only the
  // others come or go.
  const show = (ids: string[], next: Tutorial | null) => screen.rerender(page(ids, next));
  return { screen, show, onFinish, changes };
}

const all = ['assets', 'gateways', 'support'];

test('a tour leads by keyboard from its first step to its last', async () => {
  const { screen, changes, onFinish } = await renderTour(all);
  const dialog = screen.getByRole('dialog');
  // The counter runs within the task: step 0 is the first of two in "Look".
  await expect.element(dialog).toHaveAccessibleName('1. Look 1/2');
  await expect.element(screen.getByRole('button', { name: 'Dismiss' })).toHaveFocus();
  await expectAccessible(screen.container);
  expect(screen.getByRole('button', { name: 'Previous' }).query()).toBeNull();

  // The focus is on "Dismiss", and one Tab takes it to "Next", the only other button of the first
  // step.
  await userEvent.keyboard('{Tab}{Enter}');
  await expect.element(dialog).toHaveTextContent('About gateways');
  await screen.getByRole('button', { name: 'Next' }).click();
  // Steps 1 and 2 share a marker, so the dialog must change its text without moving to another
  // hotspot.
  await expect.element(dialog).toHaveTextContent('More gateways');
  // The focus returns to the start of the dialog even though the marker is the same and "Next" had
  // been clicked.
  await expect.element(screen.getByRole('button', { name: 'Dismiss' })).toHaveFocus();
  await screen.getByRole('button', { name: 'Previous' }).click();
  await screen.getByRole('button', { name: 'Next' }).click();
  await screen.getByRole('button', { name: 'Next' }).click();
  await expect.element(dialog).toHaveAccessibleName('2. Act 2/2');
  await screen.getByRole('button', { name: 'Finish' }).click();
  expect(onFinish).toHaveBeenCalledOnce();
  // Five moves make five entries. Neither the start at step 0 nor "Finish" counts as a step
  // change.
  expect(changes).toEqual([
    ['next', 1],
    ['next', 2],
    ['previous', 1],
    ['next', 2],
    ['next', 3],
  ]);
});

test('a dismissed step leaves the focus on its marker, and any marker opens its first step', async () => {
  const { screen, changes } = await renderTour(all);
  await expect.element(screen.getByRole('dialog')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  expect(screen.getByRole('dialog').query()).toBeNull();
  await expect.element(screen.getByRole('button', { name: 'Open 1/2' })).toHaveFocus();
  // Dismissing closes the dialog but keeps the current step.
  expect(changes).toEqual([]);

  await screen.getByTestId('gateways').getByRole('button').click();
  await expect.element(screen.getByRole('dialog')).toHaveTextContent('About gateways');
  // The marker belongs to steps 1 and 2, and the lower index wins.
  expect(changes).toEqual([['open', 1]]);
});

test('what is not on the page is passed over', async () => {
  // The page comes first and the tour later. "support" stands before "gateways", so the order on
  // the page differs from that of the steps.
  const { screen, show, changes } = await renderTour(['support', 'gateways'], null);
  // Step 0 needs "assets", which is missing, so the tour falls to step 1. The order of the steps
  // decides, not that of the markers.
  await show(['support', 'gateways'], tour);
  await expect.element(screen.getByRole('dialog')).toHaveTextContent('About gateways');
  // The one step before has no marker on the page, so there is nothing to go back to.
  await expect.element(screen.getByRole('button', { name: 'Previous' })).toBeDisabled();
  // Steps 1 and 2 lose their marker at once, which leaves step 3.
  await show(['support'], tour);
  await expect.element(screen.getByRole('dialog')).toHaveTextContent('About support');
  expect(changes).toEqual([
    ['auto-fallback', 1],
    ['auto-fallback', 3],
  ]);
});

test('a tour starts with its record, starts again with another one, and ends with it', async () => {
  const { screen, show, changes } = await renderTour(all, null);
  expect(screen.getByRole('button').elements()).toEqual([]);
  await show(all, tour);
  await screen.getByRole('button', { name: 'Next' }).click();
  // A copy with equal content is still another object, and that alone starts the tour again at
  // step 0. No step change is reported for it.
  await show(all, { ...tour });
  await expect.element(screen.getByRole('dialog')).toHaveTextContent('About assets');
  expect(changes).toEqual([['next', 1]]);
  await show(all, { ...tour, completed: true });
  expect(screen.getByRole('button').elements()).toEqual([]);
});

test('a step that comes up while somebody types leaves the focus there', async () => {
  // The tour is first rendered without markers, so no dialog can take the focus before the field
  // has it.
  const { screen, show } = await renderTour([]);
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  await show(all, tour);
  await expect.element(screen.getByRole('dialog')).toBeVisible();
  await expect.element(field).toHaveFocus();
  // The field was added to the body outside the rendered tree, so it must be removed by hand.
  field.remove();
});

test('a marker beside an element keeps its clicks from the page', async () => {
  const onClick = vi.fn();
  const screen = await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a page that listens to clicks
    // biome-ignore lint/a11y/useKeyWithClickEvents: see above
    <div onClick={onClick} style={{ width: 300, marginTop: 200 }}>
      <AnnotationContext currentTutorial={tour} i18nStrings={i18nStrings}>
        <Hotspot hotspotId="assets">Assets</Hotspot>
      </AnnotationContext>
    </div>,
  );
  const box = byKey(screen.container, 'elementWrapper')?.getBoundingClientRect();
  const marker = screen.getByRole('button', { name: 'Close 1/2' });
  // The marker sits 4 pixels beyond the right edge of the wrapped element: an edge at 300 puts it
  // at 304.
  expect(marker.element().getBoundingClientRect().left).toBe((box?.right ?? 0) + 4);
  await marker.click();
  expect(screen.getByRole('dialog').query()).toBeNull();
  // The click closed the dialog but did not bubble up to the surrounding element.
  expect(onClick).not.toHaveBeenCalled();
});
