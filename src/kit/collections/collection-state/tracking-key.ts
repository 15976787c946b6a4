import { readField } from './item-fields.ts';

/** The field, or the function, that tells an item from all others. */
export type TrackBy<Item> = string | ((item: Item) => unknown);

/** Finds an item again when its record is made anew. Without `trackBy` it is the record itself. */
export function getItemTrackingKey<Item>(item: Item, trackBy: TrackBy<Item> | undefined): unknown {
  if (!trackBy) return item;
  return typeof trackBy === 'function' ? trackBy(item) : readField(item, trackBy);
}
