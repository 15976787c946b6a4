/*
 * Drives the select with mouse and keyboard in a browser page and checks what a user meets: focus,
 * highlight, names, the options on the page and the events sent to the owner. The tests mount
 * `OwnedSelect`, which passes each choice back down, and read the result through the helpers
 * `field`, `highlighted` and `options`. Where a delay counts, a test turns on fake timers, and the
 * hook after each test puts the real ones back.
 */
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import type { SelectOption } from '../options/option-model.ts';
import { Select, type SelectProps } from './Select.tsx';

/**
 * Two labels share the letters "Ap" and one stands alone, so a repeated letter, a longer prefix
 * and a fresh start lead to different options.
 */
const fruits: SelectOption[] = [
  { value: '1', label: 'Apple' },
  { value: '2', label: 'Apricot' },
  { value: '3', label: 'Banana' },
];
/**
 * Six entries in the flat list: two headings, three options in groups and one without a group. The
 * first option is disabled on purpose.
 */
const sites: SelectProps['options'] = [
  { label: 'Hamburg', options: [{ value: 'h1', label: 'Hall 1', disabled: true }] },
  {
    label: 'Rotterdam',
    options: [
      { value: 'r1', label: 'Quay' },
      { value: 'r2', label: 'Dock' },
    ],
  },
  { value: 'all', label: 'All sites' },
];

/** An owner who takes every choice. */
function OwnedSelect({ selectedOption, onChange, ...props }: SelectProps) {
  // The prop counts for the first render only; after that the choice changes only by `onChange`.
  const [selected, setSelected] = useState(selectedOption);
  return (
    <FormField label="Site">
      <Select
        options={fruits}
        placeholder="Choose"
        {...props}
        selectedOption={selected}
        onChange={(event) => {
          // The state is set before the test's own handler runs, so a handler that moves the focus
          // acts after the choice was taken.
          setSelected(event.detail.selectedOption);
          onChange?.(event);
        }}
      />
    </FormField>
  );
}

/**
 * The name begins with the label and goes on with the content, as in "Site Choose" or "Site
 * Apricot", so only its start is matched.
 */
const field = () => page.getByRole('button', { name: /^Site/ });
/** What is read out for the highlighted option. */
const highlighted = () => {
  // The focus stays on the list or the filter, and the highlighted option is known only by the id
  // in this attribute. Null means that nothing is highlighted.
  const id = document.activeElement?.getAttribute('aria-activedescendant');
  const option = id ? document.getElementById(id) : null;
  return option && byKey(option, 'screenreader-content')?.textContent;
};
/**
 * Headings are counted as well, in the order of the page.
 */
const options = () =>
  allByKey(document.body, 'selectable-item').map((it) => byKey(it, 'item')?.textContent);

/**
 * Only these two are faked, so that other clocks, such as the one for animation frames, keep
 * running.
 */
const timers = ['setTimeout' as const, 'clearTimeout' as const];
afterEach(() => {
  vi.useRealTimers();
});

test('the mouse opens it, chooses and closes it', async () => {
  const onChange = vi.fn();
  const onFocus = vi.fn();
  const onBlur = vi.fn();
  await render(<OwnedSelect {...{ onChange, onFocus, onBlur }} />);
  await field().click();
  await expectAccessible();
  await page.getByRole('option', { name: 'Apricot' }).click();
  await expect.element(field()).toHaveTextContent('Apricot');
  await expect.element(field()).toHaveFocus();
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  // Compared by identity: the owner gets back the very object it passed in.
  expect(onChange.mock.calls[0]?.[0].detail.selectedOption).toBe(fruits[1]);
  await field().click();
  await expect
    .element(page.getByRole('option', { name: 'Apricot' }))
    .toHaveAttribute('aria-selected', 'true');
  await field().click();
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  // The focus moved between field and list several times; for the owner that is one stay, so it
  // hears of one focus and no blur.
  expect(onFocus).toHaveBeenCalledOnce();
  expect(onBlur).not.toHaveBeenCalled();
});

