/*
 * Drives the dialogs that change an asset: adding, renaming, deleting and moving it, and renaming
 * a position while the window gets narrow. The result is read from the page, for the new name of
 * an asset also after a reload. Flags in the query of the route choose the form of the lists and
 * allow the move. The helper below hides that phones and desktops reach the same action through
 * different menus.
 */
import { expect, type Page, test } from '@playwright/test';
import { button, dialog, openPlant, siteButton } from './testing.ts';

/** Does something with the asset whose page is open. */
async function choose(page: Page, action: string, isMobile: boolean) {
  if (isMobile) {
    await button(page, 'Asset actions').click();
    await button(page, action).click();
  } else {
    await button(page, 'Actions').first().click();
    await page.getByRole('menuitem', { name: action }).click();
  }
}

// The flag listAssetsRework is 0 for the first lists and 1 for the reworked ones, and the same
// steps have to work in both.
for (const lists of ['first', 'reworked']) {
  test(`in the ${lists} lists an asset is added, gets another name, and goes`, async ({
    page,
    isMobile,
  }) => {
    await openPlant(page, `/plant/hall-a/@assets?listAssetsRework=${lists === 'first' ? 0 : 1}`);
    await button(page, 'Add asset').click();
    await dialog(page).getByRole('textbox').fill('Saw 4');
    // On a desktop the button that opened the dialog is called "Add asset" as well, so the last
    // one is pressed.
    await button(page, isMobile ? 'Add' : 'Add asset')
      .last()
      .click();
    await expect(dialog(page)).toHaveCount(0);

    await choose(page, 'Edit asset name', isMobile);
    await dialog(page).getByRole('textbox').fill('Saw, north');
    await button(page, 'Save').click();
    await expect(dialog(page)).toHaveCount(0);
    await page.reload();
    await expect(page.getByRole('heading', { name: 'Saw, north' })).toBeVisible();

    await choose(page, 'Delete asset', isMobile);
    await button(page, 'Delete').click();
    await expect(page.getByText('"Saw, north" deleted').first()).toBeVisible();
    // Another asset shows that the list is there. Without it, the count of zero below could pass
    // on a page that has drawn nothing yet.
    await expect(page.getByText('Pump 1', { exact: true }).first()).toBeVisible();
    await expect(page.getByText('Saw, north', { exact: true })).toHaveCount(0);
  });
}

test('an asset moves to another site with all its positions', async ({ page, isMobile }) => {
  await openPlant(page, '/plant/@assets?listAssetsRework=1&assetMovement=1');
  await siteButton(page).click();
  await page.locator('[data-cy^=select-site-]', { hasText: 'Hall A' }).click();
  await expect(siteButton(page)).toHaveText('Hall A');
  await page.goto('/#/plant/hall-a/@assets/pump1/@details');
  await expect(page.getByRole('heading', { name: 'Pump 1', exact: true })).toBeVisible();
  await choose(page, 'Move asset', isMobile);
  await dialog(page).getByRole('button', { name: 'New site' }).click();
  await page.getByRole(isMobile ? 'button' : 'option', { name: /^Hall B/ }).click();
  await button(page, 'Move').click();
  await expect(page.getByText(/moved asset "Pump 1" to new site "Hall B"/).first()).toBeVisible();
  // Pump 10 stays behind and shows that the list has loaded. The names are compared exactly
  // because "Pump 1" is also the beginning of "Pump 10".
  await expect(page.getByText('Pump 10', { exact: true }).first()).toBeVisible();
  await expect(page.getByText('Pump 1', { exact: true })).toHaveCount(0);
});

test('a window that gets narrow takes nothing away that was typed', async ({ page, isMobile }) => {
  test.skip(isMobile, 'A phone has one width.');
  await openPlant(page, '/plant/hall-a/@assets/pump1/@details');
  await page.getByRole('radio', { name: 'Select Impeller' }).click();
  await page.locator('[data-cy=position-actions]').getByRole('button').click();
  await page.getByRole('menuitem', { name: 'Edit name' }).click();
  const name = dialog(page).getByRole('textbox');
  await name.fill('Impeller, new');
  // At 390 pixels the layout of a phone replaces that of the desktop while the dialog is open, and
  // the typed name has to survive the change.
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(name).toHaveValue('Impeller, new');
  await button(page, 'Save').click();
  // Unlike a count of zero, this also passes if the dialog is still in the document but not
  // visible.
  await expect(dialog(page)).toBeHidden();
  // The list of a phone.
  await expect(page.getByRole('button', { name: /Impeller, new/ })).toBeVisible();
});
