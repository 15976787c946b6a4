/*
 * Checks that settings are saved, shared between tabs and guarded while unsaved, and that help and
 * legal information can be reached. `openSettings` and `choose` cover both layouts: a page with
 * option lists on the desktop, a dialog with buttons on a phone. After a reload only the phone has
 * to open its settings again, as the desktop page comes back by itself. Since journeys change the
 * language midway, labels are looked up in the language that is in force at that point.
 */
import { expect, type Page, test } from '@playwright/test';
import { button, dialog, openPlant, siteButton } from './testing.ts';

const setting = (page: Page, name: string) => page.locator(`[data-cy=settings-${name}-select]`);

/** A page of its own, or a dialog on a phone. */
async function openSettings(page: Page, isMobile: boolean) {
  if (isMobile) await page.locator('[data-cy=toggle-menu]').click();
  // The link is matched in both languages, because settings are also opened again after German was
  // saved.
  await page
    .locator('[data-cy=navigation-link-item]')
    .filter({ hasText: /Settings|Einstellungen/ })
    .click();
}

async function choose(page: Page, name: string, option: string, isMobile: boolean) {
  await setting(page, name).click();
  await page.getByRole(isMobile ? 'button' : 'option', { name: option, exact: true }).click();
}

test('language and units stay as they were saved', async ({ page, isMobile }) => {
  await openPlant(page);
  await openSettings(page, isMobile);
  await choose(page, 'language', 'Deutsch', isMobile);
  await choose(page, 'temperature-unit', 'Celsius (°C)', isMobile);
  await button(page, 'Save').click();
  // The message is already in the new language, and names just the two settings that were changed.
  await expect(page.getByText('gespeichert: Sprache und Temperatureinheit.').first()).toBeVisible();

  await page.reload();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');
  if (isMobile) await openSettings(page, isMobile);
  await expect(setting(page, 'language')).toHaveText('Deutsch');
  await expect(setting(page, 'temperature-unit')).toHaveText('Celsius (°C)');
});

test('what one tab saves, the others take over', async ({ page, isMobile }) => {
  await openPlant(page);
  // A second page of the same context shares cookies and storage with the first, like another tab
  // of one browser.
  const other = await page.context().newPage();
  await other.goto('/');
  // Both tabs open their settings before anything is saved, so the second one starts from the old
  // values and has to take over the change.
  for (const tab of [page, other]) await openSettings(tab, isMobile);
  await choose(page, 'language', 'Deutsch', isMobile);
  await button(page, 'Save').click();
  // The second tab is not reloaded; the language must reach it while it is open.
  await expect(other.locator('html')).toHaveAttribute('lang', 'de');

  // This tab saves only the unit. The checks below make sure that it does not write back the old
  // language in doing so.
  await choose(other, 'length-unit', 'Millimeter (mm/s)', isMobile);
  await button(other, 'Speichern').click();
  await page.reload();
  if (isMobile) await openSettings(page, isMobile);
  await expect(setting(page, 'language')).toHaveText('Deutsch');
  await expect(setting(page, 'length-unit')).toHaveText('Millimeter (mm/s)');
});

test('who goes to another site with unsaved changes is asked first', async ({ page, isMobile }) => {
  test.skip(isMobile, 'The dialog on phones covers the sites.');
  await openPlant(page);
  await openSettings(page, isMobile);
  await choose(page, 'length-unit', 'Millimeters (mm/s)', isMobile);

  const goToHallA = async () => {
    await siteButton(page).click();
    await page.getByRole('link', { name: 'Hall A' }).click();
  };
  await goToHallA();
  // Closing the question means staying: the site is the same, and the unsaved choice is still in
  // the form.
  await button(page, 'Close dialog').click();
  await expect(siteButton(page)).toHaveText('Riverside plant');
  await expect(setting(page, 'length-unit')).toHaveText('Millimeters (mm/s)');

  await goToHallA();
  await button(page, "Don't save").click();
  await expect(siteButton(page)).toHaveText('Hall A');
  // The new site shows the stored unit again, so the choice was dropped and not carried along.
  await expect(setting(page, 'length-unit')).toHaveText('Inches (inch/s)');
  // With nothing left unsaved, going back must not raise the question a second time.
  await page.goBack();
  await expect(dialog(page)).toHaveCount(0);
});

test('signing out needs no saving', async ({ page, isMobile }) => {
  test.skip(isMobile, 'The dialog on phones covers the menu.');
  await openPlant(page);
  await openSettings(page, isMobile);
  await choose(page, 'length-unit', 'Millimeters (mm/s)', isMobile);
  // The changed unit is still unsaved here. No question is answered on the way, so one that got in
  // between would keep the last check from passing.
  await page.locator('[data-cy=header-user-dropdown-menu]').click();
  await page.locator('[data-cy=sign-out-btn]').click();
  await expect(button(page, 'Sign in again')).toBeVisible();
});

test('help and legal information are at hand', async ({ page, isMobile }) => {
  await openPlant(page);
  if (isMobile) await button(page, 'Menu').click();
  await page.getByRole('link', { name: 'Legal and about' }).click();
  await expect(page.getByRole('link', { name: 'Privacy policy' })).toBeVisible();

  if (isMobile) {
    // A phone keeps "Support" inside its menu, which has to be opened again after the first link.
    await button(page, 'Menu').click();
    await page.getByRole('menuitem', { name: 'Support' }).click();
  } else {
    await button(page, 'Support').click();
  }
  await expect(page.getByRole('link', { name: 'Documentation' })).toBeVisible();
  // On a phone the help has to be left before the legal page is looked for; the last "Back" is the
  // one pressed. On the desktop that page must be visible without such a step.
  if (isMobile) await button(page, 'Back').last().click();
  await expect(page.getByRole('link', { name: 'Privacy policy' })).toBeVisible();
});
