/*
 * Shows area charts in many situations, one sample frame per situation. Series come from a sine
 * generator or from short literal arrays, and a record maps each sample's title to its chart
 * props. The page spreads the shared props first and the sample's props after them, so a sample
 * may override the height or the texts. The dark, narrow and fitted samples look up entries of
 * that record by title, so renaming such a key leaves them without their series.
 */
import { AreaChart, type AreaChartProps } from '../../src/kit/charts/area-chart/AreaChart.tsx';
import { ChartSample, chartStates, chartStrings } from '../ChartSample.tsx';
import styles from './charts.module.css';

const shared = {
  height: 200,
  ariaLabel: 'Energy',
  i18nStrings: { ...chartStrings, detailTotalLabel: 'Total' },
};
const names = ['Pumps', 'Fans', 'Conveyors', 'Lighting', 'Heating'];
/**
 * Months count from zero, so 10 is November: day(0) is 1 November 2026 in local time and day(29)
 * is the 30th, which means the default length of 30 fills the month exactly.
 */
const day = (index: number) => new Date(2026, 10, 1 + index);
/**
 * The shift both lifts the curve and moves its phase, so series with different shifts do not
 * coincide. Multiplying by 10 before rounding and dividing afterwards keeps one decimal: shift 1
 * at index 0 gives 10 * (7 + 2.524) = 95.24, rounded to 95, hence 9.5. Values stay between 3 +
 * shift and 9 + shift.
 */
const use = (
  title: string,
  shift: number,
  length = 30,
  x: (index: number) => number | Date | string = (index) => index,
) => ({
  type: 'area' as const,
  title,
  data: Array.from({ length }, (_, index) => ({
    x: x(index),
    y: Math.round(10 * (6 + shift + 3 * Math.sin(index / 5 + shift))) / 10,
  })),
});

/**
 * The keys serve as heading and React key, and their order is the order on the page. A key that is
 * a plain integer would jump to the front, which the comma in '1,000 points' prevents.
 */
const samples: Record<string, AreaChartProps> = {
  'Areas over time, with a threshold': {
    xScaleType: 'time',
    xTitle: 'Date',
    yTitle: 'Energy (kWh)',
    // The fixed locale gives the same text in each browser, such as "Nov 1". Formatting uses local
    // time, as `day` does, so no date slips to its neighbour.
    xTickFormatter: (date: Date) =>
      date.toLocaleDateString('en', { month: 'short', day: 'numeric' }),
    series: [
      ...names.slice(0, 3).map((name, index) => use(name, index, 30, day)),
      { type: 'threshold', title: 'Contract', y: 32 },
    ],
  },
  'Five areas': { hideFilter: true, series: names.map((name, index) => use(name, index)) },
  Logarithmic: {
    hideFilter: true,
    yScaleType: 'log',
    series: [
      {
        type: 'area',
        title: 'Particles',
        data: [3, 40, 0, 900, 12000, 700].map((y, x) => ({ x, y })),
      },
    ],
  },
  'Missing values': {
    hideFilter: true,
    series: [
      { type: 'area', title: 'Pumps', data: [4, 5, Number.NaN, 6].map((y, x) => ({ x, y })) },
      { type: 'area', title: 'Fans', data: [2, 3, 4, 3].map((y, x) => ({ x, y })) },
    ],
  },
  Categories: {
    hideFilter: true,
    xScaleType: 'categorical',
    series: names.slice(0, 2).map((name, index) => use(name, index, 4, (it) => `Hall ${it + 1}`)),
  },
  '1,000 points': {
    hideFilter: true,
    series: names.slice(0, 4).map((name, index) => use(name, index, 1000)),
  },
  'One point': { hideFilter: true, series: names.slice(0, 2).map((it) => use(it, 1, 1)) },
  'All filtered out': {
    series: names.map((it) => use(it, 1)),
    visibleSeries: [],
    noMatch: 'Choose what to show',
  },
};

/**
 * The empty filter handler ignores changes, so the sample with an empty `visibleSeries` gets the
 * same empty list on each render. In the fitted sample, `height={100}` has to follow the spreads,
 * or the shared 200 would win.
 */
export function Page() {
  return (
    <main className={styles.page}>
      {Object.entries(samples).map(([title, props]) => (
        <ChartSample key={title} title={title}>
          <AreaChart {...shared} {...props} onFilterChange={() => {}} />
        </ChartSample>
      ))}
      <ChartSample title="Dark" isDark>
        <AreaChart {...shared} {...samples['Five areas']} />
      </ChartSample>
      <ChartSample title="Narrow">
        <div className={styles.narrow}>
          <AreaChart {...shared} {...samples['Areas over time, with a threshold']} />
        </div>
      </ChartSample>
      <ChartSample title="As high as its place">
        <div className={styles.fit}>
          <AreaChart {...shared} {...samples['Five areas']} fitHeight height={100} />
        </div>
      </ChartSample>
      {chartStates.map(({ title, props }) => (
        <ChartSample key={title} title={title}>
          <AreaChart {...shared} {...props} />
        </ChartSample>
      ))}
    </main>
  );
}
