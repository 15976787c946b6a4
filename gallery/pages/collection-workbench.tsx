/*
 * The page holds machines, view and preferences in state, and a hook derives the visible page, the
 * selection and the props of the controls from them. Table and cards receive one shared set of
 * props, so filter, sorting, page and selection survive a change of view. Confirmed preferences
 * flow back into the page size, the columns and the make-up of the cards, and an edit in the table
 * flows back into the machines.
 */
import { useMemo, useState } from 'react';
import {
  Cards,
  CollectionPreferences,
  type CollectionPreferencesValue,
  Header,
  Pagination,
  SegmentedControl,
  Table,
  TextFilter,
  useCollectionState,
} from '../../src/kit/index.ts';
import { tableSettings } from '../collection-settings.ts';
import {
  editableText,
  type Machine,
  machineColumns,
  machineLabels,
  makeMachines,
} from '../machine-samples.tsx';
import styles from './content.module.css';

/**
 * Built once for the module, so renders do not hand the table new columns. The note gets 420 wide
 * and other columns 180, none below 90.
 */
const columnDefinitions = machineColumns.map((column) => {
  // The width is added first, so the editable form of the name and note columns is made from the
  // sized column.
  const sized = { ...column, width: column.id === 'note' ? 420 : 180, minWidth: 90 };
  return column.id === 'name' || column.id === 'note' ? editableText(sized, column.id) : sized;
});

/** 5,000 machines to find, arrange, select and edit, in a table or as cards. */
export function Page() {
  // Passing a function makes React create the 5,000 machines on the first render only.
  const [machines, setMachines] = useState(() => makeMachines(5000));
  const [view, setView] = useState('table');
  const [preferences, setPreferences] = useState<CollectionPreferencesValue>({
    pageSize: 25,
    stickyColumns: { first: 1, last: 0 },
    contentDisplay: machineColumns.map(({ id = '' }) => ({ id, visible: true })),
  });
  // Separates what the hook and the column display use from the rest, which goes straight to the
  // table. `custom` is taken out so that it does not end up among the table's props.
  const { pageSize, contentDisplay, custom: _, ...look } = preferences;
  // Selection goes by id because saving an edit replaces the machine with a new object, which
  // would no longer equal the selected one.
  const { items, filteredItemsCount, collectionProps, filterProps, paginationProps } =
    useCollectionState(machines, {
      filtering: { empty: 'No machines', noMatch: 'No machine matches' },
      sorting: {},
      pagination: { pageSize },
      selection: { trackBy: 'id', keepSelection: true },
    });
  const { selectedItems } = collectionProps;

  // Waits half a second, then rejects if the field is missing or the value is an empty string,
  // leaving the machines untouched. Other values pass, 0 included. The update works on the list as
  // it is at that moment, so two saves that overlap both take effect.
  const save = async ({ id }: Machine, field: string | undefined, value: unknown) => {
    await new Promise((done) => setTimeout(done, 500));
    if (!field || value === '') throw new Error('refused');
    setMachines((all) => all.map((it) => (it.id === id ? { ...it, [field]: value } : it)));
  };

  // Makes cards from the column preferences: the first visible column becomes the header and the
  // rest become sections, in the chosen order. With name hidden and site and power next, site is
  // the header and power a section. Unknown ids are skipped, and with nothing visible the header
  // is undefined.
  const cardDefinition = useMemo(() => {
    const [title, ...others] = (contentDisplay ?? []).flatMap(({ id, visible }) => {
      const column = machineColumns.find((it) => it.id === id);
      return visible && column ? [{ id, header: column.header, content: column.cell }] : [];
    });
    return { header: title?.content, sections: others.map((it) => ({ ...it, width: 50 })) };
  }, [contentDisplay]);

  // `as const` keeps 'multi' a literal, as the selection type demands. The counter reads "(5000)"
  // with nothing selected, since a length of 0 is falsy, and "(2/5000)" with two selected.
  const shared = {
    ...collectionProps,
    items,
    ariaLabels: machineLabels,
    selectionType: 'multi',
    stickyHeader: true,
    header: (
      <Header
        counter={`(${selectedItems?.length ? `${selectedItems.length}/` : ''}${machines.length})`}
        actions={
          <SegmentedControl
            label="View"
            selectedId={view}
            options={[
              { id: 'table', text: 'Table' },
              { id: 'cards', text: 'Cards' },
            ]}
            onChange={({ detail }) => setView(detail.selectedId)}
          />
        }
      >
        Machines
      </Header>
    ),
    filter: (
      <TextFilter
        {...filterProps}
        filteringPlaceholder="Find a machine"
        filteringAriaLabel="Find a machine"
        countText={`${filteredItemsCount} matches`}
      />
    ),
    pagination: <Pagination {...paginationProps} />,
    preferences: (
      <CollectionPreferences
        {...tableSettings}
        preferences={preferences}
        onConfirm={({ detail }) => setPreferences(detail)}
      />
    ),
  } as const;
  // Only the table gets the remaining preferences, resizable columns and editing. `submitEdit`
  // returns the promise of `save`, so the table can wait for it and learn of a refusal.
  return (
    <main className={styles.page}>
      {view === 'cards' ? (
        <Cards {...shared} cardDefinition={cardDefinition} entireCardClickable />
      ) : (
        <Table
          {...shared}
          {...look}
          columnDefinitions={columnDefinitions}
          columnDisplay={contentDisplay}
          resizableColumns
          submitEdit={(item, { id }, value) => save(item, id, value)}
        />
      )}
    </main>
  );
}
