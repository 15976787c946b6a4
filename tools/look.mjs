// `npm run look -- ADDRESS [NAME]`: pictures of a page in the two sizes that the program is made for.
import { chromium } from 'playwright';
import { fail, findChromium, requireChromium } from './prepare.mjs';

const [address, name = 'page'] = process.argv.slice(2);
if (!address) fail('Which page? For example: npm run look -- http://localhost:5173/ start');

const sizes = {
  desktop: { viewport: { width: 1400, height: 900 } },
  phone: { viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true },
};

await requireChromium();
/**
 * With no Chromium on the machine's PATH this is undefined, and Playwright starts the one it
 * downloaded.
 */
const browser = await chromium.launch({ executablePath: findChromium() });
for (const [size, options] of Object.entries(sizes)) {
  const page = await browser.newPage(options);
  // Listening starts before the page is opened, so that messages from its loading are printed too.
  page.on('console', (message) => console.log(`${size}, ${message.type()}: ${message.text()}`));
  page.on('pageerror', (error) => console.log(`${size}, uncaught: ${error.message}`));
  await page.goto(address, { waitUntil: 'load' });
  // The load event does not wait for what scripts fetch and draw afterwards.
  await page.waitForTimeout(1000);
  // A second run with the same name replaces the pictures.
  const path = `.look/${name}-${size}.png`;
  await page.screenshot({ path });
  console.log(path);
}
await browser.close();
