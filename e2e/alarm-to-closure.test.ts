/*
 * Walks one alarm through its life in the page: acknowledged, resolved with a failure mode, a
 * cause and an action, then reported anew. The buttons on offer show the state after each step,
 * and the calls that the emulator recorded show what was sent for it.
 */
import { expect, type Page, test } from '@playwright/test';
import { getCalls } from '../emulator/journey.ts';
import { button, dialog, openPlant } from './testing.ts';

/**
 * A phone lists the choices as buttons, a desktop as options. They are looked for in the whole
 * page, not within the dialog.
 */
async function choose(page: Page, field: string, option: string, isMobile: boolean) {
  await dialog(page).getByRole('button', { name: field }).click();
  await page.getByRole(isMobile ? 'button' : 'option', { name: option, exact: true }).click();
}

test('an alarm is acknowledged, resolved by what was found, and a new issue reported', async ({
  page,
  isMobile,
}) => {
  await openPlant(page, '/plant/hall-a/@assets/pump1/motor-de/@details');
  await button(page, 'Acknowledge').click();
  await button(page, 'Resolve').click();
  await choose(page, 'Failure mode', 'Rotating looseness', isMobile);
  await choose(page, 'Failure cause', 'Wear', isMobile);
  await choose(page, 'Action taken', 'Replace', isMobile);
  await expect(dialog(page).getByText(/new condition baseline/)).toBeVisible();
  await dialog(page).getByRole('button', { name: 'Resolve', exact: true }).click();
  await expect(dialog(page)).toHaveCount(0);
  await expect(button(page, 'Report issue')).toBeVisible();

  // The service knows it too.
  await page.reload();
  await button(page, 'Report issue').click();
  await button(page, 'Report').click();
  await expect(button(page, 'Resolve')).toBeVisible();
  await expect(dialog(page)).toHaveCount(0);

  // The three state changes have to come in this order. Further fields in a body are let pass, but
  // a fourth call would fail the comparison.
  const calls = await getCalls(page, 'CreateAssetStateTransition');
  expect(calls.map(({ body }) => body)).toMatchObject([
    { State: 'NEEDS_MAINTENANCE' },
    {
      State: 'HEALTHY',
      ClosureCode: {
        FailureMode: 'ROTATING_LOOSENESS',
        FailureCause: 'WEAR',
        ActionTaken: 'REPLACE',
      },
    },
    { State: 'NEEDS_MAINTENANCE' },
  ]);
});
