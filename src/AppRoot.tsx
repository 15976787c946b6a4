import styles from './app-root.module.css';
import productIcon from './core/brand/images/kelvaron/favicon.svg';
import { appVersion } from './settings.ts';

export function AppRoot() {
  return (
    <main className={styles.page}>
      <img className={styles.icon} src={productIcon} alt="" />
      <h1 className={styles.name}>Kelvaron</h1>
      <p className={styles.version}>{appVersion}</p>
    </main>
  );
}
