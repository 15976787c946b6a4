import type { ReactNode } from 'react';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import styles from './text-filter.module.css';

/** How many entries a filter leaves. It waits for the typing to end before it is read out. */
export function SearchResultsCount({ id, children }: { id: string; children: ReactNode }) {
  return (
    <span className={styles.results}>
      <AriaLiveAnnouncer id={id} delay={2000} visible>
        {children}
      </AriaLiveAnnouncer>
    </span>
  );
}
