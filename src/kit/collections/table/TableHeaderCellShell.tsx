import clsx from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import styles from './table-header-cell.module.css';

interface TableHeaderCellShellProps {
  className?: string;
  style?: CSSProperties;
  /** Missing when the column can't be sorted by. */
  sortingStatus?: 'sortable' | 'ascending' | 'descending';
  children: ReactNode;
}

/** A cell of the head row, for a column as for the selection. */
export function TableHeaderCellShell(props: TableHeaderCellShellProps) {
  const { className, style, sortingStatus, children } = props;
  return (
    <th
      scope="col"
      aria-sort={sortingStatus === 'sortable' ? 'none' : sortingStatus}
      style={style}
      className={clsx(styles['header-cell'], className)}
    >
      {children}
    </th>
  );
}