test('a right click opens and chooses nothing', async () => {
  const onChange = vi.fn();
  await render(<OwnedSelect onChange={onChange} />);
  await userEvent.click(field(), { button: 'right' });
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  // The list has to be opened with the main button before the right button can be tried on an
  // option.
  await userEvent.click(field());
  await userEvent.click(page.getByRole('option', { name: 'Apricot' }), { button: 'right' });
  expect(onChange).not.toHaveBeenCalled();
});

// Each row holds the key, a name for the test, the props and the text of the highlighted option.
// ArrowUp without a choice starts at the first option, not the last.
test.each<[string, string, SelectProps, string | null]>([
  ['ArrowDown', 'the chosen option', { selectedOption: fruits[1] }, 'Apricot'],
  ['ArrowUp', 'the first option, though disabled', { options: sites }, 'Hamburg Hall 1'],
  ['Enter', 'nothing', {}, null],
  [' ', 'the chosen option', { selectedOption: fruits[2] }, 'Banana'],
])('the key "%s" opens it at %s', async (key, _, props, expected) => {
  await render(<OwnedSelect {...props} />);
  await userEvent.keyboard(`{Tab}{${key}}`);
  await expect.element(page.getByRole('listbox')).toHaveFocus();
  expect(highlighted()).toBe(expected);
});

test('the keys go through the options, over headings, and not past the ends', async () => {
  const onChange = vi.fn();
  await render(<OwnedSelect options={sites} onChange={onChange} />);
  // Opens the list with the highlight on Hall 1, the disabled option.
  await userEvent.keyboard('{Tab}{ArrowDown}');
  const visited = [];
  // ArrowUp stays at the top, the first three ArrowDown reach Quay, Dock and All sites, and the
  // fourth stays there. Headings are never stops of their own.
  for (const key of [
    'ArrowUp',
    'Enter',
    'ArrowDown',
    'ArrowDown',
    'ArrowDown',
    'ArrowDown',
    'Home',
  ]) {
    await userEvent.keyboard(`{${key}}`);
    visited.push(highlighted());
  }
  // Enter does nothing on a disabled option.
  expect(visited).toEqual([
    'Hamburg Hall 1',
    'Hamburg Hall 1',
    'Rotterdam Quay',
    // The group is named on the way into it.
    'Dock',
    'All sites',
    'All sites',
    'Hamburg Hall 1',
  ]);
  expect(onChange).not.toHaveBeenCalled();
  // End leads to "All sites", and the space chooses it, closes the list and gives the focus back
  // to the field.
  await userEvent.keyboard('{End} ');
  expect(onChange).toHaveBeenCalledOnce();
  await expect.element(field()).toHaveFocus();
});

// The second column holds the keys that lead from the opened dropdown to the place in question.
// The list or the filter has the focus at once; the link is one Tab further and needs
// `onLoadItems` to be shown at all.
test.each<[string, string, SelectProps]>([
  ['the list', '', {}],
  ['the filter', '', { filteringType: 'auto', filteringAriaLabel: 'Find' }],
  [
    'the link below',
    '{Tab}',
    { statusType: 'error', recoveryText: 'Try again', onLoadItems: () => {} },
  ],
])('Escape on %s closes the dropdown and nothing around it', async (_, keys, props) => {
  const onEscape = vi.fn();
  await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog
    <div onKeyDown={({ key }) => key === 'Escape' && onEscape()}>
      <OwnedSelect {...props} />
    </div>,
  );
  await userEvent.keyboard(`{Tab}{Enter}${keys}{Escape}`);
  await expect.element(field()).toHaveFocus();
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  expect(onEscape).not.toHaveBeenCalled();
  // With the list closed the select has no use for Escape, so the key has to reach the element
  // around it.
  await userEvent.keyboard('{Escape}');
  expect(onEscape).toHaveBeenCalledOnce();
});

test('the Tab key leaves it, and closes it', async () => {
  const onBlur = vi.fn();
  await render(
    <>
      <OwnedSelect onBlur={onBlur} />
      <button type="button">Save</button>
    </>,
  );
  // The third key goes from the open list straight to the next control, without a stop at the
  // field.
  await userEvent.keyboard('{Tab}{Enter}{Tab}');
  await expect.element(page.getByRole('button', { name: 'Save' })).toHaveFocus();
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  expect(onBlur).toHaveBeenCalledOnce();
});

