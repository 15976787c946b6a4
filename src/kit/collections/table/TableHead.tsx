import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { warnOnce } from '../../foundation/base/warnings.ts';
import { SelectionControl } from '../selection/SelectionControl.tsx';
import type { Selection } from '../selection/use-selection.ts';
import { type ColumnDefinition, getColumnKey } from './columns.ts';
import type { TableProps } from './Table.tsx';
import { TableHeaderCell } from './TableHeaderCell.tsx';
import { TableHeaderCellShell } from './TableHeaderCellShell.tsx';
import styles from './table-header-cell.module.css';

interface TableHeadProps<Item> extends TableProps<Item> {
  columns: readonly ColumnDefinition<Item>[];
  selection: Selection<Item>;
}

export function TableHead<Item>({ columns, selection, ...table }: TableHeadProps<Item>) {
  const { selectionType, ariaLabels } = table;
  warnOfUnknownComparator(table);
  return (
    <thead>
      <tr data-selection-item="all" aria-rowindex={1}>
        {selectionType && (
          <TableHeaderCellShell className={styles['selection-control-header']}>
            {selectionType === 'multi' ? (
              <SelectionControl
                {...selection.getSelectAllProps()}
                onShiftToggle={selection.updateShiftToggle}
              />
            ) : (
              <ScreenReaderText>{ariaLabels?.selectionGroupLabel}</ScreenReaderText>
            )}
          </TableHeaderCellShell>
        )}
        {columns.map((column, index) => (
          <TableHeaderCell
            key={getColumnKey(column, index)}
            column={column}
            columnKey={getColumnKey(column, index)}
            {...table}
          />
        ))}
      </tr>
    </thead>
  );
}

/** Such a column would never be recognised as the sorted one. */
function warnOfUnknownComparator<Item>({
  columnDefinitions,
  sortingColumn,
}: Pick<TableProps<Item>, 'columnDefinitions' | 'sortingColumn'>) {
  const comparator = sortingColumn?.sortingComparator;
  if (!comparator || columnDefinitions.some((it) => it.sortingComparator === comparator)) return;
  warnOnce(
    'Table',
    'Currently active sorting comparator was not found in any columns. Make sure to provide the same comparator function instance on each render.',
  );
}
