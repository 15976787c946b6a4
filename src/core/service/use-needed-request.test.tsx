/*
 * Checks when `useNeededRequest` asks again: after a lost call, but not after a refusal, a newer
 * call or an unmount. `send` stands for the service and records each attempt, and faked timeouts
 * let the waits of 5 s pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { ApiError } from './errors.ts';
import { ApiTargets } from './targets.ts';
import { useNeededRequest } from './use-needed-request.ts';

const lost = new ApiError('no-response', 'No network');
const refused = new ApiError('response', 'Not yours', { status: 403 });

/** What is asked for, and how it ends. */
const send = vi.fn<(name: string) => Promise<string>>();
const createRequest = (name: string) => ({
  target: ApiTargets.GET_PROJECT,
  doRequest: async () => ({ data: await send(name), headers: {} }),
  // Does nothing, so a call that was replaced still ends by its own failure and not by being
  // cancelled.
  cancel: () => {},
});

beforeEach(() => {
  send.mockReset();
  // Only `setTimeout` is faked; other timers stay real.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
});
afterEach(() => {
  vi.useRealTimers();
});

test('what gets lost is asked for until it arrives', async () => {
  const { result } = await renderHook(() => useNeededRequest(createRequest));
  send.mockRejectedValueOnce(lost).mockRejectedValueOnce(lost).mockResolvedValue('The rights');
  const answer = result.current('rights');
  // Two lost attempts cost two waits of 5000 ms, so the third is made just within this time.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await answer).toBe('The rights');
  expect(send).toHaveBeenCalledTimes(3);
});

test('what is refused is not asked for again', async () => {
  const { result } = await renderHook(() => useNeededRequest(createRequest));
  send.mockRejectedValue(refused);
  await expect(result.current('rights')).rejects.toBe(refused);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(send).toHaveBeenCalledOnce();
});

test('nor is what nobody waits for any longer', async () => {
  const { result, unmount } = await renderHook(() => useNeededRequest(createRequest));
  send.mockRejectedValue(lost);
  // The expectation is attached at once, because the call rejects while the timers advance and
  // would otherwise count as unhandled.
  const first = expect(result.current('hall A')).rejects.toBe(lost);
  const second = expect(result.current('hall B')).rejects.toBe(lost);
  // After this wait only `hall B` is sent again, as it took the place of `hall A`. The unmount
  // then ends `hall B` too, before a third attempt.
  await vi.advanceTimersByTimeAsync(5000);
  await unmount();
  await vi.advanceTimersByTimeAsync(5000);
  await Promise.all([first, second]);
  expect(send.mock.calls).toEqual([['hall A'], ['hall B'], ['hall B']]);
});