test('disabled it cannot be opened', async () => {
  await render(<OwnedSelect disabled />);
  // `force` skips the wait for an enabled button, which would never end here.
  await field().click({ force: true });
  await userEvent.keyboard('{Tab}{ArrowDown}a');
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
});

test('a list that is open closes for good when its field is disabled', async () => {
  const screen = await render(<OwnedSelect />);
  await field().click();
  await expect.element(page.getByRole('option', { name: 'Apple' })).toBeVisible();
  // The second round enables the field again. A list that had merely been hidden would come back
  // then.
  for (const disabled of [true, false]) {
    await screen.rerender(<OwnedSelect disabled={disabled} />);
    await expect.element(page.getByRole('option')).not.toBeInTheDocument();
  }
});

test('letters choose while it is closed', async () => {
  // The clock stands still between the keys, so a slow run can't split what is typed as one word.
  vi.useFakeTimers({ toFake: timers });
  await render(<OwnedSelect />);
  await userEvent.keyboard('{Tab}a');
  await expect.element(field()).toHaveTextContent('Apple');
  // The same letter again goes on to the next option that starts with it, from Apple to Apricot,
  // rather than searching for "aa".
  await userEvent.keyboard('a');
  await expect.element(field()).toHaveTextContent('Apricot');
  // After half a second the typed text is forgotten, so "b" starts a new search instead of adding
  // to the old one.
  vi.advanceTimersByTime(500);
  await userEvent.keyboard('b');
  await expect.element(field()).toHaveTextContent('Banana');
  vi.advanceTimersByTime(500);
  await userEvent.keyboard('apr');
  await expect.element(field()).toHaveTextContent('Apricot');
});

test.each([
  ['closed', '{Tab}'],
  ['open', '{Tab}{Enter}'],
])('a name of two words can be typed while it is %s', async (_, keys) => {
  // All three start with "New". The space rules out Newark and the "y" rules out New Delhi, so the
  // test passes only if the space counts as a letter and doesn't open the list or choose.
  const cities = ['Newark', 'New Delhi', 'New York'].map((label) => ({ value: label, label }));
  await render(<OwnedSelect options={cities} />);
  await userEvent.keyboard(`${keys}new y{Enter}`);
  await expect.element(field()).toHaveTextContent('New York');
});

test('in answer to a choice the owner may send the focus on', async () => {
  const next = () => page.getByRole('button', { name: 'Next' });
  // The focus would go back to the field after a choice; it must not be taken away from where the
  // owner has put it.
  const onChange = () => next().element().focus();
  await render(
    <>
      <OwnedSelect onChange={onChange} />
      <button type="button">Next</button>
    </>,
  );
  await field().click();
  await page.getByRole('option', { name: 'Apricot' }).click();
  await expect.element(next()).toHaveFocus();
});

test('letters lead through the open list', async () => {
  const onChange = vi.fn();
  await render(<OwnedSelect onChange={onChange} />);
  await userEvent.keyboard('{Tab}{Enter}b');
  // In the open list a letter only moves the highlight, unlike in the closed field, where it
  // chooses.
  expect(highlighted()).toBe('Banana');
  expect(onChange).not.toHaveBeenCalled();
});

test('a filter finds options and says how many', async () => {
  await render(
    <OwnedSelect
      options={sites}
      filteringType="auto"
      filteringAriaLabel="Find a site"
      filteringResultsText={(matches, total) => `${matches} of ${total}`}
      noMatch="No such site"
      selectedAriaLabel="Chosen:"
      selectedOption={{ value: 'r1', label: 'Quay' }}
    />,
  );
  await userEvent.keyboard('{Tab}{Enter}');
  const filter = page.getByRole('combobox', { name: 'Find a site' });
  await expect.element(filter).toHaveFocus();
  await expectAccessible();
  await userEvent.keyboard('rot');
  // Only the heading contains "rot", and its two options come along with it. That makes three
  // matches out of the six entries.
  expect(options()).toEqual(['Rotterdam', 'Quay', 'Dock']);
  await expect.element(page.getByText('3 of 6').first()).toBeVisible();
  await userEvent.keyboard('{ArrowDown}');
  // The chosen option was passed as an object of its own, so it is not recognised by identity. The
  // mark for the choice is read first, then the group, then the label.
  expect(highlighted()).toBe('Chosen: Rotterdam Quay');
  // In the filter a space is text, even while an option is highlighted. "rot " then matches
  // nothing.
  await userEvent.keyboard(' ');
  await expect.element(filter).toHaveValue('rot ');
  await expect.element(page.getByText('No such site').first()).toBeVisible();
  await userEvent.keyboard('{Escape}{Enter}');
  // Closing has emptied the filter, so all six entries are back.
  expect(options()).toHaveLength(6);
});

