import type { ReactNode } from 'react';
import styles from './device-heading.module.css';

interface DeviceHeadingProps {
  picture: ReactNode;
  name: string;
  status: ReactNode;
}

/** The device that a dialog is about. */
export function DeviceHeading({ picture, name, status }: DeviceHeadingProps) {
  return (
    <div className={styles.heading}>
      {picture}
      <div>
        <h2 className={styles.name}>{name}</h2>
        {status}
      </div>
    </div>
  );
}

/** Goes above each part of what is known of it. */
export function DeviceSectionTitle({ children }: { children: ReactNode }) {
  return <h3 className={styles.section}>{children}</h3>;
}
