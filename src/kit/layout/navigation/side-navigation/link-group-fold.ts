import { containsActiveHref, type ExpandableNavigationLinkGroup } from './navigation-items.ts';

/** Whether a group of links is open, and from what it follows. */
export interface LinkGroupFold {
  definition: ExpandableNavigationLinkGroup;
  activeHref: string | undefined;
  containsActive: boolean;
  /** What the definition and the current page make of it. */
  isExpandedByItself: boolean;
  /** What the user made of it; it stands until the owner gives another definition. */
  choice?: boolean;
}

/** The state for what the group is given now: the same one when nothing has changed. */
export function followPage(
  fold: LinkGroupFold | undefined,
  definition: ExpandableNavigationLinkGroup,
  activeHref: string | undefined,
): LinkGroupFold {
  const { href, items, defaultExpanded } = definition;
  const containsActive = containsActiveHref(items, activeHref);
  const isNewDefinition = fold?.definition !== definition;
  const hasMoved =
    !fold ||
    fold.activeHref !== activeHref ||
    fold.definition.href !== href ||
    fold.containsActive !== containsActive;
  if (!isNewDefinition && !hasMoved) return fold;

  const holdsPage = containsActive || (!!activeHref && href === activeHref);
  const isExpanded = hasMoved ? holdsPage : fold.isExpandedByItself;
  return {
    ...{ definition, activeHref, containsActive },
    isExpandedByItself: (isNewDefinition ? defaultExpanded : undefined) ?? isExpanded,
    choice: isNewDefinition ? undefined : fold?.choice,
  };
}
