// The same plant at every start: whatever looks like chance comes from a name and a number.

/** Between -1 and 1, always the same for the same seed and index. */
export function noise(seed: number, index: number): number {
  let bits = Math.imul(seed ^ Math.imul(index, 0x9e3779b1), 0x85ebca6b);
  bits = Math.imul(bits ^ (bits >>> 13), 0xc2b2ae35);
  return ((bits ^ (bits >>> 16)) >>> 0) / 0x7fffffff - 1;
}

export function toSeed(text: string): number {
  let seed = 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    seed = Math.imul(seed ^ text.charCodeAt(index), 0x01000193);
  }
  return seed;
}

/** As many hexadecimal digits as asked for. */
export function toHex(text: string, length: number): string {
  const seed = toSeed(text);
  const digit = (_: unknown, index: number) =>
    Math.floor((noise(seed, index) + 1) * 7.999).toString(16);
  return Array.from({ length }, digit).join('');
}

export function toUuid(text: string): string {
  const hex = toHex(text, 32);
  const parts = [hex.slice(0, 8), hex.slice(8, 12), `4${hex.slice(13, 16)}`];
  return [...parts, `8${hex.slice(17, 20)}`, hex.slice(20)].join('-');
}
