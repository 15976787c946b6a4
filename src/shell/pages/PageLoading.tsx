import { Spinner } from '../../kit/index.ts';
import styles from './page-loading.module.css';

/** Stands where a page will be. */
export function PageLoading() {
  return (
    <div className={styles.waiting}>
      <Spinner size="large" />
    </div>
  );
}
