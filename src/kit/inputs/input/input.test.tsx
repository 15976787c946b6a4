/*
 * Tests the text input in a real browser, with real keys, clicks and wheel turns. Some tests give
 * it a fixed value, to show that the owner decides what is seen; those that need the text to
 * change use OwnedInput, which feeds each report back. The public Input serves for most cases,
 * while OwnedInput wraps InputCore to reach the delayed event and the "visualSearch" type.
 */
import { createRef, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { Input, type InputProps } from './Input.tsx';
import { InputCore, type InputCoreProps } from './InputCore.tsx';

// Runs after failed tests too, so faked timers cannot leak into the next one.
afterEach(() => {
  vi.useRealTimers();
});

/** An owner who takes every new text. */
function OwnedInput({ value = '', onChange, ...props }: InputCoreProps) {
  // The value only seeds the state; after that the text changes through onChange alone.
  const [text, setText] = useState(value);
  return (
    <InputCore
      {...props}
      value={text}
      onChange={(event) => {
        setText(event.detail.value);
        onChange?.(event);
      }}
    />
  );
}

test('it shows what its owner says, and tells the owner what is typed', async () => {
  const onChange = vi.fn();
  const ref = createRef<FocusHandle>();
  const screen = await render(
    <Input ref={ref} ariaLabel="Name" value="Pump" onChange={onChange} />,
  );
  ref.current?.focus();
  // End puts the caret behind the text first, so that the "s" lands after "Pump" wherever focusing
  // left the caret.
  await userEvent.keyboard('{End}s');
  expect(onChange).toHaveBeenCalledOnce();
  expect(onChange.mock.lastCall?.[0].detail).toEqual({ value: 'Pumps' });
  // The owner was told of "Pumps" but still passes "Pump", so the typed letter does not stay.
  await expect.element(screen.getByRole('textbox')).toHaveValue('Pump');
  // React would take a null value for an uncontrolled input and could leave the old text standing;
  // here null has to show as empty.
  await screen.rerender(<Input ref={ref} ariaLabel="Name" value={null} />);
  await expect.element(screen.getByRole('textbox')).toHaveValue('');
});

test('the clear button empties a search field and leaves the focus in it', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <OwnedInput
      type="search"
      ariaLabel="Assets"
      clearAriaLabel="Clear"
      value="pump"
      onChange={onChange}
    />,
  );
  await expectAccessible(screen.container);
  const clear = screen.getByRole('button', { name: 'Clear' });
  // The click takes the focus to the button, which vanishes once the text is empty. The input is
  // therefore focused again as part of clearing, or the focus would be lost with the button.
  await clear.click();
  expect(onChange.mock.lastCall?.[0].detail).toEqual({ value: '' });
  await expect.element(screen.getByRole('searchbox')).toHaveFocus();
  await expect.element(clear).not.toBeInTheDocument();
});

// Each row breaks one condition for the clear button: there must be text, the field must be
// neither disabled nor read-only, and it must be a search field.
test.each<InputProps>([
  { type: 'search', value: '' },
  { type: 'search', value: 'pump', disabled: true },
  { type: 'search', value: 'pump', readOnly: true },
  { type: 'text', value: 'pump' },
])('%j has nothing to clear', async (props) => {
  const screen = await render(<Input {...props} onChange={() => {}} />);
  expect(screen.getByRole('button').elements()).toEqual([]);
});

// Without a name of its own the input takes the field's label. An ariaLabel must push that label
// aside, because aria-labelledby beats aria-label in the browser. In the last row the caller's own
// ariaLabelledby wins for the same reason.
test.each([
  [{}, 'Site'],
  [{ ariaLabel: 'Second site' }, 'Second site'],
  [{ ariaLabel: 'Second site', ariaLabelledby: 'heading' }, 'Sites'],
])('in a field "Site", given %j, it is named "%s"', async (props, name) => {
  const screen = await render(
    <>
      <h2 id="heading">Sites</h2>
      <FormField label="Site">
        <Input {...props} />
      </FormField>
    </>,
  );
  await expect.element(screen.getByRole('textbox')).toHaveAccessibleName(name);
});

test('the wheel leaves a number as it is', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <Input type="number" ariaLabel="Limit" value="5" onChange={onChange} />,
  );
  const input = screen.getByRole('spinbutton');
  // Browsers change a number by the wheel only while its field has the focus, so without this
  // click the test would prove nothing. The input gives up the focus on the turn, and the value
  // stays 5.
  await input.click();
  await userEvent.wheel(input, { delta: { y: 100 } });
  await expect.element(input).not.toHaveFocus();
  expect(onChange).not.toHaveBeenCalled();
});

test('the delayed event comes once, when the typing has paused', async () => {
  // Faked before rendering, so that the delay runs on the fake clock from the start. Only the two
  // timeout functions are replaced; the browser's other clocks go on as usual.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const onDelayedInput = vi.fn();
  const screen = await render(
    <OwnedInput
      type="visualSearch"
      ariaLabel="User"
      clearAriaLabel="Clear"
      __onDelayedInput={onDelayedInput}
    />,
  );
  const texts = () => onDelayedInput.mock.calls.map(([event]) => event.detail.value);
  await screen.getByRole('textbox').click();
  await userEvent.keyboard('ann');
  // Three letters have been typed and reported at once, but none of them has come through the
  // delayed event yet.
  expect(texts()).toEqual([]);
  vi.advanceTimersByTime(200);
  // One event for the three letters, carrying the last text and not "a" or "an".
  expect(texts()).toEqual(['ann']);
  // "visualSearch" is a plain text field to the browser, hence the textbox role, yet it has the
  // clear button. Clearing takes the same path as typing, so the empty text also arrives with the
  // delay.
  await screen.getByRole('button', { name: 'Clear' }).click();
  vi.advanceTimersByTime(200);
  expect(texts()).toEqual(['ann', '']);
});

test('a key that the owner prevents types nothing', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <Input
      ariaLabel="Code"
      onChange={onChange}
      onKeyDown={(event) => event.detail.key === ' ' && event.preventDefault()}
    />,
  );
  await screen.getByRole('textbox').click();
  // The owner's handler gets the event wrapped, so its preventDefault has to reach the native key
  // press; only then does the browser insert no space and report no change.
  await userEvent.keyboard(' ');
  expect(onChange).not.toHaveBeenCalled();
});
