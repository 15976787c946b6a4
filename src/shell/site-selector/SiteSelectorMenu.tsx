/*
 * Renders the panel in which the user switches to another location, or nothing while it is closed
 * or the project's root location is unknown. Whether it is open lives in the app context, and the
 * one close function made from it goes to the dismissal hook, the phone layer and the menu's
 * content. On a phone the panel sits in a portal below the header, elsewhere it is returned in
 * place. A click in the tree goes through selectLocation, while the two entries below it push an
 * address.
 */
import clsx from 'clsx';
import { type ReactNode, type RefObject, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { useProjectRootLocation } from '../../core/context/access.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { MobileHeaderHeight } from '../../core/context/layout-heights.ts';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import type { Location } from '../../core/domain/locations.ts';
import { PagePaths } from '../../core/router/page-paths.ts';
import { useHistory } from '../../core/router/router.tsx';
import { useLayer } from '../../core/router/use-layer.ts';
import { useCurrentLocation, useMobileView } from '../../core/store/hooks.ts';
import { ModalActionRegistry } from '../../widgets/hash-dialogs/definitions.ts';
import { useSiteAccess } from '../../widgets/locations/use-site-access.ts';
import { OverlayPortal } from '../../widgets/overlay/OverlayPortal.tsx';
import { DropdownMenuDivider, DropdownMenuItem } from '../navigation/dropdown-menu.tsx';
import { useMenuDismissal } from '../navigation/menu-closing.ts';
import { LocationTreeItem } from './LocationTreeItem.tsx';
import styles from './site-selector.module.css';
import { useSelectLocation } from './use-select-location.ts';

interface SiteSelectorMenuProps {
  /** Receives the panel. */
  contentRef: RefObject<HTMLElement | null>;
}

/** The locations of the project and, for those who manage them, the way there. */
export function SiteSelectorMenu({ contentRef }: SiteSelectorMenuProps) {
  const { t } = useTranslation();
  const { brandConfig, selectSiteOpen, setSelectSiteOpen } = useAppContext();
  const isMobile = useMobileView();
  const rootLocation = useProjectRootLocation();
  const close = () => setSelectSiteOpen(false);
  // Stands before the early return because React needs the same hooks in the same order on each
  // render; the flag tells it whether the menu is open.
  useMenuDismissal(selectSiteOpen, close);
  if (!selectSiteOpen || !rootLocation) return null;

  // The panel may take up what the header leaves of the window: with a header of 4rem the limit is
  // calc(var(--window-height) - 4rem).
  const headerHeight = isMobile ? MobileHeaderHeight : brandConfig.desktopHeaderHeight;
  const panel = (
    <section
      ref={contentRef}
      tabIndex={-1}
      aria-label={t('site.name', { count: PluralTitleCount })}
      className={clsx(styles.panel, isMobile && styles.mobile)}
      style={{ maxHeight: `calc(var(--window-height) - ${headerHeight})` }}
    >
      <MenuContent rootLocation={rootLocation} close={close} />
    </section>
  );
  return isMobile ? <BelowHeader {...{ panel: contentRef, close }}>{panel}</BelowHeader> : panel;
}

/** Covers a phone's page, but for the header with its button. */
function BelowHeader({
  panel,
  close,
  children,
}: {
  panel: SiteSelectorMenuProps['contentRef'];
  close: () => void;
  children: ReactNode;
}) {
  // The page behind is hidden from screen readers: they go on in the panel.
  useEffect(() => panel.current?.focus(), [panel]);
  // This component is mounted only while the menu is open on a phone, so the layer is tied to just
  // that time.
  useLayer(close);
  return (
    <OverlayPortal>
      <div className={styles.backdrop} style={{ top: MobileHeaderHeight }}>
        {children}
      </div>
    </OverlayPortal>
  );
}

function MenuContent({ rootLocation, close }: { rootLocation: Location; close: () => void }) {
  const { t } = useTranslation();
  const history = useHistory();
  const { canManageSite } = useSiteAccess();
  const { selectLocation } = useSelectLocation();
  const currentLocation = useCurrentLocation();

  // A click on the current location changes nothing and leaves the menu open. For another one the
  // menu closes even if selectLocation refuses it or the page holds the user back, as no result is
  // passed on.
  function choose({ Id }: Location) {
    if (Id === currentLocation?.Id) return;
    selectLocation(Id);
    close();
  }

  function goTo(path: string) {
    history.push(path);
    close();
  }

  return (
    <>
      <ul className={styles.tree}>
        <LocationTreeItem location={rootLocation} onClick={choose} />
      </ul>
      {canManageSite && !rootLocation.Restricted && (
        <>
          <DropdownMenuDivider />
          <DropdownMenuItem
            onClick={() => goTo(ModalActionRegistry.addSite.path({ LocationId: rootLocation.Id }))}
          >
            {t('site.add_new_site')}
          </DropdownMenuItem>
          <DropdownMenuItem onClick={() => goTo(PagePaths.siteList({ Id: rootLocation.Id }))}>
            {t('site.manage_site_plural')}
          </DropdownMenuItem>
        </>
      )}
    </>
  );
}
