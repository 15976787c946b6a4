// What the charts' tests share.
import { beforeEach } from 'vitest';
import { userEvent } from 'vitest/browser';
import { allByKey, byKey } from '../testing.ts';

// The mouse may still be where the last file has left it.
beforeEach(() => userEvent.hover(document.documentElement, { position: { x: 0, y: 0 } }));

const plot = () => document.querySelector('svg[role="application"]') as SVGSVGElement;

/** A new chart, and one whose popover was pinned until now, takes no notice of pointer and keys for a moment. */
const untilItListens = () => new Promise((done) => setTimeout(done, 50));

/** Moves the pointer to a place in the plot. */
export async function pointAt(x: number, y: number) {
  await untilItListens();
  await userEvent.hover(plot(), { position: { x, y } });
}

export async function pressKeys(keys: string) {
  await untilItListens();
  await userEvent.keyboard(keys);
}

export async function pressAt(x: number, y: number) {
  await userEvent.click(plot(), { position: { x, y } });
}

/** What a reader says of the place that the keys have led to: its label, or the news of the chart. */
export const spoken = () =>
  document.activeElement?.getAttribute('aria-label') ??
  [...document.querySelectorAll('svg ~ span [aria-live]')].map((it) => it.textContent).join();

/** The popover line by line: its title, then names with their values. */
export const popoverRows = () => {
  const title = byKey(document.body, 'header')?.textContent;
  const rows = allByKey(document.body, 'list-item').filter((it) => !it.closest('[aria-hidden]'));
  const texts = rows.map((it) => [...it.children].map((cell) => cell.textContent).join(' '));
  return title ? [title.trim(), ...texts] : [];
};
