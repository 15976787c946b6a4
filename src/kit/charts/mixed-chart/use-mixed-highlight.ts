import { useState } from 'react';
import type { ChartValue } from '../axes/scales.ts';
import type { MixedChartSeries } from './mixed-series.ts';
import type { ScaledPoint } from './scaled-series.ts';

/** The point that is highlighted. */
export type MixedChartHighlightedPoint = ScaledPoint;

/** An x that is highlighted without any single point. */
interface VerticalMarkerX {
  scaledX: number;
  label: ChartValue | null;
}

/** What the chart around the plot keeps, since it ends when the focus leaves the whole chart. */
export interface MixedHighlightState {
  highlightedSeries: MixedChartSeries | null;
  onHighlightChange: (series: MixedChartSeries | null) => void;
  highlightedPoint: MixedChartHighlightedPoint | null;
  setHighlightedPoint: (point: MixedChartHighlightedPoint | null) => void;
  highlightedGroupIndex: number | null;
  setHighlightedGroupIndex: (index: number | null) => void;
}

export type MixedHighlight = ReturnType<typeof useMixedHighlight>;

/** A point, an x or a group of bars is highlighted, and never two of them apart from each other. */
export function useMixedHighlight({
  highlightedSeries,
  onHighlightChange,
  highlightedPoint,
  setHighlightedPoint,
  highlightedGroupIndex,
  setHighlightedGroupIndex,
}: MixedHighlightState) {
  const [verticalMarkerX, setVerticalMarkerX] = useState<VerticalMarkerX | null>(null);

  const highlightSeries = (series: MixedChartSeries | null) => {
    if (series !== highlightedSeries) onHighlightChange(series);
  };
  const moveMarker = (marker: VerticalMarkerX | null) =>
    setVerticalMarkerX((current) =>
      current?.scaledX === marker?.scaledX && current?.label === marker?.label ? current : marker,
    );
  const highlightPoint = (point: MixedChartHighlightedPoint | null) => {
    setHighlightedGroupIndex(null);
    setHighlightedPoint(point);
    if (point) highlightSeries(point.series);
    moveMarker(point && { scaledX: point.x, label: point.datum?.x ?? null });
  };
  const clearHighlight = () => {
    setHighlightedPoint(null);
    highlightSeries(null);
    setHighlightedGroupIndex(null);
  };
  const highlightX = (marker: VerticalMarkerX | null) => {
    if (marker) clearHighlight();
    moveMarker(marker);
  };
  /** The series and a group of bars stay highlighted. */
  const clearPoint = () => {
    setHighlightedPoint(null);
    moveMarker(null);
  };
  const highlightGroup = (index: number) => {
    highlightSeries(null);
    clearPoint();
    setHighlightedGroupIndex(index);
  };
  return {
    highlightedSeries,
    highlightedPoint,
    highlightedGroupIndex,
    verticalMarkerX,
    highlightSeries,
    highlightPoint,
    highlightX,
    highlightGroup,
    clearHighlight,
    clearPoint,
  };
}
