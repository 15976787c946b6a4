/*
 * Runs the multiselect in a real browser page, within a form field and under an owner that stores
 * every emitted choice and passes it back. The tests press options, headings, keys and remove
 * buttons, then read the result from the tokens, the ARIA states and the focus. Token order
 * matters throughout, since it mirrors the order of the emitted array.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { Multiselect, type MultiselectProps } from './Multiselect.tsx';

/**
 * Values count from 0 and labels from 1, so `p0` is Pump 1.
 */
const pumps = ['Pump 1', 'Pump 2', 'Pump 3'].map((label, index) => ({ value: `p${index}`, label }));
const broken = { value: 'x', label: 'Pump X', disabled: true };
/**
 * Stands in the list twice, on its own and under Others, both times with the same value.
 */
const fan = { value: 'f', label: 'Fan' };
const options = [
  fan,
  { label: 'Pumps', options: pumps },
  { label: 'Others', options: [broken, fan] },
];

/** An owner who takes every choice. */
function OwnedMultiselect({ selectedOptions = [], onChange, ...props }: MultiselectProps) {
  const [selected, setSelected] = useState(selectedOptions);
  return (
    <FormField label="Assets">
      <Multiselect
        options={options}
        placeholder="Choose"
        deselectAriaLabel={(option) => `Remove ${option.label}`}
        {...props}
        selectedOptions={selected}
        onChange={(event) => {
          setSelected(event.detail.selectedOptions);
          onChange?.(event);
        }}
      />
    </FormField>
  );
}

/**
 * The accessible name joins the form field's label and the placeholder.
 */
const field = () => page.getByRole('button', { name: 'Assets Choose' });
/**
 * The match is exact, so that one label can't find a longer one that contains it, and the first
 * hit is taken because Fan occurs twice.
 */
const option = (name: string) => page.getByRole('option', { name, exact: true }).first();
const tokens = () => allByKey(document.body, 'token').map((it) => it.ariaLabel);
const removeButton = (name: string) => page.getByRole('button', { name: `Remove ${name}` });

test('a heading takes the rest of its group, and then gives all of it back', async () => {
  await render(<OwnedMultiselect />);
  await field().click();
  await option('Pump 2').click();
  const heading = option('Pumps');
  await expect.element(heading).toHaveAttribute('aria-checked', 'mixed');
  await expectAccessible();
  // Fan comes after Pump 2 on purpose. The heading first takes its whole group out of the choice
  // and then appends it, so Pump 2 moves from before Fan to its place between Pump 1 and Pump 3.
  await option('Fan').click();
  await option('Pumps').click();
  await expect.element(heading).toHaveAttribute('aria-checked', 'true');
  expect(tokens()).toEqual(['Fan', 'Pump 1', 'Pump 2', 'Pump 3']);
  await option('Pumps').click();
  await expect.element(heading).toHaveAttribute('aria-checked', 'false');
  expect(tokens()).toEqual(['Fan']);
});

test('a heading leaves alone what is hidden or disabled', async () => {
  await render(
    <OwnedMultiselect
      options={[{ label: 'Pumps', options: [...pumps, broken] }]}
      selectedOptions={pumps.slice(0, 1)}
      filteringType="auto"
      filteringAriaLabel="Find"
    />,
  );
  await field().click();
  // Only Pump 3 still matches, so the heading now stands for that one option and adds it to Pump
  // 1, which is hidden but stays chosen.
  await userEvent.keyboard('3');
  await option('Pumps').click();
  expect(tokens()).toEqual(['Pump 1', 'Pump 3']);
  // With the filter empty again, Pump 2 is the only selectable option not yet chosen. One missing
  // option is enough for the heading to add rather than remove.
  await userEvent.keyboard('{Backspace}');
  await option('Pumps').click();
  expect(tokens()).toEqual(['Pump 1', 'Pump 2', 'Pump 3']);
  // The disabled one is not chosen.
  const heading = option('Pumps');
  // Pump X counts as a member that isn't chosen, so the heading doesn't become `true`.
  await expect.element(heading).toHaveAttribute('aria-checked', 'mixed');
});

test('the keys choose one after the other, headings too, however long they are held', async () => {
  const onChange = vi.fn();
  await render(<OwnedMultiselect onChange={onChange} />);
  // Each `>2/` sends two keydowns before the release. Space takes Fan and Enter takes the Pumps
  // heading; a second toggle from the repeated keydown would undo the choice and raise the number
  // of calls above two.
  await userEvent.keyboard('{Tab}{ArrowDown}{ >2/}{ArrowDown}{Enter>2/}pump');
  expect(tokens()).toEqual(['Fan', 'Pump 1', 'Pump 2', 'Pump 3']);
  expect(onChange).toHaveBeenCalledTimes(2);
  // Once the list is closed, a typed letter must neither choose anything nor take the focus from
  // the field.
  await userEvent.keyboard('{Escape}p');
  await expect.element(field()).toHaveFocus();
  expect(onChange).toHaveBeenCalledTimes(2);
});

test('a token that is removed leaves the focus with its neighbour, the last one with the field', async () => {
  await render(<OwnedMultiselect selectedOptions={pumps} />);
  // Pump 3 moves up into the freed position and gets the focus. When it goes too, no token follows
  // it, so the focus falls back to Pump 1, and after that to the field.
  await removeButton('Pump 2').click();
  await expect.element(removeButton('Pump 3')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(removeButton('Pump 1')).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(field()).toHaveFocus();
});

test('the field can list what is chosen', async () => {
  await render(<OwnedMultiselect selectedOptions={pumps} inlineTokens />);
  const button = page.getByRole('button', { name: 'Assets' });
  // The texts run together without spaces: three tokens, the placeholder and the number chosen.
  await expect.element(button).toHaveTextContent('Pump 1Pump 2Pump 3Choose(3)');
  expect(tokens()).toEqual([]);
});

test('without options a group is not chosen, and it closes when told so', async () => {
  await render(
    <OwnedMultiselect
      options={[{ label: 'None', options: [] }, fan]}
      keepOpen={false}
      hideTokens
    />,
  );
  // For an empty group a test such as `every` holds trivially, which would make the heading look
  // chosen; it has to read `false`. `hideTokens` explains why no token shows at the end although
  // Fan was taken.
  await field().click();
  const heading = option('None');
  await expect.element(heading).toHaveAttribute('aria-checked', 'false');
  await option('Fan').click();
  await expect.element(field()).toHaveAttribute('aria-expanded', 'false');
  expect(tokens()).toEqual([]);
});
