/*
 * Shows the button in its variants, one row per variant, and then in a narrow column. Variants
 * that carry text and variants that are only an icon come from separate lists, because the two
 * kinds need different samples: the first are named by their children, the second by a label for
 * assistive technology.
 */
import { ButtonCore, type ButtonVariant } from '../../src/kit/foundation/button/ButtonCore.tsx';
import styles from './states.module.css';

/**
 * The variant is also the heading and React key of its row. The type on the list makes the
 * compiler reject a name the button does not know.
 */
const withText: ButtonVariant[] = ['normal', 'primary', 'link', 'inline-link', 'breadcrumb-group'];
/**
 * These are drawn without children, so each sample has to pass `ariaLabel`, or the button would
 * have no name.
 */
const iconOnly: ButtonVariant[] = ['icon', 'inline-icon', 'modal-dismiss', 'menu-trigger'];

/**
 * The last section puts a German label with one very long word into a narrow space, which tests
 * how text wraps or overflows, next to a button that takes the full width.
 */
export function Page() {
  return (
    <main className={styles.page}>
      {withText.map((variant) => (
        <section key={variant} className={styles.row}>
          <h2>{variant}</h2>
          <ButtonCore variant={variant}>Acknowledge</ButtonCore>
          <ButtonCore variant={variant} __activated>
            Open
          </ButtonCore>
          <ButtonCore variant={variant} iconName="add-plus">
            Add asset
          </ButtonCore>
          <ButtonCore variant={variant} iconName="external" iconAlign="right" href="#button">
            Manual
          </ButtonCore>
          <ButtonCore variant={variant} loading loadingText="Saving">
            Save
          </ButtonCore>
          <ButtonCore variant={variant} disabled>
            Delete
          </ButtonCore>
        </section>
      ))}
      {iconOnly.map((variant) => (
        <section key={variant} className={styles.row}>
          <h2>{variant}</h2>
          <ButtonCore variant={variant} iconName="settings" ariaLabel="Settings" />
          <ButtonCore variant={variant} iconName="notification" badge ariaLabel="Notifications" />
          <ButtonCore variant={variant} loading iconName="close" ariaLabel="Close" />
          <ButtonCore variant={variant} disabled iconName="close" ariaLabel="Close" />
        </section>
      ))}
      <section className={styles.narrow}>
        <h2>Narrow and full width</h2>
        <ButtonCore>Benachrichtigungseinstellungen zurücksetzen</ButtonCore>
        <ButtonCore fullWidth variant="primary">
          Take measurement
        </ButtonCore>
      </section>
    </main>
  );
}
