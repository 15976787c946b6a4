/*
 * Tests the radio group in a real browser, with real key presses and clicks. The first test goes
 * through a form field and an owner that stores each choice; the second draws the group alone and
 * checks where its `focus` handle leads.
 */
import { createRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { RadioGroup, type RadioGroupProps } from './RadioGroup.tsx';

/**
 * The disabled item stands between the other two, so that an arrow key has something to pass over.
 */
const items = [
  { value: 'c', label: 'Celsius' },
  { value: 'k', label: 'Kelvin', disabled: true },
  { value: 'f', label: 'Fahrenheit', description: 'In the United States.' },
];

/** An owner who takes every choice. */
function OwnedGroup({ value = null, onChange, ...props }: RadioGroupProps) {
  // `value` is only the starting choice; later ones come from `onChange`.
  const [chosen, setChosen] = useState(value);
  return (
    <RadioGroup
      {...{ items, ...props }}
      value={chosen}
      onChange={(event) => {
        // Without this the group would keep showing the first value, and a second press on the
        // same item would be told again.
        setChosen(event.detail.value);
        onChange?.(event);
      }}
    />
  );
}

test('the keys move and choose, and each choice is told once', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <FormField label="Unit" description="For all charts.">
      <OwnedGroup value="c" onChange={onChange} />
    </FormField>,
  );
  const group = screen.getByRole('radiogroup', { name: 'Unit' });
  await expect.element(group).toHaveAccessibleDescription('For all charts.');
  await expectAccessible(screen.container);

  // Tab enters at the checked Celsius. The arrow then passes over the disabled Kelvin and both
  // focuses and chooses Fahrenheit.
  await userEvent.keyboard('{Tab}{ArrowDown}');
  const fahrenheit = screen.getByRole('radio', { name: 'Fahrenheit' });
  await expect.element(fahrenheit).toHaveFocus();
  await expect.element(fahrenheit).toBeChecked();
  await fahrenheit.click();
  await screen.getByText('Kelvin').click();
  await screen.getByText('Celsius').click();
  // Of the arrow key and three clicks only two count: Fahrenheit was already chosen when clicked,
  // and Kelvin is disabled.
  expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual([
    { value: 'f' },
    { value: 'c' },
  ]);
});

// No item has the value `rankine`, so `findIndex` gives -1, which is raised to 0: Celsius. `null`
// takes the same way.
test.each([
  ['f', 'Fahrenheit'],
  ['rankine', 'Celsius'],
  [null, 'Celsius'],
])('with the value %j its focus goes to %s', async (value, label) => {
  const ref = createRef<FocusHandle>();
  const screen = await render(<RadioGroup {...{ ref, value, items }} />);
  ref.current?.focus();
  await expect.element(screen.getByRole('radio', { name: label })).toHaveFocus();
});
