/*
 * Tests the hook that loads a position's measurements, its alarm states and its very first
 * measurement, and keeps them up to date. A small component calls the hook inside the app and
 * copies each result to a shared variable, which the tests poll. What the service says comes from
 * a table of three functions that a test can replace at any moment, even between two requests.
 * Many tests hold answers back by collecting their resolve functions, to decide in which order
 * they arrive.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { useAppContext } from '../../../core/context/app-context.tsx';
import { renderInApp } from '../../../core/context/testing.tsx';
import type { AssetStateTransition } from '../../../core/domain/asset-state-transitions.ts';
import type { PositionItem } from '../../../core/domain/assets.ts';
import type { Measurement } from '../../../core/domain/measurements.ts';
import {
  createTestService,
  type TestAnswer,
  type TestRequest,
} from '../../../core/service/testing.ts';
import { setBulkUserSettings } from '../../../core/store/slices/user-settings.ts';
import { initTranslations } from '../../../i18n/translations.ts';
import type { MeasurementRange } from '../ranges/ranges.ts';
import { type PositionMeasurements, useMeasurementData } from './measurement-data.ts';

initTranslations();
const service = await createTestService();

interface Subject {
  name: string;
  measurementsRange: MeasurementRange;
  /** Flipped to try again. */
  retry?: boolean;
}

/**
 * Overwritten on each render of the reader, so it holds the latest result. Assertions that don't
 * wait see exactly what the last render gave.
 */
let shown: PositionMeasurements & { unit: string };

function Reader({ name, measurementsRange, retry }: Subject) {
  const { features } = useAppContext();
  const measured = useMeasurementData({
    position: { Id: `/plant/@asset/pump//${name}` } as PositionItem,
    measurementsRange,
    refreshDependencies: [retry, features],
  });
  shown = { ...measured, unit: features.rmsVelocity.label.value };
  return null;
}

const day = between(1000, 2000);
const nextDay = between(2000, 3000);

function between(start: number, end: number): MeasurementRange {
  const [startDate, endDate] = [start, end].map((time) => new Date(time).toISOString());
  return { type: 'absolute', startDate: startDate ?? '', endDate: endDate ?? '' };
}

const measure = (Timestamp: number, velocity: string, SensorTimestamp?: number): Measurement => ({
  Timestamp,
  SensorTimestamp,
  FeatureValues: { rmsVelocity: velocity },
});
const listed = (...MeasurementList: Measurement[]) => ({ body: { MeasurementList } });
const noTransitions: TestAnswer = { body: { AssetStateTransitionList: [] } };
const failure: TestAnswer = { status: 500 };

interface Question {
  AssetPath: string;
  Order: string;
  FromTimeMS?: number;
  ToTimeMS?: number;
}
type Answerer = (question: Question) => TestAnswer | Promise<TestAnswer>;

/** What the service says of the first measurement, of a range, and of the states. */
let answers: Record<'first' | 'measurements' | 'transitions', Answerer>;

/**
 * Both questions about measurements go to the same path and differ in their order: the oldest
 * comes first when the very first measurement is wanted. The table is looked up at each request,
 * so a replaced function takes effect at once.
 */
function answer({ path, body }: TestRequest): TestAnswer | Promise<TestAnswer> {
  const question = body as Question;
  if (path.endsWith('/ListAssetStateTransitions')) return answers.transitions(question);
  if (!path.endsWith('/ListMeasurements')) return {};
  return question.Order === 'ASCENDING' ? answers.first(question) : answers.measurements(question);
}

beforeEach(() => {
  answers = {
    first: () => listed(measure(500, '0.001')),
    measurements: () => listed(measure(1500, '0.002')),
    transitions: () => noTransitions,
  };
  service.answerWith(answer);
  service.signIn();
  service.store.dispatch(setBulkUserSettings({ lengthUnit: 'mm', temperatureUnit: 'celsius' }));
});

const open = (subject: Partial<Subject> = {}) =>
  renderInApp(<Reader name="de" measurementsRange={day} {...subject} />);
/**
 * Values are shown as text in the user's unit: a stored 0.002 reads '2' in millimetres.
 */
const velocities = () => shown.data.measurements.map(({ rmsVelocity }) => rmsVelocity);

