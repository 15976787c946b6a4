/*
 * Draws the marks of the current highlight: a vertical line with the points of its column, and the
 * single point that acts as a button for the popover. Both components read the highlight from the
 * interactions store themselves and convert plot points through toMarkedPoint.
 */
import { memo, type Ref } from 'react';
import { useReactiveStoreSelector } from '../../foundation/base/store.ts';
import { holdOnScale } from '../axes/scales.ts';
import { ChartHighlightedPointMarker } from '../plot/ChartHighlightedPointMarker.tsx';
import { ChartVerticalMarker } from '../plot/ChartVerticalMarker.tsx';
import type { AreaPlotPoint } from './area-geometry.ts';
import type { AreaChartModel } from './use-chart-model.ts';

const toMarkedPoint = (
  { series, getInternalSeries }: AreaChartModel,
  { index, scaled }: AreaPlotPoint,
) => {
  // `index.s` counts within the visible series. If none stands there, the colour is empty rather
  // than the lookup failing. The key for x index 3 and series 1 is "3-1".
  const it = series[index.s];
  const color = (it && getInternalSeries(it)?.color) ?? '';
  return { key: `${index.x}-${index.s}`, x: scaled.x, y: scaled.y1, color };
};

/**
 * With `memo`, a render of the plot frame with the same model passes it by; a new column still
 * redraws it through the store.
 */
export const AreaVerticalMarker = memo(function AreaVerticalMarker({
  model,
}: {
  model: AreaChartModel;
}) {
  const column = useReactiveStoreSelector(model.interactions, (it) => it.highlightedX);
  return (
    <ChartVerticalMarker
      ref={model.refs.verticalMarker}
      height={model.height}
      points={column?.map((point) => toMarkedPoint(model, point)) ?? []}
    />
  );
});

interface AreaHighlightedPointProps {
  ref: Ref<SVGGElement>;
  model: AreaChartModel;
  ariaLabel: string | undefined;
}

export function AreaHighlightedPoint({ ref, model, ariaLabel }: AreaHighlightedPointProps) {
  const point = useReactiveStoreSelector(model.interactions, (it) => it.highlightedPoint);
  const isPinned = useReactiveStoreSelector(model.interactions, (it) => it.isPopoverPinned);
  // Without a highlighted point the empty value is handed on, and the marker component is rendered
  // all the same.
  const marked = point && toMarkedPoint(model, point);
  // A value beyond a fixed domain is marked at the plot's edge.
  const held = marked && { ...marked, y: holdOnScale(model.computed.yScale, marked.y) };
  return (
    <ChartHighlightedPointMarker
      ref={ref}
      point={held}
      role="button"
      ariaLabel={ariaLabel}
      ariaHasPopup
      ariaExpanded={isPinned}
    />
  );
}
