/*
 * Builds the tree by recursion: a level is split at its dividers, the runs between them become
 * lists, and an item with children renders the next level through the same component. It ends at
 * links, which have no children. The type of the parent item travels down as the variant, which
 * sets the class of the list and tells the items whether they stand directly in a section group.
 */
import clsx from 'clsx';
import { BoxCore } from '../../../foundation/box/BoxCore.tsx';
import {
  type NavigationDivider,
  type NavigationItem,
  splitAtDividers,
} from './navigation-items.ts';
import { SideNavigationDivider } from './SideNavigationDivider.tsx';
import {
  SideNavigationExpandableLinkGroup,
  SideNavigationSection,
} from './SideNavigationFolds.tsx';
import { SideNavigationLink } from './SideNavigationLink.tsx';
import styles from './side-navigation.module.css';

/** Where a list stands: at the top, or below an item of this type. */
type ListVariant = 'root' | Exclude<NavigationItem['type'], 'link' | 'divider'>;

interface SideNavigationListsProps {
  items: readonly NavigationItem[];
  variant: ListVariant;
}

/** One level of the tree: a list for each run of items between dividers. */
export function SideNavigationLists({ items, variant }: SideNavigationListsProps) {
  const parts = splitAtDividers(items);
  // Dividers get keys with a prefix, so they cannot clash with the lists, whose keys are bare
  // indexes.
  return parts.map((part, index) => {
    const className = clsx(styles.list, styles[`list-variant-${variant}`]);
    if ('dividerAt' in part) {
      return (
        <div
          key={`divider-${part.dividerAt}`}
          className={className}
          data-itemid={itemId(part.dividerAt)}
        >
          <SideNavigationDivider />
        </div>
      );
    }
    // Meant for the end of the whole tree, so deeper levels do not get it. If the top level ends
    // with a divider, no list has it.
    const isLast = variant === 'root' && index === parts.length - 1;
    // A run without entries becomes a plain `div`, since a list with no items would mean nothing
    // to a screen reader.
    const List = part.entries.length > 0 ? 'ul' : 'div';
    return (
      <List
        // biome-ignore lint/suspicious/noArrayIndexKey: a list is its place between the dividers
        key={index}
        className={clsx(className, isLast && styles['list-variant-root--last'])}
      >
        {part.entries.map(({ item, position }) => (
          <li key={position} data-itemid={itemId(position)} className={styles['list-item']}>
            <SideNavigationItem item={item} isInSectionGroup={variant === 'section-group'} />
          </li>
        ))}
      </List>
    );
  });
}

/** For tests and analytics, which count from 1. */
const itemId = (position: number) => `item-${position + 1}`;

interface SideNavigationItemProps {
  /**
   * Dividers have been split off by the level above, so they need no case here.
   */
  item: Exclude<NavigationItem, NavigationDivider>;
  isInSectionGroup: boolean;
}

/**
 * `isInSectionGroup` holds for direct children alone: a link group in a section that is itself in
 * a section group gets false, because the variant there is "section".
 */
function SideNavigationItem({ item, isInSectionGroup }: SideNavigationItemProps) {
  if (item.type === 'link') return <SideNavigationLink definition={item} />;
  // Built once for all the types below, which differ just in what they put around or above it.
  const lists = <SideNavigationLists items={item.items} variant={item.type} />;
  switch (item.type) {
    case 'section':
      return (
        <SideNavigationSection definition={item} isInSectionGroup={isInSectionGroup}>
          {lists}
        </SideNavigationSection>
      );
    case 'section-group':
      return (
        <div className={styles['section-group']}>
          <BoxCore
            variant="h3"
            fontSize="heading-s"
            fontWeight="bold"
            className={styles['section-group-title']}
          >
            {item.title}
          </BoxCore>
          {lists}
        </div>
      );
    // This group does not fold: its link stands above lists that are always shown.
    case 'link-group':
      return (
        <>
          <SideNavigationLink definition={item} />
          {lists}
        </>
      );
    case 'expandable-link-group':
      return (
        <SideNavigationExpandableLinkGroup definition={item} isInSectionGroup={isInSectionGroup}>
          {lists}
        </SideNavigationExpandableLinkGroup>
      );
  }
}
