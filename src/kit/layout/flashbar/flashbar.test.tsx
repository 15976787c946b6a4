/*
 * Runs the flashbar in a browser and checks it from the outside: roles and names, focus, usage
 * reports and movement. A function on window catches the reports, and it is removed after each
 * test along with the fake clock. The pause after a focus is shared by the whole page, so tests
 * that look at the focus move the date to get past it.
 */
import { StrictMode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { Flashbar, type FlashbarItem, type FlashbarProps } from './Flashbar.tsx';

const host = window as { vistrel?: unknown };
const report = vi.fn();

beforeEach(() => {
  report.mockClear();
  // Leaves out the first argument and hands on three fields by position, which is the order the
  // expectations below use.
  host.vistrel = (_: string, { eventType, eventValue, eventDetail }: Record<string, unknown>) =>
    report(eventType, eventValue, eventDetail);
});

afterEach(() => {
  delete host.vistrel;
  vi.useRealTimers();
});

const i18nStrings: FlashbarProps['i18nStrings'] = {
  ariaLabel: 'Messages',
  notificationBarText: 'Messages',
  notificationBarAriaLabel: 'Show all',
  errorIconAriaLabel: 'Error',
  warningIconAriaLabel: 'Warning',
  successIconAriaLabel: 'Success',
  infoIconAriaLabel: 'Information',
  inProgressIconAriaLabel: 'In progress',
};

/**
 * The content equals the id, so a text found on the page tells which message it is.
 */
const message = (id: string, item?: FlashbarItem): FlashbarItem => ({ id, content: id, ...item });

test('each message says what it is, and can be acted on and put away', async () => {
  const onDismiss = vi.fn();
  const onButtonClick = vi.fn();
  // The type says error, but loading wins: the message is expected to be named and counted as in
  // progress, and to look like info.
  const saving = {
    type: 'error',
    loading: true,
    dismissible: true,
    dismissLabel: 'Close',
  } as const;
  const screen = await render(
    <Flashbar
      i18nStrings={i18nStrings}
      items={[
        { type: 'warning', header: 'Battery', buttonText: 'Show', onButtonClick },
        { ...saving, content: 'Saving', onDismiss },
        { type: 'success', content: 'Saved', statusIconAriaLabel: 'Done' },
      ]}
    />,
  );
  await expectAccessible(screen.container);
  const icons = screen.getByRole('img').elements();
  // The last label is the message's own statusIconAriaLabel, which takes the place of the shared
  // "Success".
  expect(icons.map((it) => it.getAttribute('aria-label'))).toEqual([
    'Warning',
    'In progress',
    'Done',
  ]);
  expect(byKey(screen.container, 'flash-type-info')).toHaveTextContent('Saving');
  // The number and the counts arrive as text. The keys stand in the order in which
  // countFlashesByType creates them.
  expect(report).toHaveBeenCalledExactlyOnceWith(
    'render',
    '3',
    '{"error":0,"warning":1,"success":1,"info":0,"in-progress":1}',
  );

  await screen.getByRole('button', { name: 'Show' }).click();
  expect(onButtonClick).toHaveBeenCalledOnce();
  await screen.getByRole('button', { name: 'Close' }).click();
  expect(onDismiss.mock.lastCall?.[0].detail).toMatchObject({ button: 0 });
  expect(report).toHaveBeenLastCalledWith('dismiss', 'info', undefined);
});

test('a status is read out; an alert takes the focus, but not twice in two seconds', async () => {
  const list = (items: FlashbarItem[]) => (
    <StrictMode>
      <Flashbar i18nStrings={i18nStrings} items={items} />
    </StrictMode>
  );
  // Only the date is faked. Frames and polls keep running in real time, while the test can jump
  // over the pause of two seconds.
  vi.useFakeTimers({ toFake: ['Date'] });
  const screen = await render(list([message('Saved', { ariaRole: 'status', type: 'success' })]));
  // Somewhere outside the flashbar for the focus to come from. It is expected to get the focus
  // back once the focused message is gone.
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  await expect
    .poll(() => screen.container.querySelector('[aria-live="polite"]'))
    .toHaveTextContent('Success Saved');

  // The quotation marks in this id would break the attribute selector that finds the message if
  // they were not escaped.
  const lost = message('Lost "A1"', { ariaRole: 'alert' });
  const failed = message('Failed', { ariaRole: 'alert' });
  const focused = () => document.activeElement?.textContent;
  await screen.rerender(list([lost]));
  expect(focused()).toBe('Lost "A1"');
  await screen.rerender(list([failed, lost]));
  // Waits a frame, so that a focus put off until then would show up in the next expectation.
  await new Promise(requestAnimationFrame);
  expect(focused()).toBe('Lost "A1"');

  // It has come up again, which is news.
  vi.setSystemTime(Date.now() + 2000);
  // The empty list is needed in between: an id that was there in the last render is known, and its
  // message would not count as new.
  await screen.rerender(list([]));
  await expect.element(field).toHaveFocus();
  field.remove();
  await screen.rerender(list([lost]));
  await expect.poll(focused).toBe('Lost "A1"');
});

test('a stack shows its first message, counts all, and opens by keyboard', async () => {
  // The date runs ten seconds ahead, so a pause that an earlier test has started on this page is
  // over and the first message can take the focus.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10_000 });
  const items = [message('Offline', { type: 'error' }), message('Saved'), message('Updated')];
  const stack = (shown: FlashbarItem[]) => (
    <Flashbar stackItems items={shown} i18nStrings={i18nStrings} />
  );
  const screen = await render(stack(items));
  await expectAccessible(screen.container);
  const root = screen.container.firstElementChild;
  const listItems = () =>
    screen
      .getByRole('listitem')
      .elements()
      .map((it) => it.textContent);
  const isMoving = () => !!byKey(screen.container, 'animation-running');
  expect(listItems()).toEqual(['Offline']);
  // Three cards are drawn, yet just the first is exposed as a list item while the stack is closed.
  expect(allByKey(screen.container, 'item')).toHaveLength(3);
  // One error, no warning, no success, two info because "Saved" and "Updated" have no type, and
  // none in progress.
  expect(allByKey(screen.container, 'count-number').map((it) => it.textContent)).toEqual([
    '1',
    '0',
    '0',
    '2',
    '0',
  ]);

  const button = screen.getByRole('button', { name: 'Show all' });
  await expect.element(button).toHaveAttribute('aria-expanded', 'false');
  await userEvent.keyboard('{Tab}{Enter}');
  expect(isMoving()).toBe(true);
  expect(listItems()).toEqual(['Offline', 'Saved', 'Updated']);
  await expect.poll(() => document.activeElement?.textContent).toBe('Offline');
  await expect.poll(isMoving).toBe(false);
  await expectAccessible(screen.container);

  await button.click();
  expect(listItems()).toEqual(['Offline']);
  // Opening and closing render the stack again without a second "render" report.
  expect(report.mock.calls.map(([type]) => type)).toEqual(['render', 'expand', 'collapse']);

  await button.click();
  // The stack is open while it shrinks. Two messages still have a bar, while one alone loses the
  // bar and the open state with it.
  await screen.rerender(stack(items.slice(0, 2)));
  expect(root?.className).toMatch(/qorui_short-list_/);
  await screen.rerender(stack(items.slice(0, 1)));
  expect(root?.className).not.toMatch(/qorui_(collapsible|expanded)_/);
  expect(button.query()).toBeNull();
});
