/*
 * Draws the time axis: a base line, a tick for each chosen time and its text in one or more lines.
 * selectTimeLabels picks from the ticks by measuring texts with sizeOf, which relies on the empty
 * text element that carries textRef.
 */
import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useTextSizes } from '../../../kit/charts/axes/measure-tick-labels.ts';
import styles from './chart-axes.module.css';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import { selectTimeLabels } from './time-labels.ts';

interface TimeAxisLabelsProps {
  ticks: readonly number[];
  x: PlotScale;
  layout: PlotLayout;
}

/** The axis below the plot, with as many dates as can be read. */
export function TimeAxisLabels({ ticks, x, layout }: TimeAxisLabelsProps) {
  const { t } = useTranslation();
  // The measured element stays inside the axis group, where it inherits the same styles as the
  // visible labels; elsewhere the widths could differ from what is drawn.
  const [textRef, sizeOf] = useTextSizes();
  const { plotWidth, plotHeight, textScale } = layout;
  const labels = useMemo(
    () => selectTimeLabels({ ticks, x, layout, getWidth: (text) => sizeOf(text).width }),
    [ticks, x, layout, sizeOf],
  );
  // Rows are 20 px apart times textScale: at a scale of 1.5 the first stands at 30 and the second
  // at 60.
  return (
    <g
      className={styles.time}
      transform={`translate(0 ${plotHeight})`}
      aria-label={t('measurement.features.chartAriaDescriptions.xAxis')}
    >
      <line x2={plotWidth} />
      <text ref={textRef} />
      {labels.map(({ time, lines }) => (
        <g key={time} transform={`translate(${x(time)} 0)`}>
          <line y2={5} />
          {lines.map(({ text, start }, index) => (
            <text key={text} x={start} y={20 * (index + 1) * textScale}>
              {text}
            </text>
          ))}
        </g>
      ))}
    </g>
  );
}
