/*
 * Drives the paged loader against a service that is answered by hand. `api` records a call when
 * the hook asks for a page, and the test then answers it, fails it or leaves it open, which puts
 * the order of events under its control. A page enters `stored` when the hook lets its held change
 * through, so what was received can be told from what reached the store. `setInterval` is spied
 * on, and tests call the refresh themselves instead of waiting for it. State follows an answer
 * with a later rendering, hence the many `waitFor`.
 */
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { ApiError } from '../../core/service/errors.ts';
import type { RequestDescriptor } from '../../core/service/execute.ts';
import { usePagedListLoader } from './use-paged-list-loader.ts';

interface Body {
  SitePath: string;
  NextToken?: string;
}

interface Answer {
  NextToken?: string;
}

interface Call {
  body: Body;
  answer: (nextToken?: string) => void;
  fail: (error?: ApiError) => void;
  isCancelled: boolean;
}

let calls: Call[];
/** The pages that have reached the store, by their tokens. */
let stored: string[];

/**
 * The executor of the promise runs at once, so the empty `answer` and `fail` are replaced before
 * the call is recorded. A promise settles once: after `cancel`, a late `answer` has no effect.
 */
function api(body: Body): RequestDescriptor<Answer> {
  const call: Call = { body, answer: () => {}, fail: () => {}, isCancelled: false };
  const answered = new Promise<Answer>((resolve, reject) => {
    call.answer = (NextToken) => resolve({ NextToken });
    call.fail = (error = new ApiError('no-response', 'Cut off')) => reject(error);
  });
  calls.push(call);
  return {
    target: 'fes:v1/List',
    async doRequest({ holdChange = (change: () => void) => change() } = {}) {
      const data = await answered;
      // The hook passes a `holdChange` that collects the changes of a run until its last page is
      // there. Without one, the change happens immediately.
      holdChange(() => stored.push(body.NextToken ?? 'first'));
      return { data, headers: {} };
    },
    cancel() {
      call.isCancelled = true;
      call.fail(new ApiError('cancelled', 'Cancelled'));
    },
  };
}

const onRequestFinished = vi.fn();

type Options = Partial<Parameters<typeof usePagedListLoader<Body, Answer>>[0]>;

/**
 * Options given to `rerender` replace the earlier ones, so `rerender({})` returns to these
 * defaults. The default `body` is a new object at each rendering; it stays the same list because
 * the hook compares its JSON text.
 */
const renderLoader = (initialProps: Options = {}) =>
  renderHook(
    (options) =>
      usePagedListLoader({ api, body: { SitePath: '/a' }, onRequestFinished, ...options }),
    { initialProps },
  );

/**
 * The length must match exactly, so this also fails when the hook has asked more often than the
 * test expects.
 */
const callAt = async (index: number) => {
  await vi.waitFor(() => expect(calls).toHaveLength(index + 1));
  return calls[index] as Call;
};

let setTimer: MockInstance<typeof setInterval>;

/** The periodic refresh, as soon as it is set. */
async function nextTimer() {
  // Finds the first long timer since the spy was last cleared. To see a later one, call
  // `setTimer.mockClear()` before it is set.
  const findTimer = () => setTimer.mock.calls.find(([, delay = 0]) => delay >= 30_000);
  const [refresh, interval] = await vi.waitUntil(findTimer);
  return { refresh: refresh as () => void, interval };
}

beforeEach(() => {
  setTimer = vi.spyOn(globalThis, 'setInterval');
  calls = [];
  stored = [];
  onRequestFinished.mockReset();
});

test('further pages come when they are asked for, one at a time', async () => {
  const { result } = await renderLoader();
  const state = () => result.current.listLoader;
  const first = await callAt(0);
  expect(first.body).toEqual({ SitePath: '/a' });
  await vi.waitFor(() => expect(state()).toMatchObject({ isLoading: true, canFetchMore: false }));
  first.answer('2');
  await vi.waitFor(() =>
    expect(state()).toMatchObject({ isLoading: false, canFetchMore: true, isHighVolume: true }),
  );

  // Not awaited, since the promise settles only after the page is answered below. `load` marks
  // itself as running before its first `await`, so the second call already finds it and returns.
  void state().fetchMore();
  void state().fetchMore();
  (await callAt(1)).answer();
  await vi.waitFor(() => expect(state()).toMatchObject({ isLoading: false, hasMore: false }));
  await state().fetchMore();
  expect(calls).toHaveLength(2);
  expect(onRequestFinished.mock.calls).toEqual([
    [{ SitePath: '/a' }, { NextToken: '2' }, false],
    [{ SitePath: '/a', NextToken: '2' }, { NextToken: undefined }, false],
  ]);
});