test('marking the text of the filter down into the list chooses nothing', async () => {
  const onChange = vi.fn();
  await render(<OwnedSelect filteringType="auto" filteringAriaLabel="Find" onChange={onChange} />);
  await field().click();
  await userEvent.keyboard('ap');
  const option = page.getByRole('option', { name: 'Apricot' });
  // The press starts in the filter and is let go over an option, as when text is marked with the
  // mouse. Only the full click afterwards may choose.
  await userEvent.dragAndDrop(page.getByRole('combobox'), option);
  expect(onChange).not.toHaveBeenCalled();
  await option.click();
  expect(onChange).toHaveBeenCalledOnce();
});

test('it asks for options once for each text', async () => {
  vi.useFakeTimers({ toFake: timers });
  const onLoadItems = vi.fn();
  const asked = () => onLoadItems.mock.calls.map(([{ detail }]) => detail.filteringText);
  await render(
    <OwnedSelect filteringType="manual" filteringAriaLabel="Find" {...{ onLoadItems }} />,
  );
  // Opened twice with the same empty text, it asks only the first time.
  await userEvent.keyboard('{Tab}{Enter}{Escape}{Enter}');
  expect(asked()).toEqual(['']);
  await userEvent.keyboard('ap');
  // A typed text is asked for only after a pause, which these 200 milliseconds cover.
  vi.advanceTimersByTime(200);
  expect(asked()).toEqual(['', 'ap']);
  // Closing empties the text, which now differs from the last one asked for, "ap", so the next
  // opening asks again.
  await userEvent.keyboard('{Escape}{Enter}');
  expect(asked()).toEqual(['', 'ap', '']);
  // A text that is gone before it was asked for.
  await userEvent.keyboard('ba{Escape}{Enter}');
  // "ba" was cleared within the pause, and the empty text was the last one asked for, so there is
  // nothing new to ask.
  vi.advanceTimersByTime(200);
  expect(asked()).toEqual(['', 'ap', '']);
});

