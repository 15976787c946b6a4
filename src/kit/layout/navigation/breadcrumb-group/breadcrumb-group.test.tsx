/*
 * Checks the path in a real browser at two window widths: what is listed, which events a click
 * causes, how the menu stands in for the middle entries, and when the popover appears. The tests
 * share one page, so hash and window size are put back after each. Most render the same trail,
 * whose records are also compared by identity.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../../testing.ts';
import { BreadcrumbGroup, type BreadcrumbGroupProps } from './BreadcrumbGroup.tsx';

afterEach(async () => {
  location.hash = '';
  await page.viewport(1400, 900);
});

const trail = [
  { text: 'A bottling plant with a long name', href: '#/plant' },
  { text: 'Hall 2', href: '#/hall' },
  { text: 'Line 7' },
  { text: 'Rinser', href: '#/rinser', asset: 12 },
  { text: 'Circulation pump of the second circuit', href: '#/pump' },
];

const renderTrail = (props: Partial<BreadcrumbGroupProps> = {}) =>
  render(<BreadcrumbGroup ariaLabel="Path" items={trail} {...props} />);

test.each<[number, number, string]>([
  [1400, 5, `${trail.map(({ text }) => text).join()}`],
  [390, 5, `${trail[0]?.text},...,${trail[4]?.text}`],
  [390, 2, `${trail[0]?.text},Hall 2`],
  [390, 1, `${trail[0]?.text}`],
  [390, 0, ''],
])('a window %i px wide shows of %i pages: %s', async (width, count, shown) => {
  await page.viewport(width, 844);
  const screen = await renderTrail({ items: trail.slice(0, count) });
  const entries = screen.getByRole('navigation', { name: 'Path' }).getByRole('listitem').elements();
  // The text is read from the button or the text element, because a cuttable entry holds a second
  // copy that would otherwise be counted too.
  const texts = entries.map((it) => (it.querySelector('button') ?? byKey(it, 'text'))?.textContent);
  expect(texts.join()).toBe(shown);
  // All shown entries but the last are links. At 390 px five pages show three items; without the
  // dots two remain, and less the last that makes one link.
  expect(screen.getByRole('link').elements()).toHaveLength(
    texts.filter((it) => it !== '...').slice(1).length,
  );
  await expectAccessible(screen.container);
});

test('a click tells what was followed, and the owner may go there in its own way', async () => {
  const told: string[] = [];
  const screen = await renderTrail({
    onFollow: (event) => {
      told.push(`follow ${event.detail.href}`);
      if (event.detail.text === 'Rinser') event.preventDefault();
    },
    onClick: ({ detail }) => told.push(`click ${detail.item === trail[3] ? 'Rinser' : 'other'}`),
  });
  await screen.getByRole('link', { name: 'Rinser' }).click();
  // `onFollow` prevented this one, so the browser stayed, yet the click was told all the same.
  expect(location.hash).toBe('');
  await screen.getByRole('link', { name: 'Hall 2' }).click();
  expect(location.hash).toBe('#/hall');
  // Set on the element itself, this runs before React's listener at the root. The click is still
  // no plain one because of Control, so the list below ends with a click and no follow.
  screen.getByRole('link', { name: 'Line 7' }).element().addEventListener('click', stop);
  await screen.getByRole('link', { name: 'Line 7' }).click({ modifiers: ['Control'] });
  expect(told).toEqual([
    'follow #/rinser',
    'click Rinser',
    'follow #/hall',
    'click other',
    'click other',
  ]);
});

/** Keeps the browser from opening another window. */
const stop = (event: Event) => event.preventDefault();

test('on a phone the menu leads to the pages between, and hands back the focus', async () => {
  await page.viewport(390, 844);
  const onFollow = vi.fn((event) => event.preventDefault());
  const onClick = vi.fn();
  const screen = await renderTrail({ onFollow, onClick });
  const opener = screen.getByRole('button', { name: 'Show path' });
  await opener.click();
  const items = screen.getByRole('menuitem').elements();
  expect(items.map((it) => it.textContent?.trim())).toEqual(['Hall 2', 'Line 7', 'Rinser']);
  await expectAccessible();
  await screen.getByRole('menuitem', { name: 'Rinser' }).click();
  // Both handlers must get the owner's record itself, here the fourth, although the menu listed it
  // third.
  for (const handler of [onFollow, onClick]) {
    expect(handler.mock.lastCall?.[0].detail.item).toBe(trail[3]);
  }
  expect(location.hash).toBe('');
  await expect.element(opener).toHaveFocus();
});

test('a text that was cut shows whole while one points at it', async () => {
  await page.viewport(390, 844);
  const onFollow = vi.fn();
  await renderTrail({ onFollow });
  const popover = () => byKey(document.body, 'item-popover')?.textContent;
  await userEvent.keyboard('{Tab}');
  await expect.poll(popover).toBe(trail[0]?.text);
  // A click inside the popover reaches the link through React's tree and must not count as
  // following it.
  byKey(document.body, 'item-popover')?.querySelector('span')?.click();
  expect(onFollow).not.toHaveBeenCalled();
  await userEvent.keyboard('{Escape}');
  await expect.poll(popover).toBeUndefined();
  await userEvent.hover(page.getByText('Circulation pump').first());
  await expect.poll(popover).toBe(trail[4]?.text);
  // The pointer has not moved; the wider window alone has to close the popover.
  await page.viewport(1400, 900);
  await expect.poll(popover).toBeUndefined();
});

test('a text with room enough shows no second time', async () => {
  await page.viewport(390, 844);
  const screen = await renderTrail({ items: trail.slice(1, 3) });
  await userEvent.keyboard('{Tab}');
  // Waiting for the focus first matters: before it, a missing popover would prove nothing.
  await expect.element(screen.getByRole('link')).toHaveFocus();
  expect(byKey(document.body, 'item-popover')).toBeNull();
});
