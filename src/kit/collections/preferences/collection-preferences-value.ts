import type { ContentDisplayItem } from '../reorder-list/ContentDisplayPreference.tsx';

/** How a collection is shown. Its owner keeps it, and passes it on to the table or the cards. */
export interface CollectionPreferencesValue<Custom = unknown> {
  pageSize?: number;
  wrapLines?: boolean;
  stripedRows?: boolean;
  contentDensity?: 'comfortable' | 'compact';
  /** How many columns stay in view at each side. */
  stickyColumns?: { first?: number; last?: number };
  /** The ids of the columns or sections that show. */
  visibleContent?: readonly string[];
  /** The same with their order. */
  contentDisplay?: readonly ContentDisplayItem[];
  custom?: Custom;
}

/** All fields of the preferences and no others, also those that aren't set. */
export function pickPreferences<Custom>({
  pageSize,
  wrapLines,
  stripedRows,
  contentDensity,
  stickyColumns,
  visibleContent,
  contentDisplay,
  custom,
}: CollectionPreferencesValue<Custom> = {}): CollectionPreferencesValue<Custom> {
  return {
    ...{ pageSize, wrapLines, stripedRows, contentDensity },
    ...{ stickyColumns, visibleContent, contentDisplay, custom },
  };
}

/** The current preferences with the changes that hold a value. */
export function mergePreferences<Custom>(
  changes: CollectionPreferencesValue<Custom>,
  current: CollectionPreferencesValue<Custom>,
): CollectionPreferencesValue<Custom> {
  const set = Object.entries(changes).filter(([, value]) => value !== undefined);
  return { ...current, ...Object.fromEntries(set) };
}
