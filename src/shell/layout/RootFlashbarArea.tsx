/*
 * Holds the recall notice and the alerts, and reports their joint height to the app context
 * whenever it changes.
 */
import { useEffect, useRef } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { AlertFlashbar } from '../../widgets/dialogs/AlertFlashbar.tsx';
import { RecallBanner } from '../recall/RecallBanner.tsx';
import styles from './main-layout.module.css';

/** Where the program speaks to the user. What it takes of the window, the page gives up. */
export function RootFlashbarArea({ 'data-cy': dataCy }: { 'data-cy'?: string }) {
  const { setAlertHeight } = useAppContext();
  const area = useRef<HTMLDivElement>(null);

  useEffect(() => {
    // A height of 48 is reported as "48px", and a missing element as "0px".
    const report = () => setAlertHeight(`${area.current?.clientHeight ?? 0}px`);
    const observer = new ResizeObserver(report);
    if (area.current) observer.observe(area.current);
    // Reports once straight away, even if there is no element to observe.
    report();
    return () => observer.disconnect();
  }, [setAlertHeight]);

  return (
    <div ref={area} className={styles.messages}>
      <RecallBanner />
      <AlertFlashbar data-cy={dataCy} />
    </div>
  );
}
