import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { TranslationKey } from '../../i18n/keys.ts';
import { Spinner } from '../../kit/index.ts';
import type { ScannedGateway } from '../run/device-lists.ts';
import styles from './add-gateway.module.css';

interface CommissioningProgressProps {
  trlKey: TranslationKey;
  gateway?: ScannedGateway;
  /** Moves the pictures a little, as a sign that work goes on. */
  pulsate?: boolean;
  largeMarginTop?: boolean;
  /** The pictures. */
  children: ReactNode;
}

/** What is under way, while there is nothing for the user to do. */
export function CommissioningProgress({
  trlKey,
  gateway,
  pulsate = true,
  largeMarginTop = true,
  children,
}: CommissioningProgressProps) {
  const { t } = useTranslation();
  return (
    <div className={clsx(styles.progress, largeMarginTop && styles.low)}>
      <div className={clsx(styles.pictures, pulsate && styles.pulsating)}>{children}</div>
      <Spinner size="big" />
      {gateway && (
        <strong className={styles.name} aria-live="polite">
          {gateway.name}
        </strong>
      )}
      <p aria-live="polite">{t(trlKey)}</p>
    </div>
  );
}
