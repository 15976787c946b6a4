/*
 * Checks how requests are written as addresses, copied and interrupted, the last with a fetch
 * function that never answers.
 */
import { expect, test, vi } from 'vitest';
import { DispatchFetchHandler } from './fetch-handlers.ts';
import { HttpRequestRecord } from './http-records.ts';
import { buildUrl } from './request-url.ts';

test('a request becomes an address, its query sorted and escaped', () => {
  const request = new HttpRequestRecord({
    protocol: 'http',
    hostname: 'host.example',
    port: 8080,
    path: 'reports',
    query: { z: "é!'()*~", list: ['b', 'a c'], none: undefined, empty: '' },
  });
  // `http` has gained its colon and `reports` its slash. The array gives one pair per element,
  // undefined leaves the bare name, and the empty string keeps its `=`.
  expect(buildUrl(request)).toBe(
    'http://host.example:8080/reports?empty=&list=b&list=a%20c&none&z=%C3%A9%21%27%28%29%2A~',
  );
});

test('a copy of a request shares nothing with it', () => {
  const request = new HttpRequestRecord({ headers: { a: '1' }, query: { b: ['2'] } });
  const copy = request.clone();
  copy.headers.a = 'changed';
  (copy.query.b as string[]).push('3');
  expect(request).toMatchObject({ headers: { a: '1' }, query: { b: ['2'] } });
  expect(HttpRequestRecord.isInstance(copy)).toBe(true);
});

test('a request that takes too long, or is given up, fails and says so', async () => {
  vi.useFakeTimers();
  const fetchFunction = vi.fn(() => new Promise<Response>(() => {}));
  const handler = new DispatchFetchHandler({ fetchFunction, requestTimeout: 500 });
  // Caught at once, because the rejection comes while the timers advance, before anything awaits
  // `late`.
  const late = handler.handle(new HttpRequestRecord()).catch((error) => error);
  const abort = new AbortController();
  const givenUp = handler
    .handle(new HttpRequestRecord(), { abortSignal: abort.signal })
    .catch((error) => error);
  // `handle` runs up to the race without a pause, so its abort listener is already in place.
  // Aborting before the clock moves makes this request fail as aborted, not as late.
  abort.abort();
  await vi.advanceTimersByTimeAsync(500);
  vi.useRealTimers();

  expect(await late).toMatchObject({
    name: 'TimeoutError',
    message: 'Request did not complete within 500 ms',
  });
  expect(await givenUp).toMatchObject({ name: 'AbortError', message: 'Request aborted' });
  await expect(
    handler.handle(new HttpRequestRecord(), { abortSignal: abort.signal }),
  ).rejects.toThrow('Request aborted');
  // The third call had an aborted signal from the start, so it never reached fetch.
  expect(fetchFunction).toHaveBeenCalledTimes(2);
});
