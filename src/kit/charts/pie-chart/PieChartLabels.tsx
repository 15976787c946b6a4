/*
 * Draws a line and a text for each arc that has a title or a description to show. Places come from
 * the angles first, then the drawn texts are measured, the heights go into state, and the next
 * render shifts labels that collide. The measuring runs in a layout effect, so the corrected
 * drawing is there before the browser paints. Where the lowest text ends is then reported through
 * onBottom.
 */
import clsx from 'clsx';
import { memo, useLayoutEffect, useRef, useState } from 'react';
import { truncateSvgText } from '../axes/truncate-svg-text.ts';
import styles from './pie-chart.module.css';
import type { PieDimensions } from './pie-dimensions.ts';
import { isNarrowPie, placePieLabel, resolvePieLabelCollisions } from './pie-labels.ts';
import type { PieArc, PieChartDatum } from './pie-segments.ts';

interface PieChartLabelsProps {
  pieData: readonly PieArc[];
  dimensions: PieDimensions;
  /** Of the whole chart, in whose middle the pie stands. */
  containerWidth: number;
  segmentDescription: ((datum: PieChartDatum, sum: number) => string) | undefined;
  /**
   * Handed on to segmentDescription, which can work out a share with it.
   */
  visibleDataSum: number;
  hideTitles: boolean;
  hideDescriptions: boolean;
  /**
   * Compared by identity with the datum of each arc, so it has to come from the same data as
   * pieData.
   */
  highlightedSegment: PieChartDatum | null;
  /** Hears how far below the pie's centre the labels end. */
  onBottom: (bottom: number) => void;
}

/**
 * Between the y of a title and that of its description; a description without a title takes the
 * title's y instead.
 */
const DescriptionOffset = 18;

/** The names beside the pie. Readers get them with the segments. */
export const PieChartLabels = memo(function PieChartLabels({
  pieData,
  dimensions,
  containerWidth,
  segmentDescription,
  visibleDataSum,
  hideTitles,
  hideDescriptions,
  highlightedSegment,
  onBottom,
}: PieChartLabelsProps) {
  // In a chart 600 wide, a medium pie leaves 600 - 2 * (100 + 12) = 376 and is not narrow, while a
  // large one leaves 600 - 2 * (140 + 12) = 296, which is below 300.
  const isNarrow = isNarrowPie(containerWidth, dimensions);
  const labels = pieData.flatMap((arc) => {
    const { datum } = arc.data;
    const title = hideTitles ? '' : datum.title;
    const description = hideDescriptions ? '' : segmentDescription?.(datum, visibleDataSum);
    const place = placePieLabel(arc, dimensions.outerRadius, isNarrow);
    // An arc without any text gives no entry, so it gets no line either and takes no room among
    // the others. From here on, positions in labels may differ from those in pieData.
    return title || description ? [{ arc, datum, title, description, ...place }] : [];
  });

  const container = useRef<SVGGElement>(null);
  const [heights, setHeights] = useState<number[]>([]);
  // Texts grow with the size that the user has chosen, so only the drawing tells their height.
  useLayoutEffect(() => {
    // The attribute stands on the text groups alone, in the order of labels, so heights[index]
    // belongs to labels[index].
    const texts = container.current?.querySelectorAll<SVGGElement>('[data-x]') ?? [];
    const measured = [...texts].map((it) => Math.round(it.getBBox().height));
    // The effect runs after every render, and a fresh array would count as a change each time.
    // Keeping the known one when the numbers are equal ends the loop.
    setHeights((known) => (`${known}` === `${measured}` ? known : measured));
  });
  // Before the first measuring all heights count as 0; the render that follows it has the real
  // ones.
  const shifts = resolvePieLabelCollisions(
    labels.map(({ text }, index) => ({ text, height: heights[index] ?? 0 })),
    dimensions.outerRadius + dimensions.innerLabelPadding,
  );
  const placed = labels.map((label, index) => {
    const { x, y } = shifts[index] ?? { x: 0, y: 0 };
    // The end of the line moves with its text while the break stays, so the line to a shifted
    // label slants.
    const end = { x: label.end.x + x, y: label.end.y + y };
    const text = { x: label.text.x + x, y: label.text.y + y };
    const className = clsx(
      styles.label,
      label.datum === highlightedSegment && styles['label--highlighted'],
      highlightedSegment && label.datum !== highlightedSegment && styles['label--dimmed'],
      text.x < 0 && styles['label--align-right'],
    );
    return { ...label, end, text, className, bottom: text.y + (heights[index] ?? 0) };
  });
  // The 0 covers a pie without labels and one whose labels all end above the centre, as y grows
  // downwards.
  const bottom = Math.ceil(Math.max(0, ...placed.map((it) => it.bottom)));
  // Reports when the number changes, but also when the callback does, so the parent should pass a
  // stable one.
  useLayoutEffect(() => onBottom(bottom), [onBottom, bottom]);

  return (
    <g ref={container} aria-hidden>
      {/* All lines lie below all texts. */}
      {placed.map(({ arc, className, start, end, ...place }) => (
        <g key={arc.data.index} className={className}>
          <line x1={start.x} y1={start.y} x2={place.break.x} y2={place.break.y} />
          <line
            className={styles['label-line']}
            x1={place.break.x}
            y1={place.break.y}
            x2={end.x}
            y2={end.y}
          />
        </g>
      ))}
      {placed.map(({ arc, className, title, description, text }) => {
        // The pie stands in the middle, so half the width lies on either side: at 600 wide, a text
        // that begins at x = -125 has 300 - 125 = 175 left.
        const maxWidth = Math.max(0, containerWidth / 2 - Math.abs(text.x));
        return (
          <g key={arc.data.index} className={className}>
            <g className={styles['label-text']} data-x={text.x} data-y={text.y}>
              {title && <FittedPieLabelText {...text} maxWidth={maxWidth} text={title} />}
              {description && (
                <FittedPieLabelText
                  x={text.x}
                  y={title ? text.y + DescriptionOffset : text.y}
                  className={styles.label__description}
                  maxWidth={maxWidth}
                  text={description}
                />
              )}
            </g>
          </g>
        );
      })}
    </g>
  );
});

interface FittedPieLabelTextProps {
  x: number;
  y: number;
  className?: string;
  maxWidth: number;
  text: string;
}

/** A text that ends where the chart does. */
function FittedPieLabelText({ maxWidth, text, ...props }: FittedPieLabelTextProps) {
  const element = useRef<SVGTextElement>(null);
  // React renders the element without children, so it does not overwrite what is written here.
  // Layout effects of children run before those of their parent, so the labels are measured with
  // their texts in place.
  useLayoutEffect(() => {
    if (element.current) truncateSvgText(element.current, text, maxWidth);
  }, [text, maxWidth]);
  return <text {...props} ref={element} />;
}
