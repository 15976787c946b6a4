/*
 * Shows a button for each series and, for isoRmsVelocity, samples of the two threshold strokes. A
 * click only reports the name of the series. Whether it is hidden is decided by the caller and
 * comes back in the payload. Since the name is both the React key and what a click reports, it has
 * to be unique within a chart.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../../core/context/app-context.tsx';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { UnstyledButton } from '../../../widgets/buttons/UnstyledButton.tsx';
import styles from './chart-legend.module.css';
import { SeriesBar } from './SeriesBar.tsx';
import { ThresholdStroke } from './ThresholdStroke.tsx';

/** A series as the legend shows it. */
interface LegendEntry {
  feature: MeasurementFeature;
  name: string;
  /**
   * Without it the line colour of the brand is used.
   */
  color?: string;
  isHidden: boolean;
}

interface LegendItemProps {
  payload: LegendEntry;
  brandConfig: { chartLineColor: string };
  /** Is given the name of the series. */
  handleClick: (name: string) => void;
}

interface ChartLegendProps extends Pick<LegendItemProps, 'handleClick'> {
  payload: readonly LegendEntry[];
  feature: MeasurementFeature;
}

/** Names the lines of a chart. A press on a name hides its line, or shows it again. */
export function ChartLegend({ payload, feature, handleClick }: ChartLegendProps) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  // Without series the threshold samples are left out too.
  if (payload.length === 0) return null;
  return (
    <div className={styles.legend}>
      {payload.map((entry) => (
        <LegendItem key={entry.name} payload={entry} {...{ brandConfig, handleClick }} />
      ))}
      {feature === 'isoRmsVelocity' && (
        <span className={styles.thresholds}>
          <ThresholdSample kind="alarm" text={t('common.iso_alarm')} />
          <ThresholdSample kind="warning" text={t('common.iso_warning')} />
        </span>
      )}
    </div>
  );
}

function LegendItem({
  payload: { feature, name, color, isHidden },
  brandConfig,
  handleClick,
}: LegendItemProps) {
  const { t } = useTranslation();
  // Has to be a hex colour of six or eight digits, because `toTint` appends an alpha of 4D, about
  // 30 %. #112233 becomes #1122334D, and #11223380 first loses its 80 and becomes the same.
  const lineColor = color ?? brandConfig.chartLineColor;
  // Pressed means shown, hence the negation. A hidden entry loses its tint, while its bar keeps
  // the colour.
  return (
    <UnstyledButton
      className={clsx(styles.item, isHidden && styles.hidden)}
      style={{ background: isHidden ? undefined : toTint(lineColor) }}
      aria-label={t('measurement.features.chartAriaDescriptions.legendItem', { name })}
      aria-pressed={!isHidden}
      onClick={() => handleClick(name)}
    >
      <SeriesBar feature={feature} color={lineColor} />
      {name}
    </UnstyledButton>
  );
}

/** Translucent, whatever the colour was before. */
const toTint = (color: string) => `${color.length > 7 ? color.slice(0, -2) : color}4D`;

/**
 * The stroke lies at 2, halfway down the 4 units of the viewBox, and spans its full width of 21.
 */
function ThresholdSample({ kind, text }: { kind: 'alarm' | 'warning'; text: string }) {
  return (
    <span className={styles.threshold}>
      <svg className={styles.sample} viewBox="0 0 21 4" aria-hidden="true">
        <ThresholdStroke kind={kind} width={21} y={2} />
      </svg>
      {text}
    </span>
  );
}
