/*
 * Puts fake hooks on the real window and checks what the metric clients hand to them. The order of
 * the first two tests matters: the theme and the set of sent keys in usage-metrics.ts live as long
 * as the module, so the first has to run before a component is rendered, and the second needs keys
 * that have not been sent. The later tests make clients of their own and leave that state alone.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Alert } from '../alert/Alert.tsx';
import { Button } from '../button/Button.tsx';
import { AnalyticsHookClient } from './analytics-hook-client.ts';
import { HostLogClient } from './host-log-client.ts';
import { UsageMetrics } from './usage-metrics.ts';

const host = window as { QORC?: object; vistrel?: unknown };

afterEach(() => {
  delete host.QORC;
  delete host.vistrel;
});

test('nothing is told before the look of the page is known', () => {
  const complain = vi.spyOn(console, 'error').mockReturnValue();
  const log = vi.fn();
  host.QORC = { Kwim: { log } };
  new UsageMetrics('components', '3.0.0').sendMetric('qorui-test', 1);
  expect(log).not.toHaveBeenCalled();
  expect(complain).toHaveBeenCalledWith('Metrics need to be initialized first.');
});

test('a page hears once of the kit, of its own size and of each kind of component', async () => {
  const log = vi.fn();
  host.QORC = { Kwim: { log } };
  await render(
    <>
      <Button />
      <Button />
      <Alert />
    </>,
  );
  // The second Button adds nothing, because its key "srcbutton_actionused" is already in the set.
  // The ending "t30" is the first letter of "tundrel" followed by major 3 and minor 0.
  expect(log.mock.calls.map(([name, value]) => [name, value])).toEqual([
    ['qorui-viewport-width', innerWidth],
    ['qorui-viewport-height', innerHeight],
    ['qorui_components_t30', 1],
    ['qorui_button_t30', 1],
    ['qorui_alert_t30', 1],
  ]);
  expect(log.mock.calls[3]?.[2]).toBe(
    '{"o":"main","s":"button","t":"tundrel","a":"used","f":"react","v":"3.0.0(be8a0396)"}',
  );
});

// A refused metric must complain exactly once and never reach the log. The limits themselves, 32
// and 200, still pass.
test.each([
  ['a name of 32 characters', 'n'.repeat(32), '', true],
  ['a name of 33', 'n'.repeat(33), '', false],
  ['a name with a dot', 'qorui.button', '', false],
  ['a detail of 200 characters', 'name', 'd'.repeat(200), true],
  ['a detail of 201', 'name', 'd'.repeat(201), false],
])('the log takes %s: it is sent only then', (_what, name, detail, isSent) => {
  const complain = vi.spyOn(console, 'error').mockReturnValue();
  const log = vi.fn();
  host.QORC = { Kwim: { log } };
  new HostLogClient().sendMetric(name, 1, detail);
  expect(log).toHaveBeenCalledTimes(isSent ? 1 : 0);
  expect(complain).toHaveBeenCalledTimes(isSent ? 0 : 1);
});

test('the hosts may sit in any frame around, and their faults are their own', () => {
  const fail = () => {
    throw new Error('Host');
  };
  const top: { QORC: object; parent?: object } = { QORC: { Kwim: { log: fail } } };
  top.parent = top;
  // Three frames: the page has neither hook, its parent has only vistrel, and the topmost one has
  // QORC, so each search must stop at a different height.
  const page = { parent: { vistrel: fail, parent: top } } as unknown as Window;
  expect(new HostLogClient().findQORC(page)).toBe(top.QORC);
  expect(new AnalyticsHookClient().findVistrel(page)).toBe(fail);

  // Both hooks now throw, and the test passes as long as neither call lets the error out.
  Object.assign(host, { QORC: top.QORC, vistrel: fail });
  new HostLogClient().sendMetric('name', 1);
  new AnalyticsHookClient().sendMetric({ eventContext: 'c', eventType: 't', eventValue: '1' });
});

test('details travel as texts', () => {
  const hook = vi.fn();
  host.vistrel = hook;
  const record = { eventContext: 'c', eventType: 't', eventValue: '2' };
  new AnalyticsHookClient().sendMetric({ ...record, eventDetail: { error: 2 } });
  const sent = { ...record, eventDetail: '{"error":2}', timestamp: expect.any(Number) };
  expect(hook).toHaveBeenCalledExactlyOnceWith('trackCustomEvent', sent);
});
