/*
 * Measures the computed font sizes of a form field on both devices. The checkbox inside matters
 * most: its texts must not inherit the larger size meant for the field around it.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { Checkbox } from '../../kit/index.ts';
import { showOn } from '../testing.tsx';
import { AppFormField } from './AppFormField.tsx';
import { AppInput } from './AppInput.tsx';

test('on a phone the field is larger, and what stands in it stays as it is', async () => {
  showOn('desktop');
  await renderInApp(
    <AppFormField label="Name" description="Shown in lists." constraintText="64 characters.">
      <AppInput value="Pump" />
      <Checkbox checked description="In all languages.">
        Translate
      </Checkbox>
    </AppFormField>,
  );
  const parts = [
    page.getByText('Name'),
    page.getByText('Shown in lists.'),
    page.getByText('64 characters.'),
    page.getByRole('textbox'),
    page.getByText('Translate'),
    page.getByText('In all languages.'),
  ];
  const sizes = () => parts.map((it) => Number.parseFloat(getComputedStyle(it.element()).fontSize));
  expect(sizes()).toEqual([14, 12, 12, 14, 14, 12]);
  showOn('phone');
  // Label and input grow from 14 to 17, description and constraint from 12 to 14. The last two
  // belong to the checkbox and keep 14 and 12. Polling gives the screen time to follow the store.
  await expect.poll(sizes).toEqual([17, 14, 14, 17, 14, 12]);
  expect(page.getByRole('textbox').element().getBoundingClientRect().height).toBe(40);
});
