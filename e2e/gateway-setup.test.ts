/*
 * Plays the setup of a gateway on an emulated phone, over Wi-Fi and over Ethernet, and with two
 * disturbances on the way. The journeys open the gateways of one hall, choose a gateway by its
 * model and wait for the program's verdict on the screen. Where the screen cannot tell whether a
 * record stayed behind, they look at the calls that the emulator has recorded.
 */
import { expect, type Page, test } from '@playwright/test';
import { getCalls } from '../emulator/journey.ts';
import { button, dialog, openPhone } from './testing.ts';

test.skip(({ isMobile }) => !isMobile, 'Gateways are set up from a phone.');

const openGateways = (page: Page, platform: 'android' | 'ios') =>
  openPhone(page, platform, '/plant/hall-a/@gateways');

/** The gateway of a model that is near the phone. */
const gateway = (page: Page, model: string) => page.getByRole('button', { name: model });

const success = (page: Page) => page.getByText('Gateway added successfully').first();

/** Flips a switch beside the phone. */
async function flip(page: Page, name: string) {
  // The same button is pressed before and after. The click inverts the switch whatever its state,
  // so a caller must know how it stood.
  await button(page, 'Devices').click();
  await page.getByLabel(name, { exact: true }).click();
  await button(page, 'Devices').click();
}

test('a gateway goes onto Wi-Fi, and gets a name', async ({ page }) => {
  await openGateways(page, 'android');
  await button(page, 'Add gateway').click();
  await gateway(page, 'VG7A001').click();
  await page.getByRole('button', { name: 'Plant' }).click();
  await page.getByLabel('Password', { exact: true }).fill('bearing-7');
  // The phone shows no picture of the key among those of its open apps.
  const hiddenScreen = page.locator('[hidden-in-background]');
  // Finding the mark once while the password is on the screen gives the later count of zero its
  // meaning: the mark was taken away, and the selector does match.
  await expect(hiddenScreen).toHaveCount(1);
  await button(page, 'Connect').click();
  await expect(success(page)).toBeVisible({ timeout: 40_000 });
  await expect(hiddenScreen).toHaveCount(0);

  await button(page, 'Edit name').click();
  await dialog(page).getByRole('textbox').fill('Gateway at the press');
  await button(page, 'Save').click();
  await expect(page.getByText('Gateway at the press', { exact: true })).toBeVisible();
});

test('a gateway goes onto Ethernet, once Bluetooth is on', async ({ page }) => {
  await openGateways(page, 'ios');
  // This turns Bluetooth off, so that the program has to lead the user to the settings before it
  // can look for gateways.
  await flip(page, 'Bluetooth');
  await button(page, 'Add gateway').click();
  await button(page, 'Open Bluetooth settings').click();
  await button(page, 'On').click();
  await gateway(page, 'VG7A002').click();
  await button(page, 'Automatic (DHCP)').click();
  await expect(success(page)).toBeVisible({ timeout: 40_000 });
  await expect(dialog(page)).toHaveCount(0);
});

test('a gateway that begins is added, though it cannot confirm that it was told to', async ({
  page,
}) => {
  await openGateways(page, 'android');
  await button(page, 'Devices').click();
  await page.getByLabel('Next order to begin').selectOption('Its confirmation is lost');
  await button(page, 'Devices').click();
  await button(page, 'Add gateway').click();
  await gateway(page, 'VG7A002').click();
  await button(page, 'Automatic (DHCP)').click();
  await expect(success(page)).toBeVisible({ timeout: 40_000 });
  // A lost confirmation must not count as a failure, which would delete the record of a gateway
  // that works.
  expect(await getCalls(page, 'DeleteGateway')).toHaveLength(0);
});

test('a gateway that is lost on the way leaves no record', async ({ page }) => {
  await openGateways(page, 'android');
  await button(page, 'Add gateway').click();
  await gateway(page, 'VG7A001').click();
  // The network choice has to show first: the count below is read once, without polling, and so
  // relies on the record being created by then.
  await expect(button(page, 'Other network')).toBeVisible();
  expect(await getCalls(page, 'CreateGateway')).toHaveLength(1);
  await flip(page, 'WiFi gateway in reach');
  await expect(page.getByText('Gateway commissioning failed!').first()).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
  // Polled, because the deletion may be called only after the dialog has closed.
  await expect.poll(() => getCalls(page, 'DeleteGateway')).toHaveLength(1);
});
