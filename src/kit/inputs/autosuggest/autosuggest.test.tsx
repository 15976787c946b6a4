/*
 * Drives the whole autosuggest in a browser by keyboard and mouse, from opening and filtering to
 * taking, closing and loading. `OwnedAutosuggest` plays the owner: it stores each text it is told
 * and hands it back, and also passes the event on to a test's own handler. Most tests enter with
 * Tab, which focuses the field and so opens the list, and then compare the visible lines, the
 * field's value or the requests sent to `onLoadItems`.
 */
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { Autosuggest, type AutosuggestProps } from './Autosuggest.tsx';

/**
 * Covers the kinds of entry that behave differently: an option found by a tag, a heading with one
 * option under it, and a disabled option with a description.
 */
const users: AutosuggestProps['options'] = [
  { value: 'ada@example.com', label: 'Ada', filteringTags: ['planner'] },
  { label: 'Rotterdam', options: [{ value: 'ben@example.com', label: 'Ben' }] },
  { value: 'cem@example.com', label: 'Cem', description: 'Hamburg', disabled: true },
];

// Needed after the test with fake timers, whose stopped clock would otherwise hold up the pauses
// in later tests.
afterEach(() => {
  vi.useRealTimers();
});

/** An owner who takes every text. */
function OwnedAutosuggest({ value = '', onChange, ...props }: AutosuggestProps) {
  // `value` is only the starting text; after that the state decides.
  const [text, setText] = useState(value);
  return (
    <FormField label="User">
      <Autosuggest
        options={users}
        clearAriaLabel="Clear"
        enteredTextLabel={(typed) => `Use "${typed}"`}
        {...props}
        value={text}
        onChange={(event) => {
          setText(event.detail.value);
          onChange?.(event);
        }}
      />
    </FormField>
  );
}

const field = () => page.getByRole('combobox', { name: 'User' });
/**
 * A line's text runs its parts together, so label "Cem" and description "Hamburg" read
 * "CemHamburg". A closed list gives an empty array, since it is not drawn at all.
 */
const lines = () => allByKey(document.body, 'option-content').map((it) => it.textContent);

test('it suggests all at first, and what matches once the user types', async () => {
  // "x" matches nothing, yet all the entries are listed, because the focus alone does not filter.
  // Typing then finds "ham" in a description and "PLAN" in a tag, regardless of case.
  await render(<OwnedAutosuggest value="x" />);
  await userEvent.keyboard('{Tab}');
  expect(lines()).toEqual(['Use "x"', 'Ada', 'Rotterdam', 'Ben', 'CemHamburg']);
  await expectAccessible();
  await userEvent.keyboard('{Control>}a{/Control}ham');
  expect(lines()).toEqual(['Use "ham"', 'CemHamburg']);
  await userEvent.keyboard('{Control>}a{/Control}PLAN');
  expect(lines()).toEqual(['Use "PLAN"', 'Adaplanner']);
  // A heading finds nothing by itself.
  await userEvent.keyboard('{Control>}a{/Control}Rotterdam');
  expect(lines()).toEqual(['Use "Rotterdam"']);
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
});

test.each([
  ['a suggestion', '{ArrowDown}{ArrowDown}{Enter}', 'ben@example.com', 'Ben'],
  ['the text as typed', 'en{ArrowDown}{Enter}', 'en', undefined],
])('Enter takes %s', async (_, keys, value, label) => {
  const onChange = vi.fn();
  const onSelect = vi.fn();
  await render(<OwnedAutosuggest {...{ onChange, onSelect }} />);
  // With an empty field there is no line for typed text, so the first arrow lands on Ada and the
  // second skips the heading to Ben. After "en" that line comes first, and one arrow reaches it.
  await userEvent.keyboard(`{Tab}${keys}`);
  expect(onChange.mock.lastCall?.[0].detail).toEqual({ value });
  expect(onSelect).toHaveBeenCalledOnce();
  const { detail } = onSelect.mock.lastCall?.[0] ?? {};
  expect([detail.value, detail.selectedOption?.label]).toEqual([value, label]);
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  await expect.element(field()).toHaveFocus();
});

