/*
 * Checks what the tabs of one browser do to each other: a sign-out or the sign-in of somebody else
 * has to reach the other tab, while the same person signing in anew must not disturb it. The tabs
 * belong to one browser context and so share cookies and storage. To hit a narrow moment, several
 * tests hold back a response or a script behind a promise, act in the other tab and then call
 * `release`.
 */
import { expect, type Page, type Request, type Route, test } from '@playwright/test';
import { failNext } from '../emulator/journey.ts';
import { button, welcomeProject } from './testing.ts';

test.skip(({ isMobile }) => isMobile, 'It makes no difference how wide a tab is.');

const userMenu = (page: Page, name: string) => button(page, name);
const choosePerson = (page: Page, role: string) => page.getByRole('button', { name: role }).click();

/** Two tabs of one browser, both signed in as the manager. */
async function openTwoTabs(page: Page): Promise<Page> {
  await page.goto('/emulator/sign-in');
  await choosePerson(page, 'Manager');
  await welcomeProject(page);
  // A page of the same context shares the session, so the second tab needs no provider.
  const other = await page.context().newPage();
  await other.goto('/');
  await expect(userMenu(other, 'Maja Lindqvist')).toBeVisible();
  return other;
}

/** Holds back what the service says to the tab, and adds a new token of its session. */
async function holdRenewal(page: Page): Promise<() => void> {
  let release = () => {};
  // The function given to a promise runs at once, so `release` is the real resolver before
  // anything can call it.
  const released = new Promise<void>((resolve) => (release = resolve));
  const asked = page.waitForRequest('**/ListNotifications');
  const renew = async (route: Route) => {
    // The service answers while the session is still valid, and only the delivery is held back.
    // The tab thus gets a token of the old session after that session has ended.
    const response = await route.fetch();
    const headers = { ...response.headers(), 'x-hxq-session-token': 'renewed' };
    await released;
    // The tab may no longer wait for it.
    await route.fulfill({ response, headers }).catch(() => {});
  };
  // Only one request is held; later ones go through as usual.
  await page.route('**/ListNotifications', renew, { times: 1 });
  // Returns only when the tab has sent the request, so the caller can be sure that an answer is on
  // its way.
  await asked;
  return release;
}

for (const revocation of ['works', 'fails']) {
  test(`who signs out does so in every tab, also when the revocation ${revocation}`, async ({
    page,
  }) => {
    const forgotten = await openTwoTabs(page);
    const release = await holdRenewal(forgotten);
    if (revocation === 'fails') await failNext(page, 'RevokeSSOSession');
    await userMenu(page, 'Maja Lindqvist').click();
    await page.getByRole('link', { name: 'Sign out' }).click();
    await expect(forgotten.getByText("You're signed out")).toBeVisible();

    await button(page, 'Sign in again').click();
    await choosePerson(page, 'Viewer');
    await expect(userMenu(page, 'Vera Moreau')).toBeVisible();
    // The old session's token arrives now, with the viewer signed in. It must neither wake this
    // tab nor replace the viewer's session.
    release();
    await forgotten.setViewportSize({ width: 1200, height: 800 });
    await expect(forgotten.getByText("You're signed out")).toBeVisible();
    // Both tabs start again from the shared storage, which has to hold the viewer's session and
    // not the renewed one.
    for (const tab of [page, forgotten]) {
      await tab.reload();
      await expect(userMenu(tab, 'Vera Moreau')).toBeVisible();
    }
  });
}

test('who signs out is out, too, in a tab that is still starting', async ({ page }) => {
  const starting = await openTwoTabs(page);
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  // Fetched ahead it is no script yet: that is asked for once the storage has been read.
  const isFrame = (request: Request) =>
    request.resourceType() === 'script' && request.url().includes('/frame-');
  await starting.route('**/frame-*.js', async (route) => {
    // A request that only fetches ahead passes; the one that would run the script waits.
    if (isFrame(route.request())) await released;
    await route.continue();
  });
  const asked = starting.waitForRequest(isFrame);
  // Waits only until the navigation has begun. Waiting for the load event would never end, as the
  // held script is part of it.
  await starting.reload({ waitUntil: 'commit' });
  await asked;

  // Otherwise the service would refuse the tab, and so tell it.
  await failNext(page, 'RevokeSSOSession');
  await userMenu(page, 'Maja Lindqvist').click();
  await page.getByRole('link', { name: 'Sign out' }).click();
  await expect(page.getByText("You're signed out")).toBeVisible();
  // The tab goes on starting only after the sign-out, so it has to notice by itself that what it
  // read from the storage no longer holds.
  release();
  await expect(starting.getByText("You're signed out")).toBeVisible();
});

test('a project link that opens in another tab leaves the settings of a tab at work', async ({
  page,
}) => {
  const other = await openTwoTabs(page);
  await page.getByRole('link', { name: 'Settings' }).click();
  await page.locator('[data-cy=settings-language-select]').click();
  await page.getByRole('option', { name: 'Deutsch' }).click();
  await button(page, 'Save').click();
  // With `sign-in` the other tab goes all the way through; with `partner` it stops at the
  // provider's page. In both cases the first tab must keep its language.
  for (const link of ['sign-in', 'partner']) {
    await other.goto(`/emulator/${link}`);
    await expect(other.getByRole('button', { name: 'Manager' })).toBeVisible();
    await expect(page.locator('html')).toHaveAttribute('lang', 'de');
    // The other tab comes back in the language of its project.
    if (link === 'sign-in') await choosePerson(other, 'Manager');
    if (link === 'sign-in') await expect(other.locator('html')).toHaveAttribute('lang', 'de');
  }
});

test('a tab that signs in anew by the project link leaves the other at work, until somebody else is in', async ({
  page,
}) => {
  const other = await openTwoTabs(page);
  for (const [role, name] of [
    ['Manager', 'Maja Lindqvist'],
    ['Viewer', 'Vera Moreau'],
  ] as const) {
    await other.goto('/emulator/sign-in');
    await expect(other.getByRole('button', { name: role })).toBeVisible();
    // Checked before the role is chosen: opening the link must not sign out the first tab, not
    // even in the second round, where the viewer follows.
    await expect(userMenu(page, 'Maja Lindqvist')).toBeVisible();
    await choosePerson(other, role);
    await expect(userMenu(other, name)).toBeVisible();
  }
  await expect(page.getByText("You're signed out")).toBeVisible();
});

test('a tab that learns its user late is signed out all the same when somebody else is in', async ({
  page,
}) => {
  let release = () => {};
  const released = new Promise<void>((resolve) => (release = resolve));
  // Holds the request in this tab only, so the other one can learn its user meanwhile.
  await page.route('**/GetCurrentUser', async (route) => {
    await released;
    await route.continue().catch(() => {});
  });
  const asked = page.waitForRequest('**/GetCurrentUser');
  await page.goto('/emulator/sign-in');
  await choosePerson(page, 'Manager');
  // From here the first tab is waiting to hear whose session it has, and the viewer can take over.
  await asked;

  const other = await page.context().newPage();
  await other.goto('/emulator/sign-in');
  await choosePerson(other, 'Viewer');
  await expect(userMenu(other, 'Vera Moreau')).toBeVisible();
  // Only now does the first tab get to ask for its user, when somebody else is already in.
  release();
  await expect(page.getByText("You're signed out")).toBeVisible();
});
