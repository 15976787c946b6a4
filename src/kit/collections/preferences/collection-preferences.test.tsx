/*
 * Drives the preferences dialog in a real browser page and checks what its handlers receive. The
 * tests share one starting record and one set of panes; most go through a helper that renders,
 * presses the trigger and hands back the spies next to the queries. The table test confirms after
 * some presses and compares the whole record, while the others cover leaving without confirming,
 * where the focus goes, and a dialog that is disabled while open. The helper has to be awaited
 * first, since the controls are in the page only once the dialog is open.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import {
  CollectionPreferences,
  type CollectionPreferencesProps,
} from './CollectionPreferences.tsx';
import type { CollectionPreferencesValue } from './collection-preferences-value.ts';

/**
 * Leaves `wrapLines`, `stripedRows`, `contentDensity` and `contentDisplay` unset, so the tests
 * also see how fields without a value are reported.
 */
const preferences: CollectionPreferencesValue = {
  pageSize: 10,
  stickyColumns: { first: 1, last: 1 },
  visibleContent: ['a', 'd'],
  custom: 'mine',
};

/**
 * Only the first columns are offered with these labels below; a second group with them would make
 * the text "2 columns" ambiguous.
 */
const counts = [0, 1, 2].map((value) => ({ value, label: `${value} columns` }));

/**
 * Of the columns, only "a" is marked as not editable, for the row that presses it and expects no
 * change.
 */
const settings: CollectionPreferencesProps = {
  title: 'Preferences',
  confirmLabel: 'Confirm',
  cancelLabel: 'Cancel',
  pageSizePreference: {
    title: 'Page size',
    options: [10, 25].map((value) => ({ value, label: `${value} pumps` })),
  },
  wrapLinesPreference: { label: 'Wrap lines' },
  stripedRowsPreference: { label: 'Striped rows' },
  contentDensityPreference: { label: 'Compact' },
  stickyColumnsPreference: { firstColumns: { title: 'First columns', options: counts } },
  visibleContentPreference: {
    title: 'Columns',
    options: [
      {
        label: 'Names',
        options: ['a', 'b'].map((id) => ({ id, label: id, editable: id !== 'a' })),
      },
      { label: 'Numbers', options: ['c', 'd'].map((id) => ({ id, label: id })) },
    ],
  },
  // The button shows the current value, so "Own: mine" finds it only as long as nothing was
  // changed.
  customPreference: (value, setValue) => (
    <button type="button" onClick={() => setValue('changed')}>{`Own: ${value}`}</button>
  ),
};

/**
 * `props` is spread last and so wins over the shared settings and the spies.
 */
async function openPreferences(props: Partial<CollectionPreferencesProps> = {}) {
  const [onConfirm, onCancel] = [vi.fn(), vi.fn()];
  const screen = await render(
    <CollectionPreferences {...settings} {...{ preferences, onConfirm, onCancel }} {...props} />,
  );
  const trigger = screen.getByRole('button', { name: 'Preferences' });
  await trigger.click();
  // Without `exact`, a name would also match longer names that contain it.
  const button = (name: string) => screen.getByRole('button', { name, exact: true });
  return { ...screen, onConfirm, onCancel, trigger, button };
}

// `changes` is laid over the starting record. Pressing "Compact" twice ends in "comfortable", not
// in the unset field it began with, and "c" lands between "a" and "d", in the order of the
// options.
test.each<[what: string, presses: string[], changes: CollectionPreferencesValue]>([
  ['nothing', [], {}],
  ['the page size', ['25 pumps'], { pageSize: 25 }],
  ['density there and back', ['Compact', 'Compact'], { contentDensity: 'comfortable' }],
  ['lines and stripes', ['Wrap lines', 'Striped rows'], { wrapLines: true, stripedRows: true }],
  ['the first columns alone', ['2 columns'], { stickyColumns: { first: 2, last: 1 } }],
  ['a column more, in its place', ['c'], { visibleContent: ['a', 'c', 'd'] }],
  ['a column that must stay', ['a'], {}],
  ['a setting of the owner', ['Own: mine'], { custom: 'changed' }],
])('confirmed is the whole record with %s', async (_, presses, changes) => {
  const { getByText, button, onConfirm, trigger } = await openPreferences();
  // `force` skips the wait for a control that can take the press, so a column that is not editable
  // cannot hold the test up.
  for (const press of presses) await getByText(press, { exact: true }).click({ force: true });
  await button('Confirm').click();
  // `toStrictEqual` tells a missing key from an undefined one, so these fields have to be expected
  // as undefined. They come first in the spread, so that a row can still set them.
  const fields = ['wrapLines', 'stripedRows', 'contentDensity', 'contentDisplay'];
  const unset = Object.fromEntries(fields.map((field) => [field, undefined]));
  expect(onConfirm.mock.calls.map(([event]) => event.detail)).toStrictEqual([
    { ...unset, ...preferences, ...changes },
  ]);
  await expect.element(trigger).toHaveFocus();
});

test.each(['Cancel', 'Escape'])('%s leaves all as it was', async (way) => {
  const { getByRole, button, onCancel, onConfirm, trigger } = await openPreferences();
  await expectAccessible();
  // A choice is made first, so that there is something to throw away: reopened, the dialog has to
  // show 10 again.
  await getByRole('radio', { name: '25 pumps' }).click();
  if (way === 'Escape') await userEvent.keyboard('{Escape}');
  // The button that closes the dialog has the same name.
  else await button('Cancel').last().click();
  await expect.element(trigger).toHaveFocus();
  expect(onCancel.mock.calls.map(([event]) => event.detail)).toEqual([{}]);
  await trigger.click();
  await expect.element(getByRole('radio', { name: '10 pumps' })).toBeChecked();
  expect(onConfirm).not.toHaveBeenCalled();
});

test('an owner who is told may send the focus on', async () => {
  // The handler moves the focus to a field outside the dialog. Closing must not pull it back to
  // the trigger afterwards.
  const show = (onConfirm: () => void) => (
    <>
      <CollectionPreferences {...settings} {...{ preferences, onConfirm }} />
      <input aria-label="Find" />
    </>
  );
  const { getByRole } = await render(
    show(() => document.querySelector<HTMLElement>('[aria-label="Find"]')?.focus()),
  );
  // Before the dialog opens, the trigger is the only button, so the role is enough to find it.
  await getByRole('button').click();
  await getByRole('button', { name: 'Confirm' }).click();
  await expect.element(getByRole('dialog')).not.toBeInTheDocument();
  await expect.element(getByRole('textbox', { name: 'Find' })).toHaveFocus();
});

test('disabled in between, the dialog comes back with what was chosen', async () => {
  const { getByRole, rerender } = await openPreferences();
  await getByRole('radio', { name: '25 pumps' }).click();
  // The trigger is not pressed again after this: being open and the choice of 25 both have to
  // outlast the disabled state, although `preferences` still says 10.
  await rerender(<CollectionPreferences {...settings} preferences={preferences} disabled />);
  await expect.element(getByRole('dialog')).not.toBeInTheDocument();
  await rerender(<CollectionPreferences {...settings} preferences={preferences} />);
  await expect.element(getByRole('radio', { name: '25 pumps' })).toBeChecked();
});
