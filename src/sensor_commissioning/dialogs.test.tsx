/*
 * Drives the sensor dialogs in a real browser page: searching by phone, measuring, changing the
 * frequency, adding a position and pairing. A test scripts the tag's replies with `placeSensor`
 * and the service's with `answerWith`, renders a dialog, and then calls `touch` to bring the tag
 * into reach. What counts is the dialog's text, the callbacks, the address, the requests sent and
 * how the NFC session was closed. The service and its store are shared, so `beforeEach` sets the
 * plant, sites, sensors and native shell again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { AppConfig } from '../core/domain/app-config.ts';
import type { PositionItem } from '../core/domain/assets.ts';
import { saveFeatureFlags } from '../core/domain/flags.ts';
import type { Sensor } from '../core/domain/sensors.ts';
import { createTestService, type TestAnswer } from '../core/service/testing.ts';
import { setCurrentLocationId, setLegacySites } from '../core/store/slices/locations.ts';
import { setSensors } from '../core/store/slices/sensors.ts';
import { expectAccessible } from '../kit/testing.ts';
import { getTargetFrequencyMode } from '../widgets/sensor-buttons/frequency-mode.ts';
import {
  button,
  dialog,
  enterPlant,
  hallA,
  message,
  plant,
  renderPage,
} from '../widgets/testing.tsx';
import { SensorFrequencyModal } from './measuring/SensorFrequencyModal.tsx';
import { TakeMeasurementNfcGate } from './measuring/TakeMeasurementNfcGate.tsx';
import { AddPositionPairSensorWizard } from './pairing/AddPositionPairSensorWizard.tsx';
import { ScanSensorByNfcModal } from './search/ScanSensorByNfcModal.tsx';
import { ScanSensorInstructionModal } from './search/ScanSensorInstructionModal.tsx';
import { dispatchTag } from './tag/discovery.ts';
import { placeTag } from './testing.ts';

const service = await createTestService();
const address = '/plant/a/@assets';

const onDismiss = vi.fn();
/**
 * What `nfc.close` was called with, in order. `placeSensor` looks the variable up at each call, so
 * the fresh array from `beforeEach` is the one that gets filled.
 */
let closings: [text: string, isSuccess: boolean][];
let vibrate: ReturnType<typeof vi.spyOn>;

/** The phone is in reach of a sensor that gives these answers. */
function placeSensor(...replies: string[]) {
  // Goes first, so that the two methods assigned next have the last word on `nfc`.
  placeTag({ replies });
  Object.assign(globalThis.nfc ?? {}, {
    enabled: (success: () => void) => success(),
    close: async (text: string, isSuccess: boolean) => closings.push([text, isSuccess]),
  });
}

/**
 * The sixth byte of the id tells what kind of tag it is: 0x25 passes for a sensor, while the iOS
 * test uses 0x24 for a tag that is none.
 */
const touch = (product = 0x25) =>
  dispatchTag({
    tag: { id: [1, 2, 3, 4, 5, product, 0x02, 0xe0], techTypes: ['ISO-15693'] },
  });

const knownModel = '00 56 51 37 41 30 30 31';
const partnerModel = '00 56 51 37 42 30 31 31';
/**
 * Status 0 and the twelve letters from 41 to 4C, `ABCDEFGHIJKL`: the id that the service is asked
 * for.
 */
const sensorId = '00 41 42 43 44 45 46 47 48 49 4A 4B 4C';

beforeEach(() => {
  // The callbacks live as long as the module, so without this the calls of earlier tests would be
  // counted too.
  vi.clearAllMocks();
  closings = [];
  vibrate = vi.spyOn(navigator, 'vibrate').mockReturnValue(true);
  enterPlant(service, () => ({}));
  service.store.dispatch(setLegacySites({ SiteList: [plant, hallA] }));
  // In these ids a double slash stands before the last part, whereas the site's path in addresses
  // and answers is `/plant/a`.
  service.store.dispatch(setCurrentLocationId({ locationId: '/plant//a' }));
  service.store.dispatch(setSensors({ sensors: [], Recursive: true }));
  // The page takes itself for the Android app unless a test stubs this again, with iOS or with
  // `undefined` for a browser.
  vi.stubGlobal('nativeShell', { platformId: 'android', exec() {} });
});
afterEach(() => {
  vi.unstubAllGlobals();
  // The frequency test switches a flag on, which must not reach the tests after it.
  saveFeatureFlags({});
});

