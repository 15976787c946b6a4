/*
 * Checks the request plugins, with a mock in the place of the page's `fetch` and with the
 * XMLHttpRequest of the test environment. Each test makes a plugin, loads it through `loadPlugin`
 * and then looks at the events gathered, at what was sent on or at what the caller got back. The
 * mock is set before the plugin is loaded, so that the plugin's wrapper lies on top of it. Where a
 * request gives both events, the trace comes before the HTTP event.
 */
import { afterEach, beforeEach, expect, type Mock, test, vi } from 'vitest';
import { testConfig } from '../testing.ts';
import { FetchPlugin } from './fetch-plugin.ts';
import type { HttpPlugin } from './http-plugin.ts';
import { loadPlugin } from './testing.ts';
import { XhrPlugin } from './xhr-plugin.ts';

/**
 * Shared so that `afterEach` can disable it. Each test must assign it, or the plugin of the test
 * before would be disabled again while its own stays loaded.
 */
let plugin: HttpPlugin;
let pageFetch: Mock<typeof fetch>;
/**
 * Taken before a mock replaces it, so that `afterEach` can put it back.
 */
const originalFetch = window.fetch;

beforeEach(() => {
  pageFetch = vi.fn();
  window.fetch = pageFetch;
});
afterEach(() => {
  plugin.disable();
  window.fetch = originalFetch;
});

// Each row holds a status, the marks expected on the segment as well as its subsegment, and
// whether an HTTP event is due. A 200 gives a trace alone, because `recordAllRequests` is false by
// default.
test.each([
  [200, {}, false],
  [404, { error: true }, true],
  [429, { throttle: true }, true],
  [503, { fault: true }, true],
])('an answer %d makes a trace marked %o', async (status, outcome, isReported) => {
  plugin = new FetchPlugin();
  const { events } = loadPlugin(plugin);
  // A Response made by hand has no Content-Length unless it is given. The text '4' is expected in
  // the trace as the number 4.
  const answer = new Response('body', { status, headers: { 'Content-Length': '4' } });
  pageFetch.mockResolvedValue(answer);

  expect(await fetch('https://api.example/path', { method: 'PUT' })).toBe(answer);

  const [trace, http] = events;
  expect(trace?.details).toMatchObject({
    ...outcome,
    subsegments: [
      {
        ...outcome,
        name: 'api.example',
        http: {
          request: { method: 'PUT', url: 'https://api.example/path', traced: true },
          response: { status, content_length: 4 },
        },
      },
    ],
  });
  // For the 200 there is no second event, so `http` is undefined and so is what is compared.
  expect(http?.details).toEqual(
    isReported
      ? {
          version: '1.0.0',
          request: { method: 'PUT', url: 'https://api.example/path' },
          response: { status, statusText: '' },
          trace_id: trace?.details.trace_id,
          segment_id: trace?.details.subsegments[0].id,
        }
      : undefined,
  );
});

test('a failure reaches the caller as it was, and is reported', async () => {
  plugin = new FetchPlugin();
  const { events } = loadPlugin(plugin);
  const failure = new TypeError('no network');
  pageFetch.mockRejectedValue(failure);

  await expect(fetch(new Request('/path', { method: 'POST', body: '' }))).rejects.toBe(failure);

  expect(events.map(({ type }) => type)).toEqual(['nyvel_trace_event', 'http_event']);
  // The path is relative, so the request goes to the page's own host, which names the subsegment.
  expect(events[0]?.details.subsegments[0]).toMatchObject({
    name: window.location.hostname,
    fault: true,
    cause: { exceptions: [{ type: 'TypeError', message: 'no network' }] },
  });
  expect(events[1]?.details).toMatchObject({
    request: { method: 'POST' },
    error: { type: 'TypeError', message: 'no network' },
  });
});

