import { Locale } from './languages.ts';

/** Titles as a sentence lists them: "language and vibration unit". German nouns stay capital. */
export function titlesInSentence(titles: string[], language: Locale): string {
  const words =
    language === Locale.DE ? titles : titles.map((title) => title.toLocaleLowerCase(language));
  return new Intl.ListFormat(language, { type: 'conjunction' }).format(words);
}
