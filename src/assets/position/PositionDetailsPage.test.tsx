/*
 * Runs the details page of one position in a browser against a test service whose replies each
 * test can change. The variables position, sensors and answers describe the plant, answer() turns
 * them into responses, and open() sets rights and route in the store before it renders. Several
 * tests swap a reply or hold it back while the page is open, to check what happens when data is
 * late, lost or changed. Store and service are shared by the tests, so the hooks set the starting
 * state again.
 */
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { useAppContext } from '../../core/context/app-context.tsx';
import type { HealthModelName } from '../../core/domain/asset-state-transitions.ts';
import type { Asset } from '../../core/domain/assets.ts';
import { toAssetId } from '../../core/domain/ids.ts';
import type { AccessLevel } from '../../core/domain/people.ts';
import type { Sensor } from '../../core/domain/sensors.ts';
import {
  createTestService,
  type TestAnswer,
  type TestRequest,
} from '../../core/service/testing.ts';
import { setAccessRights } from '../../core/store/slices/access-rights.ts';
import { setCurrentLocationId, setLegacySites } from '../../core/store/slices/locations.ts';
import { setPathContext } from '../../core/store/slices/path-context.ts';
import { setSensors } from '../../core/store/slices/sensors.ts';
import { expectAccessible } from '../../kit/testing.ts';
import {
  button,
  type Device,
  devices,
  enterPlant,
  message,
  plant,
  renderPage,
} from '../../widgets/testing.tsx';
import { PositionDetailsPage } from './PositionDetailsPage.tsx';

const service = await createTestService();
const { store, sentTo } = service;

const paths = { SitePath: '/plant', AssetPath: '/pump/bearing' };
const address = '/plant/@assets/pump/bearing/@details';

let position: Partial<Asset>;
let sensors: Partial<Sensor>[];
/** By the operation, in place of what the plant would say. */
let answers: Record<string, (request: TestRequest) => TestAnswer | Promise<TestAnswer>>;

const commissioned = { commissionStatus: 'true', lastGateway: 'G1' };

/**
 * The last segment of the request path names the operation, and an entry in answers goes before
 * the default. Operations without either get an empty body. The variables are read at the time of
 * the request, so a change made while the page is open counts from the next request on.
 */
function answer(request: TestRequest): TestAnswer | Promise<TestAnswer> {
  const operation = request.path.split('/').at(-1) ?? '';
  const { AssetPath } = (request.body ?? {}) as Partial<typeof paths>;
  if (answers[operation]) return answers[operation](request);
  // Any asset path but the bearing's is answered as the pump, so that the machine above the
  // position is found as well.
  const bodies: Record<string, object> = {
    GetAsset: {
      Asset:
        AssetPath === paths.AssetPath
          ? { ...paths, DisplayName: 'Bearing', ...position }
          : { ...paths, AssetPath, DisplayName: 'Pump' },
    },
    ListSensors: { Sensors: sensors },
    ListMeasurements: { MeasurementList: [] },
    GetGateway: { Gateway: { DisplayName: 'ZophGateway-7' } },
  };
  return { body: bodies[operation] ?? {} };
}

/**
 * The merge is shallow: given Properties replace the commissioned ones as a whole, so an empty
 * object leaves neither status nor gateway.
 */
const makeSensor = (change: Partial<Sensor> = {}): Partial<Sensor> => ({
  ...paths,
  PhysicalId: 'S1',
  Created: 1e12,
  Properties: commissioned,
  ...change,
});

/**
 * Gives the same level for all five rights. The path context has to be set, because without a
 * PositionId the page does not count the route as known.
 */
async function open(device: Device = 'desktop', right: AccessLevel = 'WRITE') {
  const accessRights = {
    ASSET: right,
    ASSET_STATE_TRANSITION: right,
    SENSOR: right,
    GATEWAY: right,
    MEASUREMENT: right,
  };
  store.dispatch(setAccessRights({ currentSitePath: '/plant', accessRights }));
  store.dispatch(setPathContext({ PositionId: toAssetId(paths) }));
  // Takes the place of the pairing dialog, which the tests recognise by this text.
  const dialogs = { pairSensor: () => 'Hold the phone to the sensor' };
  const screen = await renderPage(<PositionDetailsPage />, { address, device, dialogs });
  return screen;
}

// Runs before the test's own lines, which therefore only need to name what differs from a position
// in alarm with one commissioned sensor.
beforeEach(() => {
  position = { State: 'ALARM' };
  sensors = [makeSensor()];
  answers = {};
  enterPlant(service, answer);
  store.dispatch(setLegacySites({ SiteList: [plant] }));
  store.dispatch(setCurrentLocationId({ locationId: '//plant' }));
});

