import { useTranslation } from 'react-i18next';
import type { AssetStateCounts } from '../../core/domain/asset-health.ts';
import { NoCountColor, WarningCountColor } from '../../core/domain/theme.ts';
import styles from './state-count-strip.module.css';

type CountKind = 'alarm' | 'warning' | 'offline' | 'maintenance' | 'none';

const colors: Record<CountKind, string> = {
  alarm: 'var(--qorui-color-text-status-error)',
  warning: WarningCountColor,
  offline: 'var(--qorui-color-text-body-default)',
  maintenance: 'var(--qorui-color-text-status-info)',
  none: NoCountColor,
};

function getStateCountColor(kind: string): string {
  return Object.hasOwn(colors, kind) ? colors[kind as CountKind] : colors.offline;
}

type StateCountStripProps = Pick<
  AssetStateCounts,
  'ALARM' | 'WARNING' | 'OFFLINE' | 'NEEDS_MAINTENANCE'
>;

/** How many positions of an asset need somebody. What there is none of steps back. */
export function StateCountStrip({
  ALARM,
  WARNING,
  OFFLINE,
  NEEDS_MAINTENANCE,
}: StateCountStripProps) {
  const { t } = useTranslation();
  const columns = [
    { kind: 'alarm', label: t('common.alarm'), count: ALARM },
    { kind: 'warning', label: t('common.warning'), count: WARNING },
    { kind: 'offline', label: t('common.offline'), count: OFFLINE },
    { kind: 'maintenance', label: t('common.maintenance'), count: NEEDS_MAINTENANCE },
  ];
  return (
    <dl className={styles.strip}>
      {columns.map(({ kind, label, count }) => (
        <div
          key={kind}
          className={styles.column}
          style={{ color: getStateCountColor(count > 0 ? kind : 'none') }}
        >
          <dt className={styles.label}>{label}</dt>
          <dd className={styles.count}>{count}</dd>
        </div>
      ))}
    </dl>
  );
}