test('another list begins anew, and nothing is left of the one before', async () => {
  const { result, rerender } = await renderLoader();
  (await callAt(0)).answer('2');
  await vi.waitFor(() => expect(result.current.listLoader.canFetchMore).toBe(true));
  // An equal body in a new object gives the same text and must not restart the list.
  await rerender({ body: { SitePath: '/a' } });
  expect(calls).toHaveLength(1);

  void result.current.listLoader.fetchMore();
  const late = await callAt(1);
  await rerender({ body: { SitePath: '/b' } });
  const first = await callAt(2);
  expect(late.isCancelled).toBe(true);
  expect(first.body).toEqual({ SitePath: '/b' });
  // Progress is kept together with the text of its body. That of "/a" no longer counts, although
  // "/b" has not answered yet.
  expect(result.current.listLoader).toMatchObject({
    isLoading: true,
    hasMore: false,
    isHighVolume: false,
  });
  await result.current.listLoader.fetchMore();
  expect(calls).toHaveLength(3);
});

test('a failure ends the list until the next refresh', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  const { result } = await renderLoader();
  (await callAt(0)).answer('2');
  const { refresh } = await nextTimer();
  void result.current.listLoader.fetchMore();
  (await callAt(1)).fail();
  // A failed further page clears the next token, so a table stops asking for it.
  await vi.waitFor(() => expect(result.current.listLoader.hasMore).toBe(false));
  const failed = { SitePath: '/a', NextToken: '2' };
  expect(onRequestFinished).toHaveBeenLastCalledWith(failed, undefined, false);

  refresh();
  (await callAt(2)).answer('2');
  await vi.waitFor(() => expect(result.current.listLoader.hasMore).toBe(true));
  expect(onRequestFinished).toHaveBeenLastCalledWith({ SitePath: '/a' }, { NextToken: '2' }, true);
});

test('what could not be loaded can be asked for again', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  const { result } = await renderLoader();
  const state = () => result.current.listLoader;
  (await callAt(0)).fail();
  await vi.waitFor(() => expect(state().retry).toBeDefined());
  // The very first page failed, so there is no token to go back to and `retry` reloads the list.
  state().retry?.();
  (await callAt(1)).answer('2');
  await vi.waitFor(() => expect(state().canFetchMore).toBe(true));
  expect(state().retry).toBeUndefined();

  void state().fetchMore();
  (await callAt(2)).fail();
  await vi.waitFor(() => expect(state().retry).toBeDefined());
  // Progress has lost the token by now; the failure has kept "2", and the retry asks for that page
  // alone.
  state().retry?.();
  const again = await callAt(3);
  expect(again.body.NextToken).toBe('2');
  again.answer('3');
  await vi.waitFor(() => expect(state()).toMatchObject({ canFetchMore: true, hasMore: true }));
});

test('a long list is replaced when all that was loaded is there anew', async () => {
  const { result } = await renderLoader();
  const state = () => result.current.listLoader;
  (await callAt(0)).answer('2');
  await vi.waitFor(() => expect(state().canFetchMore).toBe(true));
  void state().fetchMore();
  (await callAt(1)).answer('3');
  await vi.waitFor(() => expect(stored).toEqual(['first', '2']));
  await vi.waitFor(() => expect(state().canFetchMore).toBe(true));

  // Two pages were loaded, so the reload reads two: the first, and then the one its new token "2b"
  // names. It stops there although "3b" follows.
  result.current.forceReload();
  (await callAt(2)).answer('2b');
  const second = await callAt(3);
  expect(second.body.NextToken).toBe('2b');
  // The first page has been answered, but its change is held until the second is there.
  expect(stored).toHaveLength(2);
  expect(state()).toMatchObject({ isRefreshing: true, hasMore: true });
  second.answer('3b');
  await vi.waitFor(() => expect(stored.slice(2)).toEqual(['first', '2b']));
  await vi.waitFor(() => expect(state().canFetchMore).toBe(true));
  // Skips the two calls of the original loading. The reload reports its pages one by one, and the
  // missing token marks the first.
  const told = onRequestFinished.mock.calls.slice(2).map(([request]) => request.NextToken);
  expect(told).toEqual([undefined, '2b']);
  void state().fetchMore();
  expect((await callAt(4)).body.NextToken).toBe('3b');
});