// The store outlives the test: a PositionId left behind would make the route look known to the
// next page too early.
afterEach(() => {
  store.dispatch(setPathContext({}));
});

/** What these models found has raised an alarm. */
const findings = (...models: HealthModelName[]): TestAnswer => ({
  body: {
    AssetStateTransitionList: [
      {
        NewState: 'ALARM',
        Timestamp: 1e12,
        InferenceStateReason: {
          ModelStateList: models.map((ModelName) => ({ ModelName, State: 'ALARM' })),
        },
      },
    ],
  },
});

test('an alarm is explained in the end, however bad the connection was at first', async () => {
  // Only the interval functions are replaced, so ten seconds of them can pass at once while
  // timeouts go on in real time.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  // Registered right away, so that the real timers return even if an assertion fails.
  onTestFinished(() => void vi.useRealTimers());
  answers.ListAssetStateTransitions = () => ({ status: 400 });
  await open();
  await expect.element(button('Acknowledge')).toBeVisible();
  // The refused request must have been sent before the answer is exchanged; otherwise the page
  // might never meet a failure and the test would prove nothing.
  await vi.waitFor(() => expect(sentTo('ListAssetStateTransitions')).not.toEqual([]));
  answers.ListAssetStateTransitions = () => findings('TEMPERATURE_ML');
  await vi.advanceTimersByTimeAsync(10_000);
  await expect.element(page.getByText('Temperature ML')).toBeVisible();
});

test('an open page names what the models find later, too', async () => {
  // With Date replaced too, the test can set the clock itself.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date', 'performance'] });
  onTestFinished(() => void vi.useRealTimers());
  answers.ListAssetStateTransitions = () => findings('TEMPERATURE_ML');
  await open();
  await expect.element(page.getByText('Temperature ML')).toBeVisible();
  // The clock of a phone may be set back meanwhile.
  vi.setSystemTime(Date.now() - 3_600_000);
  // The clock now stands an hour earlier, so an age reckoned from Date.now() would be negative.
  // The second finding must appear within a minute all the same.
  answers.ListAssetStateTransitions = () => findings('TEMPERATURE_ML', 'VIBRATION_ML');
  await vi.advanceTimersByTimeAsync(60_000);
  await expect.element(page.getByText('Total vibration ML')).toBeVisible();
});

test('charts are not loaded anew once their sensor is known', async () => {
  answers.ListAssetStateTransitions = () => findings();
  // Does nothing until the request arrives; then it is replaced by the function that releases the
  // reply.
  let answerLate = () => {};
  answers.ListSensors = () =>
    new Promise((resolve) => {
      answerLate = () => resolve({ body: { Sensors: sensors } });
    });
  // The position starts with an empty list of sensors, so the page can draw its charts before the
  // service has replied.
  store.dispatch(setSensors({ ...paths, sensors: [] }));
  await open();
  await expect.element(page.getByText(/^No measurements yet/)).toBeVisible();
  // The sensor arrives only now, after the first measurements were asked for; loading them anew
  // would raise the count at the end.
  answerLate();
  await userEvent.click(page.getByRole('tab', { name: 'Details' }));
  await expect.element(page.getByText('KelvaronGateway-7')).toBeVisible();
  // The first one of all, and those of the range.
  expect(sentTo('ListMeasurements')).toHaveLength(2);
});

test('one lost answer does not cost a chart its lines for warning and alarm', async () => {
  // Lets the wait before another attempt pass without real delay.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  // Keeps the expected failure out of the test output.
  vi.spyOn(console, 'error').mockReturnValue();
  // The class id ends the path of the request for the class, which is why its reply is filed under
  // 'mixers' below.
  position = { State: 'HEALTHY', AssetClassId: 'mixers', AssetClassName: 'Mixers' };
  answers.ListAssetStateTransitions = () => findings();
  const FeatureValues = { isoRmsVelocity: '0.001' };
  const MeasurementList = [{ Timestamp: Date.now() - 60_000, FeatureValues }];
  answers.ListMeasurements = () => ({ body: { MeasurementList } });
  const AssetClassThresholds = { WarningThreshold: 0.002, AlarmThreshold: 0.004 };
  // Replaces itself when called: the first request fails with 500, later ones get the thresholds.
  answers.mixers = () => {
    answers.mixers = () => ({
      body: { AssetClass: { AssetClassId: 'mixers', AssetClassThresholds } },
    });
    return { status: 500 };
  };
  await open();
  await vi.advanceTimersByTimeAsync(5000);
  // In the legend it always stands.
  await expect.poll(() => page.getByText('Alarm threshold').elements()).toHaveLength(2);
});

