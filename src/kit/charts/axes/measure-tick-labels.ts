import { type RefCallback, useMemo, useState } from 'react';
import { lazyValue } from '../../foundation/base/elements.ts';
import { type AxisScale, type ChartValue, positionOnScale } from './scales.ts';
import type { TickLabelPlace } from './tick-labels.ts';

/** A tick's text, line by line, and where it stands. */
export interface TickLabelLayout extends TickLabelPlace {
  lines: string[];
}

/** Declared as a method, so that an owner's function may ask for just the kind of its own values. */
export type TickFormatter = { format(value: ChartValue): string }['format'];

export function formatChartValue(value: ChartValue, format?: TickFormatter): string {
  if (format) return String(format(value));
  return value instanceof Date ? value.toLocaleString() : String(value);
}

interface TickLabelsToMeasure {
  ticks: readonly ChartValue[];
  scale: AxisScale;
  getLabelSpace: (line: string) => number;
  tickFormatter: TickFormatter | undefined;
}

export function measureTickLabels({
  ticks,
  scale,
  getLabelSpace,
  tickFormatter,
}: TickLabelsToMeasure): TickLabelLayout[] {
  return ticks.map((tick) => {
    const lines = formatChartValue(tick, tickFormatter).split('\n');
    return {
      position: positionOnScale(scale, tick),
      lines,
      space: Math.max(...lines.map(getLabelSpace)),
    };
  });
}

interface TextSize {
  width: number;
  height: number;
}

/**
 * Measures texts in the font of the SVG text element that takes the handle. Before it is there, which
 * is so only during the first rendering, sizes are not numbers, and labels that need them don't show.
 */
export function useTextSizes(): [RefCallback<SVGTextElement>, (text: string) => TextSize] {
  const [element, setElement] = useState<SVGTextElement | null>(null);
  const sizeOf = useMemo(() => createTextMeasure(element), [element]);
  return [setElement, sizeOf];
}

const getCanvas = lazyValue(() => document.createElement('canvas').getContext('2d'));

/** On a canvas, since each text in the drawing itself would make the browser lay it out anew. */
function createTextMeasure(element: SVGTextElement | null) {
  if (!element) return () => ({ width: Number.NaN, height: Number.NaN });
  const canvas = getCanvas();
  // A device short of memory may refuse one: then all labels show, however close they are.
  if (!canvas) return () => ({ width: 0, height: 0 });
  const { fontWeight, fontSize, fontFamily } = getComputedStyle(element);
  const font = `${fontWeight} ${fontSize} ${fontFamily}`;
  const known = new Map<string, TextSize>();
  return (text: string) => {
    const size = known.get(text) ?? measureText(canvas, font, text);
    known.set(text, size);
    return size;
  };
}

function measureText(canvas: CanvasRenderingContext2D, font: string, text: string): TextSize {
  canvas.font = font;
  const { width, fontBoundingBoxAscent, fontBoundingBoxDescent } = canvas.measureText(text);
  return { width, height: fontBoundingBoxAscent + fontBoundingBoxDescent };
}
