/*
 * Draws the body of the table: either one merged cell that spans all columns, while loading or
 * when there are no items, or one row for each item. Each row is also told whether the items
 * before and after it are selected, since its look depends on them.
 */
import type { FocusEventHandler } from 'react';
import { getItemTrackingKey } from '../collection-state/tracking-key.ts';
import type { Selection } from '../selection/use-selection.ts';
import type { ColumnDefinition } from './columns.ts';
import type { TableProps } from './Table.tsx';
import { TableBodyRow } from './TableBodyRow.tsx';
import type { CellFeatures } from './TableDataCells.tsx';
import { TableMergedCell } from './TableMergedCell.tsx';

interface TableBodyProps<Item> extends TableProps<Item> {
  columns: readonly ColumnDefinition<Item>[];
  selection: Selection<Item>;
  hasFooter: boolean;
  features: CellFeatures<Item> | undefined;
  onRowFocus: FocusEventHandler<HTMLTableRowElement> | undefined;
}

export function TableBody<Item>({
  columns,
  selection,
  features,
  onRowFocus,
  ...table
}: TableBodyProps<Item>) {
  const { items, trackBy, selectionType, loading, loadingText, empty } = table;
  // Loading comes first, so items that are already there give way to the loading cell. The merged
  // cell must also span the selection column: four columns with selection make five.
  if (loading || items.length === 0) {
    return (
      <tbody>
        <tr>
          <TableMergedCell
            {...{ loading, loadingText, empty }}
            hasFooter={table.hasFooter}
            columnsCount={columns.length + (selectionType ? 1 : 0)}
          />
        </tr>
      </tbody>
    );
  }
  // The neighbours of the first and last rows are undefined. The check keeps them away from the
  // key function, which may read a field of the item.
  const isSelected = (item: Item | undefined) =>
    !!selectionType && item !== undefined && selection.isItemSelected(item);
  return (
    <tbody>
      {items.map((item, index) => {
        // Without a tracking key the place serves as key, so React keeps a row's state with its
        // position and not with its item when the order changes.
        const rowKey = trackBy ? String(getItemTrackingKey(item, trackBy)) : index;
        return (
          <TableBodyRow
            key={rowKey}
            {...{ table, columns, selection, item, index, rowKey, features }}
            onFocus={onRowFocus}
            isSelected={isSelected(item)}
            isPreviousSelected={isSelected(items[index - 1])}
            isNextSelected={isSelected(items[index + 1])}
          />
        );
      })}
    </tbody>
  );
}
