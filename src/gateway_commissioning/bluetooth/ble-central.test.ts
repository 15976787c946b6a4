/*
 * Drives BleCentral against a fake phone that records the name of each plugin call and answers
 * from a script. A test states the replies that differ from the usual ones, starts an operation,
 * and compares the recorded calls with the expected order. A scripted reply of undefined leaves a
 * call open, so the test can answer it late, repeatedly or never. Fake timers make retries and
 * time limits pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { BlePlugin } from '../../core/platform/ble-plugin.ts';
import { BleCentral, BleConnectResult } from './ble-central.ts';

for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();

const { OK, ERROR_SHOULD_UNPAIR_DEVICE, ERROR_UNKNOWN } = BleConnectResult;

const service = 'A07E2A27-42BE-4042-33CF-55AF38AEFF00';
/**
 * The connection reports true as its second value only if the log's characteristics are found:
 * with the first two of these three it still succeeds, but reports false.
 */
const logs = ['02', '1C', '1D'].map((lastByte) => ({ uuid: service.replace(/00$/, lastByte) }));
const discovered = (characteristics: object[]) => ({
  status: 'discovered',
  services: [{ uuid: service, characteristics }],
});

/**
 * Marks a reply that goes to the failure callback; anything else goes to the success callback.
 */
const failure = (message: string) => ({ failure: message });

/** What the phone reports when nothing is wrong. */
const usual: Record<string, unknown> = {
  isBonded: false,
  bond: { status: 'bonded' },
  unbond: { status: 'unbonded' },
  connect: { status: 'connected' },
  discover: discovered(logs),
  disconnect: { status: 'disconnected' },
  close: { status: 'closed' },
};

/** Puts a phone on the page that answers each call as told, in turn, and then as usual. */
function createPhone(platformId: 'android' | 'ios', replies: Record<string, unknown[]> = {}) {
  const calls: string[] = [];
  const callbacks = new Map<string, ((report: unknown) => void)[]>();
  globalThis.nativeShell = { platformId, exec: () => {} };
  // A proxy answers whatever method is called, so a plugin method needs no entry here unless its
  // reply matters.
  globalThis.blePlugin = new Proxy({} as BlePlugin, {
    get:
      (_, name: string) =>
      (...args: unknown[]) => {
        // The callbacks are found by type, since the number of arguments before them differs from
        // method to method.
        const [succeed, fail] = args.filter((arg) => typeof arg === 'function');
        // Scripted replies are used up one by one, then the usual one applies, and true where
        // there is none. The length is checked rather than the reply, because undefined is itself
        // a scripted reply.
        const reply = replies[name]?.length ? replies[name].shift() : (usual[name] ?? true);
        calls.push(name);
        // Kept even when the call is answered at once, as the plugin may report to the same
        // callback again, for instance when a link drops.
        callbacks.set(name, [...(callbacks.get(name) ?? []), succeed as () => void]);
        if (reply === undefined) return;
        if (typeof reply !== 'object' || !('failure' in (reply as object))) succeed?.(reply);
        else fail?.({ message: (reply as { failure: string }).failure });
      },
  });
  return {
    calls,
    /** Answers the latest call of that name, or answers it again. */
    report: (name: string, report: unknown) => callbacks.get(name)?.at(-1)?.(report),
  };
}

// These replace Date as well, so elapsed times can be compared exactly.
beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

const unbonded = { status: 'unbonded' };
const empty = { status: 'discovered', services: [] };

// Each row gives the platform, the case, the scripted replies, the arguments of the callback and
// the plugin calls in order. Android bonds before it connects, and drops an old bond first; iOS
// connects straight away. Bonding and discovery are tried three times at most. A link that came up
// is disconnected and closed on failure, while a failed connect is only closed, and a dropped
// pairing is reported without either.
test.each<
  ['android' | 'ios', string, Record<string, unknown[]>, (number | boolean | undefined)[], string]
