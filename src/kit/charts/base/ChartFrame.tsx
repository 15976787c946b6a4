import type { ComponentProps, ReactNode } from 'react';
import { ChartStatusContainer, type ChartStatusProps } from './ChartStatusContainer.tsx';
import { ChartWrapper } from './ChartWrapper.tsx';
import type { chartVisibilityState } from './chart-visibility-state.ts';

/** What every chart may have around its plot. */
export interface ChartSurroundings extends ChartStatusProps {
  hideFilter?: boolean;
  /** Shown beside the chart's own filter. */
  additionalFilters?: ReactNode;
  hideLegend?: boolean;
  legendTitle?: string;
}

interface ChartFrameProps
  extends ChartSurroundings,
    Pick<
      ComponentProps<typeof ChartWrapper>,
      'ref' | 'className' | 'contentClassName' | 'contentMinHeight' | 'fitHeight' | 'onBlur'
    > {
  visibility: ReturnType<typeof chartVisibilityState>;
  /** Whether there is anything to filter, and to name in the legend. */
  hasFilter: boolean;
  hasLegend: boolean;
  filter: ReactNode;
  legend: ReactNode;
  chart: ReactNode;
}

/** Shows of a chart what there is to show, and keeps the room for the rest. */
export function ChartFrame({
  visibility,
  hasFilter,
  hasLegend,
  filter,
  legend,
  chart,
  hideFilter = false,
  hideLegend = false,
  additionalFilters,
  ...props
}: ChartFrameProps) {
  const { isNoMatch, showChart } = visibility;
  const isFinished = props.statusType === 'finished';
  const mayFilter = !!additionalFilters || !hideFilter;
  const showsFilters = isFinished && hasFilter && mayFilter;
  return (
    <ChartWrapper
      {...props}
      defaultFilter={showsFilters && !hideFilter && filter}
      additionalFilters={showsFilters && additionalFilters}
      reserveFilterSpace={!showChart && !isNoMatch && !showsFilters && mayFilter}
      reserveLegendSpace={!showChart && !hideLegend}
      chartStatus={<ChartStatusContainer {...props} {...visibility} />}
      chart={showChart && chart}
      legend={!hideLegend && hasLegend && isFinished && legend}
    />
  );
}
