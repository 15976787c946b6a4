/*
 * Draws the labels at the left of the plot, and for a y axis the grid lines with them. Ticks are
 * measured, thinned to those that can be read, and then drawn line by line. Measuring needs the
 * font of the hidden text element at the end: until its ref is set, sizes are not numbers and no
 * label passes the selection, so that element must be rendered even when no labels are.
 */
import { memo } from 'react';
import styles from './axes.module.css';
import {
  TickLabelGap,
  TickLabelLineHeight,
  TickLabelOverhang,
  TickLength,
} from './axis-measures.ts';
import { axisItemProps, useAxisListProps } from './axis-roles.ts';
import { measureTickLabels, type TickFormatter, useTextSizes } from './measure-tick-labels.ts';
import type { AxisScale, ChartValue } from './scales.ts';
import { TruncatedSvgText } from './TruncatedSvgText.tsx';
import { selectVisibleTickLabels } from './tick-labels.ts';

interface ChartLeftLabelsProps {
  /** "x" when the axis carries the categories of horizontal bars. */
  axis?: 'x' | 'y';
  plotWidth: number;
  plotHeight: number;
  maxLabelsWidth?: number;
  scale: AxisScale;
  ticks: readonly ChartValue[];
  tickFormatter: TickFormatter | undefined;
  title: string | undefined;
  ariaRoleDescription: string | undefined;
}

/**
 * With a mark of 8 px and a gap of 4 px, texts end at x = -12.
 */
const labelsEnd = -(TickLength + TickLabelGap);

/** The labels left of the plot; those of values with a line across it. */
export const ChartLeftLabels = memo(function ChartLeftLabels({
  axis = 'y',
  plotWidth,
  plotHeight,
  maxLabelsWidth = Number.POSITIVE_INFINITY,
  scale,
  ticks,
  tickFormatter,
  title,
  ariaRoleDescription,
}: ChartLeftLabelsProps) {
  const listProps = useAxisListProps(title, ariaRoleDescription);
  const [virtualTextRef, sizeOf] = useTextSizes();
  const labels = measureTickLabels({
    ticks,
    scale,
    tickFormatter,
    getLabelSpace: (line) => sizeOf(line).height,
  });
  // The overhang keeps the labels at both ends: one 16 px high at position 0 begins at -8, within
  // the -12 allowed.
  const visible = selectVisibleTickLabels(
    labels,
    -TickLabelOverhang,
    plotHeight + TickLabelOverhang,
  );
  return (
    <g className={styles['labels-left']} {...listProps}>
      {visible.map(({ position, lines }) => {
        // The default limit is infinite, so without a given width nothing is cut.
        const isCut = sizeOf(lines[0] ?? '').width > maxLabelsWidth;
        return (
          <g key={position} {...axisItemProps} transform={`translate(0,${position})`}>
            {axis === 'y' && <line className={styles.grid} x1={-TickLength} x2={plotWidth} />}
            {lines.map((line, index) => {
              // Lines are spread evenly around the tick: one stands at 0, two at -8 and 8, three
              // at -16, 0 and 16.
              const place = {
                className: styles['label-left'],
                x: labelsEnd,
                y: (index - (lines.length - 1) / 2) * TickLabelLineHeight,
              };
              return isCut ? (
                // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
                <TruncatedSvgText key={index} {...place} maxWidth={maxLabelsWidth}>
                  {line}
                </TruncatedSvgText>
              ) : (
                // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
                <text key={index} {...place}>
                  {line}
                </text>
              );
            })}
          </g>
        );
      })}
      <text ref={virtualTextRef} className={styles['virtual-text']} />
    </g>
  );
});
