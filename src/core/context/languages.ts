import { DefaultLanguage, Locale, SupportedLanguages } from '../../i18n/languages.ts';

/** "pt_br" is "pt-BR". */
export function normalizeLocale(locale: string): string {
  const [language = '', region] = locale.split(/[-_]/);
  return region === undefined
    ? language.toLowerCase()
    : `${language.toLowerCase()}-${region.toUpperCase()}`;
}

/** These serve every region. Portuguese is not among them: that of Brazil is spoken there only. */
const RegionFreeLanguages: readonly Locale[] = [
  Locale.FR,
  Locale.ES,
  Locale.DE,
  Locale.IT,
  Locale.JA,
  Locale.KO,
];

/** The supported language that comes closest to what a browser or a person asks for. */
export function resolveLanguage(locale: string | undefined): Locale {
  const normalized = normalizeLocale(locale ?? '');
  return (
    SupportedLanguages.find((language) => language === normalized) ??
    RegionFreeLanguages.find((language) => normalized.startsWith(`${language}-`)) ??
    DefaultLanguage
  );
}
