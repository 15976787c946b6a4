/*
 * Renders the link of an item, alone or as the title of a group, with its marks: active, external,
 * and an info beside it. Clicks and the address are left to the anchor; here the type of the
 * record decides which extras apply.
 */
import clsx from 'clsx';
import { useContext } from 'react';
import { IconCore } from '../../../foundation/icon/IconCore.tsx';
import { NavigationAnchor } from './NavigationAnchor.tsx';
import { NavigationContext } from './navigation-context.ts';
import type {
  ExpandableNavigationLinkGroup,
  NavigationLink,
  NavigationLinkGroup,
} from './navigation-items.ts';
import styles from './side-navigation.module.css';

interface SideNavigationLinkProps {
  definition: NavigationLink | NavigationLinkGroup | ExpandableNavigationLinkGroup;
  /** For the link of a group that folds. */
  isExpanded?: boolean;
  onFollowed?: () => void;
}

export function SideNavigationLink({
  definition,
  isExpanded,
  onFollowed,
}: SideNavigationLinkProps) {
  const { activeHref } = useContext(NavigationContext);
  // The same comparison as for `aria-current` in the anchor, so look and meaning agree. An empty
  // `activeHref` matches nothing, not even an item with an empty address.
  const isActive = !!activeHref && definition.href === activeHref;
  const isExternal = definition.type === 'link' && definition.external;
  // Rendered next to the anchor and not in it, so that a click on it does not follow the link.
  const info = definition.type !== 'expandable-link-group' && definition.info;
  return (
    <>
      <NavigationAnchor
        {...{ definition, onFollowed }}
        className={clsx(styles.link, isActive && styles['link-active'])}
        aria-expanded={isExpanded}
        {...(isExternal && { target: '_blank', rel: 'noopener noreferrer' })}
      >
        {definition.text}
        {isExternal && (
          <>
            {' '}
            <ExternalIcon ariaLabel={definition.externalIconAriaLabel} />
          </>
        )}
      </NavigationAnchor>
      {info && <span className={styles.info}>{info}</span>}
    </>
  );
}

/**
 * With no label the icon gets no role, so there is no image without a name.
 */
function ExternalIcon({ ariaLabel }: { ariaLabel: string | undefined }) {
  return (
    <span {...(ariaLabel && { role: 'img', 'aria-label': ariaLabel })}>
      <IconCore name="external" className={styles['external-icon']} />
    </span>
  );
}
