/*
 * Drives `useAutoRefresh` with a mocked `refresh` whose calls show which runs were made and
 * whether each was a first one. Short intervals run in real time; for long ones the tests take the
 * callback from a spied `setInterval` and call it themselves. The visibility of the page is faked
 * by a getter and an event. `AutoRefreshSwitch` is shared by the whole module, so it is reset
 * after each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { AutoRefreshSwitch, useAutoRefresh } from './use-auto-refresh.ts';

const refresh = vi.fn<(isFirstRun: boolean) => Promise<void>>();
/** For each run whether it was a first one. */
const runs = () => refresh.mock.calls.map(([isFirstRun]) => isFirstRun);

let visibility: DocumentVisibilityState;
function showPage(state: DocumentVisibilityState) {
  // Set before the event, so that a listener which reads `document.visibilityState` finds the new
  // state.
  visibility = state;
  document.dispatchEvent(new Event('visibilitychange'));
}

beforeEach(() => {
  visibility = 'visible';
  vi.spyOn(document, 'visibilityState', 'get').mockImplementation(() => visibility);
  refresh.mockReset().mockResolvedValue();
});
afterEach(() => {
  AutoRefreshSwitch.isAutoRefreshSuspended = false;
});

test('loads at once, then periodically, also after a failure', async () => {
  const print = vi.spyOn(console, 'debug').mockReturnValue();
  // The first run and the one after it fail; later ones fall back to the resolved default. The
  // retry still counts as periodic, hence `false`.
  refresh.mockRejectedValueOnce(new Error('No network')).mockRejectedValueOnce(new Error('Again'));
  const { result, unmount } = await renderHook(() => useAutoRefresh(refresh, { interval: 20 }));
  await expect.poll(() => runs().slice(0, 3)).toEqual([true, false, false]);
  expect(print).toHaveBeenCalledWith('Failed to refresh', 'No network');
  await expect.poll(() => result.current).toBe(false);

  await unmount();
  const count = refresh.mock.calls.length;
  // Three intervals of 20 ms, enough for a timer left behind to show itself.
  await new Promise((resolve) => setTimeout(resolve, 60));
  expect(refresh).toHaveBeenCalledTimes(count);
});

test('rests long after an answer, and not after a run that was missed', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  const setTimer = vi.spyOn(globalThis, 'setInterval');
  // Keeps only waits of at least 30 s, which leaves out short timers set by others. A missing
  // delay counts as 0.
  const rests = () => setTimer.mock.calls.map(([, ms]) => ms).filter((ms = 0) => ms >= 30_000);
  const runAgain = () => (setTimer.mock.lastCall as [() => void])[0]();

  // A suspended run counts as missed, so the wait is the smaller of 3,600,000 and 30,000 ms. Once
  // a run is answered the full hour applies, and the failure after it brings back 30,000.
  AutoRefreshSwitch.isAutoRefreshSuspended = true;
  await renderHook(() => useAutoRefresh(refresh, { interval: 3_600_000 }));
  await expect.poll(rests).toEqual([30_000]);
  AutoRefreshSwitch.isAutoRefreshSuspended = false;
  runAgain();
  await expect.poll(rests).toEqual([30_000, 3_600_000]);
  refresh.mockRejectedValueOnce(new Error('No network'));
  runAgain();
  await expect.poll(rests).toEqual([30_000, 3_600_000, 30_000]);
});

test('lets a run end that takes longer than the timer waits', async () => {
  const setTimer = vi.spyOn(globalThis, 'setInterval');
  await renderHook(() => useAutoRefresh(refresh, { interval: 30_000 }));
  // Later waits are 30,000 ms too, so the hook keeps this timer and `tick` stays its callback to
  // the end.
  const [tick] = await vi.waitUntil(() => setTimer.mock.calls.find(([, ms]) => ms === 30_000));
  let finish = () => {};
  refresh.mockReturnValue(new Promise((resolve) => (finish = resolve)));
  // The first tick starts a run that stays open; the second finds it in progress and is left out.
  tick();
  tick();
  expect(runs()).toEqual([true, false]);
  finish();
  // Lets the ended run lower its count of open runs first; otherwise the next tick would be left
  // out as well.
  await new Promise((resolve) => setTimeout(resolve));
  tick();
  expect(runs()).toEqual([true, false, false]);
});

test('is busy until the first run has ended, which waits for the page to be seen', async () => {
  let finish = () => {};
  refresh.mockReturnValue(new Promise((resolve) => (finish = resolve)));
  visibility = 'hidden';
  const { result } = await renderHook(() => useAutoRefresh(refresh));
  expect(refresh).not.toHaveBeenCalled();
  expect(result.current).toBe(true);
  showPage('visible');
  await expect.poll(runs).toEqual([true]);
  expect(result.current).toBe(true);
  finish();
  await expect.poll(() => result.current).toBe(false);
  showPage('hidden');
  // Gives React a frame to render the hidden state. If both changes fell into one render, the
  // effect would see none and would not begin anew.
  await new Promise(requestAnimationFrame);
  showPage('visible');
  await expect.poll(runs).toEqual([true, true]);
});

test('is answered once when periodic runs are off, and anew for another subject', async () => {
  const { rerender } = await renderHook(
    (asset) => useAutoRefresh(refresh, { interval: 5, enabled: false, restartOn: [asset] }),
    { initialProps: 'pump' },
  );
  // Time for several ticks of 5 ms. Each is left out, since periodic runs are off and the first
  // run was answered.
  await new Promise((resolve) => setTimeout(resolve, 30));
  expect(runs()).toEqual([true]);
  vi.spyOn(console, 'debug').mockReturnValue();
  refresh.mockRejectedValueOnce(new Error('No network'));
  await rerender('fan');
  await new Promise((resolve) => setTimeout(resolve, 30));
  // Whether a subject was answered is kept per start of the effect, so `fan` begins unanswered:
  // its first run fails, one retry succeeds, then it rests.
  expect(runs()).toEqual([true, true, false]);
});

test('leaves an open dialog in peace', async () => {
  AutoRefreshSwitch.isAutoRefreshSuspended = true;
  await renderHook(() => useAutoRefresh(refresh, { interval: 5 }));
  await new Promise((resolve) => setTimeout(resolve, 30));
  expect(refresh).not.toHaveBeenCalled();
  AutoRefreshSwitch.isAutoRefreshSuspended = false;
  // The first run was used up while suspended, so what follows comes from the timer and reports
  // `false`.
  await expect.poll(runs).toContain(false);
});
