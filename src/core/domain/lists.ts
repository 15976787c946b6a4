export function groupBy<Item>(
  items: readonly Item[],
  getKey: (item: Item) => string,
): Record<string, Item[]> {
  const groups: Record<string, Item[]> = {};
  for (const item of items) {
    const key = getKey(item);
    groups[key] ??= [];
    groups[key].push(item);
  }
  return groups;
}

/** Appends a page to a list. What both have keeps its place, as the page tells of it. */
export function mergeById<Item>(
  list: readonly Item[],
  page: readonly Item[],
  getId: (item: Item) => string,
): Item[] {
  const items = new Map(list.map((item) => [getId(item), item]));
  for (const item of page) items.set(getId(item), item);
  return [...items.values()];
}

export function mapValues<From, To>(
  record: Record<string, From>,
  convert: (value: From, key: string) => To,
): Record<string, To> {
  return Object.fromEntries(
    Object.entries(record).map(([key, value]) => [key, convert(value, key)]),
  );
}
