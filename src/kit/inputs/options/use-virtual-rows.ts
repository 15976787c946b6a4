import { observeElementRect, useVirtualizer } from '@tanstack/react-virtual';
import { type RefCallback, type RefObject, useMemo } from 'react';

interface VirtualRowsInput {
  /** One record a row. A new list measures all rows again. */
  items: readonly object[];
  /** The element that scrolls. */
  parentRef: RefObject<HTMLElement | null>;
  /** A row's height in px before it is measured. A new function measures all rows again. */
  estimateSize: () => number;
}

export interface VirtualRow {
  index: number;
  start: number;
  end: number;
  size: number;
  key: string | number | bigint;
  /** For an element as high as the row. */
  measureRef: RefCallback<HTMLElement>;
}

/** Rows drawn above and below those in view. */
const overscan = 5;

/** A row whose height keeps changing must not be measured for ever. */
const mostMeasurements = 100;

let lists = 0;

function createRowKeys(): (index: number) => number {
  const firstKey = ++lists * 2 ** 24;
  return (index) => firstKey + index;
}

/** Which rows of a long list to draw, and where. */
export function useVirtualRows({ items, parentRef, estimateSize }: VirtualRowsInput) {
  // Measured heights are kept by key. Rows of other options have other heights, and so other keys.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of either measures all rows again
  const getItemKey = useMemo(() => createRowKeys(), [items, estimateSize]);
  const virtualizer = useVirtualizer({
    count: items.length,
    getItemKey,
    // Looks at the element anew when it comes out of hiding with its rows.
    enabled: items.length > 0,
    getScrollElement: () => parentRef.current,
    estimateSize,
    overscan,
    // The line that a row shares with the next.
    scrollPaddingEnd: 1,
    // Before its dropdown is placed, a list is as high as all its rows.
    observeElementRect: (instance, report) =>
      observeElementRect(instance, ({ width, height }) =>
        report({ width, height: Math.min(height, innerHeight) }),
      ),
  });

  const rows = virtualizer.getVirtualItems();
  const drawn = rows.map((row) => row.index).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of any of them counts anew
  const measurements = useMemo(() => new WeakMap<object, number>(), [drawn, items, estimateSize]);
  const measure = (index: number, element: HTMLElement | null) => {
    const item = items[index];
    if (element && item) {
      const count = measurements.get(item) ?? 0;
      if (count >= mostMeasurements) return;
      measurements.set(item, count + 1);
      // Every write makes the browser lay the page out anew before the next row is measured.
      if (element.dataset.index !== String(index)) element.dataset.index = String(index);
    }
    virtualizer.measureElement(element);
  };

  return {
    virtualItems: rows.map(
      ({ index, start, end, size, key }): VirtualRow => ({
        ...{ index, start, end, size, key },
        measureRef: (element) => measure(index, element),
      }),
    ),
    totalSize: virtualizer.getTotalSize(),
    scrollToIndex: (index: number) => virtualizer.scrollToIndex(index),
  };
}
