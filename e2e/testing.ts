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

/** Closes what greets the user of a project that is new on this device. */
export const welcomeProject = (page: Page) => button(page, 'OK').click();
