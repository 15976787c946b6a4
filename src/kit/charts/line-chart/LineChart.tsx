/*
 * Draws lines through MixedLineBarChartCore, leaving the scale of the x axis to the caller or to
 * the core's own default.
 */
import clsx from 'clsx';
import { usePublicComponent } from '../../foundation/base/public-component.ts';
import type { MixedLineBarChartProps } from '../mixed-chart/MixedLineBarChart.tsx';
import { MixedLineBarChartCore } from '../mixed-chart/MixedLineBarChartCore.tsx';
import type {
  LineSeries,
  XThresholdSeries,
  YThresholdSeries,
} from '../mixed-chart/mixed-series.ts';
import styles from './line-chart.module.css';

export interface LineChartProps
  extends Omit<MixedLineBarChartProps, 'series' | 'stackedBars' | 'horizontalBars'> {
  series?: readonly (LineSeries | YThresholdSeries | XThresholdSeries)[];
}

/** Shows how values change along an axis, such as time. */
export function LineChart({ className, ...props }: LineChartProps) {
  const base = usePublicComponent('LineChart');
  // The bar switches come after both spreads, so they stay off even if a caller without type
  // checks passes them.
  return (
    <MixedLineBarChartCore
      {...props}
      {...base}
      className={clsx(className, styles.root)}
      stackedBars={false}
      horizontalBars={false}
    />
  );
}
