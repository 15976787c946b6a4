/*
 * Shows bar charts side by side, stacked, horizontal, logarithmic and with unusual data, then in
 * dark, narrow and stateful frames. A small helper turns plain numbers into series, a record maps
 * sample titles to chart props, and the page spreads those over the shared height and texts. Two
 * of the extra frames reuse record entries by title, so those keys and the lookups have to change
 * together.
 */
import { BarChart, type BarChartProps } from '../../src/kit/charts/bar-chart/BarChart.tsx';
import { ChartSample, chartStates, chartStrings } from '../ChartSample.tsx';
import styles from './charts.module.css';

const shared = { height: 200, i18nStrings: chartStrings, ariaLabel: 'Alarms' };
/**
 * Pairs values with names by position and falls back to the index as text where names run out. One
 * value gives a single bar at 'Hall A'; an empty list of names gives the categories "0" to "299"
 * for 300 values.
 */
const bars = (title: string, values: number[], names = ['Hall A', 'Hall B', 'Hall C', 'Yard']) =>
  ({
    type: 'bar',
    title,
    data: values.map((y, index) => ({ x: names[index] ?? `${index}`, y })),
  }) as const;

/**
 * The three series name the same four places in the same order, so they line up per category:
 * stacked, Hall A comes to 4 + 12 + 1 = 17.
 */
const alarms = [
  bars('Alarms', [4, 9, 2, 6]),
  bars('Warnings', [12, 7, 5, 9]),
  bars('Offline', [1, 3, 0, 2]),
];
/**
 * `as const` keeps the type as the literal 'threshold'; widened to string it would no longer fit a
 * chart series. At 10 the line lies above all alarms, whose highest is 9, and below the 12
 * warnings of Hall A.
 */
const limit = { type: 'threshold', title: 'Limit', y: 10 } as const;

/**
 * The negative samples cover both cases of a stack: Hall B mixes signs with 4 and -1, while Hall C
 * has -2 and -3, both below zero. The 300 loads swing between 10 and 90.
 */
const samples: Record<string, BarChartProps> = {
  'Side by side, with a threshold': {
    yTitle: 'Positions',
    xTitle: 'Location',
    series: [...alarms, limit],
  },
  Stacked: { hideFilter: true, stackedBars: true, series: alarms },
  'Stacked, negative values': {
    hideFilter: true,
    stackedBars: true,
    series: [bars('Gained', [3, 4, -2, 1]), bars('Lost', [2, -1, -3, -2])],
  },
  'To the right': {
    hideFilter: true,
    horizontalBars: true,
    xTitle: 'Location',
    yTitle: 'Positions',
    series: [...alarms.slice(0, 2), limit],
  },
  'To the right, stacked': {
    hideFilter: true,
    horizontalBars: true,
    stackedBars: true,
    series: [bars('Gained', [3, 4, -2, 1]), bars('Lost', [2, -1, -3, -2])],
  },
  Logarithmic: {
    hideFilter: true,
    yScaleType: 'log',
    series: [bars('Particles', [3, 400, 0, 25000])],
  },
  '300 categories': {
    hideFilter: true,
    series: [
      bars(
        'Load',
        Array.from({ length: 300 }, (_, index) => 50 + 40 * Math.sin(index / 20)),
        [],
      ),
    ],
  },
  'Missing values': { hideFilter: true, series: [bars('Alarms', [4, Number.NaN, 2, 0])] },
  'One bar': { hideFilter: true, series: [bars('Alarms', [4])] },
};

export function Page() {
  return (
    <main className={styles.page}>
      {Object.entries(samples).map(([title, props]) => (
        <ChartSample key={title} title={title}>
          <BarChart {...shared} {...props} />
        </ChartSample>
      ))}
      <ChartSample title="Dark" isDark>
        <BarChart {...shared} {...samples.Stacked} />
      </ChartSample>
      <ChartSample title="Narrow">
        <div className={styles.narrow}>
          <BarChart {...shared} {...samples['Side by side, with a threshold']} />
        </div>
      </ChartSample>
      {chartStates.map(({ title, props }) => (
        <ChartSample key={title} title={title}>
          <BarChart {...shared} {...props} />
        </ChartSample>
      ))}
    </main>
  );
}