test('a press takes a suggestion, but no disabled one and no heading', async () => {
  const onSelect = vi.fn();
  await render(<OwnedAutosuggest onSelect={onSelect} />);
  await field().click();
  await page.getByText('Rotterdam').click();
  await page.getByText('Cem').click();
  expect(onSelect).not.toHaveBeenCalled();
  await page.getByText('Ada').click();
  await expect.element(field()).toHaveValue('ada@example.com');
  await expect.element(field()).toHaveFocus();
  // The list is gone although the field kept the focus. The next click shows five lines: the four
  // entries and the one for the address now in the field.
  expect(lines()).toEqual([]);
  await field().click();
  expect(lines()).toHaveLength(5);
});

test('marking the text down into the list takes nothing', async () => {
  await render(<OwnedAutosuggest value="ad" expandToViewport />);
  const ben = page.getByRole('option', { name: 'Ben' });
  // The list takes an option when the mouse button is released, so a marking that starts in the
  // field and ends over Ben could be mistaken for a choice.
  await userEvent.dragAndDrop(field(), ben);
  await expect.element(field()).toHaveValue('ad');
  await ben.click();
  await expect.element(field()).toHaveValue('ben@example.com');
});

test('Escape closes the list, then clears the text, then is for the dialog around', async () => {
  const onEscape = vi.fn();
  const onLoadItems = vi.fn();
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog
    <div onKeyDown={({ key }) => key === 'Escape' && onEscape()}>
      <OwnedAutosuggest onLoadItems={onLoadItems} />
    </div>,
  );
  // The first Escape closes the list but does not call off the delayed request for "ad", which
  // still arrives after the pause.
  await userEvent.keyboard('{Tab}ad{Escape}');
  await expect.element(field()).toHaveValue('ad');
  await expect.poll(() => onLoadItems.mock.lastCall?.[0].detail.filteringText).toBe('ad');
  await userEvent.keyboard('{Escape}');
  await expect.element(field()).toHaveValue('');
  await expect.poll(() => onLoadItems.mock.lastCall?.[0].detail.filteringText).toBe('');
  expect(onEscape).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  expect(onEscape).toHaveBeenCalledOnce();
});

test('Escape on the link in the list closes the list and no dialog around it', async () => {
  const onEscape = vi.fn();
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog
    <div onKeyDown={({ key }) => key === 'Escape' && onEscape()}>
      <OwnedAutosuggest statusType="error" recoveryText="Try again" onLoadItems={() => {}} />
    </div>,
  );
  // The second Tab moves from the field to the recovery link, so this Escape comes from inside the
  // dropdown and not from the input.
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.element(page.getByRole('button', { name: 'Try again' })).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.element(field()).toHaveFocus();
  expect(lines()).toEqual([]);
  expect(onEscape).not.toHaveBeenCalled();
});

test('read-only it neither opens nor clears', async () => {
  const onChange = vi.fn();
  const onKeyDown = vi.fn();
  await render(<OwnedAutosuggest value="ada" readOnly {...{ onChange, onKeyDown }} />);
  await field().click();
  await userEvent.keyboard('{ArrowDown}{Escape}');
  expect(lines()).toEqual([]);
  expect(onChange).not.toHaveBeenCalled();
  // Two keys but one call: the arrow is used up by the field, while Escape is passed on even
  // though it changes nothing here.
  expect(onKeyDown).toHaveBeenCalledOnce();
});

test.each([{ disabled: true }, { readOnly: true }])(
  'the list closes for good when the field becomes %j',
  async (state) => {
    const screen = await render(<OwnedAutosuggest />);
    await field().click();
    await expect.element(page.getByRole('option', { name: 'Ada' })).toBeVisible();
    // The second round lifts the lock again. The list must stay away then too, which shows that it
    // was closed and not merely hidden.
    for (const props of [state, {}]) {
      await screen.rerender(<OwnedAutosuggest {...props} />);
      await expect.element(page.getByRole('option')).not.toBeInTheDocument();
    }
  },
);

