// The colours that an editor can have, by the names of the engine's themes.

interface CodeEditorTheme {
  /**
   * The engine's own name for the theme, which themeModule puts into a path; preferences hold this
   * too, never the label.
   */
  value: string;
  label: string;
}

/** The themes that a page lets its users choose from; all of a kind without a list. */
export interface AvailableThemes {
  light?: readonly string[];
  dark?: readonly string[];
}

/**
 * Both defaults are in the lists below, but a page's own list may still leave them out.
 */
const DefaultLightTheme = 'dawn';
const DefaultDarkTheme = 'tomorrow_night_bright';

/** The one that goes with the colours of the page around. */
export const getDefaultTheme = (mode: 'light' | 'dark') =>
  mode === 'dark' ? DefaultDarkTheme : DefaultLightTheme;

/**
 * Labels are written by hand, since they cannot be derived from the values: gob among the dark
 * ones reads Green on Black.
 */
export const LightThemes: readonly CodeEditorTheme[] = [
  { value: 'chrome', label: 'Chrome' },
  { value: 'clouds', label: 'Clouds' },
  { value: 'crimson_editor', label: 'Crimson Editor' },
  { value: 'dawn', label: 'Dawn' },
  { value: 'dreamweaver', label: 'Dreamweaver' },
  { value: 'eclipse', label: 'Eclipse' },
  { value: 'github', label: 'GitHub' },
  { value: 'iplastic', label: 'IPlastic' },
  { value: 'solarized_light', label: 'Solarized Light' },
  { value: 'textmate', label: 'TextMate' },
  { value: 'tomorrow', label: 'Tomorrow' },
  { value: 'xcode', label: 'Xcode' },
  { value: 'kuroir', label: 'Kuroir' },
  { value: 'katzenmilch', label: 'KatzenMilch' },
  { value: 'sqlserver', label: 'SQL Server' },
];

export const DarkThemes: readonly CodeEditorTheme[] = [
  { value: 'ambiance', label: 'Ambiance' },
  { value: 'chaos', label: 'Chaos' },
  { value: 'clouds_midnight', label: 'Clouds Midnight' },
  { value: 'dracula', label: 'Dracula' },
  { value: 'cobalt', label: 'Cobalt' },
  { value: 'gruvbox', label: 'Gruvbox' },
  { value: 'gob', label: 'Green on Black' },
  { value: 'idle_fingers', label: 'idle Fingers' },
  { value: 'kr_theme', label: 'krTheme' },
  { value: 'merbivore', label: 'Merbivore' },
  { value: 'merbivore_soft', label: 'Merbivore Soft' },
  { value: 'mono_industrial', label: 'Mono Industrial' },
  { value: 'monokai', label: 'Monokai' },
  { value: 'nord_dark', label: 'Nord Dark' },
  { value: 'pastel_on_dark', label: 'Pastel on dark' },
  { value: 'solarized_dark', label: 'Solarized Dark' },
  { value: 'terminal', label: 'Terminal' },
  { value: 'tomorrow_night', label: 'Tomorrow Night' },
  { value: 'tomorrow_night_blue', label: 'Tomorrow Night Blue' },
  { value: 'tomorrow_night_bright', label: 'Tomorrow Night Bright' },
  { value: 'tomorrow_night_eighties', label: 'Tomorrow Night 80s' },
  { value: 'twilight', label: 'Twilight' },
  { value: 'vibrant_ink', label: 'Vibrant Ink' },
];

/**
 * The order is that of the themes, not of the page's list, and names that match no theme are
 * dropped: xcode, dawn and an unknown name give Dawn, then Xcode.
 */
export function filterThemes(
  themes: readonly CodeEditorTheme[],
  allowed: readonly string[] | undefined,
): readonly CodeEditorTheme[] {
  // An empty list is still a list and leaves no theme; only undefined lets all through, as the
  // same array and not a copy.
  return allowed ? themes.filter(({ value }) => allowed.includes(value)) : themes;
}

/**
 * Turns dawn into ace/theme/dawn, the name under which ace finds the module. The theme is not
 * checked against the lists, so one that is no longer offered still gets its path.
 */
export const themeModule = (theme: string) => `ace/theme/${theme}`;
