import clsx from 'clsx';
import type { ReactNode } from 'react';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import styles from './settings-section.module.css';

interface SettingsSectionProps {
  /** Left out where the content has one of its own. */
  title?: string;
  isInDialog: boolean;
  /** In a dialog a line sets it off from the section before. */
  hasDivider?: boolean;
  children: ReactNode;
}

/** Some settings on one subject. */
export function SettingsSection({
  title,
  isInDialog,
  hasDivider = false,
  children,
}: SettingsSectionProps) {
  const fields = <div className={styles.fields}>{children}</div>;
  if (!isInDialog) return <AppContainer title={title}>{fields}</AppContainer>;
  return (
    <section className={clsx(hasDivider && styles.divided)}>
      {title && <h2 className={styles.title}>{title}</h2>}
      {fields}
    </section>
  );
}
