import {
  bandCenterOffset,
  ChartScale,
  type ChartScaleType,
  type ChartValue,
  fitLogDomain,
  NumericChartScale,
  type NumericScaleType,
  type ScaleDomain,
  valuePosition,
} from '../axes/scales.ts';
import { createXTicks, createYTicks, getXTickCount, getYTickCount } from '../axes/ticks.ts';
import { findExtent, findXDomain } from '../base/find-extent.ts';
import { type AreaChartSeries, isAreaSeries } from './area-series.ts';

/** Where an area stands over one x. */
export interface AreaPlotPoint {
  x: ChartValue;
  /** The lower and the upper edge, with all areas below it. */
  y0: number;
  y1: number;
  /** The same in px. */
  scaled: { x: number; y0: number; y1: number };
  /** The places of the x, of the series, and of the point among those of its x from below. */
  index: { x: number; s: number; y: number };
  /** The series' own value; 0 for thresholds. */
  value: number;
}

/** The same points, to be found by x and height, by x and series, and by series and x. */
export interface AreaPlot {
  xy: AreaPlotPoint[][];
  xs: AreaPlotPoint[][];
  /** With those beyond the ends of the x axis, to which the areas go on. */
  sx: AreaPlotPoint[][];
}

export interface AreaAxes {
  xScaleType: ChartScaleType;
  yScaleType: NumericScaleType;
  xDomain?: ScaleDomain;
  yDomain?: ScaleDomain<number>;
}

export function computeAreaChartGeometry(
  series: readonly AreaChartSeries[],
  { xScaleType, yScaleType, xDomain, yDomain }: AreaAxes,
  width: number,
  height: number,
) {
  const domain = xDomain ?? computeAreaXDomain(series, xScaleType);
  const xScale = new ChartScale(xScaleType, domain, [0, width]);
  const xTicks = xScale.domain.length > 0 ? createXTicks(xScale, getXTickCount(width)) : [];
  const tickCount = getYTickCount(height);
  const yScale = new NumericChartScale(
    yScaleType,
    yDomain ?? computeAreaYDomain(series, yScaleType),
    [height, 0],
    yDomain ? null : tickCount,
  );
  const yTicks = createYTicks(yScale, tickCount);
  const plot =
    width > 0
      ? computeAreaPlotPoints(series, xScale, yScale)
      : { xy: [], xs: [], sx: series.map(() => []) };
  return { xScale, yScale, xTicks, yTicks, plot };
}

/** The first area series speaks for all. */
function getAreaXValues(series: readonly AreaChartSeries[]): ChartValue[] {
  return series.find(isAreaSeries)?.data.map((it) => it.x) ?? [];
}

const computeAreaXDomain = (series: readonly AreaChartSeries[], xScaleType: ChartScaleType) =>
  findXDomain(getAreaXValues(series), xScaleType);

function computeAreaYDomain(
  series: readonly AreaChartSeries[],
  yScaleType: NumericScaleType,
): ScaleDomain<number> {
  const areas = series.filter(isAreaSeries);
  const values = series.flatMap((it) => (it.type === 'threshold' ? [it.y] : []));
  for (const index of getAreaXValues(series).keys()) {
    let sum = 0;
    for (const { data } of areas) {
      sum += data[index]?.y || 0;
      values.push(sum);
    }
  }
  const [minimum, maximum] = findExtent(values) as [] | [number, number];
  if (minimum === undefined || maximum === undefined) return [];
  // A single value spans no axis.
  if (minimum === maximum && yScaleType === 'linear') return findExtent([0, minimum]) as number[];
  return yScaleType === 'log' ? fitLogDomain([minimum, maximum], values) : [minimum, maximum];
}

function computeAreaPlotPoints(
  series: readonly AreaChartSeries[],
  xScale: ChartScale,
  yScale: NumericChartScale,
): AreaPlot {
  const plot: AreaPlot = { xy: [], xs: [], sx: series.map(() => []) };
  const offset = bandCenterOffset(xScale);
  const [left, right] = xScale.range;
  for (const [dataIndex, x] of getAreaXValues(series).entries()) {
    const position = xScale.baseScale(x);
    if (position === undefined || Number.isNaN(position)) continue;
    const xIndex = plot.xs.length;
    let base = 0;
    const column = series.map((it, s): AreaPlotPoint => {
      const value = isAreaSeries(it) ? it.data[dataIndex]?.y || 0 : 0;
      const y0 = isAreaSeries(it) ? base : it.y;
      const y1 = y0 + value;
      if (isAreaSeries(it)) base = y1;
      const [scaledY0, scaledY1] = [valuePosition(yScale, y0), valuePosition(yScale, y1)];
      return {
        ...{ x, y0, y1, value },
        scaled: { x: position + offset, y0: scaledY0, y1: scaledY1 },
        index: { x: xIndex, s, y: 0 },
      };
    });
    const fromBelow = [...column].sort((a, b) => a.y1 - b.y1);
    for (const [rank, point] of fromBelow.entries()) {
      point.index.y = rank;
      plot.sx[point.index.s]?.push(point);
    }
    if (position < left || position > right) continue;
    plot.xs.push(column);
    plot.xy.push(fromBelow);
  }
  return plot;
}
