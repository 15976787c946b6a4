/*
 * Tests what surrounds the single pages: the menus, the choice of a site, the history, titles and
 * focus, and the loading of the files behind pages and dialogs. The tests sign in through the
 * emulator and then compare the hash of the address, which names the site and the page. Trouble is
 * made at two levels: failNext lets the service refuse a call, while page.route and setOffline
 * keep files from arriving.
 */
import { expect, type Page, test } from '@playwright/test';
import { failNext, getCalls, switchUser } from '../emulator/journey.ts';
import type { DemoUser } from '../emulator/service/contract.ts';
import { button, followMenu, openPlant, siteButton, welcomeProject } from './testing.ts';

const chooseSite = async (page: Page, id: string) => {
  await siteButton(page).click();
  await page.locator(`[data-cy="select-site-${id}"]`).click();
};
/** The address without the project's link before it. */
const route = (page: Page) => new URL(page.url()).hash;

async function signIn(page: Page, user: DemoUser = 'manager') {
  await page.goto('/emulator');
  await switchUser(page, user);
  await openPlant(page);
}

for (const [user, entries, canManageSites] of [
  ['manager', ['Assets', 'Gateways', 'Users', 'Sites'], true],
  ['technician', ['Assets', 'Gateways', 'Users'], false],
  ['viewer', ['Assets', 'Gateways', 'Users'], false],
] as const) {
  test(`the menus offer a ${user} what they may open`, async ({ page, isMobile }) => {
    await signIn(page, user);
    if (isMobile) await button(page, 'Menu').click();
    const offered = await page.locator('[data-cy=navigation-link-item]').allTextContents();
    // A phone has further entries after those of the pages. The comparison is exact, so an entry
    // too many or in another place fails as well.
    const others = isMobile ? ['Settings', 'Support', 'Sign out'] : ['Settings'];
    expect(offered).toEqual([...entries, ...others]);

    if (isMobile) await button(page, 'Close menu').click();
    await siteButton(page).click();
    await expect(page.getByRole('link', { name: 'Hall A' })).toBeEnabled();
    // A closed site is still listed, but its link is disabled for each of the three users.
    await expect(page.getByRole('link', { name: 'Laboratory' })).toBeDisabled();
    await expect(page.getByRole('link', { name: 'Manage sites' })).toHaveCount(
      canManageSites ? 1 : 0,
    );
  });
}

test('who goes from site to site stays on the same page, and comes back by the same way', async ({
  page,
  isMobile,
}) => {
  await signIn(page);
  await followMenu(page, 'Users', isMobile);
  // The address may change a little after the click, so it is polled. Once the site button shows
  // the new name, it is read directly.
  await expect.poll(() => route(page)).toBe('#/plant/@users');
  await chooseSite(page, '/plant//hall-a');
  await expect(siteButton(page)).toHaveText('Hall A');
  expect(route(page)).toBe('#/plant/hall-a/@users');
  await followMenu(page, 'Gateways', isMobile);
  await expect.poll(() => route(page)).toBe('#/plant/hall-a/@gateways');

  // The first step undoes the change to Gateways, the second the change to Hall A, which leaves
  // the users of the whole plant.
  await page.goBack();
  await page.goBack();
  await expect(siteButton(page)).toHaveText('Riverside plant');
  expect(route(page)).toBe('#/plant/@users');
  await page.reload();
  await expect(siteButton(page)).toHaveText('Riverside plant');
  expect(route(page)).toBe('#/plant/@users');
});

