/*
 * Checks the list of gateways in its desktop and its phone layout: renaming, deleting, reading on
 * through a long list, and refreshing. `choose` hides how the two layouts reach an action. The
 * journeys about reading count the recorded `ListGateways` calls, since the screen does not show
 * how often the list was read. They wait for a known gateway first, so that the counts start from
 * a loaded list.
 */
import { expect, type Page, test } from '@playwright/test';
import { getCalls, switchScenario } from '../emulator/journey.ts';
import { button, dialog, openPlant } from './testing.ts';

async function openGateways(page: Page) {
  await openPlant(page, '/plant/@gateways');
  await expect(page.getByText('Gateway at the gate')).toBeVisible();
}

/** Does something with the first gateway of the list. */
async function choose(page: Page, action: string, isMobile: boolean) {
  // On a phone the actions hang on a menu of the gateway itself, while the desktop has one set of
  // buttons for the gateway that is selected.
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
  // Only a reload shows that the name was stored and not just changed on the screen.
  await page.reload();
  await expect(page.getByText('Gate 3, left')).toBeVisible();

  await choose(page, 'Delete gateway', isMobile);
  if (!isMobile) await dialog(page).getByRole('textbox').fill('delete');
  await button(page, 'Delete').click();
  await expect(page.getByText('Gateway "Gate 3, left" deleted').first()).toBeVisible();
  await page.reload();
  // Another gateway must be visible first, or the count of zero below would also pass on a list
  // that is still empty.
  await expect(page.getByText('Gateway on the crane')).toBeVisible();
  await expect(page.getByText('Gate 3, left')).toHaveCount(0);
});

/** More than two pages of the service's list. */
async function openManyGateways(page: Page) {
  // The scenario is switched before the plant opens, so that the program's first read already gets
  // the long list.
  await page.goto('/emulator');
  await switchScenario(page, 'large');
  await openGateways(page);
}

const countReadPages = async (page: Page) => (await getCalls(page, 'ListGateways')).length;

/** The user looks at another tab, and comes back. */
async function lookAway(page: Page) {
  for (const state of ['hidden', 'visible']) {
    // The document's own property shadows the browser's read-only one. It must be configurable, or
    // the second round could not redefine it and would throw. Setting it fires no event, so that
    // is dispatched by hand.
    await page.evaluate((value) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
}

test('a long list grows with its reader, who keeps his place when he looks away', async ({
  page,
  isMobile,
}) => {
  await openManyGateways(page);
  const chosen = isMobile
    ? page.getByText('Gateway line 60', { exact: true })
    : page.getByRole('radio', { name: 'Select Gateway line 60' });
  if (isMobile) {
    await expect(button(page, 'Gateway actions')).toHaveCount(20);
    expect(await countReadPages(page)).toBe(1);
    await page.mouse.move(200, 500);
    // Each attempt scrolls 700 pixels and looks for only 300 ms, so that a miss quickly leads to
    // the next scroll. The mouse was moved over the page before, because the wheel acts where the
    // pointer is.
    await expect(async () => {
      await page.mouse.wheel(0, 700);
      await expect(chosen).toBeInViewport({ timeout: 300 });
    }).toPass();
    await expect(page.getByRole('searchbox').first()).toBeInViewport();
    await chosen.click();
    await expect(dialog(page)).toContainText('Gateway line 60');
  } else {
    await button(page, 'Page 2').click();
    await chosen.check();
  }

  // Looking away reads again every page that was read so far: 2 + 2 = 4 on a phone, 3 + 3 = 6 on
  // the desktop.
  await expect.poll(() => countReadPages(page)).toBe(isMobile ? 2 : 3);
  await lookAway(page);
  await expect.poll(() => countReadPages(page)).toBe(isMobile ? 4 : 6);
  // A call counts as soon as it is made, so this waits until each one has a status. Otherwise the
  // place could be checked before the new data has come in.
  await expect
    .poll(() => getCalls(page).then((calls) => calls.every(({ status }) => status)))
    .toBe(true);
  if (isMobile) await expect(dialog(page)).toContainText('Gateway line 60');
  else await expect(chosen).toBeChecked();
});

test('the list waits while a name is typed', async ({ page, isMobile }) => {
  // The clock is replaced before the page loads, so that the program's timers run on it from the
  // start.
  await page.clock.install();
  await openGateways(page);
  const countCalls = async () => (await getCalls(page, 'ListGateways')).length;
  const atFirst = await countCalls();
  await choose(page, 'Edit name', isMobile);
  await page.clock.fastForward('00:31');
  await button(page, 'Cancel').click();
  await expect(dialog(page)).toHaveCount(0);
  // 31 seconds passed with the dialog open and brought no read. The same span after closing it
  // brings exactly one.
  expect(await countCalls()).toBe(atFirst);
  await page.clock.fastForward('00:31');
  await expect.poll(countCalls).toBe(atFirst + 1);
});
