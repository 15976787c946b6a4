/*
 * Shows the table in its main forms, from a complete list with filter, sorting, pages and
 * selection down to loading, empty, compact and stacked samples. The rows are 120 computed
 * gateways. The complete list hands them to a collection hook and spreads the props it returns
 * over table, filter and pagination, while the smaller samples share a set of props with the first
 * four rows and override single parts of it.
 */
import { useState } from 'react';
import { useCollectionState } from '../../src/kit/collections/collection-state/use-collection-state.ts';
import { Pagination } from '../../src/kit/collections/pagination/Pagination.tsx';
import { Table, type TableProps } from '../../src/kit/collections/table/Table.tsx';
import { TextFilter } from '../../src/kit/collections/text-filter/TextFilter.tsx';
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { LinkCore } from '../../src/kit/foundation/link/LinkCore.tsx';
import { StatusIndicatorCore } from '../../src/kit/foundation/status-indicator/StatusIndicatorCore.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import styles from './content.module.css';

/**
 * The property names matter beyond this type: trackBy names id, and the sortingField entries name
 * name, site and sensors as strings.
 */
interface Gateway {
  id: string;
  name: string;
  site: string;
  sensors: number;
  online: boolean;
}

const sites = ['Augsburg, Halle 2', 'São Paulo', 'Osaka 大阪', 'Kraków', 'Lyon'];

/**
 * Values follow from the index, so the rows are the same on each load. Index 3, for example, gives
 * KG-1021, Gateway 4, Kraków, 18 sensors (39 modulo 21) and offline, as every fourth gateway is.
 * Ids rise by 7 and stay unique, which tracking by id needs. The remainder always lies within
 * sites, so the empty fallback is there for the type and is not reached.
 */
const gateways: Gateway[] = Array.from({ length: 120 }, (_, index) => ({
  id: `KG-${1000 + index * 7}`,
  name: `Gateway ${index + 1}`,
  site: sites[index % sites.length] ?? '',
  sensors: (index * 13) % 21,
  online: index % 4 !== 3,
}));

/**
 * Columns with a sortingField name the property to sort by; the serial number and the state have
 * none. The state cell turns the online flag into both an indicator type and a text.
 */
const columnDefinitions: TableProps<Gateway>['columnDefinitions'] = [
  {
    id: 'name',
    header: 'Name',
    sortingField: 'name',
    isRowHeader: true,
    cell: (it) => <LinkCore href="#table">{it.name}</LinkCore>,
  },
  { id: 'id', header: 'Serial number', cell: (it) => it.id },
  { id: 'site', header: 'Site', sortingField: 'site', cell: (it) => it.site },
  { id: 'sensors', header: 'Sensors', sortingField: 'sensors', cell: (it) => it.sensors },
  {
    id: 'state',
    header: 'State',
    cell: (it) => (
      <StatusIndicatorCore type={it.online ? 'success' : 'error'}>
        {it.online ? 'Online' : 'Offline'}
      </StatusIndicatorCore>
    ),
  },
];

const ariaLabels: TableProps<Gateway>['ariaLabels'] = {
  selectionGroupLabel: 'Gateway selection',
  allItemsSelectionLabel: () => 'all',
  itemSelectionLabel: (_, item) => item.name,
};

/**
 * The first four gateways are enough to include an offline one, Gateway 4, which the selectable
 * tables need to show a disabled row.
 */
const few: TableProps<Gateway> = {
  items: gateways.slice(0, 4),
  columnDefinitions,
  ariaLabels,
  trackBy: 'id',
};

/**
 * Samples that spread the shared props put their own after them, because the later attribute wins:
 * the empty table, for instance, replaces the four rows with an empty list.
 */
export function Page() {
  return (
    <main className={styles.page}>
      <WholeList />
      <SelectableTable selectionType="single" header="A mere text as heading" />
      <SelectableTable selectionType="multi" header={<Header>Some disabled</Header>} stripedRows />
      <Table {...few} loading loadingText="Loading gateways" header={<Header>Loading</Header>} />
      <Table
        {...few}
        items={[]}
        header={<Header counter="(0)">Empty</Header>}
        empty="No gateways"
      />
      <Table
        {...few}
        contentDensity="compact"
        header={<Header>Compact</Header>}
        footer="A footer"
      />
      <Table
        {...few}
        header={<Header>Wider than the page</Header>}
        columnDefinitions={columnDefinitions.map((it) => ({ ...it, minWidth: 400 }))}
      />
      <div>
        <Table {...few} variant="stacked" />
        <Table {...few} variant="stacked" items={[]} />
      </div>
      <Table {...few} variant="borderless" />
      <Table {...few} variant="full-page" header={<Header>Full page</Header>} pagination="1 2 3" />
    </main>
  );
}

function WholeList() {
  // The hook receives the whole list and returns the rows to show, together with ready props for
  // the three components. With 8 rows to a page, the 120 gateways fill 15 pages while no filter is
  // set. Selection is tracked by id.
  const { items, filteredItemsCount, collectionProps, filterProps, paginationProps } =
    useCollectionState(gateways, {
      filtering: { empty: 'No gateways', noMatch: 'No gateway matches' },
      sorting: {},
      pagination: { pageSize: 8 },
      selection: { trackBy: 'id' },
    });
  // The counter in the header shows the full number of gateways, while the filter's text uses the
  // count from the hook, so the two differ once a filter applies.
  return (
    <Table
      {...collectionProps}
      {...{ items, columnDefinitions, ariaLabels }}
      selectionType="multi"
      header={
        <Header
          counter={`(${gateways.length})`}
          actions={<ButtonCore variant="primary">Add gateway</ButtonCore>}
        >
          Gateways
        </Header>
      }
      filter={
        <TextFilter
          {...filterProps}
          filteringPlaceholder="Find a gateway"
          filteringAriaLabel="Find a gateway"
          filteringClearAriaLabel="Clear"
          countText={`${filteredItemsCount} matches`}
        />
      }
      pagination={<Pagination {...paginationProps} />}
    />
  );
}

function SelectableTable(props: Partial<TableProps<Gateway>>) {
  // Starts with Gateway 2 and Gateway 3, both online. The rows in the shared props are the same
  // objects, as both slices come from one array. Unlike the other props, the selection and the
  // rule for disabled rows follow the spread below, so a caller can't replace them.
  const [selectedItems, setSelectedItems] = useState<readonly Gateway[]>(gateways.slice(1, 3));
  return (
    <Table
      {...few}
      {...props}
      selectedItems={selectedItems}
      isItemDisabled={(it) => !it.online}
      onSelectionChange={({ detail }) => setSelectedItems(detail.selectedItems)}
    />
  );
}
