/*
 * Follows newcomers through their first use of the program: on a phone the checklist from an empty
 * plant to a paired sensor, on a desktop the tour in seven steps. Each group skips itself on the
 * other kind of device. Steps of the checklist are left, reloaded and taken up again, to show that
 * progress is kept. For the tour the answer about the user is held back, so that the test decides
 * when the invitation may come.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';
import { startPlant, switchScenario } from '../emulator/journey.ts';
import { button, dialog, signInOnPhone } from './testing.ts';

test.describe('the checklist', () => {
  test.skip(({ isMobile }) => !isMobile, 'Devices are set up from a phone.');

  /** The button of a step, in the checklist or in the message that the step before is done. */
  const step = (page: Page, number: number) =>
    page.locator(`[data-cy=getting-started-step${number}]`);

  async function openAgain(page: Page) {
    await button(page, 'Menu').click();
    await page.getByRole('menuitem', { name: 'Getting started' }).click();
  }

  test('leads from an empty plant to the first sensor', async ({ page }) => {
    await page.goto('/emulator');
    await switchScenario(page, 'empty');
    // There only who follows the checklist is told by the program that the sensor is paired.
    await signInOnPhone(page, 'ios', 'Manager');
    await button(page, 'OK').click();
    await step(page, 1).click();
    const gateway = page.getByRole('button', { name: 'VG7A002' });
    await expect(gateway).toBeVisible();
    // The step is left by Back and begun again, and must find the same gateway.
    await page.goBack();
    await step(page, 1).click();
    await gateway.click();
    await button(page, 'Automatic (DHCP)').click();
    // Setting up the gateway takes much longer than the other steps, hence the longer wait.
    await expect(page.getByText('Next, add an asset.').first()).toBeVisible({ timeout: 40_000 });

    await openAgain(page);
    await button(page, 'Cancel').click();
    await page.reload();
    await openAgain(page);
    // After the reload just the gateway counts as done, and the focus is on the step that comes
    // next.
    await expect(page.getByText('Completed')).toHaveCount(1);
    await expect(step(page, 2)).toBeFocused();

    await step(page, 2).click();
    await dialog(page).getByRole('textbox').fill('Pump 1');
    await button(page, 'Add').click();
    await step(page, 3).click();
    await dialog(page).getByRole('textbox').fill('Drive end');
    await page.getByRole('button', { name: 'Choose a type' }).click();
    await button(page, 'Pump').click();
    await page.getByRole('button', { name: 'Choose a class' }).click();
    // The word boundary keeps Class III out, while the label may still go on after the name.
    await page.getByRole('button', { name: /^Class II\b/ }).click();
    await button(page, 'Next').click();
    await expect(page.getByText('Hold your phone to the sensor to pair it')).toBeVisible();
    // No phone can be held to a sensor here; these two buttons do it instead.
    await button(page, 'Devices').click();
    await button(page, 'Hold the phone to it').click();
    await expect(page.getByText('You can learn more about the alerts').first()).toBeVisible();

    // After the reload the position must still be there, and no dialog may open again.
    await page.reload();
    await expect(page.getByText('Drive end').first()).toBeVisible();
    await expect(dialog(page)).toHaveCount(0);
  });

  test('leads to the site that the asset belongs to, and goes on there', async ({ page }) => {
    await signInOnPhone(page, 'android', 'Technician');
    await button(page, 'OK').click();
    await step(page, 2).click();
    // The step was begun outside a site that can take an asset. Once Hall A is chosen, adding goes
    // on there.
    await button(page, 'Choose a site').click();
    await page.getByRole('link', { name: 'Hall A' }).click();
    await button(page, 'Add asset').click();
    await dialog(page).getByRole('textbox').fill('Pump 99');
    await button(page, 'Add').click();
    await expect(step(page, 3)).toBeVisible();

    // A single step back has to end at the list of the site, not in a dialog that was open before.
    await page.goBack();
    await expect(page).toHaveURL(/hall-a\/@assets$/);
    await expect(dialog(page)).toHaveCount(0);
  });
});

test.describe('the tour', () => {
  test.skip(({ isMobile }) => isMobile, 'It shows the layout of a desktop.');

  const invitation = (page: Page) => page.locator('[data-cy=getting-started-desktop-modal]');
  /** It leads on, or ends the tour. */
  const lastButton = (page: Page) => dialog(page).getByRole('button').last();

  async function pressByKeyboard(page: Page, target: Locator) {
    // Each try presses Tab once and allows 100 ms for the focus. It is repeated until the target
    // is reached, however many stops lie before it.
    await expect(async () => {
      await page.keyboard.press('Tab');
      await expect(target).toBeFocused({ timeout: 100 });
    }).toPass();
    await page.keyboard.press('Enter');
  }

  // Four of the twelve combinations, chosen so that each locale, user and device occurs at least
  // once.
  for (const [locale, user, device] of [
    ['de', 'manager', 'mouse'],
    ['ja', 'technician', 'keyboard'],
    ['ja', 'viewer', 'mouse'],
    ['de', 'viewer', 'keyboard'],
  ] as const) {
    test.describe(`${locale}, ${user}, ${device}`, () => {
      test.use({ locale });

      test('comes once, and leaves the page as it was', async ({ page }) => {
        const press = (target: Locator) =>
          device === 'mouse' ? target.click() : pressByKeyboard(page, target);
        await page.goto('/emulator');
        await startPlant(page, { user });
        // Has to be in place before the program loads, or the answer could pass before anything
        // was typed.
        const greetUser = await holdBackRights(page);
        await page.goto('/emulator/demo');
        await lastButton(page).click();
        const field = page.getByRole('searchbox').first();
        // Typed before the invitation can come, so that the value at the end tells whether the
        // tour left the page alone.
        await field.fill('Pump');
        greetUser();

        await expect(invitation(page)).toBeVisible();
        await press(lastButton(page));
        // Goes from 1/7 to 7/7; the seventh press ends the tour.
        for (let step = 1; step <= 7; step++) {
          await expect(dialog(page)).toContainText(`${step}/7`);
          await press(lastButton(page));
        }
        await expect(dialog(page)).toHaveCount(0);
        await expect(field).toHaveValue('Pump');

        // Listens before the reload, so that the answer cannot be missed.
        const rights = page.waitForResponse('**/GetCurrentUser');
        await page.reload();
        await rights;
        // Nothing announces that an invitation will not come. So the test waits for the answer it
        // depends on, and then half a second in which it could appear.
        await page.waitForTimeout(500);
        await expect(invitation(page)).toHaveCount(0);
      });
    });
  }

  /** Until they are known nobody is invited. Returns how to let them through. */
  async function holdBackRights(page: Page): Promise<() => void> {
    let release = () => {};
    // The promise runs its function at once, so release is already the real one when it is
    // returned. Once resolved it stays so, and requests after the reload pass without waiting.
    const released = new Promise<void>((resolve) => (release = resolve));
    await page.route('**/GetCurrentUser', async (route) => {
      await released;
      // The page may have dropped the request by then; that it cannot continue is ignored.
      await route.continue().catch(() => {});
    });
    return release;
  }
});
