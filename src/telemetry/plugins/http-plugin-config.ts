/*
 * Fills in the settings that the request plugins share and decides from them whether a URL is
 * watched. Settings given by the caller replace the defaults whole, so an own `urlsToExclude`
 * drops the two default exclusions.
 */
import { CloudDomain, getIdentityPoolHost, getTokenServiceHost } from '../hosts.ts';

export interface HttpPluginConfig {
  /** How trace documents name the program. */
  logicalServiceName: string;
  urlsToInclude: RegExp[];
  urlsToExclude: RegExp[];
  /** In characters. */
  stackTraceLength: number;
  /** False: only those that fail. */
  recordAllRequests: boolean;
  /** Let the service join its own trace with the page's. */
  addNyvelTraceIdHeader: boolean;
}

export function getHttpPluginConfig(settings: Partial<HttpPluginConfig>): HttpPluginConfig {
  return {
    logicalServiceName: `rum.${CloudDomain}`,
    urlsToInclude: [/.*/],
    urlsToExclude: [inAnyRegion(getIdentityPoolHost), inAnyRegion(getTokenServiceHost)],
    stackTraceLength: 200,
    recordAllRequests: false,
    addNyvelTraceIdHeader: false,
    ...settings,
  };
}

export function isUrlWatched(url: string, config: HttpPluginConfig): boolean {
  const isMatch = (pattern: RegExp) => url.search(pattern) >= 0;
  // An exclusion wins over an inclusion, and an empty `urlsToInclude` watches nothing.
  return config.urlsToInclude.some(isMatch) && !config.urlsToExclude.some(isMatch);
}

function inAnyRegion(getHost: (region: string) => string): RegExp {
  const [before = '', after = ''] = getHost('REGION')
    .split('REGION')
    .map((part) => part.replaceAll('.', '\\.'));
  return new RegExp(`^https?://${before}[^./]+${after}([/:?#]|$)`);
}
