/*
 * Shows the sticky table header on two tables of forty machines: a full-page one with selection,
 * and one with columns wide enough to scroll sideways. Both go through a wrapper that supplies
 * defaults and holds the selection.
 */
import { useState } from 'react';
import { Table, type TableProps } from '../../src/kit/collections/table/Table.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import { type Machine, machineColumns, machineLabels, makeMachines } from '../machine-samples.tsx';
import styles from './content.module.css';

/**
 * The count in the first heading is written by hand, so it has to change together with this
 * number.
 */
const machines = makeMachines(40);

/** Headings that stay on screen, and the scrollbar of a table that is wider than its place. */
export function Page() {
  return (
    <main className={styles.page}>
      <StickyTable
        variant="full-page"
        header={<Header counter="(40)">Machines</Header>}
        selectionType="multi"
      />
      <StickyTable
        header={<Header>Wider than the page</Header>}
        columnDefinitions={machineColumns.map((column) => ({ ...column, width: 240 }))}
        resizableColumns
        stickyColumns={{ first: 1 }}
        stripedRows
      />
    </main>
  );
}

function StickyTable(props: Partial<TableProps<Machine>>) {
  // The caller's props are spread last and win over the defaults, which is how the second table
  // brings its own columns. Passing selectedItems or onSelectionChange would likewise replace the
  // state kept here.
  const [selectedItems, setSelectedItems] = useState<readonly Machine[]>([]);
  return (
    <Table
      items={machines}
      columnDefinitions={machineColumns}
      ariaLabels={machineLabels}
      trackBy="id"
      stickyHeader
      selectedItems={selectedItems}
      onSelectionChange={({ detail }) => setSelectedItems(detail.selectedItems)}
      {...props}
    />
  );
}
