import clsx from 'clsx';
import type { ReactNode } from 'react';
import styles from './app-container.module.css';
import { ContainerHeader, type ContainerHeaderProps } from './ContainerHeader.tsx';

interface AppContainerProps
  extends Pick<ContainerHeaderProps, 'title' | 'description' | 'actions' | 'iconName'> {
  className?: string;
  /** Lets the content reach the edges. */
  noContentGutter?: boolean;
  /** What follows comes right below. */
  noMargin?: boolean;
  footer?: ReactNode;
  children?: ReactNode;
  [attribute: `data-${string}`]: unknown;
}

/** A white box of the page. Each part of its content is set off from the edges by itself. */
export function AppContainer({
  title,
  description,
  actions,
  iconName,
  className,
  noContentGutter = false,
  noMargin = false,
  footer,
  children,
  ...attributes
}: AppContainerProps) {
  const hasHeader = Boolean(title || description || actions);
  return (
    <div {...attributes} className={clsx(styles.frame, noMargin && styles['no-margin'], className)}>
      {hasHeader && <ContainerHeader {...{ title, description, actions, iconName }} />}
      {noContentGutter && children ? <div className={styles.bare}>{children}</div> : children}
      {footer && <div className={styles.footer}>{footer}</div>}
    </div>
  );
}
