/*
 * Plays the work with sensors that are touched with a phone: pairing, finding a position,
 * measuring, changing the frequency, and going on after a fault. The emulator's "Devices" panel
 * stands for the world around the phone, and the helpers put the phone to a sensor or take it
 * away. A touch only makes sense while the program waits for one, so the journeys look for its
 * prompt first. Where one journey touches a sensor several times, the phone is taken away in
 * between.
 */
import { expect, type Page, test } from '@playwright/test';
import { getCalls } from '../emulator/journey.ts';
import { button, dialog, openPhone } from './testing.ts';

test.skip(({ isMobile }) => !isMobile, 'Sensors are touched with a phone.');

/** Touches the new sensor that lies beside the phone, or another one. */
async function touchSensor(page: Page, sensorId?: string) {
  await button(page, 'Devices').click();
  // Without an id the field keeps what it holds.
  if (sensorId) await page.getByLabel('Sensor id').fill(sensorId);
  await button(page, 'Hold the phone to it').click();
}

async function takePhoneAway(page: Page) {
  await button(page, 'Devices').click();
  await button(page, 'Take it away').click();
}

async function takeMeasurement(page: Page, sensorId?: string) {
  // The prompt shows that the program is waiting; a touch before it could go unnoticed.
  await expect(page.getByText('Hold your phone to the sensor to initiate')).toBeVisible();
  await touchSensor(page, sensorId);
  await expect(page.getByText('Measurement initiated successfully').first()).toBeVisible();
}

// On Android the program tells all itself, on iOS the phone's own sheet does.
for (const platform of ['android', 'ios'] as const) {
  test(`a new position gets a sensor, which is found by touch and measures (${platform})`, async ({
    page,
  }) => {
    await openPhone(page, platform, '/plant/hall-a/@assets/gearbox1/@details');
    await button(page, 'Add position').click();
    await dialog(page).getByRole('textbox').fill('Bearing 7');
    await page.getByRole('button', { name: 'Choose a type' }).click();
    await button(page, 'Gearbox').click();
    await page.getByRole('button', { name: 'Choose a class' }).click();
    // The word boundary keeps out "Class III", where another letter follows directly, while "Class
    // II" with more text behind it still matches.
    await page.getByRole('button', { name: /^Class II\b/ }).click();
    await button(page, 'Next').click();

    await expect(page.getByText('Hold your phone to the sensor to pair it')).toBeVisible();
    await touchSensor(page);
    await expect(page.getByText('paired successfully').first()).toBeVisible();
    await expect(page.getByText('Healthy')).toBeVisible();
    await expect(dialog(page)).toHaveCount(0);
    // The phone still lies at the sensor. It has to leave, so that the touch after "Scan sensor"
    // is a new one.
    await takePhoneAway(page);
    const position = page.url();
    // One step back leads to the machine, and the finished setup must not open again there.
    await page.goBack();
    await expect(page).toHaveURL(/gearbox1\/@details$/);
    await expect(dialog(page)).toHaveCount(0);

    // Only the part behind the # is exchanged for the list of machines; the rest of the address
    // stays, so the running program merely changes its page.
    await page.goto(position.replace(/#.*/, '#/plant/hall-a/@assets'));
    await button(page, 'Scan sensor').click();
    await button(page, 'Continue').click();
    await expect(page.getByText('Hold your phone to the sensor.')).toBeVisible();
    await touchSensor(page);
    // The touch alone has to lead to the very address that the new position had after pairing.
    await expect(page).toHaveURL(position);
    await takePhoneAway(page);

    await page.getByRole('tab', { name: 'Details' }).click();
    await button(page, 'Sensor actions').click();
    await button(page, 'Initiate measurement').click();
    await takeMeasurement(page);
  });
}

test('a sensor measures every minute, from its next measurement on', async ({ page }) => {
  const route = '/plant/hall-a/@assets/pump10/de/@details?sensorFrequencyMode=1';
  await openPhone(page, 'android', route);
  await page.getByRole('tab', { name: 'Details' }).click();
  await button(page, 'Sensor actions').click();
  await button(page, 'Change frequency to 1 minute').click();
  await button(page, 'OK').click();
  await expect(dialog(page)).toContainText('Frequency successfully changed');
  // The first OK confirmed the change, this one dismisses the message of success. The prompt for a
  // touch follows.
  await button(page, 'OK').click();
  // The id is that of the sensor whose frequency was changed, as the call checked below shows.
  await takeMeasurement(page, '445BA3DCF8E8');
  const [change] = await getCalls(page, 'UpdateSensor');
  // Further fields in the call are allowed. `otaEnable` is expected as the text 'false', so a
  // boolean would fail here.
  expect(change?.body).toMatchObject({
    PhysicalId: '445BA3DCF8E8',
    Settings: { measurementFrequency: '1min', otaEnable: 'false' },
  });
});

test('a phone that moves can try again, and NFC can be turned on meanwhile', async ({ page }) => {
  await openPhone(page, 'android', '/plant/hall-a/@assets/gearbox1/in/@details');
  await button(page, 'Devices').click();
  // NFC is switched off before pairing starts, so that the program has to offer the way to the
  // settings.
  await page.getByLabel('NFC').uncheck();
  await button(page, 'Devices').click();
  await button(page, 'Pair sensor').click();
  await button(page, 'Open settings').click();
  await button(page, 'On').click();

  // The prompt appears once NFC is on, without "Pair sensor" being pressed again.
  await expect(dialog(page)).toContainText('Hold your phone');
  await button(page, 'Devices').click();
  await page.getByLabel('Next fault').selectOption('The phone moves');
  // The panel is already open for choosing the fault, so the button is pressed directly;
  // `touchSensor` would press "Devices" once more.
  await button(page, 'Hold the phone to it').click();
  await expect(dialog(page)).toContainText('connection to sensor lost');
  // The second touch comes without reopening the dialog: after a lost connection the program must
  // still be ready for one.
  await touchSensor(page);
  await expect(page.getByText('paired successfully').first()).toBeVisible();
});

test('on a tablet a sensor is paired as on a phone', async ({ page }) => {
  // The size is set before the program opens, so that it starts in the layout of a tablet.
  await page.setViewportSize({ width: 1024, height: 768 });
  await openPhone(page, 'android', '/plant/hall-a/@assets/gearbox1/in/@details');
  await button(page, 'Pair sensor').click();
  await expect(dialog(page)).toContainText('Hold your phone');
  await touchSensor(page);
  await expect(page.getByText('paired successfully').first()).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);
  // With a sensor in place the position no longer offers pairing.
  await expect(button(page, 'Pair sensor')).toHaveCount(0);
});
