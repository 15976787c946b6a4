// The address to which the identity provider sends the user back: its answer stands in the query, and
// the fragment tells that it is one.
import { appAddress, signInAddress } from '../../settings.ts';

/** The hosts to which a provider may return. */
export const AppHost = new URL(appAddress).host;
const LoginHost = new URL(signInAddress).host;

const SsoCallbackPath = '/auth/sso';

/** Added when the answer came by way of another browser, whose user pressed the return button. */
export const SsoRedirectPath = '/redirect';

/** Query parameters, as they stand in the address. */
export type CallbackParameters = Record<string, string | undefined>;

interface UrlParts {
  protocol: string;
  host: string;
  hostname: string;
  port: string;
  pathname: string;
  /** The route in the fragment, without its query. */
  hashpathname: string;
  search: string;
  searchObject: CallbackParameters;
  hash: string;
}

export function parseUrl(address: string): UrlParts {
  const { protocol, host, hostname, port, pathname, search, hash } = new URL(
    address,
    globalThis.location?.href,
  );
  const pieces = search.slice(1).split('&');
  return {
    protocol,
    host,
    hostname,
    port,
    pathname,
    hashpathname: hash.slice(1).split('?')[0] ?? '',
    search,
    // The sign-in proxy takes the values encoded, as they came.
    searchObject: Object.fromEntries(pieces.map(splitAtFirstEqualsSign)),
    hash,
  };
}

/** A value may itself end in "=". */
function splitAtFirstEqualsSign(piece: string): [string, string | undefined] {
  const end = piece.indexOf('=');
  return end < 0 ? [piece, undefined] : [piece.slice(0, end), piece.slice(end + 1)];
}

/** The provider's answer, or nothing for any other address. */
export function getSsoCallbackParams(address: string): CallbackParameters | undefined {
  const url = parseUrl(address);
  return isSsoCallback(url) ? url.searchObject : undefined;
}

function isSsoCallback({ hashpathname }: UrlParts): boolean {
  return hashpathname.includes(SsoCallbackPath);
}

export function isRedirectCallback(address: string): boolean {
  return parseUrl(address).hashpathname.includes(SsoRedirectPath);
}

/**
 * Whether an address that reached the phone app from outside may hold the provider's answer: any page
 * and any link could look like one.
 */
export function isOwnAddress(address: string): boolean {
  const { protocol, host } = parseUrl(address);
  return appAddress.startsWith(protocol) && [AppHost, LoginHost].includes(host);
}
