import { readField, searchText } from './item-fields.ts';

/** Whether one of the fields holds the text, in large or small letters. */
export function defaultTextFilter<Item>(
  item: Item,
  filteringText: string,
  fields?: readonly string[],
): boolean {
  if (!filteringText) return true;
  const wanted = searchText(filteringText);
  const searched = fields ?? Object.keys(item as object);
  return searched.some((field) => searchText(readField(item, field)).includes(wanted));
}
