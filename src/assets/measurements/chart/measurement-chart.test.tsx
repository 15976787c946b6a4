/*
 * Tests the measurement chart in a real browser: hiding series, reading values by pointer or
 * finger, pinning, reloading, and naming thresholds and states. Most tests render Chart through
 * showChart, act through legend and pointTo, then check visible texts or the boxes of drawn
 * elements. Chart keeps its data in state and hands the setter out as load, so a test can replace
 * the measurements without mounting anew. The times are relative to one now, taken when the module
 * loads.
 */
import { useEffect, useState } from 'react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { MeasurementPoint } from '../../../core/domain/measurements.ts';
import { setBulkUserSettings } from '../../../core/store/slices/user-settings.ts';
import { getStore } from '../../../core/store/store.ts';
import { expectAccessible } from '../../../kit/testing.ts';
import { type Device, renderPage } from '../../../widgets/testing.tsx';
import { EmptyMeasurementData, type MeasurementData } from '../loading/measurement-data.ts';
import { MeasurementChart, type MeasurementChartProps } from './MeasurementChart.tsx';

const now = Date.now();
const hour = 3_600_000;
const hoursAgo = (hours: number, values: Partial<MeasurementPoint>) => ({
  ...values,
  Timestamp: now - hours * hour,
});

/**
 * Ordered from oldest to newest, as the search for the nearest point and the fallback to the last
 * one need. The middle measurement has no temperature on purpose: tests use it to check that a
 * missing value is not shown.
 */
const loaded: MeasurementData = {
  ...EmptyMeasurementData,
  isLoaded: true,
  measurements: [
    hoursAgo(20, { rmsVelocity: '1.5', temperature: '20' }),
    hoursAgo(12, { rmsVelocity: '2.5' }),
    hoursAgo(1, { rmsVelocity: '3.5', temperature: '40' }),
  ],
};

const lastDay = { type: 'relative', amount: 1, unit: 'day' } as const;

/** Shows other measurements, as a reload does. */
let load: (data: MeasurementData) => void;

/**
 * The other props are spread last, so a test can replace the feature, the range or the retry
 * handler. data only sets the first state; later changes go through load.
 */
function Chart({ data: first = loaded, ...props }: Partial<MeasurementChartProps>) {
  const [data, setData] = useState(first);
  // load is set once the component has mounted, so it can be called only after showChart has
  // resolved.
  useEffect(() => {
    load = setData;
  }, []);
  return (
    <MeasurementChart
      feature="rmsVelocity"
      data={data}
      measurementsRange={lastDay}
      retryClicked={() => {}}
      {...props}
    />
  );
}

const showChart = (props: Partial<MeasurementChartProps> = {}, device: Device = 'desktop') =>
  renderPage(<Chart {...props} />, { address: '/', device });

const legend = (name: string) => page.getByRole('button', { name: `Legend item ${name}` });
const lines = () =>
  [...document.querySelectorAll('path[aria-label]')].map((it) => it.getAttribute('aria-label'));

/** Moves the pointer to a time in the plot, or presses it there. */
async function pointTo(hours: number, act: 'hover' | 'click' = 'hover') {
  // Assumes that the plot spans the last 24 hours, as with lastDay. On a surface 480 px wide, 12
  // hours ago is x = 480 * (1 - 12 / 24) = 240.
  const surface = page.elementLocator(document.querySelector('[data-part="surface"]') as Element);
  const { width } = surface.element().getBoundingClientRect();
  await surface[act]({ position: { x: Math.round(width * (1 - hours / 24)), y: 50 } });
}

beforeEach(async () => {
  // Fixes the units, since the tests look for texts such as "1.50 mm/s" and "20.0 °C".
  const store = await getStore();
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm', temperatureUnit: 'celsius' }));
});

test('one series always stays', async () => {
  await showChart();
  // Temperature starts hidden. The main feature has one companion, so one series may be hidden at
  // a time and this click changes nothing. Once Temperature is shown, the same click does hide
  // Total Vibration.
  await legend('Total Vibration').click();
  expect(lines()).toEqual(['Line chart for Total Vibration data']);
  await legend('Temperature').click();
  expect(lines()).toHaveLength(2);
  await legend('Total Vibration').click();
  expect(lines()).toEqual(['Line chart for Temperature data']);
  await expectAccessible();
});