test('the trace header joins those of the caller, whose records stay as they are', async () => {
  plugin = new FetchPlugin({ addNyvelTraceIdHeader: true });
  const { events } = loadPlugin(plugin);
  pageFetch.mockResolvedValue(new Response());
  const init = { headers: new Headers({ accept: 'text/plain' }) };
  await fetch('/path', init);
  // Without any `init`, `addTraceHeader` has to start from empty headers.
  await fetch('/path');

  // Reads what the mock was called with, which is what would have gone out. A new Headers takes a
  // record, a Headers object or undefined alike.
  const [first, second] = pageFetch.mock.calls.map(([, sent]) => new Headers(sent?.headers));
  const { trace_id, subsegments } = events[0]?.details ?? {};
  expect(Object.fromEntries(first ?? [])).toEqual({
    accept: 'text/plain',
    'x-hxqn-trace-id': `Root=${trace_id};Parent=${subsegments[0].id};Sampled=1`,
  });
  expect(second?.has('x-hxqn-trace-id')).toBe(true);
  // The same `init` was passed to `fetch`, so a header set in place would show up here.
  expect([...init.headers.keys()]).toEqual(['accept']);
});

test('the trace header leaves a request its own rules, and the object as it was', async () => {
  plugin = new FetchPlugin({ addNyvelTraceIdHeader: true });
  loadPlugin(plugin);
  pageFetch.mockResolvedValue(new Response());
  const headers = { accept: 'text/plain' };
  const request = new Request('/path', { headers, referrerPolicy: 'no-referrer' });
  await fetch(request);

  // Built from all the arguments of the call, as the browser would do, so that an `init` passed
  // beside the request would have its effect on the referrer policy, too.
  const sent = new Request(...(pageFetch.mock.calls[0] as Parameters<typeof fetch>));
  expect(sent.referrerPolicy).toBe('no-referrer');
  expect([...sent.headers.keys()]).toEqual(['accept', 'x-hxqn-trace-id']);
  expect([...request.headers.keys()]).toEqual(['accept']);
});

// The two cases fail at different times. `getSession` throws inside `watch`, so the request is
// sent unwatched; `record` throws only when the outcome is already there.
test.each(['record', 'getSession'])('a request goes its way when "%s" fails', async (name) => {
  // `attempt` logs what it catches, which would fill the output of the tests.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  plugin = new FetchPlugin();
  loadPlugin(plugin, {
    [name]: () => {
      throw new Error('no storage');
    },
  });
  const answer = new Response('', { status: 500 });
  const failure = new TypeError('no network');
  pageFetch.mockResolvedValueOnce(answer).mockRejectedValueOnce(failure);
  expect(await fetch('/path')).toBe(answer);
  await expect(fetch('/path')).rejects.toBe(failure);
});

test('a reason without a text reaches the caller, and is reported', async () => {
  plugin = new FetchPlugin();
  const { events } = loadPlugin(plugin);
  // Without a prototype there is no `toString`, so `String(reason)` would throw.
  // `buildJsErrorEvent` reads only its properties and falls back on 'error' and 'undefined' for
  // the missing name and message.
  const reason = Object.create(null);
  pageFetch.mockRejectedValue(reason);
  expect(await fetch('/path').catch((failure) => failure)).toBe(reason);
  expect(events.map(({ type }) => type)).toEqual(['nyvel_trace_event', 'http_event']);
});

test('a fetch that fails at once does so for the caller, too, and is reported', () => {
  plugin = new FetchPlugin();
  const { events } = loadPlugin(plugin);
  const failure = new Error('blocked');
  pageFetch.mockImplementation(() => {
    throw failure;
  });
  // Not awaited on purpose: the error must be thrown by the call itself, and a rejected promise
  // would not satisfy `toThrow`.
  expect(() => fetch('/path')).toThrow(failure);
  expect(events.map(({ type }) => type)).toEqual(['nyvel_trace_event', 'http_event']);
});

test('traces leave half of the room of a session to errors', async () => {
  plugin = new FetchPlugin();
  const { events } = loadPlugin(plugin, {
    config: testConfig({ enableNyvel: true, sessionEventLimit: 200 }),
    // 100 of 200 is exactly half, the first count at which `isHalfUsed` holds. The trace is
    // dropped, while the HTTP event is not subject to that check.
    getSession: () => ({ sessionId: 'session', record: true, eventCount: 100 }),
  });
  pageFetch.mockResolvedValue(new Response('', { status: 503 }));
  await fetch('https://api.example/path');
  expect(events.map(({ type }) => type)).toEqual(['http_event']);
});

