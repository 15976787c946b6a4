/*
 * Keeps two states of its own, the segment in the popover and the pinned one, while the
 * highlighted segment belongs to the caller and is changed through onHighlightChange. Pointer,
 * arrow keys and focus all end in the same step, which highlights an arc and opens its popover. A
 * pin makes the chart ignore pointer entry and leaving until it is released. Segments in state may
 * stem from older data, so they are looked up among the current arcs before use.
 */
import {
  type FocusEvent,
  type KeyboardEvent,
  type MouseEvent,
  type RefObject,
  useEffect,
  useRef,
  useState,
} from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { findAgain } from '../base/find-again.ts';
import type { ChartPlotHandle } from '../plot/ChartPlot.tsx';
import { useLostPopover } from '../popover/use-lost-popover.ts';
import type { PieArc, PieChartDatum } from './pie-segments.ts';

interface PieInteractionOptions {
  pieData: readonly PieArc[];
  highlightedSegment: PieChartDatum | null;
  /**
   * Where keyboard focus starts when nothing is highlighted; clearing reports null for it as well.
   */
  legendSegment: PieChartDatum | null;
  onHighlightChange: (segment: PieChartDatum | null) => void;
  plotRef: RefObject<ChartPlotHandle | null>;
  /** The plot with its popover. */
  containerRef: RefObject<HTMLElement | null>;
}

/** What pointer, keys and focus do to the highlighted segment and to the popover with its value. */
export function usePieInteraction({
  pieData,
  highlightedSegment,
  legendSegment,
  onHighlightChange,
  plotRef,
  containerRef,
}: PieInteractionOptions) {
  const [pinnedSegment, setPinnedSegment] = useState<PieChartDatum | null>(null);
  // Apart from the highlight, because a blur closes the popover and leaves the segment
  // highlighted.
  const [popoverSegment, setPopoverSegment] = useState<PieChartDatum | null>(null);
  /** Focus that only comes back highlights nothing. */
  const isFocusReturning = useRef(false);
  /** The pointer may still be over the segment whose popover Escape has closed. */
  const isEscaped = useRef(false);
  // Gives undefined for a segment that is no longer drawn, for instance because its value fell to
  // 0.
  const findArc = (segment: PieChartDatum | null) => {
    const drawn = pieData.map((it) => it.data.datum);
    const datum = findAgain(drawn, segment);
    return pieData.find((it) => it.data.datum === datum);
  };
  const popoverArc = findArc(popoverSegment);

  const highlight = ({ data: { datum } }: PieArc) => {
    // The caller hears of real changes only, but the popover is set regardless, so it can open
    // again on a segment that has stayed highlighted.
    if (datum !== highlightedSegment) onHighlightChange(datum);
    setPopoverSegment(datum);
  };
  const closePopover = () => {
    setPopoverSegment(null);
    setPinnedSegment(null);
  };
  const clear = () => {
    closePopover();
    if (highlightedSegment || legendSegment) onHighlightChange(null);
  };

  // Listens on the document, so Escape works wherever the focus is, even when the pointer alone
  // has opened the popover.
  const handleEscape = useLatestCallback(({ keyCode }: globalThis.KeyboardEvent) => {
    if (keyCode !== KeyboardKeyCodes.escape) return;
    clear();
    // popoverArc is still that of the current render, although clear() has just asked for the
    // popover to close. Without an open popover the flag stays as it is, so the next segment is
    // not skipped.
    if (popoverArc) isEscaped.current = !!containerRef.current?.matches(':hover');
  });
  useEffect(() => {
    document.addEventListener('keydown', handleEscape);
    return () => document.removeEventListener('keydown', handleEscape);
  }, [handleEscape]);

  // Pinned but without an arc: new data has dropped the segment, and the pin would otherwise go on
  // blocking the pointer.
  useLostPopover(pinnedSegment !== null && !popoverArc, plotRef, closePopover);

  return {
    popoverArc,
    isPinned: pinnedSegment !== null,
    onSegmentOver: useLatestCallback((arc: PieArc) => {
      // Swallows a single entry, such as the one that follows when the popover vanishes from under
      // the pointer.
      if (isEscaped.current) isEscaped.current = false;
      else if (!pinnedSegment) highlight(arc);
    }),
    onSegmentPress: useLatestCallback((arc: PieArc, event: MouseEvent) => {
      if (event.button !== 0) return;
      // Keeps the browser from moving the focus or starting a selection on the press.
      event.preventDefault();
      // A second press on the pinned segment releases it; the lookup makes this work after new
      // data too.
      if (arc === findArc(pinnedSegment)) {
        clear();
      } else {
        setPinnedSegment(arc.data.datum);
        highlight(arc);
      }
    }),
    /** The pointer has left both the plot and the popover. */
    onMouseLeave: () => {
      if (!pinnedSegment) clear();
    },
    onKeyDown: (event: KeyboardEvent) => {
      const { left, right, enter, space } = KeyboardKeyCodes;
      if (![left, right, enter, space].includes(event.keyCode)) return;
      event.preventDefault();
      const step = event.keyCode === right ? 1 : event.keyCode === left ? -1 : 0;
      // The position among the drawn arcs, not data.index, which also counts values that are not
      // drawn. Without a highlight the count starts at the first arc.
      const current = findArc(highlightedSegment)?.index ?? 0;
      // Adding the length keeps the left step from going negative: with 3 arcs, (0 - 1 + 3) % 3 =
      // 2. Without arcs the index is NaN, and the check below ends it.
      const arc = pieData[(current + step + pieData.length) % pieData.length];
      if (!arc) return;
      if (step === 0) setPinnedSegment(arc.data.datum);
      highlight(arc);
    },
    onFocus: (_event: FocusEvent, source: 'mouse' | 'keyboard') => {
      // A press brings its own highlight, and a pinned segment must not be replaced by the one
      // where the focus would start.
      if (source === 'mouse' || pinnedSegment || isFocusReturning.current) return;
      const arc = findArc(highlightedSegment ?? legendSegment) ?? pieData[0];
      if (arc) highlight(arc);
    },
    onBlur: ({ relatedTarget }: FocusEvent) => {
      // Without a relatedTarget, as when the window loses the focus, the popover stays open; so it
      // does when the focus moves into it.
      if (relatedTarget && !containsAcrossPortals(containerRef.current, relatedTarget)) {
        closePopover();
      }
    },
    onPopoverDismiss: (outsideClick = false) => {
      closePopover();
      if (outsideClick) {
        onHighlightChange(null);
        return;
      }
      // Waits until the current event has been handled. The focus event fires during the call
      // itself, so the flag has to be up just for that long, and the popover does not open again.
      setTimeout(() => {
        isFocusReturning.current = true;
        plotRef.current?.focusApplication();
        isFocusReturning.current = false;
      });
    },
  };
}
