import { DefaultLanguage, type Locale, SupportedLanguages } from '../../i18n/languages.ts';

/** "pt_br" is "pt-BR". */
export function normalizeLocale(locale: string): string {
  const [language = '', region] = locale.split(/[-_]/);
  return region === undefined
    ? language.toLowerCase()
    : `${language.toLowerCase()}-${region.toUpperCase()}`;
}

/** A code without a region serves every region; Portuguese is that of Brazil, and spoken there only. */
const RegionFreeLanguages = SupportedLanguages.filter((language) => !language.includes('-'));

/** The supported language that comes closest to what a browser or a person asks for. */
export function resolveLanguage(locale: string | undefined): Locale {
  const normalized = normalizeLocale(locale ?? '');
  return (
    SupportedLanguages.find((language) => language === normalized) ??
    RegionFreeLanguages.find((language) => normalized.startsWith(`${language}-`)) ??
    DefaultLanguage
  );
}
