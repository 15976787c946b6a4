import { Spinner } from '../../kit/index.ts';
import styles from './centred-spinner.module.css';

/** Stands where a dialog is still finding out what it can do. */
export function CentredSpinner() {
  return (
    <div className={styles.line}>
      <Spinner />
    </div>
  );
}
