/*
 * Runs the same browser checks over a check box, a switch, a radio group and tiles: a press on the
 * text reports one change even inside a label of the page, and a disabled fieldset lets none
 * through. A table gives each control a draw function and the event detail to expect, so one test
 * body serves all four. Two more tests cover a link in a label, and a form reset while the owner
 * holds the state.
 */
import { type ReactNode, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { Checkbox } from '../checkbox/Checkbox.tsx';
import { RadioGroup } from '../radio-group/RadioGroup.tsx';
import { Tiles } from '../tiles/Tiles.tsx';
import { Toggle } from '../toggle/Toggle.tsx';

type Change = (event: { detail: object }) => void;

const items = [
  { value: 'c', label: 'Celsius' },
  { value: 'f', label: 'Fahrenheit' },
];
const choosesFahrenheit = { value: 'f' };

const controls: [string, (onChange: Change) => ReactNode, object][] = [
  [
    'check box',
    (onChange) => <Checkbox onChange={onChange}>Fahrenheit</Checkbox>,
    { checked: true, indeterminate: false },
  ],
  ['switch', (onChange) => <Toggle onChange={onChange}>Fahrenheit</Toggle>, { checked: true }],
  ['radio button', (onChange) => <RadioGroup {...{ items, onChange }} />, choosesFahrenheit],
  ['tile', (onChange) => <Tiles {...{ items, onChange }} />, choosesFahrenheit],
];

test.each(controls)(
  'in a label of the page a %s hears of a press once',
  async (_, draw, detail) => {
    const onChange = vi.fn();
    // biome-ignore lint/a11y/noLabelWithoutControl: the kit's control is in it
    const screen = await render(<label>{draw(onChange)}</label>);
    await screen.getByText('Fahrenheit').click();
    // The whole list of details is compared, so a second event caused by the label around fails
    // the test just as a wrong detail does.
    expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual([detail]);
  },
);

test.each(controls)('a disabled fieldset stops its %s', async (_, draw) => {
  const onChange = vi.fn();
  const screen = await render(<fieldset disabled>{draw(onChange)}</fieldset>);
  await screen.getByText('Fahrenheit').click();
  expect(onChange).not.toHaveBeenCalled();
});

test('a link in the label is followed, and changes nothing', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <Checkbox onChange={onChange}>
      I accept the <a href="#terms">terms</a>
    </Checkbox>,
  );
  await screen.getByRole('link').click();
  // The hash changes only if the browser's default action for the press on the link was left
  // alone.
  expect(location.hash).toBe('#terms');
  expect(onChange).not.toHaveBeenCalled();
});

/**
 * Answers each change by storing its detail, so React state holds the truth and not the native
 * inputs. It starts with false and 'c', the opposite of what the test chooses.
 */
function OwnedForm() {
  const [checked, setChecked] = useState(false);
  const [value, setValue] = useState('c');
  return (
    <form>
      <Checkbox checked={checked} onChange={({ detail }) => setChecked(detail.checked)}>
        Alarms
      </Checkbox>
      <RadioGroup {...{ items, value }} onChange={({ detail }) => setValue(detail.value)} />
      <button type="reset">Reset</button>
    </form>
  );
}

test('a reset of the form leaves what the owner has', async () => {
  const screen = await render(<OwnedForm />);
  await screen.getByText('Alarms').click();
  await screen.getByText('Fahrenheit').click();
  await screen.getByRole('button').click();
  // A native reset puts inputs back to their default state without touching React state, so what
  // is shown has to come from the owner's true and 'f'.
  await expect.element(screen.getByRole('checkbox')).toBeChecked();
  await expect.element(screen.getByRole('radio', { name: 'Fahrenheit' })).toBeChecked();
  // This press must ask for false, worked out from the owner's true.
  await screen.getByText('Alarms').click();
  await expect.element(screen.getByRole('checkbox')).not.toBeChecked();
});
