/*
 * Shows the spinner in its sizes and variants twice, first without an extra class and then under
 * the dark mode class, so that both sets of colours can be compared on one page.
 */
import { Spinner } from '../../src/kit/foundation/spinner/Spinner.tsx';
import styles from './spinner.module.css';

export function Page() {
  return (
    <main>
      {['', 'qorui-dark-mode'].map((mode) => (
        <div key={mode} className={`${styles.page} ${mode}`}>
          <p>
            <Spinner /> Waiting for the gateway
          </p>
          <p>
            <Spinner size="big" />
            <Spinner size="large" />
          </p>
          <p>
            <Spinner variant="disabled" /> disabled
          </p>
          <p className={styles.inverted}>
            <Spinner variant="inverted" /> inverted
          </p>
        </div>
      ))}
    </main>
  );
}