const onSuccess = vi.fn();
const onNavigationConfirm = vi.fn();

async function search() {
  const screen = await renderPage(
    <ScanSensorByNfcModal {...{ onDismiss, onSuccess, onNavigationConfirm }} />,
    { address, device: 'phone' },
  );
  // The touch has to wait for this prompt, as the dialog is then ready for a tag.
  await expect.element(dialog).toHaveTextContent('Hold your phone');
  touch();
  return screen;
}

const sensorOf = (SitePath: string): TestAnswer => ({
  body: { Sensor: { PhysicalId: 'ABCDEFGHIJKL', SitePath, AssetPath: '/pump/de' } },
});
const refusal = (status: number, Message: string): TestAnswer => ({ status, body: { Message } });

// An `undefined` answer plays a missing connection, and `{}` an answer without the expected body.
// `/plant/ab` starts with the same letters as `/plant/a` without lying below it, so comparing bare
// prefixes would fail that row. The two refusals with 403 differ just in their message, yet lead
// to different texts.
test.each<[name: string, answer: TestAnswer | undefined, text: RegExp, isFound: boolean]>([
  ['this site', sensorOf('/plant/a'), /scanned successfully/, true],
  ['a site below', sensorOf('/plant/a/b'), /scanned successfully/, true],
  ['a site with a longer name', sensorOf('/plant/ab'), /want to change the site/, false],
  ['no position', refusal(400, 'The sensor was not found.'), /has been commissioned/, false],
  ['a closed site', refusal(403, 'No access on this site.'), /permission to view/, false],
  ['a closed project', refusal(403, 'No access.'), /has been commissioned/, false],
  ['nowhere, without a connection', undefined, /No internet connection/, false],
  ['nowhere, while the service fails', refusal(503, 'Down.'), /Try again later/, false],
  ['nowhere, behind a guest network', {}, /Try again later/, false],
])('a search finds a sensor of %s', async (_, answer, text, isFound) => {
  placeSensor(knownModel, sensorId);
  // The row's answer is for the search alone; other requests get an empty one.
  service.answerWith(({ path }) => (path.endsWith('/GetSensor') ? answer : {}));
  await search();
  await expect.element(dialog).toHaveTextContent(text);
  await expectAccessible();
  expect(onSuccess).toHaveBeenCalledTimes(isFound ? 1 : 0);
  // Holds for the failing rows as well: the search doesn't repeat its request.
  expect(service.sentTo('GetSensor')).toEqual([{ PhysicalId: 'ABCDEFGHIJKL' }]);

  if (isFound) return;
  const change = button('Change site');
  // A query without waiting is enough, since the dialog's final text has already appeared.
  if (change.query()) await change.click();
  else await button('Cancel').click();
  // Whichever button was there, exactly one of the two callbacks may have run, and once.
  expect(onNavigationConfirm.mock.calls.length + onDismiss.mock.calls.length).toBe(1);
});

test('a search that is closed while the service thinks says no more', async () => {
  placeSensor(knownModel, sensorId);
  // A promise that never settles keeps the search waiting for the service.
  service.answerWith(({ path }) => (path.endsWith('/GetSensor') ? new Promise(() => {}) : {}));
  const screen = await search();
  await expect.poll(() => service.sentTo('GetSensor')).toHaveLength(1);
  await screen.unmount();
  // Waiting until the NFC session is closed gives the abandoned search its chance to vibrate or
  // dismiss before the checks that it did neither.
  await expect.poll(() => closings).toHaveLength(1);
  expect(vibrate).not.toHaveBeenCalled();
  expect(onDismiss).not.toHaveBeenCalled();
});