test('what could not be loaded is loaded again from the keyboard', async () => {
  const onLoadItems = vi.fn();
  const select = (statusType: SelectProps['statusType']) => (
    <OwnedSelect
      options={[]}
      errorText="Failed."
      recoveryText="Try again"
      {...{ onLoadItems, statusType }}
    />
  );
  const screen = await render(select('error'));
  await userEvent.keyboard('{Tab}{Enter}{Tab}');
  await expect.element(page.getByRole('button', { name: 'Try again' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  // A retry asks for the same page again, not for the first or the next one.
  expect(onLoadItems.mock.lastCall?.[0].detail).toEqual({
    filteringText: '',
    firstPage: false,
    samePage: true,
  });
  // The link that had the focus goes with the new status, and the list has to hold the focus in
  // its place.
  await screen.rerender(select('loading'));
  await expect.element(page.getByRole('listbox')).toHaveFocus();
});

test('without a way to load there is no link for it', async () => {
  await render(<OwnedSelect statusType="error" errorText="Failed." recoveryText="Try again" />);
  await field().click();
  await expect.element(page.getByText('Failed.').first()).toBeVisible();
  expect(page.getByText('Try again').elements()).toEqual([]);
});

test('the highlight stays with its option when others arrive', async () => {
  const screen = await render(<OwnedSelect />);
  await userEvent.keyboard('{Tab}{Enter}b');
  // The new first option moves Banana from index 2 to 3, so a highlight kept by index would now be
  // on Apricot.
  await screen.rerender(<OwnedSelect options={[{ value: '0', label: 'Almond' }, ...fruits]} />);
  expect(highlighted()).toBe('Banana');
  // Banana is gone from the list, and the highlight doesn't pass to a neighbour.
  await screen.rerender(<OwnedSelect options={fruits.slice(0, 2)} />);
  expect(highlighted()).toBeNull();
  // Once the user has gone on, it is over.
  await userEvent.keyboard('{Escape}{Enter}');
  // Banana is there again, but the list was closed and reopened in between, so the old highlight
  // must not return.
  await screen.rerender(<OwnedSelect />);
  expect(highlighted()).toBeNull();
});

test.each([
  ['page', false],
  ['body', true],
])('a long list shows the chosen option, in the %s', async (_, expandToViewport) => {
  // The options have no label and are named by their value.
  const many = Array.from({ length: 3600 }, (_, index) => ({ value: `${index}` }));
  await render(
    <OwnedSelect
      options={many}
      selectedOption={many[1500]}
      virtualScroll
      {...{ expandToViewport }}
    />,
  );
  await userEvent.keyboard('{Tab}{ArrowDown}');
  const chosen = page.getByRole('option', { name: '1500' });
  await expect.element(chosen).toBeInViewport({ ratio: 0.99 });
  await expect.element(chosen).toHaveAttribute('aria-setsize', '3600');
  // Far fewer than 3600 are on the page, while `aria-setsize` still gives the full number.
  expect(options().length).toBeLessThan(60);
  await userEvent.keyboard('{End}');
  await expect.element(page.getByRole('option', { name: '3599' })).toBeInViewport({ ratio: 0.99 });
});

test.each([
  ['page', false],
  ['body', true],
])(
  'a list of some length opens at the chosen option and as wide as any, in the %s',
  async (_, expandToViewport) => {
    const some = Array.from({ length: 100 }, (_, index) => ({ value: `${index}` }));
    // The longest name comes last, so it is not yet there when the first options set the width of
    // the list.
    const last = { value: 'The longest name is that of the last option' };
    const screen = await render(
      <div style={{ width: 150 }}>
        <OwnedSelect
          options={[...some, last]}
          selectedOption={some[50]}
          {...{ expandToViewport }}
        />
      </div>,
    );
    await userEvent.keyboard('{Tab}{ArrowDown}');
    await expect.element(page.getByRole('option', { name: '50' })).toBeInViewport({ ratio: 0.99 });
    // The options are drawn in steps, so the test waits until the hundred numbers and the long
    // name are all there.
    await expect.poll(() => options().length).toBe(101);
    await userEvent.keyboard('{End}');
    const end = screen.getByRole('option', { name: last.value });
    await expect.element(end).toBeInViewport({ ratio: 0.99 });
    // A height below 40 pixels means that the name fits on one line, although the field is only
    // 150 pixels wide.
    expect(end.element().getBoundingClientRect().height).toBeLessThan(40);
  },
);

test('an option shows whole in the field, and says why it was found', async () => {
  // The search text "a.b" stands in the label, the description and one tag. "axb" would match too
  // if the dot were taken as a pattern.
  const motor: SelectOption = {
    value: 'm',
    label: 'Motor a.b axb',
    description: 'Drives the A.B pump',
    filteringTags: ['a.b line', 'other'],
  };
  const { container } = await render(
    <OwnedSelect
      options={[motor]}
      selectedOption={motor}
      triggerVariant="option"
      filteringType="auto"
    />,
  );
  expect(byKey(container, 'trigger-variant')).toBeVisible();
  await expect.element(field()).toHaveTextContent('Motor a.b axbDrives the A.B pump');
  await field().click();
  await userEvent.keyboard('a.b');
  const marked = allByKey(container, 'filtering-match-highlight').map((it) => it.textContent);
  // One mark for each place, with the capitals of the original text; "axb" and the other tag stay
  // unmarked.
  expect(marked).toEqual(['a.b', 'A.B', 'a.b']);
});

test('who comes back to the window finds the focus on the field', async () => {
  await render(<OwnedSelect />);
  await userEvent.keyboard('{Tab}{Enter}');
  // A window that is left tells its focused element so, and the element stays the focused one.
  document.activeElement?.dispatchEvent(new FocusEvent('focusout', { bubbles: true }));
  // The list closes as on any loss of focus, but since the page still counts it as focused, the
  // focus has to move to the field rather than vanish with the list.
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  await expect.element(field()).toHaveFocus();
});
