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
  const digits = unit === 'KB' ? 1 : 2;
  const shown = size.toLocaleString(undefined, {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
    useGrouping: false,
  });
  return `${shown} ${unit}`;
}
