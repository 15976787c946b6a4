import i18next from 'i18next';
import { initReactI18next } from 'react-i18next';
import { FrenchPartnerHelpLinks, PrivateHelpLinks } from './help-links.ts';
import { DefaultLanguage, Locale, SupportedLanguages } from './languages.ts';
import { unescapeMarkup } from './markup.ts';

export interface TextTree {
  [name: string]: string | TextTree;
}

const tableGroups = import.meta.glob<TextTree>('./tables/*/*.json', {
  eager: true,
  import: 'default',
});

/** The texts of one language, its groups joined. */
export function getTranslationTable(language: Locale): TextTree {
  const groups = Object.entries(tableGroups)
    .filter(([path]) => path.startsWith(`./tables/${language}/`))
    .map(([, group]) => group);
  return Object.assign({}, ...groups);
}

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

function buildResource(language: Locale) {
  const table = getTranslationTable(language);
  const texts = languagesWithoutPlural.includes(language) ? table : withLibraryPlurals(table);
  return { translation: { ...texts, ...helpLinks[language] } };
}

/** Makes every text available. Runs once, before the first screen renders. */
export function initTranslations(): void {
  // All texts are at hand, so the library is ready when this call returns.
  void i18next.use(initReactI18next).init({
    resources: Object.fromEntries(
      SupportedLanguages.map((language) => [language, buildResource(language)]),
    ),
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
