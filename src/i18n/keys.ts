/*
 * Derives the type of a text key from the English JSON tables, so that a misspelt key fails to
 * compile, and gives the same tables to i18next as the resources its `t` is typed by.
 */
import 'i18next';
import type { PrivateHelpLinks } from './help-links.ts';
import type assets from './tables/en-US/assets.json';
import type devices from './tables/en-US/devices.json';
import type general from './tables/en-US/general.json';
import type measurements from './tables/en-US/measurements.json';
import type projectsAndSettings from './tables/en-US/projects-and-settings.json';
import type sitesAndUsers from './tables/en-US/sites-and-users.json';

type EnglishTable = typeof general &
  typeof projectsAndSettings &
  typeof assets &
  typeof measurements &
  typeof devices &
  typeof sitesAndUsers;

/**
 * Joins nested names with dots: a text "x" at { a: { b: "x" } } gives "a.b". The index at the end
 * turns the mapped object into the union of its values.
 */
type PathsOf<Tree> = {
  [Name in keyof Tree & string]: Tree[Name] extends string
    ? Name
    : `${Name}.${PathsOf<Tree[Name]>}`;
}[keyof Tree & string];

/** The key of a text; the empty key stands for no text. */
export type TranslationKey = PathsOf<EnglishTable>;

declare module 'i18next' {
  interface CustomTypeOptions {
    defaultNS: 'translation';
    nsSeparator: false;
    resources: { translation: EnglishTable & typeof PrivateHelpLinks };
  }
}
