import clsx from 'clsx';
import type { CSSProperties, ReactNode } from 'react';
import styles from './table-body-cell.module.css';

interface TableBodyCellProps {
  isRowHeader?: boolean;
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}

export function TableBodyCell({ isRowHeader, className, style, children }: TableBodyCellProps) {
  const Cell = isRowHeader ? 'th' : 'td';
  return (
    <Cell
      scope={isRowHeader ? 'row' : undefined}
      className={clsx(styles['body-cell'], className)}
      style={style}
    >
      {children}
    </Cell>
  );
}
