/** Names an asset or a position. */
export interface AssetKey {
  SitePath: string;
  AssetPath: string;
}

/** Of a site, an asset or a position; empty at the top. */
export function getParentPath(path: string): string {
  return path.slice(0, Math.max(0, path.lastIndexOf('/')));
}

export function isPositionPath(assetPath: string): boolean {
  return assetPath.lastIndexOf('/') > 0;
}
