import clsx from 'clsx';
import type { ReactNode } from 'react';
import { ContainerActions } from '../containers/ContainerActions.tsx';
import { TableCounter } from './TableCounter.tsx';
import styles from './table-header.module.css';

interface TableHeaderProps {
  title: string;
  /** Also a text, such as "1/12" or "50+". */
  count?: number | string;
  className?: string;
  /** What can be done with the list or with what is selected in it. */
  children?: ReactNode;
}

/** Says what a table lists. */
export function TableHeader({ title, count, className, children }: TableHeaderProps) {
  return (
    <div className={clsx(styles.header, className)}>
      <h2 data-cy="table-title" className={styles.title}>
        {title}
        {count !== undefined && (
          <>
            {'\u00a0'}
            <TableCounter ariaLabel={`${title} ${count}`}>({count})</TableCounter>
          </>
        )}
      </h2>
      <ContainerActions>{children}</ContainerActions>
    </div>
  );
}
