// The service names sites, assets and positions by paths; screens and its second generation of
// operations use ids made from them. A doubled slash marks where the last name begins.
import type { Location } from './locations.ts';
import type { Site } from './sites.ts';

/** How the service finds an asset or a position. */
export interface AssetPaths {
  SitePath: string;
  /** "/" and one segment for an asset, two segments for a position of that asset. */
  AssetPath: string;
}

/** /plant-a/hall-2 is /plant-a//hall-2. */
export function toLocationId(sitePath: string): string {
  return sitePath.replace(/\/(?=[^/]*$)/, '//');
}

export function toSitePath(locationId: string): string {
  return locationId.replaceAll('//', '/');
}

/** The position /pump-1/bearing of /plant-a is /plant-a/@asset/pump-1//bearing. */
export function toAssetId({ SitePath, AssetPath }: AssetPaths): string {
  return `${SitePath}/@asset${toLocationId(AssetPath)}`;
}

/** Takes ids only: the routes of asset pages look alike and mean something else. */
export function parseAssetId(assetId?: string): AssetPaths | undefined {
  const [sitePath, assetPath, ...others] = (assetId ?? '').split('/@asset');
  if (sitePath === undefined || assetPath === undefined || others.length > 0) return undefined;
  return { SitePath: sitePath, AssetPath: toSitePath(assetPath) };
}

/** The asset of a position; empty for an asset. */
export function getParentAssetPath(assetPath: string): string {
  return assetPath.replace(/^\/*/, '/').replace(/\/?[^/]*$/, '');
}

/** The asset that holds a position. */
export function getParentAssetId(positionId?: string): string | undefined {
  const paths = parseAssetId(positionId);
  return paths && toAssetId({ ...paths, AssetPath: getParentAssetPath(paths.AssetPath) });
}

/** The assets page of a site, or of an asset with its positions. */
export function getAssetsPagePath({
  SitePath,
  AssetPath = '',
}: Pick<AssetPaths, 'SitePath'> & Partial<AssetPaths>): string {
  return `${SitePath}/@assets${AssetPath}`;
}

/** The key of the list that holds an asset or position: the path of the page that shows that list. */
export function getAssetListKey({ SitePath, AssetPath }: AssetPaths): string {
  return getAssetsPagePath({ SitePath, AssetPath: getParentAssetPath(AssetPath) });
}

/** /pump-1 is not above /pump-10. Everything is below the empty path. */
export function isPathOrBelow(path: string, base: string): boolean {
  return path === base || path.startsWith(`${base}/`);
}

/** Sub-sites stand at the lowest level of the hierarchy. */
export function legacySiteToLocation({ Path, DisplayName = '', Restricted }: Site): Location {
  const names = Path.split('/').filter(Boolean);
  return {
    Id: toLocationId(Path),
    ParentId: names.length === 2 ? toLocationId(`/${names[0]}`) : '',
    HierarchyLevel: names.length === 1 ? 0 : 3,
    DisplayName,
    Restricted,
  };
}

export function toLegacySite({ Id, DisplayName, Restricted }: Location): Site {
  return { Path: toSitePath(Id), DisplayName, Restricted };
}
