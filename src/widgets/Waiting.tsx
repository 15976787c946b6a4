import clsx from 'clsx';
import { Spinner } from '../kit/index.ts';
import styles from './waiting.module.css';

/** Stands where something will be that is still to come: a part of the page, or all of it. */
export function Waiting({ isPage = false }: { isPage?: boolean }) {
  return (
    <div className={clsx(styles.waiting, isPage && styles.page)}>
      <Spinner size="large" />
    </div>
  );
}
