/*
 * Shows the measurement chart in the situations a user can meet: thresholds, alarm, offline, many
 * points, none, loading and failed. Each entry of `states` goes through Frame, which gives it a
 * title, and Chart, which converts the measurements, puts them into the data and may then act on
 * the drawn chart like a user. Dots goes round MeasurementChart and wires the model, series and
 * selection hooks to ChartDrawing itself. The sample data is made once, when the module loads.
 */
import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { ChartDrawing } from '../../src/assets/measurements/chart/ChartDrawing.tsx';
import { useChartModel } from '../../src/assets/measurements/chart/chart-model.ts';
import { useChartSelection } from '../../src/assets/measurements/chart/chart-selection.ts';
import { useChartSeries } from '../../src/assets/measurements/chart/chart-series.ts';
import {
  MeasurementChart,
  type MeasurementChartProps,
} from '../../src/assets/measurements/chart/MeasurementChart.tsx';
import { EmptyMeasurementData } from '../../src/assets/measurements/loading/measurement-data.ts';
import { useAppContext } from '../../src/core/context/app-context.tsx';
import {
  flattenMeasurement,
  type Measurement,
  makeFeatureValueConverter,
} from '../../src/core/domain/measurements.ts';
import { useMobileView } from '../../src/core/store/hooks.ts';
import { useLatestCallback } from '../../src/kit/foundation/base/callbacks.ts';
import { AppContainer } from '../../src/widgets/containers/AppContainer.tsx';
import { createSampleMeasurements, createSampleTransitions } from '../measurement-samples.ts';
import { WidgetPage } from '../WidgetPage.tsx';

const Day = 86_400_000;
const day = { type: 'relative', amount: 1, unit: 'day' } as const;
/**
 * Read once, so that the samples and the offlineThreshold of the offline state use exactly the
 * same instant.
 */
const threeDaysAgo = Date.now() - 3 * Day;

const loaded = { ...EmptyMeasurementData, isLoaded: true };
const troubled = { ...loaded, transitions: createSampleTransitions(7 * Day) };
/**
 * Used by Chart as its default and by Dots. Being one array for the life of the page, it does not
 * make the memos that depend on it run again.
 */
const week = createSampleMeasurements(336, 7 * Day);

/**
 * The props are partial because Chart fills in the rest. Measurements stand apart from `data`,
 * since Chart has to convert them before it merges the two.
 */
interface ChartState extends Partial<MeasurementChartProps> {
  name: string;
  measurements?: Measurement[];
  /** What a user does to bring about the state. */
  act?: (chart: HTMLElement) => void;
}

/**
 * Clicks just the buttons that are not pressed, so a second call does not switch series off again.
 * The list from querySelectorAll is static and does not shrink while the clicks change
 * aria-pressed.
 */
function showAllSeries(chart: HTMLElement) {
  for (const item of chart.querySelectorAll<HTMLElement>('[aria-pressed="false"]')) item.click();
}

/**
 * Clicks at 70% of the width of the surface: with left 40 and width 500 that is x = 390. The event
 * must bubble, because React listens at its root and not on the element. If there is no surface,
 * nothing happens.
 */
function pin(chart: HTMLElement) {
  showAllSeries(chart);
  const surface = chart.querySelector('[data-part="surface"]');
  const { left = 0, width = 0 } = surface?.getBoundingClientRect() ?? {};
  surface?.dispatchEvent(new MouseEvent('click', { clientX: left + width * 0.7, bubbles: true }));
}

/**
 * Names must be unique, as they become React keys. In the state that is offline all along, both
 * times are 0, the start of the epoch, and so lie long before the week shown.
 */
