// What is drawn of a series. Where many measurements share a pixel, only those that change the picture
// are: thousands of them cost little more than hundreds.
import { pathPoint } from '../../../kit/charts/plot/path-text.ts';

/** Where the values of a series lie in the plot, in px, from left to right. */
interface SeriesPlaces {
  xs: Float64Array;
  /** Not a number where a measurement has no value. */
  ys: Float64Array;
}

/** In px. */
const LineWidth = 2;

/** Whether measurements lie nearer to each other than a line is wide. */
export const isCrowded = (xs: Float64Array) =>
  xs.length * LineWidth > (xs.at(-1) ?? 0) - (xs[0] ?? 0);

/** Joins the values that there are. */
export function createLinePath({ xs, ys }: SeriesPlaces): string {
  const corners = selectCorners({ xs, ys }).map((index) => pathPoint(xs[index], ys[index]));
  return corners.length === 1 ? `M${corners}h0` : corners.length > 1 ? `M${corners.join('L')}` : '';
}

/** In each column as wide as a line the highest and the lowest value, in order, and the newest of all. */
function selectCorners({ xs, ys }: SeriesPlaces): number[] {
  const corners: number[] = [];
  let column = Number.NaN;
  let highest = -1;
  let lowest = -1;
  const endColumn = () => {
    if (lowest < 0) return;
    corners.push(Math.min(highest, lowest));
    if (highest !== lowest) corners.push(Math.max(highest, lowest));
  };
  let newest = -1;
  ys.forEach((y, index) => {
    if (Number.isNaN(y)) return;
    const itsColumn = Math.floor((xs[index] ?? 0) / LineWidth);
    if (itsColumn !== column) {
      endColumn();
      column = itsColumn;
      highest = index;
      lowest = index;
    } else if (y < (ys[highest] ?? y)) highest = index;
    else if (y > (ys[lowest] ?? y)) lowest = index;
    newest = index;
  });
  endColumn();
  return corners.at(-1) === newest || newest < 0 ? corners : [...corners, newest];
}

/** Dots nearer than this, in px, cover each other. */
const DotCell = 3;

/** Strokes without length, which round ends make dots. */
export function createDotsPath({ xs, ys }: SeriesPlaces): string {
  const dots = new Map<string, string>();
  ys.forEach((top, index) => {
    const left = xs[index] ?? 0;
    const cell = `${Math.floor(left / DotCell)} ${Math.floor(top / DotCell)}`;
    if (!Number.isNaN(top) && !dots.has(cell)) dots.set(cell, `M${pathPoint(left, top)}h0`);
  });
  return [...dots.values()].join('');
}
