import { memo, type RefCallback, useMemo } from 'react';
import styles from './axes.module.css';
import { TickLabelGap, TickLabelLineHeight, TickLength } from './axis-measures.ts';
import { axisItemProps, useAxisListProps } from './axis-roles.ts';
import {
  measureTickLabels,
  type TickFormatter,
  type TickLabelLayout,
  useTextSizes,
} from './measure-tick-labels.ts';
import type { AxisScale, ChartValue } from './scales.ts';
import { selectVisibleTickLabels } from './tick-labels.ts';

interface BottomAxis {
  ticks: readonly ChartValue[];
  scale: AxisScale;
  tickFormatter: TickFormatter | undefined;
}

/** The labels for `ChartBottomLabels`, and the height that they need below the plot. */
export function useBottomLabelsMeasure({ ticks, scale, tickFormatter }: BottomAxis) {
  const [virtualTextRef, sizeOf] = useTextSizes();
  return useMemo(() => {
    const getLabelSpace = (line: string) => sizeOf(line).width;
    const formattedTicks = measureTickLabels({ ticks, scale, getLabelSpace, tickFormatter });
    const lines = Math.max(0, ...formattedTicks.map((it) => it.lines.length));
    const height = TickLength + TickLabelGap + lines * TickLabelLineHeight;
    return { virtualTextRef, formattedTicks, height };
  }, [ticks, scale, tickFormatter, virtualTextRef, sizeOf]);
}

interface ChartBottomLabelsProps {
  /** "y" when the axis carries the values of horizontal bars. */
  axis?: 'x' | 'y';
  width: number;
  /** Of the plot, below which the labels stand. */
  height: number;
  scale: AxisScale;
  title: string | undefined;
  ariaRoleDescription: string | undefined;
  /** How far the labels may reach beyond the plot. */
  offsetLeft?: number;
  offsetRight?: number;
  virtualTextRef: RefCallback<SVGTextElement>;
  formattedTicks: readonly TickLabelLayout[];
}

export const ChartBottomLabels = memo(function ChartBottomLabels({
  axis = 'x',
  width,
  height,
  scale,
  title,
  ariaRoleDescription,
  offsetLeft = 0,
  offsetRight = 0,
  virtualTextRef,
  formattedTicks,
}: ChartBottomLabelsProps) {
  const listProps = useAxisListProps(title, ariaRoleDescription);
  // Of a logarithmic axis' labels, every other one would leave no round numbers.
  const isBalanced = axis === 'x' && scale.scaleType !== 'log';
  const visible = selectVisibleTickLabels(
    formattedTicks,
    -offsetLeft,
    width + offsetRight,
    isBalanced,
  );
  return (
    <g transform={`translate(0,${height})`} {...listProps}>
      {visible.map(({ position, lines }) => (
        <g
          key={position}
          {...axisItemProps}
          aria-label={lines.join('\n')}
          transform={`translate(${position},0)`}
        >
          <line className={styles.ticks} y2={TickLength} />
          {lines.map((line, index) => (
            <text
              // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
              key={index}
              className={styles['label-bottom']}
              y={TickLength + TickLabelGap + index * TickLabelLineHeight}
            >
              {line}
            </text>
          ))}
        </g>
      ))}
      <text ref={virtualTextRef} className={styles['virtual-text']} />
    </g>
  );
});
