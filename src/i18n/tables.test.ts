/*
 * Holds the text tables of the supported languages against the English one. The tables are loaded
 * and flattened to dotted keys before the suites are declared, because the suites read them while
 * the tests are still being collected. Several checks collect the keys at fault and expect a fixed
 * list, so that a failure names the keys.
 */
import { describe, expect, test } from 'vitest';
import { type Locale, SupportedLanguages } from './languages.ts';
import { loadTranslationTable, type TextTree } from './translations.ts';

/**
 * Awaited at the top level, since the body of `describe.each` already calls textsOf. These are the
 * tables as written, without the "_other" and "_many" keys that are added for the library.
 */
const tables = new Map(
  await Promise.all(
    SupportedLanguages.map(
      async (language) => [language, await loadTranslationTable(language)] as const,
    ),
  ),
);
/**
 * textsOf reads `tables`, so this line has to come after the tables are loaded.
 */
const english = textsOf('en-US');

/** Texts that are right in each language although they are the English ones. */
const sharedTexts = [
  'OK',
  'ID',
  'ISO 20816',
  'mm/s',
  'inch/s',
  '{{value}}\u00a0dBm',
  '(10-1000Hz)',
  'Ex - {{Type}}{{Mode}}',
  '{{Type}}{{Mode}}, Ex',
  'Hexmar Kelvaron',
  'Kelvaron',
  'Dwo',
  'Dwo Brevan',
];

/** Each line is a text that is spelled alike in English and in the language of its folder. */
const cognates = import.meta.glob<string>('./tables/*/same-as-english.txt', {
  eager: true,
  query: '?raw',
  import: 'default',
});

/**
 * Flattens a tree to dotted keys in the order of its entries: { a: { b: "x" } } gives the key
 * "a.b" with the text "x". A language without a table gives an empty map.
 */
function textsOf(language: Locale): Map<string, string> {
  const leaves = (tree: TextTree, path: string[]): [string, string][] =>
    Object.entries(tree).flatMap(([name, value]) =>
      typeof value === 'string'
        ? [[[...path, name].join('.'), value]]
        : leaves(value, [...path, name]),
    );
  return new Map(leaves(tables.get(language) ?? {}, []));
}

/** What the program puts something else in place of, and the line breaks. */
function marksOf(text: string): string[] {
  // The set and the sort drop repetition and order: "{{b}} {{a}} {{b}}" gives "{{a}}" and "{{b}}".
  // A translation may therefore move or repeat a mark, but not lose or add one. The lazy patterns
  // keep two marks on one line apart.
  return [...new Set(text.match(/\{\{.*?\}\}|\$t\(.*?\)|<.*?>|\n/g))].sort();
}

