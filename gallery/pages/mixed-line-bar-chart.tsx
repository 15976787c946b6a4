/*
 * Shows the chart that mixes lines, bars and thresholds over six months. One `series` list feeds
 * the grouped, the stacked and the dark sample, and the chartStates follow with props of their
 * own. `shared` is spread first throughout, so later props can replace it.
 */
import { MixedLineBarChart } from '../../src/kit/charts/mixed-chart/MixedLineBarChart.tsx';
import type { MixedChartSeries } from '../../src/kit/charts/mixed-chart/mixed-series.ts';
import { ChartSample, chartStates, chartStrings } from '../ChartSample.tsx';
import styles from './charts.module.css';

const shared = {
  height: 250,
  xScaleType: 'categorical',
  i18nStrings: chartStrings,
  ariaLabel: 'Alarms and load',
} as const;
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun'];
/**
 * Pairs values with months by position: data([20, 35]) gives Jan 20 and Feb 35. A seventh value
 * would find no month and get an empty category.
 */
const data = (values: number[]) => values.map((y, index) => ({ x: months[index] ?? '', y }));

/**
 * The threshold with x has to name a month that occurs in the data. Load passes the permitted 45
 * only in June, with 48.
 */
const series: MixedChartSeries[] = [
  { type: 'line', title: 'Load', data: data([20, 35, 31, 44, 40, 48]) },
  { type: 'bar', title: 'Alarms', data: data([4, 9, 2, 6, 12, 8]) },
  { type: 'bar', title: 'Warnings', data: data([14, 19, 8, 16, 11, 21]) },
  { type: 'threshold', title: 'Permitted load', y: 45 },
  { type: 'threshold', title: 'Overhaul', x: 'Apr' },
];

export function Page() {
  return (
    <main className={styles.page}>
      <ChartSample title="Lines, bars and thresholds">
        <MixedLineBarChart {...shared} xTitle="Month" yTitle="Number" series={series} />
      </ChartSample>
      <ChartSample title="Stacked bars">
        <MixedLineBarChart {...shared} hideFilter stackedBars series={series} />
      </ChartSample>
      <ChartSample title="Dark" isDark>
        <MixedLineBarChart {...shared} hideFilter series={series} legendTitle="Legend" />
      </ChartSample>
      {chartStates.map(({ title, props }) => (
        <ChartSample key={title} title={title}>
          <MixedLineBarChart {...shared} {...props} />
        </ChartSample>
      ))}
    </main>
  );
}
