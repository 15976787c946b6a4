/**
 * The item whose value is nearest to the target, in a list that is sorted by that value, upwards or
 * downwards. The list must not be empty.
 */
export function findNearest<Item>(
  list: readonly Item[],
  target: number,
  getValue: (item: Item) => number,
): Item {
  const valueAt = (index: number) => getValue(list[index] as Item);
  if (list.length === 0) throw new Error('Invariant violation: array is empty.');
  let lower = 0;
  let upper = list.length - 1;
  const isAscending = valueAt(lower) < valueAt(upper);
  while (upper - lower > 1) {
    const middle = Math.floor((lower + upper) / 2);
    const isBefore = isAscending ? valueAt(middle) < target : valueAt(middle) > target;
    if (isBefore) lower = middle;
    else upper = middle;
  }
  const isLowerNearer = Math.abs(valueAt(lower) - target) < Math.abs(valueAt(upper) - target);
  return list[isLowerNearer ? lower : upper] as Item;
}
