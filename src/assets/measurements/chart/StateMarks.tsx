import { useTranslation } from 'react-i18next';
import {
  AssetStateBandColors,
  AssetStateLineColors,
  OfflineBandColor,
  OfflineLineColor,
} from '../../../core/domain/theme.ts';
import type { TranslationKey } from '../../../i18n/keys.ts';
import { AssetStateLabelKeys } from '../../../widgets/asset-state/AssetStateBadge.tsx';
import type { PlotLayout, PlotScale } from './plot-layout.ts';
import textStyles from './plot-text.module.css';
import styles from './state-marks.module.css';
import type { MarkedState, TransitionMarks } from './transition-marks.ts';

// A position without a sensor is as silent as one that is offline, and looks the same.
const BandColors: Partial<Record<MarkedState, string>> = AssetStateBandColors;
const LineColors: Partial<Record<MarkedState, string>> = AssetStateLineColors;

const StateNameKeys: Record<MarkedState, TranslationKey> = {
  ...AssetStateLabelKeys,
  OFFLINE: 'common.offline',
};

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
          x={x(from)}
          width={x(to) - x(from)}
          height={layout.plotHeight}
          style={{ fill: BandColors[state] ?? OfflineBandColor }}
        />
      ))}
      {lines.map(({ state, time }) => (
        <line
          key={`${state} ${time}`}
          className={styles.change}
          x1={x(time)}
          x2={x(time)}
          y2={layout.plotHeight}
          style={{ stroke: LineColors[state] ?? OfflineLineColor }}
        />
      ))}
    </>
  );
}

/** In front of them: what the colours mean. */
export function StateNames({ marks, x, layout }: StateMarksProps) {
  const { t } = useTranslation();
  const { plotHeight, textScale } = layout;
  return marks.bands.map(({ state, from, to }) => {
    const name = t(StateNameKeys[state]);
    const [start, width] = [x(from), x(to) - x(from)];
    const isUpright = width < estimateWidth(name) * textScale;
    if (isUpright && width < LeastWidth * textScale) return null;
    const place = isUpright
      ? `translate(${start + 14 * textScale} ${plotHeight - 6}) rotate(-90)`
      : `translate(${start + 6} ${plotHeight - 6})`;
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
