/*
 * Shows editing in table cells. Name, note and site get an edit configuration, and the two tables
 * send their edits to one save function, which waits, refuses or stores the value. As both read
 * the same machines from state, a change saved in one table appears in the other as well.
 */
import { useState } from 'react';
import { Table } from '../../src/kit/collections/table/Table.tsx';
import { Select } from '../../src/kit/inputs/select/Select.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import {
  editableText,
  type Machine,
  machineColumns,
  machineLabels,
  makeMachines,
} from '../machine-samples.tsx';
import styles from './content.module.css';

const siteOptions = ['Lyon', 'Kraków', 'São Paulo'].map((value) => ({ value }));

const columns = machineColumns.map((column) => {
  // The second argument repeats the column id, and the id later serves as the field that save
  // writes. Both must therefore name a property of Machine.
  if (column.id === 'name') return editableText(column, 'name');
  if (column.id === 'note') return editableText(column, 'note');
  if (column.id !== 'site') return column;
  return {
    ...column,
    editConfig: {
      ariaLabel: 'Site',
      editIconAriaLabel: 'editable',
      // Until something is picked currentValue is nullish, and the select shows the site stored in
      // the item. Picking an option merely hands the value to the table through setValue; storing
      // it is left to submitEdit.
      editingCell: (item, { currentValue, setValue }) => (
        <Select
          expandToViewport
          options={siteOptions}
          selectedOption={{ value: currentValue ?? item.site }}
          onChange={({ detail }) => setValue(detail.selectedOption.value)}
        />
      ),
    },
  } satisfies typeof column;
});

/** Cells to edit in place. Saving takes a second; an empty text is refused. */
export function Page() {
  // The initial function runs once, so later renders don't build the machines anew and saved edits
  // survive.
  const [machines, setMachines] = useState(() => makeMachines(8));
  const save = async (item: Machine, field: string | undefined, value: unknown) => {
    await new Promise((done) => setTimeout(done, 1000));
    // Comes after the wait, so a refusal also takes a second. Throwing rejects the promise given
    // to submitEdit and skips the update below, which leaves the machines as they were.
    if (!field || value === '') throw new Error('refused');
    // Works from the latest list and not from the one seen when the save began, so two saves that
    // overlap in their waiting time both survive. The edited machine is replaced by a copy.
    setMachines((all) => all.map((it) => (it.id === item.id ? { ...it, [field]: value } : it)));
  };
  return (
    <main className={styles.page}>
      <Table
        items={machines}
        columnDefinitions={columns}
        ariaLabels={machineLabels}
        trackBy="id"
        submitEdit={(item, { id }, value) => save(item, id, value)}
        header={<Header>Press a name, a site or a note</Header>}
      />
      <Table
        items={machines}
        columnDefinitions={columns}
        ariaLabels={machineLabels}
        trackBy="id"
        resizableColumns
        submitEdit={(item, { id }, value) => save(item, id, value)}
        header={<Header>With columns to resize</Header>}
      />
    </main>
  );
}
