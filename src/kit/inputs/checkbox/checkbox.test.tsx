/*
 * Tests the check box in a browser: what a press asks for from each state, how it behaves in a
 * label of the page and when disabled, and which name and description it gets in a form field. The
 * owner never answers `onChange` in these tests, so the props stay as they were given.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { Checkbox, type CheckboxProps } from './Checkbox.tsx';

// Only checked without indeterminate asks for false. Indeterminate asks for true, also when
// `checked` is true already.
test.each([
  [{}, true],
  [{ checked: true }, false],
  [{ indeterminate: true }, true],
  [{ checked: true, indeterminate: true }, true],
])('with %j a press asks for checked: %s', async (state, checked) => {
  const onChange = vi.fn();
  const screen = await render(
    <Checkbox {...state} onChange={onChange}>
      All sites
    </Checkbox>,
  );
  const box = screen.getByRole('checkbox', { name: 'All sites' });
  // The text is pressed first because that has to bring the focus to the input, which the space
  // bar then relies on.
  await screen.getByText('All sites').click();
  await expect.element(box).toHaveFocus();
  await userEvent.keyboard(' ');
  await box.click();
  const details = onChange.mock.calls.map(([event]) => event.detail);
  // As the props stay put, three presses from `{ checked: true }` ask for false three times, and
  // not for false, true, false.
  expect(details).toEqual(Array(3).fill({ checked, indeterminate: false }));
  // Nobody has answered.
  expect(box.element()).toMatchObject({ indeterminate: false, checked: false, ...state });
  await expectAccessible(screen.container);
});

test('a label of the page around it makes no second click', async () => {
  const onChange = vi.fn();
  const screen = await render(
    // biome-ignore lint/a11y/noLabelWithoutControl: the check box is the control
    <label>
      <Checkbox onChange={onChange} />
      <span>Pump 1</span>
    </label>,
  );
  await screen.getByRole('checkbox').click();
  expect(onChange).toHaveBeenCalledOnce();
  // This text belongs to the label and not to the check box, so the browser turns the press into a
  // click on the input. That too must count once.
  await screen.getByText('Pump 1').click();
  expect(onChange).toHaveBeenCalledTimes(2);
});

test('disabled it takes neither press nor focus', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <Checkbox disabled onChange={onChange}>
      All sites
    </Checkbox>,
  );
  await screen.getByText('All sites').click();
  await userEvent.keyboard('{Tab}');
  expect(onChange).not.toHaveBeenCalled();
  await expect.element(screen.getByRole('checkbox')).not.toHaveFocus();
});

// The field's label joins the check box's own text, and it wins over `ariaLabel`. A given
// `ariaLabelledby` replaces the field's label; nothing here has the id 'email', so the name falls
// back to the text. The field's description is read before the control's own in all three cases.
test.each<[CheckboxProps, string, string]>([
  [{ children: 'Email' }, 'Email Alarms', 'Sent at once. Costs nothing.'],
  [{ children: 'Email', ariaLabel: 'By mail' }, 'Alarms', 'Sent at once. Costs nothing.'],
  [{ children: 'Email', ariaLabelledby: 'email' }, 'Email', 'Sent at once. Costs nothing.'],
])('in a field "Alarms", given %j, it is read out as "%s"', async (props, name, description) => {
  const screen = await render(
    <FormField label="Alarms" description="Sent at once.">
      <Checkbox {...props} description="Costs nothing." />
    </FormField>,
  );
  const box = screen.getByRole('checkbox');
  await expect.element(box).toHaveAccessibleName(name);
  await expect.element(box).toHaveAccessibleDescription(description);
});
