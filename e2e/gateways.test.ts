import { expect, type Page, test } from '@playwright/test';
import { getCalls } from '../emulator/journey.ts';
import { button, dialog, openPlant } from './testing.ts';

async function openGateways(page: Page) {
  await openPlant(page, '/plant/@gateways');
  await expect(page.getByText('Gateway at the gate')).toBeVisible();
}

/** Does something with the first gateway of the list. */
async function choose(page: Page, action: string, isMobile: boolean) {
  if (isMobile) await button(page, 'Gateway actions').first().click();
  else await page.getByRole('radio').first().check();
  await button(page, action).click();
}

test('a gateway gets a new name, and goes', async ({ page, isMobile }) => {
  await openGateways(page);
  await choose(page, 'Edit name', isMobile);
  await dialog(page).getByRole('textbox').fill('Gate 3, left');
  await button(page, 'Save').click();
  await expect(dialog(page)).toHaveCount(0);
  await page.reload();
  await expect(page.getByText('Gate 3, left')).toBeVisible();

  await choose(page, 'Delete gateway', isMobile);
  if (!isMobile) await dialog(page).getByRole('textbox').fill('delete');
  await button(page, 'Delete').click();
  await expect(page.getByText('Gateway "Gate 3, left" deleted').first()).toBeVisible();
  await page.reload();
  await expect(page.getByText('Gateway on the crane')).toBeVisible();
  await expect(page.getByText('Gate 3, left')).toHaveCount(0);
});

test('the list waits while a name is typed', async ({ page, isMobile }) => {
  await page.clock.install();
  await openGateways(page);
  const countCalls = async () => (await getCalls(page, 'ListGateways')).length;
  const atFirst = await countCalls();
  await choose(page, 'Edit name', isMobile);
  await page.clock.fastForward('00:31');
  await button(page, 'Cancel').click();
  await expect(dialog(page)).toHaveCount(0);
  expect(await countCalls()).toBe(atFirst);
  await page.clock.fastForward('00:31');
  await expect.poll(countCalls).toBe(atFirst + 1);
});
