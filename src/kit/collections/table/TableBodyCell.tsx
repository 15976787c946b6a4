/*
 * Draws a body cell as a td, or as a th with row scope when it heads its row, and passes all other
 * attributes on.
 */
import clsx from 'clsx';
import type { ComponentPropsWithRef } from 'react';
import styles from './table-body-cell.module.css';

export interface TableBodyCellProps extends ComponentPropsWithRef<'td'> {
  isRowHeader?: boolean;
}

export function TableBodyCell({ isRowHeader, className, ...cell }: TableBodyCellProps) {
  const Cell = isRowHeader ? 'th' : 'td';
  return (
    <Cell
      scope={isRowHeader ? 'row' : undefined}
      className={clsx(styles['body-cell'], className)}
      {...cell}
    />
  );
}
