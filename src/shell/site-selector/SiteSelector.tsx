/*
 * Shows the name of the current location, as a button that opens a menu for users with several
 * sites and as plain text for others. Whether the menu is open is kept in the app context and not
 * here. The button flips that state, and leaving the menu sets it to false.
 */
import { useRef } from 'react';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useCurrentLocation, useMobileView } from '../../core/store/hooks.ts';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';
import { useSiteAccess } from '../../widgets/locations/use-site-access.ts';
import { useFocusReturn, useMenuLeave } from '../navigation/menu-closing.ts';
import { SiteSelectorMenu } from './SiteSelectorMenu.tsx';
import styles from './site-selector.module.css';

/** Names the location that the user works in, and lets him choose another one. */
export function SiteSelector() {
  const { desktopHeaderFontSize } = useAppContext().brandConfig;
  const siteName = useCurrentLocation()?.DisplayName;
  const { canAccessMultipleSites } = useSiteAccess();
  return (
    <div className={styles.selector} style={{ fontSize: desktopHeaderFontSize }}>
      {canAccessMultipleSites ? (
        <SiteButton siteName={siteName} />
      ) : (
        <span className={styles['only-site']} data-cy="select-site-disabled">
          {siteName}
        </span>
      )}
    </div>
  );
}

/**
 * A component of its own, so that the hooks for the menu run only for users who have one.
 */
function SiteButton({ siteName }: { siteName?: string }) {
  const { selectSiteOpen, setSelectSiteOpen } = useAppContext();
  const isMobile = useMobileView();
  const root = useRef<HTMLDivElement>(null);
  const button = useRef<HTMLButtonElement>(null);
  // On phones it lies elsewhere on the page.
  const menu = useRef<HTMLElement>(null);
  // Both refs are needed: on phones the menu is not inside root, so root alone would not cover it.
  useMenuLeave([root, menu], () => setSelectSiteOpen(false));
  useFocusReturn(selectSiteOpen, button);

  // The first icon is for the open menu, the second for the closed one. 'as const' makes each pair
  // a tuple of literal names; without it both would widen to string.
  const [up, down] = isMobile
    ? (['angle-up', 'angle-down'] as const)
    : (['caret-up-filled', 'caret-down-filled'] as const);
  return (
    <div ref={root} className={styles.selector}>
      <HeaderButton
        ref={button}
        className={styles.button}
        iconName={selectSiteOpen ? up : down}
        iconAlign="right"
        ariaExpanded={selectSiteOpen}
        data-cy="select-site"
        onClick={() => setSelectSiteOpen(!selectSiteOpen)}
      >
        {siteName}
      </HeaderButton>
      <SiteSelectorMenu contentRef={menu} />
    </div>
  );
}
