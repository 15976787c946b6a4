/*
 * Checks the ways to an asset: through the list, by a search, by a link, and back through the
 * history. Where a test needs another scenario or user, it is set on the emulator's own page
 * before the plant is opened. The large scenario gives lists of which only a part is loaded at
 * first. The expectations differ by device because a phone shows the list as a page of its own,
 * while a desktop keeps it beside the details.
 */
import { expect, type Page, test } from '@playwright/test';
import { switchScenario, switchUser } from '../emulator/journey.ts';
import { button, openPlant } from './testing.ts';

const searchField = (page: Page) =>
  page.getByRole('searchbox', { name: 'Find assets by name' }).first();
/** An asset or position wherever it is listed, on either device. */
const entry = (page: Page, name: string) => page.getByText(name, { exact: true }).first();

test('from the list it is two steps to the machine in alarm', async ({ page, isMobile }) => {
  await openPlant(page);
  await entry(page, 'Extruder 1').click();
  await entry(page, 'Gearbox').click();
  await expect(button(page, 'Acknowledge')).toBeVisible();
  await expect(page).toHaveURL(/extruder1\/gearbox/);

  // One step back from the gearbox: a phone had come to it straight from the list, a desktop
  // through the page of the machine.
  await page.goBack();
  if (isMobile) await expect(page).toHaveURL(/#\/plant\/@assets$/);
  else await expect(page).toHaveURL(/extruder1\/@details/);
});

test('on the desktop Back leads from the first machine out of the program', async ({
  page,
  isMobile,
}) => {
  test.skip(isMobile, 'The list is a page of its own.');
  await openPlant(page, '/plant/hall-a/@gateways');
  await expect(page.getByText('Gateway at the gate')).toBeVisible();
  // The first machine opens by itself beside the list. That must not leave an entry of its own in
  // the history, or one step back would not reach the gateways.
  await page.getByRole('link', { name: 'Assets' }).click();
  await expect(page.getByRole('heading', { name: 'Extruder 1' })).toBeVisible();
  await page.goBack();
  await expect(page.getByText('Gateway at the gate')).toBeVisible();
});

test('a machine among thousands is found by a part of its name', async ({ page }) => {
  await page.goto('/emulator');
  await switchScenario(page, 'large');
  await openPlant(page, '/plant/hall-b/@assets');
  await expect(page.getByText('(3600)')).toBeVisible();
  // The text begins in the middle of a word and still matches; 9 of the 3600 names contain it.
  await searchField(page).fill('rwerk 25');
  await expect(entry(page, 'Rührwerk 257')).toBeVisible();
  await expect(page.getByText('(9/3600)')).toBeVisible();
  await expect(entry(page, 'Agitator 2')).toHaveCount(0);
});

test.describe('a link', () => {
  const links = [
    ['/plant/hall-a/@assets/extruder1/@details', 'Extruder 1'],
    ['/plant/hall-a/@assets/extruder1/gearbox/@details', 'Gearbox'],
    // Of the same machine, to a program that finds it by its id.
    ['/plant/hall-a/@assets/extruder1/@details?apiv2=1&listAssetsRework=1', 'Extruder 1'],
  ] as const;
  for (const [route, name] of links) {
    test(`leads to ${name} by ${route}`, async ({ page, isMobile }) => {
      await openPlant(page, route);
      // On a desktop the name may also stand in the list beside the details, so only the heading
      // proves that the machine is open.
      const title = isMobile ? entry(page, name) : page.getByRole('heading', { name });
      await expect(title).toBeVisible();
      await page.reload();
      await expect(title).toBeVisible();
    });
  }

  test('to a machine that has gone leads to the list', async ({ page }) => {
    await openPlant(page, '/plant/hall-a/@assets/gone/@details');
    await expect(entry(page, 'Extruder 1')).toBeVisible();
  });
});

test('the reworked list grows with its reader', async ({ page, isMobile }) => {
  await page.goto('/emulator');
  await switchScenario(page, 'large');
  await openPlant(page, '/plant/hall-b/@assets?listAssetsRework=1');
  await expect(page.getByText('(50+)')).toBeVisible();
  await page.mouse.move(isMobile ? 200 : 400, 600);
  // Scrolling and looking are repeated together, because one turn of the wheel may not bring
  // enough. The short timeout lets the next turn follow soon.
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(page.getByText('(150+)')).toBeVisible({ timeout: 300 });
  }).toPass();
});

test('where the service searches, it finds what is not loaded yet', async ({ page }) => {
  await page.goto('/emulator');
  await switchScenario(page, 'large');
  await openPlant(page, '/plant/hall-b/@assets?listAssetsRework=1&assetSearch=1');
  await expect(page.getByText('(50+)')).toBeVisible();
  await searchField(page).fill('Vacuum pump 25');
  await expect(entry(page, 'Vacuum pump 256')).toBeVisible();
  // An emptied field ends the search, and the list is back at its first 50.
  await searchField(page).fill('');
  await expect(page.getByText('(50+)')).toBeVisible();
});

test('viewers read, and change nothing', async ({ page }) => {
  await page.goto('/emulator');
  await switchUser(page, 'viewer');
  await openPlant(page, '/plant/hall-a/@assets');
  // Waits for the list first: before it is drawn, the Add asset button would be missing for a
  // manager too.
  await expect(entry(page, 'Extruder 1')).toBeVisible();
  await expect(button(page, 'Add asset')).toHaveCount(0);
});

test('who comes back from a machine goes on near it', async ({ page, isMobile }) => {
  await openPlant(page, '/plant/hall-b/@assets');
  // Takes either kind of row. The exact name keeps out others that begin the same, such as Vacuum
  // pump 30.
  const machine = page
    .locator('[data-cy^=asset-tree-item], [data-cy^=asset-item]')
    .filter({ has: page.getByText('Vacuum pump 3', { exact: true }) });
  await page.mouse.move(isMobile ? 200 : 400, 600);
  await expect(async () => {
    await page.mouse.wheel(0, 1500);
    await expect(machine).toBeInViewport({ timeout: 300 });
  }).toPass();
  await machine.getByText('Vacuum pump 3').click();
  await expect(page).toHaveURL(/m0042/);
  // A phone comes back to the list by Back; a desktop still has it beside the machine and reloads.
  // In both cases the row must be in view without scrolling.
  if (isMobile) await page.goBack();
  else await page.reload();
  await expect(machine).toBeInViewport();
});
