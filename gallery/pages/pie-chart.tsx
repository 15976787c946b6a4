/*
 * Shows the pie chart as pie and donut, in several sizes and with awkward values. Page spreads
 * `shared` and then the props of a sample, so the sample wins. The donut is looked up again by its
 * key for the dark and the fitted sample, and chartStates end the page.
 */
import { PieChart, type PieChartProps } from '../../src/kit/charts/pie-chart/PieChart.tsx';
import { ChartSample, chartStates, chartStrings } from '../ChartSample.tsx';
import styles from './charts.module.css';

/**
 * The three texts stand after the common chart strings and would replace any of the same name.
 */
const shared: PieChartProps = {
  ariaLabel: 'Positions by state',
  i18nStrings: {
    ...chartStrings,
    detailsValue: 'Positions',
    detailsPercentage: 'Share',
    segmentAriaRoleDescription: 'segment',
  },
  segmentDescription: (datum) => `${datum.value} positions`,
};
const names = ['Healthy', 'Needs maintenance', 'Warning', 'Alarm', 'Offline'];
/**
 * Names segments by position, and from the sixth on by number: parts(5, 0, -3) gives Healthy 5,
 * Needs maintenance 0 and Warning -3, and a sixth value is titled "Hall 5".
 */
const parts = (...values: number[]) =>
  values.map((value, index) => ({ title: names[index] ?? `Hall ${index}`, value }));
/**
 * The values add up to 71. The donuts below write that sum out as text, so it has to change along
 * with them.
 */
const states = parts(40, 12, 9, 6, 4);

/**
 * In 'Many small segments' eleven ones surround a 90, which leaves each of the small ones just
 * under 1% of 101.
 */
const samples: Record<string, PieChartProps> = {
  Pie: { data: states },
  Donut: {
    data: states,
    variant: 'donut',
    hideFilter: true,
    innerMetricValue: '71',
    innerMetricDescription: 'positions',
  },
  'Many small segments': { data: parts(1, 1, 1, 1, 1, 1, 90, 1, 1, 1, 1, 1), hideFilter: true },
  'Zero and negative values': { data: parts(5, 0, -3), hideFilter: true },
  'One segment': { data: parts(5), hideFilter: true },
  'Small, without labels': {
    data: states,
    size: 'small',
    variant: 'donut',
    hideFilter: true,
    hideTitles: true,
    hideDescriptions: true,
    innerMetricValue: '71',
    innerMetricDescription: 'positions',
  },
  Large: { data: states, size: 'large', hideFilter: true, hideDescriptions: true },
  'All filtered out': { data: states, visibleSegments: [], noMatch: 'Choose what to show' },
};

export function Page() {
  return (
    <main className={styles.page}>
      {Object.entries(samples).map(([title, props]) => (
        <ChartSample key={title} title={title}>
          <PieChart {...shared} {...props} onFilterChange={() => {}} />
        </ChartSample>
      ))}
      <ChartSample title="Dark" isDark>
        <PieChart {...shared} {...samples.Donut} />
      </ChartSample>
      <ChartSample title="Narrow">
        <div className={styles.narrow}>
          <PieChart {...shared} data={states} size="small" />
        </div>
      </ChartSample>
      <ChartSample title="As high as its place">
        <div className={styles.fit}>
          <PieChart {...shared} {...samples.Donut} size="small" fitHeight />
        </div>
      </ChartSample>
      {chartStates.map(({ title, props }) => (
        <ChartSample key={title} title={title}>
          <PieChart {...shared} {...props} />
        </ChartSample>
      ))}
    </main>
  );
}
