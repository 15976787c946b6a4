import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useMobileView } from '../../core/store/hooks.ts';
import styles from './container-header.module.css';

/** The buttons beside the title of a container or table. */
export function ContainerActions({ children }: { children?: ReactNode }) {
  return <div className={clsx(styles.actions, !useMobileView() && styles.spaced)}>{children}</div>;
}
