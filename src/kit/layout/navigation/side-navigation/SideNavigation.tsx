import clsx from 'clsx';
import { useMemo } from 'react';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
} from '../../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../../foundation/base/public-component.ts';
import {
  NavigationContext,
  type NavigationHeader,
  type NavigationTarget,
} from './navigation-context.ts';
import {
  collectExpandableParents,
  type FoldingItem,
  type NavigationItem,
} from './navigation-items.ts';
import { SideNavigationHeaderLink } from './SideNavigationHeaderLink.tsx';
import { SideNavigationLists } from './SideNavigationLists.tsx';
import styles from './side-navigation.module.css';

interface SideNavigationChangeDetail {
  item: FoldingItem;
  expanded: boolean;
  /** What folds around the item, the nearest first. */
  expandableParents: readonly FoldingItem[] | undefined;
}

export interface SideNavigationProps extends BaseComponentProps {
  header?: NavigationHeader;
  /** The address of the current page, written as in the items. */
  activeHref?: string;
  /** New records fold as they are defined; the same ones stay as the user has folded them. */
  items?: readonly NavigationItem[];
  /** Tells the record that was followed. Prevent it to go there in a way of your own. */
  onFollow?: ComponentEventHandler<NavigationTarget>;
  onChange?: ComponentEventHandler<SideNavigationChangeDetail>;
}

const noItems: NavigationItem[] = [];

/** The links of an app as a tree. */
export function SideNavigation({
  header,
  activeHref,
  items = noItems,
  onFollow,
  onChange,
  ...props
}: SideNavigationProps) {
  const { __internalRootRef } = usePublicComponent('SideNavigation');
  const parents = useMemo(() => collectExpandableParents(items), [items]);
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <NavigationContext
        value={{
          activeHref,
          onFollow: (target, click) => emitCancelableEvent(onFollow, target, click),
          onFold: (item, expanded) =>
            emitEvent(onChange, { item, expanded, expandableParents: parents.get(item) }),
        }}
      >
        {header && <SideNavigationHeaderLink header={header} />}
        <div className={styles['list-container']}>
          <SideNavigationLists items={items} variant="root" />
        </div>
      </NavigationContext>
    </div>
  );
}
