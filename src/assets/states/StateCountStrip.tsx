import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import type { AssetStateCounts } from '../../core/domain/asset-health.ts';
import type { TranslationKey } from '../../i18n/keys.ts';
import styles from './state-count-strip.module.css';

/** What needs somebody. In this order. */
const labels: Record<Exclude<keyof AssetStateCounts, 'HEALTHY' | 'UNKNOWN'>, TranslationKey> = {
  ALARM: 'common.alarm',
  WARNING: 'common.warning',
  OFFLINE: 'common.offline',
  NEEDS_MAINTENANCE: 'common.maintenance',
};
const kinds = Object.keys(labels) as (keyof typeof labels)[];

interface StateCountStripProps {
  counts: Pick<AssetStateCounts, keyof typeof labels>;
  /** Sets it off from its surroundings. */
  className?: string;
}

/** How many positions of an asset need somebody, if any does. What there is none of steps back. */
export function StateCountStrip({ counts, className }: StateCountStripProps) {
  const { t } = useTranslation();
  if (kinds.every((kind) => counts[kind] === 0)) return null;
  return (
    <dl className={clsx(styles.strip, className)}>
      {kinds.map((kind) => (
        <div key={kind} className={clsx(styles.column, styles[counts[kind] > 0 ? kind : 'none'])}>
          <dt className={styles.label}>{t(labels[kind])}</dt>
          <dd className={styles.count}>{counts[kind]}</dd>
        </div>
      ))}
    </dl>
  );
}
