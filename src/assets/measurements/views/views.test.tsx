/*
 * Renders the desktop and phone views of a measurement tab in a real browser against a test
 * service. The helper tab fills in default props, and showDesktop and showPhone render them for
 * each screen, so a test states only what differs. Before each test the service and the feature
 * flags are set up afresh. Covered are the charts, the states without measurements, retries, the
 * drawing style, accessibility and the unmuting of alarms.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import type { AssetItem, PositionItem } from '../../../core/domain/assets.ts';
import { saveFeatureFlags } from '../../../core/domain/flags.ts';
import type { Sensor } from '../../../core/domain/sensors.ts';
import { createTestService } from '../../../core/service/testing.ts';
import { expectAccessible } from '../../../kit/testing.ts';
import { button, enterPlant, message, renderPage } from '../../../widgets/testing.tsx';
import { EmptyMeasurementData } from '../loading/measurement-data.ts';
import { MeasurementsDesktop } from './MeasurementsDesktop.tsx';
import { MeasurementsMobile } from './MeasurementsMobile.tsx';
import type { MeasurementTabProps } from './measurement-tab.ts';

const service = await createTestService();

const asset: AssetItem = {
  Id: '/plant/@asset//pump',
  ParentId: '',
  HierarchyLevel: 1,
  DisplayName: 'Pump',
};
/**
 * The Id matters beyond rendering: the unmute test expects it to be split into the site '/plant'
 * and the path '/pump/motor'.
 */
const position: PositionItem = {
  Id: '/plant/@asset/pump//motor',
  AssetId: asset.Id,
  DisplayName: 'Motor',
  IsoClass: 'CLASS2',
};
const now = Date.now();
/**
 * A position with one measurement from a minute ago. firstMeasurement is set as well, because the
 * desktop view draws charts only when it is there.
 */
const measured = {
  rawData: {
    ...EmptyMeasurementData,
    isLoaded: true,
    measurements: [{ Timestamp: now - 60_000, rmsVelocity: '2', isoRmsVelocity: '1' }],
  },
  firstMeasurement: { Timestamp: now - 60_000 },
};
/**
 * Loaded without error, yet empty: this must lead to the texts for missing measurements, not to a
 * failure or a loading state.
 */
const nothing = { ...EmptyMeasurementData, isLoaded: true };

/**
 * The defaults describe a tab that is neither loading nor failed and has no measurements; the
 * given props override them.
 */
const tab = (props: Partial<MeasurementTabProps>): MeasurementTabProps => ({
  position,
  selectedTab: 'vibration',
  rawData: EmptyMeasurementData,
  initialLoad: false,
  retryClicked: () => {},
  ...props,
});
const showDesktop = (props: Partial<MeasurementTabProps>) =>
  renderPage(<MeasurementsDesktop asset={asset} {...tab(props)} />, { address: '/' });
const showPhone = (props: Partial<MeasurementTabProps>) =>
  renderPage(<MeasurementsMobile {...tab(props)} />, { address: '/', device: 'phone' });

beforeEach(() => {
  // Tests that need a particular answer call enterPlant again with a handler of their own.
  enterPlant(service, () => ({}));
  // Starts without flags, so the link for unmuting is offered only where a test turns isoUnmute
  // on.
  saveFeatureFlags({});
});

/**
 * The chart titles in document order, so a comparison also checks the order given by TabFeatures.
 */
const headings = () =>
  page
    .getByRole('heading', { level: 2 })
    .elements()
    .map((it) => it.textContent);

test('each tab has its charts', async () => {
  await showDesktop(measured);
  await expect.element(button('Download CSV')).toBeVisible();
  expect(headings()).toEqual([
    expect.stringContaining('Total vibration'),
    expect.stringContaining('Single-axis vibration'),
  ]);
  await expectAccessible();
  await showPhone({ ...measured, selectedTab: 'temperature' });
  await expect.element(page.getByRole('heading', { name: 'Temperature' })).toBeVisible();
  await expectAccessible();
});

describe('a position without measurements', () => {
  const empty = 'No measurements yet. They appear here after a sensor is paired and has sent data.';
  // The status is the string 'false', as the view compares strings. The cast allows a sensor with
  // just the property that matters here.
  const starting = { Properties: { commissionStatus: 'false' } } as Sensor;
  const commissioned = { Properties: { commissionStatus: 'true' } } as Sensor;

  test('has nothing to download on a desktop', async () => {
    await showDesktop({ rawData: nothing });
    await expect.element(page.getByText(empty)).toBeVisible();
    // The download button depends on firstMeasurement, which is missing here. The text has been
    // awaited before, so the page is rendered by the time its absence is checked.
    expect(button('Download CSV').elements()).toEqual([]);
  });

  test.each([
    ['without a sensor', undefined, 'No sensor data yet'],
    ['with a new sensor', starting, 'No measurements yet'],
    ['with a sensor that has sent nothing', commissioned, 'No sensor data yet'],
  ])('%s says so on a phone', async (_, sensor, text) => {
    await showPhone({ rawData: nothing, sensor });
    // An exact match keeps a longer text that merely contains these words from passing.
    await expect.element(page.getByText(text, { exact: true })).toBeVisible();
  });

  // Goes through loading and then failure on each screen. The failure has neither measurements nor
  // a firstMeasurement, so the retry must come from the view itself and not from a chart.
  test.each([
    ['desktop', showDesktop],
    ['phone', showPhone],
  ])('is not taken for one whose measurements could not be loaded, on a %s', async (_, show) => {
    const retryClicked = vi.fn();
    await show({ initialLoad: true });
    await expect.element(page.getByText('Loading measurements')).toBeVisible();
    await show({ rawData: { ...EmptyMeasurementData, errorLoading: true }, retryClicked });
    await page.getByRole('button', { name: 'Retry' }).click();
    expect(retryClicked).toHaveBeenCalledOnce();
  });
});

