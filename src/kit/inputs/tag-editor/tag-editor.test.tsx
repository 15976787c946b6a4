/*
 * Tries the tag editor in a real browser, through roles, names and the keyboard. `OwnedEditor`
 * plays an owner who takes each new list at once, while `editorOf` ignores changes, so that a test
 * decides by `rerender` when and what the owner answers. The tests follow where the focus goes,
 * when errors appear, how removal and undo work, and when suggestions are requested, shown or
 * dropped.
 */
import { createRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { allByKey, expectAccessible } from '../../testing.ts';
import { type Tag, TagEditor, type TagEditorProps } from './TagEditor.tsx';

const i18nStrings: TagEditorProps['i18nStrings'] = {
  keyHeader: 'Key',
  valueHeader: 'Value',
  optional: 'optional',
  clearAriaLabel: 'Clear',
  addButton: 'Add',
  removeButton: 'Remove',
  removeButtonAriaLabel: ({ key }) => `Remove ${key}`,
  undoPrompt: 'It will go.',
  undoButton: 'Keep it',
  emptyKeyError: 'No key',
  duplicateKeyError: 'Twice',
  tooManyKeysSuggestion: 'Too many',
  tagLimit: (available, limit) => `${available} of ${limit} left`,
  tagLimitReached: (limit) => `All ${limit} used`,
  tagLimitExceeded: (limit) => `More than ${limit}`,
};

/** An owner who takes every list. */
function OwnedEditor({ tags: first = [], onChange, ...props }: TagEditorProps) {
  // The tags given are just the start. Later lists come from the editor's own events, so a new
  // `tags` prop would have no effect.
  const [tags, setTags] = useState(first);
  return (
    <TagEditor
      i18nStrings={i18nStrings}
      {...props}
      tags={tags}
      onChange={(event) => {
        setTags(event.detail.tags);
        onChange?.(event);
      }}
    />
  );
}

const existing = (key: string): Tag => ({ key, value: '1', existing: true });
const added = (key: string): Tag => ({ key, value: '1', existing: false });
/**
 * Counts the key fields down the page, so the number is that of the row, from 0.
 */
const keyField = (row: number) => page.getByRole('combobox', { name: 'Key' }).nth(row);
/**
 * The name is put together from the heading and `optional`. A row marked for removal has no value
 * field, so the rows below it count one less here.
 */
const valueField = (row: number) =>
  page.getByRole('combobox', { name: 'Value - optional' }).nth(row);
const button = (name: string) => page.getByRole('button', { name });

test('a new tag is typed by keyboard alone, and its empty key is wrong only when left', async () => {
  const onChange = vi.fn();
  await render(<OwnedEditor onChange={onChange} />);
  await button('Add').click();
  await expect.element(keyField(0)).toHaveFocus();
  // The new key is empty but has not been left yet, so the list still counts as valid.
  expect(onChange.mock.lastCall?.[0].detail.valid).toBe(true);
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByText('No key')).toBeVisible();
  expect(onChange.mock.lastCall?.[0].detail.valid).toBe(false);
  await expectAccessible();
  // From a filled key it takes two tabs to reach the value, where "prod" must land.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}env{Tab}{Tab}prod');
  expect(onChange.mock.lastCall?.[0].detail).toEqual({
    tags: [{ key: 'env', value: 'prod', existing: false }],
    valid: true,
  });
});

/** An owner who answers when he is told to. */
const editorOf = (...tags: Tag[]) => <TagEditor {...{ i18nStrings, tags }} onChange={() => {}} />;

// Row 1 has been left empty and so shows an error. The render without that row has to clear this
// mark, or the next tag at the same place would start with "No key" before anyone had touched it.
test('a tag in the place of one that the owner has discarded is a new one', async () => {
  const screen = await render(editorOf(existing('env'), added('')));
  await keyField(1).click();
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByText('No key')).toBeVisible();
  await screen.rerender(editorOf(existing('env')));
  await screen.rerender(editorOf(existing('env'), added('')));
  await expect.element(keyField(1)).toBeVisible();
  expect(page.getByText('No key').elements()).toEqual([]);
});

test.each([
  ['is on the new key', 'Add', () => keyField(1)],
  ['stays where the user has taken it', 'Remove env', () => button('Remove env')],
])('when the owner answers late, the focus %s', async (_, pressedLast, focused) => {
  const screen = await render(editorOf(added('env')));
  await button('Add').click();
  // Focus without a click: a click on "Remove env" would ask for a removal as well.
  (button(pressedLast).element() as HTMLElement).focus();
  // This answer brings no new tag. The wish to focus the new key has to outlast it, and be
  // fulfilled by the next one if the user hasn't moved on.
  await screen.rerender(editorOf(added('env')));
  await screen.rerender(editorOf(added('env'), added('')));
  await expect.element(focused()).toHaveFocus();
});

