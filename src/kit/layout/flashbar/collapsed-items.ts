import { type FlashKind, getFlashLook } from './flash-types.ts';

/** A closed stack shows three cards when there are as many, and more for more colours. */
export function getStackDepth(items: readonly FlashKind[]): number {
  const colors = new Set(items.map((item) => getFlashLook(item).color));
  return Math.min(Math.max(colors.size, 3), items.length);
}

/**
 * The messages that a closed stack shows: the first ones, of which the last that repeat a colour make
 * room for colours that would be missing.
 */
export function selectCollapsedItems<Item extends FlashKind>(
  items: readonly Item[],
  depth: number,
): Item[] {
  const colors = items.map((item) => getFlashLook(item).color);
  const isRepeated = (item: Item) => {
    const index = items.indexOf(item);
    return colors.indexOf(colors[index] ?? 'blue') < index;
  };
  const first = items.slice(0, depth);
  const missing = items.slice(depth).filter((item) => !isRepeated(item));
  const repeated = first.filter(isRepeated);
  const dropped = repeated.slice(Math.max(0, repeated.length - missing.length));
  return [...first.filter((item) => !dropped.includes(item)), ...missing].slice(0, depth);
}
