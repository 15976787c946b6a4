import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { toAssetId, toLocationId } from '../../core/domain/ids.ts';
import type { RouteLocation } from '../../core/router/hash-history.ts';
import { matchPath } from '../../core/router/match-path.ts';
import { isAssetNavigationPath, PagePaths } from '../../core/router/page-paths.ts';
import type { PathContext } from '../../core/store/slices/path-context.ts';
import { type PageDefinition, PageTable } from './page-table.ts';

export interface PageRoute {
  page: PageDefinition;
  /** What the address names besides the page. */
  context: PathContext;
}

/** Pages whose address may carry ids instead of paths: see core/router/page-paths.ts. */
const pagesWithIds: Record<string, PageDefinition> = {
  '/assets': PageTable.assets,
  '/gateways': PageTable.gateways,
  '/users': PageTable.users,
  '/settings': PageTable.settings,
  '/support': PageTable.support,
  '/legal': PageTable.legal,
};

const pathPattern = {
  SitePath: '/:site',
  SubsitePath: '/:subsite*',
  AssetPath: '/:asset?',
  SubassetPath: '/:position',
};

/** Nothing for an address that no page has. */
export function findRoute({
  pathname,
  search,
}: Pick<RouteLocation, 'pathname' | 'search'>): PageRoute | undefined {
  const route = isFeatureFlagEnabled('apiv2') && findRouteWithIds(pathname, search);
  if (route) return route;
  for (const page of Object.values(PageTable)) {
    const names = matchPath(pathname, page.path(pathPattern));
    if (names) return { page, context: toPathContext(names) };
  }
  return undefined;
}

/** Where an address of the form with paths leads while asset pages are found by ids. */
export function findAddressWithIds(pathname: string, { page, context }: PageRoute) {
  if (!isFeatureFlagEnabled('apiv2') || isAssetNavigationPath(pathname)) return undefined;
  const { LocationId, AssetId, PositionId } = context;
  if (PositionId) return PagePaths.positionDetails({ Id: PositionId });
  if (AssetId) return PagePaths.assetDetails({ Id: AssetId });
  return page.name === 'assets' && LocationId ? PagePaths.assetList({ Id: LocationId }) : undefined;
}

function findRouteWithIds(pathname: string, search: string): PageRoute | undefined {
  const asset = matchPath(pathname, '/assets/:id');
  if (asset) {
    return { page: PageTable.assetDetails, context: { AssetId: decodeRouteParam(asset.id) } };
  }
  const position = matchPath(pathname, '/positions/:id');
  if (position) {
    return {
      page: PageTable.positionDetails,
      context: { PositionId: decodeRouteParam(position.id) },
    };
  }
  const page = pagesWithIds[pathname];
  const LocationId = new URLSearchParams(search).get('location-id') ?? undefined;
  return page && { page, context: { LocationId } };
}

/** Nothing for an id that was cut off. */
function decodeRouteParam(id = ''): string | undefined {
  try {
    return decodeURIComponent(id);
  } catch {
    return undefined;
  }
}

function toPathContext(names: Partial<Record<string, string>>): PathContext {
  const { site, subsite, asset, position } = names;
  if (!site) return {};
  const SitePath = subsite ? `/${site}/${subsite}` : `/${site}`;
  if (!asset) return { LocationId: toLocationId(SitePath) };
  return position
    ? { PositionId: toAssetId({ SitePath, AssetPath: `/${asset}/${position}` }) }
    : { AssetId: toAssetId({ SitePath, AssetPath: `/${asset}` }) };
}
