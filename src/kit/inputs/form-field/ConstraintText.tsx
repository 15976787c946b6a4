import clsx from 'clsx';
import type { ReactNode } from 'react';
import styles from './form-field.module.css';

interface ConstraintTextProps {
  id?: string;
  /** An error stands above it. */
  hasError?: boolean;
  children?: ReactNode;
}

/** Says below a control what a right value looks like. */
export function ConstraintText({ id, hasError, children }: ConstraintTextProps) {
  return (
    <div id={id} className={clsx(styles.constraint, hasError && styles['constraint-has-error'])}>
      {children}
    </div>
  );
}
