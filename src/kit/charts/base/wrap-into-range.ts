/** Beyond one end of the range it goes on at the other. */
export function wrapIntoRange(value: number, [minimum, maximum]: readonly [number, number]) {
  if (value < minimum) return maximum;
  return value > maximum ? minimum : value;
}
