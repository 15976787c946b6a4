import { memo, useRef } from 'react';
import { useSizeObserver } from '../../foundation/base/sizes.ts';
import styles from './axes.module.css';
import { formatChartValue, type TickFormatter } from './measure-tick-labels.ts';
import { type AxisScale, type ChartValue, positionOnScale } from './scales.ts';

interface ChartLeftLabelsMeasureProps {
  scale: AxisScale;
  ticks: readonly ChartValue[];
  tickFormatter: TickFormatter | undefined;
  /** Hears how wide the labels are, before they are painted. */
  autoWidth: (width: number) => void;
  maxLabelsWidth: number;
}

/** Keeps the room beside the plot into which the plot itself draws the labels. */
export const ChartLeftLabelsMeasure = memo(function ChartLeftLabelsMeasure({
  scale,
  ticks,
  tickFormatter,
  autoWidth,
  maxLabelsWidth,
}: ChartLeftLabelsMeasureProps) {
  const element = useRef<HTMLDivElement>(null);
  useSizeObserver(element, ({ contentBoxWidth }) => autoWidth(contentBoxWidth));
  return (
    <div
      ref={element}
      className={styles['labels-left-measure']}
      style={{ maxWidth: maxLabelsWidth }}
      aria-hidden="true"
    >
      {ticks
        .filter((tick) => Number.isFinite(positionOnScale(scale, tick)))
        .flatMap((tick) => formatChartValue(tick, tickFormatter).split('\n'))
        .map((line, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a line is known by its place
          <div key={index}>{line}</div>
        ))}
    </div>
  );
});
