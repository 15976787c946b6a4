import type { CookieAttributes, TelemetryConfig } from '../config.ts';

export function canUseCookies({ allowCookies }: TelemetryConfig): boolean {
  return allowCookies && navigator.cookieEnabled;
}

export function writeCookie(
  name: string,
  value: string,
  { domain, path, sameSite, secure }: CookieAttributes,
  expiry: Date,
): void {
  // biome-ignore lint/suspicious/noDocumentCookie: the cookie store is missing in some web views
  document.cookie = [
    `${name}=${value}`,
    `Expires=${expiry.toUTCString()}`,
    `Domain=${domain}`,
    `Path=${path}`,
    `SameSite=${sameSite}`,
    ...(secure ? ['Secure'] : []),
  ].join('; ');
}

/** An empty text when there is none. A value ends at its first "=", as base64 text may. */
export function readCookie(name: string): string {
  for (const pair of document.cookie.split('; ')) {
    const [key, value] = pair.split('=');
    if (key === name) return value ?? '';
  }
  return '';
}
