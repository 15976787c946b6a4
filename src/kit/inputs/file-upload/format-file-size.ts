const units = ['KB', 'MB', 'GB', 'TB'];

/** In units of a thousand, as shops and file managers count. */
export function formatFileSize(bytes: number): string {
  const power = Math.max(
    0,
    units.findIndex((_, index) => bytes < 1000 ** (index + 2) || index === units.length - 1),
  );
  return `${(bytes / 1000 ** (power + 1)).toFixed(2)} ${units[power]}`;
}
