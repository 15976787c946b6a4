/** The whole number at the start of a text. */
export function parseIntOr(value: unknown, fallback = 0): number {
  const parsed = Number.parseInt(String(value), 10);
  return Number.isNaN(parsed) ? fallback : parsed;
}

/** What is no number counts as 0. */
export function formatByteSize(value: unknown): string {
  let size = Number(value) || 0;
  if (size < 1024) return `${size} B`;
  let unit = '';
  for (const larger of ['KB', 'MB', 'GB', 'TB']) {
    if (size < 1024) break;
    size /= 1024;
    unit = larger;
  }
  return `${getSizeFormat(unit === 'KB' ? 1 : 2).format(size)} ${unit}`;
}

/** By their digits after the point. To make a format takes far longer than to use it. */
const sizeFormats = new Map<number, Intl.NumberFormat>();

function getSizeFormat(digits: number): Intl.NumberFormat {
  const format =
    sizeFormats.get(digits) ??
    new Intl.NumberFormat(undefined, {
      minimumFractionDigits: digits,
      maximumFractionDigits: digits,
      useGrouping: false,
    });
  sizeFormats.set(digits, format);
  return format;
}
