// With new data an owner hands over new records. One that has the title of a former one takes its place.

interface Titled {
  title: string;
}

/** The record itself, or the one in its place. */
export function findAgain<Item extends Titled>(
  items: readonly Item[],
  former: Item | null | undefined,
): Item | undefined {
  if (!former || items.includes(former)) return former ?? undefined;
  return items.find(({ title }) => title === former.title);
}

/** What a filter has left, in the order of the items. */
export function filterAgain<Item extends Titled>(
  items: readonly Item[],
  chosen: readonly Item[],
): readonly Item[] {
  const formerTitles = chosen.filter((it) => !items.includes(it)).map(({ title }) => title);
  return items.filter((it) => chosen.includes(it) || formerTitles.includes(it.title));
}
