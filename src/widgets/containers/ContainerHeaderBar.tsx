import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useMobileView } from '../../core/store/hooks.ts';
import styles from './container-header.module.css';

interface ContainerHeaderBarProps {
  /** Buttons bring some height of their own on phones. */
  hasActions?: boolean;
  children?: ReactNode;
  'data-cy'?: string;
}

/** The ground of a container's header. */
export function ContainerHeaderBar({
  hasActions = false,
  children,
  'data-cy': dataCy,
}: ContainerHeaderBarProps) {
  const isLow = useMobileView() && hasActions;
  return (
    <div className={clsx(styles.bar, isLow && styles.low)} data-cy={dataCy}>
      {children}
    </div>
  );
}
