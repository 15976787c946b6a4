/*
 * Renders the link shared by the header and the items of the tree. A plain click goes to the
 * context's `onFollow` together with its event, so the owner can prevent it, and afterwards to
 * `onFollowed`.
 */
import { type ComponentProps, useContext } from 'react';
import { isPlainPrimaryClick } from '../../../foundation/base/events.ts';
import { leadsNowhere, rejectScriptUrl } from '../../../foundation/base/links.ts';
import { NavigationContext, type NavigationTarget } from './navigation-context.ts';

interface NavigationAnchorProps extends Omit<ComponentProps<'a'>, 'onClick'> {
  /** The record that the owner hears of when the link is followed. */
  definition: NavigationTarget;
  onFollowed?: () => void;
}

export function NavigationAnchor({ definition, onFollowed, ...attributes }: NavigationAnchorProps) {
  const { href } = definition;
  rejectScriptUrl('SideNavigation', href);
  const { activeHref, onFollow } = useContext(NavigationContext);
  return (
    <a
      {...attributes}
      href={leadsNowhere(href) ? '#' : href}
      aria-current={activeHref && href === activeHref ? 'page' : undefined}
      onClick={(click) => {
        // This stands before the check for a plain click, so that a link without a destination
        // opens nothing with a modifier key either.
        if (leadsNowhere(href)) click.preventDefault();
        if (!isPlainPrimaryClick(click)) return;
        onFollow(definition, click);
        onFollowed?.();
      }}
    />
  );
}