test('an existing tag is only marked, and can be kept', async () => {
  const onChange = vi.fn();
  await render(<OwnedEditor tags={[existing('env'), added('env')]} onChange={onChange} />);
  await expect.element(keyField(0)).toHaveAttribute('readonly');
  // Both tags have the key "env", and a duplicate is reported at each of them.
  expect(page.getByText('Twice').elements()).toHaveLength(2);
  await button('Remove env').first().click();
  await expect.element(button('Keep it')).toHaveFocus();
  // The marked tag no longer counts, so "env" is there once and the other row is right again.
  expect(page.getByText('Twice').elements()).toHaveLength(0);
  expect(onChange.mock.lastCall?.[0].detail.tags[0].markedForRemoval).toBe(true);
  await expectAccessible();
  // The undo button acts on the space bar when it is released; `keyboard` presses and releases it.
  await userEvent.keyboard(' ');
  await expect.element(button('Remove env').first()).toHaveFocus();
  expect(onChange.mock.lastCall?.[0].detail.tags[0].markedForRemoval).toBe(false);
});

// The focus would be lost with the removed row. Removing "a" from a, b puts b in row 0, whose key
// gets it. Removing the last row sends it to the row before: to the key if that can be edited,
// otherwise to the value.
test.each([
  ['the tag that moves up', [added('a'), added('b')], 'a', () => keyField(0)],
  ['the key before', [added('a'), added('b')], 'b', () => keyField(0)],
  [
    'the value before, when the key is fixed',
    [existing('a'), added('b')],
    'b',
    () => valueField(0),
  ],
  ['the add button, when none is left', [added('a')], 'a', () => button('Add')],
])('after a removal the focus is on %s', async (_, tags, removed, focused) => {
  await render(<OwnedEditor tags={tags} />);
  await button(`Remove ${removed}`).click();
  await expect.element(focused()).toHaveFocus();
});

// With two tags there, limits of 3, 2 and 1 leave 1, 0 and -1, one for each of the three texts.
// Adding is possible just in the first case.
test.each([
  [3, '1 of 3 left', true],
  [2, 'All 2 used', false],
  [1, 'More than 1', false],
])('of %i tags allowed two are there: "%s"', async (tagLimit, text, canAdd) => {
  await render(<OwnedEditor tags={[existing('a'), added('b')]} tagLimit={tagLimit} />);
  await expect.element(page.getByText(text).first()).toBeVisible();
  expect((button('Add').element() as HTMLButtonElement).disabled).toBe(!canAdd);
});

test('its focus goes to the first field with an error', async () => {
  const ref = createRef<FocusHandle>();
  // The first row has no error, and "%" is not among the characters allowed, so the first wrong
  // field is the value in row 1.
  await render(<OwnedEditor ref={ref} tags={[added('a'), { ...added('b'), value: '%' }]} />);
  ref.current?.focus();
  await expect.element(valueField(1)).toHaveFocus();
});

/**
 * Gives an empty list when no option is shown.
 */
const suggestions = () => allByKey(document.body, 'option-content').map((it) => it.textContent);

// The first request fails, and the hook then forgets the text it asked for, so that the next focus
// asks again. After a success it remembers the text, and a return to the field costs no request.
test('keys are asked for once a text, and again after a failure', async () => {
  const keysRequest = vi
    .fn<(text: string) => Promise<string[]>>()
    .mockRejectedValueOnce(new Error('Offline'))
    .mockResolvedValue(['hall', 'team']);
  await render(<OwnedEditor tags={[added('')]} keysRequest={keysRequest} />);
  await keyField(0).click();
  await expect.poll(() => keysRequest.mock.calls).toEqual([['']]);
  await button('Add').click();
  await keyField(0).click();
  await expect.poll(suggestions).toEqual(['hall', 'team']);
  // Read here and not written as a number, because the row just added takes the focus and asks for
  // keys too.
  const count = keysRequest.mock.calls.length;
  await valueField(0).click();
  await keyField(0).click();
  expect(suggestions()).toEqual(['hall', 'team']);
  expect(keysRequest).toHaveBeenCalledTimes(count);
});

// Without `valuesRequest` the field offers the tag's own options. Once a is gone, b is drawn in
// row 0 and must not show what belonged to a.
test('a tag that moves up brings its own suggestions', async () => {
  const tag = (key: string) => ({
    ...{ ...added(key), value: '' },
    valueSuggestionOptions: [{ value: `of ${key}` }],
  });
  await render(<OwnedEditor tags={[tag('a'), tag('b')]} />);
  await button('Remove a').click();
  await valueField(0).click();
  await expect.poll(suggestions).toEqual(['of b']);
});

test('250 keys help nobody', async () => {
  // More than the 200 at which the editor stops offering a list.
  const keys = Array.from({ length: 250 }, (_, index) => `key ${index}`);
  await render(<OwnedEditor tags={[added('')]} keysRequest={async () => keys} />);
  await keyField(0).click();
  await expect.element(page.getByText('Too many').first()).toBeVisible();
  expect(suggestions()).toEqual([]);
});

// The answers are held back by key, so the test can settle the request for b before the older one
// for a. The older one was cancelled when the second began, and must not replace its options.
test('values are asked for by the key, and a late answer for another key is dropped', async () => {
  const answers: { [key: string]: (values: string[]) => void } = {};
  const valuesRequest = (key: string) =>
    new Promise<string[]>((resolve) => {
      answers[key] = resolve;
    });
  await render(<OwnedEditor tags={[{ ...added('a'), value: '' }]} valuesRequest={valuesRequest} />);
  await valueField(0).click();
  await keyField(0).fill('b');
  await valueField(0).click();
  answers.b?.(['of b']);
  answers.a?.(['of a']);
  await expect.poll(suggestions).toEqual(['of b']);
});
