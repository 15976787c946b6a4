/*
 * Frames one chart at a time under a heading and holds the texts and data-less states that such
 * charts take. The dark mode class goes on the section alone, so light and dark samples can share
 * a page.
 */
import type { ReactNode } from 'react';
import styles from './pages/charts.module.css';

/** A chart under the name of the state that it shows. */
export function ChartSample(props: { title: string; isDark?: boolean; children: ReactNode }) {
  return (
    <section className={`${styles.sample} ${props.isDark ? 'qorui-dark-mode' : ''}`}>
      <h2>{props.title}</h2>
      {props.children}
    </section>
  );
}

export const chartStrings = {
  filterLabel: 'Show',
  filterPlaceholder: 'Choose series',
  filterSelectedAriaLabel: 'selected',
  legendAriaLabel: 'Legend',
  chartAriaRoleDescription: 'chart',
  xAxisAriaRoleDescription: 'x axis',
  yAxisAriaRoleDescription: 'y axis',
  detailPopoverDismissAriaLabel: 'Close',
};

/** What the charts show in place of data. */
export const chartStates = [
  { title: 'Loading', props: { statusType: 'loading', loadingText: 'Loading measurements' } },
  {
    title: 'Failed',
    props: {
      statusType: 'error',
      errorText: 'The measurements could not be loaded.',
      recoveryText: 'Try again',
      // Does nothing when pressed: the sample stays in its failed state, since these props are
      // constants with no loading behind them.
      onRecoveryClick: () => {},
    },
  },
  { title: 'Empty', props: { empty: 'No measurements yet' } },
] as const;
