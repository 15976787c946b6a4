/*
 * Checks how titles are joined into a sentence, with the letter case, separators and conjunction
 * of each language.
 */
import { expect, test } from 'vitest';
import { titlesInSentence } from './sentences.ts';

test.each([
  ['en-US', ['Language'], 'language'],
  ['en-US', ['Language', 'Vibration unit'], 'language and vibration unit'],
  ['es', ['Idioma', 'Unidad', 'Temperatura'], 'idioma, unidad y temperatura'],
  ['de', ['Sprache', 'Schwingungseinheit'], 'Sprache und Schwingungseinheit'],
  ['ja', ['言語', '温度の単位'], '言語、温度の単位'],
] as const)('in %s, %j reads "%s"', (language, titles, words) => {
  // The rows are readonly through `as const`, so the titles are copied into the mutable array that
  // the function takes.
  expect(titlesInSentence([...titles], language)).toBe(words);
});
