/*
 * Turns keys and focus changes into actions on the interaction store. A key first finds or creates
 * a starting place, and later keys move from the place that the store holds, so pointer and
 * keyboard share one position. Enter and Space pin the popover, which stops further moves until it
 * is dismissed. Dismissal then hands the focus back to the plot.
 */
import { type FocusEvent, type KeyboardEvent, useEffect } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { containsAcrossPortals } from '../../foundation/base/elements.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { useReactiveStoreSelector } from '../../foundation/base/store.ts';
import { wrapIntoRange } from '../base/wrap-into-range.ts';
import { useLostPopover } from '../popover/use-lost-popover.ts';
import type { AreaChartModel } from './use-chart-model.ts';

const { up, down, left, right } = KeyboardKeyCodes;

/** What keys and the focus do: left and right go from x to x, up and down through the points there. */
export function useAreaKeyboard({ interactions, computed, series, refs }: AreaChartModel) {
  const { xy, xs } = computed.plot;
  // With one series, a point and its whole x show the same values, so the step between them is
  // left out.
  const hasSeveralSeries = series.length > 1;

  const moveVertically = (step: number) => {
    const { highlightedX, highlightedPoint } = interactions.get();
    if (!highlightedX) return;
    const last = highlightedX.length - 1;
    // Of three points, up from the whole x gives 0 and down gives 2; up from 2 gives 3, which is
    // past the end and leads back to the whole x.
    const next = highlightedPoint ? highlightedPoint.index.y + step : step > 0 ? 0 : last;
    if (hasSeveralSeries && (next < 0 || next > last)) {
      interactions.highlightX(highlightedX);
      return;
    }
    const point = highlightedX[wrapIntoRange(next, [0, last])];
    if (point) interactions.highlightPoint(point);
  };

  const moveHorizontally = (step: number) => {
    const { highlightedX, highlightedPoint } = interactions.get();
    const current = highlightedX?.[0]?.index.x;
    if (current === undefined) return;
    const next = wrapIntoRange(current + step, [0, xy.length - 1]);
    // Looked up by series, not by height, since the same series can have another rank at the next
    // x.
    const point = highlightedPoint && xs[next]?.[highlightedPoint.index.s];
    if (point) interactions.highlightPoint(point);
    else if (xy[next] && hasSeveralSeries) interactions.highlightX(xy[next]);
  };

  // A series that is already highlighted, such as from the legend, decides the first point;
  // otherwise several series start with the whole first x.
  const enter = () => {
    const { highlightedSeries, legendSeries } = interactions.get();
    const isFresh = !highlightedSeries && !legendSeries;
    if (!hasSeveralSeries || !isFresh) interactions.highlightFirstPoint();
    else if (xy[0]) interactions.highlightX(xy[0]);
  };

  const actions: Partial<Record<number, () => void>> = {
    [up]: () => moveVertically(1),
    [down]: () => moveVertically(-1),
    [left]: () => moveHorizontally(-1),
    [right]: () => moveHorizontally(1),
    [KeyboardKeyCodes.enter]: () => interactions.pinPopover(),
    [KeyboardKeyCodes.space]: () => interactions.pinPopover(),
  };

  // It listens on the document, so Escape works wherever the focus is, even when the pointer made
  // the highlight.
  const clearOnEscape = useLatestCallback((event: globalThis.KeyboardEvent) => {
    if (event.keyCode !== KeyboardKeyCodes.escape) return;
    interactions.clearHighlight();
    // clearHighlight keeps the legend's series, and the next key would start from it.
    interactions.clearHighlightedLegend();
  });
  useEffect(() => {
    document.addEventListener('keydown', clearOnEscape);
    return () => document.removeEventListener('keydown', clearOnEscape);
  }, [clearOnEscape]);

  useLostPopover(
    useReactiveStoreSelector(interactions, (it) => it.isPopoverPinned && !it.highlightedX),
    refs.plot,
    () => interactions.unpinPopover(),
  );

  return {
    onKeyDown: (event: KeyboardEvent) => {
      const action = actions[event.keyCode];
      if (!action) return;
      // Comes before the check for a pin, so that the arrow keys do not scroll the page while the
      // popover is pinned.
      event.preventDefault();
      const { highlightedX, isPopoverPinned } = interactions.get();
      if (isPopoverPinned) return;
      // After Escape, and with new data, the keys begin anew.
      if (highlightedX) action();
      else enter();
    },
    onFocus: (_event: FocusEvent, source: 'mouse' | 'keyboard') => {
      // A highlight that is still there keeps its place when the focus returns.
      if (source === 'keyboard' && !interactions.get().highlightedX) enter();
    },
    /** The focus leaves the plot or the popover. */
    onBlur: ({ relatedTarget }: FocusEvent) => {
      // Moving into the popover does not count as leaving, even if it is rendered elsewhere in the
      // DOM.
      const isInside = containsAcrossPortals(refs.container.current, relatedTarget);
      if (!isInside && !interactions.get().isPopoverPinned) interactions.clearHighlight();
    },
    onPopoverDismiss: (outsideClick = false) => {
      // The click has chosen its own place for the focus, so it is not pulled back.
      if (outsideClick) {
        interactions.clearHighlight();
        return;
      }
      interactions.unpinPopover();
      // Waits until the popover has had time to go, and reads the state only then: a highlight
      // cleared in the meantime leaves no point to focus.
      setTimeout(() => {
        if (interactions.get().highlightedX) {
          refs.plot.current?.focusApplication();
        } else {
          interactions.clearHighlight();
          refs.plot.current?.focusPlot();
        }
      });
    },
  };
}
