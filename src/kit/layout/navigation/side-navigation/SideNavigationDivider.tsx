import clsx from 'clsx';
import styles from './side-navigation.module.css';

interface SideNavigationDividerProps {
  variant?: 'default' | 'header';
  /** It parts nothing that a screen reader would have to know of. */
  isPresentational?: boolean;
}

export function SideNavigationDivider({
  variant = 'default',
  isPresentational = false,
}: SideNavigationDividerProps) {
  return (
    <hr
      className={clsx(styles.divider, styles[`divider-${variant}`])}
      role={isPresentational ? 'presentation' : undefined}
    />
  );
}
