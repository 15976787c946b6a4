import { type RefObject, useState } from 'react';
import { useBottomLabelsMeasure } from '../axes/ChartBottomLabels.tsx';
import type { TickFormatter } from '../axes/measure-tick-labels.ts';
import type { AxisScale, ChartValue } from '../axes/scales.ts';
import { useContainerWidth } from '../base/use-container-width.ts';
import { useMeasuredHeight } from '../base/use-measured-height.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';
import type { MixedSeriesEntry } from './mixed-series.ts';
import { type MixedAxesProps, useCategoryAxis, useValueAxis } from './use-mixed-axes.ts';

/** Until it is measured, and where it has no width at all. */
const DefaultWidth = 500;
/** Between the labels on the left and the plot, and at its right end. */
const PlotMargins = 16;

interface MixedGeometryOptions extends MixedAxesProps {
  series: readonly MixedSeriesEntry[];
  stackedBars: boolean;
  horizontalBars: boolean;
  fitHeight: boolean;
  height: number;
  plotRef: RefObject<ChartPlotHandle | null>;
  xAxisAriaRoleDescription: string | undefined;
  yAxisAriaRoleDescription: string | undefined;
}

/** An axis with all that its labels need; `axis` says what it carries, wherever it stands. */
interface MixedAxis {
  axis: 'x' | 'y';
  scale: AxisScale;
  ticks: readonly ChartValue[];
  tickFormatter: TickFormatter | undefined;
  title: string | undefined;
  ariaRoleDescription: string | undefined;
}

/** Measures the chart and lays out its axes: values upwards, or to the right beside horizontal bars. */
export function useMixedGeometry(options: MixedGeometryOptions) {
  const { horizontalBars, fitHeight, plotRef } = options;
  const [measuredWidth, layoutRef] = useContainerWidth(DefaultWidth);
  const [reportedWidth, setLeftLabelsWidth] = useState<number | null>(null);
  const leftLabelsWidth = reportedWidth ?? 0;
  const measuredHeight = useMeasuredHeight(() => plotRef.current?.svg, !fitHeight);

  const maxLabelsWidth = Math.round(measuredWidth / 2);
  const labelsWidth = Math.min(leftLabelsWidth, maxLabelsWidth);
  const plotWidth = measuredWidth
    ? Math.max(0, measuredWidth - labelsWidth - PlotMargins)
    : DefaultWidth;
  const plotHeight = measuredHeight ?? options.height;

  const category = useCategoryAxis(options, horizontalBars ? plotHeight : plotWidth);
  const value = useValueAxis(options, horizontalBars ? plotWidth : plotHeight, !horizontalBars);
  const xAxis: MixedAxis = {
    ...category,
    axis: 'x',
    tickFormatter: options.xTickFormatter,
    title: options.xTitle,
    ariaRoleDescription: options.xAxisAriaRoleDescription,
  };
  const yAxis: MixedAxis = {
    ...value,
    axis: 'y',
    tickFormatter: options.yTickFormatter,
    title: options.yTitle,
    ariaRoleDescription: options.yAxisAriaRoleDescription,
  };
  const [bottomAxis, leftAxis] = horizontalBars ? [yAxis, xAxis] : [xAxis, yAxis];

  return {
    layoutRef,
    /** Before it is, a drawing would only be thrown away. */
    isMeasured: reportedWidth !== null,
    plotWidth,
    plotHeight,
    maxLabelsWidth,
    leftLabelsWidth,
    setLeftLabelsWidth,
    category,
    value,
    bottomAxis,
    leftAxis,
    bottomLabels: useBottomLabelsMeasure(bottomAxis),
  };
}