>([
  ['ios', 'a new device', {}, [OK, true], 'connect discover'],
  ['android', 'a new device', {}, [OK, true], 'isBonded bond connect discover'],
  [
    'android',
    'a device that was bonded before',
    { isBonded: [true] },
    [OK, true],
    'isBonded unbond bond connect discover',
  ],
  [
    'android',
    'a device that bonds at the third attempt',
    { bond: [unbonded, unbonded] },
    [OK, true],
    'isBonded bond bond bond connect discover',
  ],
  [
    'android',
    'a device that does not bond',
    { bond: [unbonded, unbonded, unbonded] },
    [ERROR_UNKNOWN],
    'isBonded bond bond bond',
  ],
  [
    'ios',
    'a device that tells its services late',
    { discover: [empty, empty] },
    [OK, true],
    'connect discover discover discover',
  ],
  [
    'ios',
    'a device without services',
    { discover: [empty, empty, empty] },
    [ERROR_UNKNOWN],
    'connect discover discover discover disconnect close',
  ],
  [
    'ios',
    'a device without a place for the log',
    { discover: [discovered(logs.slice(0, 2))] },
    [OK, false],
    'connect discover',
  ],
  [
    'ios',
    'a device that has dropped its pairing',
    { connect: [failure('Error Domain=CBErrorDomain Code=14 "Peer removed"')] },
    [ERROR_SHOULD_UNPAIR_DEVICE],
    'connect',
  ],
  [
    'ios',
    'a device out of reach',
    { connect: [failure('timeout')] },
    [ERROR_UNKNOWN],
    'connect close',
  ],
])('on %s, %s', (platform, _, replies, result, calls) => {
  const phone = createPhone(platform, replies);
  const start = Date.now();
  // Set when the callback runs, since the timers may go on after it. With "isBonded bond bond bond
  // connect discover", bond follows itself twice, so the callback is due after 500 ms.
  let end = start;
  const done = vi.fn(() => {
    end = Date.now();
  });
  new BleCentral().connect('A', done);
  vi.runAllTimers();
  // Compares the whole list of calls, so a second report of the result would fail, too.
  expect(done.mock.calls).toEqual([result]);
  expect(phone.calls.join(' ')).toBe(calls);
  // A further attempt comes after a quarter of a second.
  expect(end - start).toBe(250 * (calls.match(/\b(\w+) (?=\1\b)/g)?.length ?? 0));
});

test('a link that is lost is told, and one that was given up is not', () => {
  const phone = createPhone('ios');
  const central = new BleCentral();
  const done = vi.fn();
  central.connect('A', done);
  // The phone has answered this call already. The repeated report must neither tell success again
  // nor start another discovery.
  phone.report('connect', { status: 'connected' });
  phone.report('connect', { status: 'disconnected' });
  expect(done.mock.calls).toEqual([[OK, true], [ERROR_UNKNOWN]]);

  central.connect('A', done);
  central.disconnect('A');
  phone.report('connect', { status: 'disconnected' });
  // Two calls come from the first link and one from the success of the second; the drop after the
  // requested disconnect adds none.
  expect(done).toHaveBeenCalledTimes(3);
  expect(phone.calls.filter((call) => call === 'discover')).toHaveLength(2);
});

// Disconnecting cleans up at once, before the phone has answered the open step. The late answer
// then must not lead to the next step. Only a late "connected" causes further calls, because the
// link that came up after all has to be taken down again.
test.each([
  ['isBonded', false, 'isBonded disconnect close unbond'],
  ['bond', unbonded, 'isBonded bond disconnect close unbond'],
  [
    'connect',
    { status: 'connected' },
    'isBonded bond connect disconnect close unbond disconnect close',
  ],
  ['discover', empty, 'isBonded bond connect discover disconnect close unbond'],
])('given up during %s, a connection goes no further', (step, lateReport, calls) => {
  const phone = createPhone('android', { [step]: [undefined] });
  const central = new BleCentral();
  const done = vi.fn();
  central.connect('A', done);
  central.disconnect('A');
  phone.report(step, lateReport);
  vi.runAllTimers();
  expect(done).not.toHaveBeenCalled();
  expect(phone.calls.join(' ')).toBe(calls);
});

