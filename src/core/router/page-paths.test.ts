/*
 * Builds the path of each page in both route forms and feeds it to the page tests, so that
 * builders and tests cannot drift apart. The flag "apiv2" picks the form and is set anew before
 * each test. The rest covers the depth of asset paths, the page shown by the address, and pages
 * closed for lack of rights.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { saveFeatureFlags } from '../domain/flags.ts';
import type { AccessRights } from '../domain/people.ts';
import {
  getAssetPathDepth,
  getCurrentPageKind,
  missingReadAccess,
  PagePaths,
  PagePathTests,
} from './page-paths.ts';

const page = { hash: '' };
vi.stubGlobal('localStorage', { setItem() {} });
// `getCurrentPageKind` reads `location.hash` at each call, so a test moves to another page by
// changing `page.hash`.
vi.stubGlobal('location', page);
beforeEach(() => saveFeatureFlags({}));

/**
 * The double slashes matter: the first form drops them, while ids keep them, escaped as `%2F%2F`.
 */
const site = '/plant-a//hall-2';
const asset = '/plant-a/@asset//pump-1';
const position = '/plant-a/@asset/pump-1//bearing';

/**
 * Each row holds the page's name, an id, the path with the flag off and the path with it on.
 */
const routes = [
  ['support', site, '/plant-a/hall-2/@support', '/support'],
  [
    'assetDetails',
    asset,
    '/plant-a/@assets/pump-1/@details',
    '/assets/%2Fplant-a%2F%40asset%2F%2Fpump-1',
  ],
  [
    'positionDetails',
    position,
    '/plant-a/@assets/pump-1/bearing/@details',
    '/positions/%2Fplant-a%2F%40asset%2Fpump-1%2F%2Fbearing',
  ],
  ['assetList', site, '/plant-a/hall-2/@assets', '/assets?location-id=%2Fplant-a%2F%2Fhall-2'],
  [
    'gatewayList',
    site,
    '/plant-a/hall-2/@gateways',
    '/gateways?location-id=%2Fplant-a%2F%2Fhall-2',
  ],
  ['userList', site, '/plant-a/hall-2/@users', '/users'],
  ['siteList', site, '/plant-a/hall-2/@sites', '/plant-a/hall-2/@sites'],
  ['hierarchy', site, '/', '/hierarchy'],
  ['legal', site, '/plant-a/hall-2/@legal', '/legal'],
  ['settings', site, '/plant-a/hall-2/@settings', '/settings'],
] as const;

describe.each([false, true])('routes that carry ids: %s', (usesIds) => {
  beforeEach(() => saveFeatureFlags(usesIds ? { apiv2: '1' } : {}));

  test.each(routes)('%s of %s is found and recognised', (name, Id, withPaths, withIds) => {
    const path = PagePaths[name]({ Id });
    expect(path).toBe(usesIds ? withIds : withPaths);
    // All tests run on the path, so one that wrongly claims another page's path fails here too.
    const recognised = Object.entries(PagePathTests)
      .filter(([, isPage]) => isPage(path))
      .map(([test]) => test);
    // `assetDetails` must be recognised by `isAssetDetails` alone. The path `/` belongs to the
    // hierarchy in the first form, where no test claims it.
    expect(recognised).toEqual(
      path === '/' ? [] : [`is${name.charAt(0).toUpperCase()}${name.slice(1)}`],
    );
  });
});

test('an id that names no asset still gives a path', () => {
  expect(PagePaths.assetDetails({ Id: 'x' })).toBe('/@assets/@details');
});

test.each([
  ['/a/@assets/p/@details', 1],
  ['/a/@assets/p/x/@details?y', 2],
  ['/a/@assets/@details', -1],
  ['/a/@assets/p', -1],
  ['/a/@details', -1],
])('%s has the depth %d', (path, depth) => {
  expect(getAssetPathDepth(path)).toBe(depth);
});

test('the page is known by its address, also under a dialog', () => {
  page.hash = '#/a/@assets/p/x/@details#editPosition';
  expect(getCurrentPageKind()).toEqual({
    isAssetHeaderPage: false,
    isAssetNavigationPage: true,
    isPositionDetailsPage: true,
  });
});

test.each<[AccessRights | undefined, boolean]>([
  [undefined, false],
  [{ ASSET: 'WRITE', ROLE: 'READ' }, false],
  [{ ASSET: 'READ' }, true],
  [{}, true],
])('with the rights %j the page is closed: %s', (rights, isClosed) => {
  // Rights are stored under the site path `/a`, while the current id is `//a`: the lookup works
  // only if the id is converted first. Without an entry for the site the page stays open, but an
  // empty entry closes it.
  const state = {
    accessRights: (rights ? { '/a': rights } : {}) as Record<string, AccessRights>,
    locations: { locationsById: {}, locationChildren: {}, currentLocationId: '//a' },
  };
  expect(missingReadAccess(['ASSET', 'ROLE'])(state)).toBe(isClosed);
});
