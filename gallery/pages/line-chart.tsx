/*
 * Shows LineChart with many kinds of data: time, number, logarithmic and categorical scales,
 * thresholds, gaps and an empty selection. `samples` maps a title to the props of one chart, and
 * Page spreads `shared` before them, so a sample can replace a common prop. Three samples further
 * down take their props from the same table by title, to show them dark, narrow and fitted to a
 * given height. The rows of chartStates close the page.
 */
import { LineChart, type LineChartProps } from '../../src/kit/charts/line-chart/LineChart.tsx';
import { ChartSample, chartStates, chartStrings } from '../ChartSample.tsx';
import styles from './charts.module.css';

const shared = { height: 200, i18nStrings: chartStrings, ariaLabel: 'Vibration' };
/**
 * Months count from zero, so 10 is November: day(0) is 1 November 2026 and day(12) the 13th, in
 * local time.
 */
const day = (index: number) => new Date(2026, 10, 1 + index);
/**
 * Two sines around 3 + shift, rounded to two decimals, so the data is the same on each load. The
 * value stays within 1.34 of that middle: shift 0 starts at exactly 3, and shift 2 peaks below
 * 6.34, which keeps both vibration lines under the alarm threshold of 7.1.
 */
const wave = (length: number, shift: number, x: (index: number) => number | Date = day) =>
  Array.from({ length }, (_, index) => ({
    x: x(index),
    y:
      Math.round(100 * (3 + shift + Math.sin(index / 4 + shift) + Math.sin(index * 1.7) / 3)) / 100,
  }));
const names = ['Total', 'X axis', 'Y axis', 'Z axis', 'Bearing', 'Motor', 'Fan', 'Gearbox'];
/**
 * Without `as const` the type would widen to string and no longer tell a line from a threshold.
 */
const line = (title: string, data: { x: number | Date | string; y: number }[]) =>
  ({ type: 'line', title, data }) as const;

const vibration = names.slice(0, 2).map((name, index) => line(name, wave(30, index * 2)));
/**
 * The keys are headings and also lookup names: Page reads 'Eight lines' and 'Lines over time, with
 * thresholds' again. A key that is not found gives undefined, which spreads no props at all, so
 * rename both places together.
 */
const samples: Record<string, LineChartProps> = {
  'Lines over time, with thresholds': {
    xScaleType: 'time',
    xTitle: 'Date',
    yTitle: 'Velocity (mm/s)',
    // Gets a Date because the x values of this sample are dates; day(12) becomes "Nov 13".
    xTickFormatter: (date: Date) =>
      date.toLocaleDateString('en', { month: 'short', day: 'numeric' }),
    series: [
      ...vibration,
      { type: 'threshold', title: 'Alarm', y: 7.1, color: 'var(--qorui-color-text-status-error)' },
      { type: 'threshold', title: 'Bearing changed', x: day(12) },
    ],
  },
  'Eight lines': {
    hideFilter: true,
    series: names.map((name, index) =>
      line(
        name,
        wave(24, index, (it) => it),
      ),
    ),
  },
  'Four lines of 1,000 points': {
    hideFilter: true,
    series: names.slice(0, 4).map((name, index) =>
      line(
        name,
        wave(1000, index * 3, (it) => it),
      ),
    ),
  },
  Logarithmic: {
    hideFilter: true,
    yScaleType: 'log',
    series: [
      line(
        'Particles',
        [3, 40, 0, 900, 12000, 700].map((y, x) => ({ x, y })),
      ),
    ],
  },
  'Negative and missing values': {
    hideFilter: true,
    series: [
      line(
        'Drift',
        [2, 1, Number.NaN, -3, Number.NaN, -2, 1, 4].map((y, x) => ({ x, y })),
      ),
    ],
  },
  'Categories, long labels': {
    hideFilter: true,
    xScaleType: 'categorical',
    yTickFormatter: (value) => `${value} thousand revolutions of the main shaft`,
    series: [
      line(
        'Speed',
        ['Hall A\nNorth', 'Hall A\nSouth', 'Hall B', 'Yard'].map((x, y) => ({ x, y })),
      ),
    ],
  },
  'One point': { hideFilter: true, series: [line('Total', [{ x: 5, y: 3 }])] },
  'All filtered out': { series: vibration, visibleSeries: [], noMatch: 'Choose what to show' },
};

/**
 * The empty onFilterChange ignores what the user picks, so 'All filtered out' keeps its empty
 * visibleSeries.
 */
export function Page() {
  return (
    <main className={styles.page}>
      {Object.entries(samples).map(([title, props]) => (
        <ChartSample key={title} title={title}>
          <LineChart {...shared} {...props} onFilterChange={() => {}} />
        </ChartSample>
      ))}
      <ChartSample title="Dark" isDark>
        <LineChart {...shared} {...samples['Eight lines']} />
      </ChartSample>
      <ChartSample title="Narrow">
        <div className={styles.narrow}>
          <LineChart {...shared} {...samples['Lines over time, with thresholds']} />
        </div>
      </ChartSample>
      <ChartSample title="As high as its place">
        <div className={styles.fit}>
          <LineChart {...shared} {...samples['Eight lines']} fitHeight height={100} />
        </div>
      </ChartSample>
      {chartStates.map(({ title, props }) => (
        <ChartSample key={title} title={title}>
          <LineChart {...shared} {...props} />
        </ChartSample>
      ))}
    </main>
  );
}