test('disconnecting tells whether the connection was closed', () => {
  // The result depends on the close alone: the first call succeeds although disconnect fails, the
  // second fails although disconnect succeeds.
  createPhone('android', {
    disconnect: [failure('not connected')],
    close: [{ status: 'closed' }, failure('unknown device')],
  });
  const central = new BleCentral();
  const done = vi.fn();
  central.disconnect('A', done);
  central.disconnect('A', done);
  expect(done.mock.calls).toEqual([[true], [false]]);
});

test('a phone that never tells that it has disconnected closes the connection all the same', () => {
  const phone = createPhone('ios', { disconnect: [undefined] });
  const done = vi.fn();
  new BleCentral().disconnect('A', done);
  // The close waits for the answer to disconnect, and only a time limit lets it go ahead without
  // one.
  expect(phone.calls).toEqual(['disconnect']);
  vi.runAllTimers();
  expect(phone.calls).toEqual(['disconnect', 'close']);
  expect(done.mock.calls).toEqual([[true]]);
});

test.each([
  ['disconnect', { status: 'disconnected' }, 'disconnect isBonded bond connect discover'],
  ['close', { status: 'closed' }, 'disconnect close isBonded bond connect discover'],
])('a phone that answers late to "%s" keeps the newer connection', (call, answer, calls) => {
  // Runs once with the late answer and once with none, where only the time limits pass. In neither
  // case may the old disconnect go on to close the device, which the newer connection now uses.
  for (const isAnswered of [true, false]) {
    // Created in each pass, as the scripted replies are used up.
    const phone = createPhone('android', { [call]: [undefined] });
    const central = new BleCentral();
    central.disconnect('A');
    central.connect('A', () => {});
    if (isAnswered) phone.report(call, answer);
    vi.runAllTimers();
    expect(phone.calls.join(' ')).toBe(calls);
  }
});

test.each(['bond', 'connect', 'discover'])(
  'a device that has gone is given up after a minute of "%s"',
  (step) => {
    const phone = createPhone('android', { [step]: [undefined] });
    const done = vi.fn();
    new BleCentral().connect('A', done);
    // One second short of the limit nothing has been told; the next second brings the error.
    vi.advanceTimersByTime(59_000);
    expect(done).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1000);
    expect(done.mock.calls).toEqual([[ERROR_UNKNOWN]]);
    // Giving up also removes the bond, so the next attempt starts from an unbonded device.
    expect(phone.calls.slice(-3)).toEqual(['disconnect', 'close', 'unbond']);
  },
);

test('a characteristic without a value is read all the same', () => {
  const phone = createPhone('ios', { read: [undefined] });
  const done = vi.fn();
  new BleCentral().read('A', service, '1', done);
  // A null from the phone still counts as success, with undefined in place of the bytes.
  phone.report('read', null);
  expect(done).toHaveBeenCalledWith(true, undefined);
});

test('a device that never answers is given up in the end', () => {
  const phone = createPhone('ios', { read: [undefined] });
  const done = vi.fn();
  new BleCentral().read('A', service, '1', done);
  vi.advanceTimersByTime(30_000);
  // The read has failed by now, so this late value must not call back a second time.
  phone.report('read', 'AQI=');
  expect(done.mock.calls).toEqual([[false, undefined]]);
});

test('a device is asked one thing at a time, and nothing stays open when the link drops', () => {
  const phone = createPhone('ios', { read: [undefined, undefined], write: [undefined] });
  const central = new BleCentral();
  const order: string[] = [];
  central.connect('A', (result) => order.push(`link ${result}`));
  central.read('A', service, '1', (isOk, bytes) => order.push(`first ${isOk} ${bytes}`));
  central.write('A', service, '2', Uint8Array.of(1), (isOk) => order.push(`second ${isOk}`));
  central.read('A', service, '3', (isOk) => order.push(`third ${isOk}`));
  // The first two calls belong to the connection. Of the three requests made, only the first has
  // reached the phone; the others wait their turn.
  expect(phone.calls.slice(2)).toEqual(['read']);
  phone.report('read', 'AQI=');
  // The repeated answer must not finish the write that has taken the place of the read, nor send
  // the third request early.
  phone.report('read', 'AQI=');
  expect(phone.calls.slice(2)).toEqual(['read', 'write']);
  // Fails the open write and the waiting read, after the loss of the link itself has been told.
  // The answer to the write that follows comes too late to count.
  phone.report('connect', { status: 'disconnected' });
  phone.report('write', { status: 'written' });
  expect(order).toEqual(['link 0', 'first true 1,2', 'link 2', 'second false', 'third false']);
});

