import clsx from 'clsx';
import type { ComponentProps } from 'react';
import styles from './screen-reader-text.module.css';

/** Text that is read out and never seen. */
export function ScreenReaderText({ className, ...props }: ComponentProps<'span'>) {
  return <span {...props} className={clsx(styles.root, className)} />;
}
