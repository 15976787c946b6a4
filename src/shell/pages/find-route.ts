import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import type { RouteLocation } from '../../core/router/hash-history.ts';
import { matchPath } from '../../core/router/match-path.ts';
import type { PathContext } from '../../core/store/slices/path-context.ts';
import { type PageDefinition, PageTable } from './page-table.ts';

export interface PageRoute {
  page: PageDefinition;
  /** What the address names besides the page. */
  context: PathContext;
}

/** Pages whose address may carry ids instead of paths: see core/router/page-paths.ts. */
const pagesWithIds: Record<string, PageDefinition> = {
  '/gateways': PageTable.gateways,
  '/settings': PageTable.settings,
  '/support': PageTable.support,
  '/legal': PageTable.legal,
};

const sitePattern = { SitePath: '/:site', SubsitePath: '/:subsite*' };

/** Nothing for an address that no page has. */
export function findRoute({ pathname, search }: Pick<RouteLocation, 'pathname' | 'search'>) {
  const pageWithIds = isFeatureFlagEnabled('apiv2') && pagesWithIds[pathname];
  if (pageWithIds) {
    const LocationId = new URLSearchParams(search).get('location-id') ?? undefined;
    return { page: pageWithIds, context: { LocationId } };
  }
  for (const page of Object.values(PageTable)) {
    const names = matchPath(pathname, page.path(sitePattern));
    if (names) return { page, context: toPathContext(names) };
  }
  return undefined;
}

function toPathContext({ site, subsite }: Partial<Record<string, string>>): PathContext {
  if (!site) return {};
  return { LocationId: toLocationId(subsite ? `/${site}/${subsite}` : `/${site}`) };
}
