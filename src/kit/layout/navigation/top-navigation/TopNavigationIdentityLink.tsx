/*
 * Draws the logo and title as one link to the identity's address, and offers a plain click to
 * `onFollow` first, which may cancel it. The title needs both a text and room in the layout.
 */
import clsx from 'clsx';
import { emitCancelableEvent, isPlainPrimaryClick } from '../../../foundation/base/events.ts';
import { leadsNowhere } from '../../../foundation/base/links.ts';
import type { TopNavigationIdentity } from './TopNavigation.tsx';
import styles from './top-navigation.module.css';

interface TopNavigationIdentityLinkProps {
  identity: TopNavigationIdentity;
  showsTitle: boolean;
  isNarrow: boolean;
}

/** The name of the app, which leads home. */
export function TopNavigationIdentityLink({
  identity,
  showsTitle,
  isNarrow,
}: TopNavigationIdentityLinkProps) {
  const { href, title, logo, onFollow } = identity;
  return (
    <div className={clsx(styles.identity, !logo && styles['no-logo'])}>
      <a
        className={styles['identity-link']}
        href={leadsNowhere(href) ? '#' : href}
        onClick={(click) => {
          // Such an address is drawn as `#`, and following that would change the page's hash and
          // scroll it up. `onFollow` is still told of the click.
          if (leadsNowhere(href)) click.preventDefault();
          if (isPlainPrimaryClick(click)) emitCancelableEvent(onFollow, {}, click);
        }}
      >
        {logo && (
          <img
            src={logo.src}
            alt={logo.alt}
            className={clsx(styles.logo, isNarrow && styles.narrow)}
          />
        )}
        {showsTitle && title && <span className={styles.title}>{title}</span>}
      </a>
    </div>
  );
}