test('a request that belongs to a trace begins none', async () => {
  // Successful requests must be recorded here, or the 200 would leave no event in which to see the
  // ids.
  plugin = new FetchPlugin({ recordAllRequests: true });
  const { events } = loadPlugin(plugin);
  pageFetch.mockResolvedValue(new Response());
  const headers = { 'X-Hxqn-Trace-Id': 'Root=1-a-b;Parent=c;Sampled=1' };
  await fetch(new Request('/path', { headers }));
  expect(events).toMatchObject([
    { type: 'http_event', details: { trace_id: '1-a-b', segment_id: 'c' } },
  ]);
});

test('requests for credentials, and those of sessions out of the sample, leave no trace', async () => {
  plugin = new FetchPlugin();
  // Without a session no trace begins, so an HTTP event is the one sign that a URL is watched. The
  // three hosts end in a slash, in nothing and in a port, and the exclusions must match each;
  // '/path' then shows that the plugin is at work.
  const { events } = loadPlugin(plugin, { getSession: () => undefined });
  pageFetch.mockResolvedValue(new Response('', { status: 500 }));
  await fetch('https://jxt.eu.skeinlog.example/');
  await fetch('https://zephyd-identity.us.skeinlog.example');
  await fetch('https://jxt.eu.skeinlog.example:443?Action=x');
  expect(events).toEqual([]);
  await fetch('/path');
  expect(events.map(({ type }) => type)).toEqual(['http_event']);
});

/** Sends a request and waits until it has ended, however it does. */
function sendXhr(url: string, act: (request: XMLHttpRequest) => void = () => {}) {
  return new Promise<void>((resolve) => {
    const request = new XMLHttpRequest();
    // The loadend event follows load, error and abort alike, so the promise settles in each case.
    request.addEventListener('loadend', () => resolve());
    request.open('GET', url);
    request.send();
    // Runs after `send`, so that an abort meets a request under way.
    act(request);
  });
}

test('requests of the older kind are reported when they fail, are given up or take too long', async () => {
  plugin = new XhrPlugin();
  const { events } = loadPlugin(plugin);
  await sendXhr('/');
  // Nothing is expected to listen on this port, which makes it a network error.
  await sendXhr('http://localhost:1/');
  await sendXhr('/', (request) => request.abort());

  const outcomes = events.map(({ type, details }) =>
    type === 'http_event' ? details.error : details.subsegments[0].cause?.exceptions[0],
  );
  const network = { type: 'XMLHttpRequest error', message: '0' };
  const abort = { type: 'XMLHttpRequest abort' };
  // Three requests give five entries: the good one only a trace without a cause, the other two a
  // trace and then an HTTP event each.
  expect(outcomes).toEqual([
    undefined,
    network,
    expect.objectContaining(network),
    abort,
    expect.objectContaining({ ...abort, message: 'XMLHttpRequest abort' }),
  ]);
});

test('a request object that is used again at its end tells of both requests', async () => {
  plugin = new XhrPlugin({ recordAllRequests: true });
  const { events } = loadPlugin(plugin);
  const request = new XMLHttpRequest();
  const send = (url: string) => {
    request.open('GET', url);
    request.send();
  };
  await new Promise<void>((resolve) => {
    request.onload = () => {
      // The handler is replaced before the second request is sent, or each load would send another
      // one without end.
      request.onload = () => resolve();
      send('/?second');
    };
    send('/?first');
  });
  // The promise resolves in the page's own load handler, when the plugin need not have recorded
  // yet. Four events are a trace and an HTTP event for each request.
  await vi.waitFor(() => expect(events).toHaveLength(4));
  const requests = events.filter(({ type }) => type === 'http_event');
  expect(requests.map(({ details }) => [details.request.url, details.response.status])).toEqual([
    ['/?first', 200],
    ['/?second', 200],
  ]);
});

test('a plugin that is disabled leaves the methods as it found them', () => {
  const { open, send } = XMLHttpRequest.prototype;
  plugin = new XhrPlugin();
  loadPlugin(plugin);
  // Shows that the method was patched at all; otherwise the last check would hold even for a
  // plugin that does nothing.
  expect(XMLHttpRequest.prototype.open).not.toBe(open);
  plugin.disable();
  expect(XMLHttpRequest.prototype).toMatchObject({ open, send });
});
