import type { ChartSeriesMarkerType } from './ChartSeriesMarker.tsx';

/** A series as legend and filter name it; `datum` is the owner's own record. */
export interface ChartSeriesItem<Datum> {
  label: string;
  color: string;
  type: ChartSeriesMarkerType;
  datum: Datum;
}