test('a sensor that is touched before the last contact has ended gets its turn', async () => {
  // Enough replies for two contacts, each reading the model and then the id.
  placeSensor(knownModel, sensorId, knownModel, sensorId);
  service.answerWith(({ path }) => (path.endsWith('/GetSensor') ? new Promise(() => {}) : {}));
  const screen = await search();
  await expect.poll(() => service.sentTo('GetSensor')).toHaveLength(1);
  let endClosing = () => {};
  // The executor runs at once, so `endClosing` is the real resolver before anything can call it.
  const closing = new Promise<void>((resolve) => {
    endClosing = resolve;
  });
  // Replaced after the first contact has begun and before the unmount, so that its closing hangs
  // until `endClosing`.
  Object.assign(globalThis.nfc ?? {}, { close: () => closing });
  await screen.unmount();

  service.answerWith(() => sensorOf('/plant/a'));
  // This touch comes while the first session is still closing; the success is awaited only after
  // that ends.
  await search();
  endClosing();
  await expect.poll(() => onSuccess).toHaveBeenCalledOnce();
});

test('on iOS the search goes on after a tag that is no sensor', async () => {
  vi.stubGlobal('nativeShell', { platformId: 'ios', exec() {} });
  placeSensor(knownModel, sensorId);
  // The scan itself never settles, so tags reach the dialog through `touch` alone.
  const scanTag = vi.fn(() => new Promise(() => {}));
  const restartPolling = vi.fn(async () => {});
  Object.assign(globalThis.nfc ?? {}, { scanTag, restartPolling });
  service.answerWith(() => sensorOf('/plant/a'));
  await renderPage(<ScanSensorByNfcModal {...{ onDismiss, onSuccess, onNavigationConfirm }} />, {
    address,
    device: 'phone',
  });
  await expect.poll(() => scanTag).toHaveBeenCalledOnce();
  touch(0x24);
  // The second touch waits for polling to start again, and goes to the same open dialog.
  await expect.poll(() => restartPolling).toHaveBeenCalledOnce();
  touch();
  await expect.poll(() => onSuccess).toHaveBeenCalledOnce();
});

test('a sensor of another brand ends the search, and the user hears why', async () => {
  // One reply is enough, as the search should end at the model, before the id is read.
  placeSensor(partnerModel);
  await search();
  await expect.poll(() => onDismiss).toHaveBeenCalledOnce();
  const text = 'Sensor "KLDV3100" is not a Kelvaron sensor.';
  // The same text is expected twice: as the failing end of the NFC session, and as a message on
  // the page.
  expect(closings[0]).toEqual([text, false]);
  await expect.element(message(text)).toBeVisible();
});

test.each(['Continue', 'Close dialog'])(
  'after "%s" the instruction does not come again',
  async (name) => {
    const onConfirm = vi.fn();
    await renderPage(<ScanSensorInstructionModal {...{ onDismiss, onConfirm }} />, { address });
    await expectAccessible();
    await button(name).click();
    // Either way out is remembered, but `Continue` alone goes on with the scan.
    expect(JSON.parse(localStorage.preferences).showSensorScanInstruction).toBe(false);
    expect(onConfirm).toHaveBeenCalledTimes(name === 'Continue' ? 1 : 0);
    expect(onDismiss).toHaveBeenCalledTimes(name === 'Continue' ? 0 : 1);
  },
);

test('a measurement that fails can be tried again', async () => {
  // Sets how long an error stays, so that the test can see the warning disappear.
  vi.spyOn(AppConfig.alertDuration, 'error', 'get').mockReturnValue(500);
  // Two contacts, each with the model and then the status of the measurement: 04 fails, 00
  // succeeds.
  placeSensor(knownModel, '04', knownModel, '00');
  await renderPage(<TakeMeasurementNfcGate onDismiss={onDismiss} />, { address, device: 'phone' });
  await expect.element(dialog).toHaveTextContent('Hold your phone');
  await expectAccessible();
  touch();
  await expect.element(dialog).toHaveTextContent('connection to sensor lost');
  await expect.element(dialog).not.toHaveTextContent('connection to sensor lost');
  touch();
  await expect.element(message('Measurement initiated successfully.')).toBeVisible();
  expect(onDismiss).toHaveBeenCalledOnce();
  expect(closings.map(([, isSuccess]) => isSuccess)).toEqual([false, true]);
});

