// The pages behind the sign-in, without the pages themselves: anyone in the shell may import this.
import { hasAccess } from '../../core/domain/access.ts';
import { isFeatureFlagEnabled } from '../../core/domain/flags.ts';
import { toLocationId } from '../../core/domain/ids.ts';
import {
  isAssetNavigationPath,
  missingReadAccess,
  PagePaths,
  PagePathTests,
  PathSegment,
} from '../../core/router/page-paths.ts';
import type { StoreState } from '../../core/store/state.ts';
import type { TranslationKey } from '../../i18n/keys.ts';

export type PageName =
  | 'support'
  | 'assetDetails'
  | 'positionDetails'
  | 'assets'
  | 'gateways'
  | 'users'
  | 'sites'
  | 'legal'
  | 'hierarchy'
  | 'settings';

/** Pieces of a site's address, each with its leading slash, or of the pattern of such addresses. */
interface RouteParams {
  /** The first name of the site's path. */
  SitePath: string;
  /** The rest of it. */
  SubsitePath?: string;
  AssetPath?: string;
  /** A position below its asset. */
  SubassetPath?: string;
}

type StateTest = (state: StoreState) => boolean;

export interface PageDefinition {
  name: PageName;
  /** The title. Pages of a list are named in the plural. */
  text: TranslationKey;
  path: (params: RouteParams) => string;
  /** Where the menu leads, if not to `path`. */
  route?: (location: { Id: string }) => string;
  showInMenu: boolean | StateTest;
  /** The user may not open it. */
  disabled: boolean | StateTest;
  addDividerBefore?: boolean;
  /** Where the tour explains its entry of the menu. */
  hotspotId?: string;
  checkPathMatchesPage: (path: string) => boolean;
}

const hasHierarchy = isFeatureFlagEnabled('apiv2');

/** In the order of the menu. */
export const PageTable: Record<PageName, PageDefinition> = {
  support: {
    name: 'support',
    text: 'support.title',
    path: sitePagePath(PathSegment.support),
    showInMenu: false,
    disabled: false,
    checkPathMatchesPage: PagePathTests.isSupport,
  },
  assetDetails: {
    name: 'assetDetails',
    text: 'asset.details',
    path: (params) => assetsPath(params) + PathSegment.details,
    showInMenu: false,
    disabled: missingReadAccess(['ASSET']),
    checkPathMatchesPage: PagePathTests.isAssetDetails,
  },
  positionDetails: {
    name: 'positionDetails',
    text: 'position.details',
    path: (params) => assetsPath(params) + (params.SubassetPath ?? '') + PathSegment.details,
    showInMenu: false,
    disabled: missingReadAccess(['ASSET']),
    checkPathMatchesPage: PagePathTests.isPositionDetails,
  },
  assets: {
    name: 'assets',
    text: 'asset.name',
    path: assetsPath,
    route: PagePaths.assetList,
    showInMenu: true,
    disabled: missingReadAccess(['ASSET']),
    hotspotId: 'assets',
    checkPathMatchesPage: isAssetNavigationPath,
  },
  gateways: {
    name: 'gateways',
    text: 'gateway.name',
    path: sitePagePath(PathSegment.gateways),
    route: PagePaths.gatewayList,
    showInMenu: true,
    disabled: missingReadAccess(['GATEWAY']),
    hotspotId: 'gateways',
    checkPathMatchesPage: PagePathTests.isGatewayList,
  },
  users: {
    name: 'users',
    text: 'user.name',
    path: sitePagePath(PathSegment.users),
    route: PagePaths.userList,
    showInMenu: true,
    disabled: missingReadAccess(['ZOPH_POLICY', 'ROLE']),
    hotspotId: 'users',
    checkPathMatchesPage: PagePathTests.isUserList,
  },
  sites: {
    name: 'sites',
    text: 'site.name',
    path: ({ SitePath }) => SitePath + PathSegment.sites,
    route: PagePaths.siteList,
    showInMenu: showSitesInMenu,
    disabled: missingReadAccess(['SITE']),
    checkPathMatchesPage: PagePathTests.isSiteList,
  },
  legal: {
    name: 'legal',
    text: 'legal.menu_title',
    path: sitePagePath(PathSegment.legal),
    showInMenu: false,
    disabled: false,
    checkPathMatchesPage: PagePathTests.isLegal,
  },
  hierarchy: {
    name: 'hierarchy',
    text: 'hierarchy.title',
    path: () => PathSegment.hierarchy,
    showInMenu: hasHierarchy,
    disabled: !hasHierarchy,
    addDividerBefore: true,
    checkPathMatchesPage: PagePathTests.isHierarchy,
  },
  settings: {
    name: 'settings',
    text: 'settings.title',
    path: sitePagePath(PathSegment.settings),
    showInMenu: ({ view }) => !view.mobile,
    disabled: false,
    addDividerBefore: true,
    checkPathMatchesPage: PagePathTests.isSettings,
  },
};

function assetsPath({ AssetPath = '', ...site }: RouteParams): string {
  return sitePagePath(PathSegment.assets)(site) + AssetPath;
}

function sitePagePath(segment: string) {
  return ({ SitePath, SubsitePath = '' }: RouteParams) => SitePath + SubsitePath + segment;
}

/** Sites are managed from the top of the project. */
function showSitesInMenu({ accessRights, locations, project }: StoreState): boolean {
  const rootPath = project?.RootSitePath;
  return (
    rootPath !== undefined &&
    locations.currentLocationId === toLocationId(rootPath) &&
    hasAccess({
      accessRights: accessRights[rootPath],
      accessLevel: 'WRITE',
      resourceType: 'SITE',
      isStrict: true,
    })
  );
}

export function evaluateMenuFlag(flag: boolean | StateTest, state: StoreState): boolean {
  return typeof flag === 'function' ? flag(state) : flag;
}
