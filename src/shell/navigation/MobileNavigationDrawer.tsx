/*
 * Shows the navigation as a drawer over the page while the owner's flag is set and a current
 * location is known. The open drawer is a component of its own, so its layer, its Escape listener
 * and its focus trap come and go with it. A single close function is handed down to the head, the
 * menu and the footer and also serves clicks outside; it sets the owner's flag to false, which
 * takes the drawer out of the tree.
 */
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { useLayer } from '../../core/router/use-layer.ts';
import { navigateToSignOut } from '../../core/session/session.ts';
import { useCurrentLocation, useStoreDispatch, useStoreSelector } from '../../core/store/hooks.ts';
import { setGettingStartedState } from '../../core/store/slices/user-settings.ts';
import { FocusTrap } from '../../kit/foundation/base/focus.tsx';
import { PoweredByLogo } from '../../signin/PoweredByLogo.tsx';
import { AppButton } from '../../widgets/buttons/AppButton.tsx';
import { OverlayPortal } from '../../widgets/overlay/OverlayPortal.tsx';
import { useNavigationMenuItems } from '../pages/navigation-items.ts';
import { DrawerMenuItem } from './DrawerMenuItem.tsx';
import { useMenuDismissal } from './menu-closing.ts';
import styles from './mobile-navigation-drawer.module.css';
import { VersionFooter } from './VersionFooter.tsx';

interface MobileNavigationDrawerProps {
  /**
   * The owner keeps this flag; the drawer never changes it by itself but asks for false through
   * setNavigationOpen.
   */
  navigationOpen: boolean;
  setNavigationOpen: (isOpen: boolean) => void;
}

/** The menu of the phone layout. Whatever is chosen closes it. */
export function MobileNavigationDrawer({
  navigationOpen,
  setNavigationOpen,
}: MobileNavigationDrawerProps) {
  // Without a location nothing is shown, even if the flag is set. The flag is left as it is, so
  // the drawer appears once the location is known.
  const hasLocation = useCurrentLocation() !== undefined;
  return hasLocation && navigationOpen && <OpenDrawer close={() => setNavigationOpen(false)} />;
}

function OpenDrawer({ close }: { close: () => void }) {
  const { brandConfig } = useAppContext();
  useLayer(close);
  // Active without a condition, since this component is mounted only while the drawer is open.
  useMenuDismissal(true, close);
  return (
    <OverlayPortal onClickOutside={close}>
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: it only keeps clicks from the overlay */}
      <nav className={styles.drawer} onClick={(event) => event.stopPropagation()}>
        <FocusTrap className={styles.column} autoFocus restoreFocus>
          <DrawerHead close={close} />
          <DrawerMenu close={close} />
          <div className={styles.foot}>
            {brandConfig.displayPoweredByQOR && (
              <PoweredByLogo size="small" margin="medium" imageStyle="dark" />
            )}
            <VersionFooter setNavigationOpen={close} />
          </div>
        </FocusTrap>
      </nav>
    </OverlayPortal>
  );
}

/** Whose menu it is, and for which location. */
function DrawerHead({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const { backgroundHeaderColor, navigationMobileSideBarImg, brandNameTrl } =
    useAppContext().brandConfig;
  const location = useCurrentLocation();
  // Until the user is known, the empty object keeps the destructuring from throwing. All three
  // values are then undefined, so Email equals Name and its line is left out, just as it is when
  // someone's name is the email itself.
  const { DisplayName, Name, Email } = useStoreSelector(({ identity }) => identity.user) ?? {};
  return (
    <div className={styles.head} style={{ backgroundColor: backgroundHeaderColor }}>
      <AppButton
        className={styles.close}
        iconName="close"
        variant="icon"
        ariaLabel={t('common.close_menu')}
        data-cy="close-menu"
        onClick={close}
      />
      {navigationMobileSideBarImg && (
        <img className={styles.image} src={navigationMobileSideBarImg} alt={t(brandNameTrl)} />
      )}
      <div className={styles.location}>{location?.DisplayName}</div>
      <div>{DisplayName}</div>
      <div>{Name}</div>
      {Email !== Name && <div>{Email}</div>}
      <a className={styles.projects} href="#/projects" data-cy="view-projects-btn">
        {t('projects.view')}
      </a>
    </div>
  );
}

/**
 * Lists the pages first, then the entries that are there whatever the pages are. Exactly one entry
 * asks for the focus on opening: the first page, or the settings entry if there are no pages.
 */
function DrawerMenu({ close }: { close: () => void }) {
  const { t } = useTranslation();
  const history = useHistory();
  const { pathname } = useLocation();
  const dispatch = useStoreDispatch();
  // Settings and support merely set a flag in the app context. Their dialogs are not rendered
  // inside the drawer, so they outlive its closing.
  const { setShowSettingsModal, setShowSupportModal, showGettingStarted } = useAppContext();
  const { items } = useNavigationMenuItems();

  // Makes a click handler that carries out the choice and then closes the drawer. For a page entry
  // with the href '#/a' it pushes '/a' first and closes after that. If the action throws, close is
  // not reached and the drawer stays open.
  const closeAnd = (act: () => void) => () => {
    act();
    close();
  };
  return (
    <div role="menu" className={styles.menu}>
      {items.map(({ name, text, href, checkPathMatchesPage }, index) => (
        <DrawerMenuItem
          key={name}
          text={text}
          active={checkPathMatchesPage(pathname)}
          autoFocus={index === 0}
          onClick={closeAnd(() => history.push(href.slice(1)))}
        />
      ))}
      <hr className={styles.divider} />
      <DrawerMenuItem
        text={t('settings.title')}
        autoFocus={items.length === 0}
        onClick={closeAnd(() => setShowSettingsModal(true))}
      />
      {showGettingStarted && (
        <DrawerMenuItem
          text={t('common.gettingstarted')}
          onClick={closeAnd(() => dispatch(setGettingStartedState('SHOW')))}
        />
      )}
      <DrawerMenuItem
        text={t('support.title')}
        onClick={closeAnd(() => setShowSupportModal(true))}
      />
      <DrawerMenuItem
        text={t('login.sign_out')}
        onClick={closeAnd(() => navigateToSignOut({ history }))}
      />
    </div>
  );
}
