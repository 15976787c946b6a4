import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TranslationKey } from '../../i18n/keys.ts';
import styles from './detail-list.module.css';

interface DetailListProps {
  /** By the key of their label. */
  details: { [Key in TranslationKey]?: ReactNode };
  /** Sets two side by side. */
  isWide?: boolean;
}

const EmptyValuePlaceholder = '-';

/** What is known of a device, each thing below its name. */
export function DetailList({ details, isWide = false }: DetailListProps) {
  const { t } = useTranslation();
  return (
    <dl className={clsx(styles.list, isWide && styles.wide)}>
      {Object.entries(details).map(([labelKey, value]) => (
        <div key={labelKey} className={styles.detail}>
          <dt className={styles.label}>{t(labelKey as TranslationKey)}</dt>
          <dd className={styles.value}>{value || EmptyValuePlaceholder}</dd>
        </div>
      ))}
    </dl>
  );
}
