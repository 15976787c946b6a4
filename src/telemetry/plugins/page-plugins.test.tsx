/*
 * Checks how plugins turn what happens in a page into recorded events, using real DOM elements and
 * the browser's own performance entries. Plugin tests go through loadPlugin, whose record callback
 * pushes onto an events array, so they compare that array after acting on the page. The document
 * body is shared between tests and emptied after each. Entries and mutations arrive
 * asynchronously, so some tests wait or repeat an action before they compare. The error builder
 * and the layout shift grouping are called directly with made-up input.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { DomEventPlugin } from './dom-event-plugin.ts';
import { buildJsErrorEvent } from './js-error-event.ts';
import { JsErrorPlugin } from './js-error-plugin.ts';
import { NavigationPlugin } from './navigation-plugin.ts';
import { getResourceKey, ResourceTimingPlugin } from './resource-timing-plugin.ts';
import { loadPlugin } from './testing.ts';
import { LayoutShiftWindows, measureLayoutShift } from './web-vitals.ts';

// Buttons left behind would match the "button" selector of a later test.
afterEach(() => document.body.replaceChildren());

// Each pair is a source and the fields expected of it. A bare string becomes the message, and also
// the type where the event is a plain "error". In the last pair the error's own name and line win
// over those of the event, so 7 is told and not 3.
test.each([
  [
    { type: 'error', error: 'text' },
    { type: 'text', message: 'text' },
  ],
  [
    { type: 'unhandledrejection', error: 'text' },
    { type: 'unhandledrejection', message: 'text' },
  ],
  [{ type: 'unhandledrejection' }, { type: 'unhandledrejection', message: 'undefined' }],
  [
    { message: 'Script error.', lineno: 0 },
    { type: 'undefined', message: 'Script error.', lineno: 0 },
  ],
  [
    { type: 'error', lineno: 3, error: { name: 'RangeError', message: 'm', lineNumber: 7 } },
    { type: 'RangeError', message: 'm', lineno: 7 },
  ],
])('the error %j is told as %j', (source, details) => {
  // toEqual passes over properties that are undefined, so a builder may leave such fields in
  // place.
  expect(buildJsErrorEvent(source, 1000)).toEqual({ version: '1.0.0', ...details });
});

test('an error of which nothing may be read is told as far as it goes', () => {
  // Once revoked, a proxy throws on each property read and on conversion to a string, so the
  // builder has to survive both.
  const { proxy, revoke } = Proxy.revocable({}, {});
  revoke();
  const source = { type: 'unhandledrejection', error: proxy };
  expect(buildJsErrorEvent(source, 1000)).toMatchObject({
    type: 'unhandledrejection',
    message: 'undefined',
  });
});

test('a long stack is cut', () => {
  const stackOf = (length: number) =>
    buildJsErrorEvent({ error: { stack: 's'.repeat(length) } }, 1000).stack;
  // The limit itself still fits: 1000 characters stay as they are, while 1001 become 1000 and
  // three dots.
  expect(stackOf(1000)).toBe('s'.repeat(1000));
  expect(stackOf(1001)).toBe(`${'s'.repeat(1000)}...`);
});

test('errors that nobody caught are recorded once, and none while disabled', () => {
  const plugin = new JsErrorPlugin({ ignore: (event) => event.type === 'unhandledrejection' });
  const { events } = loadPlugin(plugin);
  plugin.enable();
  // Without cancelable, preventDefault in the listener below would have no effect.
  const fail = (message: string) =>
    window.dispatchEvent(new ErrorEvent('error', { error: new Error(message), cancelable: true }));
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const handle = (event: Event) => event.preventDefault();
  // The capture flag has to be the same on removal, or the listener would stay for later tests.
  window.addEventListener('error', handle, true);
  fail('one');
  plugin.disable();
  fail('two');
  // Disabling stops the listening, while an error handed over by the program is still recorded. So
  // "two" is missing below and "three" is not.
  plugin.record('three');
  window.removeEventListener('error', handle, true);
  expect(events.map(({ details }) => details.message)).toEqual(['one', 'three']);
});

test('chosen events are recorded once each, also of elements that come later', async () => {
  const addButton = (id: string) => {
    const button = document.body.appendChild(document.createElement('button'));
    button.id = id;
    return button;
  };
  const plugin = new DomEventPlugin({ enableMutationObserver: true });
  const { events } = loadPlugin(plugin);
  // No button exists yet, so both can be found only by watching the document change.
  plugin.update([{ event: 'click', cssLocator: 'button' }]);
  plugin.enable();
  const buttons = [addButton('first'), addButton('')];
  // Mutation observers call back after the current code has run, so early clicks may go unheard
  // and are repeated. The count must be exactly two: a button recorded twice would overshoot it
  // for good.
  await vi.waitFor(() => {
    for (const button of buttons) button.click();
    expect(events).toHaveLength(2);
  });
  expect(events.map(({ details }) => details)).toEqual([
    {
      version: '1.1.0',
      event: 'click',
      element: 'BUTTON',
      elementId: 'first',
      cssLocator: 'button',
    },
    { version: '1.1.0', event: 'click', element: 'BUTTON', cssLocator: 'button' },
  ]);
  plugin.disable();
  // The button is still in the document, so an unchanged count shows that its listener is gone.
  buttons[0]?.click();
  expect(events).toHaveLength(2);
});

test('what was asked for twice, or in vain, ends with the plugin', () => {
  const button = document.body.appendChild(document.createElement('button'));
  const plugin = new DomEventPlugin();
  const { events } = loadPlugin(plugin);
  const spec = { event: 'click', element: button };
  // The same request twice must not leave a second listener that survives disable.
  plugin.update([spec, spec]);
  expect(() => plugin.update([{ event: 'click', cssLocator: '[' }])).toThrow(
    'not a valid selector',
  );
  plugin.disable();
  button.click();
  expect(events).toEqual([]);
  plugin.enable();
  button.click();
  // Enabling again brings the listener back; how many events one click gives is left open here.
  expect(events).not.toEqual([]);
  plugin.disable();
});

test('a page that has loaded already tells at once how long it took', () => {
  const [entry] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const { events } = loadPlugin(new NavigationPlugin());
  // Nothing is awaited before this, so the report has to come while the plugin loads.
  expect(events).toMatchObject([
    {
      type: 'performance_navigation_event',
      details: {
        navigationTimingLevel: 2,
        duration: entry?.duration,
        loadEventTime: expect.any(Number),
      },
    },
  ]);
});

test('a page that is still loading tells once how long it took', async () => {
  // The test page has loaded long ago, so a frame supplies a page that is still loading. Its
  // module script runs before its load event.
  const frame = document.createElement('iframe');
  const module = new URL('./navigation-plugin.ts', import.meta.url).pathname;
  frame.srcdoc = `<script type="module">
    import { NavigationPlugin } from '${module}';
    window.events = [];
    window.wasLoading = document.readyState !== 'complete';
    new NavigationPlugin().load({ record: (type, details) => events.push(details) });
  </script>`;
  document.body.append(frame);
  await new Promise((resolve) => frame.addEventListener('load', resolve));
  // Longer than a second report would take.
  await new Promise((resolve) => setTimeout(resolve, 200));
  const { wasLoading, events } = frame.contentWindow as unknown as {
    wasLoading: boolean;
    events: { duration: number }[];
  };
  // Makes sure the frame really was in the state this test is about.
  expect(wasLoading).toBe(true);
  expect(events).toEqual([expect.objectContaining({ navigationTimingLevel: 2 })]);
  // The duration of a navigation entry stays 0 until the load event has ended, so a report sent
  // too early would fail here.
  expect(events[0]?.duration).toBeGreaterThan(0);
});

test.each([
  [[], 0],
  [['layout-shift'], 1],
])('a browser that can see %j reports %d measures of layout shifts', (types, count) => {
  vi.spyOn(PerformanceObserver, 'supportedEntryTypes', 'get').mockReturnValue(types);
  const report = vi.fn();
  measureLayoutShift(report);
  // This counts as hiding without a look at the visibility state. Even with no shift the worst
  // value 0 is above the initial -1, so one report follows.
  window.dispatchEvent(new Event('pagehide'));
  expect(report).toHaveBeenCalledTimes(count);
});

test('a few files of the page are recorded, without what their addresses ask for', async () => {
  // The default limit of 10 could be used up by the files of the test page itself.
  const { events } = loadPlugin(new ResourceTimingPlugin({ eventLimit: 1000 }));
  const image = new Image();
  image.src = '/favicon.svg?secret=1#part';
  document.body.append(image);
  await fetch('/?own');
  const isImage = ({ details }: { details: { fileType: string } }) => details.fileType === 'image';
  await vi.waitFor(() => expect(events.some(isImage)).toBe(true));
  const recorded = events.find(isImage)?.details;
  // The pattern is tied to the end, so a remaining query or fragment would fail.
  expect(recorded.targetUrl).toMatch(/\/favicon\.svg$/);
  const entry = performance
    .getEntriesByType('resource')

    .find(({ name }) => name.includes('favicon.svg?secret')) as PerformanceResourceTiming;
  // Both sides must give the same key, since the largest paint is linked to its recorded image
  // that way.
  expect(getResourceKey(recorded)).toBe(getResourceKey(entry));
  expect(events.some(({ details }) => details.initiatorType === 'fetch')).toBe(false);
});

test('layout shifts close to each other count as one, and the worst counts', () => {
  const shifts = new LayoutShiftWindows();
  const add = (startTime: number, value: number, hadRecentInput = false) =>
    shifts.add({ startTime, value, hadRecentInput } as Parameters<typeof shifts.add>[0]);
  add(0, 0.25);
  add(999, 0.5);
  // Skipped because of recent input, and it must not prolong the window either. The next shift at
  // 1999 is measured from 999, and a gap of exactly 1000 starts a new window. The worst stays 0.25
  // + 0.5 = 0.75.
  add(1500, 4, true);
  // More than a second after the last: a window of its own.
  add(1999, 0.5);
  expect(shifts.worstValue).toBe(0.75);
  // A window lasts five seconds at most.
  for (const time of [2900, 3800, 4700, 5600, 6500]) add(time, 0.125);
  // Only 499 ms after the last shift, but exactly 5000 after the window's first at 1999, so it
  // stands alone. Had it joined, the worst would be 1.125 + 8 = 9.125.
  add(6999, 8);
  expect(shifts.worstValue).toBe(8);
  expect(shifts.largestOfWorst?.startTime).toBe(6999);
});