const periodic = { sensorBehaviorMode: 'Periodic', measurementFrequency: 'auto' };
const wakeOnMotion = { sensorBehaviorMode: 'WakeOnMotionForRotation' };

// On the left is what the sensor has, on the right what is sent. Going by the rows, `auto` leads
// to 1min and 1min to 60min, and the request carries the changed values without the behavior mode.
test.each([
  [periodic, { measurementFrequency: '1min', otaEnable: 'false' }],
  [
    { ...periodic, measurementFrequency: '1min' },
    { measurementFrequency: '60min', otaEnable: 'true' },
  ],
  [wakeOnMotion, { deepSleepTime: '60', listenTime: '120', delayTime: '0', otaEnable: 'false' }],
  [
    { ...wakeOnMotion, deepSleepTime: '60' },
    { deepSleepTime: '3600', listenTime: '7200', delayTime: '5', otaEnable: 'true' },
  ],
])('a sensor set to %j is set to %j', async (Settings, changed) => {
  saveFeatureFlags({ sensorFrequencyMode: '1' });
  const paths = { PhysicalId: 'A', SitePath: '/plant/a', AssetPath: '/pump/de' };
  const sensor: Sensor = { ...paths, Created: 0, Settings };
  // The first update fails and the second succeeds; `shift` uses up one answer per request.
  const answers: TestAnswer[] = [{ status: 500 }, { body: { Sensor: sensor } }];
  service.answerWith(({ path }) => (path.endsWith('/UpdateSensor') ? answers.shift() : {}));
  const onFrequencyChanged = vi.fn();
  const props = { sensor, onDismiss, onFrequencyChanged };
  const frequencyMode = getTargetFrequencyMode(sensor);

  // The counts run over both rounds, as `onFrequencyChanged` is made once per test: still 0 after
  // the failure, 1 after the success.
  for (const [outcome, times] of [
    ['Failed to switch', 0],
    ['successfully changed', 1],
  ] as const) {
    const screen = await renderPage(<SensorFrequencyModal {...props} {...{ frequencyMode }} />, {
      address,
    });
    await button('OK').click();
    await expect.element(dialog).toHaveTextContent(outcome);
    // The first OK sends the change; this one confirms the outcome and closes the dialog, after a
    // failure too.
    await button('OK').click();
    expect(onFrequencyChanged).toHaveBeenCalledTimes(times);
    await screen.unmount();
  }
  expect(onDismiss).toHaveBeenCalledTimes(2);
  // Trying again sends the very same request, since the target mode was worked out once before the
  // loop.
  expect(service.sentTo('UpdateSensor')).toEqual(Array(2).fill({ ...paths, Settings: changed }));
});

const position: PositionItem = {
  Id: '/plant/a/@asset/pump//de',
  AssetId: '/plant/a/@asset//pump',
  DisplayName: 'Drive end',
};

/** In the place of the form. */
function AddPositionForm(props: {
  confirmText: string;
  onPositionCreateSuccess: (added: PositionItem) => void;
}) {
  // One click reports the position as created, and the label lets the test check which text the
  // wizard passed in.
  return (
    <button type="button" onClick={() => props.onPositionCreateSuccess(position)}>
      {props.confirmText}
    </button>
  );
}

// The last column counts dismissals. In the app the wizard moves on to pairing at the new
// position's address and isn't dismissed; in a browser it ends where it began.
test.each([
  ['phone app', 'Next', '#/plant/a/@assets/pump/de/@details#pairSensor', 0],
  ['browser', 'Save', `#${address}`, 1],
])('in the %s "%s" leads from a new position to %s', async (place, text, hash, dismissals) => {
  if (place === 'browser') vi.stubGlobal('nativeShell', undefined);
  await renderPage(
    <AddPositionPairSensorWizard initialStep="ADD_POSITION" onDismiss={onDismiss} />,
    {
      address,
      dialogs: { addPositionForm: AddPositionForm },
    },
  );
  await button(text).click();
  await expect.element(message('Successfully added "Drive end" to "".')).toBeVisible();
  expect(location.hash).toBe(hash);
  expect(onDismiss).toHaveBeenCalledTimes(dismissals);
});

