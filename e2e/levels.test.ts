/*
 * Goes up and down the nested sites of a plant and checks which machines and people each level
 * shows, and that a machine can move between levels. `choose` picks a level in the sites menu and
 * returns only when the site button bears its name, so that the checks after it look at the new
 * level. The emulator gets its scenario before each journey, ahead of the first visit to the
 * plant.
 */
import { expect, type Page, test } from '@playwright/test';
import { switchScenario } from '../emulator/journey.ts';
import { button, dialog, followMenu, openPlant, siteButton } from './testing.ts';

/** Goes to a level of the plant, by way of those above it. */
async function choose(page: Page, ...names: string[]) {
  const menu = page.getByRole('region', { name: 'Sites' });
  const name = names.pop() ?? '';
  await siteButton(page).click();
  for (const above of names) {
    // A click on a level that is already open would fold it and hide the link, so its state is
    // read first.
    const toggle = menu.getByRole('button', { name: above });
    // The way to the current level is open.
    if ((await toggle.getAttribute('aria-expanded')) === 'false') await toggle.click();
  }
  await menu.getByRole('link', { name }).click();
  await expect(siteButton(page)).toHaveText(name);
}

const entry = (page: Page, name: string) => page.getByText(name, { exact: true }).first();
/**
 * Without the exact match a count of 8 would also be satisfied by "Assets 87", as names are
 * otherwise matched in part.
 */
const expectAssetCount = (page: Page, count: number) =>
  expect(page.getByRole('status', { name: `Assets ${count}`, exact: true })).toBeVisible();

test.beforeEach(async ({ page }) => {
  await page.goto('/emulator');
  await switchScenario(page, 'levels');
});

test('each level of the plant opens, with the machines of all below it', async ({ page }) => {
  await openPlant(page, '/?apiv2=1');
  await expectAssetCount(page, 87);
  await choose(page, 'Hall A', 'Line 1');
  await expectAssetCount(page, 3);
  await entry(page, 'Assembly robot 1').click();
  await expect(entry(page, 'Axis')).toBeVisible();
  // Opening a machine must leave the chosen site as it was.
  await expect(siteButton(page)).toHaveText('Line 1');

  await siteButton(page).click();
  await page.getByRole('link', { name: 'Manage sites' }).click();
  // Waits for the page of sites, so that the next choice starts there and not on the page of the
  // machine.
  await expect(page.getByText('Laboratory')).toBeVisible();
  await choose(page, 'Hall A', 'Line 1', 'Cell 1');
  await expectAssetCount(page, 1);
});

test('the menu leads to the people of each level', async ({ page, isMobile }) => {
  await openPlant(page, '/?apiv2=1');
  await followMenu(page, 'Users', isMobile);
  await expect(page.getByText('tobe.okafor').first()).toBeVisible();
  // This follows the wait for another user, so it cannot pass merely because the list is not
  // loaded yet.
  await expect(page.getByText('maria.rossi')).toHaveCount(0);
  await choose(page, 'Hall A');
  await expect(page.getByText('maria.rossi').first()).toBeVisible();
  // The level has to survive a fresh start, together with its people.
  await page.reload();
  await expect(page.getByText('maria.rossi').first()).toBeVisible();
  await expect(siteButton(page)).toHaveText('Hall A');
});

test('a machine leaves the lowest level and comes back, and its hall stays without it', async ({
  page,
  isMobile,
}) => {
  const robot = 'Assembly robot 1';
  async function move(site: string) {
    // On a phone the machine is opened from the list first, which brings up the heading awaited
    // next.
    if (isMobile) await entry(page, robot).click();
    await expect(page.getByRole('heading', { name: robot })).toBeVisible();
    await button(page, isMobile ? 'Asset actions' : 'Actions')
      .first()
      .click();
    await page.getByRole(isMobile ? 'button' : 'menuitem', { name: 'Move asset' }).click();
    await dialog(page).getByRole('button', { name: 'New site' }).click();
    // The pattern is tied to the start only, so the entry may show more text behind the site's
    // name.
    await page.getByRole(isMobile ? 'button' : 'option', { name: new RegExp(`^${site}`) }).click();
    await button(page, 'Move').click();
    await expect(page.getByText(`to new site "${site}"`).first()).toBeVisible();
  }

  await openPlant(page, '/?apiv2=1&listAssetsRework=1&assetMovement=1');
  await choose(page, 'Hall A', 'Line 1', 'Cell 1');
  await move('Hall B');
  // The machine is now listed in Hall B, so the second move has to begin there.
  await choose(page, 'Hall B');
  await move('Cell 1');
  await choose(page, 'Hall A');
  // A machine known to be in the hall is awaited first; only then does the absence of the robot
  // say something.
  await expect(entry(page, 'Extruder 1')).toBeVisible();
  await expect(page.getByText(robot, { exact: true })).toHaveCount(0);
  await expect(siteButton(page)).toHaveText('Hall A');
});
