/*
 * Checks the timing of the hooks and of the debounced call: which render's value or function is
 * seen, and how often something runs. Order is recorded in arrays, log and seen, that effects fill
 * while components render again and unmount.
 */
import { StrictMode, useLayoutEffect } from 'react';
import { expect, test, vi } from 'vitest';
import { render, renderHook } from 'vitest-browser-react';
import { debounceCall, useLatestCallback } from './callbacks.ts';
import { useEffectOnUpdate, usePreviousValue } from './effects.ts';

test('an effect on update waits for a change, in development too', async () => {
  const log: string[] = [];
  // StrictMode runs the first effect twice. Both runs find the dependencies equal to those
  // remembered, so nothing is logged until step becomes 2.
  const { rerender, unmount } = await renderHook(
    (step) =>
      useEffectOnUpdate(() => {
        log.push(`show ${step}`);
        return () => {
          log.push(`leave ${step}`);
        };
      }, [step]),
    { initialProps: 1, wrapper: StrictMode },
  );
  await rerender(1);
  expect(log).toEqual([]);
  await rerender(2);
  await rerender(3);
  await unmount();
  expect(log).toEqual(['show 2', 'leave 2', 'show 3', 'leave 3']);
});

test('the previous value is that of the render before', async () => {
  const { result, rerender } = await renderHook((value) => usePreviousValue(value), {
    initialProps: 'ALARM',
  });
  // The ref is read while rendering and written in an effect afterwards, so each render sees the
  // value before its own.
  expect(result.current).toBeUndefined();
  await rerender('HEALTHY');
  expect(result.current).toBe('ALARM');
});

test('the latest callback is one function, and new before the effects of children', async () => {
  const seen: [() => string, string][] = [];
  const screen = await render(<Parent site="Berlin" seen={seen} />);
  await screen.rerender(<Parent site="Lyon" seen={seen} />);
  expect(seen.map(([, answer]) => answer)).toEqual(['Berlin', 'Lyon']);
  expect(seen[1]?.[0]).toBe(seen[0]?.[0]);
});

test('calls in a row run once', () => {
  vi.useFakeTimers();
  const run = vi.fn();
  // Even with a delay of 0 the run waits for a timer, which is why nothing has run before
  // runAllTimers. The run clears the flag, so a later call schedules a second one.
  const call = debounceCall(run, 0);
  call();
  call();
  expect(run).not.toHaveBeenCalled();
  vi.runAllTimers();
  expect(run).toHaveBeenCalledOnce();
  call();
  vi.runAllTimers();
  expect(run).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

function Parent({ site, seen }: { site: string; seen: [() => string, string][] }) {
  return <Child ask={useLatestCallback(() => site)} seen={seen} />;
}

function Child({ ask, seen }: { ask: () => string; seen: [() => string, string][] }) {
  // Layout effects of a child run before those of its parent. The callback is renewed in an
  // insertion effect, earlier than both; renewed in a parent's layout effect, it would still
  // answer "Berlin" in the second render.
  useLayoutEffect(() => {
    seen.push([ask, ask()]);
  });
  return null;
}
