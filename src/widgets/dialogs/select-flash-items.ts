import type { FlashbarItem } from '../../kit/index.ts';

/**
 * Chooses what the flash area shows: those that have waited longest, and before them the errors, so that
 * messages which stay until they are closed never hide a failure.
 */
export function selectFlashItems<Item>(
  items: readonly Item[],
  toFlashItem: (item: Item) => FlashbarItem,
): { nonDismissibleItems: FlashbarItem[]; dismissibleItems: FlashbarItem[] } {
  const all = items.map(toFlashItem);
  return {
    nonDismissibleItems: choose(
      all.filter((it) => !it.dismissible),
      1,
    ),
    dismissibleItems: choose(
      all.filter((it) => it.dismissible),
      3,
    ),
  };
}

/** The newest item comes first, before and after. */
function choose(items: FlashbarItem[], count: number): FlashbarItem[] {
  const errorsLast = [...items].sort((a, b) => Number(isError(a)) - Number(isError(b)));
  const chosen = new Set(errorsLast.slice(-count));
  return items.filter((it) => chosen.has(it));
}

const isError = ({ type }: FlashbarItem) => type === 'error';
