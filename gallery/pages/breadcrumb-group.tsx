/*
 * Shows a breadcrumb path at five lengths, each cut from the start of one six-level trail.
 */
import { BreadcrumbGroup } from '../../src/kit/layout/navigation/breadcrumb-group/BreadcrumbGroup.tsx';
import styles from './states.module.css';

/**
 * The level keeps the targets distinct: the plant gets "#breadcrumb-group#0", the drive end
 * "#breadcrumb-group#5".
 */
const trail = [
  'Bottling plant Aldermoor',
  'Hall 2',
  'Line 7',
  'Rinser',
  'Circulation pump of the second rinsing circuit',
  'Drive end',
].map((text, level) => ({ text, href: `#breadcrumb-group#${level}` }));

export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      {[1, 2, 3, 5, 6].map((count) => (
        <BreadcrumbGroup
          key={count}
          ariaLabel={`Path of ${count}`}
          expandAriaLabel="Show path"
          items={trail.slice(0, count)}
        />
      ))}
    </main>
  );
}