const off = (message: string) => ({ status: 'disabled', message });
const on = { status: 'enabled' };

// Each row gives the adapter's reports, the scripted replies, whether the app is authorized in the
// end, what the listener hears, and how the plugin calls begin. Being switched off is not a lack
// of permission: a powered-off adapter leaves the app authorized, while a refused location or a
// failed permission check does not. Only Android is seen asking the user to enable Bluetooth.
test.each<['android' | 'ios', object[], Record<string, unknown[]>, boolean, boolean[], string]>([
  ['ios', [on], {}, true, [true], ''],
  ['ios', [off('Bluetooth powered off')], {}, true, [false], ''],
  ['ios', [off('Bluetooth unauthorized')], {}, false, [false], ''],
  ['android', [off('Bluetooth not enabled')], {}, true, [false], 'enable'],
  ['android', [off('Bluetooth not enabled'), on], {}, true, [false, true], 'enable hasPermission'],
  ['android', [on], { hasPermission: [false] }, true, [true], 'hasPermission requestPermission'],
  [
    'android',
    [on],
    { isLocationEnabled: [false], requestLocation: [false] },
    false,
    [false],
    'hasPermission isLocationEnabled requestLocation',
  ],
  [
    'android',
    [on],
    { hasScanPermission: [failure('?')] },
    false,
    [false],
    'hasPermission isLocationEnabled hasScanPermission',
  ],
])(
  'on %s, the adapter reports %j',
  async (platform, reports, replies, authorized, results, calls) => {
    // The call to initialize stays open, since the adapter reports to its callback whenever its
    // state changes.
    const phone = createPhone(platform, { initialize: [undefined], ...replies });
    const central = new BleCentral();
    const listener = vi.fn();
    central.initialize();
    central.onInitialized(listener);
    // A listener that comes before the first report hears nothing until the state is known.
    expect(listener).not.toHaveBeenCalled();
    for (const report of reports) {
      phone.report('initialize', report);
      // The asynchronous variant also lets promises settle, so the permission questions are
      // through before the next report.
      await vi.runAllTimersAsync();
    }
    expect(listener.mock.calls.flat()).toEqual(results);
    expect(central).toMatchObject({ authorized, initialized: results.at(-1) });
    // The call to initialize itself is cut off, and only the beginning of the rest has to match.
    expect(phone.calls.slice(1).join(' ')).toMatch(new RegExp(`^${calls}`));
  },
);

test('the user is asked for nothing once nobody needs Bluetooth', async () => {
  const phone = createPhone('android', { initialize: [undefined, undefined] });
  const central = new BleCentral();
  const report = async (adapter: object) => {
    phone.report('initialize', adapter);
    await vi.runAllTimersAsync();
  };
  central.initialize();
  const stop = central.onInitialized(() => {});
  await report(on);
  stop();
  // Counted after the last listener has left. From here a disabled adapter would otherwise lead to
  // a request to enable it, and an enabled one to the permission questions.
  const calls = phone.calls.length;
  await report(off('Bluetooth not enabled'));
  await report(on);
  expect(phone.calls).toHaveLength(calls);

  central.initialize();
  const listener = vi.fn();
  central.onInitialized(listener);
  // Who has stopped already takes nothing from who came after.
  stop();
  await report(on);
  // The first stop function is called twice. Its second call must leave the newer listener in
  // place, which therefore still hears this report.
  expect(listener.mock.calls).toEqual([[true]]);
});

test('a browser has no Bluetooth', () => {
  globalThis.blePlugin = undefined;
  const central = new BleCentral();
  const listener = vi.fn();
  central.initialize();
  central.onInitialized(listener);
  // Without a plugin the answer is known at once, and a listener added after initialize is told it
  // without any timer running.
  expect(listener.mock.calls).toEqual([[false]]);
});
