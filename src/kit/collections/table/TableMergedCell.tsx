/*
 * Draws a single cell across the columns that holds either a loading indicator with an announced
 * text or the content for an empty table. Loading goes first: while it is set, `empty` isn't shown
 * even if there is one.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { StatusIndicatorCore } from '../../foundation/status-indicator/StatusIndicatorCore.tsx';
import styles from './table.module.css';

interface TableMergedCellProps {
  /**
   * Goes into `colSpan` as it is, so it has to include the selection column where the table has
   * one.
   */
  columnsCount: number;
  loading: boolean | undefined;
  loadingText: string | undefined;
  empty: ReactNode;
  hasFooter: boolean;
}

/** Stands in place of all rows. Its text stays in view, however wide the columns are. */
export function TableMergedCell(props: TableMergedCellProps) {
  const { columnsCount, loading, loadingText, empty, hasFooter } = props;
  return (
    <td
      colSpan={columnsCount}
      className={clsx(styles['cell-merged'], hasFooter && styles['has-footer'])}
    >
      <div className={styles['cell-merged-content']}>
        {loading ? (
          <StatusIndicatorCore type="loading" className={styles.loading}>
            <AriaLiveAnnouncer visible>{loadingText}</AriaLiveAnnouncer>
          </StatusIndicatorCore>
        ) : (
          <div className={styles.empty}>{empty}</div>
        )}
      </div>
    </td>
  );
}
