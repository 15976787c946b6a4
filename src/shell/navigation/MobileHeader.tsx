/*
 * Puts together the header of the phone layout: back button, menu button and site selector before
 * the filler, loading sign and bell after it. It holds no state itself; both props go straight to
 * the menu button.
 */
import { NotificationBell } from '../notifications/NotificationBell.tsx';
import { SiteSelector } from '../site-selector/SiteSelector.tsx';
import type { HeaderContentProps } from './AppHeader.tsx';
import { HeaderBackButton } from './HeaderBackButton.tsx';
import styles from './header.module.css';
import { LoadingSign } from './LoadingSign.tsx';
import { MenuToggleButton } from './MenuToggleButton.tsx';

export function MobileHeader({ toggleNavigation, menuToggle }: HeaderContentProps) {
  return (
    <>
      <HeaderBackButton />
      <MenuToggleButton ref={menuToggle} toggleNavigation={toggleNavigation} />
      <SiteSelector />
      <div className={styles.filler} />
      <LoadingSign size="normal" />
      <NotificationBell />
    </>
  );
}
