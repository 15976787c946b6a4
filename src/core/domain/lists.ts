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
