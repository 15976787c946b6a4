/*
 * Draws a stroke across the plot for each threshold, with its translated name at the left end. The
 * kind serves as key, so lines may hold each kind once.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import styles from './plot-text.module.css';
import { ThresholdStroke } from './ThresholdStroke.tsx';
import type { ThresholdLine } from './thresholds.ts';

interface ThresholdLinesProps {
  lines: readonly ThresholdLine[];
  y: PlotScale;
  layout: PlotLayout;
}

export function ThresholdLines({ lines, y, layout }: ThresholdLinesProps) {
  const { t } = useTranslation();
  // The group sits at the threshold's height, so stroke and text are placed relative to it. The
  // text's baseline is 5 px above the line; with isLabelBelow and a 10 px font it moves down 14
  // px, to 9 px below.
  return lines.map(({ kind, value, isLabelBelow }) => (
    <g key={kind} transform={`translate(0 ${y(value)})`}>
      <ThresholdStroke kind={kind} width={layout.plotWidth} y={0} />
      <text
        className={clsx(styles.text, styles.large)}
        x={5}
        y={-5}
        dy={isLabelBelow ? '1.4em' : undefined}
      >
        {t(kind === 'alarm' ? 'common.iso_alarm' : 'common.iso_warning')}
      </text>
    </g>
  ));
}
