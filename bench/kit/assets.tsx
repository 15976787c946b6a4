// 3,600 assets in a table: as many as a large plant has.
import {
  type ColumnDefinition,
  Pagination,
  Table,
  TextFilter,
  useCollectionState,
} from '../../src/kit/index.ts';

/**
 * The fields give the keys of a row, the columns and their headings, so a name added here also
 * needs a value in `assets`.
 */
const fields = ['name', 'site', 'model', 'serialNumber', 'state', 'path'] as const;
type Asset = Record<(typeof fields)[number], string>;

const kinds = ['Pump', 'Motor', 'Lüfter', 'Gearbox', 'Förderband'];

/**
 * As 7919 and 3600 share no factor, the numbers in the names run through 0 to 3599 once each, but
 * scattered: index 1 becomes "Motor 719". Sorting by name therefore has rows to move. Every ninth
 * asset, 400 in all, is in alarm.
 */
const assets = Array.from({ length: 3600 }, (_, index): Asset => {
  const site = `Site ${index % 40}`;
  const name = `${kinds[index % kinds.length]} ${(index * 7919) % 3600}`;
  return {
    name,
    site,
    model: `KLDV${index % 17}`,
    serialNumber: `${100000 + index}`,
    state: index % 9 ? 'OK' : 'Alarm',
    path: `/${site}/${name}`,
  };
});

const columnDefinitions = fields.map(
  (field): ColumnDefinition<Asset> => ({
    id: field,
    header: field,
    sortingField: field,
    cell: (asset) => asset[field],
  }),
);

/** The first 50, with this text in one of their cells. */
export function FirstPage({ text }: { text: string }) {
  // Only row 20 is a new object, and the shared `assets` stay as they are. Two renderings with
  // different texts thus differ in one cell.
  const items = assets
    .slice(0, 50)
    .map((asset, index) => (index === 20 ? { ...asset, model: text } : asset));
  return <Table {...{ items, columnDefinitions }} />;
}

export function SearchableAssets() {
  const { items, filteredItemsCount, collectionProps, filterProps, paginationProps } =
    useCollectionState(assets, {
      filtering: {},
      sorting: { defaultState: { sortingColumn: { sortingField: 'name' } } },
      pagination: { pageSize: 50 },
    });
  return (
    <Table
      {...collectionProps}
      {...{ items, columnDefinitions }}
      trackBy="serialNumber"
      filter={<TextFilter {...filterProps} countText={`${filteredItemsCount} matches`} />}
      pagination={<Pagination {...paginationProps} />}
    />
  );
}

/**
 * Six columns of 260 make 1,560, wider than the viewport of 1,400 in bench/kit.mjs.
 */
const wideColumns = columnDefinitions.map((column) => ({ ...column, width: 260 }));

/** 50 rows with columns to resize, of which one stays, below headings that stay. */
export function ResizableAssets() {
  return (
    <Table
      items={assets.slice(0, 50)}
      columnDefinitions={wideColumns}
      resizableColumns
      stickyHeader
      stickyColumns={{ first: 1 }}
    />
  );
}
