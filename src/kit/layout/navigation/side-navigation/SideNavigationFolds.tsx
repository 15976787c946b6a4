/*
 * Holds the two kinds of items that fold, each keeping its own state and telling the owner through
 * `onFold`. A section starts as its record says and then obeys the user. A link group also reacts
 * to the current page, and following its link opens it.
 */
import clsx from 'clsx';
import { type ReactNode, useContext, useState } from 'react';
import { isVisualRefreshTheme } from '../../../foundation/base/visual-mode.ts';
import { ExpandableSectionCore } from '../../expandable-section/ExpandableSectionCore.tsx';
import { followPage, type LinkGroupFold } from './link-group-fold.ts';
import { NavigationContext } from './navigation-context.ts';
import type { ExpandableNavigationLinkGroup, NavigationSection } from './navigation-items.ts';
import { SideNavigationLink } from './SideNavigationLink.tsx';
import styles from './side-navigation.module.css';

interface FoldProps<Definition> {
  definition: Definition;
  /** Its title is no link that others would have to line up with. */
  isInSectionGroup: boolean;
  /** The lists below it. */
  children: ReactNode;
}

export function SideNavigationSection({
  definition,
  isInSectionGroup,
  children,
}: FoldProps<NavigationSection>) {
  const { onFold } = useContext(NavigationContext);
  const { text, defaultExpanded = true } = definition;
  const [shown, setShown] = useState(definition);
  const [isExpanded, setIsExpanded] = useState(defaultExpanded);
  // State is set during rendering, so React starts over before showing the old fold with the new
  // record. The comparison ends this after one repeat. A record rebuilt on each render of the
  // owner would undo what the user folded.
  if (shown !== definition) {
    setShown(definition);
    setIsExpanded(defaultExpanded);
  }
  return (
    <ExpandableSectionCore
      variant="footer"
      headerText={text}
      expanded={isExpanded}
      className={clsx(
        styles.section,
        isInSectionGroup && styles['section--no-ident'],
        isVisualRefreshTheme() && styles.refresh,
      )}
      onChange={({ detail }) => {
        onFold(definition, detail.expanded);
        setIsExpanded(detail.expanded);
      }}
    >
      {children}
    </ExpandableSectionCore>
  );
}

export function SideNavigationExpandableLinkGroup({
  definition,
  isInSectionGroup,
  children,
}: FoldProps<ExpandableNavigationLinkGroup>) {
  const { activeHref, onFold } = useContext(NavigationContext);
  const [previous, setFold] = useState<LinkGroupFold>();
  const fold = followPage(previous, definition, activeHref);
  // `followPage` must return `previous` itself when nothing has changed, or this would render
  // without end.
  if (fold !== previous) setFold(fold);
  // The user's choice wins, even when it is false: a group that its page would open stays closed
  // once folded by hand. Without a choice the automatic state counts.
  const isExpanded = fold.choice ?? fold.isExpandedByItself;
  const choose = (choice: boolean) => setFold({ ...fold, choice });
  return (
    <ExpandableSectionCore
      variant="navigation"
      expanded={isExpanded}
      className={clsx(
        styles['expandable-link-group'],
        isInSectionGroup && styles['expandable-link-group--no-ident'],
      )}
      onChange={({ detail }) => {
        onFold(definition, detail.expanded);
        choose(detail.expanded);
      }}
      header={
        <SideNavigationLink
          {...{ definition, isExpanded }}
          onFollowed={() => {
            // Choosing is done even if the group is already open, so that it stays open by choice.
            // The owner hears of a fold just when it was closed before.
            choose(true);
            if (!isExpanded) onFold(definition, true);
          }}
        />
      }
    >
      {children}
    </ExpandableSectionCore>
  );
}
