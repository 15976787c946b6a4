/*
 * Checks the wizard under the refreshed look: a jump by keyboard to a step ahead in the list, then
 * a click back to the first one.
 */
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { i18nStrings, steps } from './testing.ts';
import { Wizard } from './Wizard.tsx';

// A page has one look for good: this file's has the refreshed one.
document.body.classList.add('qorui-visual-refresh');

test.each(['{Enter}', ' '])('the key "%s" leads to a step in the list', async (key) => {
  const screen = await render(<Wizard {...{ steps, i18nStrings }} allowSkipTo />);
  await expectAccessible(screen.container);
  // "Network" and "Name" are both optional, so with `allowSkipTo` the list offers them before they
  // were seen.
  await userEvent.keyboard(`{Tab}{Tab}${key}`);
  await expect.element(screen.getByRole('heading', { level: 1 })).toHaveTextContent('Name');
  expect(document.activeElement?.textContent).toBe('Name - optional');
  const list = screen.getByRole('navigation');
  expect(list.element().querySelector('[aria-current="step"]')?.textContent).toBe('Name');
  // "Site" can be pressed because it lies before the farthest step shown.
  await list.getByRole('button', { name: 'Site' }).click();
  await expect.element(screen.getByRole('heading', { level: 1 })).toHaveTextContent('Site');
});