test('measurements come in order, each once, with the state before them', async () => {
  // The service lists the newest first. 1900 and 1800 share the sensor time 9, so only the earlier
  // is kept, whereas -1 does not mark 1600 and 1500 as the same. The entries without values or
  // without a time are left out.
  answers.measurements = () =>
    listed(
      measure(1900, '0.004', 9),
      measure(1800, '0.004', 9),
      { Timestamp: 1700 },
      { FeatureValues: { rmsVelocity: '0.009' } } as Measurement,
      measure(1600, '0.003', -1),
      measure(1500, '0.002', -1),
      measure(1400, '0.001'),
    );
  const state = (Timestamp: number) => ({ NewState: 'ALARM', Timestamp }) as AssetStateTransition;
  // The range begins at 1000, so a question that ends at 999 asks for the state the position was
  // in before it. That state must come first in the result.
  answers.transitions = ({ ToTimeMS }) => ({
    body: {
      AssetStateTransitionList: ToTimeMS === 999 ? [state(900)] : [state(1900), state(1100)],
    },
  });
  await open();
  await vi.waitFor(() => expect(shown.data.transitions).toHaveLength(3));
  expect(shown.data).toMatchObject({ isLoaded: true, errorLoading: false });
  expect(shown.data.measurements.map(({ Timestamp }) => Timestamp)).toEqual([
    1400, 1500, 1600, 1800,
  ]);
  expect(shown.data.transitions.map(({ Timestamp }) => Timestamp)).toEqual([900, 1100, 1900]);
  expect(shown.firstMeasurement?.Timestamp).toBe(500);
});

test('a late answer never shows under another position or range', async () => {
  const late: (() => void)[] = [];
  answers.measurements = ({ AssetPath, FromTimeMS }) => {
    // Only the first position with the first range is kept waiting. Elsewhere the value tells
    // whose answer is shown: '5' for one position and '7' for the other.
    const isFirst = AssetPath === '/pump/de' && FromTimeMS === 1000;
    if (!isFirst) return listed(measure(2500, AssetPath === '/pump/de' ? '0.005' : '0.007'));
    return new Promise((resolve) => late.push(() => resolve(listed(measure(1500, '0.002')))));
  };
  const { rerender } = await open();
  await vi.waitFor(() => expect(late).toHaveLength(1));
  await rerender(<Reader name="de" measurementsRange={nextDay} />);
  await vi.waitFor(() => expect(velocities()).toEqual(['5']));
  // This answers the question for a range that is no longer shown, just before the position
  // changes too.
  late[0]?.();
  await rerender(<Reader name="nde" measurementsRange={nextDay} />);
  // Nothing is left of the position before, not even for a moment.
  expect(shown).toMatchObject({ initialLoad: true, data: { measurements: [], isLoaded: false } });
  await vi.waitFor(() => expect(velocities()).toEqual(['7']));
  await rerender(<Reader name="de" measurementsRange={day} />);
  await vi.waitFor(() => expect(late).toHaveLength(2));
  await rerender(<Reader name="nde" measurementsRange={nextDay} />);
  // Now the held answer belongs to another position and another range, and the '7' on display must
  // outlast it.
  late[1]?.();
  await vi.waitFor(() => expect(shown.data.isLoaded).toBe(true));
  expect(velocities()).toEqual(['7']);
});

test('a connection slower than the refreshing still brings news', async () => {
  // Only intervals are faked, so the test can trigger the refreshing while setTimeout runs as
  // usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  await open();
  await vi.waitFor(() => expect(shown.data.isLoaded).toBe(true));
  const late: (() => void)[] = [];
  answers.measurements = () =>
    new Promise((resolve) => late.push(() => resolve(listed(measure(1600, '0.009')))));
  await vi.advanceTimersByTimeAsync(60_000);
  await vi.waitFor(() => expect(late).toHaveLength(1));
  // A further minute passes while the first refresh is still unanswered. If that made its answer
  // void, a slow connection would never show anything new.
  await vi.advanceTimersByTimeAsync(60_000);
  late[0]?.();
  await vi.waitFor(() => expect(velocities()).toEqual(['9']));
});

test('every minute only news are loaded, and now and then what sensors delivered late', async () => {
  // Date is faked along with the intervals, so that the age of measurements grows with the minutes
  // the test lets pass.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date', 'performance'] });
  onTestFinished(() => void vi.useRealTimers());
  const start = Date.now();
  const minutesAgo = (minutes: number) => start - minutes * 60_000;
  // The older one is half a minute from leaving the hour, so it drops out after the first refresh.
  const recorded = [measure(minutesAgo(5), '0.002'), measure(minutesAgo(59.5), '0.001')];
  const asked: number[] = [];
  answers.measurements = ({ FromTimeMS = 0 }) => {
    // Notes how many minutes back each request reaches.
    asked.push(Math.round((Date.now() - FromTimeMS) / 60_000));
    return listed(...recorded.filter(({ Timestamp }) => Timestamp >= FromTimeMS));
  };
  const pass = async (minutes: number) => {
    // Waiting for the count to grow makes sure that the refresh has asked before the test goes on.
    const count = asked.length;
    await vi.advanceTimersByTimeAsync(minutes * 60_000);
    await vi.waitFor(() => expect(asked.length).toBeGreaterThan(count));
  };
  await open({ measurementsRange: { type: 'relative', amount: 1, unit: 'hour' } });
  await vi.waitFor(() => expect(velocities()).toEqual(['1', '2']));

  recorded.unshift(measure(start, '0.003'));
  // It arrives late, with a time before the newest measurement already known, so a request for
  // news alone misses it.
  recorded.push(measure(minutesAgo(20), '0.009'));
  await pass(1);
  await vi.waitFor(() => expect(velocities()).toEqual(['2', '3']));
  // The first request covers the whole hour. The next goes back 6 minutes, to the newest
  // measurement known by then, which was 5 minutes old at the start.
  expect(asked).toEqual([60, 6]);

  for (let minute = 2; minute <= 9; minute++) await pass(1);
  // The clock may be set back meanwhile.
  vi.setSystemTime(Date.now() - 60_000);
  // This is the tenth refresh, and it reads the whole hour again, which brings in the late '9'. It
  // must do so although the clock shows about a minute less than has really passed.
  await pass(1);
  await vi.waitFor(() => expect(velocities()).toEqual(['9', '2', '3']));
  expect(asked.at(-1)).toBe(60);
});

