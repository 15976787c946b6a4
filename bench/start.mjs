/*
 * Opens the program in a new page for each run, and reports the median time to the first paint
 * along with the compressed size of all the responses.
 */
import { gzipSync } from 'node:zlib';
import { chromium } from 'playwright';
import { findChromium } from '../tools/prepare.mjs';

const runs = 9;

/** What a first visit costs: each run has an empty cache. */
export async function measureStart(/** @type {string} */ address) {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const times = [];
  let bytes = 0;
  for (let run = 0; run < runs; run++) {
    const page = await browser.newPage({ viewport: { width: 1400, height: 900 } });
    /** @type {Promise<Buffer>[]} */
    const bodies = [];
    // Listens before `goto`, or the first responses would be missed.
    page.on('response', (response) => bodies.push(response.body()));
    await page.goto(address);
    await page.getByRole('heading').first().waitFor();
    times.push(
      await page.evaluate(
        () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? 0,
      ),
    );
    // Each run replaces the sum, so the last one counts. Bodies are compressed here, one by one;
    // 123,456 bytes become 123.5 kB.
    bytes = (await Promise.all(bodies)).reduce((sum, body) => sum + gzipSync(body).length, 0);
    await page.close();
  }
  await browser.close();
  times.sort((a, b) => a - b);
  return {
    'start: kB sent, compressed': Math.round(bytes / 100) / 10,
    'start: ms to the first paint, median': Math.round(times[Math.floor(runs / 2)] ?? 0),
  };
}
