import type { ReactNode } from 'react';
import styles from './table-header.module.css';

/** The number behind the title of a list; it is read out whenever it changes. */
export function TableCounter({ ariaLabel, children }: { ariaLabel: string; children: ReactNode }) {
  return (
    <span
      data-cy="table-counter"
      role="status"
      aria-live="polite"
      aria-label={ariaLabel}
      className={styles.counter}
    >
      {children}
    </span>
  );
}
