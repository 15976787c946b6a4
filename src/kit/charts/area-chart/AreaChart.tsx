import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { PopoverSize } from '../../layout/popover/AnchoredPopover.tsx';
import type { TickFormatter } from '../axes/measure-tick-labels.ts';
import type { ChartValue } from '../axes/scales.ts';
import type { ChartSurroundings } from '../base/ChartFrame.tsx';
import type { ChartFilterStrings } from '../legend/ChartSeriesFilter.tsx';
import { AreaChartCore } from './AreaChartCore.tsx';
import type { AreaAxes } from './area-geometry.ts';
import type { AreaChartSeries } from './area-series.ts';

interface AreaChartFormatters {
  xTickFormatter?: TickFormatter;
  yTickFormatter?: TickFormatter;
  /** Of the sum of all areas; as on the y axis when left out. */
  detailTotalFormatter?: (total: number) => string;
}

interface AreaChartStrings extends ChartFilterStrings, AreaChartFormatters {
  legendAriaLabel?: string;
  detailTotalLabel?: string;
  detailPopoverDismissAriaLabel?: string;
  chartAriaRoleDescription?: string;
  xAxisAriaRoleDescription?: string;
  yAxisAriaRoleDescription?: string;
}

export interface AreaChartProps
  extends BaseComponentProps,
    ChartSurroundings,
    AreaChartFormatters,
    Partial<AreaAxes> {
  series?: readonly AreaChartSeries[];
  /** Of the plot, in px. */
  height?: number;
  /** Takes the height of the parent instead. */
  fitHeight?: boolean;
  /** What the filter leaves; without it the chart keeps that itself. */
  visibleSeries?: readonly AreaChartSeries[];
  onFilterChange?: ComponentEventHandler<{ visibleSeries: readonly AreaChartSeries[] }>;
  /** The series that stands out; without it the chart keeps that itself. */
  highlightedSeries?: AreaChartSeries | null;
  onHighlightChange?: ComponentEventHandler<{ highlightedSeries: AreaChartSeries | null }>;
  xTitle?: string;
  yTitle?: string;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescription?: string;
  detailPopoverSize?: PopoverSize;
  /** Below the values in the popover. */
  detailPopoverFooter?(x: ChartValue): ReactNode;
  i18nStrings?: AreaChartStrings;
}

/** Shows how parts add up to a whole along an axis, such as time. */
export function AreaChart(props: AreaChartProps) {
  const base = usePublicComponent('AreaChart');
  return <AreaChartCore {...props} {...base} />;
}
