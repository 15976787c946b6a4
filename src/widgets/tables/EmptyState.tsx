import type { ReactNode } from 'react';
import styles from './empty-state.module.css';

interface EmptyStateProps {
  title?: ReactNode;
  description?: ReactNode;
  /** As a rule what fills the list. */
  children?: ReactNode;
  maxWidth?: string;
}

/** Stands in for a list that has nothing to show. */
export function EmptyState({ title, description, children, maxWidth }: EmptyStateProps) {
  return (
    <div data-cy="empty-table" className={styles.empty} style={{ maxWidth }}>
      {title && (
        <div role="status" aria-live="polite" className={styles.title}>
          {title}
        </div>
      )}
      {description && <p className={styles.description}>{description}</p>}
      {children && <div className={styles.content}>{children}</div>}
    </div>
  );
}
