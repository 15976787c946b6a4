import { useState } from 'react';
import { isSameChartValue } from '../axes/chart-values.ts';
import type { ChartValue } from '../axes/scales.ts';
import type { MixedChartSeries } from './mixed-series.ts';
import type { ScaledPoint } from './scaled-series.ts';

/** What the chart around the plot keeps, since it ends when the focus leaves the whole chart. */
export interface MixedHighlightState {
  highlightedSeries: MixedChartSeries | null;
  onHighlightChange: (series: MixedChartSeries | null) => void;
  highlightedPoint: ScaledPoint | null;
  setHighlightedPoint: (point: ScaledPoint | null) => void;
  /** The category whose group of bars is highlighted. */
  highlightedCategory: ChartValue | null;
  setHighlightedCategory: (category: ChartValue | null) => void;
}

export type MixedHighlight = ReturnType<typeof useMixedHighlight>;

/** A point, an x or a group of bars is highlighted, and never two of them apart from each other. */
export function useMixedHighlight({
  highlightedSeries,
  onHighlightChange,
  highlightedPoint,
  setHighlightedPoint,
  highlightedCategory,
  setHighlightedCategory,
}: MixedHighlightState) {
  /** That of the point, or one that is highlighted without any single point. */
  const [markedX, setMarkedX] = useState<ChartValue | null>(null);

  const highlightSeries = (series: MixedChartSeries | null) => {
    if (series !== highlightedSeries) onHighlightChange(series);
  };
  const markX = (x: ChartValue | null) =>
    setMarkedX((current) => (isSameChartValue(current, x) ? current : x));
  const highlightPoint = (point: ScaledPoint | null) => {
    setHighlightedCategory(null);
    setHighlightedPoint(point);
    if (point) highlightSeries(point.series);
    markX(point?.datum?.x ?? null);
  };
  const clearHighlight = () => {
    setHighlightedPoint(null);
    highlightSeries(null);
    setHighlightedCategory(null);
  };
  const highlightX = (x: ChartValue | null) => {
    if (x !== null) clearHighlight();
    markX(x);
  };
  /** The series and a group of bars stay highlighted. */
  const clearPoint = () => {
    setHighlightedPoint(null);
    markX(null);
  };
  const highlightGroup = (category: ChartValue) => {
    highlightSeries(null);
    clearPoint();
    setHighlightedCategory(category);
  };
  return {
    highlightedSeries,
    highlightedPoint,
    highlightedCategory,
    markedX,
    highlightSeries,
    highlightPoint,
    highlightX,
    highlightGroup,
    clearHighlight,
    clearPoint,
  };
}
