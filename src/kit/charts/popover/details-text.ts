import type { ChartDetailRow } from './ChartSeriesDetails.tsx';

/** For readers: all that the popover shows. */
export const detailsText = (title: string, rows: readonly ChartDetailRow[]) =>
  `${title}, ${rows.map(({ key, value }) => `${key} ${value}`).join(',')}`;
