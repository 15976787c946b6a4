/*
 * Joins pointer, keyboard and focus to one highlight and one popover. The point that the user
 * chose is first looked up in the current drawing; the highlight is built from the result, and
 * from that come the group, the x and the details of the popover. The pointer and navigation hooks
 * get these values in one shared object and write back through the functions of highlight and
 * popover. A layout effect opens the popover when another point or x is chosen, so the hooks need
 * not open it after each move.
 */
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
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { isSameChartValue, toChartPrimitive } from '../axes/chart-values.ts';
import type { TickFormatter } from '../axes/measure-tick-labels.ts';
import type { ChartScale } from '../axes/scales.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';
import { useLostPopover } from '../popover/use-lost-popover.ts';
import type { BarGroup } from './bar-groups.ts';
import { computeMixedHighlightDetails } from './highlight-details.ts';
import type { MixedSeriesEntry } from './mixed-series.ts';
import { findPointAgain, type ScaledPoint } from './scaled-series.ts';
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
  xTickFormatter?: TickFormatter;
  plotRef: RefObject<ChartPlotHandle | null>;
  /** The plot with its axes. */
  layoutRef: RefObject<Element | null>;
  /** The whole chart, with filter and legend. */
  plotContainerRef: RefObject<Element | null>;
}

/** What pointer, keys and focus do to the highlight and to the popover with its values. */
export function useMixedInteraction(options: MixedInteractionOptions) {
  const { visibleSeries, getScaledSeries, barGroups, xTickFormatter } = options;
  const { plotRef, layoutRef, plotContainerRef } = options;
  const popoverRef = useRef<HTMLElement>(null);
  const [isPlotFocused, setIsPlotFocused] = useState(false);
  // What the user has highlighted is looked up in every new drawing. There it may be missing.
  const chosenPoint = options.highlightedPoint;
  const highlightedPoint = useMemo(
    () => chosenPoint && findPointAgain(getScaledSeries(), visibleSeries, chosenPoint),
    [chosenPoint, getScaledSeries, visibleSeries],
  );
  const highlight = useMixedHighlight({ ...options, highlightedPoint });
  const { markedX, highlightedCategory } = highlight;
  const popover = useMixedPopoverState();
  // Compared by value: a Date with the same time is another object, and `===` would miss it.
  const highlightedGroup = barGroups.find((it) => isSameChartValue(it.x, highlightedCategory));
  // The marked x outlives a change of data or filter. Unless some drawn point still has it, it
  // must not count.
  const isMarkedXDrawn = useMemo(
    () =>
      markedX !== null &&
      getScaledSeries().some(({ datum }) => isSameChartValue(datum?.x, markedX)),
    [markedX, getScaledSeries],
  );
  // A group comes first, then the marked x. With 5 marked and points left only at 1 and 3, this is
  // null, and so are the details.
  const highlightedX = highlightedGroup?.x ?? (isMarkedXDrawn ? markedX : null);
  const onlySeries = highlightedPoint?.series;
  const highlightDetails = useMemo(() => {
    if (highlightedX === null) return null;
    const it = computeMixedHighlightDetails(
      visibleSeries,
      highlightedX,
      onlySeries,
      xTickFormatter,
    );
    // The series that have a category may all be hidden.
    return it.details.length > 0 ? it : null;
  }, [visibleSeries, highlightedX, onlySeries, xTickFormatter]);

  const chosenX = highlightedCategory ?? markedX;
  // A primitive, because effects compare their dependencies by identity: an equal Date in a new
  // object would open the popover again. An x of 0 stays 0 here and still passes the `!== null`
  // test below.
  const chosenXKey = chosenX && toChartPrimitive(chosenX);
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever is highlighted anew shows its values
  useLayoutEffect(() => {
    // Opening also turns "pinned" into "open", so a newly chosen x or point releases a pinned
    // popover. The same x chosen again does not run this: after Escape the popover stays closed
    // until something else is highlighted or the mouse is pressed.
    if (chosenPoint || chosenXKey !== null) popover.showPopover();
  }, [chosenXKey, chosenPoint]);
  // True when a pinned popover has nothing more to show, for example after the filter has hidden
  // the last series with values at its x.
  useLostPopover(popover.isPopoverPinned && !highlightDetails, plotRef, popover.dismissPopover);

  // Closes the popover but leaves the highlight where it is.
  const dismissOnEscape = useLatestCallback((event: KeyboardEvent) => {
    if (event.keyCode === KeyboardKeyCodes.escape) popover.dismissPopover();
  });
  useEffect(() => {
    // On the document and not on the plot, as a popover opened by the pointer has to close too
    // while the focus is elsewhere.
    document.addEventListener('keydown', dismissOnEscape);
    return () => document.removeEventListener('keydown', dismissOnEscape);
  }, [dismissOnEscape]);

  // Does not call `highlightX(null)`. The pointer hook and a click outside do that themselves
  // where the x has to go as well.
  const clearHighlightAndPopover = () => {
    highlight.clearHighlight();
    popover.dismissPopover();
  };
  // The popover goes in twice: spread out for the navigation, which takes `pinPopover` and
  // `areHandlersDisabled` directly, and as one object for the pointer.
  const shared = {
    ...options,
    ...popover,
    highlight,
    highlightedGroup,
    highlightedX,
    popover,
    popoverRef,
    clearHighlightAndPopover,
  };
  const pointer = useMixedChartPointer(shared);
  const navigation = useMixedChartNavigation(shared);

  return {
    highlight,
    highlightedGroup,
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
      // Focus by mouse highlights nothing, since the pointer already does that by its place.
      if (source === 'keyboard') navigation.enter();
    },
    onBlur: ({ relatedTarget }: FocusEvent) => {
      setIsPlotFocused(false);
      // Without a `relatedTarget` the focus went to no other element of the page, for example
      // because the window was left. Then, as within the plot and its portals, everything stays.
      if (!relatedTarget || containsAcrossPortals(layoutRef.current, relatedTarget)) return;
      highlight.clearPoint();
      const isInChart = containsAcrossPortals(plotContainerRef.current, relatedTarget);
      // Outside the chart all of it ends. In its legend or filter only the point goes, and a
      // pinned popover stays open.
      if (!isInChart) clearHighlightAndPopover();
      else if (!popover.isPopoverPinned) popover.dismissPopover();
    },
    onPopoverDismiss: (outsideClick = false) => {
      popover.dismissPopover();
      // A click outside has put the focus somewhere already, so it is not fetched back to the
      // plot.
      if (outsideClick) {
        highlight.clearHighlight();
        highlight.highlightX(null);
        return;
      }
      // The focus moves in a later task, when the closed popover has had the chance to render.
      // `highlightedX` is that of the render in which the handler was made, thus from before the
      // dismissal.
      setTimeout(() => {
        if (highlightedX !== null) plotRef.current?.focusApplication();
        else plotRef.current?.focusPlot();
      });
    },
  };
}