test('it asks for suggestions once for each text', async () => {
  // Only the timeouts are faked, which puts the typing pause in the test's hands and leaves
  // animation frames and the rest real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const onLoadItems = vi.fn();
  await render(
    <>
      <OwnedAutosuggest onLoadItems={onLoadItems} />
      <button type="button">Save</button>
    </>,
  );
  // The field is entered, left for the button and entered again. The second visit has the same
  // empty text and asks nothing new, and the three quick letters make one request, not three.
  await userEvent.keyboard('{Tab}{Tab}{Shift>}{Tab}{/Shift}abc');
  vi.advanceTimersByTime(200);
  const firstPage = { firstPage: true, samePage: false };
  expect(onLoadItems.mock.calls.map(([{ detail }]) => detail)).toEqual([
    { filteringText: '', ...firstPage },
    { filteringText: 'abc', ...firstPage },
  ]);
});

test('it asks for no further page before it is opened', async () => {
  const onLoadItems = vi.fn();
  // With more to load, a drawn list asks for the next page by itself, so a list drawn while closed
  // would already show up as a call here.
  await render(<OwnedAutosuggest statusType="pending" onLoadItems={onLoadItems} />);
  expect(onLoadItems).not.toHaveBeenCalled();
  await field().click();
  expect(onLoadItems.mock.lastCall?.[0].detail).toMatchObject({ firstPage: false });
});

test('after a failure the Tab key reaches the link that loads again', async () => {
  const onLoadItems = vi.fn();
  await render(
    <OwnedAutosuggest
      statusType="error"
      errorText="Failed."
      recoveryText="Try again"
      expandToViewport
      onLoadItems={onLoadItems}
    />,
  );
  // `expandToViewport` is set because the list can then stand elsewhere in the document, where the
  // natural Tab order would not lead from the field to the link.
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.element(page.getByRole('button', { name: 'Try again' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  expect(onLoadItems.mock.lastCall?.[0].detail).toMatchObject({ samePage: true });
  await expect.element(field()).toHaveFocus();
});

test('the text as typed can be no answer', async () => {
  const onSelect = vi.fn();
  await render(<OwnedAutosuggest hideEnteredTextLabel onSelect={onSelect} />);
  // Without the line for typed text, one arrow already lands on Ada.
  await userEvent.keyboard('{Tab}ada{ArrowDown}{Enter}');
  expect(onSelect.mock.lastCall?.[0].detail.value).toBe('ada@example.com');
});

test('a form is sent once there is nothing to choose from', async () => {
  const onSubmit = vi.fn((event) => event.preventDefault());
  await render(
    <form onSubmit={onSubmit}>
      <OwnedAutosuggest options={[]} />
    </form>,
  );
  // No options, no text and no status leave nothing to show, so Enter goes to the form. After
  // "ada" the line for typed text is shown: the first Enter finds nothing highlighted and only
  // closes the list, and the second sends the form.
  await userEvent.keyboard('{Tab}{Enter}');
  expect(onSubmit).toHaveBeenCalledOnce();
  await userEvent.keyboard('ada{Enter}');
  expect(onSubmit).toHaveBeenCalledOnce();
  await userEvent.keyboard('{Enter}');
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

test('a long list of suggestions is drawn as far as it is seen', async () => {
  const many = Array.from({ length: 3600 }, (_, index) => ({ value: `Position ${index}` }));
  await render(<OwnedAutosuggest options={many} virtualScroll />);
  // Moves the highlight through the list by keyboard, which must not leave more lines behind than
  // are in view.
  await userEvent.keyboard('{Tab}{ArrowUp}{ArrowDown}');
  expect(lines().length).toBeLessThan(60);
  await userEvent.keyboard('35');
  // "35" matches Position 35, 135, 235, 335 and then 350, so that option stands near the top.
  // `first()` is needed because the name also fits Position 3500 to 3509.
  await expect.element(page.getByRole('option', { name: 'Position 350' }).first()).toBeVisible();
  expect(lines().length).toBeLessThan(60);
});
