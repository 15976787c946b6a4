import {
  type FocusEvent,
  type RefObject,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { useEffectOnUpdate } from '../../foundation/base/effects.ts';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { toChartPrimitive } from '../axes/chart-values.ts';
import type { TickFormatter } from '../axes/measure-tick-labels.ts';
import type { ChartScale, NumericChartScale } from '../axes/scales.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';
import type { BarGroup } from './bar-groups.ts';
import { computeMixedHighlightDetails } from './highlight-details.ts';
import type { MixedSeriesEntry } from './mixed-series.ts';
import type { ScaledPoint } from './scaled-series.ts';
import { type MixedHighlightState, useMixedHighlight } from './use-mixed-highlight.ts';
import { useMixedChartNavigation } from './use-mixed-navigation.ts';
import { useMixedChartPointer } from './use-mixed-pointer.ts';
import { useMixedPopoverState } from './use-mixed-popover-state.ts';

interface MixedInteractionOptions extends MixedHighlightState {
  visibleSeries: readonly MixedSeriesEntry[];
  getScaledSeries: () => readonly ScaledPoint[];
  barGroups: readonly BarGroup[];
  isGroupNavigation: boolean;
  xScale: ChartScale;
  yScale: NumericChartScale;
  xTickFormatter?: TickFormatter;
  plotWidth: number;
  plotHeight: number;
  plotRef: RefObject<ChartPlotHandle | null>;
  /** The plot with its axes. */
  layoutRef: RefObject<Element | null>;
  /** The whole chart, with filter and legend. */
  plotContainerRef: RefObject<Element | null>;
}

/** What pointer, keys and focus do to the highlight and to the popover with its values. */
export function useMixedInteraction(options: MixedInteractionOptions) {
  const { visibleSeries, barGroups, xTickFormatter, plotRef, layoutRef, plotContainerRef } =
    options;
  const popoverRef = useRef<HTMLElement>(null);
  const [isPlotFocused, setIsPlotFocused] = useState(false);
  const highlight = useMixedHighlight(options);
  const popover = useMixedPopoverState();
  const { highlightedPoint, highlightedGroupIndex, verticalMarkerX } = highlight;

  const group = barGroups[highlightedGroupIndex ?? -1];
  const highlightedX = group?.x ?? verticalMarkerX?.label ?? highlightedPoint?.datum?.x ?? null;
  const xKey = highlightedX && toChartPrimitive(highlightedX);
  const onlySeries = highlightedPoint?.series;
  const highlightDetails = useMemo(
    () =>
      highlightedX === null
        ? null
        : computeMixedHighlightDetails(visibleSeries, highlightedX, onlySeries, xTickFormatter),
    [visibleSeries, highlightedX, onlySeries, xTickFormatter],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is highlighted anew shows its values
  useLayoutEffect(() => {
    // New data may take a pinned point away: its values stay pinned.
    if (highlightedPoint || (xKey !== null && !popover.isPopoverPinned)) popover.showPopover();
  }, [xKey, highlightedPoint]);

  // Pinned without values, the popover would keep the pointer out of the plot for nothing.
  const isPinnedToNothing = popover.isPopoverPinned && highlightedX === null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: it only sets the state
  useLayoutEffect(() => {
    if (isPinnedToNothing) popover.dismissPopover();
  }, [isPinnedToNothing]);
  // The highlighted place was one of the drawing as it was before.
  useEffectOnUpdate(highlight.clearPoint, [options.plotWidth, options.plotHeight]);

  const dismissOnEscape = useLatestCallback((event: KeyboardEvent) => {
    if (event.keyCode === KeyboardKeyCodes.escape) popover.dismissPopover();
  });
  useEffect(() => {
    document.addEventListener('keydown', dismissOnEscape);
    return () => document.removeEventListener('keydown', dismissOnEscape);
  }, [dismissOnEscape]);

  const clearHighlightAndPopover = () => {
    highlight.clearHighlight();
    popover.dismissPopover();
  };
  const shared = {
    ...options,
    ...popover,
    highlight,
    popover,
    popoverRef,
    clearHighlightAndPopover,
  };
  const pointer = useMixedChartPointer(shared);
  const navigation = useMixedChartNavigation(shared);

  return {
    highlight,
    highlightedX,
    highlightDetails,
    isPlotFocused,
    isPopoverOpen: popover.isPopoverOpen,
    isPopoverPinned: popover.isPopoverPinned,
    popoverRef,
    pointer,
    onKeyDown: navigation.onKeyDown,
    onFocus: (_event: FocusEvent, source: 'mouse' | 'keyboard') => {
      setIsPlotFocused(true);
      if (source === 'keyboard') navigation.enter();
    },
    onBlur: ({ relatedTarget }: FocusEvent) => {
      setIsPlotFocused(false);
      if (!relatedTarget || containsAcrossPortals(layoutRef.current, relatedTarget)) return;
      highlight.clearPoint();
      const isInChart = containsAcrossPortals(plotContainerRef.current, relatedTarget);
      if (!isInChart) clearHighlightAndPopover();
      else if (!popover.isPopoverPinned) popover.dismissPopover();
    },
    onPopoverDismiss: (outsideClick = false) => {
      popover.dismissPopover();
      if (outsideClick) {
        highlight.clearHighlight();
        highlight.highlightX(null);
        return;
      }
      const isHighlighted = highlightedPoint || group || verticalMarkerX;
      setTimeout(() => {
        if (isHighlighted) plotRef.current?.focusApplication();
        else plotRef.current?.focusPlot();
      });
    },
  };
}
