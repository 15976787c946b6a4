/*
 * Draws one column heading: its content, an edit pencil, a sort icon and a resizer, as far as the
 * column and the table call for them. A status worked out from the sorting props drives the icon,
 * the classes and the `aria-sort` of the cell around it. Click and key end in the same `sort`,
 * which only emits an event, so the new order shows once the owner passes changed sorting props.
 * In a copy the heading is out of the tab order and its focus is merely painted.
 */
import clsx from 'clsx';
import type { KeyboardEvent } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { isOwnPress } from '../../foundation/base/presses.ts';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import { isSameSorting } from '../collection-state/sorting.ts';
import { type ColumnDefinition, getColumnWidths } from './columns.ts';
import type { StickyColumns } from './sticky-columns/use-sticky-columns.ts';
import type { TableProps } from './Table.tsx';
import { TableHeaderCellShell } from './TableHeaderCellShell.tsx';
import styles from './table-header-cell.module.css';
import { ColumnResizer } from './widths/ColumnResizer.tsx';

interface TableHeaderCellProps<Item>
  extends Pick<
    TableProps<Item>,
    | 'sortingColumn'
    | 'sortingDescending'
    | 'sortingDisabled'
    | 'onSortingChange'
    | 'wrapLines'
    | 'resizableColumns'
    | 'ariaLabels'
  > {
  className: string;
  column: ColumnDefinition<Item>;
  /**
   * Narrower than `ColumnKey`: it is put into a string id below, and a symbol in a template string
   * would throw.
   */
  columnKey: string | number;
  /** Of a column that can be resized. */
  width: number | 'auto' | undefined;
  stickyColumns: StickyColumns | undefined;
  /** Set in a copy of the head row. */
  copy: { focusedComponent: string | null } | undefined;
}

const TableSortIcons = {
  sortable: 'caret-down',
  ascending: 'caret-up-filled',
  descending: 'caret-down-filled',
} as const;

/** The heading of a column; a press sorts by it, and the next one turns the order around. */
export function TableHeaderCell<Item>({
  className,
  column,
  columnKey,
  sortingColumn,
  sortingDescending = false,
  sortingDisabled = false,
  onSortingChange,
  wrapLines,
  resizableColumns,
  ariaLabels,
  width,
  stickyColumns,
  copy,
}: TableHeaderCellProps<Item>) {
  const strings = useComponentStrings('table');
  const textId = useGeneratedId('table-header-');
  // The real heading and its copy build the same id from the column key, which is how the copy
  // finds the control to paint as focused. For the key `name` it is `sorting-control-name`.
  const sortingId = `sorting-control-${columnKey}`;
  const isSorted = isSameSorting(column, sortingColumn);
  const order = sortingDescending ? 'descending' : 'ascending';
  const canSort = !sortingDisabled && Boolean(column.sortingField || column.sortingComparator);
  // The sorted column shows its order even if it can't be sorted by at the moment. Sorted,
  // descending and disabled gives the status 'descending' but `isSortable` false: the icon stays,
  // while the button role and its handlers go.
  const status = isSorted ? order : canSort ? 'sortable' : undefined;
  const isSortable = !!status && !sortingDisabled;
  // A column that isn't sorted yet starts ascending, whatever the direction of the one sorted now.
  // On the sorted column ascending gives `isDescending: true`, and descending gives false.
  const sort = () =>
    emitEvent(onSortingChange, {
      sortingColumn: column,
      isDescending: isSorted && !sortingDescending,
    });
  const sortByKey = (press: KeyboardEvent) => {
    const { enter, space } = KeyboardKeyCodes;
    // Key presses in a control inside the heading bubble up to here. Without this test, typing a
    // space there would sort the table.
    const isOwn = press.target === press.currentTarget;
    if (!isOwn || (press.keyCode !== enter && press.keyCode !== space)) return;
    // Space would otherwise scroll the page as well.
    press.preventDefault();
    sort();
  };
  // A copy gets no width from here. With resizable columns the width handed in goes first and the
  // column's own `width` fills in while there is none; its minimum and maximum become styles only
  // when columns can't be resized.
  return (
    <TableHeaderCellShell
      sortingStatus={status}
      {...{ columnKey, stickyColumns }}
      isCopy={!!copy}
      style={
        copy
          ? undefined
          : resizableColumns
            ? { width: width ?? column.width }
            : getColumnWidths(column)
      }
      className={clsx(
        className,
        resizableColumns && styles['header-cell-resizable'],
        status && styles['header-cell-sortable'],
        isSorted && [styles['header-cell-sorted'], styles[`header-cell-${order}`]],
        sortingDisabled && styles['header-cell-disabled'],
      )}
    >
      {/* biome-ignore lint/a11y: a heading may hold controls of its own, which a button may not */}
      <div
        data-focus-id={sortingId}
        className={clsx(
          styles['header-cell-content'],
          isSortable && styles.sortable,
          copy?.focusedComponent === sortingId && styles['header-cell-fake-focus'],
        )}
        aria-label={column.ariaLabel?.({
          sorted: isSorted,
          descending: isSorted && sortingDescending,
          disabled: sortingDisabled,
        })}
        {...(isSortable && {
          role: 'button',
          tabIndex: copy ? -1 : 0,
          onClick: (click) => isOwnPress(click) && sort(),
          onKeyDown: sortByKey,
        })}
      >
        <div
          id={resizableColumns ? textId : undefined}
          className={clsx(styles['header-cell-text'], wrapLines && styles['header-cell-text-wrap'])}
        >
          {column.header}
          {column.editConfig && (
            <span className={styles['edit-icon']}>
              <IconCore name="edit" size="small" />
              <ScreenReaderText>
                {strings(
                  'columnDefinitions.editConfig.editIconAriaLabel',
                  column.editConfig.editIconAriaLabel,
                )}
              </ScreenReaderText>
            </span>
          )}
        </div>
        {status && <IconCore className={styles['sorting-icon']} name={TableSortIcons[status]} />}
      </div>
      {resizableColumns && <ColumnResizer {...{ column, columnKey, textId, ariaLabels, copy }} />}
    </TableHeaderCellShell>
  );
}
