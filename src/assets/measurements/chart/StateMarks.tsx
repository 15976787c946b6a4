import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { AssetStateTable } from '../../../core/domain/asset-states.ts';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import textStyles from './plot-text.module.css';
import styles from './state-marks.module.css';
import type { MarkedState, TransitionMarks } from './transition-marks.ts';

interface StateMarksProps {
  marks: TransitionMarks;
  x: PlotScale;
  layout: PlotLayout;
}

/** Behind the series: when the position was in trouble. */
export function StateMarks({ marks: { bands, lines }, x, layout }: StateMarksProps) {
  return (
    <>
      {bands.map(({ state, from, to }) => (
        <rect
          key={`${state} ${from}`}
          className={clsx(styles[getColor(state)], styles.band)}
          x={x(from)}
          width={x(to) - x(from)}
          height={layout.plotHeight}
        />
      ))}
      {lines.map(({ state, time }) => (
        <line
          key={`${state} ${time}`}
          className={clsx(styles[getColor(state)], styles.change)}
          x1={x(time)}
          x2={x(time)}
          y2={layout.plotHeight}
        />
      ))}
    </>
  );
}

const getColor = (state: MarkedState) =>
  state === 'OFFLINE' ? 'grey' : AssetStateTable[state].color;

interface StateNamesProps extends StateMarksProps {
  /** Where thresholds lie, from the top, in px. */
  thresholds: readonly number[];
}

/** In front of them: what the colours mean. */
export function StateNames({ marks, x, layout, thresholds }: StateNamesProps) {
  const { t } = useTranslation();
  const { plotHeight, textScale } = layout;
  // The name of a threshold right at the bottom stands there already.
  const isTaken = thresholds.some((y) => y > plotHeight - 13 * textScale);
  const bottom = plotHeight - 6 - (isTaken ? 20 * textScale : 0);
  return marks.bands.map(({ state, from, to }) => {
    const name = t(state === 'OFFLINE' ? 'common.offline' : AssetStateTable[state].label);
    const [start, width] = [x(from), x(to) - x(from)];
    if (state === 'OFFLINE' && start === 0) {
      // Silent all along: nothing is drawn in the middle, and other names stand at the bottom.
      return (
        <text
          key={state}
          className={clsx(textStyles.text, styles.middle)}
          x={width / 2}
          y={plotHeight / 2}
        >
          {name}
        </text>
      );
    }
    const isUpright = width < estimateWidth(name) * textScale;
    if (isUpright && width < LeastWidth * textScale) return null;
    const place = isUpright
      ? `translate(${start + 14 * textScale} ${bottom}) rotate(-90)`
      : `translate(${start + 6} ${bottom})`;
    return (
      <text key={`${state} ${from}`} className={textStyles.text} transform={place}>
        {name}
      </text>
    );
  });
}

/** Of a band that has room for a name which runs upwards, in px. */
const LeastWidth = 16;

/** In px. Letters of Japanese and Korean are twice as wide. */
function estimateWidth(text: string): number {
  const letters = [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 2 : 1), 0);
  return letters * 7 + 10;
}
