import type { ReactNode } from 'react';
import { Icon } from '../../kit/index.ts';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import styles from './choice-list.module.css';

/** Rows of which the user takes one, and goes on with it. */
export function ChoiceList({ label, children }: { label: string; children: ReactNode }) {
  return (
    <ul className={styles.list} aria-label={label}>
      {children}
    </ul>
  );
}

interface ChoiceProps {
  icon?: ReactNode;
  children: ReactNode;
  onClick: () => void;
}

/** The whole row can be tapped. */
export function Choice({ icon, children, onClick }: ChoiceProps) {
  return (
    <li className={styles.row}>
      <UnstyledBlockButton className={styles.choice} onClick={onClick}>
        {icon && <span className={styles.icon}>{icon}</span>}
        <span className={styles.text}>{children}</span>
        <Icon name="angle-right" className={styles.arrow} />
      </UnstyledBlockButton>
    </li>
  );
}
