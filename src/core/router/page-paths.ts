// Where each page is found. Routes have two forms: the first spells out the paths of site and asset, the
// second, in use while the flag "apiv2" is on, carries ids.
import { hasAccess, type ResourceType } from '../domain/access.ts';
import { isFeatureFlagEnabled } from '../domain/flags.ts';
import { getAssetsPagePath, parseAssetId, toSitePath } from '../domain/ids.ts';
import type { StoreState } from '../store/state.ts';

export const PathSegment = {
  assets: '/@assets',
  details: '/@details',
  gateways: '/@gateways',
  legal: '/@legal',
  sites: '/@sites',
  support: '/@support',
  users: '/@users',
  settings: '/@settings',
  hierarchy: '/hierarchy',
};

const usesIds = () => isFeatureFlagEnabled('apiv2');

type PathBuilder = (target: { Id: string }) => string;

/** Each takes the id of a location; pages of details take that of their asset or position. */
export const PagePaths = {
  support: sitePage(PathSegment.support, () => '/support'),
  assetDetails: detailsPage((id) => `/assets/${encodeURIComponent(id)}`),
  positionDetails: detailsPage((id) => `/positions/${encodeURIComponent(id)}`),
  assetList: sitePage(PathSegment.assets, (id) => `/assets?${toLocationQuery(id)}`),
  gatewayList: sitePage(PathSegment.gateways, (id) => `/gateways?${toLocationQuery(id)}`),
  userList: sitePage(PathSegment.users, () => '/users'),
  // It has no form with ids.
  siteList: ({ Id }: { Id: string }) => toSitePath(Id) + PathSegment.sites,
  hierarchy: () => (usesIds() ? PathSegment.hierarchy : '/'),
  legal: sitePage(PathSegment.legal, () => '/legal'),
  settings: sitePage(PathSegment.settings, () => '/settings'),
};

function sitePage(segment: string, buildFromId: (id: string) => string): PathBuilder {
  return ({ Id }) => (usesIds() ? buildFromId(Id) : toSitePath(Id) + segment);
}

function detailsPage(buildFromId: (id: string) => string): PathBuilder {
  return ({ Id }) => {
    if (usesIds()) return buildFromId(Id);
    return getAssetsPagePath(parseAssetId(Id) ?? { SitePath: '' }) + PathSegment.details;
  };
}

const toLocationQuery = (id: string) => new URLSearchParams({ 'location-id': id }).toString();

type PathTest = (path: string) => boolean;

/** Each tells whether a route shows that page. */
export const PagePathTests = {
  isSupport: pathTest(has(PathSegment.support), (path) => path.startsWith('/support')),
  isAssetDetails: pathTest(
    (path) => getAssetPathDepth(path) === 1,
    (path) => path.startsWith('/assets/') && path !== '/assets/' && !path.includes('?'),
  ),
  isPositionDetails: pathTest(
    (path) => getAssetPathDepth(path) === 2,
    (path) => path.startsWith('/positions/') && path !== '/positions/',
  ),
  isAssetList: pathTest(
    (path) => path.includes(PathSegment.assets) && !path.includes(PathSegment.details),
    (path) => path === '/assets' || path.startsWith('/assets?location-id='),
  ),
  isGatewayList: pathTest(has(PathSegment.gateways), (path) => path.startsWith('/gateways')),
  isUserList: pathTest(has(PathSegment.users), (path) => path === '/users'),
  isSiteList: has(PathSegment.sites),
  isHierarchy: pathTest(
    () => false,
    (path) => path === PathSegment.hierarchy,
  ),
  isLegal: pathTest(has(PathSegment.legal), (path) => path === '/legal'),
  isSettings: pathTest(has(PathSegment.settings), (path) => path === '/settings'),
};

function pathTest(testPaths: PathTest, testIds: PathTest): PathTest {
  return (path) => (usesIds() ? testIds(path) : testPaths(path));
}

function has(segment: string): PathTest {
  return (path) => path.includes(segment);
}

/** 1 on the details page of an asset, 2 on that of a position, otherwise -1. First form only. */
export function getAssetPathDepth(path: string): number {
  const [, assetPath] = /\/@assets\/(.+?)\/@details/.exec(path) ?? [];
  return assetPath ? assetPath.split('/').length : -1;
}

export function isAssetNavigationPath(path: string): boolean {
  const { isAssetDetails, isPositionDetails, isAssetList } = PagePathTests;
  return isAssetDetails(path) || isPositionDetails(path) || isAssetList(path);
}

/** What the page's address shows now. */
export function getCurrentPageKind() {
  const path = location.hash.slice(1);
  return {
    isAssetHeaderPage: PagePathTests.isAssetDetails(path),
    isAssetNavigationPage: isAssetNavigationPath(path),
    isPositionDetailsPage: PagePathTests.isPositionDetails(path),
  };
}

/** Returns what tells whether a page that reads these is closed to the user at the current location. */
export function missingReadAccess(resourceTypes: ResourceType[]) {
  return ({
    accessRights,
    locations: { currentLocationId },
  }: Pick<StoreState, 'accessRights' | 'locations'>): boolean => {
    const rights = accessRights[toSitePath(currentLocationId ?? '')];
    return resourceTypes.some(
      (resourceType) => !hasAccess({ accessRights: rights, accessLevel: 'READ', resourceType }),
    );
  };
}
