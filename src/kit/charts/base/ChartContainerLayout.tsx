import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import styles from './chart-container-layout.module.css';

interface ChartContainerLayoutProps {
  ref?: Ref<HTMLDivElement>;
  leftAxisLabel: ReactNode;
  leftAxisLabelMeasure: ReactNode;
  bottomAxisLabel: ReactNode;
  chartPlot: ReactNode;
  popover: ReactNode;
  /** Takes the height of the parent, and at least `minHeight` px for the plot with its labels. */
  fitHeight?: boolean;
  minHeight?: number;
}

/** Below this nothing can be read from a plot. */
const LeastPlotHeight = 40;

/** A plot between its axes. */
export function ChartContainerLayout({
  ref,
  leftAxisLabel,
  leftAxisLabelMeasure,
  bottomAxisLabel,
  chartPlot,
  popover,
  fitHeight = false,
  minHeight = 0,
}: ChartContainerLayoutProps) {
  return (
    <div ref={ref} className={clsx(styles.root, fitHeight && styles['fit-height'])}>
      {leftAxisLabel}
      <div className={styles.row}>
        {leftAxisLabelMeasure}
        <div className={styles.column}>
          <div
            className={styles['plot-wrapper']}
            style={fitHeight ? { minHeight: Math.max(minHeight, LeastPlotHeight) } : undefined}
          >
            <div className={styles.plot}>{chartPlot}</div>
          </div>
          {bottomAxisLabel}
        </div>
        {popover}
      </div>
    </div>
  );
}
