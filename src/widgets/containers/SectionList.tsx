import clsx from 'clsx';
import type { ReactElement, ReactNode } from 'react';
import { AppContainer } from './AppContainer.tsx';
import { ContainerHeaderBar } from './ContainerHeaderBar.tsx';
import styles from './section-list.module.css';

interface SectionListProps {
  /** As a rule a `TitleWithCount`. */
  header: ReactNode;
  /** Each with a key. */
  items: ReactElement[];
  noMargin?: boolean;
}

/** Some things of one kind, each in a container of its own below their common header. */
export function SectionList({ header, items, noMargin = false }: SectionListProps) {
  return (
    <>
      <AppContainer noMargin>
        <ContainerHeaderBar>{header}</ContainerHeaderBar>
      </AppContainer>
      {items.map((item, index) => (
        <AppContainer
          key={item.key}
          className={clsx(styles.item, index === 0 && styles.first)}
          noMargin={noMargin || index < items.length - 1}
        >
          {item}
        </AppContainer>
      ))}
    </>
  );
}
