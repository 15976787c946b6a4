/*
 * Runs the shared promises of the frame, then two tests of its own: one for the height of the
 * frame, one for presses on a closed panel. The window is made wide before each test, as the
 * shared ones leave it narrow at times.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { byKey, expectAccessible } from '../../testing.ts';
import { AppLayout } from './AppLayout.tsx';
import { testFrame } from './both-looks.tsx';
import { detailsOf, renderLayout, wideWindow } from './testing.tsx';

beforeEach(wideWindow);
testFrame();

test('a bare frame fills what the header and footer leave of the window', async () => {
  // Index 0 gives a header of 40px and index 1 a footer of 60px, so the frame loses 100px.
  const bars = ['header', 'footer'].map((id, index) => {
    const bar = document.createElement('div');
    bar.id = id;
    bar.style.height = `${40 + index * 20}px`;
    document.body.append(bar);
    return bar;
  });
  const screen = await renderLayout({
    ...{ navigationHide: true, toolsHide: true },
    ...{ headerSelector: '#header', footerSelector: '#footer' },
  });
  const root = byKey(screen.container, 'root');
  await expect.poll(() => root?.offsetHeight).toBe(innerHeight - 100);
  expect(page.getByRole('button').elements()).toEqual([]);
  await expectAccessible(screen.container);
  // No element matches `#none`, so just the 40px of the header are taken off.
  await screen.rerender(
    <AppLayout navigationHide toolsHide headerSelector="#header" footerSelector="#none" />,
  );
  await expect.poll(() => root?.offsetHeight).toBe(innerHeight - 40);
  for (const bar of bars) bar.remove();
});

test('a press anywhere on the strip of a closed panel opens it, once', async () => {
  const onNavigationChange = vi.fn();
  const screen = await renderLayout({ onNavigationChange, contentType: 'form' });
  const strip = byKey(screen.container, 'drawer-content');
  await userEvent.click(strip as Element, { position: { x: 20, y: 400 } });
  // A single entry shows that one press reports one change.
  expect(detailsOf(onNavigationChange)).toEqual([{ open: true }]);
  await expect.element(page.getByRole('link', { name: 'Assets' })).toBeVisible();
});
