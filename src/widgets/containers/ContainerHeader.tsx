/*
 * Puts a title with its count, the actions and a description into a header bar. With actions, a
 * title shares a row with them; without, the heading stands directly in the bar, and the
 * description follows in either case.
 */
import type { ReactNode } from 'react';
import { ContainerActions } from './ContainerActions.tsx';
import { ContainerHeaderBar } from './ContainerHeaderBar.tsx';
import styles from './container-header.module.css';
import { TitleWithCount, type TitleWithCountProps } from './TitleWithCount.tsx';

/**
 * The title's props are optional here because the children can supply the title.
 */
export interface ContainerHeaderProps extends Partial<TitleWithCountProps> {
  actions?: ReactNode;
  description?: ReactNode;
  /** The title, unless there is a `title`. */
  children?: ReactNode;
  'data-cy'?: string;
}

/** Says what a container holds, and what can be done with it. */
export function ContainerHeader({
  title,
  count,
  iconName,
  actions,
  description,
  children,
  'data-cy': dataCy,
}: ContainerHeaderProps) {
  // Children stand in only for a title that is null or undefined; an empty string still counts as
  // one.
  const heading = <TitleWithCount title={title ?? children} count={count} iconName={iconName} />;
  return (
    <ContainerHeaderBar hasActions={Boolean(actions)} data-cy={dataCy}>
      {actions ? (
        <div className={styles.row}>
          {title && <div className={styles.title}>{heading}</div>}
          <ContainerActions>{actions}</ContainerActions>
        </div>
      ) : (
        heading
      )}
      {description && <div className={styles.description}>{description}</div>}
    </ContainerHeaderBar>
  );
}
