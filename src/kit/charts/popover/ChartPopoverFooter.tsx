/*
 * Sets its children in a div with the footer's style.
 */
import type { ReactNode } from 'react';
import styles from './chart-popover.module.css';

export function ChartPopoverFooter({ children }: { children: ReactNode }) {
  return <div className={styles.footer}>{children}</div>;
}
