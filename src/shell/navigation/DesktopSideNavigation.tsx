/*
 * Shows the navigation as a column beside the page, with the brand's image or text on top, the
 * links in the middle and the version at the foot. `navigationOpen` belongs to the caller; kept
 * here is merely whether it has ever changed, and from that follow the sliding and the taking of
 * the focus. Once toggled, the column stays mounted when it is closed, and is made inert instead
 * of removed. In a mobile view, or without a current location, nothing is rendered.
 */
import clsx from 'clsx';
import { type CSSProperties, type Ref, type RefObject, useEffect, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { useLocation } from '../../core/router/router.tsx';
import { useCurrentLocation, useMobileView, useStoreDispatch } from '../../core/store/hooks.ts';
import { setGettingStartedState } from '../../core/store/slices/user-settings.ts';
import { Hotspot } from '../../kit/index.ts';
import { PoweredByLogo } from '../../signin/PoweredByLogo.tsx';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';
import { UnstyledBlockButton } from '../../widgets/buttons/UnstyledButton.tsx';
import { useDismissTutorialModal } from '../getting-started/use-dismiss-tutorial-modal.tsx';
import { type NavigationItem, useNavigationMenuItems } from '../pages/navigation-items.ts';
import styles from './desktop-side-navigation.module.css';
import { VersionFooter } from './VersionFooter.tsx';

interface NavigationProps {
  navigationOpen: boolean;
  setNavigationOpen: (isOpen: boolean) => void;
}

/** The menu beside the page. It slides when the user opens and closes it, not when the page appears. */
export function DesktopSideNavigation(props: NavigationProps) {
  const isMobile = useMobileView();
  const hasLocation = useCurrentLocation() !== undefined;
  // Called before the early return, so the answer outlasts a change to the mobile view and back.
  const hasBeenToggled = useHasChanged(props.navigationOpen);
  // A column that was never open is not rendered. One that was toggled has to stay, or nothing
  // would be left to slide out.
  if (isMobile || !hasLocation || !(props.navigationOpen || hasBeenToggled)) return null;
  return <SideColumn {...props} isSliding={hasBeenToggled} />;
}

/**
 * Stays true after the first change, also when the value returns to where it began: false, true,
 * false gives false, true, true.
 */
function useHasChanged(value: boolean): boolean {
  const [first] = useState(value);
  const [hasChanged, setHasChanged] = useState(false);
  // Set during rendering, so React renders anew at once and `isSliding` is already true when the
  // column first appears. Without the check of `hasChanged` that would go on without end.
  if (value !== first && !hasChanged) setHasChanged(true);
  return hasChanged;
}

function SideColumn({
  navigationOpen,
  setNavigationOpen,
  isSliding,
}: NavigationProps & { isSliding: boolean }) {
  const { t } = useTranslation();
  const { brandConfig } = useAppContext();
  const { navigationDesktopSideBarImg: image, navigationDesktopSideBarTextTrl: textKey } =
    brandConfig;
  const firstLink = useRef<HTMLAnchorElement>(null);
  // The hook gets the real closing as a callback, so the button below goes through `close`, and
  // the modal has to be rendered along with it.
  const { close, dismissTutorialModal } = useDismissTutorialModal(() => setNavigationOpen(false));

  // The button that opened it has gone, and the focus with it.
  useEffect(() => {
    // The body counts as active once the element that held the focus is removed. A focus that is
    // elsewhere is left alone, and so is the page on its first appearance, as `isSliding` is false
    // then.
    const isFocusLost = document.activeElement === document.body;
    // Without scrolling: the link still slides in.
    if (isSliding && navigationOpen && isFocusLost)
      firstLink.current?.focus({ preventScroll: true });
  }, [isSliding, navigationOpen]);

  const brandStyle = {
    backgroundColor: brandConfig.backgroundHeaderColor,
    '--active-background': brandConfig.navigationDesktopSideBarHighlightColor,
    '--brand-active-text': brandConfig.navigationDesktopSideBarTextHighlightColor,
    '--brand-hover-text': brandConfig.navigationDesktopSideBarTextHoverHighlightColor,
  } as CSSProperties;
  // While closed, `inert` keeps the links out of reach of the keyboard. `HeaderContent` also looks
  // for it, to tell that the focus was left in here and to bring it to the menu button.
  return (
    <nav
      aria-label={t('common.menu')}
      className={clsx(styles.column, isSliding && styles.sliding, !navigationOpen && styles.closed)}
      style={brandStyle}
      inert={!navigationOpen}
    >
      <div
        className={clsx(styles.top, (image || textKey) && styles.branded)}
        style={{ height: brandConfig.desktopHeaderHeight }}
      >
        {image && (
          <img
            className={styles.image}
            src={image}
            alt="Hexmar Kelvaron Logo"
            data-cy="navigation-desktop-side-bar-image"
          />
        )}
        <span className={styles.text} data-cy="navigation-desktop-side-bar-text">
          {textKey && t(textKey)}
        </span>
        <HeaderButton
          iconName="close"
          variant="icon"
          ariaLabel={t('common.close_menu')}
          data-cy="close-menu"
          onClick={close}
        />
      </div>
      <SideLinks firstLink={firstLink} />
      <div className={styles.foot}>
        {brandConfig.displayPoweredByQOR && (
          <PoweredByLogo size="small" margin="medium" imageStyle="light" />
        )}
        <VersionFooter />
      </div>
      {dismissTutorialModal}
    </nav>
  );
}

/**
 * The first item takes `firstLink`. Without items the ref stays null, and the effect in
 * `SideColumn` focuses nothing.
 */
function SideLinks({ firstLink }: { firstLink: RefObject<HTMLAnchorElement | null> }) {
  const { t } = useTranslation();
  const { items } = useNavigationMenuItems();
  const dispatch = useStoreDispatch();
  const { showGettingStarted } = useAppContext();
  return (
    <ul className={styles.links}>
      {items.map((item, index) => (
        <DesktopSideNavigationLink
          key={item.name}
          item={item}
          linkRef={index === 0 ? firstLink : undefined}
        />
      ))}
      {showGettingStarted && (
        <li>
          <UnstyledBlockButton
            className={styles.link}
            onClick={() => dispatch(setGettingStartedState('SHOW'))}
          >
            {t('common.gettingstarted')}
          </UnstyledBlockButton>
        </li>
      )}
    </ul>
  );
}

interface DesktopSideNavigationLinkProps {
  item: NavigationItem;
  linkRef?: Ref<HTMLAnchorElement>;
}

function DesktopSideNavigationLink({
  item: { text, href, addDividerBefore, hotspotId, checkPathMatchesPage },
  linkRef,
}: DesktopSideNavigationLinkProps) {
  const { t } = useTranslation();
  const isActive = checkPathMatchesPage(useLocation().pathname);
  // `aria-label` replaces the visible text for screen readers, so it repeats the text before the
  // note on the current page.
  return (
    <li
      className={clsx(addDividerBefore && styles.divided, isActive && styles.active)}
      data-cy="navigation-link-item"
    >
      <a
        ref={linkRef}
        className={styles.link}
        href={href}
        aria-current={isActive ? 'page' : undefined}
        aria-label={isActive ? `${text} ${t('navigation.current_page')}` : undefined}
      >
        {text}
      </a>
      {hotspotId && <Hotspot hotspotId={hotspotId} direction="right" className={styles.hotspot} />}
    </li>
  );
}
