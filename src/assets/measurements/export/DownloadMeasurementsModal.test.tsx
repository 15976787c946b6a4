/*
 * Runs the download dialog in a browser page against a test service and looks at what the user
 * ends up with: a file, a warning, a dialog left open, or nothing. Each test decides through
 * answerPage what the service says to a page, then clicks Download. Spies take the place of the
 * browser's saving, so the text and name of a file land in an array. The loading count in the
 * store tells whether work is still going on.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { AssetItem, PositionItem } from '../../../core/domain/assets.ts';
import type { Measurement } from '../../../core/domain/measurements.ts';
import { createTestService, type TestAnswer } from '../../../core/service/testing.ts';
import { setBulkUserSettings } from '../../../core/store/slices/user-settings.ts';
import { button, enterPlant, message, renderPage } from '../../../widgets/testing.tsx';
import { DownloadMeasurementsModal } from './DownloadMeasurementsModal.tsx';

const service = await createTestService();
const { store, sentTo } = service;

const asset = { Id: '/plant/@asset//pump', DisplayName: 'Pump 1' } as AssetItem;
const position = { Id: '/plant/@asset/pump//de', DisplayName: 'Motor/DE' } as PositionItem;

/** Waits between pages are for the service's sake. */
vi.mock('../../../core/platform/platform.ts', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  waitMs: (ms: number) => {
    // The list is read only when a pause is asked for, long after this hoisted mock is set up, so
    // it can be declared further down.
    pauses.push(ms);
    return Promise.resolve();
  },
}));
let pauses: number[];

let files: { name: string; text: Promise<string> }[];
const onDismiss = vi.fn<() => void>();

let answerPage: (page: number) => TestAnswer | Promise<TestAnswer>;

const measurement = (Timestamp: number, FeatureValues?: Measurement['FeatureValues']) => ({
  Timestamp,
  FeatureValues,
});
const toPage = (MeasurementList: Measurement[], NextToken?: string) => ({
  body: { MeasurementList, NextToken },
});

beforeEach(async () => {
  pauses = [];
  files = [];
  onDismiss.mockClear();
  enterPlant(service, ({ path, body }) => {
    if (!path.endsWith('/ListMeasurements')) return {};
    // The first request has no token and counts as page 1. A later one sends back the token of the
    // answer before it, which the tests write as a page number.
    return answerPage(Number((body as { NextToken?: string }).NextToken ?? 1));
  });
  store.dispatch(setBulkUserSettings({ lengthUnit: 'mm', temperatureUnit: 'celsius' }));
  vi.spyOn(URL, 'createObjectURL').mockImplementation((blob) => {
    // The address is made before the link is clicked, so the name is blank here until the click
    // fills it in on the newest entry.
    files.push({ name: '', text: (blob as Blob).text() });
    return 'blob:file';
  });
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (
    this: HTMLAnchorElement,
  ) {
    Object.assign(files.at(-1) ?? {}, { name: this.download });
  });
  await renderPage(<DownloadMeasurementsModal {...{ asset, position, onDismiss }} />, {
    address: '/',
  });
});

const download = () => userEvent.click(button('Download'));
const isIdle = () => store.getState().loading === 0;

test('a file holds what was measured, the newest first, in the units of the user', async () => {
  const time = new Date(2026, 5, 15, 12, 30, 7);
  // Only the first of these makes a row: the second has no values, and the time 0 of the third
  // counts as none.
  answerPage = () =>
    toPage([
      measurement(time.getTime(), { rmsVelocity: '0.0021', temperature: '-5' }),
      measurement(2),
      measurement(0, { temperature: '21' }),
    ]);
  await download();
  await vi.waitFor(() => expect(onDismiss).toHaveBeenCalledOnce());
  const write = (value: number, decimals: number) =>
    value.toLocaleString(undefined, { minimumFractionDigits: decimals });
  expect(files[0]?.name).toBe('Pump 1_MotorDE.csv');
  expect(await files[0]?.text).toBe(
    [
      '"Time","Total Vibration - Vrms","Single axis vibration - Vrms","X-Axis Vibration","Y-Axis Vibration","Z-Axis Vibration","Temperature"',
      `"${time.toLocaleDateString()} ${time.toLocaleTimeString()}","${write(2.1, 2)}","","","","","${write(-5, 1)}"`,
    ].join('\n'),
  );
  expect(sentTo('ListMeasurements')).toEqual([
    { SitePath: '/plant', AssetPath: '/pump/de', MaxResults: 500, Order: 'DESCENDING' },
  ]);
  expect(isIdle()).toBe(true);
});

test('no more than the newest 10,000 are read, with pauses, and the user hears of it', async () => {
  // Each answer names a next page, so only the limit of 20 pages ends the loop.
  answerPage = (page) => toPage([measurement(page, {})], String(page + 1));
  await download();
  await expect.element(message(/Only the 10,000 most recent/)).toBeVisible();
  await vi.waitFor(() => expect(onDismiss).toHaveBeenCalledOnce());
  // One line of titles, then one measurement from each of 20 pages. The warning depends on
  // reaching the last page, not on how many measurements the pages held.
  expect((await files[0]?.text)?.split('\n')).toHaveLength(21);
  // Pages 1 and 2 come without a pause, which leaves 18 pauses, before pages 3 to 20.
  expect(pauses).toEqual(Array.from({ length: 18 }, () => 1000));
});

test('a failure leaves the dialog open for another attempt', async () => {
  answerPage = () => ({ status: 500 });
  await download();
  await vi.waitFor(() => expect(sentTo('ListMeasurements')).toHaveLength(1));
  await expect.element(button('Download')).toBeEnabled();
  expect(files).toEqual([]);
  expect(onDismiss).not.toHaveBeenCalled();
  await vi.waitFor(() => expect(isIdle()).toBe(true));
});

test('whoever cancels gets no file', async () => {
  let answerLate = (_: TestAnswer) => {};
  answerPage = () => new Promise((resolve) => (answerLate = resolve));
  await download();
  await vi.waitFor(() => expect(sentTo('ListMeasurements')).toHaveLength(1));
  await userEvent.click(button('Cancel'));
  expect(onDismiss).toHaveBeenCalledOnce();
  // The page arrives only after the dialog was cancelled, when it must no longer become a file.
  answerLate(toPage([measurement(1, {})]));
  await vi.waitFor(() => expect(isIdle()).toBe(true));
  expect(files).toEqual([]);
});
