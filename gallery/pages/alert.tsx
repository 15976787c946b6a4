/*
 * Shows the alert in each of its types, then without a header, then with long German words in a
 * narrow box. The page holds no state and passes no handlers to the buttons.
 */
import { Alert, type AlertProps } from '../../src/kit/foundation/alert/Alert.tsx';
import styles from './states.module.css';

/**
 * Each type also serves as the key and as the label of the icon, so none may appear twice.
 */
const types: AlertProps['type'][] = ['error', 'warning', 'success', 'info'];

/**
 * The width of 32rem makes the long German header and the button compete for room.
 */
export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {types.map((type) => (
        <Alert
          key={type}
          type={type}
          header="Gateway in hall 2 is offline"
          statusIconAriaLabel={type}
          buttonText="Show gateway"
          dismissible
          dismissAriaLabel="Close"
        >
          Its sensors keep their measurements until it is back.
        </Alert>
      ))}
      <Alert type="warning">The demo plant forgets your changes when it restarts.</Alert>
      <section style={{ width: '32rem' }}>
        <Alert
          type="error"
          header="Schwingungsgrenzwertüberschreitung"
          buttonText="Bestätigen"
          dismissible
          dismissAriaLabel="Close"
        >
          Die Position hat den Grenzwert für die Schwinggeschwindigkeit überschritten.
        </Alert>
      </section>
    </main>
  );
}
