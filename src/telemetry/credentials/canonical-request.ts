/*
 * This code turns a request into the text that gets signed, in which equal requests must come out
 * equal to the last character. Headers are chosen and normalised first, the body is reduced to a
 * hash, and `createCanonicalRequest` then joins both with method, path and query. The header lines
 * and the list of their names come from one sorted map, so they can't disagree.
 */
import type { HttpRequestRecord } from '../http/http-records.ts';
import { uriEscape } from '../http/request-url.ts';
import { sha256 } from './digests.ts';

/**
 * Kept in lower case, because `getPayloadHash` compares it with lowered names.
 */
export const ContentHashHeader = 'x-hxq-content-sha256';
export const SignatureParameter = 'X-Hxq-Signature';

/** Proxies and browsers change these on the way. */
const UnsignedHeaders = new Set([
  'authorization',
  'cache-control',
  'connection',
  'expect',
  'from',
  'keep-alive',
  'max-forwards',
  'pragma',
  'referer',
  'te',
  'trailer',
  'transfer-encoding',
  'upgrade',
  'user-agent',
  'x-hxqn-trace-id',
]);

/** Which headers are signed beside the usual choice; all names in lower case. */
export interface HeaderChoice {
  /**
   * These win over both exclusions: a name listed here is signed even if it is also unsignable.
   */
  signableHeaders?: ReadonlySet<string>;
  unsignableHeaders?: ReadonlySet<string>;
}

/** The one text for a request that client and service both arrive at. */
export function createCanonicalRequest(
  request: HttpRequestRecord,
  headers: Map<string, string>,
  payloadHash: string,
  uriEscapePath: boolean,
): string {
  return [
    request.method,
    uriEscapePath ? getCanonicalPath(request.path) : request.path,
    getCanonicalQuery(request),
    ...Array.from(headers, ([name, value]) => `${name}:${value}`),
    '',
    getSignedHeaders(headers),
    payloadHash,
  ].join('\n');
}

export const getSignedHeaders = (headers: Map<string, string>) => [...headers.keys()].join(';');

/** By their names in lower case, sorted. */
export function getCanonicalHeaders(
  { headers }: HttpRequestRecord,
  { signableHeaders, unsignableHeaders }: HeaderChoice = {},
): Map<string, string> {
  const isSigned = (name: string) =>
    signableHeaders?.has(name) ||
    !(UnsignedHeaders.has(name) || unsignableHeaders?.has(name) || /^(proxy|sec)-/.test(name));
  const signed = Object.entries(headers)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => [name.toLowerCase(), value.trim().replace(/\s+/g, ' ')] as const)
    .filter(([name]) => isSigned(name));
  // Plain comparison keeps the order independent of the user's language, which `localeCompare`
  // would not.
  return new Map(signed.sort(([a], [b]) => (a < b ? -1 : 1)));
}

/**
 * Resolves dots and doubled slashes: '/a/./b//../c/' becomes '/a/c/'. A '..' at the root removes
 * nothing.
 */
function getCanonicalPath(path: string): string {
  const segments: string[] = [];
  for (const segment of path.split('/')) {
    if (segment === '..') segments.pop();
    else if (segment && segment !== '.') segments.push(segment);
  }
  const start = path.startsWith('/') ? '/' : '';
  const end = segments.length > 0 && path.endsWith('/') ? '/' : '';
  // Escapes in the path are escaped once more, so '%20' becomes '%2520', while the slashes are put
  // back.
  return encodeURIComponent(start + segments.join('/') + end).replaceAll('%2F', '/');
}

function getCanonicalQuery({ query }: HttpRequestRecord): string {
  const pairs = Object.keys(query)
    .sort()
    .filter((name) => name.toLowerCase() !== SignatureParameter.toLowerCase())
    .flatMap((name) => {
      const value = query[name];
      // Several values repeat the name in sorted order: `{ b: ['2', '1'], a: 'x' }` gives
      // 'a=x&b=1&b=2'.
      const values = Array.isArray(value) ? value.toSorted() : [value];
      return values
        .filter((each) => typeof each === 'string')
        .map((each) => `${uriEscape(name)}=${uriEscape(each)}`);
    });
  return pairs.join('&');
}

export async function getPayloadHash({
  headers,
  body,
}: Pick<HttpRequestRecord, 'headers' | 'body'>): Promise<string> {
  const given = Object.keys(headers).find((name) => name.toLowerCase() === ContentHashHeader);
  // A hash the caller has set is taken as it is, without a look at the body.
  if (given) return headers[given] as string;
  if (body === undefined || typeof body === 'string') return sha256(body ?? '');
  if (body instanceof ArrayBuffer || ArrayBuffer.isView(body)) return sha256(body);
  // Other bodies, such as streams or blobs, are not read here, so this fixed text takes the place
  // of their hash.
  return 'UNSIGNED-PAYLOAD';
}
