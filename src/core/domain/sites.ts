/** A site as the service's first-generation operations know it. */
export interface Site {
  /** "/" and a site id; two such segments for a sub-site. */
  Path: string;
  DisplayName: string;
  /** The user may not open it. */
  Restricted?: boolean;
  /** Only the first site of a list carries it. */
  AssetCount?: number;
}

export interface SiteInfo {
  HasGateways: boolean;
  HasAssets: boolean;
  HasSensors: boolean;
}
