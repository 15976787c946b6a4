import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';
import { FrenchPartnerHelpLinks, PrivateHelpLinks } from './help-links.ts';
import { DefaultLanguage, Locale, SupportedLanguages } from './languages.ts';
import { unescapeMarkup } from './markup.ts';

export interface TextTree {
  [name: string]: string | TextTree;
}

const englishGroups = import.meta.glob<TextTree>('./tables/en-US/*.json', {
  eager: true,
  import: 'default',
});
/** The build puts the groups of one language into one file. */
const otherGroups = import.meta.glob<TextTree>(['./tables/*/*.json', '!./tables/en-US/*.json'], {
  import: 'default',
});

/** The texts of one language, its groups joined. */
export async function loadTranslationTable(language: Locale): Promise<TextTree> {
  if (language === DefaultLanguage) return joinGroups(Object.values(englishGroups));
  const loaders = Object.entries(otherGroups)
    .filter(([path]) => path.startsWith(`./tables/${language}/`))
    .map(([, load]) => load());
  return joinGroups(await Promise.all(loaders));
}

const joinGroups = (groups: TextTree[]): TextTree => Object.assign({}, ...groups);

const helpLinks: Partial<Record<Locale, TextTree>> = {
  [Locale.EN_US]: PrivateHelpLinks,
  [Locale.FR]: FrenchPartnerHelpLinks,
};

/** These know one form for every number, and it stands under the plain key. */
const languagesWithoutPlural: readonly Locale[] = [Locale.JA, Locale.KO];

/** Puts each text "X_plural" also where the library looks for the plural of "X". */
function withLibraryPlurals(tree: TextTree): TextTree {
  return Object.fromEntries(
    Object.entries(tree).flatMap(([name, value]): [string, string | TextTree][] => {
      if (typeof value !== 'string') return [[name, withLibraryPlurals(value)]];
      if (!name.endsWith('_plural')) return [[name, value]];
      const singular = name.slice(0, -'_plural'.length);
      return [
        [name, value],
        [`${singular}_other`, value],
        [`${singular}_many`, value],
      ];
    }),
  );
}

function buildResource(language: Locale, table: TextTree): TextTree {
  const texts = languagesWithoutPlural.includes(language) ? table : withLibraryPlurals(table);
  return { ...texts, ...helpLinks[language] };
}

/** Makes the English texts available. Runs once, before the first screen renders. */
export function initTranslations(): void {
  const english = buildResource(DefaultLanguage, joinGroups(Object.values(englishGroups)));
  // These texts are at hand, so the library is ready when this call returns.
  void i18next.use(initReactI18next).init({
    resources: { [DefaultLanguage]: { translation: english } },
    fallbackLng: DefaultLanguage,
    ns: ['translation'],
    defaultNS: 'translation',
    // Finished texts, "mailto:..." among them, pass through the lookup unharmed.
    nsSeparator: false,
    interpolation: { escapeValue: false },
    react: { unescape: unescapeMarkup },
  });
  i18next.on('languageChanged', (language) => {
    document.documentElement.setAttribute('lang', language);
  });
}

/** Makes the texts of one language available; fails where they don't arrive. */
export async function loadLanguage(language: Locale): Promise<void> {
  if (i18next.hasResourceBundle(language, 'translation')) return;
  const table = await loadTranslationTable(language);
  i18next.addResourceBundle(language, 'translation', buildResource(language, table));
}

/** From then on the program speaks this language; it stays with the old one where that fails. */
export async function changeLanguage(language: Locale): Promise<void> {
  await loadLanguage(language);
  await i18next.changeLanguage(language);
}

/** Fetches what is missing ahead, so that the language can also be changed without a connection. */
export function fetchLanguages(): void {
  for (const language of SupportedLanguages) loadLanguage(language).catch(() => {});
}
