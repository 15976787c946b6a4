import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TranslationKey } from '../../i18n/keys.ts';
import styles from './detail-list.module.css';

interface DetailGridProps {
  /** As many stand side by side where there is room. */
  columns?: 1 | 2 | 4;
  /** Each a `Detail`. */
  children: ReactNode;
}

export function DetailGrid({ columns = 1, children }: DetailGridProps) {
  const width = columns !== 1 && styles[`columns-${columns}`];
  return <dl className={clsx(styles.list, width)}>{children}</dl>;
}

/** One thing that is known, below its name. */
export function Detail({ label, children }: { label: ReactNode; children: ReactNode }) {
  return (
    <div className={styles.detail}>
      <dt className={styles.label}>{label}</dt>
      <dd className={styles.value}>{children}</dd>
    </div>
  );
}

interface DetailListProps extends Pick<DetailGridProps, 'columns'> {
  /** By the key of their label. */
  details: { [Key in TranslationKey]?: ReactNode };
}

export const EmptyValuePlaceholder = '-';

/** What is known of a device. */
export function DetailList({ details, columns }: DetailListProps) {
  const { t } = useTranslation();
  return (
    <DetailGrid columns={columns}>
      {Object.entries(details).map(([labelKey, value]) => (
        <Detail key={labelKey} label={t(labelKey as TranslationKey)}>
          {value || EmptyValuePlaceholder}
        </Detail>
      ))}
    </DetailGrid>
  );
}
