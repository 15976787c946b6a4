/*
 * Puts a mock in the place of the page's analytics hook and compares the records that arrive
 * there. They are compared as JSON text, because an object comparison would not notice a changed
 * order of fields. The timestamp differs on every run and is removed first. The sender remembers
 * the last started id across tests, so a test that depends on it starts a funnel itself.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { FunnelMetricsSender, type FunnelStartInput } from './funnel-metrics-sender.ts';

const host = window as { vistrel?: unknown };
const hook = vi.fn();

beforeEach(() => {
  hook.mockReset();
  host.vistrel = hook;
});

afterEach(() => {
  delete host.vistrel;
});

/** The records sent, as texts: the order of their fields counts. */
const sent = () =>
  hook.mock.calls.map(([, { timestamp, ...record }]) =>
    JSON.stringify(record.eventInteractionMetaData ?? record),
  );

const start: FunnelStartInput = {
  funnelNameSelector: 'h1',
  totalFunnelSteps: 1,
  funnelType: 'single-page',
  optionalStepNumbers: [],
  stepConfiguration: [],
  funnelVersion: '1.4',
  componentVersion: '3',
  theme: 'classic',
};

test('a report without an id belongs to what was started last', () => {
  const id = FunnelMetricsSender.funnelStart(start);
  expect(id).toMatch(/^[\da-f-]{36}$/);
  FunnelMetricsSender.funnelError({});
  // A given id is returned unchanged and becomes the current one.
  expect(FunnelMetricsSender.funnelStart({ ...start, funnelInteractionId: 'f2' })).toBe('f2');
  // An id on a report serves that report alone. The cancellation after it still falls back to
  // 'f2', not to 'f0'.
  FunnelMetricsSender.funnelError({ funnelInteractionId: 'f0' });
  FunnelMetricsSender.funnelCancelled({});
  expect(sent()).toEqual([
    expect.stringMatching(new RegExp(`^{"funnelEventType":"funnelStart".*"${id}"}$`)),
    `{"funnelEventType":"funnelError","funnelInteractionId":"${id}"}`,
    expect.stringContaining('"funnelInteractionId":"f2"'),
    '{"funnelEventType":"funnelError","funnelInteractionId":"f0"}',
    '{"funnelEventType":"funnelCancelled","funnelInteractionId":"f2"}',
  ]);
});

const place = {
  funnelInteractionId: 'f',
  stepNumber: 2,
  stepNameSelector: 'h1',
  subStepSelector: '#alarms',
  subStepAllSelector: 'section',
};

test('names, numbers and texts that are not given are read from the page', async () => {
  await render(
    <>
      <h1> Thresholds </h1>
      <section />
      <section id="alarms">
        <a href="#manual">Manual</a>
      </section>
      <section />
    </>,
  );
  // A total of 0 means not known, so the three section elements on the page are counted.
  FunnelMetricsSender.funnelStepStart({ ...place, totalSubSteps: 0, subStepConfiguration: [] });
  // A given step name wins over the heading, so this record says 'Limits' while the others carry
  // the heading's text with its spaces.
  FunnelMetricsSender.funnelStepNavigation({
    ...place,
    stepName: 'Limits',
    navigationType: 'next',
    destinationStepNumber: 3,
  });
  // The number 0 is looked up: `#alarms` is the second of three sections, index 1, which gives 2.
  FunnelMetricsSender.funnelSubStepStart({ ...place, subStepName: 'Alarms', subStepNumber: 0 });
  // A number other than 0 is taken as it is, so 9 survives although the page has three sections.
  // With neither a name nor a selector for one, the name becomes an empty text.
  FunnelMetricsSender.externalLinkInteracted({ ...place, elementSelector: 'a', subStepNumber: 9 });
  expect(sent()).toEqual([
    '{"funnelEventType":"funnelStepStart","stepName":" Thresholds ","stepNumber":2,"totalSubSteps":3,"subStepConfiguration":[],"funnelInteractionId":"f"}',
    '{"funnelEventType":"funnelStepNavigation","navigationType":"next","originStepNumber":2,"originStepName":"Limits","totalSubSteps":3,"destinationStepNumber":3,"funnelInteractionId":"f"}',
    '{"funnelEventType":"funnelSubStepStart","subStepName":"Alarms","subStepNumber":2,"stepName":" Thresholds ","stepNumber":2,"funnelInteractionId":"f"}',
    '{"funnelEventType":"externalLinkInteracted","linkText":"Manual","stepNumber":2,"stepName":" Thresholds ","subStepNumber":9,"subStepName":"","funnelInteractionId":"f"}',
  ]);
});

test('what cannot be read costs a field, not the report', () => {
  // '[' is no valid selector, so querySelector throws. The error record comes first, because the
  // name is read while the start record is still being built. The document given as 5 has no
  // querySelector and is replaced by the real one without a further error.
  FunnelMetricsSender.funnelStart({ ...start, funnelNameSelector: '[', currentDocument: 5 });
  expect(sent()).toEqual([
    expect.stringMatching(/"funnelInteractionError","eventContext":"extractTextContent"/),
    expect.stringMatching(/^{"funnelEventType":"funnelStart","funnelName":"",/),
  ]);
});

test('the analytics of the topmost window serve too', () => {
  delete host.vistrel;
  // The test's own window has no hook now, so the record can arrive only by way of the window at
  // the top.
  Object.assign(window.top ?? {}, { vistrel: hook });
  FunnelMetricsSender.funnelError({});
  expect(hook).toHaveBeenCalledOnce();
  // The cleanup after each test covers the test's own window only, so the top one is reset here.
  Object.assign(window.top ?? {}, { vistrel: undefined });
});
