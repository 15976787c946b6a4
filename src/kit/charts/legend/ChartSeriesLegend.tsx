/*
 * Renders the series as a toolbar of buttons and reports which one is highlighted by focus, click
 * or pointer. The highlight belongs to the owner: it comes in as `highlightedSeries`, and changes
 * go out through `onHighlightChange`. Arrow keys only move the focus; the button's focus handler
 * then reports the highlight, which in turn moves the tab stop.
 */
import clsx from 'clsx';
import { type FocusEvent, type KeyboardEvent, type RefObject, useRef } from 'react';
import { containsNode } from '../../foundation/base/elements.ts';
import { listSiblingKeys } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ChartSeriesMarker } from './ChartSeriesMarker.tsx';
import type { ChartSeriesItem } from './chart-series-item.ts';
import styles from './chart-series-legend.module.css';

interface ChartSeriesLegendProps<Datum> {
  series: readonly ChartSeriesItem<Datum>[];
  highlightedSeries: Datum | null;
  onHighlightChange: (series: Datum | null) => void;
  legendTitle?: string;
  ariaLabel?: string;
  /** Going there, the focus leaves the highlight as it is. */
  plotContainerRef: RefObject<Element | null>;
}

/** Names the series, and highlights the one that is pointed at. One tab stop for all. */
export function ChartSeriesLegend<Datum>({
  series,
  highlightedSeries,
  onHighlightChange,
  legendTitle,
  ariaLabel,
  plotContainerRef,
}: ChartSeriesLegendProps<Datum>) {
  const strings = useComponentStrings('[charts]');
  const container = useRef<HTMLDivElement>(null);
  const highlightedIndex = series.findIndex((it) => it.datum === highlightedSeries);
  // Without a highlight the index is -1, and the first button becomes the tab stop, so that the
  // legend can still be reached.
  const tabbableIndex = Math.max(0, highlightedIndex);
  const keys = listSiblingKeys(series.map(({ label }) => label));

  const highlight = (datum: Datum | null) => {
    // Pointing, focusing and clicking may follow each other on one button; the owner hears of it
    // once the highlight differs, not three times.
    if (datum !== highlightedSeries) onHighlightChange(datum);
  };
  const handleKeyDown = (event: KeyboardEvent) => {
    const steps: Partial<Record<number, number>> = {
      [KeyboardKeyCodes.left]: -1,
      [KeyboardKeyCodes.right]: 1,
    };
    const step = steps[event.keyCode];
    // Other keys keep what they do in the browser, Tab above all.
    if (!step) return;
    event.preventDefault();
    const items = container.current?.querySelectorAll('button') ?? [];
    // Adding the length keeps the index from going below 0: of three buttons, left of the first is
    // (0 - 1 + 3) % 3 = 2, the last. With no buttons the index is NaN and nothing is focused.
    items[(tabbableIndex + step + items.length) % items.length]?.focus();
  };
  // React's blur bubbles, so this also runs when the focus moves from one button to the next,
  // which must not end the highlight.
  const handleBlur = (event: FocusEvent) => {
    const next = event.relatedTarget;
    if (containsNode(container.current, next) || containsNode(plotContainerRef.current, next)) {
      return;
    }
    onHighlightChange(null);
  };

  return (
    <div
      ref={container}
      role="toolbar"
      aria-label={legendTitle || strings('i18nStrings.legendAriaLabel', ariaLabel)}
      onKeyDown={handleKeyDown}
      onBlur={handleBlur}
    >
      {legendTitle && (
        <BoxCore fontWeight="bold" className={styles.title}>
          {legendTitle}
        </BoxCore>
      )}
      <div className={styles.list}>
        {series.map(({ label, color, type, datum }, index) => {
          // A highlighted record that is not in the list matches no button, and then all of them
          // are dimmed.
          const isHighlighted = index === highlightedIndex;
          return (
            <button
              key={keys[index]}
              type="button"
              className={clsx(
                styles.marker,
                isHighlighted && styles['marker--highlighted'],
                highlightedSeries !== null && !isHighlighted && styles['marker--dimmed'],
              )}
              aria-pressed={isHighlighted}
              tabIndex={index === tabbableIndex ? 0 : -1}
              onFocus={() => highlight(datum)}
              onClick={() => highlight(datum)}
              onMouseEnter={() => highlight(datum)}
              onMouseLeave={() => onHighlightChange(null)}
            >
              <ChartSeriesMarker color={color} type={type} />
              {label}
            </button>
          );
        })}
      </div>
    </div>
  );
}
