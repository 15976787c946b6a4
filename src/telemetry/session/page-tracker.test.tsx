/*
 * Runs a whole client, as startBuffer makes it, through page views, clicks and requests, and reads
 * the outcome from the published events and the session's page. It covers both which page views
 * are recorded and how RouteLoadTimer measures a page change. The clock is faked in every test, so
 * a measured duration can be compared with an exact number. Tests of the measurement begin on a
 * landing page and then move time forward step by step.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { TelemetryConfig } from '../config.ts';
import { startBuffer } from '../testing.ts';

const ROUTE_CHANGE = 'com.hexmar.rum.performance_navigation_event';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

/** A client on its landing page, two seconds old. */
function landOnPage(settings: Partial<TelemetryConfig> = {}) {
  const { buffer, events } = startBuffer(settings);
  buffer.recordPageView('/landing');
  vi.advanceTimersByTime(2000);
  return {
    buffer,
    events,
    // Filters anew at each call, so a test can ask before and after time has passed.
    routeChanges: () =>
      events.filter(({ type }) => type === ROUTE_CHANGE).map(({ details }) => details),
  };
}

/**
 * The timer listens for mousedown, not for click, so this is the event that sets
 * latestInteractionTime.
 */
const click = () => document.body.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }));

test('a page view is recorded once, and every later event names its page', () => {
  const { buffer, events } = startBuffer();
  document.title = 'Pumps';
  const view = {
    pageId: '/pumps',
    pageTags: ['list'],
    pageAttributes: { site: 'north', title: 'x' },
  };
  buffer.recordPageView(view);
  buffer.recordPageView('/pumps');
  buffer.recordEvent('a', {});
  // The first event is the start of the session. The second call with the same page id adds
  // nothing.
  expect(events.slice(1).map(({ details }) => details)).toEqual([
    { version: '1.0.0', pageId: '/pumps' },
    {},
  ]);
  // The title given with the view loses to the document's own, because collectAttributes spreads
  // pageAttributes first.
  expect(events.at(-1)?.metadata).toMatchObject({
    pageId: '/pumps',
    pageTags: ['list'],
    site: 'north',
    title: 'Pumps',
    platformType: 'web',
    version: '1.0.0',
    'qor:client': 'qrw-module',
    'qor:clientVersion': '1.15.0',
  });
});

test('a page change right after a click is measured from the click until the page is at rest', async () => {
  const { buffer, routeChanges } = landOnPage();
  const clicked = Date.now();
  click();
  // 999 ms is still within the limit of 1000, so the page begins at the click and not at its own
  // call.
  vi.advanceTimersByTime(999);
  buffer.recordPageView('/next');
  expect(buffer.getSession()?.page).toMatchObject({ pageId: '/next', start: clicked });

  // The new paragraph arrives 1059 ms after the click and restarts the 100 ms of rest. The check
  // therefore succeeds at 1159, but the duration ends at the last change, 1059. The async advance
  // also lets the MutationObserver's callback run.
  await vi.advanceTimersByTimeAsync(60);
  document.body.append(document.createElement('p'));
  await vi.advanceTimersByTimeAsync(99);
  expect(routeChanges()).toEqual([]);
  await vi.advanceTimersByTimeAsync(1);
  expect(routeChanges()).toEqual([
    {
      version: '1.0.0',
      initiatorType: 'route_change',
      navigationType: 'navigate',
      startTime: clicked,
      duration: 1059,
    },
  ]);
});

test('a page change long after the last click begins by itself, and ends the measurement before it', async () => {
  const { buffer, routeChanges } = landOnPage({ routeChangeComplete: 5000 });
  click();
  buffer.recordPageView('/next');
  // One millisecond over the limit: the page starts now, and stopTiming clears the check that was
  // due 5000 ms after the first page change.
  vi.advanceTimersByTime(1001);
  buffer.recordPageView('/by-itself');
  expect(buffer.getSession()?.page?.start).toBe(Date.now());
  await vi.advanceTimersByTimeAsync(20_000);
  expect(routeChanges()).toEqual([]);
});

test('requests hold the measurement, also those that the click sent before the page changed', async () => {
  // Stubbed before the client is built: a spy set later would replace the timer's wrapper instead
  // of being called by it.
  vi.spyOn(XMLHttpRequest.prototype, 'send').mockReturnValue();
  let answer = (_: Response) => {};
  vi.spyOn(window, 'fetch').mockReturnValue(new Promise((resolve) => (answer = resolve)));
  const { buffer, routeChanges } = landOnPage();
  const request = new XMLHttpRequest();
  click();
  request.send();
  // The request is already in ongoingRequests, so this send passes straight through and one
  // loadend is enough to release it.
  request.send();
  buffer.recordPageView('/next');
  const answered = fetch('/data');

  await vi.advanceTimersByTimeAsync(500);
  request.dispatchEvent(new ProgressEvent('loadend'));
  // The XHR ended at 500 ms, but the open fetch still makes each check return early. Its answer at
  // 1000 ms sets the end of the measurement.
  await vi.advanceTimersByTimeAsync(500);
  expect(routeChanges()).toEqual([]);
  const response = new Response();
  answer(response);
  expect(await answered).toBe(response);
  await vi.advanceTimersByTimeAsync(100);
  expect(routeChanges()).toMatchObject([{ duration: 1000 }]);
});

test('a page that does not come to rest in time is not measured', async () => {
  vi.spyOn(window, 'fetch').mockReturnValue(new Promise(() => {}));
  const { buffer, routeChanges } = landOnPage();
  click();
  buffer.recordPageView('/next');
  void fetch('/stream');
  await vi.advanceTimersByTimeAsync(10_000);
  // No timer left means that the timeout has cleared the periodic check as well.
  expect(vi.getTimerCount()).toBe(0);
  expect(routeChanges()).toEqual([]);
});

test('requests that fail at once fail as ever, and hold nothing', async () => {
  const failure = new Error('blocked');
  vi.spyOn(window, 'fetch')
    .mockImplementationOnce(() => {
      throw failure;
    })
    .mockRejectedValueOnce(failure);
  const { buffer, routeChanges } = landOnPage();
  click();
  buffer.recordPageView('/next');
  expect(() => fetch('/a')).toThrow(failure);
  await expect(fetch('/b')).rejects.toBe(failure);
  // An unopened request throws in send, and the wrapper must take it out of the set again. If one
  // of the three failures stayed counted, no route change would be recorded below.
  expect(() => new XMLHttpRequest().send()).toThrow(/InvalidStateError|must be OPENED/);
  await vi.advanceTimersByTimeAsync(100);
  expect(routeChanges()).toHaveLength(1);
});
