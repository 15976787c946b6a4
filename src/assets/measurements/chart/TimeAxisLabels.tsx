import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { formatDate, formatDateTime, toDate } from '../../../core/domain/dates.ts';
import { ChartAxisColor } from '../../../core/domain/theme.ts';
import {
  getTickLabelStride,
  selectVisibleTickLabels,
} from '../../../kit/charts/axes/tick-labels.ts';
import styles from './chart-axes.module.css';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import { thinTimeTicks } from './time-ticks.ts';

/** In px at the usual text size: that of a clock. */
const LeastLabelWidth = 52;
/** Some languages write longer dates, such as "23 de dez.". */
const LetterWidth = 6;
/** From the start of a label to its tick. */
const LabelOffset = 20;

interface TimeAxisLabelsProps {
  ticks: readonly number[];
  x: PlotScale;
  layout: PlotLayout;
}

/** The axis below the plot, with as many dates as can be read. */
export function TimeAxisLabels({ ticks, x, layout }: TimeAxisLabelsProps) {
  const { t } = useTranslation();
  const { left, width, plotWidth, plotHeight, textScale } = layout;
  const visible = useMemo(() => {
    const longestDate = Math.max(...ticks.map((time) => formatTickDate(toDate(time)).length));
    const labelWidth = Math.max(LeastLabelWidth, longestDate * LetterWidth);
    const toLabel = (time: number) => ({
      position: x(time) + (labelWidth / 2 - LabelOffset) * textScale,
      space: labelWidth * textScale,
    });
    const inside = ticks.filter(
      (time) => selectVisibleTickLabels([toLabel(time)], -left, width - left).length > 0,
    );
    return thinTimeTicks(inside, (some) => getTickLabelStride(some.map(toLabel)) === 1);
  }, [ticks, x, left, width, textScale]);
  return (
    <g
      className={styles.time}
      style={{ color: ChartAxisColor }}
      transform={`translate(0 ${plotHeight})`}
      aria-label={t('measurement.features.chartAriaDescriptions.xAxis')}
    >
      <line x2={plotWidth} />
      {visible.map((time) => (
        <TimeTick key={time} time={time} x={x(time)} textScale={textScale} />
      ))}
    </g>
  );
}

interface TimeTickProps {
  /** In ms. */
  time: number;
  x: number;
  textScale: number;
}

/** The date, and the time below it. */
function TimeTick({ time, x, textScale }: TimeTickProps) {
  const date = toDate(time);
  const clock = formatDateTime(date, { hour: '2-digit', minute: '2-digit' });
  return (
    <g transform={`translate(${x} 0)`}>
      <line y2={5} />
      <text x={-LabelOffset * textScale} y={20 * textScale}>
        {formatTickDate(date)}
      </text>
      <text x={(clock.length > 5 ? -30 : -LabelOffset) * textScale} y={40 * textScale}>
        {clock}
      </text>
    </g>
  );
}

const formatTickDate = (date: Date) => formatDate(date, { month: 'short', day: 'numeric' });
