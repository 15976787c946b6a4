// What journeys share: the way into the demo plant, and how to find things in the program.
import { expect, type Page } from '@playwright/test';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const dialog = (page: Page) => page.getByRole('dialog');
export const siteButton = (page: Page) => page.locator('[data-cy=select-site]');

/** Signs in to the demo plant, and opens a page of it. */
export async function openPlant(page: Page, route?: string) {
  await page.goto('/emulator/demo');
  await welcomeProject(page);
  await expect(siteButton(page)).toHaveText('Riverside plant');
  if (route) await page.goto(`/#${route}`);
}

/** The menu stands beside the page, or opens over it on a phone. */
export async function followMenu(page: Page, name: string, isMobile: boolean) {
  if (isMobile) await button(page, 'Menu').click();
  await page.getByRole(isMobile ? 'menuitem' : 'link', { name }).click();
}

/** Closes what greets the user of a project that is new on this device: the news, then the guide. */
export async function welcomeProject(page: Page) {
  await button(page, 'OK').click();
  const isApp = new URL(page.url()).pathname.startsWith('/emulator/');
  const isDesktop = (page.viewportSize()?.width ?? 0) > 768;
  if (isDesktop) {
    // Nobody is shown round as long as the program has nothing to show.
    const skip = button(page, 'Skip');
    await expect(skip.or(button(page, 'Try again'))).toBeVisible();
    if (await skip.isVisible()) await skip.click();
  }
  if (isApp) await button(page, 'Cancel').click();
}

export async function signInOnPhone(page: Page, platform: 'android' | 'ios', role: string) {
  const answer = await page.request.get('/emulator/phone', { maxRedirects: 0 });
  await page.goto(answer.headers().location?.replace('android', platform) ?? '');
  const provider = page.frameLocator('iframe[title="In-app browser"]');
  await provider.getByRole('button', { name: role }).click();
}

/** Signs in on a simulated phone, and opens a page of the plant there. */
export async function openPhone(page: Page, platform: 'android' | 'ios', route: string) {
  await signInOnPhone(page, platform, 'Technician');
  await welcomeProject(page);
  await page.evaluate((hash) => {
    location.hash = hash;
  }, route);
}
