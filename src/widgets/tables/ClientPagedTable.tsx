import { ResponsiveTable } from './ResponsiveTable.tsx';
import { type TableCollectionProps, useTableCollection } from './use-table-collection.tsx';

/** A table of items that are all at hand. */
export function ClientPagedTable<Item>(props: TableCollectionProps<Item>) {
  return <ResponsiveTable {...useTableCollection(props).tableProps} />;
}
