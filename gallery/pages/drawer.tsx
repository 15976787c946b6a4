/*
 * Shows Drawer with a header, without one, and loading, where a text is given in place of
 * children.
 */
import { Drawer } from '../../src/kit/layout/drawer/Drawer.tsx';
import styles from './side-panel.module.css';

export function Page() {
  return (
    <main className={styles.page}>
      <Drawer header={<h2>Pump 4</h2>}>Two positions, both healthy.</Drawer>
      <Drawer>Without a header</Drawer>
      <Drawer loading i18nStrings={{ loadingText: 'Loading the asset' }} />
    </main>
  );
}
