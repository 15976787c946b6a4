/*
 * Runs i18next with the program's own settings and tables, to check what a lookup really returns
 * in each language. initTranslations has to come before loadLanguage, which adds to the resources
 * of the initialized library, and both before the tests.
 */
import i18next from 'i18next';
import { describe, expect, test } from 'vitest';
import { type HelpLinkKey, PrivateHelpLinks } from './help-links.ts';
import type { TranslationKey } from './keys.ts';
import { type Locale, SupportedLanguages } from './languages.ts';
import { initTranslations, loadLanguage } from './translations.ts';

initTranslations();
await Promise.all(SupportedLanguages.map(loadLanguage));

/**
 * A million is included because Spanish, French, Italian and Portuguese have a separate "many"
 * form there, which a text with only "_other" would miss.
 */
const counts = [0, 1, 2, 5, 1_000_000];
/**
 * The counts that take the text under the plain key; the others take "_plural". Japanese and
 * Korean have one form, so all counts belong here.
 */
const countsInSingular: Record<Locale, number[]> = {
  'en-US': [1],
  es: [1],
  fr: [0, 1],
  'pt-BR': [0, 1],
  de: [1],
  it: [1],
  ja: counts,
  ko: counts,
};
const englishLinks = PrivateHelpLinks.private.dwo.helpLinks;

test.each([
  ['a name with markup', 'Fan <A>'],
  ['a name like a placeholder', '{{siteName}}'],
  ['a name like a nested text', '$t(product.name)'],
])('%s stays as it is', (_, name) => {
  expect(i18next.t('common.delete_modal_header', { name })).toBe(`Delete "${name}"?`);
});

test.each([
  ['the empty key gives no text', '', ''],
  ['a key without a text shows itself', 'asset.no_such_text', 'asset.no_such_text'],
  ['a finished text passes through', 'mailto:a@b.example', 'mailto:a@b.example'],
  ['product names are filled in', 'legal.app_name', 'Kelvaron app'],
])('%s', (_, key, text) => {
  // The cast lets in strings that the key type doesn't know, such as a finished address.
  expect(i18next.t(key as TranslationKey)).toBe(text);
});

describe.each(SupportedLanguages)('in %s', (language) => {
  const t = i18next.getFixedT(language);

  test.each(counts)('%i takes the form that the language gives it', (count) => {
    const form = countsInSingular[language].includes(count) ? 'removed' : 'removed_plural';
    // Leaves "{{count}}" in place, so the expected text is built without the library's own choice
    // of plural: in French 0 reads "removed", 2 reads "removed_plural".
    const text = t(`position.${form}`, { skipInterpolation: true });
    expect(t('position.removed', { count })).toBe(text.replace('{{count}}', String(count)));
  });

  test('the feedback mail is written in the same language', () => {
    // Only English and French bring help links of their own. Elsewhere the template comes from the
    // English fallback, yet the texts within it must be those of this language.
    const [address, subject, body] = [
      t('support.email-address'),
      t('support.email-subject'),
      t('support.email-body'),
    ];
    expect(t('private.kelvaron.helpLinks.feedbackLinkTemplate')).toBe(
      `mailto:${address}?subject=${subject}&body=${body}`,
    );
  });

  // Holds for French too, although it has a tree of links of its own.
  test.each([
    ['private.dwo.helpLinks.termsOfUse', englishLinks.termsOfUse],
    ['private.dwo.helpLinks.feedbackLinkTemplate', englishLinks.feedbackLinkTemplate],
  ] satisfies [HelpLinkKey, string][])('%s leads to the English page', (key, address) => {
    expect(t(key)).toBe(address);
  });
});

test('French partner users get the French manual', () => {
  expect(i18next.getFixedT('fr')('private.dwo.helpLinks.legalNotice')).toContain('/fr/');
});
