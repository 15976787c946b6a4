/*
 * Makes the emulator refuse a chosen call and checks what the user is told and can do next. Each
 * refusal is arranged with failNext before the action that leads to the call, so the same action
 * can be repeated afterwards to show that the program has recovered. The cases range from errors
 * that leave the page usable to those that end the session or close the project.
 */
import { expect, type Page, test } from '@playwright/test';
import { failNext, getCalls } from '../emulator/journey.ts';
import { button, dialog, openPlant, siteButton } from './testing.ts';

const gateways = '/plant/@gateways';

/** Tries to give the first gateway another name. */
async function rename(page: Page, isMobile: boolean) {
  // A phone opens the menu of the first row. A desktop has to select the row first, as Edit name
  // acts on the selection.
  if (isMobile) await page.locator('[data-cy=actions]').first().click();
  else await page.getByRole('radio').first().check();
  await button(page, 'Edit name').click();
  await dialog(page).getByRole('textbox').fill('Gate 3');
  await button(page, 'Save').click();
}

// Type and message of the refusal, then the text expected for it. The message "Bad name", for one,
// is answered with the general text.
for (const [type, message, told] of [
  ['ThrottlingException', 'Slow down', 'The operation cannot be performed now.'],
  ['InvalidRequestException', 'SYSTEM_UNDER_MAINTENANCE', 'The system is under maintenance.'],
  ['ValidationException', 'Bad name', 'Something went wrong.'],
  ['AccessDeniedException', 'No', 'You are not allowed to do that.'],
] as const) {
  test(`after a ${type} the user knows why, and may try again`, async ({ page, isMobile }) => {
    await openPlant(page, gateways);
    await failNext(page, 'UpdateGateway', { type, status: 400, message });
    await rename(page, isMobile);
    await expect(page.getByText(told).first()).toBeVisible();
    await expect(dialog(page)).toHaveCount(0);
    // The refusal was for one call, so the same steps now go through and the new name appears.
    await rename(page, isMobile);
    await expect(page.getByText('Gate 3', { exact: true })).toBeVisible();
  });
}

test('a full project says so, and where its limits are told', async ({ page }) => {
  await openPlant(page);
  await failNext(page, 'CreateSite', { type: 'ServiceQuotaExceededException', status: 400 });
  await page.goto('/#/plant/@sites#addSite');
  await dialog(page).getByRole('textbox').fill('Hall 9');
  await page.locator('[data-cy=modal-confirm]').click();
  await expect(page.getByText('Cannot add new site')).toBeVisible();
  await expect(dialog(page).getByRole('link', { name: /Learn more/ })).toBeVisible();
  await button(page, 'Close dialog').click();
  await expect(dialog(page)).toHaveCount(0);
});

test('a session that has ended leads out, and back in', async ({ page, isMobile }) => {
  await openPlant(page, gateways);
  await failNext(page, 'UpdateGateway', {
    type: 'AccessDeniedException',
    status: 403,
    code: 'INVALID_AUTH_SESSION',
  });
  await rename(page, isMobile);
  await button(page, 'Sign in again').click();
  await expect(siteButton(page)).toBeVisible();
});

test('for whom the project is closed, there is only the way out', async ({ page }) => {
  // The clock is replaced before the page loads, so that the timers of the program follow
  // fastForward.
  await page.clock.install();
  await openPlant(page);
  await failNext(page, 'ListSites', { type: 'AccessDeniedException', status: 403 });
  await page.clock.fastForward('01:01');
  await expect(dialog(page)).toContainText("You don't have access to this project.");
  // Counted after the refusal: five more minutes must not add a call, which shows that the regular
  // refresh has stopped.
  const { length } = await getCalls(page, 'ListSites');
  await page.clock.fastForward('05:00');
  expect(await getCalls(page, 'ListSites')).toHaveLength(length);
  await button(page, 'OK').click();
  await expect(button(page, 'Sign in again')).toBeVisible();
});