test('no chart shows before its alarms are known: it would look healthy', async () => {
  const late: (() => void)[] = [];
  answers.transitions = () => new Promise((resolve) => late.push(() => resolve(noTransitions)));
  const { rerender } = await open();
  for (const measurementsRange of [day, nextDay]) {
    await rerender(<Reader name="de" measurementsRange={measurementsRange} />);
    // States are asked for twice, within the range and before it, and both answers are held back
    // while the measurements are already there.
    await vi.waitFor(() => expect(late).toHaveLength(2));
    await vi.waitFor(() => expect(velocities()).toEqual(['2']));
    expect(shown.data.isLoaded).toBe(false);
    // Emptying the list lets the next range count its own two questions from zero.
    for (const arrive of late.splice(0)) arrive();
    await vi.waitFor(() => expect(shown.data.isLoaded).toBe(true));
  }
});

test('another unit changes numbers at once, before they are loaded anew', async () => {
  await open();
  await vi.waitFor(() => expect(velocities()).toEqual(['2']));
  // Nothing more arrives from here on, so the new number can only come from converting what is
  // already loaded: 2 mm are 0.0787 inches.
  answers.measurements = () => new Promise(() => {});
  service.store.dispatch(setBulkUserSettings({ lengthUnit: 'inch' }));
  await vi.waitFor(() => expect(shown.unit).toBe('inch/s'));
  expect(Number(velocities()[0])).toBeCloseTo(0.0787, 3);
});

test.each<[string, Partial<typeof answers>]>([
  ['measurements', { measurements: () => failure }],
  ['alarms', { transitions: () => failure }],
  ['first measurement', { first: () => failure, measurements: () => listed() }],
])('a chart whose %s cannot be loaded says so until a retry succeeds', async (_, failing) => {
  // A copy is needed, since the failing answers are written into the same object and the retry has
  // to restore the working ones.
  const working = { ...answers };
  // The spy must be in place before the hook starts its timers, because their callbacks are taken
  // from its calls below.
  const setTimer = vi.spyOn(globalThis, 'setInterval');
  Object.assign(answers, failing);
  const { rerender } = await open();
  await vi.waitFor(() => expect(shown.data.errorLoading).toBe(true));
  expect(shown.data.isLoaded).toBe(false);

  const ticks = setTimer.mock.calls.filter(([, ms]) => ms === 30_000);
  const never = () => new Promise<TestAnswer>(() => {});
  Object.assign(answers, { measurements: never, transitions: never, first: never });
  // Without a timer found, the loop below would do nothing and the test would prove nothing.
  expect(ticks).not.toEqual([]);
  // Calls the refresh by hand instead of waiting 30 seconds. As its requests stay unanswered, the
  // error must remain on display meanwhile.
  for (const [tick] of ticks) tick();
  await new Promise(requestAnimationFrame);
  expect(shown.data.errorLoading).toBe(true);

  Object.assign(answers, working);
  // The flipped flag is one of the refresh dependencies, which makes the hook load again for the
  // same position and range.
  await rerender(<Reader name="de" measurementsRange={day} retry />);
  await vi.waitFor(() =>
    expect(shown).toMatchObject({
      initialLoad: false,
      firstMeasurement: { Timestamp: 500 },
      data: { isLoaded: true, errorLoading: false },
    }),
  );
});

test('only answers tell that a position has no measurements', async () => {
  const late: (() => void)[] = [];
  answers.measurements = () => listed();
  answers.first = () => new Promise((resolve) => late.push(() => resolve(listed())));
  await open();
  await vi.waitFor(() => expect(shown.data.isLoaded).toBe(true));
  // An empty range says nothing about other times. Until the question for the very first
  // measurement is answered too, the position may still have some, so the initial load goes on.
  expect(shown.initialLoad).toBe(true);
  late[0]?.();
  await vi.waitFor(() => expect(shown.initialLoad).toBe(false));
  expect(shown.firstMeasurement).toBeUndefined();
});