/**
 * Starts with `#pairSensor` in the address, so that a test can see whether the dialog takes it
 * away again.
 */
const pair = (initialPairingPosition?: PositionItem) =>
  renderPage(
    <AddPositionPairSensorWizard
      initialStep="PAIR_SENSOR"
      {...{ initialPairingPosition, onDismiss }}
    />,
    { address: `${address}#pairSensor` },
  );

// The function in each row runs after `placeSensor` and before rendering, so the dialog finds its
// obstacle from the start.
test.each<[string, PositionItem | undefined, () => void]>([
  ['without a position', undefined, () => {}],
  ['in a browser', position, () => vi.stubGlobal('nativeShell', undefined)],
  [
    'for a position that has its sensor',
    position,
    () => {
      // The same site and asset path as `position`, which makes this the sensor that it already
      // has.
      const paths = { SitePath: '/plant/a', AssetPath: '/pump/de' };
      const sensors = [{ PhysicalId: 'ABCDEFGHIJKL', ...paths } as Sensor];
      service.store.dispatch(setSensors({ ...paths, sensors }));
    },
  ],
])('%s there is nothing to pair, and the address forgets the dialog', async (_, it, arrange) => {
  placeSensor();
  arrange();
  await pair(it);
  // The part that opened the dialog must go, while the page's own address stays.
  await expect.poll(() => location.hash).toBe(`#${address}`);
  expect(dialog.query()).toBeNull();
});

test('the warning of one try is gone when the next begins', async () => {
  // The only reply is a failing status, so the first try ends with the warning.
  placeSensor('05');
  await pair(position);
  await expect.element(dialog).toHaveTextContent('Hold your phone');
  touch();
  await expect.element(dialog).toHaveTextContent('connection to sensor lost');
  placeSensor(knownModel);
  // A connection that never settles holds the second try at its beginning, where it can neither
  // succeed nor bring a warning of its own.
  Object.assign(globalThis.nfc ?? {}, { connect: () => new Promise(() => {}) });
  touch();
  await expect.element(dialog).not.toHaveTextContent('connection to sensor lost');
});

test('a phone is ready to pair once its NFC is on', async () => {
  placeSensor();
  const powermanagement = { acquire: vi.fn(), release: vi.fn() };
  vi.stubGlobal('powermanagement', powermanagement);
  let isOn = false;
  const showSettings = vi.fn();
  Object.assign(globalThis.nfc ?? {}, {
    showSettings,
    // Takes the place of the version from `placeSensor` that always succeeds. It reads `isOn` at
    // each call, so the answer changes once the test sets it.
    enabled: (success: () => void, failure: (reason: string) => void) =>
      isOn ? success() : failure('NFC_DISABLED'),
  });
  const screen = await pair(position);
  await button('Open settings').click();
  expect(showSettings).toHaveBeenCalledOnce();
  isOn = true;
  // Plays the return from the settings to the app, upon which the dialog has to look at NFC again.
  document.dispatchEvent(new Event('resume'));
  await expect.element(dialog).toHaveTextContent('Hold your phone to the sensor to pair it.');
  await expectAccessible();

  // A click near the corner of the page, beside the dialog, must not end the pairing; `Cancel`
  // does.
  await userEvent.click(document.body, { position: { x: 5, y: 5 } });
  expect(onDismiss).not.toHaveBeenCalled();
  await button('Cancel').click();
  expect(onDismiss).toHaveBeenCalledOnce();
  await screen.unmount();
  // Checked after the unmount, as the hold on the phone's power has to be given back by then, and
  // just as often as it was taken.
  expect(powermanagement.acquire).toHaveBeenCalledOnce();
  expect(powermanagement.release).toHaveBeenCalledOnce();
});
