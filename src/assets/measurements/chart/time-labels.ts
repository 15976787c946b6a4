import { formatDate, formatDateTime, toDate } from '../../../core/domain/dates.ts';
import {
  getTickLabelStride,
  selectVisibleTickLabels,
  type TickLabelPlace,
} from '../../../kit/charts/axes/tick-labels.ts';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import { getDayPart, thinTimeTicks } from './time-ticks.ts';

/** What is written below a tick. */
interface TimeLabel extends TickLabelPlace {
  /** Of the tick, in ms. */
  time: number;
  /** The date, and the time below it; where they start, in px from the tick. */
  lines: { text: string; start: number }[];
}

interface TimeAxis {
  ticks: readonly number[];
  x: PlotScale;
  layout: Pick<PlotLayout, 'left' | 'width' | 'textScale'>;
  getWidth: (text: string) => number;
}

/** In px. Clocks with less between them, such as "12:00 AM 02:00 AM", read as one. */
const ClockGap = 8;

/** Those that fit side by side. */
export function selectTimeLabels({ ticks, x, layout, getWidth }: TimeAxis): TimeLabel[] {
  const { left, width, textScale } = layout;

  function layOut(times: readonly number[]): TimeLabel[] {
    const areMidnights = times.every((time) => getDayPart(time) === 0);
    return times.map((time) => {
      const date = toDate(time);
      const day = formatDate(date, { month: 'short', day: 'numeric' });
      const clock = formatDateTime(date, { hour: '2-digit', minute: '2-digit' });
      const lines = [
        { text: day, start: -20 * textScale },
        { text: clock, start: (clock.length > 5 ? -30 : -20) * textScale },
      ].slice(0, areMidnights ? 1 : 2);
      const start = Math.min(...lines.map((line) => line.start));
      const end = Math.max(...lines.map((line) => line.start + getWidth(line.text)));
      return { time, lines, position: x(time) + (start + end) / 2, space: end - start };
    });
  }

  const inside = layOut(ticks).filter(
    (label) => selectVisibleTickLabels([label], -left, width - left).length > 0,
  );
  const withGap = (label: TimeLabel) => ({ ...label, space: label.space + ClockGap });
  const kept = thinTimeTicks(
    inside.map(({ time }) => time),
    (times) => getTickLabelStride(layOut(times).map(withGap)) === 1,
  );
  return layOut(kept);
}
