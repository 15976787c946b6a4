/*
 * Drives the throttle on a fake clock that also stands behind its animation frames. Each test
 * gives every call its own number, so the recorded arguments show which calls ran and which were
 * replaced or dropped.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { throttleByAnimationFrame } from './throttle.ts';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test('the first call runs at once, then the latest one when the interval is over', () => {
  const run = vi.fn();
  const throttled = throttleByAnimationFrame(run, 100);
  throttled(1);
  throttled(2);
  throttled(3);
  expect(run.mock.calls).toEqual([[1]]);
  // Frames at 96 ms and before come too early and only ask for another; the one at 112 ms runs the
  // latest call, 3.
  vi.advanceTimersByTime(90);
  expect(run.mock.calls).toEqual([[1]]);
  vi.advanceTimersByTime(30);
  expect(run.mock.calls).toEqual([[1], [3]]);
  vi.advanceTimersByTime(1000);
  throttled(4);
  expect(run).toHaveBeenCalledTimes(2);
  // Once the first call has run, later ones wait for a frame even when the interval is long over.
  vi.advanceTimersByTime(20);
  expect(run.mock.lastCall).toEqual([4]);
});

test('without a trailing run an early call is dropped', () => {
  const run = vi.fn();
  const throttled = throttleByAnimationFrame(run, 100, { trailing: false });
  throttled(1);
  throttled(2);
  vi.advanceTimersByTime(1000);
  expect(run.mock.calls).toEqual([[1]]);
});

test('after cancel nothing waits, and the next call runs at once', () => {
  const run = vi.fn();
  const throttled = throttleByAnimationFrame(run, 100);
  throttled(1);
  throttled(2);
  throttled.cancel();
  vi.advanceTimersByTime(1000);
  expect(run.mock.calls).toEqual([[1]]);
  throttled(3);
  expect(run.mock.calls).toEqual([[1], [3]]);
});
