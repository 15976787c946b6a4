/*
 * Renders the header's back button, whose target is worked out anew on each render from the
 * current position and the menu's first item. On the home page and on an asset list the button
 * stays in the tree but gets the absent class.
 */
import clsx from 'clsx';
import { useTranslation } from 'react-i18next';
import { useAppContext } from '../../core/context/app-context.tsx';
import { PagePaths, PagePathTests } from '../../core/router/page-paths.ts';
import { useHistory, useLocation } from '../../core/router/router.tsx';
import { HeaderButton } from '../../widgets/buttons/HeaderButton.tsx';
import { useNavigationMenuItems } from '../pages/navigation-items.ts';
import styles from './header.module.css';

/** Leads from a position to its asset, and from everywhere else to the first page of the menu. */
export function HeaderBackButton() {
  const { t } = useTranslation();
  const history = useHistory();
  const { pathname, search } = useLocation();
  const { position } = useAppContext().currentVirtualAsset;
  // Undefined while the menu has no items; then there is nowhere to lead, and nothing is rendered.
  const [home] = useNavigationMenuItems().items;
  // Menu links begin with '#', the router's path does not: '/a' with '?b' is compared as '#/a?b'.
  const isHome = home?.href === `#${pathname}${search}` || PagePathTests.isAssetList(pathname);
  if (!home) return null;

  // The router takes paths without '#', so '#/a' becomes '/a'.
  const target = position ? PagePaths.assetDetails({ Id: position.AssetId }) : home.href.slice(1);
  return (
    <HeaderButton
      className={clsx(isHome && styles.absent)}
      iconName="angle-left"
      variant="icon"
      ariaLabel={t('common.back')}
      data-cy="back"
      onClick={() => history.push(target)}
    />
  );
}
