// Thresholds of asset classes as people type them. The factors are those by which stored thresholds
// were made: 39.37 gives round values back, 1 / 0.0254 would not. Measured values take `units.ts`.

export const metresToMillimetres = (metres: number) => metres * 1000;
export const metresToInches = (metres: number) => metres * 39.37;
export const millimetresToMetres = (millimetres: number) => millimetres * 0.001;
export const inchesToMetres = (inches: number) => inches * 0.0254;

/** Counts behind a point or a comma, whichever comes first. */
export function hasAtMostDecimals(text: string, count: number): boolean {
  const decimals = text.match(/[.,](.*)/s)?.[1] ?? '';
  return decimals.length <= count;
}
