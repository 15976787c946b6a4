import { readField } from './item-fields.ts';

/** What a column is sorted by. The comparator wins over the field. */
export interface SortingColumn<Item> {
  id?: string;
  sortingField?: string;
  sortingComparator?: (one: Item, other: Item) => number;
}

export interface SortingState<Item> {
  sortingColumn: SortingColumn<Item>;
  isDescending?: boolean;
}

/** The owner may pass a copy of the column, or have made all columns anew. */
export function isSameSorting<Item>(
  one: SortingColumn<Item>,
  other: SortingColumn<Item> | undefined,
): boolean {
  const { id, sortingField, sortingComparator } = one;
  return (
    one === other ||
    (!!id && id === other?.id) ||
    (!!sortingField && sortingField === other?.sortingField) ||
    (!!sortingComparator && sortingComparator === other?.sortingComparator)
  );
}

/** A sorted copy; equal items keep their order. */
export function sortItems<Item>(
  items: readonly Item[],
  state: SortingState<Item> | undefined,
): readonly Item[] {
  const { sortingField, sortingComparator } = state?.sortingColumn ?? {};
  const compare = sortingComparator ?? (sortingField && compareByField(sortingField));
  if (!compare) return items;
  const direction = state?.isDescending ? -1 : 1;
  return [...items].sort((one, other) => compare(one, other) * direction);
}

const compareByField = (field: string) => (one: unknown, other: unknown) =>
  compareValues(readField(one, field) ?? '', readField(other, field) ?? '');

function compareValues(one: unknown, other: unknown): number {
  if (typeof one === 'string' && typeof other === 'string') return one.localeCompare(other);
  // The operators read a date as its instant, and a text beside a number as a number.
  const [a, b] = [one as number, other as number];
  if (a < b) return -1;
  return a <= b ? 0 : 1;
}
