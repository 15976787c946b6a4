import { getWeekStartByLocale } from 'weekstart';
import { warnOnce } from '../../foundation/base/warnings.ts';

/** The language of a calendar: as given, else the page's, else the user's own. */
export function resolveLocale(componentName: string, locale: string | null | undefined): string {
  const platformLocale = new Intl.DateTimeFormat().resolvedOptions().locale;
  const tag =
    checkLocaleFormat(componentName, locale) ||
    checkLocaleFormat(componentName, document.documentElement.lang);
  return tag ? expandBareLanguage(tag, platformLocale) : platformLocale;
}

/** A tag such as "de" or "en-GB"; the empty text for anything else. */
export function checkLocaleFormat(
  componentName: string,
  locale: string | null | undefined,
): string {
  if (!locale) return '';
  const tag = locale.replace(/^([a-z]{2})_/, '$1-');
  if (/^[a-z]{2}(-[A-Z]{2})?$/.test(tag)) return tag;
  warnOnce(componentName, `Invalid locale provided: ${tag}. Falling back to default`);
  return '';
}

/** A user of British English reads English as the British write it. */
export function expandBareLanguage(tag: string, platformLocale: string): string {
  return platformLocale.split('-')[0] === tag ? platformLocale : tag;
}

/** 0 is Sunday. */
export function resolveStartOfWeek(startOfWeek: number | undefined, locale: string): number {
  return startOfWeek === undefined ? getWeekStartByLocale(locale) : startOfWeek % 7;
}