const states: ChartState[] = [
  { name: 'Thresholds, and what its state was', data: troubled, isoClass: 'CLASS2' },
  { name: 'Total vibration', feature: 'rmsVelocity', data: troubled },
  { name: 'Temperature, with the vibration beside it', feature: 'temperature', act: showAllSeries },
  { name: 'Maximum and single axes, a measurement pinned', isoClass: 'CLASS1', act: pin },
  {
    name: 'Offline since three days ago',
    feature: 'rmsVelocity',
    measurements: createSampleMeasurements(192, 4 * Day, threeDaysAgo),
    offlineThreshold: threeDaysAgo,
  },
  {
    name: 'In alarm, and offline all along',
    measurements: [],
    data: { ...loaded, transitions: [{ NewState: 'ALARM', Timestamp: 0 }] },
    isoClass: 'CLASS2',
    offlineThreshold: 0,
  },
  {
    name: 'Thresholds of a class of its own, close to each other',
    measurements: createSampleMeasurements(24, Day).slice(0, 16),
    measurementsRange: day,
    isoClass: 'CUSTOM',
    assetClass: {
      AssetClassId: '1',
      AssetClassName: 'Fans',
      AssetClassThresholds: { WarningThreshold: 0.0028, AlarmThreshold: 0.0029 },
    },
  },
  { name: '8,000 points', measurements: createSampleMeasurements(8000, 7 * Day), data: troubled },
  { name: 'One point', measurements: week.slice(200, 201) },
  { name: 'No points', measurements: [], isoClass: 'CLASS3' },
  { name: 'Loading', data: EmptyMeasurementData },
  { name: 'Failed', data: { ...EmptyMeasurementData, errorLoading: true } },
];

export function Page() {
  return (
    <WidgetPage>
      {states.map(({ name, ...state }) => (
        <Frame key={name} title={name}>
          <Chart {...state} />
        </Frame>
      ))}
      <Frame title="Dots">
        <Dots />
      </Frame>
    </WidgetPage>
  );
}

/** As the pages of the program frame it. */
function Frame({ title, children }: { title: string; children: ReactNode }) {
  // The hook is called inside the JSX, but on each render and under no condition, as React
  // requires.
  return (
    <AppContainer title={title} noContentGutter={useMobileView()}>
      {children}
    </AppContainer>
  );
}

function Chart({
  measurements = week,
  data = loaded,
  act = () => {},
  ...props
}: Omit<ChartState, 'name'>) {
  const { features } = useAppContext();
  const root = useRef<HTMLDivElement>(null);
  // The chart has no size before the first effect.
  const actOnce = useLatestCallback(() => root.current && act(root.current));
  // The cleanup cancels a frame still pending, so `act` does not run for a chart that is gone, nor
  // twice when React runs the effect twice in development.
  useEffect(() => {
    const frame = requestAnimationFrame(actOnce);
    return () => cancelAnimationFrame(frame);
  }, [actOnce]);
  // The converter is made once per run and applied to each measurement before flattening. The memo
  // spares this work on other renders, which counts with 8,000 points.
  const points = useMemo(
    () => measurements.map(makeFeatureValueConverter(features)).map(flattenMeasurement),
    [measurements, features],
  );
  // The converted points replace whatever measurements `data` brought along. The state's own props
  // are spread last, so its feature or range wins over the defaults written above them.
  return (
    <div ref={root}>
      <MeasurementChart
        feature="isoRmsVelocity"
        data={useMemo(() => ({ ...data, measurements: points }), [data, points])}
        measurementsRange={lastWeek}
        retryClicked={() => {}}
        {...props}
      />
    </div>
  );
}

/**
 * Declared below Chart, which works because Chart reads it only when it renders, after the module
 * has run.
 */
const lastWeek = { type: 'relative', amount: 1, unit: 'week' } as const;

const hiddenPartner = new Set(['temperature'] as const);

/** What the chart type "Scatter" draws. */
function Dots() {
  // Flattened without the feature converter that Chart applies first. The empty dependency list is
  // right as long as `week` stays a module constant.
  const points = useMemo(() => week.map(flattenMeasurement), []);
  const content = {
    feature: 'rmsVelocity',
    data: useMemo(() => ({ ...troubled, measurements: points }), [points]),
    measurementsRange: lastWeek,
  } as const;
  // The selection gets the same `points` array that the model finds in `content`, so both speak of
  // the same objects.
  const series = useChartSeries(content.feature, hiddenPartner);
  const selection = useChartSelection(points);
  return (
    <div>
      <ChartDrawing isScatter model={useChartModel(content)} {...{ series, selection }} />
    </div>
  );
}
