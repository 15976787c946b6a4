import type { ReactNode } from 'react';
import styles from './fullscreen-modal.module.css';

/** Heads the content of a dialog on phones, whose bar has no room for long titles. */
export function ModalContainerTitle({ children }: { children: ReactNode }) {
  return <span className={styles['container-title']}>{children}</span>;
}
