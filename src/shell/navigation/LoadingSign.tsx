/*
 * Shows a spinner as long as the store's loading number is above 0: at 2 or 1 it is there, at 0
 * the outer element stays, but empty.
 */
import { useStoreSelector } from '../../core/store/hooks.ts';
import { Spinner } from '../../kit/index.ts';
import styles from './header.module.css';

/** Turns while the user waits for the service. */
export function LoadingSign({ size }: { size: 'normal' | 'big' }) {
  const isLoading = useStoreSelector(({ loading }) => loading > 0);
  return (
    <div className={styles.loading}>
      {isLoading && (
        <div className={styles['late-sign']}>
          <Spinner size={size} variant="inverted" />
        </div>
      )}
    </div>
  );
}
