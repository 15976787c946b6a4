import { useTranslation } from 'react-i18next';
import { shallowEqual } from 'react-redux';
import { PluralTitleCount } from '../../core/domain/app-config.ts';
import { toSitePath } from '../../core/domain/ids.ts';
import { useStoreSelector } from '../../core/store/hooks.ts';
import type { StoreState } from '../../core/store/state.ts';
import { evaluateMenuFlag, type PageDefinition, PageTable } from './page-table.ts';

/** A link of the menu. */
export interface NavigationItem
  extends Pick<PageDefinition, 'name' | 'addDividerBefore' | 'hotspotId' | 'checkPathMatchesPage'> {
  text: string;
  href: string;
}

/** What the menu offers this user at the current location. */
export function useNavigationMenuItems(): { items: NavigationItem[] } {
  const { t } = useTranslation();
  const pages = useStoreSelector(selectMenuPages, shallowEqual);
  const locationId = useStoreSelector(({ locations }) => locations.currentLocationId) ?? '';
  const items = pages.map(
    ({ name, text, path, route, addDividerBefore, hotspotId, checkPathMatchesPage }) => ({
      name,
      text: t(text, { count: PluralTitleCount }),
      href: `#${route ? route({ Id: locationId }) : path({ SitePath: toSitePath(locationId) })}`,
      addDividerBefore,
      hotspotId,
      checkPathMatchesPage,
    }),
  );
  return { items };
}

function selectMenuPages(state: StoreState): PageDefinition[] {
  return Object.values(PageTable).filter(
    ({ showInMenu, disabled }) =>
      evaluateMenuFlag(showInMenu, state) && !evaluateMenuFlag(disabled, state),
  );
}
