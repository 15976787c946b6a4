/*
 * Renders the public Alert in a real browser and checks what a user meets: buttons, visibility,
 * layout at given widths and the way focus travels. Layout is judged by measured rectangles, so
 * the tests depend on the real stylesheet. The last test puts a hand-made funnel context around
 * the alert and watches its error count.
 */
import { createRef, type ReactNode } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { byKey, doubleTextSize, expectAccessible } from '../../testing.ts';
import { FunnelContext, type FunnelContextValue } from '../analytics/funnel-contexts.ts';
import type { FocusHandle } from '../base/refs.ts';
import { Alert } from './Alert.tsx';

test('a message can be acted on and put away', async () => {
  const onDismiss = vi.fn();
  const onButtonClick = vi.fn();
  const screen = await render(
    <Alert
      type="error"
      header="Gateway lost"
      statusIconAriaLabel="Error"
      dismissible
      dismissAriaLabel="Close"
      buttonText="Retry"
      {...{ onDismiss, onButtonClick }}
    >
      No answer since noon.
    </Alert>,
  );
  await expectAccessible(screen.container);
  await expect.element(screen.getByRole('img', { name: 'Error' })).toBeVisible();
  await screen.getByRole('button', { name: 'Retry' }).click();
  await screen.getByRole('button', { name: 'Close' }).click();
  expect(onButtonClick).toHaveBeenCalledOnce();
  expect(onDismiss).toHaveBeenCalledOnce();
  // Dismissing only calls the handler. The alert is still shown because nobody has changed
  // `visible`.
  await expect.element(screen.getByText('Gateway lost')).toBeVisible();
});

test('an action of its own takes the place of the button', async () => {
  const screen = await render(
    <Alert action={<a href="#help">Help</a>} buttonText="Retry">
      No answer
    </Alert>,
  );
  await expect.element(screen.getByRole('link', { name: 'Help' })).toBeVisible();
  // buttonText is given too, so an empty list proves that the action wins over it.
  expect(screen.getByRole('button').elements()).toEqual([]);
});

test('hidden it stays in the page, unseen', async () => {
  const screen = await render(<Alert visible={false}>Later</Alert>);
  await expect.element(screen.getByText('Later')).not.toBeVisible();
});

test.each([
  [600, 'below'],
  [700, 'beside'],
])('at %i px the action stands %s the message', async (width, place) => {
  const screen = await render(
    <div style={{ width }}>
      <Alert buttonText="Retry">No answer</Alert>
    </div>,
  );
  // A missing element counts as 0, which keeps the helper free of null checks.
  const top = (element: Element | null) => element?.getBoundingClientRect().top ?? 0;
  const text = byKey(screen.container, 'message');
  // Side by side, the button and the text may still start at slightly different heights. Only a
  // button more than 20 px lower counts as below.
  const isBelow = () => top(screen.getByRole('button').element()) > top(text) + 20;
  // Polled, since the width is measured after rendering and the layout class can follow later. At
  // 600 the expected value is true, at 700 false.
  await expect.poll(isBelow).toBe(place === 'below');
});

test('on a phone with large letters the action stays inside', async () => {
  doubleTextSize();
  const screen = await render(
    <div style={{ width: 320 }}>
      <Alert buttonText="Show the gateway">No answer</Alert>
    </div>,
  );
  const right = (element: Element | null) => element?.getBoundingClientRect().right ?? 0;
  expect(right(screen.getByRole('button').element())).toBeLessThan(
    right(byKey(screen.container, 'alert')),
  );
});

test.each([
  ['taken away', undefined],
  ['hidden', false],
])('%s, it gives back the focus that it had', async (_, visible) => {
  // The alert sits between two focusable elements, so focus that merely moved on to a neighbour
  // could be told from focus that was returned to the input.
  const page = (alert: ReactNode) => (
    <>
      <input />
      {alert}
      <button type="button">Next</button>
    </>
  );
  const handle = createRef<FocusHandle>();
  const screen = await render(page(<Alert ref={handle} dismissible dismissAriaLabel="Close" />));
  // For undefined this yields false and the alert is unmounted. For false the same alert stays in
  // its place and only turns hidden.
  const gone = page(visible === false && <Alert ref={handle} dismissible visible={false} />);
  // The input must have the focus first, as this is the focus to be given back. Then the handle
  // moves it into the alert.
  await screen.getByRole('textbox').click();
  handle.current?.focus();
  await screen.getByRole('button', { name: 'Close' }).click();
  await screen.rerender(gone);
  await expect.element(screen.getByRole('textbox')).toHaveFocus();
});

test('a shown error holds up the form around it until it is gone', async () => {
  const errorCount = { current: 0 };
  // An interaction id is required, because without one useFunnelPlace gives no reader and the
  // error is not counted. The cast covers the fields that the alert doesn't read.
  const funnel = { funnelInteractionId: 'f1', errorCount, funnelState: { current: 'default' } };
  const form = (visible: boolean) => (
    <FunnelContext value={funnel as FunnelContextValue}>
      <Alert type="error" visible={visible}>
        Name is missing
      </Alert>
    </FunnelContext>
  );
  const screen = await render(form(true));
  expect(errorCount.current).toBe(1);
  await screen.rerender(form(false));
  // The change of `visible` runs the effect's cleanup, which takes the count from 1 back to 0.
  expect(errorCount.current).toBe(0);
});
