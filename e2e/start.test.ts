/*
 * Checks the built page as it starts: a quiet console, the content security policy, no preloaded
 * modules, and what the user sees when a page's code or the storage is missing. Listeners and
 * routes are in place before the step they are to catch, because an earlier event would be lost.
 */
import { expect, test } from '@playwright/test';
import { openPlant } from './testing.ts';

test('the built page draws the program and has nothing to complain of', async ({ page }) => {
  const complaints: string[] = [];
  page.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) complaints.push(message.text());
  });
  page.on('pageerror', (error) => complaints.push(error.message));
  page.on('requestfailed', (request) => complaints.push(request.url()));
  // Before there is a project, the program asks the public host for its updates.
  await page.route('https://app.kelvaron.example/static-config.json', (route) =>
    route.fulfill({ json: { updates: {} }, headers: { 'access-control-allow-origin': '*' } }),
  );

  await page.goto('/');

  await expect(page.getByRole('heading', { name: 'Hexmar Kelvaron' })).toBeVisible();
  await expect(page).toHaveTitle('Hexmar Kelvaron');
  // A browser that translated it would swap texts under the program.
  await expect(page.locator('html')).toHaveAttribute('translate', 'no');
  await expect(page.locator('#faviconLinkTag')).toHaveAttribute('href', /favicon.*\.svg$/);
  expect(complaints).toEqual([]);
});

test('the built page runs no inline script and calls no foreign host', async ({ page }) => {
  await page.goto('/');
  // The handle refers to the array inside the page, so each poll below reads what has been added
  // since. The events arrive after this function has returned.
  const refused = await page.evaluateHandle(() => {
    const directives: string[] = [];
    document.addEventListener('securitypolicyviolation', (event) => {
      directives.push(event.effectiveDirective);
    });
    const script = document.createElement('script');
    script.textContent = 'document.title = "An inline script ran"';
    document.body.append(script);
    fetch('https://elsewhere.example/').catch(() => {});
    return directives;
  });
  // The order follows the two attempts: first the inline script, then the request to another host.
  await expect.poll(() => refused.jsonValue()).toEqual(['script-src-elem', 'connect-src']);
});

test('no script is preloaded: Safari never asks again for one that got lost', async ({ page }) => {
  await openPlant(page);
  // By then all pages are here.
  await expect(page.locator('link[rel=stylesheet][href*="/SettingsPage-"]')).toBeAttached();
  expect(await page.locator('link[rel=modulepreload]').count()).toBe(0);
});

test('without a connection, a page that did not arrive says so with its picture', async ({
  page,
  context,
}) => {
  const browser = await context.newCDPSession(page);
  // These commands go through the DevTools protocol, which Playwright offers only for Chromium.
  await browser.send('Network.enable');
  await browser.send('Network.setBlockedURLs', { urls: ['*/UsersPage-*'] });
  const lost = page.waitForEvent('requestfailed', (request) => /UsersPage/.test(request.url()));
  // Safari would not follow a link that only fetches ahead.
  const fetched = page.waitForRequest(
    (request) => /crash-.*svg/.test(request.url()) && request.resourceType() === 'image',
  );
  await openPlant(page);
  await Promise.all([lost, fetched]);
  // Comes after the picture has been fetched; without a connection it could no longer be loaded.
  // The change of the hash below loads no document, so it works offline.
  await context.setOffline(true);
  await page.evaluate(() => {
    location.hash = '/plant/@users';
  });
  const picture = page.getByRole('img', { name: "Can't load the page" });
  await expect(picture).toBeVisible();
  // An image that failed to load can still be visible with its alternative text, but its natural
  // width is 0.
  await expect(picture).not.toHaveJSProperty('naturalWidth', 0);
});

test('a browser that lets the program keep nothing shows why it cannot start', async ({ page }) => {
  await page.addInitScript(() => {
    // The mere access throws, before any method is called, so even a check whether the storage
    // exists has to be guarded.
    Object.defineProperty(window, 'localStorage', {
      get() {
        throw new DOMException('Access is denied for this document.', 'SecurityError');
      },
    });
  });
  await page.goto('/');
  await expect(page.locator('#root')).toHaveText('You need to enable Cookies to run the app.');
});
