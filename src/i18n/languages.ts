/** The languages of the program, in the order in which users choose among them. */
export const Locale = {
  EN_US: 'en-US',
  ES: 'es',
  FR: 'fr',
  PT_BR: 'pt-BR',
  DE: 'de',
  IT: 'it',
  JA: 'ja',
  KO: 'ko',
} as const;

export type Locale = (typeof Locale)[keyof typeof Locale];

export const SupportedLanguages: readonly Locale[] = Object.values(Locale);

/** Also where a text is looked up that the current language lacks. */
export const DefaultLanguage: Locale = Locale.EN_US;

export const LanguageDisplayNames: Record<Locale, string> = {
  'en-US': 'English (US)',
  es: 'Español',
  fr: 'Français',
  'pt-BR': 'Português (Brasil)',
  de: 'Deutsch',
  it: 'Italiano',
  ja: '日本語',
  ko: '한국어',
};
