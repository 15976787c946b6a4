/*
 * Plays through `loadAhead` on a fake clock, with two files in the page's list. Links put into the
 * head are caught in `links` and not attached, so each test decides itself whether a file arrives,
 * fails or stays silent, while the mocked `fetch` tells whether the page can be reached. Each test
 * starts after the first look, with both links waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { lazyComponent } from './lazy-component.ts';
import { loadAhead } from './load-ahead.ts';

const importFile = vi.fn(async () => ({ UsersPage: () => 'The users' }));
lazyComponent('UsersPage', importFile);

const list = document.createElement('script');
Object.assign(list, {
  id: 'laterFiles',
  type: 'application/json',
  text: '["users.js","sites.js"]',
});

let links: HTMLLinkElement[];
let stop: () => void;
const breakLine = () => vi.mocked(fetch).mockRejectedValue(new TypeError());

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  document.body.append(list);
  links = [];
  vi.spyOn(document.head, 'append').mockImplementation((link) => {
    links.push(link as HTMLLinkElement);
  });
  vi.spyOn(window, 'fetch').mockResolvedValue(new Response());
  importFile.mockClear();
  stop = loadAhead();
  await vi.advanceTimersByTimeAsync(2000);
  await vi.waitFor(() => expect(links).toHaveLength(2));
});
afterEach(() => {
  stop();
  list.remove();
  vi.useRealTimers();
});

test('where fetching ahead is switched off, pages are loaded ahead all the same', async () => {
  // After 20 seconds without any answer the page itself is asked for, and here it is there.
  await vi.advanceTimersByTimeAsync(20_000);
  await vi.waitFor(() => expect(importFile).toHaveBeenCalled());
});

test.each([
  ['on a dead line', breakLine],
  ['while a single file is still to come', () => links[0]?.dispatchEvent(new Event('load'))],
])('%s no page is loaded that the browser might never ask for again', async (_, begin) => {
  begin();
  await vi.advanceTimersByTimeAsync(20_000);
  await new Promise((resolve) => requestAnimationFrame(resolve));
  expect(importFile).not.toHaveBeenCalled();
});

test.each([
  ['that a new version has replaced are asked for ever more rarely', [30, 60, 120, 240], () => {}],
  ['without a connection are asked for as soon as ever', [30, 30, 30, 30], breakLine],
])('files %s', async (_, expected, begin) => {
  begin();
  const waits: number[] = [];
  // Each round adds two links, so `count` is their number before the retry, and the last two are
  // the ones that fail.
  for (let count = 2; count < 10; count += 2) {
    for (const link of links.slice(-2)) link.dispatchEvent(new Event('error'));
    let seconds = 0;
    // Moves on in steps of 10 seconds until the next pair appears: a wait of 30 seconds takes
    // three.
    for (; links.length === count; seconds += 10) await vi.advanceTimersByTimeAsync(10_000);
    waits.push(seconds);
  }
  expect(waits).toEqual(expected);
});
