import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { TickFormatter } from '../axes/measure-tick-labels.ts';
import type { ChartSurroundings } from '../base/ChartFrame.tsx';
import type { ChartFilterStrings } from '../legend/ChartSeriesFilter.tsx';
import type { MixedPlotProps, MixedPlotStrings } from './ChartContainer.tsx';
import { MixedLineBarChartCore } from './MixedLineBarChartCore.tsx';
import type { MixedChartSeries } from './mixed-series.ts';

interface MixedLineBarChartStrings extends ChartFilterStrings, MixedPlotStrings {
  legendAriaLabel?: string;
  xTickFormatter?: TickFormatter;
  yTickFormatter?: TickFormatter;
}

export interface MixedLineBarChartProps
  extends BaseComponentProps,
    ChartSurroundings,
    Partial<MixedPlotProps> {
  series?: readonly MixedChartSeries[];
  /** The series whose values stand out; without it the chart keeps that itself. */
  highlightedSeries?: MixedChartSeries | null;
  onHighlightChange?: ComponentEventHandler<{ highlightedSeries: MixedChartSeries | null }>;
  /** What the filter leaves; without it the chart keeps that itself. */
  visibleSeries?: readonly MixedChartSeries[];
  onFilterChange?: ComponentEventHandler<{ visibleSeries: readonly MixedChartSeries[] }>;
  i18nStrings?: MixedLineBarChartStrings;
}

/** Lines and bars over the same categories. */
export function MixedLineBarChart(props: MixedLineBarChartProps) {
  const base = usePublicComponent('MixedLineBarChart');
  return <MixedLineBarChartCore {...props} {...base} />;
}
