/** The value of one field of an item: items are records of which the kit knows nothing else. */
export function readField(item: unknown, field: string): unknown {
  return (item as Record<string, unknown>)[field];
}

/** A value as a search sees it. What is missing is empty, and not the word "null". */
export function searchText(value: unknown): string {
  return String(value ?? '').toLowerCase();
}