test('beside the menu of a tablet an alarm is explained in whole lines', async () => {
  answers.ListAssetStateTransitions = () => findings('TEMPERATURE_ML');
  const { container } = await open();
  container.style.width = '44rem';
  const line = page.getByText('Temperature ML detected');
  await expect.element(line).toBeVisible();
  // In pixels: squeezed into a narrow column, the sentence would break and its box would be
  // smaller.
  expect(line.element().getBoundingClientRect().width).toBeGreaterThan(250);
});

test.each(devices)('a %s tells how the position is, and offers the next step', async (device) => {
  answers.ListAssetStateTransitions = () => findings('TEMPERATURE_ML');
  const { container } = await open(device);
  await expect.element(page.getByText('Temperature ML')).toBeVisible();
  await expect.element(page.getByRole('tab', { name: 'Temperature 1' })).toBeVisible();
  await expect.element(button('Acknowledge')).toBeEnabled();
  // Checked on both tabs, as the second shows content that does not exist yet at this point.
  await expectAccessible(container);
  await userEvent.click(page.getByRole('tab', { name: 'Details' }));
  await expect.element(page.getByText('KelvaronGateway-7')).toBeVisible();
  await expectAccessible(container);
});

describe('the header of a phone', () => {
  test('gives the focus to the next step', async () => {
    await open('phone');
    await expect.element(button('Acknowledge')).toHaveFocus();
  });

  test('lets an alarm be acknowledged while nobody knows the sensor', async () => {
    // The sensors stay unknown throughout, so the button must not wait for them.
    answers.ListSensors = () => ({ status: 500 });
    vi.spyOn(console, 'error').mockReturnValue();
    await open('phone');
    await expect.element(button('Acknowledge')).toBeEnabled();
  });

  test('leaves it to whoever has gone on before a new sensor is known', async () => {
    // Starting from an empty list, the user can change the tab before the reply brings the sensor,
    // and with it the button.
    store.dispatch(setSensors({ ...paths, sensors: [] }));
    let answerLate = () => {};
    answers.ListSensors = () =>
      new Promise((resolve) => {
        answerLate = () => resolve({ body: { Sensors: sensors } });
      });
    await open('phone');
    await userEvent.click(page.getByRole('tab', { name: 'Details' }));
    answerLate();
    await expect.element(button('Acknowledge')).toBeVisible();
    // A button that took the focus on appearing would pull it away from the tab just clicked.
    await expect.element(page.getByRole('tab', { name: 'Details' })).toHaveFocus();
  });

  test.each<[string, AccessLevel, Partial<Sensor>[]]>([
    ['who may only look', 'READ', [makeSensor()]],
    ['without a sensor there, in a browser', 'WRITE', []],
  ])('offers nothing to those %s', async (_, right, paired) => {
    sensors = paired;
    // Without a sensor there is no alarm to acknowledge either, so pairing would be the only step
    // left, and a browser does not offer it.
    position = { State: paired.length > 0 ? 'ALARM' : 'UNKNOWN' };
    await open('phone', right);
    // A missing button means little before the page has asked for the sensors.
    await vi.waitFor(() => expect(sentTo('ListSensors')).not.toEqual([]));
    const heading = page.getByRole('heading', { name: 'Bearing' });
    await expect.element(heading).toBeVisible();
    // Looks only inside the nearest marked ancestor of the heading, so buttons further down the
    // page do not count. If there were no such ancestor, the result would be undefined and
    // toBeNull would fail.
    expect(heading.element().closest('[data-cy]')?.querySelector('button')).toBeNull();
  });
});

test('the phone app pairs a sensor where there is none, also when the right to it goes', async () => {
  // Set before rendering, so that the page takes itself for the phone app, and removed afterwards
  // because the global would outlast the test.
  globalThis.nativeShell = { platformId: 'android', exec: () => {} };
  onTestFinished(() => {
    globalThis.nativeShell = undefined;
  });
  sensors = [];
  position = { State: 'UNKNOWN' };
  await open('phone');
  await expect.element(button('Pair sensor')).toHaveFocus();
  await userEvent.click(button('Pair sensor'));
  // The route itself lives in the hash, and the open dialog adds a second one behind it.
  expect(window.location.hash).toBe(`#${address}#pairSensor`);
  await expect.element(page.getByText('Hold the phone')).toBeVisible();

  // The right to sensors is gone with this, which hides the button, but the dialog has to stay.
  store.dispatch(
    setAccessRights({ currentSitePath: '/plant', accessRights: { MEASUREMENT: 'READ' } }),
  );
  // Gives React a frame to draw the change; without it the check could still see the page as it
  // was before.
  await new Promise(requestAnimationFrame);
  await expect.element(page.getByText('Hold the phone')).toBeVisible();
});

