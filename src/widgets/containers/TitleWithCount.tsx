/*
 * Renders a level two heading whose count, in brackets, hangs on the title by a non-breaking
 * space, so that a line never ends between them.
 */
import type { ReactNode } from 'react';
import type { IconName } from '../../kit/index.ts';
import { AdapterIcon } from '../adapters/AdapterIcon.tsx';
import { TableCounter } from '../tables/TableCounter.tsx';
import styles from './title-with-count.module.css';

export interface TitleWithCountProps {
  title: ReactNode;
  /** Not shown while there is nothing to count. */
  count?: number;
  iconName?: IconName;
}

/** The heading of a container. */
export function TitleWithCount({ title, count, iconName }: TitleWithCountProps) {
  // A count of 0 has to end in null here: with `count && …` React would render the 0 itself.
  return (
    <h2 className={styles.title}>
      {iconName && <AdapterIcon className={styles.icon} name={iconName} size="medium" />}
      {title}
      {count ? (
        <>
          {'\u00a0'}
          <TableCounter ariaLabel={`${title} ${count}`}>({count})</TableCounter>
        </>
      ) : null}
    </h2>
  );
}