test('each series lies in the plot, on a scale of its own', async () => {
  await showChart();
  await legend('Temperature').click();
  // The surface's selector comes first, so its box lands in plot and the paths in drawn. The
  // fallbacks Infinity and 0 below make the checks fail if there is no plot.
  const [plot, ...drawn] = ['[data-part="surface"]', 'path[aria-label]'].flatMap((selector) =>
    [...document.querySelectorAll(selector)].map((it) => it.getBoundingClientRect()),
  );
  expect(drawn).toHaveLength(2);
  for (const { top, bottom } of drawn) {
    expect(top).toBeGreaterThanOrEqual(plot?.top ?? Infinity);
    expect(bottom).toBeLessThanOrEqual(plot?.bottom ?? 0);
  }
});

test('the pointer reads the values of the measurement nearest to it', async () => {
  await showChart();
  await legend('Temperature').click();
  // 19 hours ago is 1 hour from the first measurement and 7 from the second, so 1.50 is read.
  await pointTo(19);
  await expect.element(page.getByText('1.50 mm/s')).toBeVisible();
  await expect.element(page.getByText('20.0 °C')).toBeVisible();
  // 10 hours ago is 2 hours from the second measurement and 9 from the third. The second lacks a
  // temperature, so no text may end in °C.
  await pointTo(10);
  await expect.element(page.getByText('2.50 mm/s')).toBeVisible();
  expect(page.getByText(/\s°C$/).elements()).toEqual([]);
});

test('the values stay within a chart that is hardly wider than they are', async () => {
  const narrow = (
    <div style={{ width: 240 }} data-testid="place">
      <Chart />
    </div>
  );
  await renderPage(narrow, { address: '/' });
  const { left, right } = page.getByTestId('place').element().getBoundingClientRect();
  // Both times are nearest to the measurement of 12 hours ago, which lies near the middle of the
  // plot, where neither side has much room for the values.
  for (const hours of [13, 11]) {
    await pointTo(hours);
    const box = page.getByText('2.50 mm/s').element().parentElement?.getBoundingClientRect();
    expect(box?.left).toBeGreaterThanOrEqual(left);
    expect(box?.right).toBeLessThanOrEqual(right);
  }
});

test('a pinned measurement stays when the pointer leaves and when new ones arrive', async () => {
  await showChart();
  await pointTo(12, 'click');
  // Hovering the legend takes the pointer off the plot, so what still shows is there because of
  // the pin.
  await userEvent.hover(legend('Temperature'));
  await expect.element(page.getByText('2.50 mm/s')).toBeVisible();

  // Copies stand for reloaded data: the pinned point is no longer the same object and has to be
  // found again by its Timestamp. The added measurement is newer and must not take its place.
  const measurements = [
    ...loaded.measurements.map((point) => ({ ...point })),
    hoursAgo(0, { rmsVelocity: '9' }),
  ];
  load({ ...loaded, measurements });
  await expect.element(page.getByText('2.50 mm/s')).toBeVisible();

  // A second click releases the pin instead of moving it. 9.00 shows only because the pointer is
  // over the plot, and goes once it leaves.
  await pointTo(0.1, 'click');
  await expect.element(page.getByText('9.00 mm/s')).toBeVisible();
  await userEvent.hover(legend('Temperature'));
  await expect.element(page.getByText('9.00 mm/s')).not.toBeInTheDocument();
});

test('a measurement that is gone is no longer pinned', async () => {
  await showChart();
  await pointTo(12, 'click');
  await userEvent.hover(legend('Temperature'));
  // Keeps just the measurement of 1 hour ago. The pinned time is not found, so the pin is dropped,
  // and no value shows as the pointer is elsewhere.
  load({ ...loaded, measurements: loaded.measurements.slice(2) });
  await expect.element(page.getByText(/\d\smm\/s$/)).not.toBeInTheDocument();
});

test('a phone on its side shows a value together with its place in the chart', async () => {
  await page.viewport(844, 390);
  // The viewport belongs to the page and would otherwise stay this size for the tests that follow.
  onTestFinished(() => page.viewport(1400, 900));
  await showChart({}, 'phone');
  const value = page.getByText('3.50').element().getBoundingClientRect();
  const plot = document.querySelector('[data-part="surface"]')?.getBoundingClientRect();
  const header = 48;
  // From the top of the value to the bottom of the plot must fit into the 342 px that the header
  // leaves, so that both can be seen at once.
  expect((plot?.bottom ?? 0) - value.top).toBeLessThan(390 - header);
});