test.each(devices)(
  'a %s never says that a sensor is missing that was just paired',
  async (device) => {
    // The position still reports UNKNOWN, as it would without a sensor, while the list already
    // holds one that is not commissioned.
    position = { State: 'UNKNOWN' };
    sensors = [makeSensor({ Properties: { commissionStatus: 'false' } })];
    await open(device);
    await expect.element(page.getByText('Pending')).toBeVisible();
    await expect.element(page.getByText(/No sensor|can pair sensors/)).not.toBeInTheDocument();
  },
);

describe('a sensor that no gateway has heard', () => {
  // A locator searches anew at each use, so the tests can share it.
  const notice = message(/has not connected to a gateway yet/);

  test('is reported a minute after it was paired, until the user has read it', async () => {
    // At 58.5 seconds the sensor is 1.5 seconds short of the minute: the notice is not due at
    // first, but well within the five seconds allowed below.
    const Created = Date.now() - 58_500;
    sensors = [makeSensor({ Created, Properties: { commissionStatus: 'false' } })];
    const { unmount } = await open();
    // Waits for the sensor to reach the store; otherwise the notice could be absent merely because
    // nothing was loaded. The array names the asset id, the index and the field.
    await vi.waitFor(() =>
      expect(store.getState().sensors).toHaveProperty(
        ['/plant/@assets/pump/bearing', '0', 'Created'],
        Created,
      ),
    );
    expect(notice.elements()).toEqual([]);
    await expect.element(notice, { timeout: 5000 }).toBeVisible();
    // It goes with the page, and comes back with it.
    await unmount();
    // The alert has to leave the store as well, or it would show on other pages.
    expect(store.getState().alerts).toEqual([]);
    // The second visit closes the notice, and the third shows that this is remembered beyond the
    // page.
    const again = await open();
    await userEvent.click(button('Close'));
    await again.unmount();
    await open();
    await expect.element(page.getByRole('tab', { name: 'Details' })).toBeVisible();
    // Absence cannot be awaited, so the notice, long due by now, gets 100 ms in which it could
    // appear.
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(notice.elements()).toEqual([]);
  });

  test('is not reported when the position is offline', async () => {
    position = { ConnectivityState: 'OFFLINE', State: 'HEALTHY' };
    // Created in 2001 by default and without any gateway, this sensor would be due for the notice
    // by its age.
    sensors = [makeSensor({ Properties: {} })];
    await open();
    await expect.element(page.getByText('Sensor is offline.')).toBeVisible();
    expect(notice.elements()).toEqual([]);
  });
});

test('a position that a notification named and nobody finds is reported once', async () => {
  // The error type marks the asset as missing, unlike the bare 400 that an earlier test treats as
  // a passing failure.
  answers.GetAsset = () => ({
    status: 400,
    headers: { 'x-hxqn-errortype': 'ResourceNotFoundException' },
  });
  // Not through open(), which would set the PositionId at once; here the route has to stay unknown
  // until after the tap.
  await renderPage(
    <>
      <Notification />
      <PositionDetailsPage />
    </>,
    { address },
  );
  await userEvent.click(button('Tap'));
  // Until the route is known there is nothing to be missed.
  expect(window.location.hash).toBe(`#${address}`);
  // Now the id of the route equals the one from the notification, so the failed lookup is logged
  // and the page leaves for the start.
  store.dispatch(setPathContext({ PositionId: toAssetId(paths) }));
  await vi.waitFor(() => expect(window.location.hash).toBe('#/'));
  // Counts in the text of all the log requests together: a second report would make four matches.
  const reports = () => JSON.stringify(sentTo('BatchCreateLogEvent')).match(/LOOKUP_ERROR/g);
  // Its name stands there twice, as the message and as the occasion.
  await vi.waitFor(() => expect(reports()).toHaveLength(2));
});

/**
 * Shares the app context with the page and sets the id as a tapped notification does. It is built
 * from the same paths as the route's, since the page compares the two.
 */
function Notification() {
  const { setPositionIdFromNotification } = useAppContext();
  return (
    <button type="button" onClick={() => setPositionIdFromNotification(toAssetId(paths))}>
      Tap
    </button>
  );
}
