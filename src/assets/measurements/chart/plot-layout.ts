import type { TimeWindow } from './transition-marks.ts';

/** In px. */
const Margin = { top: 30, right: 20, left: 20 };
const PlotHeight = { least: 120, most: 260 };
/** In px at the usual text size, with which they grow. */
const XAxisHeight = 60;
const YAxisWidth = 30;
/** What stands above the plot of a phone, and below it. */
const Surroundings = 250;

/** Where the parts of a chart stand, in px. */
export interface PlotLayout {
  /** Of the whole drawing. */
  width: number;
  height: number;
  /** The corner of the plot, between the axes. */
  left: number;
  top: number;
  plotWidth: number;
  plotHeight: number;
  /** How much larger than usual texts are. */
  textScale: number;
}

export function layOutPlot(width: number, hasRightAxis: boolean): PlotLayout {
  const textScale = Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 10;
  const left = Margin.left + YAxisWidth * textScale;
  const right = Margin.right + (hasRightAxis ? YAxisWidth * textScale : 0);
  const top = Margin.top * textScale;
  // Held sideways, a phone still shows the chart and the values that a finger chooses in it.
  const room = innerHeight - Surroundings * textScale;
  const plotHeight = Math.max(PlotHeight.least, Math.min(PlotHeight.most, room));
  return {
    width,
    height: top + plotHeight + XAxisHeight * textScale,
    left,
    top,
    plotWidth: Math.max(0, width - left - right),
    plotHeight,
    textScale,
  };
}

/** The place of a value in the plot, in px. */
export interface PlotScale {
  (value: number): number;
  invert: (place: number) => number;
}

/** From left to right. */
export const createTimeScale = ([from, to]: TimeWindow, { plotWidth }: PlotLayout): PlotScale =>
  createScale(from, plotWidth / (to - from), 0);

/** From the bottom up. */
export const createValueScale = (
  [lower, upper]: readonly [lower: number, upper: number],
  { plotHeight }: PlotLayout,
): PlotScale => createScale(lower, -plotHeight / (upper - lower), plotHeight);

const createScale = (start: number, size: number, offset: number): PlotScale =>
  Object.assign((value: number) => offset + (value - start) * size, {
    invert: (place: number) => start + (place - offset) / size,
  });
