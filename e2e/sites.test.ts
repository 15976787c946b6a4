/*
 * Takes one site through its life in the demo plant: it is added, renamed, selected and deleted.
 * `choose` evens out the two layouts, as a phone has the actions behind a button in the site's
 * row, while elsewhere a radio button picks the site first. The reloads show that the new name and
 * the deletion outlast the page.
 */
import { expect, type Page, test } from '@playwright/test';
import { button, dialog, openPlant, siteButton } from './testing.ts';

/** Does something with a site of the page's list. */
async function choose(page: Page, site: string, action: string, isMobile: boolean) {
  if (isMobile) {
    const row = page.locator('[data-cy^=site-item]', { hasText: site });
    await row.getByRole('button', { name: 'Site actions' }).click();
  } else {
    await page.getByRole('radio', { name: `Select ${site}` }).check();
  }
  await button(page, action).click();
}

test('a site is added, gets another name, can be gone to, and is deleted', async ({
  page,
  isMobile,
}) => {
  await openPlant(page);
  await siteButton(page).click();
  await page.getByRole('link', { name: 'Add site' }).click();
  await dialog(page).getByRole('textbox').fill('Paint shop');
  await button(page, 'Add').click();
  await expect(dialog(page)).toHaveCount(0);

  await choose(page, 'Paint shop', 'Edit name', isMobile);
  await dialog(page).getByRole('textbox').fill('Assembly, south');
  await button(page, 'Save').click();
  await expect(dialog(page)).toHaveCount(0);
  await page.reload();
  await siteButton(page).click();
  await page.locator('[data-cy^=select-site-]', { hasText: 'Assembly, south' }).click();
  await expect(siteButton(page)).toHaveText('Assembly, south');

  await siteButton(page).click();
  await page.getByRole('link', { name: 'Manage sites' }).click();
  await choose(page, 'Assembly, south', 'Delete site', isMobile);
  // Only the wide layout wants the word typed before it deletes.
  if (!isMobile) await dialog(page).getByRole('textbox').fill('delete');
  await button(page, 'Delete').click();
  await expect(page.getByText(/"Assembly, south"/).first()).toBeVisible();
  await page.reload();
  // Waits for a site that stays. Right after the reload the list may still be empty, and the count
  // of zero below would prove nothing.
  await expect(page.getByText('Hall B')).toBeVisible();
  await expect(page.getByText('Assembly, south')).toHaveCount(0);
});