test('a failed reload leaves the list as it was', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  const { result } = await renderLoader();
  const state = () => result.current.listLoader;
  (await callAt(0)).answer('2');
  await vi.waitFor(() => expect(state().canFetchMore).toBe(true));
  result.current.forceReload();
  (await callAt(1)).fail();
  await vi.waitFor(() => expect(onRequestFinished).toHaveBeenCalledTimes(2));
  // With a list already there, a failed reload changes neither its progress nor its next token, so
  // scrolling can go on.
  await vi.waitFor(() => expect(state()).toMatchObject({ canFetchMore: true, isLoading: false }));
  expect(stored).toEqual(['first']);
});

// The pace is chosen after the first answer: 30 seconds without a next token, an hour with one.
test.each([
  ['one page', undefined, 30_000],
  ['more than one page', '2', 3_600_000],
])('a list of %s is refreshed at its own pace', async (_, nextToken, interval) => {
  await renderLoader();
  (await callAt(0)).answer(nextToken);
  expect(await nextTimer()).toMatchObject({ interval });
});

test('a long list that fails is tried again soon, and so is another after it', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  const { rerender } = await renderLoader();
  (await callAt(0)).answer('2');
  const { refresh } = await nextTimer();
  // Forgets the hourly timer, which `nextTimer` would otherwise find first.
  setTimer.mockClear();
  refresh();
  (await callAt(1)).fail();
  // The list still counts as long, but the long interval also requires that a first page has
  // arrived.
  expect(await nextTimer()).toMatchObject({ interval: 30_000 });

  setTimer.mockClear();
  await rerender({ body: { SitePath: '/b' } });
  (await callAt(2)).fail();
  expect(await nextTimer()).toMatchObject({ interval: 30_000 });
});

test('news are looked for in the background, a failure is not', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  const { result } = await renderLoader();
  const isRefreshing = () => result.current.listLoader.isRefreshing;
  const loadAgain = async (index: number) => {
    result.current.forceReload();
    const call = await callAt(index);
    await vi.waitFor(() => expect(result.current.listLoader.isLoading).toBe(true));
    return call;
  };
  // Without this wait, `loadAgain` could take the previous load's `isLoading` for its own.
  const end = () => vi.waitFor(() => expect(result.current.listLoader.isLoading).toBe(false));
  (await callAt(0)).fail();
  await end();

  const retry = await loadAgain(1);
  // Nothing was loaded before, so this counts as loading and not as refreshing. The successful
  // retry leaves progress behind, which makes the next reload a refresh.
  expect(isRefreshing()).toBe(false);
  retry.answer();
  await end();
  await loadAgain(2);
  expect(isRefreshing()).toBe(true);
});

test('what was asked before a change is dropped, and the list is loaded once more', async () => {
  const { result } = await renderLoader();
  const outdated = await callAt(0);
  result.current.forceReload();
  expect(outdated.isCancelled).toBe(true);
  const next = await callAt(1);
  // The cancelled load finds that it is outdated and returns before it could reset the loading
  // state or report anything.
  expect(result.current.listLoader.isLoading).toBe(true);
  next.answer();
  await vi.waitFor(() => expect(result.current.listLoader.isLoading).toBe(false));
  expect(onRequestFinished).toHaveBeenCalledOnce();
});

test('a list that is switched off asks for nothing, and loads when it is switched on', async () => {
  // With an interval of 5 ms, the wait of 20 ms below leaves time for several refreshes, had a
  // timer led to a request.
  const { result, rerender } = await renderLoader({ isDisabled: true, refreshInterval: 5 });
  result.current.forceReload();
  await result.current.listLoader.fetchMore();
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(calls).toEqual([]);
  // `isDisabled` is among the values that restart the refresh, so switching it off loads at once.
  await rerender({});
  expect(calls).toHaveLength(1);
});
