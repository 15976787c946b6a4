/*
 * Checks the events that components hand to their owners: plain ones, cancelable ones that pass
 * the handler's wishes on to the click behind them, and the test for clicks that follow a link.
 */
import { expect, test, vi } from 'vitest';
import { emitCancelableEvent, emitEvent, isPlainPrimaryClick } from './events.ts';

test('a handler of a plain event gets no detail and no say', () => {
  // The handler may call preventDefault on a plain event, but emitEvent neither reads nor returns
  // the outcome.
  const handler = vi.fn((event) => event.preventDefault());
  emitEvent(handler);
  expect(handler.mock.lastCall?.[0]).toMatchObject({ detail: null, cancelable: false });
});

test.each([
  { does: 'nothing', prevented: 0, stopped: 0 },
  { does: 'preventDefault', prevented: 1, stopped: 0 },
  { does: 'stopPropagation', prevented: 0, stopped: 1 },
] as const)('a handler that does $does does it to the click', ({ does, prevented, stopped }) => {
  const click = { preventDefault: vi.fn(), stopPropagation: vi.fn() };
  const isPrevented = emitCancelableEvent(
    (event) => {
      if (does !== 'nothing') event[does]();
      expect(event.detail).toEqual({ href: '#/assets' });
    },
    { href: '#/assets' },
    click,
  );
  expect(isPrevented).toBe(prevented === 1);
  expect(click.preventDefault).toHaveBeenCalledTimes(prevented);
  expect(click.stopPropagation).toHaveBeenCalledTimes(stopped);
});

const noKeys = { ctrlKey: false, altKey: false, shiftKey: false, metaKey: false };

// A missing button counts as the primary one, since just a button other than 0 rules a click out.
test.each([
  [{ ...noKeys, button: 0 }, true],
  [noKeys, true],
  [{ ...noKeys, button: 1 }, false],
  [{ ...noKeys, button: 0, shiftKey: true }, false],
  [undefined, false],
])('%o follows a link in this window: %s', (click, isPlain) => {
  expect(isPlainPrimaryClick(click)).toBe(isPlain);
});
