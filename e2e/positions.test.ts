/*
 * Checks the page of a single position: the phone's Back button, the range of the charts, the
 * export to a file, and answers that arrive too late. The range is judged by what the program
 * asked of the service, which `getAskedRange` takes from the recorded calls. For the late answers
 * the emulator holds chosen calls back until another position is on the screen.
 */
import { readFile } from 'node:fs/promises';
import { expect, type Page, test } from '@playwright/test';
import { getCalls, holdNext } from '../emulator/journey.ts';
import { button, dialog, openPlant } from './testing.ts';

const positionPage = (path: string) => `/plant/hall-a/@assets${path}/@details`;

/** The range that the newest measurements were asked for; its end only when it has one. */
async function getAskedRange(page: Page) {
  const calls = await getCalls(page, 'ListMeasurements');
  const bodies = calls.map(({ body }) => body as { FromTimeMS?: number; ToTimeMS?: number });
  // Calls without a start are passed over. If there is none with a start, it becomes 0 and the
  // hours turn out enormous, so a polling caller simply tries again.
  const { FromTimeMS = 0, ToTimeMS } = bodies.findLast((body) => body.FromTimeMS) ?? {};
  // An open range is measured up to now. A start 604,800,000 ms ago gives 604,800,000 / 3,600,000
  // = 168 hours, and rounding swallows the seconds since the call.
  const hours = Math.round(((ToTimeMS ?? Date.now()) - FromTimeMS) / 3_600_000);
  return { hours, isEnded: ToTimeMS !== undefined };
}

test('on a phone Back closes what is open over a position, and then leaves it', async ({
  page,
  isMobile,
}) => {
  test.skip(!isMobile, 'Only a phone has such a button.');
  await openPlant(page, positionPage('/pump1/motor-de'));
  const position = page.url();
  const explanation = dialog(page).filter({ hasText: 'Combined vibration' });
  const ranges = page.getByRole('listbox');

  await button(page, 'Info').first().click();
  await expect(explanation).toBeVisible();
  await page.goBack();
  await expect(explanation).toHaveCount(0);
  await button(page, 'Choose a range').click();
  await expect(ranges).toBeVisible();
  await page.goBack();
  await expect(ranges).toHaveCount(0);
  // Both steps back were spent on what lay over the position, so the address is still the same.
  // Only the third step may change it.
  await expect(page).toHaveURL(position);
  await page.goBack();
  await expect(page).not.toHaveURL(position);
});

test('the charts of every position follow the chosen range', async ({ page, isMobile }) => {
  await openPlant(page, positionPage('/pump1/motor-de'));
  if (isMobile) {
    await button(page, 'Choose a range').click();
    await page.getByRole('option', { name: '1 week' }).click();
  } else {
    await button(page, 'Date range Last 1 day').click();
    await dialog(page).getByRole('radio', { name: 'Last 1 week' }).check();
    await button(page, 'Apply').click();
  }
  await expect.poll(() => getAskedRange(page)).toEqual({ hours: 168, isEnded: false });
  await button(page, isMobile ? 'Previous page' : 'Previous range').click();
  await expect.poll(() => getAskedRange(page)).toEqual({ hours: 168, isEnded: true });

  // Only the part behind the # changes, which does not load the document anew. The reload does,
  // and so shows that the range is kept beyond the running program.
  await page.goto(`/#${positionPage('/pump1/motor-nde')}`);
  await page.reload();
  const next = button(page, isMobile ? 'Next page' : 'Next range');
  // A week further it ends where the present was when all began.
  await next.click();
  // The range reached by the first step still has a fixed end. The second step leads to the open
  // range up to now, beyond which there is nothing, so the button is off.
  await next.click();
  await expect.poll(() => getAskedRange(page)).toEqual({ hours: 168, isEnded: false });
  await expect(next).toBeDisabled();
});

test('all measurements of a position go into a file', async ({ page, isMobile }) => {
  test.skip(isMobile, 'A phone has no such button.');
  await openPlant(page, positionPage('/mixer1/de'));
  await button(page, 'Download CSV').click();
  // The wait must exist before the click, or a quick download would be missed. It is awaited only
  // afterwards, since it cannot end before the click.
  const saved = page.waitForEvent('download');
  await button(page, 'Download').click();
  const file = await saved;
  await expect(dialog(page)).toHaveCount(0);

  expect(file.suggestedFilename()).toBe('Mixer 1_Drive.csv');
  const text = await readFile(await file.path(), 'utf8');
  const [titles, ...rows] = text.split('\n');
  expect(titles).toMatch(/^"Time","Total Vibration - Vrms",.*,"Temperature"$/);
  // Splitting at line breaks yields exactly the measurements only if the file does not end with
  // one; that would add an empty row and make 701.
  expect(rows).toHaveLength(700);
  // A time, then exactly six quoted numbers. An empty value in any column would fail.
  for (const row of rows) expect(row).toMatch(/^"[^"]+"(,"-?[\d.]+"){6}$/);
});

test('what comes late for one position never shows at another', async ({ page }) => {
  // This one has never measured anything.
  const silent = positionPage('/gearbox1/out');
  const nothing = page.getByText(/^No measurements yet/);
  await openPlant(page, silent);
  await expect(nothing).toBeVisible();
  // The position itself, then its measurements, which are asked for in two calls.
  for (const [operation, count] of [
    ['GetAsset', 1],
    ['ListMeasurements', 2],
  ] as const) {
    const countCalls = async () => (await getCalls(page, operation)).length;
    const before = await countCalls();
    const holds = Array.from({ length: count }, () => holdNext(page, operation));
    // All holds must be in place before the page changes, or a call could slip through and be
    // answered at once.
    const releases = await Promise.all(holds);
    // Moving by the part behind the # keeps the program running, so that the held answers can
    // still reach it after the position has changed.
    await page.goto(`/#${positionPage('/pump1/motor-de')}`);
    // The calls must have left before the journey turns back, otherwise nothing would arrive late.
    // There may be more of them than are held.
    await expect.poll(countCalls).toBeGreaterThanOrEqual(before + count);
    await page.goto(`/#${silent}`);
    await expect(nothing).toBeVisible();
    // The answers for the pump are let go only now, with the silent position on the screen, which
    // must go on showing its own heading and no measurements.
    for (const release of releases) await release();
    await expect(nothing).toBeVisible();
    await expect(page.getByRole('heading', { name: 'Output shaft' })).toBeVisible();
  }
});
