/*
 * Shows the app's title as a heading that is a link, with a logo if there is one, and a line below
 * it. The click is handled by the same anchor as in the items.
 */
import clsx from 'clsx';
import { NavigationAnchor } from './NavigationAnchor.tsx';
import type { NavigationHeader } from './navigation-context.ts';
import { SideNavigationDivider } from './SideNavigationDivider.tsx';
import styles from './side-navigation.module.css';

/** The name of the app or service, which leads to its first page. */
export function SideNavigationHeaderLink({ header }: { header: NavigationHeader }) {
  // Without a text the logo gets the stretched class, and its `alt` is then what names the link.
  const { text, logo } = header;
  return (
    <>
      <h2 className={styles.header}>
        <NavigationAnchor
          definition={header}
          className={clsx(styles['header-link'], logo && styles['header-link--has-logo'])}
        >
          {logo && (
            <img
              {...logo}
              alt={logo.alt}
              className={clsx(styles['header-logo'], !text && styles['header-logo--stretched'])}
            />
          )}
          <span className={styles['header-link-text']}>{text}</span>
        </NavigationAnchor>
      </h2>
      <SideNavigationDivider variant="header" isPresentational />
    </>
  );
}
