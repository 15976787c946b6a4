import { chromium } from 'playwright';
import { findChromium } from '../tools/prepare.mjs';
import { serveFreshBuild } from '../tools/serve-fresh-build.mjs';
import { traceTasks } from './trace-tasks.mjs';

const runs = 40;

/** Components beside the same markup in bare React, in ms, and a search through 3,600 items. */
export async function measureKit() {
  const { address, close } = await serveFreshBuild('bench/kit/index.html');
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const page = await browser.newPage({ viewport: { width: 1400, height: 900 } });
    /** @type {Error[]} */
    const errors = [];
    page.on('pageerror', (error) => errors.push(error));
    await page.goto(`${address}bench/kit/index.html`);
    const components = await page.evaluate(`measureKit(${runs})`);
    await page.evaluate('showAssets()');
    const searching = await measureTyping(page, 'searchbox');
    await page.evaluate('showFilteredSensors()');
    const filtering = await measureTyping(page, 'combobox');
    await page.evaluate('showResizableAssets()');
    const resizing = await measureResizing(page);
    // What breaks is quickly drawn.
    if (errors.length > 0) throw errors[0];
    const typing = {
      'filter over 3,600 items: ms of the longest task while typing': searching,
      'property filter over 5,000 items: ms of the longest task while typing': filtering,
    };
    return { components, typing: { ...typing, ...resizing } };
  } finally {
    await browser.close();
    await close();
  }
}

/** Nothing is drawn while a task of the page's thread goes on. */
async function measureTyping(
  /** @type {import('playwright').Page} */ page,
  /** @type {'searchbox' | 'combobox'} */ field,
) {
  await page.getByRole(field).focus();
  const [longest = 0] = await traceTasks(page, async () => {
    for (const key of [...'motor 12', ...Array(8).fill('Backspace')]) {
      await page.keyboard.press(key);
      await page.waitForTimeout(100);
    }
  });
  return Math.round(longest);
}

/** Draws the edge of a column to and fro. At 60 frames a second, each may take 16 ms. */
async function measureResizing(/** @type {import('playwright').Page} */ page) {
  const edge = await page.locator('[data-focus-id="resize-control-model"]').first().boundingBox();
  if (!edge) throw new Error('No column can be resized.');
  const [x, y] = [edge.x + edge.width / 2, edge.y + edge.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  const steps = 80;
  const tasks = await traceTasks(page, async () => {
    await page.mouse.move(x + 200, y, { steps: steps / 2 });
    await page.mouse.move(x - 100, y, { steps: steps / 2 });
  });
  await page.mouse.up();
  const slow = tasks[steps / 10] ?? 0;
  return {
    'the edge of a column over 50 rows: ms that 9 of 10 steps stay below': Math.round(slow),
  };
}
