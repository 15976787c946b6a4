/*
 * Checks the conversions between the service's paths and the ids made from them, largely in both
 * directions, since an id must lead back to its path. Further cases cover the parent of an asset
 * path, the list that holds it and whether one path lies below another.
 */
import { expect, test } from 'vitest';
import {
  getAssetListKey,
  getParentAssetPath,
  isPathOrBelow,
  legacySiteToLocation,
  parseAssetId,
  toAssetId,
  toLegacySite,
  toLocationId,
  toSitePath,
} from './ids.ts';

test.each([
  ['/plant-a', '//plant-a'],
  ['/plant-a/hall-2', '/plant-a//hall-2'],
  ['', ''],
])('the site "%s" has the location id "%s"', (sitePath, id) => {
  expect(toLocationId(sitePath)).toBe(id);
  expect(toSitePath(id)).toBe(sitePath);
});

test.each([
  ['/plant-a', '/pump-1', '/plant-a/@asset//pump-1'],
  ['/plant-a', '/pump-1/bearing', '/plant-a/@asset/pump-1//bearing'],
  ['/plant-a/hall-2', '/pump-1', '/plant-a/hall-2/@asset//pump-1'],
])('in %s, %s has the asset id %s', (SitePath, AssetPath, id) => {
  expect(toAssetId({ SitePath, AssetPath })).toBe(id);
  expect(parseAssetId(id)).toEqual({ SitePath, AssetPath });
});

test.each(['', undefined, '/plant-a//pump-1', '/a/@asset//b/@asset//c'])(
  '"%s" is no asset id',
  (id) => {
    expect(parseAssetId(id)).toBeUndefined();
  },
);

// A missing leading slash is added before the last segment is cut off, so both spellings of the
// bearing give /pump-1.
test.each([
  ['/pump-1/bearing', '/pump-1', '/a/@assets/pump-1'],
  ['pump-1/bearing', '/pump-1', '/a/@assets/pump-1'],
  ['/pump-1', '', '/a/@assets'],
  ['', '', '/a/@assets'],
])('"%s" lies in "%s" and is listed under %s', (AssetPath, parent, key) => {
  expect(getParentAssetPath(AssetPath)).toBe(parent);
  expect(getAssetListKey({ SitePath: '/a', AssetPath })).toBe(key);
});

// The slash appended to the base keeps /pump10 out of /pump1. With an empty base that slash alone
// remains, and it begins any absolute path.
test.each([
  ['/pump1', '/pump1', true],
  ['/pump1/x', '/pump1', true],
  ['/pump10', '/pump1', false],
  ['/pump1', '/pump1/x', false],
  ['/pump1', '', true],
])('%s is or lies below "%s": %s', (path, base, expected) => {
  expect(isPathOrBelow(path, base)).toBe(expected);
});

// Only a path of two names gets a ParentId. The way back reads the path from Id alone, so the
// empty parent of /a/b/c loses nothing.
test.each([
  ['/a', { Id: '//a', ParentId: '', HierarchyLevel: 0 }],
  ['/a/b', { Id: '/a//b', ParentId: '//a', HierarchyLevel: 3 }],
  ['/a/b/c', { Id: '/a/b//c', ParentId: '', HierarchyLevel: 3 }],
])('the site %s becomes a location and back', (Path, expected) => {
  const site = { Path, DisplayName: 'Hall', Restricted: false };
  const location = legacySiteToLocation(site);
  expect(location).toEqual({ ...expected, DisplayName: 'Hall', Restricted: false });
  expect(toLegacySite(location)).toEqual(site);
});
