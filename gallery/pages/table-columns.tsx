/*
 * Shows wide tables whose columns can be resized, stay in place, or do both. The three tables
 * spread one common set of props and then override parts of it, so a change to that set reaches
 * all of them.
 */
import { Table, type TableProps } from '../../src/kit/collections/table/Table.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import { type Machine, machineColumns, machineLabels, makeMachines } from '../machine-samples.tsx';
import styles from './content.module.css';

const table: TableProps<Machine> = {
  items: makeMachines(6),
  columnDefinitions: machineColumns,
  ariaLabels: machineLabels,
  trackBy: 'id',
};

/**
 * Copies each column with a minimum of 240, leaving the shared definitions untouched. The last
 * table replaces that minimum with 100 and starts at 260, which leaves room to narrow its columns.
 */
const wide = machineColumns.map((column) => ({ ...column, minWidth: 240 }));

/** Columns whose edges can be drawn, and columns that stay in place. */
export function Page() {
  return (
    <main className={styles.page}>
      <Table {...table} resizableColumns header={<Header>Columns to resize</Header>} />
      <Table
        {...table}
        selectionType="multi"
        selectedItems={table.items.slice(1, 3)}
        columnDefinitions={wide}
        stickyColumns={{ first: 1, last: 1 }}
        header={<Header>The first and the last stay</Header>}
      />
      <Table
        {...table}
        stripedRows
        resizableColumns
        selectionType="single"
        columnDefinitions={wide.map((column) => ({ ...column, width: 260, minWidth: 100 }))}
        stickyColumns={{ first: 1 }}
        header={<Header>Both</Header>}
      />
    </main>
  );
}
