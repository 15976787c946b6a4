/*
 * Checks the spoken sort label and the choice of columns by window size. The expected labels are
 * translated texts, so the translations are set up before the tests run.
 */
import { t } from 'i18next';
import { expect, test } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import { columnSortLabel, prepareTableColumns } from './columns.tsx';

initTranslations();

test.each([
  [true, true, 'Name Sorted by descending'],
  [true, false, 'Name Sorted by ascending'],
  [false, false, 'Name Not sorted'],
])('sorted: %s, descending: %s is read out as "%s"', (sorted, descending, label) => {
  expect(columnSortLabel('Name', sorted, descending, t)).toBe(label);
});

test('a column is left out of the windows that it names', () => {
  const columns = [
    { id: 'name', cell: () => '' },
    { id: 'site', cell: () => '', hideInViewports: ['xs'] as const },
  ];
  const shownIn = (viewport?: 'xs' | 'm') =>
    prepareTableColumns(columns, viewport).map(({ id }) => id);
  expect(shownIn('xs')).toEqual(['name']);
  expect(shownIn('m')).toEqual(['name', 'site']);
  // While the window's size is unknown, hideInViewports is not consulted and both columns stay.
  expect(shownIn()).toEqual(['name', 'site']);
});
