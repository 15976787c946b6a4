/*
 * Invites one user to a hall of the demo plant, makes her an admin and removes her again. The
 * helpers absorb the differences between the phone and the wide layout, and messages confirm each
 * change before the next one begins.
 */
import { expect, type Page, test } from '@playwright/test';
import { button, dialog, openPlant } from './testing.ts';

/** It is also read out. */
const message = (page: Page, text: string) => page.getByText(text).first();

async function openUsers(page: Page) {
  await openPlant(page, '/plant/hall-a/@users');
  await expect(page.getByText('jonas.weber').first()).toBeVisible();
}

/** Does something with Hana Sato. */
async function choose(page: Page, action: string, isMobile: boolean) {
  if (isMobile) {
    // The attribute is matched by its end, so whatever stands before the user's name does not
    // matter.
    await page.locator('[data-cy$="/hana.sato"]').getByRole('button').click();
  } else {
    await page.getByRole('checkbox', { name: 'hana.sato' }).check();
  }
  await button(page, action).click();
}

async function chooseRole(page: Page, role: string, isMobile: boolean) {
  await dialog(page).getByRole('button', { name: /^Role/ }).click();
  // Looked up in the whole page, so it is found even if the list opens outside the dialog.
  await page.getByRole(isMobile ? 'button' : 'option', { name: role }).click();
}

test('a user is invited, promoted and removed', async ({ page, isMobile }) => {
  await openUsers(page);
  await button(page, 'Add user').click();
  // Types key by key, so the field can offer its suggestions as it would to a user.
  await dialog(page).getByRole('combobox').pressSequentially('hana');
  await page.getByRole('option', { name: 'Hana Sato' }).click();
  await chooseRole(page, 'Viewer', isMobile);
  await button(page, 'Add').click();
  await expect(message(page, 'Send the user an invitation email')).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);

  await choose(page, 'Edit role', isMobile);
  await chooseRole(page, 'Admin', isMobile);
  await button(page, 'Save').click();
  await expect(message(page, 'successfully changed to "Admin"')).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);

  await page.reload();
  await choose(page, isMobile ? 'Remove user' : 'Remove', isMobile);
  // Limited to the dialog, because the wide page has a `Remove` of its own.
  await dialog(page).getByRole('button', { name: 'Remove' }).click();
  await expect(message(page, 'User "Hana Sato" removed')).toBeVisible();
  await page.reload();
  // A user who stays shows that the list has loaded; before that, the absence below would mean
  // nothing.
  await expect(page.getByText('jonas.weber').first()).toBeVisible();
  await expect(page.getByText('hana.sato')).toHaveCount(0);
});
