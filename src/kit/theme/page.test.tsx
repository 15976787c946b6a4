/*
 * Checks by computed styles how large a rem is and when the focus ring shows, on plain buttons and
 * on a field that uses the kit's tracking hook. Clicks and keys go through `userEvent`, as the
 * ring depends on how the focus came.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { useFocusVisibleTracking } from '../foundation/base/public-component.ts';

test('sizes count 1rem as 10 pixels', async () => {
  // 14 × 10 = 140 pixels; at the browsers' usual 16 it would be 224.
  const screen = await render(<p style={{ width: '14rem' }}>Pump 1</p>);
  expect(screen.getByText('Pump 1').element().getBoundingClientRect().width).toBe(140);
});

test('the keyboard shows where the focus is, a click leaves no ring', async () => {
  const screen = await render(
    ['Report', 'Acknowledge'].map((name) => (
      <button type="button" key={name}>
        {name}
      </button>
    )),
  );
  const button = screen.getByRole('button', { name: 'Acknowledge' });
  await userEvent.click(button);
  await expect.element(button).toHaveFocus();
  await expect.element(button).toHaveStyle({ outlineStyle: 'none' });
  // Leaves the button backwards and returns to it, so that the same element now has its focus from
  // the keyboard.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Tab}');
  await expect.element(button).toHaveStyle({ outlineStyle: 'solid', outlineWidth: '2px' });
});

test('a component shows its ring from the first key to the next click', async () => {
  const screen = await render(<KitInput />);
  const input = screen.getByRole('textbox');
  await userEvent.click(input);
  await expect.element(input).toHaveStyle({ outlineStyle: 'none' });
  // The focus does not move here: the key alone brings the ring.
  await userEvent.keyboard('P');
  await expect.element(input).toHaveStyle({ outlineStyle: 'solid', outlineWidth: '2px' });
  await userEvent.click(input);
  await expect.element(input).toHaveStyle({ outlineStyle: 'none' });
});

function KitInput() {
  useFocusVisibleTracking();
  return <input className="qorui_input_a1b2c_d3e4f_1" aria-label="Name" />;
}
