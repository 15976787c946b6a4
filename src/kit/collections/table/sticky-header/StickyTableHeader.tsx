/*
 * Draws a second table head for the eye and keeps it tied to the real one. Widths come from the
 * real row through useStickyHeaderSync. Focus that lands in the copy is passed on to the control
 * with the same focus id in the real row; in return the owner calls setFocus, and the copy draws
 * the ring there. The handle's two scrolling methods bring back what the copy covers.
 */
import clsx from 'clsx';
import {
  type FocusEvent,
  type Ref,
  type RefObject,
  type UIEventHandler,
  useContext,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { useNarrowViewport } from '../../../foundation/base/sizes.ts';
import { visualContextClassName } from '../../../foundation/base/visual-context.tsx';
import { StickyStateContext } from '../../../layout/container/use-sticky-header.ts';
import { findFocusId, TableHead, type TableHeadProps } from '../TableHead.tsx';
import tableStyles from '../table.module.css';
import { createScrollHelpers, scrollUpBy } from './scroll-helpers.ts';
import styles from './sticky-header.module.css';
import { useLastMouseDownTarget } from './use-last-mouse-down-target.ts';
import { useStickyHeaderSync } from './use-sticky-header-sync.ts';

/**
 * What the owner of the table can ask of the copy. Both scrolling methods do nothing in a narrow
 * viewport.
 */
export interface StickyTableHeaderHandle {
  /**
   * Scrolls up until the real head row is level with the copy; does nothing if it is there
   * already.
   */
  scrollToTop(): void;
  /** Brings a row that the focus has reached out from under the header. */
  scrollToRow(row: Element): void;
  /** Draws the focus ring around the control with this id, or around none. */
  setFocus(focusId: string | null): void;
}

interface StickyTableHeaderProps<Item> {
  head: TableHeadProps<Item>;
  /** Something stands over it. */
  hasTools: boolean;
  /** The table's own parts. */
  wrapperRef: RefObject<HTMLElement | null>;
  tableRef: RefObject<HTMLElement | null>;
  headRowRef: RefObject<HTMLTableRowElement | null>;
  /** Of this copy. */
  copyWrapperRef: RefObject<HTMLDivElement | null>;
  onScroll: UIEventHandler<HTMLElement>;
  ref: Ref<StickyTableHeaderHandle>;
}

/**
 * A copy of the head row that stays on screen with the tools over it. The real one lies unseen below:
 * screen readers read it, and it has the focus.
 */
export function StickyTableHeader<Item>(props: StickyTableHeaderProps<Item>) {
  const { head, wrapperRef, headRowRef, copyWrapperRef, onScroll, ref } = props;
  const { isStuck } = useContext(StickyStateContext);
  const isNarrow = useNarrowViewport();
  const wasPressed = useLastMouseDownTarget();
  const [focusedComponent, setFocus] = useState<string | null>(null);
  const copyRow = useRef<HTMLTableRowElement>(null);
  const copyTable = useRef<HTMLTableElement>(null);
  // The columns go along because the widths must be taken again when other columns are shown.
  useStickyHeaderSync({ ...props, columns: head.columns }, copyTable, copyRow);

  useImperativeHandle(
    ref,
    () => ({
      setFocus,
      scrollToTop() {
        if (isNarrow || !copyRow.current || !headRowRef.current) return;
        const [copy, own] = [copyRow.current, headRowRef.current];
        // How far the real row has gone above the copy: with the copy at 0 and the row at -300
        // there are 300px to scroll back.
        const hidden = copy.getBoundingClientRect().top - own.getBoundingClientRect().top;
        if (hidden > 0 && wrapperRef.current) scrollUpBy(wrapperRef.current, hidden);
      },
      scrollToRow(row) {
        // A row that was just pressed was in view under the pointer, and moving it then would pull
        // it away.
        if (!isNarrow && !wasPressed(row)) {
          // The copy's row is the header to measure against, as it is the one that covers the
          // rows.
          createScrollHelpers(wrapperRef, copyRow).scrollToItem(row);
        }
      },
    }),
    [isNarrow, headRowRef, wrapperRef, wasPressed],
  );

  // The copy is hidden from screen readers, so focus must not stay in it.
  const passFocusOn = ({ target }: FocusEvent<HTMLElement>) => {
    const focusId = findFocusId(target);
    const controls = headRowRef.current?.querySelectorAll<HTMLElement>('[data-focus-id]');
    // Comparing the ids here, not in the selector, spares escaping whatever characters they
    // contain.
    const own = [...(controls ?? [])].find((it) => it.dataset.focusId === focusId);
    // A control may wrap an input, which then takes the focus itself. The real row can be far off
    // the screen, so the browser must not scroll to it.
    (own?.querySelector('input') ?? own)?.focus({ preventScroll: true });
  };
  return (
    <div
      ref={copyWrapperRef}
      aria-hidden="true"
      tabIndex={-1}
      className={clsx(
        styles['header-secondary'],
        styles[`variant-${head.variant}`],
        isStuck && styles.stuck,
        props.hasTools && styles['table-has-header'],
      )}
      onScroll={onScroll}
      onFocus={passFocusOn}
    >
      <table
        ref={copyTable}
        className={clsx(
          tableStyles.table,
          tableStyles['table-layout-fixed'],
          head.contentDensity === 'compact' && visualContextClassName('compact-table'),
        )}
      >
        <TableHead {...head} rowRef={copyRow} copy={{ focusedComponent, isStuck }} />
      </table>
    </div>
  );
}
