import { assignSeriesColors } from '../axes/series-colors.ts';

/** A part of the whole. The chart recognises it by the object itself, and new data by the title. */
export interface PieChartDatum {
  title: string;
  value: number;
  color?: string;
}

interface PieSegmentEntry {
  index: number;
  color: string;
  datum: PieChartDatum;
}

/** A segment as it is drawn; angles in radians, clockwise from the top. */
export interface PieArc {
  data: PieSegmentEntry;
  index: number;
  /** What its angle stands for: tiny segments get more, so that they can be seen. */
  value: number;
  startAngle: number;
  endAngle: number;
  padAngle: number;
}

export function createSegmentEntries(data: readonly PieChartDatum[]): PieSegmentEntry[] {
  const colors = assignSeriesColors(data, undefined, (it) => it.color);
  return data.map((datum, index) => ({ index, color: colors[index] ?? '', datum }));
}

/** What the segments that can be drawn add up to. */
export const sumOfDrawn = (entries: readonly PieSegmentEntry[]) =>
  entries.reduce((sum, { datum }) => sum + Math.max(0, datum.value || 0), 0);

/** The circle among all values above 0, in their order. */
export function layOutSegments(entries: readonly PieSegmentEntry[]): PieArc[] {
  const least = sumOfDrawn(entries) / 100;
  const drawn = entries
    .filter(({ datum }) => datum.value > 0)
    .map((data) => ({ data, value: Math.max(data.datum.value, least) }));
  const anglePerValue = (2 * Math.PI) / drawn.reduce((sum, it) => sum + it.value, 0);
  let endAngle = 0;
  return drawn.map((it, index) => {
    const startAngle = endAngle;
    endAngle += it.value * anglePerValue;
    return { ...it, index, startAngle, endAngle, padAngle: 0 };
  });
}
