/*
 * Runs the dispatcher with a real event buffer, fake timers and a fetch that only records its
 * calls. startDispatcher builds the set and reads sent batches back from the request bodies. The
 * tests follow events from recording to sending: batches on the timer, limits of the buffer and
 * session, retries, switching off after failure, the beacon on a hidden page, and missing
 * credentials.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TelemetryConfig } from '../config.ts';
import type { TelemetryBatch } from '../records.ts';
import { startBuffer } from '../testing.ts';
import { TelemetryDispatcher } from './dispatcher.ts';

let dispatcher: TelemetryDispatcher;

beforeEach(() => void vi.useFakeTimers());
// disable has to run while the fake timers are in place, as its interval belongs to them. It also
// takes the listeners off the document and window, which outlive a test.
afterEach(() => {
  dispatcher?.disable();
  vi.useRealTimers();
});

function startDispatcher(settings: Partial<TelemetryConfig> = {}) {
  const fetchFunction = vi.fn(async (..._request: Parameters<typeof fetch>) => new Response());
  // Signing is off by default here, so that batches leave without credentials. The given settings
  // come last and may turn it on.
  const { buffer, config } = startBuffer({ signing: false, fetchFunction, ...settings });
  dispatcher = new TelemetryDispatcher('eu', config.endpointUrl, buffer, config);
  const record = (count: number) => {
    for (let index = 0; index < count; index += 1) buffer.recordEvent('type', { index });
  };
  const sentBatches = () =>
    fetchFunction.mock.calls.map(([, init]) => JSON.parse(String(init?.body)) as TelemetryBatch);
  return { fetchFunction, buffer, record, sentBatches };
}

function hidePage() {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden');
  document.dispatchEvent(new Event('visibilitychange', { bubbles: true }));
}

test('every few seconds the oldest events leave, a batch at a time', async () => {
  const { record, sentBatches, fetchFunction } = startDispatcher();
  // With the session start event that makes 150 events, hence batches of 100 and 50. Later ticks
  // find the buffer empty and send nothing.
  record(149);
  await vi.advanceTimersByTimeAsync(10_000);
  await vi.advanceTimersByTimeAsync(10_000);

  const batches = sentBatches();
  expect(batches.map(({ RumEvents }) => RumEvents.length)).toEqual([100, 50]);
  expect(batches[0]?.RumEvents[0]?.type).toBe('com.hexmar.rum.session_start_event');
  expect(batches[0]?.RumEvents[1]).toMatchObject({ type: 'type', details: '{"index":0}' });
  expect(Number.isInteger(batches[0]?.RumEvents[0]?.timestamp)).toBe(true);
  expect(fetchFunction.mock.calls[0]?.[0]).toBe('https://telemetry.example/appmonitors/monitor');
});

test('a full buffer drops the oldest events', () => {
  // The batch limit lies above what the buffer holds, so that one batch shows all of it. Of the
  // 250 recorded events, those numbered 50 to 249 remain.
  const { buffer, record } = startDispatcher({ sessionEventLimit: 0, batchLimit: 300 });
  record(250);
  const details = buffer.getEventBatch().map((event) => JSON.parse(event.details).index);
  expect([details.length, details[0], details.at(-1)]).toEqual([200, 50, 249]);
});

test('a session keeps its first events only, and a page that is excluded none', () => {
  const { buffer, record } = startDispatcher({ sessionEventLimit: 5 });
  record(10);
  expect(buffer.getEventBatch()).toHaveLength(5);

  // A pattern with the g flag remembers where its last match ended, so a second test of the same
  // address could miss. Two events are recorded to cover that.
  const excluded = startDispatcher({ pagesToExclude: [/^http/g] });
  excluded.record(2);
  expect(excluded.buffer.hasEvents()).toBe(false);
  expect(excluded.buffer.getSession()).toBeUndefined();
});

test('an upload that fails twice arrives at the third try', async () => {
  const { record, fetchFunction, sentBatches } = startDispatcher();
  fetchFunction
    .mockRejectedValueOnce(new TypeError('no network'))
    .mockResolvedValueOnce(new Response('', { status: 503 }));
  record(1);
  // The tick comes at 5,000 ms, the retries 2,000 and 4,000 ms after the failures, so the third
  // try is due at 11,000 ms. This stops one millisecond short of it.
  await vi.advanceTimersByTimeAsync(5000 + 2000 + 3999);
  expect(fetchFunction).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(1);
  // A retry repeats the batch under its old id.
  expect(new Set(sentBatches().map(({ BatchId }) => BatchId)).size).toBe(1);
  record(1);
  await vi.advanceTimersByTimeAsync(5000);
  // A success after retries leaves the dispatcher running, so the next tick sends again.
  expect(fetchFunction).toHaveBeenCalledTimes(4);
});

test('a service that does not answer is left alone until the client is enabled again', async () => {
  const { record, fetchFunction } = startDispatcher();
  fetchFunction.mockRejectedValue(new TypeError('no network'));
  record(1);
  await vi.advanceTimersByTimeAsync(60_000);
  // One try and two retries, after which the dispatcher has switched itself off.
  expect(fetchFunction).toHaveBeenCalledTimes(3);
  record(1);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(fetchFunction).toHaveBeenCalledTimes(3);
  // The interval is cleared as well, instead of ticking without effect.
  expect(vi.getTimerCount()).toBe(0);

  dispatcher.enable();
  await vi.advanceTimersByTimeAsync(5000);
  // The event recorded while the dispatcher was off stayed in the buffer and gives the new tick
  // something to send.
  expect(fetchFunction).toHaveBeenCalledTimes(4);
});

test('what is left when the page is hidden goes by beacon, or else by fetch', async () => {
  const { record, sentBatches } = startDispatcher();
  const sendBeacon = vi.spyOn(navigator, 'sendBeacon').mockReturnValue(true);
  record(1);
  hidePage();
  // Advancing by nothing still lets the pending promises run.
  await vi.advanceTimersByTimeAsync(0);
  expect(sendBeacon).toHaveBeenCalledOnce();
  expect(sentBatches()).toEqual([]);

  sendBeacon.mockReturnValue(false);
  record(1);
  hidePage();
  await vi.advanceTimersByTimeAsync(0);
  const refused = JSON.parse(String(sendBeacon.mock.lastCall?.[1]));
  // The fetch carries the very batch that the beacon refused, including its id.
  expect(sentBatches()).toEqual([refused]);
});

test('without credentials nothing is sent that ought to be signed', async () => {
  const { record, buffer, fetchFunction } = startDispatcher({ signing: true });
  record(1);
  await vi.advanceTimersByTimeAsync(5000);
  expect(fetchFunction).not.toHaveBeenCalled();
  // The batch is taken out of the buffer before the sender refuses it, so the event is gone, and
  // the failure stops the timer.
  expect(buffer.hasEvents()).toBe(false);
  expect(vi.getTimerCount()).toBe(0);
});