test('a phone shows the newest values, or those that a finger chose', async () => {
  await showChart({}, 'phone');
  await expect.element(page.getByText('3.50')).toBeVisible();
  // The strip shows the newest value before any touch, then 2.50 from the middle measurement.
  await pointTo(12, 'click');
  await expect.element(page.getByText('2.50')).toBeVisible();
  await legend('Temperature').click();
  // It lacks a temperature, which is not 0.
  expect(page.getByText('0.0', { exact: true }).elements()).toEqual([]);
});

test('what could not be loaded can be asked for again', async () => {
  const retryClicked = vi.fn();
  await showChart({ data: { ...loaded, errorLoading: true }, retryClicked });
  await expect.element(page.getByText('Error loading data.')).toBeVisible();
  await page.getByRole('button', { name: 'Retry' }).click();
  expect(retryClicked).toHaveBeenCalledOnce();
});

test('thresholds and times of trouble are named in the chart', async () => {
  await showChart({
    feature: 'isoRmsVelocity',
    isoClass: 'CLASS2',
    data: {
      ...loaded,
      measurements: [hoursAgo(5, { isoRmsVelocity: '2' })],
      transitions: [{ NewState: 'WARNING', Timestamp: now - 9 * hour }],
    },
  });
  const texts = [...document.querySelectorAll('svg text')];
  expect(texts.map((it) => it.textContent)).toEqual(
    expect.arrayContaining(['7.10', 'Alarm threshold', 'Warning threshold', 'Warning']),
  );
  // Screen coordinates grow downwards, so the higher threshold has the smaller top.
  const [alarmTop = 0, warningTop = 0] = ['Alarm threshold', 'Warning threshold'].map(
    (name) => texts.find((it) => it.textContent === name)?.getBoundingClientRect().top,
  );
  expect(alarmTop).toBeLessThan(warningTop);
});

test.each<[string, Partial<MeasurementChartProps>, MeasurementPoint[]]>([
  ['Offline', { offlineThreshold: 0 }, []],
  // All values above it, it is the lowest one of the axis.
  [
    'Warning threshold',
    { feature: 'isoRmsVelocity', isoClass: 'CLASS2' },
    [hoursAgo(5, { isoRmsVelocity: '9' })],
  ],
])('an alarm all along can be read beside "%s"', async (name, props, measurements) => {
  // A transition at time 0 lies long before the range, so the alarm's band covers it from its
  // start.
  const transitions = [{ NewState: 'ALARM', Timestamp: 0 } as const];
  await showChart({ data: { ...loaded, measurements, transitions }, ...props });
  const [alarm, other] = ['Alarm', name].map((text) =>
    [...document.querySelectorAll('svg text')]
      .find((it) => it.textContent === text)
      ?.getBoundingClientRect(),
  );
  // Two boxes are apart in height when one ends at or above the top of the other, whichever comes
  // first.
  const isApart =
    (other?.bottom ?? 0) <= (alarm?.top ?? 0) || (alarm?.bottom ?? 0) <= (other?.top ?? 0);
  expect(isApart).toBe(true);
});

test('an alarm that lasts reaches up to now, not into the rest of the day', async () => {
  // The range runs from 12 hours before now to 12 hours after, which puts now in the middle of the
  // plot.
  const [startDate = '', endDate = ''] = [-12, 12].map((hours) =>
    new Date(now + hours * hour).toISOString(),
  );
  await showChart({
    measurementsRange: { type: 'absolute', startDate, endDate },
    data: { ...loaded, transitions: [{ NewState: 'ALARM', Timestamp: now - 6 * hour }] },
  });
  const getBox = (selector: string) => document.querySelector(selector)?.getBoundingClientRect();
  const plot = getBox('[data-part="surface"]');
  const middle = (plot?.left ?? 0) + (plot?.width ?? 0) / 2;
  // A precision of -1 allows a difference of less than 5 px, which covers rounding and the moments
  // between taking now and drawing.
  expect(getBox('rect[class*="band"]')?.right).toBeCloseTo(middle, -1);
});
