/*
 * Follows a machine class from its creation to its deletion on a desktop, and reads one on a
 * phone. Thresholds are typed and shown in the chosen length unit, so the unit is changed midway
 * and the same class is expected in converted numbers. The row and field locators are looked up
 * anew at each use, and so still serve after a reload.
 */
import { expect, test } from '@playwright/test';
import { button, dialog, openPlant } from './testing.ts';

test('a class gets thresholds in one unit, is read in the other, and goes', async ({
  page,
  isMobile,
}) => {
  test.skip(isMobile, 'Phones only read classes.');
  const field = (name: string | RegExp) => dialog(page).getByRole('textbox', { name });
  const row = page.getByRole('row', { name: /Turbines/ });
  await openPlant(page, '/plant/@settings');
  await button(page, 'Create class').click();
  await field('Class name').fill('Turbines');
  await field('Description').fill('On the roof');
  // A comma is not taken as the decimal sign: Save stays disabled, though the alarm value is
  // valid, until the point is typed.
  await field(/warning/).fill('0,131');
  await field(/alarm/).fill('0.219');
  await expect(button(page, 'Save').last()).toBeDisabled();
  await field(/warning/).fill('0.131');
  // While the form is open the page behind it has a Save button too; the last one is that of the
  // form.
  await button(page, 'Save').last().click();
  await expect(row).toContainText('Warning: 0.131 inch/s, Alarm: 0.219 inch/s');

  await page.locator('[data-cy=settings-length-unit-select]').click();
  await page.getByRole('option', { name: /mm/ }).click();
  await button(page, 'Save').click();
  // An inch is 25.4 mm: 0.131 × 25.4 = 3.327 and 0.219 × 25.4 = 5.563, both shown with two
  // decimals.
  await expect(row).toContainText('Warning: 3.33 mm/s, Alarm: 5.56 mm/s');
  await row.getByRole('radio').check();
  await button(page, 'Edit').click();
  await field(/alarm/).fill('6');
  await button(page, 'Save').last().click();
  await expect(row).toContainText('Alarm: 6 mm/s');

  // After the reload nothing is selected, so the row has to be checked again before Delete.
  await page.reload();
  await row.getByRole('radio').check();
  await button(page, 'Delete').click();
  await field(/To confirm/).fill('delete');
  await dialog(page).getByRole('button', { name: 'Delete', exact: true }).click();
  await expect(dialog(page)).toHaveCount(0);
  await expect(row).toHaveCount(0);
});

test('a phone shows the thresholds of a class in the settings, and which positions have it', async ({
  page,
  isMobile,
}) => {
  test.skip(!isMobile, 'Desktops have a table for it.');
  await openPlant(page);
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByText('Settings', { exact: true }).click();
  await page.getByRole('button', { name: /^Cooling pumps/ }).click();
  await expect(dialog(page).getByText('0.441 inch/s').last()).toBeVisible();
  // Back closes the details, not the settings below them.
  await page.goBack();
  await page.getByRole('button', { name: /^Cooling pumps/ }).click();
  await page.getByRole('link', { name: 'Motor/NDE' }).click();
  await expect(dialog(page)).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Motor/NDE' })).toBeVisible();
});
