import type { ReactNode } from 'react';
import { AssetHeaderHeight } from '../../core/context/layout-heights.ts';
import styles from './asset-header.module.css';

interface HeaderStripProps {
  /** Nothing until it is known. */
  name?: string;
  actions?: ReactNode;
  /** What else tells it from others of this name. */
  details?: ReactNode;
  'data-cy': string;
}

/** Names what is open on the desktop, above its page. */
export function HeaderStrip({ name, actions, details, 'data-cy': dataCy }: HeaderStripProps) {
  return (
    <header className={styles.strip} style={{ height: AssetHeaderHeight }} data-cy={dataCy}>
      {name !== undefined && (
        <div className={styles.content}>
          <h1 className={styles.name} title={name}>
            {name}
          </h1>
          <div className={styles.actions}>{actions}</div>
          <div className={styles.details}>{details}</div>
        </div>
      )}
    </header>
  );
}
