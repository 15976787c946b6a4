/*
 * Writes the tick labels of one value axis, left or right of the plot, with the unit above them.
 * The labels come ready formatted in axis, so only their places are worked out here: the side from
 * id, the heights from y, which must be the scale that belongs to this axis.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import styles from './chart-axes.module.css';
import type { ValueAxis } from './chart-model.ts';
import type { PlotLayout, PlotScale } from './plot-layout.ts';

interface ValueAxisLabelsProps {
  id: 'left-axis' | 'right-axis';
  axis: ValueAxis;
  y: PlotScale;
  layout: PlotLayout;
}

/** The numbers along one side of the plot, below their unit. */
export function ValueAxisLabels({ id, axis, y, layout }: ValueAxisLabelsProps) {
  const { t } = useTranslation();
  const { features } = useAppContext();
  const { plotWidth, textScale } = layout;
  const isLeft = id === 'left-axis';
  // Both sides keep 8 px from the plot: with a plotWidth of 600, x is -8 on the left and 608 on
  // the right.
  const x = isLeft ? -8 : plotWidth + 8;
  return (
    <g
      className={isLeft ? styles.left : styles.right}
      data-axis={id}
      aria-label={t('measurement.features.chartAriaDescriptions.yAxis', {
        feature: features[axis.feature].title,
      })}
    >
      <text
        className={styles.unit}
        x={x}
        y={-20 * textScale}
        aria-label={t('measurement.features.chartAriaDescriptions.yAxisLabel', { unit: axis.unit })}
      >
        {axis.unit}
      </text>
      {axis.ticks.map(({ value, label }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: there are always six
        <text key={index} x={x} y={y(value)} dy="0.35em">
          {label}
        </text>
      ))}
    </g>
  );
}
