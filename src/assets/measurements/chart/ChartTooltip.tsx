import { useTranslation } from 'react-i18next';
import { formatDate, formatDateTime, toDate } from '../../../core/domain/dates.ts';
import type { MeasurementFeature } from '../../../core/domain/measurements.ts';
import { useMobileView } from '../../../core/store/hooks.ts';
import styles from './chart-tooltip.module.css';
import { SeriesBar } from './SeriesBar.tsx';

type ValueFormatter = (value: number, seriesName: string) => string;

/** What a series measured at the selected time. */
interface TooltipEntry {
  feature: MeasurementFeature;
  name: string;
  color: string;
  /** Not a number when the measurement lacks it. */
  value: number;
  /** In ms. */
  timestamp: number;
}

interface ChartTooltipProps {
  /** Something is selected. */
  active: boolean;
  payload: readonly TooltipEntry[];
  valueFormatter: ValueFormatter;
}

/** The values of one measurement. Phones have no pointer to follow, and show them above the chart. */
export function ChartTooltip({ active, payload, valueFormatter }: ChartTooltipProps) {
  const isMobile = useMobileView();
  const entries = payload.filter(({ value }) => !Number.isNaN(value));
  const [first] = entries;
  if (!active || !first || isMobile) return null;
  return (
    <div className={styles.tooltip}>
      <div className={styles.date}>{formatTooltipDate(first.timestamp)}</div>
      {entries.map(({ feature, name, color, value }) => (
        <TooltipItem key={name} {...{ feature, name, color, value, valueFormatter }} />
      ))}
    </div>
  );
}

interface TooltipItemProps extends Pick<TooltipEntry, 'feature' | 'name' | 'color' | 'value'> {
  valueFormatter: ValueFormatter;
}

function TooltipItem({ feature, value, name, color, valueFormatter }: TooltipItemProps) {
  const { t } = useTranslation();
  const text = valueFormatter(value, name);
  return (
    // biome-ignore lint/a11y/useSemanticElements: it says one thing, not a group of fields
    <div
      role="group"
      className={styles.item}
      aria-label={t('measurement.features.chartAriaDescriptions.tooltipItem', {
        name,
        value: text,
      })}
    >
      <SeriesBar feature={feature} color={color} />
      <span>{name}</span>
      <span className={styles.value}>{text}</span>
    </div>
  );
}

function formatTooltipDate(time: number): string {
  const date = toDate(time);
  return `${formatDate(date)} ${formatDateTime(date, { hour: '2-digit', minute: '2-digit' })}`;
}