test('a saved project opens again after the sign-out', async ({ page, isMobile }) => {
  await signIn(page);
  // On a desktop the button bears the name of the user who is signed in.
  await button(page, isMobile ? 'Menu' : 'Maja Lindqvist').click();
  await page.getByRole(isMobile ? 'menuitem' : 'link', { name: 'Sign out' }).click();
  await button(page, 'Other projects').click();
  await page.getByRole('link', { name: 'Riverside plant' }).click();
  await expect(siteButton(page)).toHaveText('Riverside plant');
  // The desktop shows the first of the assets beside their list.
  await expect.poll(() => route(page)).toMatch(/^#\/plant\/.*@assets/);
});

test('without a connection every page and dialog still opens', async ({
  page,
  context,
  isMobile,
}) => {
  await signIn(page);
  // It is loaded once all other files have arrived, too.
  await expect(page.locator('link[rel=stylesheet][href*="/SettingsPage-"]')).toBeAttached();
  // Settings has not been opened so far, so without a connection it can only come from files that
  // were fetched ahead.
  await context.setOffline(true);
  await followMenu(page, 'Settings', isMobile);
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();
});

test('a file that got lost while nobody needed it is there once its page is opened', async ({
  page,
  isMobile,
}) => {
  const users = /\/UsersPage-/;
  await page.route(users, (route) => route.abort());
  // Waits from before the sign-in, because the file is fetched without anyone opening its page.
  const lost = page.waitForEvent('requestfailed', (request) => users.test(request.url()));
  await signIn(page);
  await lost;
  // From here on the file can be had. Opening the page has to ask for it again and not go by the
  // earlier failure.
  await page.unroute(users);
  await followMenu(page, 'Users', isMobile);
  await expect(button(page, 'Add user')).toBeVisible();
});

test('the address of a closed site leads home', async ({ page }) => {
  await signIn(page);
  // Hall B is chosen first, so that the end shows where home is: at the site that was open last.
  await chooseSite(page, '/plant//hall-b');
  await page.goto('/#/plant/lab/@users');
  await expect.poll(() => route(page)).toMatch(/^#\/plant\/hall-b\/@assets/);
  await expect(siteButton(page)).toHaveText('Hall B');
});

test('each page has one title, and keys reach it past the menu', async ({ page }) => {
  await signIn(page);
  const title = page.getByRole('heading', { level: 1 });
  for (const [address, name] of [
    ['/plant/hall-a/@assets/extruder1/gearbox/@details', 'Gearbox'],
    ['/plant/@settings', 'Settings'],
    ['/plant/@users', 'Users'],
    ['/plant/@sites', 'Sites'],
  ]) {
    await page.goto(`/#${address}`);
    // The locator must match a single element, so a second level 1 heading fails here just as a
    // wrong title does.
    await expect(title).toHaveText(name ?? '');
  }
  // The sites are still open from the last round. Tab passes over a disabled button, so it has to
  // be enabled before the keys are tried.
  await expect(button(page, 'Add site')).toBeEnabled();
  await page.getByRole('link', { name: 'Skip: Menu' }).press('Enter');
  // The first stop after the skip link has to be in the page and no longer in the menu.
  await page.keyboard.press('Tab');
  await expect(button(page, 'Add site')).toBeFocused();
});

test('a refresh leaves the open menu and the focus alone', async ({ page }) => {
  await page.clock.install();
  await signIn(page);
  await siteButton(page).click();
  const site = page.getByRole('link', { name: 'Hall A' });
  await site.focus();
  const count = (await getCalls(page, 'ListSites')).length;
  // 61 seconds bring exactly one more call. Waiting for it makes sure that the refresh took place
  // before the focus is checked.
  await page.clock.fastForward('01:01');
  await expect.poll(() => getCalls(page, 'ListSites')).toHaveLength(count + 1);
  await expect(site).toBeFocused();
});

test('without its first answer the program offers to try again', async ({ page }) => {
  await page.goto('/emulator');
  // Arranged before the program starts, so that its very first ListSites is the one that fails.
  await failNext(page, 'ListSites', { type: 'InternalServerException', status: 500 });
  // The demo plant loads the page once more when it is signed in: that would be a second try.
  await page.goto('/emulator/sign-in');
  await page.getByRole('button', { name: 'Manager' }).click();
  await welcomeProject(page);
  await button(page, 'Try again').click();
  await expect(siteButton(page)).toHaveText('Riverside plant');
});

test('a page or dialog whose file did not arrive opens at the second try', async ({
  page,
  isMobile,
}) => {
  /** Also the file with its looks. Returns how to let them through. */
  const lose = async (name: string) => {
    // For UsersPage this matches /UsersPage-x.js and /UsersPage-x.css alike, as long as no further
    // slash follows.
    const files = new RegExp(`/${name}-[^/]*$`);
    await page.route(files, (route) => route.abort());
    return () => page.unroute(files);
  };
  // Both are lost before the sign-in, so fetching ahead fails for them too.
  const findPage = await lose('UsersPage');
  const findDialog = await lose('AddUserModal');
  await signIn(page);
  await followMenu(page, 'Users', isMobile);
  await expect(page.getByText("Can't load the page")).toBeVisible();
  // For the page, leaving it and coming back is the second try; the dialog has a button for it.
  await followMenu(page, 'Gateways', isMobile);
  await findPage();
  await followMenu(page, 'Users', isMobile);

  await button(page, 'Add user').click();
  await expect(page.getByRole('dialog')).toContainText("Can't load the page");
  await findDialog();
  await button(page, 'Try again').click();
  await expect(page.getByRole('dialog')).toContainText('Add user');
  const sheets = page.locator('link[rel=stylesheet]');
  // The sheet of a link is null as long as its stylesheet has not loaded. A link that failed at
  // the first try must therefore not be left behind in the document.
  expect(await sheets.evaluateAll((links) => links.every((it) => 'sheet' in it && it.sheet))).toBe(
    true,
  );
});
