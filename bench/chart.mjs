import { chromium } from 'playwright';
import { findChromium } from '../tools/prepare.mjs';
import { serveFreshBuild } from '../tools/serve-fresh-build.mjs';
import { traceTasks } from './trace-tasks.mjs';

const runs = 9;
const moves = 100;

/**
 * 8,000 measurements in four series: from the data to the picture, and one move of the pointer. Each
 * run has a page of its own, for the second picture takes half as long as the first.
 */
export async function measureChart() {
  const { address, close } = await serveFreshBuild('bench/chart/index.html');
  const browser = await chromium.launch({ executablePath: findChromium() });
  const paints = [];
  const pointerMoves = [];
  try {
    for (let run = 0; run < runs; run++) {
      const page = await browser.newPage({ viewport: { width: 1400, height: 900 } });
      await page.goto(`${address}bench/chart/index.html`);
      await page.getByRole('button', { name: 'Maximum' }).waitFor();
      await page.evaluate('loadData()');
      const paint = Number(await page.evaluate('showData()'));
      // Every move is one task, and nothing else on the page takes as long.
      const tasks = await traceTasks(page, () => page.evaluate(`movePointer(${moves})`));
      paints.push(paint);
      pointerMoves.push(tasks[moves / 2] ?? 0);
      await page.close();
    }
  } finally {
    await browser.close();
    await close();
  }
  return {
    'chart of 8,000 points in four series: ms until it is on the screen': findMedian(paints),
    'chart: ms for a move of the pointer': findMedian(pointerMoves),
  };
}

const findMedian = (/** @type {number[]} */ times) =>
  Math.round((times.sort((a, b) => a - b)[Math.floor(runs / 2)] ?? 0) * 10) / 10;
