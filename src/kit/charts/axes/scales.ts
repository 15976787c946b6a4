import { scaleBand, scaleLinear, scaleLog, scaleTime } from 'd3-scale';

export type ChartScaleType = 'linear' | 'log' | 'time' | 'categorical';
export type NumericScaleType = 'linear' | 'log';

/** A place on an axis: texts stand on categorical scales only. */
export type ChartValue = number | Date | string;
export type ScaleDomain<Value extends ChartValue = ChartValue> = readonly Value[];
type ScaleRange = readonly [start: number, end: number];

/** Maps a value to its place in px; nothing for a category that the scale doesn't know. */
export interface BaseScale {
  (value: ChartValue): number | undefined;
  domain(): ChartValue[];
  range(): number[];
  /** Of scales with bands only. */
  bandwidth?(): number;
  /** Of all other scales. */
  ticks?(count?: number): (number | Date)[];
}

/** What both kinds of scales offer to whoever draws along them. */
export interface AxisScale {
  scaleType: ChartScaleType;
  baseScale: BaseScale;
  isCategorical(): boolean;
}

/** The scale along which the points of a series lie. */
export class ChartScale implements AxisScale {
  readonly scaleType: ChartScaleType;
  readonly domain: ScaleDomain;
  readonly range: ScaleRange;
  readonly baseScale: BaseScale;
  readonly scale: { type: 'numeric' | 'time' | 'categorical'; scale: BaseScale };

  /** `lineOnly` brings the outermost categories to the ends of the axis, where lines may begin. */
  constructor(scaleType: ChartScaleType, domain: ScaleDomain, range: ScaleRange, lineOnly = false) {
    this.scaleType = scaleType;
    this.domain = domain;
    this.range = range;
    if (scaleType === 'categorical') {
      this.baseScale = createBandScale(domain, range, lineOnly);
      this.scale = { type: 'categorical', scale: this.baseScale };
    } else if (scaleType === 'time') {
      this.baseScale = createTimeScale(domain, range);
      this.scale = { type: 'time', scale: this.baseScale };
    } else {
      this.baseScale = createNumericScale(scaleType, domain, range);
      this.scale = { type: 'numeric', scale: this.baseScale };
    }
  }

  cloneScale(
    scaleType: ChartScaleType = this.scaleType,
    domain: ScaleDomain = this.domain,
    range: ScaleRange = this.range,
  ): ChartScale {
    return new ChartScale(scaleType, domain, range);
  }

  isNumeric(): boolean {
    return this.scale.type === 'numeric';
  }

  isTime(): boolean {
    return this.scale.type === 'time';
  }

  isCategorical(): boolean {
    return this.scale.type === 'categorical';
  }
}

/** The scale along which values are read. */
export class NumericChartScale implements AxisScale {
  readonly scaleType: NumericScaleType;
  readonly baseScale: BaseScale;
  readonly scale: { type: 'numeric'; scale: BaseScale };

  /** With a tick count the domain grows to the round values next to it. */
  constructor(
    scaleType: NumericScaleType,
    domain: ScaleDomain,
    range: ScaleRange,
    niceTickCount: number | null,
  ) {
    this.scaleType = scaleType;
    this.baseScale = createNumericScale(scaleType, domain, range, niceTickCount);
    this.scale = { type: 'numeric', scale: this.baseScale };
  }

  isCategorical(): boolean {
    return false;
  }
}

function createNumericScale(
  scaleType: NumericScaleType,
  domain: ScaleDomain,
  range: ScaleRange,
  niceTickCount: number | null = null,
): BaseScale {
  const scale = (scaleType === 'log' ? scaleLog : scaleLinear)(domain.map(Number), range);
  return (niceTickCount === null ? scale : scale.nice(niceTickCount)) as BaseScale;
}

function createTimeScale(domain: ScaleDomain, range: ScaleRange): BaseScale {
  return scaleTime(domain.map(Number), range) as BaseScale;
}

function createBandScale(domain: ScaleDomain, range: ScaleRange, lineOnly: boolean): BaseScale {
  return scaleBand<ChartValue>(domain, range)
    .paddingInner(lineOnly ? 0.7 : 0.2)
    .paddingOuter(lineOnly ? 0 : 0.05) as BaseScale;
}

/** From the start of a category's band to where its points and its tick stand. */
export function bandCenterOffset({ baseScale }: Pick<AxisScale, 'baseScale'>): number {
  return Math.max(0, (baseScale.bandwidth?.() ?? 0) - 1) / 2;
}

/** The value's place in px, in the middle of its band; not a number when it has none. */
export function positionOnScale(scale: Pick<AxisScale, 'baseScale'>, value: ChartValue): number {
  return (scale.baseScale(value) ?? Number.NaN) + bandCenterOffset(scale);
}

/** Where a logarithmic axis begins and ends: 0 and what lies below have no place on it. */
export function fitLogDomain([minimum, maximum]: [number, number], values: Iterable<number>) {
  if (minimum > 0) return [minimum, maximum];
  if (maximum > 1) return [1, maximum];
  let smallest = Number.POSITIVE_INFINITY;
  for (const value of values) {
    if (value > 0 && value < smallest) smallest = value;
  }
  return Number.isFinite(smallest) ? [smallest, maximum] : [1, 10];
}

/** The place on the axis itself that is nearest to a position; its start for what has none. */
export function holdOnScale({ baseScale }: Pick<AxisScale, 'baseScale'>, position: number): number {
  const [start = 0, end = 0] = baseScale.range();
  if (Number.isNaN(position)) return start;
  return Math.max(Math.min(start, end), Math.min(position, Math.max(start, end)));
}

/**
 * A value's place in px. On a logarithmic axis 0 and negative values have none: they lie below all
 * others, at the start.
 */
export function valuePosition({ baseScale }: NumericChartScale, value: number): number {
  const position = baseScale(value) ?? Number.NaN;
  return Number.isFinite(position) ? position : (baseScale.range()[0] ?? 0);
}
