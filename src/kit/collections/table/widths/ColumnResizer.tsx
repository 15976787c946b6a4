/*
 * Draws the handle on a column's edge and turns pointer moves or key presses into new widths. Both
 * ways go through startColumnResize, which measures the heading and hands each width to
 * updateColumn; commitWidths tells the owner once the hold ends. The pointer works on the button,
 * while the keyboard moves the focus to a separator that carries the width as its value. No hold
 * begins unless the heading's table root also holds a ColumnResizeTracker.
 */
import clsx from 'clsx';
import { type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { KeyboardKeyCodes } from '../../../foundation/base/keys.ts';
import { useComponentStrings } from '../../../foundation/base/strings.ts';
import type { ColumnDefinition } from '../columns.ts';
import type { TableProps } from '../Table.tsx';
import tableStyles from '../table.module.css';
import { type ColumnResize, startColumnResize } from './column-resize.ts';
import styles from './column-resizer.module.css';
import { getMinColumnWidth, useColumnWidths } from './column-widths.tsx';

interface ColumnResizerProps<Item> {
  column: ColumnDefinition<Item>;
  columnKey: string | number;
  /** The id of the heading's text. */
  textId: string;
  ariaLabels: TableProps<Item>['ariaLabels'];
  /** Set in a copy of the head row. */
  copy: { focusedComponent: string | null } | undefined;
}

/** In px. */
const KeyboardSteps: Record<number, number | undefined> = {
  [KeyboardKeyCodes.left]: -10,
  [KeyboardKeyCodes.right]: 10,
};

/**
 * The edge of a column, to be drawn with the pointer. By keyboard, Enter on it takes hold, the arrow
 * keys move it, and Enter or Escape lets go.
 */
export function ColumnResizer<Item>(props: ColumnResizerProps<Item>) {
  const { column, columnKey, textId, ariaLabels, copy } = props;
  const strings = useComponentStrings('table');
  const { updateColumn, commitWidths } = useColumnWidths();
  const minWidth = getMinColumnWidth(column);
  // Button and separator both bear this id; in a copy of the head row the handle looks focused
  // when `focusedComponent` equals it.
  const focusId = `resize-control-${columnKey}`;
  const button = useRef<HTMLButtonElement>(null);
  const separator = useRef<HTMLSpanElement>(null);
  const resize = useRef<ColumnResize>(undefined);
  const hasMoved = useRef(false);
  const [mode, setMode] = useState<'pointer' | 'keyboard'>();
  const [shownWidth, setShownWidth] = useState(0);

  const start = () => {
    // An earlier hold ends first: stopped any later, it would hide the line and take away the
    // body's class that the new one has just set.
    resize.current?.stop();
    resize.current = startColumnResize(button.current, {
      rootSelector: `.${tableStyles.root}`,
      trackerSelector: `.${styles.tracker}`,
      activeClassName: String(styles['resize-active']),
      minWidth,
      onWidth: (width) => {
        hasMoved.current = true;
        if (width >= minWidth) setShownWidth(width);
        // The raw width can be passed on, as updateColumn raises it to the least: where that is
        // 150, 80 becomes 150.
        updateColumn(columnKey, width);
      },
    });
    if (resize.current) setShownWidth(resize.current.width);
    return resize.current;
  };
  const stop = () => {
    resize.current?.stop();
    resize.current = undefined;
    setMode(undefined);
  };
  // A heading that goes away during a drag would otherwise leave its listeners on the document and
  // its class on the body.
  useEffect(() => () => resize.current?.stop(), []);
  useLayoutEffect(() => {
    // The separator is hidden from assistive technology until this mode is rendered, so the focus
    // can't move in the key handler itself.
    if (mode === 'keyboard') separator.current?.focus();
  }, [mode]);

  const takeHoldByKey = () => start() && setMode('keyboard');

  const handleKeyDown = (press: KeyboardEvent) => {
    const { keyCode } = press;
    const isEnd = keyCode === KeyboardKeyCodes.enter || keyCode === KeyboardKeyCodes.space;
    if (mode !== 'keyboard') {
      if (!isEnd) return;
      // The browser would make a click of Enter as well, which would take hold a second time.
      press.preventDefault();
      takeHoldByKey();
      return;
    }
    const step = KeyboardSteps[keyCode];
    if (!step && !isEnd && keyCode !== KeyboardKeyCodes.escape) return;
    press.preventDefault();
    // A dialog around the table would close.
    press.stopPropagation();
    // Each step counts from the width now drawn: 200 becomes 210, then 220. The keys that let go
    // only move the focus; the separator's blur then stops and commits, so Escape keeps the new
    // width too.
    if (step && resize.current) resize.current.resizeTo(resize.current.width + step);
    else button.current?.focus();
  };

  return (
    <>
      <button
        ref={button}
        type="button"
        className={clsx(
          styles.resizer,
          mode === 'pointer' && styles['resizer-active'],
          (copy?.focusedComponent === focusId || mode === 'keyboard') && styles['has-focus'],
        )}
        aria-labelledby={textId}
        aria-roledescription={strings(
          'ariaLabels.resizerRoleDescription',
          ariaLabels?.resizerRoleDescription,
        )}
        tabIndex={copy ? -1 : 0}
        data-focus-id={focusId}
        onPointerDown={(press) => {
          if (press.button !== 0) return;
          press.preventDefault();
          hasMoved.current = false;
          if (!start()) return;
          setMode('pointer');
          resize.current?.followPointer(press.clientX, () => {
            stop();
            // A mere press must not be reported, and commitWidths alone wouldn't see to that: a
            // column defined without a width always differs from the number it gets.
            if (hasMoved.current) commitWidths();
          });
        }}
        onClick={(click) => {
          // Every drag ends in a click, too. One without a pointer comes from a screen reader.
          const isDragged = hasMoved.current && click.detail > 0;
          if (!isDragged && !copy) takeHoldByKey();
        }}
        onKeyDown={handleKeyDown}
      />
      {/* biome-ignore lint/a11y/useSemanticElements: a line that can be moved has no element of its own */}
      <span
        ref={separator}
        role="separator"
        className={styles.separator}
        tabIndex={-1}
        aria-hidden={mode !== 'keyboard'}
        aria-labelledby={textId}
        aria-orientation="vertical"
        aria-valuenow={shownWidth}
        aria-valuetext={shownWidth.toFixed(0)}
        aria-valuemin={minWidth}
        data-focus-id={focusId}
        onKeyDown={handleKeyDown}
        onBlur={() => {
          stop();
          commitWidths();
        }}
      />
    </>
  );
}

/** The line that shows where the column will end. It stands beside the table. */
export function ColumnResizeTracker() {
  // Hidden until startColumnResize finds it by its class, shows it and puts it at the column's
  // edge.
  return <span className={styles.tracker} hidden />;
}
