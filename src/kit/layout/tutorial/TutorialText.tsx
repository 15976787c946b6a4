import type { ReactNode } from 'react';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import styles from './tutorial-panel.module.css';

/** What a tutorial's author writes; plain text keeps its line breaks. */
export function TutorialText({ children }: { children: ReactNode }) {
  return (
    <BoxCore
      color="text-body-secondary"
      className={typeof children === 'string' ? styles['plain-text'] : undefined}
    >
      {children}
    </BoxCore>
  );
}
