/*
 * Puts a trigger above a panel and marks the panel as open or closed by a class and a data
 * attribute.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import styles from './inline-expand-panel.module.css';

interface InlineExpandPanelProps {
  /**
   * Changes the marks and nothing else: children stay mounted when closed unless the caller leaves
   * them out.
   */
  open: boolean;
  trigger: ReactNode;
  children: ReactNode;
}

/** Content that rolls down in its place, below the trigger. */
export function InlineExpandPanel({ open, trigger, children }: InlineExpandPanelProps) {
  return (
    <div className={styles.root}>
      <div className={styles.trigger}>{trigger}</div>
      <div className={clsx(styles.dropdown, open && styles.open)} data-open={open}>
        {children}
      </div>
    </div>
  );
}