describe.each(SupportedLanguages)('the texts in %s', (language) => {
  const texts = textsOf(language);
  // A missing text is replaced by a phrase with its key, so that the message of a failed
  // comparison says which one is missing.
  const textOf = (key: string) => texts.get(key) ?? `no text for ${key}`;
  const keysWhere = (isFault: (text: string, key: string) => boolean) =>
    [...texts].filter(([key, text]) => isFault(text, key)).map(([key]) => key);

  test('have the English keys in the English order', () => {
    // Compared as arrays, so that a key in the wrong place fails as well as a missing or an
    // additional one.
    expect([...texts.keys()]).toEqual([...english.keys()]);
  });

  test('are empty for the empty key alone', () => {
    // Expects exactly one blank text, so a table that lacks the empty key fails too. Texts of
    // spaces alone count as blank.
    expect(keysWhere((text) => text.trim() === '')).toEqual(['']);
  });

  test('hold the placeholders, nested texts, tags and line breaks of the English ones', () => {
    // Keeping the key beside its marks makes a failure show which text differs.
    const marks = new Map([...texts].map(([key, text]) => [key, marksOf(text)]));
    expect(marks).toEqual(new Map([...english].map(([key, text]) => [key, marksOf(text)])));
  });

  test('begin and end with a blank only where the English ones do', () => {
    // Joined to a string so that the two answers compare by value: " mm" gives "true,false". The
    // default covers a key that English lacks.
    const blanks = (text = '') => [text.startsWith(' '), text.endsWith(' ')].join();
    expect(keysWhere((text, key) => blanks(text) !== blanks(english.get(key)))).toEqual([]);
  });

  // In each pair the second text quotes the first, so a change to one translation has to be
  // carried into the other.
  test.each([
    ['projects.remove_project.placeholder', 'projects.remove_project.project_remove_confirm'],
    ['gateway.delete_modal.placeholder', 'gateway.delete_modal.body'],
    ['site.delete.placeholder.name', 'site.delete.label.name'],
    ['asset.add', 'asset.no_assets_applayout'],
    ['position.add', 'asset.no_positions_help'],
    ['site.add.add', 'site.empty-description'],
    ['common.gettingstarted', 'gettingstarted.dismissnote'],
    ['asset.state.resolve', 'asset.state.alert_on_stop_iso_warning_thresholds'],
    ['asset.state.resolve', 'asset.state.alert_on_stop_iso_alarm_thresholds'],
    ['asset.state.acknowledge', 'commentary_box.recommendation'],
    ['asset.states.healthy', 'asset.state.report_issue_modal.description'],
    ['asset.states.needs_maintenance', 'asset.state.report_issue_modal.description'],
    ['measurement.features.iso20816', 'measurement.features.isoRmsVelocityDescription'],
    ['asset.iso_class_descriptions.class1', 'asset.iso_class_descriptions_long.class1'],
    ['asset.iso_class_descriptions.class2', 'asset.iso_class_descriptions_long.class2'],
    ['asset.iso_class_descriptions.class3', 'asset.iso_class_descriptions_long.class3'],
    ['asset.iso_class_descriptions.class4', 'asset.iso_class_descriptions_long.class4'],
  ])('repeat %s word for word in %s', (part, whole) => {
    expect(textOf(whole)).toContain(textOf(part));
  });

  test.each(['support.email-address', 'support.email-subject', 'support.email-body'])(
    'leave the address of the feedback mail whole in %s',
    (key) => {
      // These texts become part of a "mailto:" address, in which "?" and "&" separate the fields,
      // "#" starts a fragment and "%" starts an escape.
      expect(textOf(key)).not.toMatch(/[&#%?]/);
    },
  );

  test('put no quotation mark into the titles of a CSV file', () => {
    expect(
      keysWhere((text, key) => key.startsWith('measurement.downloadCSV.') && text.includes('"')),
    ).toEqual([]);
  });

  // Asks the platform instead of keeping a list of languages: German formats 0.5 as "0,5", so the
  // test runs; English gives "0.5" and skips it.
  const hasDecimalComma = new Intl.NumberFormat(language).format(0.5).includes(',');
  test.runIf(hasDecimalComma)('say by an example that thresholds are typed with a point', () => {
    expect(textOf('asset_class.errors.positive')).toMatch(/\d\.\d/);
    expect(textOf('asset_class.placeholders.constraint')).toMatch(/\d\.\d/);
  });

  test.runIf(language !== 'en-US')('are translated', () => {
    // A text without letters outside its placeholders has nothing to translate: "{{value}} %"
    // leaves " %" and is passed over.
    const hasWords = (text: string) => /\p{L}/u.test(text.replace(/\{\{.*?\}\}|\$t\(.*?\)/g, ''));
    const untranslated = [...texts]
      .filter(([key, text]) => text === english.get(key) && key !== 'support.email-address')
      .map(([, text]) => text)
      .filter((text) => hasWords(text) && !sharedTexts.includes(text));
    // A language without this file counts as having an empty list, and the line break at the end
    // of a file adds no entry.
    const listed = (cognates[`./tables/${language}/same-as-english.txt`] ?? '')
      .split('\n')
      .filter((line) => line !== '');
    // Works in both directions: an untranslated text missing from the list fails, and so does a
    // listed line whose text has been translated since. A text that stands under several keys
    // needs one line.
    expect([...new Set(untranslated)].sort()).toEqual(listed.sort());
  });

  test.runIf(['ja', 'ko'].includes(language))('have one form for every number', () => {
    // Compares "X_plural" with "X". A key without the ending is compared with itself, and a plural
    // whose singular is missing passes, because its own text steps in.
    const singular = (key: string) => texts.get(key.replace(/_plural$/, ''));
    expect(keysWhere((text, key) => text !== (singular(key) ?? text))).toEqual([]);
  });
});
