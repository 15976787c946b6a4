/*
 * Draws bars through MixedLineBarChartCore, with a categorical x axis unless the caller names
 * another scale.
 */
import clsx from 'clsx';
import { usePublicComponent } from '../../foundation/base/public-component.ts';
import type { MixedLineBarChartProps } from '../mixed-chart/MixedLineBarChart.tsx';
import { MixedLineBarChartCore } from '../mixed-chart/MixedLineBarChartCore.tsx';
import type { BarSeries, XThresholdSeries, YThresholdSeries } from '../mixed-chart/mixed-series.ts';
import styles from './bar-chart.module.css';

/**
 * Narrowed to bars and thresholds, so that the type checker refuses a line series.
 */
export interface BarChartProps extends Omit<MixedLineBarChartProps, 'series'> {
  series?: readonly (BarSeries | YThresholdSeries | XThresholdSeries)[];
}

/** Compares the values of categories. */
export function BarChart({ xScaleType = 'categorical', className, ...props }: BarChartProps) {
  // Spread after the caller's props, so where both set a prop, this one wins.
  const base = usePublicComponent('BarChart');
  return (
    <MixedLineBarChartCore
      {...props}
      {...base}
      xScaleType={xScaleType}
      className={clsx(className, styles.root)}
    />
  );
}
