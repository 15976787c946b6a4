/*
 * Turns the chart's highlight state into the texts and rows that describe it. The store says which
 * x and which point are highlighted; the points at that x come from the computed plot, and each
 * point's series gives its label, value text and colour. These rows and their sum then feed both
 * the popover's details and the texts for readers, so the two agree.
 */
import type { ReactNode } from 'react';
import { useReactiveStoreSelector } from '../../foundation/base/store.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { formatChartValue, type TickFormatter } from '../axes/measure-tick-labels.ts';
import type { ChartDetailRow } from '../popover/ChartSeriesDetails.tsx';
import { detailsText } from '../popover/details-text.ts';
import type { AreaChartModel } from './use-chart-model.ts';

export interface HighlightDetails {
  isPopoverPinned: boolean;
  /** A single point is highlighted at that x. */
  isPoint: boolean;
  highlightIndex: number;
  /** Another one for each place in the plot. */
  placeKey: string;
  formattedX: string;
  /** For readers: the highlighted point, and the total there. */
  activeLabel: string;
  /** The same for an x without a point: all that is there. */
  liveText: string;
  seriesDetails: ChartDetailRow[];
  totalDetails: ChartDetailRow[];
}

interface DetailFormatters {
  xTickFormatter: TickFormatter | undefined;
  yTickFormatter: TickFormatter | undefined;
  detailTotalFormatter: ((total: number) => string) | undefined;
  detailTotalLabel: string | undefined;
}

/** The values at the highlighted x; nothing while there is none. */
export function useHighlightDetails(
  { interactions, computed, series, getInternalSeries }: AreaChartModel,
  formatters: DetailFormatters,
): HighlightDetails | null {
  const strings = useComponentStrings('area-chart');
  // The selectors run before the early return below, since React needs the same hooks in the same
  // order at each rendering.
  const column = useReactiveStoreSelector(interactions, (it) => it.highlightedX);
  const highlightedPoint = useReactiveStoreSelector(interactions, (it) => it.highlightedPoint);
  const isPopoverPinned = useReactiveStoreSelector(interactions, (it) => it.isPopoverPinned);
  const highlightIndex = column?.[0]?.index.x;
  const points = highlightIndex === undefined ? undefined : computed.plot.xs[highlightIndex];
  const x = points?.[0]?.x;
  // Index 0 and x 0 are real places, so the check asks for undefined and not for any falsy value.
  if (highlightIndex === undefined || !points || x === undefined) return null;

  // A point knows its series by position in `series`; where none is found, label and value become
  // empty texts.
  const describe = (point: (typeof points)[number]) => {
    const it = series[point.index.s];
    const info = it && getInternalSeries(it);
    return {
      key: info?.label ?? '',
      value: info?.formatValue(point.value, x) ?? '',
      color: info?.color,
      markerType: info?.type,
    };
  };
  // 0.1 + 0.2 is a little more than 0.3: nobody wants to read that.
  const total = Number(points.reduce((sum, it) => sum + it.value, 0).toPrecision(15));
  const totalLabel = strings('i18nStrings.detailTotalLabel', formatters.detailTotalLabel) ?? '';
  // The total's own formatter goes first, then that of the y axis; with neither, the bare number
  // shows.
  const formatTotal = formatters.detailTotalFormatter ?? formatters.yTickFormatter;
  const totalValue: ReactNode = formatTotal ? formatTotal(total) : total;
  const formattedX = formatChartValue(x, formatters.xTickFormatter);
  const active = highlightedPoint && describe(highlightedPoint);
  // Rows are dimmed only while a single point is highlighted, and then those of the other series;
  // with just an x highlighted all stay equal.
  const seriesDetails = points.map((point) => ({
    ...describe(point),
    isDimmed: !!highlightedPoint && highlightedPoint.index.s !== point.index.s,
  }));
  const totalDetails = [{ key: totalLabel, value: totalValue }];
  return {
    isPopoverPinned,
    isPoint: !!highlightedPoint,
    highlightIndex,
    placeKey: `${points[0]?.scaled.x}-${highlightedPoint?.scaled.y1 ?? ''}`,
    formattedX,
    activeLabel: `${active?.key ?? ''} ${formattedX} ${active?.value ?? ''}, ${totalLabel} ${totalValue}`,
    liveText: active ? '' : detailsText(formattedX, [...seriesDetails, ...totalDetails]),
    seriesDetails,
    totalDetails,
  };
}
