/**
 * Picks the largest unit that keeps the number at 1 or above: 1536 gives power 1, so 1536 / 1024
 * shows as "1.5 KB".
 */
const BinarySizeUnits = ['Bytes', 'KB', 'MB', 'GB', 'TB', 'PB', 'EB', 'ZB', 'YB'];

/** In units of 1024, with at most two decimals. */
export function formatBinarySize(bytes: number | undefined): string {
  if (bytes === undefined || bytes === null) return '-';
  const power = Math.floor(Math.log2(Math.max(bytes, 1)) / 10);
  const unit = Math.min(power, BinarySizeUnits.length - 1);
  return `${Number((bytes / 1024 ** unit).toFixed(2))} ${BinarySizeUnits[unit]}`;
}
