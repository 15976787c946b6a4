/*
 * Wraps its children in a span, or in an h1 on request, with the hiding left to a class.
 */
import type { ReactNode } from 'react';
import styles from './visually-hidden.module.css';

interface VisuallyHiddenProps {
  as?: 'span' | 'h1';
  children: ReactNode;
}

/** Text that only screen readers read. */
export function VisuallyHidden({ as: Tag = 'span', children }: VisuallyHiddenProps) {
  return <Tag className={styles.hidden}>{children}</Tag>;
}
