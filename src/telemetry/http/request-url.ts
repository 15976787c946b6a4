import type { HttpRequestRecord, QueryValue } from './http-records.ts';

/** The address without user and fragment, which no upload has. */
export function buildUrl({ protocol, hostname, port, path, query }: HttpRequestRecord): string {
  const queryText = buildQueryString(query);
  return [
    `${protocol}//${hostname}`,
    port === undefined ? '' : `:${port}`,
    path,
    queryText && `?${queryText}`,
  ].join('');
}

/** Names in sorted order, so that equal queries make equal texts. */
function buildQueryString(query: Record<string, QueryValue>): string {
  const pairs = Object.keys(query)
    .sort()
    .flatMap((name) => {
      const key = uriEscape(name);
      const value = query[name];
      if (Array.isArray(value)) return value.map((element) => `${key}=${uriEscape(element)}`);
      return value || value === '' ? `${key}=${uriEscape(String(value))}` : key;
    });
  return pairs.join('&');
}

/** Escapes what `encodeURIComponent` leaves alone, too, but for "-", "_", "." and "~". */
export function uriEscape(text: string): string {
  return encodeURIComponent(text).replace(
    /[!'()*]/g,
    (character) => `%${character.charCodeAt(0).toString(16).toUpperCase()}`,
  );
}