describe.each([
  ['desktop', showDesktop],
  ['phone', showPhone],
])('on a %s the charts', (_, show) => {
  // The only measurement is 12 hours old and the position is offline, so getOfflineStart returns
  // its timestamp and the chart has a silent stretch to mark.
  test('show from when on the sensor is silent', async () => {
    const measurements = [{ Timestamp: now - 12 * 3_600_000, rmsVelocity: '2' }];
    const rawData = { ...measured.rawData, measurements };
    await show({ ...measured, rawData, position: { ...position, ConnectivityState: 'OFFLINE' } });
    await expect.element(page.getByText('Offline').first()).toBeInTheDocument();
  });

  // Here measurements and an error exist together. The charts must stay and offer the retry; there
  // are two on this tab, so the first button is taken.
  test('can be loaded once more when newer measurements did not come', async () => {
    const retryClicked = vi.fn();
    const rawData = { ...measured.rawData, errorLoading: true };
    await show({ ...measured, rawData, retryClicked });
    await button('Retry').first().click();
    expect(retryClicked).toHaveBeenCalledOnce();
  });
});

test('the total vibration of every position is drawn as dots, if the user wants', async () => {
  await showDesktop(measured);
  // Counts the paths drawn as dots in the whole document. The tab has two charts, but choosing the
  // scatter style changes only the total vibration, so the count goes from 0 to 1.
  const strokes = () => document.querySelectorAll('path[class*="dots"]').length;
  expect(strokes()).toBe(0);
  await button('Chart type').click();
  await page.getByRole('menuitem', { name: 'Scatter chart' }).click();
  expect(strokes()).toBe(1);
  await showPhone(measured);
  // The desktop page is still in the document, so its path counts along with the one of the phone.
  // The phone was never told to draw dots: it follows the saved preference.
  expect(strokes()).toBe(2);
  // Each of the two screens has its own.
  expect(button('Chart type').elements()).toHaveLength(2);
});

test('whoever chooses a range on a phone is back at its button', async () => {
  await showPhone(measured);
  await button('Choose a range').click();
  await page.getByRole('option', { name: '1 week' }).click();
  // Focus has to return to the button once the list of options closes, or keyboard and screen
  // reader users would lose their place.
  await expect.element(button('Choose a range')).toHaveFocus();
});

test('a screen reader on a phone hears numbers as the device writes them', async () => {
  const measurements = [{ Timestamp: now - 60_000, temperature: '1234.5' }];
  const rawData = { ...measured.rawData, measurements };
  await showPhone({ ...measured, rawData, selectedTab: 'temperature' });
  // Formats with the locale of the browser, as the page is expected to do, so the test does not
  // depend on one language. In US English the value is '1,234.500'.
  const value = (1234.5).toLocaleString(undefined, { minimumFractionDigits: 3 });
  await expect.element(page.getByRole('status').getByText(value)).toBeInTheDocument();
});

test('the standard is explained where it is named', async () => {
  await showDesktop(measured);
  // The name of the standard inside the description is itself the button that opens the popover.
  await button('ISO 20816').click();
  await expect.element(page.getByText(/^International standard/)).toBeVisible();
});

describe('muted alarms', () => {
  const muted = {
    ...measured,
    position: {
      ...position,
      ModelProperties: { VibrationISOProperties: { IsMuted: true, MutedThreshold: 'ALARM' } },
    } as PositionItem,
  };
  // A locator searches only when it is used, so it can be defined before anything is rendered.
  const note = page.getByText('Alarms and warnings based on class thresholds are stopped.');

  test('are told of below the chart that they belong to', async () => {
    await showDesktop(muted);
    // Exactly one, although the tab shows two charts: the note belongs to isoRmsVelocity alone.
    expect(note.elements()).toHaveLength(1);
    expect(button('click here.').elements()).toEqual([]);
  });

  test('are not called resumed when the service refuses it', async () => {
    // Replaces the handler from beforeEach, so the update is answered with a failure.
    enterPlant(service, () => ({ status: 500 }));
    saveFeatureFlags({ isoUnmute: '1' });
    await showDesktop(muted);
    await button('click here.').click();
    await button('Confirm').click();
    await expect.element(message(/status code 500/)).toBeVisible();
    // A success message that came late would be missed by an immediate check for its absence, so
    // it gets 50 ms to appear.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(message(/resumed successfully/).elements()).toEqual([]);
  });

  test('can be resumed', async () => {
    saveFeatureFlags({ isoUnmute: '1' });
    // Serves both as the answer of the service and as the expected request, whose paths must
    // result from the Id of the position.
    const Asset = { SitePath: '/plant', AssetPath: '/pump/motor', DisplayName: 'Motor' };
    enterPlant(service, () => ({ body: { Asset } }));
    saveFeatureFlags({ isoUnmute: '1' });
    await showDesktop(muted);
    await button('click here.').click();
    await button('Confirm').click();
    await expect.element(message('Alarms and warnings resumed successfully.')).toBeVisible();
    // Compares the full list, so a second request would fail the test, as would any further
    // property such as MutedThreshold being sent along.
    expect(service.sentTo('UpdateAsset')).toEqual([
      {
        Asset: { ...Asset, ModelProperties: { VibrationISOProperties: { IsMuted: false } } },
      },
    ]);
  });
});
