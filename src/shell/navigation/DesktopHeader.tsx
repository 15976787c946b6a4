/*
 * Arranges the header's content for a window that is not mobile, from the menu button and the
 * brand's image to the site selector, and beyond the filler the loading sign, bell and menus. It
 * holds no state: `AppHeader` passes down whether the navigation is open, how to toggle it, and
 * the ref of the menu button.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { Hotspot } from '../../kit/index.ts';
import { NotificationBell } from '../notifications/NotificationBell.tsx';
import { SiteSelector } from '../site-selector/SiteSelector.tsx';
import type { HeaderContentProps } from './AppHeader.tsx';
import styles from './header.module.css';
import { LoadingSign } from './LoadingSign.tsx';
import { MenuToggleButton } from './MenuToggleButton.tsx';
import { SupportMenu } from './SupportMenu.tsx';
import { UserMenu } from './UserMenu.tsx';

export function DesktopHeader({
  toggleNavigation,
  navigationOpen,
  menuToggle,
}: HeaderContentProps) {
  const { t } = useTranslation();
  const { headerDesktopImg, brandNameTrl } = useAppContext().brandConfig;
  // The button goes while the navigation is open. When that closes, the button is mounted again
  // before the effect in `HeaderContent` runs, so the ref already has it for the focus.
  return (
    <>
      {!navigationOpen && <MenuToggleButton ref={menuToggle} toggleNavigation={toggleNavigation} />}
      {headerDesktopImg && (
        <img
          className={styles.image}
          src={headerDesktopImg}
          alt={t(brandNameTrl)}
          data-cy="header-desktop-image"
        />
      )}
      <Hotspot hotspotId="sites" className={styles.hotspot} />
      <SiteSelector />
      <div className={styles.filler} />
      <LoadingSign size="big" />
      <Hotspot hotspotId="notifications" className={styles.hotspot} />
      <NotificationBell />
      <Hotspot hotspotId="support" className={styles.hotspot} />
      <SupportMenu />
      <Hotspot hotspotId="account" direction="bottom" className={styles.hotspot} />
      <UserMenu />
    </>
  );
}
