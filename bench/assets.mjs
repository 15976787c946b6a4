import { chromium } from 'playwright';
import { findChromium } from '../tools/prepare.mjs';
import { traceTasks } from './trace-tasks.mjs';

const runs = 9;

/** From opening the program to the first machine, and 3,600 machines to look through. */
export async function measureAssets(/** @type {string} */ address) {
  const browser = await chromium.launch({ executablePath: findChromium() });
  try {
    const page = await browser.newPage({
      viewport: { width: 1400, height: 900 },
      baseURL: address,
    });
    const standard = await measureOpening(page, 'standard', '/plant/hall-a/@assets');
    const large = await measureOpening(page, 'large', '/plant/hall-b/@assets');
    return {
      'assets: ms from opening the page to the first row': standard.sinceStart,
      '3,600 assets: ms from the answer to the first row': large.sinceAnswer,
      '3,600 assets: ms of the longest task while typing': await measureTyping(page),
    };
  } finally {
    await browser.close();
  }
}

/** The median of each time. The user is signed in, and the browser has the program's files. */
async function measureOpening(
  /** @type {import('playwright').Page} */ page,
  /** @type {string} */ scenario,
  /** @type {string} */ route,
) {
  await page.request.post('/emulator/start', { data: { scenario } });
  await page.goto('/emulator/demo');
  const welcome = page.getByRole('button', { name: 'OK' });
  await page.locator('[data-cy=asset-navigation]').waitFor();
  if (scenario === 'standard') {
    await welcome.click();
    await page.getByRole('button', { name: 'Skip' }).click();
  }
  await page.goto(`/#${route}`);
  const times = [];
  for (let run = 0; run < runs; run++) {
    await page.reload();
    times.push(await page.evaluate(waitForFirstRow));
  }
  return {
    sinceStart: findMedian(times.map(({ shown }) => shown)),
    sinceAnswer: findMedian(times.map(({ shown, answered }) => shown - answered)),
  };
}

/** Runs in the page. In ms since it was opened. */
async function waitForFirstRow() {
  while (!document.querySelector('[data-cy^=asset-tree-item]')) {
    await new Promise((resolve) => requestAnimationFrame(resolve));
  }
  const shown = performance.now();
  const answers = performance
    .getEntriesByType('resource')
    .filter(({ name }) => name.endsWith('/ListAssets'))
    .map((entry) => /** @type {PerformanceResourceTiming} */ (entry).responseEnd)
    .filter((end) => end > 0 && end < shown);
  return { shown, answered: Math.max(...answers) };
}

async function measureTyping(/** @type {import('playwright').Page} */ page) {
  await page.getByRole('searchbox', { name: 'Find assets by name' }).focus();
  // What opening the page has begun is over.
  await page.waitForTimeout(3000);
  const [longest = 0] = await traceTasks(page, async () => {
    for (const key of [...'pump 12', ...Array(7).fill('Backspace')]) {
      await page.keyboard.press(key);
      await page.waitForTimeout(100);
    }
  });
  return Math.round(longest);
}

const findMedian = (/** @type {number[]} */ times) =>
  Math.round(times.sort((a, b) => a - b)[Math.floor(times.length / 2)] ?? 0);
