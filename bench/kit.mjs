import { chromium } from 'playwright';
import { findChromium } from '../tools/prepare.mjs';
import { serveFreshBuild } from '../tools/serve-fresh-build.mjs';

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
    const typing = await measureTyping(page);
    // What breaks is quickly drawn.
    if (errors.length > 0) throw errors[0];
    return { components, typing };
  } finally {
    await browser.close();
    await close();
  }
}

/**
 * Nothing is drawn while a task of the page's thread goes on. Only its own work counts, not the time
 * that other programs take from it.
 */
async function measureTyping(/** @type {import('playwright').Page} */ page) {
  const browser = page.context().browser();
  await page.getByRole('searchbox').focus();
  await browser?.startTracing(page, { categories: ['disabled-by-default-devtools.timeline'] });
  for (const key of [...'motor 12', ...Array(8).fill('Backspace')]) {
    await page.keyboard.press(key);
    await page.waitForTimeout(100);
  }
  const trace = await browser?.stopTracing();
  /** @type {{ name: string, tdur?: number, tid: number, args: { data?: { type?: string } } }[]} */
  const events = JSON.parse(String(trace)).traceEvents;
  const thread = events.find((it) => it.args.data?.type === 'keydown')?.tid;
  const tasks = events.filter((it) => it.name === 'RunTask' && it.tid === thread);
  const longest = Math.max(...tasks.map((it) => it.tdur ?? 0)) / 1000;
  return { 'filter over 3,600 items: ms of the longest task while typing': Math.round(longest) };
}
