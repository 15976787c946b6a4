/*
 * Shows the badge without a colour and in green, blue and red, side by side.
 */
import { Badge } from '../../src/kit/inputs/badge/Badge.tsx';
import styles from './states.module.css';

export function Page() {
  return (
    <main className={`${styles.page} ${styles.row}`}>
      <Badge>Draft</Badge>
      <Badge color="green">Healthy</Badge>
      <Badge color="blue">12</Badge>
      <Badge color="red">Alarm</Badge>
    </main>
  );
}
