/*
 * Checks that a switch leaves its state to the owner: it reports what is asked for and goes on
 * showing the `checked` it was given. Presses on the label and with the keyboard are both covered,
 * as is a disabled switch.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { Toggle } from './Toggle.tsx';

test.each([true, false])(
  'a switch that is on (%s) asks for the opposite, and waits for the answer',
  async (checked) => {
    const onChange = vi.fn();
    const screen = await render(
      <Toggle {...{ checked, onChange }} description="By mail">
        Alarms
      </Toggle>,
    );
    const control = screen.getByRole('checkbox', { name: 'Alarms' });
    await screen.getByText('Alarms').click();
    await expect.element(control).toHaveFocus();
    // The press on the label has moved the focus to the checkbox, so the space bar is a second
    // press on it.
    await userEvent.keyboard(' ');
    const details = onChange.mock.calls.map(([event]) => event.detail);
    // No answer came in between, so a switch that is on asks for false twice, not for false and
    // then true.
    expect(details).toEqual([{ checked: !checked }, { checked: !checked }]);
    expect(control.element()).toMatchObject({ checked });
    await expect.element(control).toHaveAccessibleDescription('By mail');
    await expectAccessible(screen.container);
  },
);

test('a disabled switch does nothing', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <Toggle disabled onChange={onChange}>
      Alarms
    </Toggle>,
  );
  await screen.getByText('Alarms').click();
  expect(onChange).not.toHaveBeenCalled();
});
