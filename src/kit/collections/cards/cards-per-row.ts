/**
 * Finds how many cards stand side by side: among the entries whose minWidth fits the width, the
 * one with the largest minWidth decides, in whatever order they are given.
 */
export interface CardsPerRow {
  /** In px; without it, from 0 on. */
  minWidth?: number;
  cards: number;
}

const CardsPerRowBreakpoints: readonly CardsPerRow[] = [
  { minWidth: 1920, cards: 6 },
  { minWidth: 1400, cards: 5 },
  { minWidth: 1200, cards: 4 },
  { minWidth: 992, cards: 3 },
  { minWidth: 768, cards: 2 },
];

/**
 * 1000 px fit both 992 and 768, which makes 3 cards. If nothing fits, the answer is 1; an empty
 * list counts as none given.
 */
export function countCardsPerRow(width: number, given: readonly CardsPerRow[] = []): number {
  const fitting = (given.length > 0 ? given : CardsPerRowBreakpoints)
    .filter(({ minWidth = 0 }) => minWidth <= width)
    .toSorted((one, other) => (other.minWidth ?? 0) - (one.minWidth ?? 0));
  return fitting[0]?.cards ?? 1;
}
