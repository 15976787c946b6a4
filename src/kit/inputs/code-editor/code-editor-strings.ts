/*
 * Names the texts of the code editor and gets them through one hook, which hands the owner's own
 * texts and the table below to useProvidedTexts under the editor's key. All are optional, so
 * whoever reads one must expect undefined.
 */
import { type ProvidedTexts, useProvidedTexts } from '../../foundation/base/strings.ts';

export interface CodeEditorStrings {
  loadingState?: string;
  errorState?: string;
  errorStateRecovery?: string;
  editorGroupAriaLabel?: string;
  statusBarGroupAriaLabel?: string;
  errorsTab?: string;
  warningsTab?: string;
  paneCloseButtonAriaLabel?: string;
  preferencesButtonAriaLabel?: string;
  preferencesModalHeader?: string;
  preferencesModalCancel?: string;
  preferencesModalConfirm?: string;
  preferencesModalWrapLines?: string;
  preferencesModalTheme?: string;
  preferencesModalLightThemes?: string;
  preferencesModalDarkThemes?: string;
  /** Both count from 1. */
  cursorPosition?: (row: number, column: number) => string;
  preferencesModalThemeFilteringAriaLabel?: string;
  preferencesModalThemeFilteringClearAriaLabel?: string;
  preferencesModalThemeFilteringPlaceholder?: string;
}

/**
 * One object for all calls without texts. A literal as the default would be a new object at each
 * render.
 */
const noStrings: CodeEditorStrings = {};

const provided: ProvidedTexts<CodeEditorStrings> = {
  loadingState: null,
  errorState: null,
  errorStateRecovery: null,
  editorGroupAriaLabel: null,
  statusBarGroupAriaLabel: null,
  errorsTab: null,
  warningsTab: null,
  paneCloseButtonAriaLabel: null,
  preferencesButtonAriaLabel: null,
  preferencesModalHeader: null,
  preferencesModalCancel: null,
  preferencesModalConfirm: null,
  preferencesModalWrapLines: null,
  preferencesModalTheme: null,
  preferencesModalLightThemes: null,
  preferencesModalDarkThemes: null,
  // A provided format takes one object with names, the editor passes two numbers: (3, 7) becomes
  // format({ row: 3, column: 7 }).
  cursorPosition: (format) => (row, column) => format({ row, column }),
};

export function useCodeEditorStrings(given = noStrings): CodeEditorStrings {
  return useProvidedTexts('code-editor', given, provided);
}
