/** Stands where page numbers are left out. */
export const dots = '...';

/**
 * The numbers to show around the current page: at most nine slots, so that the arrows stay in place.
 * An open end may have more pages than those counted.
 */
export function listPageSlots(
  currentPage: number,
  pagesCount: number,
  openEnd = false,
): (number | typeof dots)[] {
  const last = openEnd ? pagesCount + 1 : pagesCount - 1;
  let left = currentPage - 3;
  let right = currentPage + (openEnd ? 4 : 3);
  // What finds no room on one side goes to the other.
  if (left < 2) {
    right += 2 - left;
    left = 2;
  }
  if (right > last) {
    left = Math.max(2, left - (right - last));
    right = last;
  }
  const hasLeftDots = left > 2;
  const hasRightDots = openEnd || right < last;
  if (hasLeftDots) left++;
  if (hasRightDots) right--;

  const between = Array.from({ length: Math.max(0, right - left + 1) }, (_, index) => left + index);
  return [
    1,
    ...(hasLeftDots ? ([dots] as const) : []),
    ...between,
    ...(hasRightDots ? ([dots] as const) : []),
    ...(!openEnd && pagesCount > 1 ? [pagesCount] : []),
  ];
}
