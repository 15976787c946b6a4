/*
 * Checks the states that `useRequest` goes through, and which failures of repeated calls reach the
 * user. Most tests use a hand-made request whose promise they settle through `service`, by the
 * name of the call. The last one sends real requests to the test service and counts the messages
 * in the store, because there the hook has to pass its last failure on to the request.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { renderHook } from 'vitest-browser-react';
import { removeAlert } from '../store/slices/alerts.ts';
import { clearApiErrors } from '../store/slices/api-errors.ts';
import { ApiError } from './errors.ts';
import { createApiRequest } from './execute.ts';
import type { HttpResponse } from './http.ts';
import { ApiTargets } from './targets.ts';
import { createTestService } from './testing.ts';
import { useRequest } from './use-request.ts';

/** What the test lets the service answer, by the name of the call. */
let service: Record<string, { answer: (data: string) => void; fail: (error: Error) => void }>;
beforeEach(() => {
  service = {};
});

const requestNamed = ({ name }: { name: string }) => {
  let cancel = () => {};
  return {
    target: 'fes:v1/Test' as const,
    // The entry in `service` is made as soon as the request starts, within the call of the hook's
    // `doRequest`. A test can therefore settle it on the next line without waiting.
    doRequest: () =>
      new Promise<HttpResponse<string>>((resolve, reject) => {
        service[name] = { answer: (data) => resolve({ data, headers: {} }), fail: reject };
        // Once the promise is settled this has no effect, so cancelling an answered call does not
        // make it fail.
        cancel = () => reject(new ApiError('cancelled', 'canceled'));
      }),
    cancel: () => cancel(),
  };
};

const renderRequest = (initial?: { name: string }) =>
  renderHook((parameters) => useRequest(requestNamed, parameters), { initialProps: initial });

test('reports each call, and keeps the last good answer beside a failure', async () => {
  const { result } = await renderRequest();
  expect(result.current.status).toBe('INITIALIZING');

  const good = result.current.doRequest({ name: 'good' });
  await expect.poll(() => result.current.status).toBe('LOADING');
  service.good?.answer('data');
  expect(await good).toBe('data');
  await expect.poll(() => result.current.status).toBe('SUCCESS');

  const bad = result.current.doRequest({ name: 'bad' });
  service.bad?.fail(new ApiError('response', 'Refused'));
  await expect(bad).rejects.toThrow('Refused');
  await expect.poll(() => result.current.status).toBe('ERROR');
  // Each change is merged into the previous state, so the data of the good call outlive the
  // failure.
  expect(result.current).toMatchObject({ data: 'data', errorMessage: 'Refused' });
});

test('a newer call takes the place of the one before', async () => {
  const { result } = await renderRequest();
  const first = result.current.doRequest({ name: 'first' });
  const second = result.current.doRequest({ name: 'second' });
  await expect(first).rejects.toThrow('canceled');
  // The first call fails after it was replaced, and a call that is no longer the latest may not
  // change the status.
  await expect.poll(() => result.current.status).toBe('LOADING');
  service.second?.answer('data');
  await second;
  await expect.poll(() => result.current.status).toBe('SUCCESS');
});

test('a cancelled call stays cancelled', async () => {
  const { result } = await renderRequest();
  // With no call made yet there is nothing to cancel, and the next call must not be affected.
  result.current.cancel();
  const call = result.current.doRequest({ name: 'call' });
  service.call?.answer('too late to stop it');
  // The answer came first, so the promise still resolves. The hook has let go of the call by then,
  // and its success no longer replaces `CANCELED`.
  result.current.cancel();
  await call;
  await expect.poll(() => result.current.status).toBe('CANCELED');
});

test('calls at once with initial parameters, again when they change, and ends with the screen', async () => {
  const { result, rerender, unmount } = await renderRequest({ name: 'one' });
  expect(result.current.status).toBe('LOADING');
  // A new object with the same content. The hook compares parameters as JSON text, so no second
  // call is made.
  await rerender({ name: 'one' });
  service.one?.answer('1');
  await expect.poll(() => result.current.data).toBe('1');

  await rerender({ name: 'two' });
  expect(Object.keys(service)).toEqual(['one', 'two']);
  const last = result.current.doRequest({ name: 'three' });
  await unmount();
  await expect(last).rejects.toThrow('canceled');
});

test('of failures that go on the user hears once, but of each refusal', async () => {
  const { store, answerWith, signIn } = await createTestService();
  signIn();
  const { result } = await renderHook(() =>
    useRequest((body: { Id: string }) => createApiRequest({ target: ApiTargets.GET_ASSET, body })),
  );
  /** Without a status the connection is cut. */
  const toldAfter = async (Id: string, status: number, type = '') => {
    // Messages of earlier calls are removed first, so the sum below is what this call alone has
    // added.
    for (const { key } of store.getState().alerts) store.dispatch(removeAlert(key));
    store.dispatch(clearApiErrors());
    answerWith(() => (status ? { status, headers: { 'x-hxqn-errortype': type } } : undefined));
    // The call rejects for every failure; here only what the user is told matters.
    await result.current.doRequest({ Id }).catch(() => {});
    const { alerts, apiErrors } = store.getState();
    return alerts.length + apiErrors.length;
  };

  const online = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  expect(await toldAfter('fan', 0)).toBe(0);
  online.mockReturnValue(true);
  expect(await toldAfter('fan', 500)).toBe(1);
  // The same question failed just before with a 500, so this 502 counts as the same trouble going
  // on.
  expect(await toldAfter('fan', 502)).toBe(0);
  // The message of a lost connection goes when it is back.
  online.mockReturnValue(false);
  expect(await toldAfter('fan', 0)).toBe(0);
  online.mockReturnValue(true);
  // The failure before this one is now the cut connection, so the 502 is news again.
  expect(await toldAfter('fan', 502)).toBe(1);
  expect(await toldAfter('fan', 400, 'ThrottlingException')).toBe(1);
  // Throttling is told once and then kept quiet while it lasts, unlike the refusals below, which
  // are told each time.
  expect(await toldAfter('fan', 400, 'ThrottlingException')).toBe(0);
  expect(await toldAfter('fan', 403, 'AccessDeniedException')).toBe(1);
  expect(await toldAfter('fan', 403, 'AccessDeniedException')).toBe(1);
  // Another `Id` makes another question, so the failure of `fan` does not silence this one.
  expect(await toldAfter('pump', 500)).toBe(1);
  expect(await toldAfter('pump', 200)).toBe(0);
  // The success in between has cleared the remembered failure, so the same 500 is told again.
  expect(await toldAfter('pump', 500)).toBe(1);

  const visibility = vi.spyOn(document, 'visibilityState', 'get');
  // Coming back into view also clears the remembered failure. The frame after each event lets
  // React render `hidden` before `visible`; without it the hook might see no change at all.
  for (const state of ['hidden', 'visible'] as const) {
    visibility.mockReturnValue(state);
    document.dispatchEvent(new Event('visibilitychange'));
    await new Promise(requestAnimationFrame);
  }
  // Told although the same question failed the same way before the page was hidden; the repeat
  // after it is silent again.
  expect(await toldAfter('pump', 500)).toBe(1);
  expect(await toldAfter('pump', 500)).toBe(0);
});
