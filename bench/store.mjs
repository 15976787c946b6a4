/*
 * Bundles the entry module next to it into one script, evaluates that in a Chromium page at the
 * given address, and turns the timings it returns into labelled figures. The build runs in Node
 * and the store in the browser; what run() returns is all that crosses between them.
 */
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright';
import { build } from 'vite';
import { findChromium } from '../tools/prepare.mjs';

/** What one action costs with 3,600 assets and as many sensors in the store. */
export async function measureStore(/** @type {string} */ address) {
  const browser = await chromium.launch({ executablePath: findChromium() });
  const page = await browser.newPage({ bypassCSP: true });
  await page.goto(address);
  const { writes, reducersMs, dispatchMs, updateMs } = await page.evaluate(
    `${await bundle()}; store.run()`,
  );
  await browser.close();
  return {
    'store: ms for an action that nothing keeps': round(dispatchMs),
    'store: of these beyond the reducers': round(dispatchMs - reducersMs),
    'store: writes by all of them': writes,
    'store: ms to update an asset': round(updateMs),
  };
}

async function bundle() {
  const entry = fileURLToPath(new URL('./store-in-page.ts', import.meta.url));
  const built = await build({
    configFile: false,
    logLevel: 'warn',
    define: { 'process.env.NODE_ENV': '"production"' },
    build: { write: false, lib: { entry, formats: ['iife'], name: 'store' } },
  });
  // build() gives one result or a list of them, and flat() makes a list of either. A result
  // without output is refused.
  const [result] = [built].flat();
  if (!result || !('output' in result)) throw new Error('The store was not built.');
  return result.output[0].code;
}

/**
 * Keeps two significant digits: 0.01234 becomes 0.012, and 123.4 becomes 120.
 */
const round = (/** @type {number} */ ms) => Number(ms.toPrecision(2));
