/*
 * Shows the pagination in fixed states and once to try out. The fixed ones pass no onChange and
 * keep the index from the table, while the last one stores the page it is given.
 */
import { useState } from 'react';
import {
  Pagination,
  type PaginationProps,
} from '../../src/kit/collections/pagination/Pagination.tsx';
import styles from './states.module.css';

/**
 * Page indexes count from 1, and the empty collection keeps index 1 beside a count of 0.
 */
const states: [name: string, props: PaginationProps][] = [
  ['in the middle', { currentPageIndex: 10, pagesCount: 20 }],
  ['few pages', { currentPageIndex: 2, pagesCount: 3 }],
  ['no page', { currentPageIndex: 1, pagesCount: 0 }],
  ['open end', { currentPageIndex: 3, pagesCount: 3, openEnd: true }],
  ['disabled', { currentPageIndex: 10, pagesCount: 20, disabled: true }],
];

export function Page() {
  // Starts on the first of 120 pages; onChange hands over the new index, not a step.
  const [page, setPage] = useState(1);
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {states.map(([name, props]) => (
        <section key={name} className={styles.row}>
          <h2>{name}</h2>
          <Pagination {...props} />
        </section>
      ))}
      <section className={styles.row}>
        <h2>to try</h2>
        <Pagination
          currentPageIndex={page}
          pagesCount={120}
          onChange={({ detail }) => setPage(detail.currentPageIndex)}
        />
      </section>
    </main>
  );
}
