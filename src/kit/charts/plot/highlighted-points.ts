/** A point that a marker stands on, in px. */
export interface MarkedPoint {
  key: string;
  x: number;
  y: number;
  color: string;
}
