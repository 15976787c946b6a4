/*
 * Runs the app layout in a real browser and checks its drawers through what a user sees: focus,
 * widths, labels and the events sent out. The first tests cover the page's own drawers, given as a
 * list or as a record, and the last ones those registered through the plugin API. The registry is
 * shared by all tests, so it is cleared after each.
 */
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { pluginApi } from '../../../foundation/plugins/plugin-api.ts';
import { byKey, expectAccessible } from '../../../testing.ts';
import { AppLayout } from '../AppLayout.tsx';
import type { AppLayoutHandle } from '../frame/layout-props.ts';
import { button, detailsOf, drawer, renderLayout, slider, wideWindow } from '../testing.tsx';

beforeEach(wideWindow);
afterEach(() => pluginApi.qoruiPluginsInternal.appLayout.clearRegisteredDrawers());

const widthOf = (id: string) => document.getElementById(id)?.offsetWidth;

test('a drawer opens, gets another size by keyboard and pointer, and keeps it', async () => {
  const [onDrawerChange, onResize] = [vi.fn(), vi.fn()];
  const notes = drawer('notes', { resizable: true, defaultSize: 300, onResize });
  const screen = await renderLayout({ drawers: [notes, drawer('chat')], onDrawerChange });
  await button('Open notes').click();
  const handle = slider('Size of notes');
  await expect.element(handle).toHaveFocus();
  await expectAccessible(screen.container);
  await userEvent.keyboard('{ArrowLeft}{PageUp}{ArrowRight}');
  // The drawer stands at the right, so an arrow to the left widens it: 300 + 10 = 310, PageUp adds
  // 60 for 370, and the arrow to the right takes 10 off again.
  expect(detailsOf(onResize).map((it) => it.size)).toEqual([310, 370, 360]);

  // The pointer's path is reckoned from the handle's own place, so the test needn't know where the
  // drawer lies.
  const grip = handle.element().getBoundingClientRect();
  const pointer = { clientY: grip.y, bubbles: true };
  // The drag starts on the handle, but its moves and its end are sent to the document, as the
  // pointer leaves the handle on the way. Meanwhile the body allows no text selection.
  handle.element().dispatchEvent(new PointerEvent('pointerdown', pointer));
  expect(getComputedStyle(document.body).userSelect).toBe('none');
  document.dispatchEvent(new PointerEvent('pointermove', { ...pointer, clientX: grip.x - 93 }));
  await expect.poll(() => widthOf('notes')).toBe(460);
  // The browser may take a touch for itself.
  document.dispatchEvent(new PointerEvent('pointercancel'));
  // A drag still going on would now follow the pointer to the window's left edge; the 460 px found
  // after reopening show that it had ended.
  document.dispatchEvent(new PointerEvent('pointermove', { ...pointer, clientX: 0 }));
  expect(getComputedStyle(document.body).userSelect).not.toBe('none');

  await button('Close notes').click();
  // Closing gives the focus back to the button that opened the drawer.
  await expect.element(button('Open notes')).toHaveFocus();
  await button('Open notes').click();
  expect(widthOf('notes')).toBe(460);
  await userEvent.keyboard('{End}');
  // End asks for the smallest size, here 280 px.
  await expect.poll(() => widthOf('notes')).toBe(280);
  // Just the two openings and the closing between them are reported; resizing goes to onResize
  // alone.
  expect(detailsOf(onDrawerChange).map((it) => it.activeDrawerId)).toEqual([
    'notes',
    null,
    'notes',
  ]);
});

test('a drawer never takes the room that the content needs', async () => {
  await renderLayout({ drawers: [drawer('notes', { resizable: true }), drawer('chat')] });
  await button('Open notes').click();
  // Opening has put the focus on the handle, so the key arrives there. Home asks for the largest
  // size, and the sum below comes to 720 px.
  await userEvent.keyboard('{Home}');
  // The window less the navigation, the strip and the content with its paddings.
  await expect.poll(() => widthOf('notes')).toBe(1400 - 280 - 40 - 280 - 80);
  // The value is a share of the possible range, not a width in px, so the largest size reads 100.
  await expect.element(slider('Size of notes')).toHaveAttribute('aria-valuenow', '100');
});

test('a single drawer opens from anywhere on its strip, which goes meanwhile', async () => {
  const onChange = vi.fn();
  const screen = await renderLayout({
    drawers: { items: [{ ...drawer('notes'), ariaLabels: { content: 'Notes' } }], onChange },
  });
  // The nearest ancestor with an inline style is the element that takes the strip's clicks, as it
  // carries the top and bottom offsets.
  const strip = byKey(screen.container, 'drawer-triggers-wrapper')?.closest('[style]');
  // A point 300 px down lies well below the only button, so the strip itself must react.
  await userEvent.click(strip as Element, { position: { x: 20, y: 300 } });
  // The record gives no drawerName, so the name comes from its `content` label.
  await expect.element(page.getByRole('complementary', { name: 'Notes' })).toBeVisible();
  await expect.element(strip as HTMLElement).not.toBeVisible();
  // The detail is the bare id here, and a single entry shows that one click is reported once.
  expect(detailsOf(onChange)).toEqual(['notes']);
});

test('drawers that come without a label for their buttons have that of the frame', async () => {
  await renderLayout({ drawers: { items: [drawer('notes'), drawer('chat')] } });
  // The record has no ariaLabel, so the frame's own label for drawers names the region.
  await expect.element(page.getByRole('region', { name: 'Panels' })).toBeVisible();
});

test('a request for the open drawer while there is none moves no focus later', async () => {
  const ref = createRef<AppLayoutHandle>();
  const drawers = [drawer('notes')];
  // The handler does nothing, so the drawer opens through a rerender with another id and no click
  // moves the focus.
  const frame = (activeDrawerId: string | null) => (
    <AppLayout
      {...{ ref, drawers, activeDrawerId }}
      content={<input />}
      onDrawerChange={() => {}}
    />
  );
  const screen = await render(frame(null));
  await userEvent.click(page.getByRole('textbox'));
  // With no drawer open this request must be dropped. Were it remembered, the drawer would take
  // the focus from the text field as soon as it opens.
  ref.current?.focusActiveDrawer();
  await screen.rerender(frame('notes'));
  await expect.element(button('Close notes')).toBeVisible();
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  // The same request works now that there is a drawer to receive it.
  ref.current?.focusActiveDrawer();
  await expect.element(button('Close notes')).toHaveFocus();
});

/**
 * Such a drawer fills a plain DOM container instead of giving a React node, and its icon is a
 * string of SVG. What is passed in `more` wins over these defaults.
 */
const register = (id: string, more: object = {}) =>
  pluginApi.qoruiPlugins.appLayout.registerDrawer({
    id,
    trigger: { iconSvg: '<svg viewBox="0 0 16 16"><circle cx="8" cy="8" r="7" /></svg>' },
    ariaLabels: { triggerButton: `Open ${id}`, closeButton: `Close ${id}` },
    mountContent: (container: HTMLElement) => {
      container.textContent = `From outside: ${id}`;
    },
    unmountContent: () => {},
    ...more,
  });

/**
 * The prefix has 25 characters, so the slice leaves the drawer's id, in the order of the buttons
 * on the page.
 */
const triggerIds = () =>
  page
    .getByTestId(/^qorui-app-layout-trigger-/)
    .elements()
    .map((it) => it.dataset.testid?.slice(25));

test('drawers from outside stand around those of the page by their priority', async () => {
  register('low', { orderPriority: -1 });
  register('top', { orderPriority: 2 });
  register('plain');
  await renderLayout({ drawers: [drawer('b'), drawer('a')] });
  // Priority 2 comes before the page's own drawers, which keep their given order. The one without
  // a priority goes behind them, yet ahead of -1, although it registered later.
  await expect.poll(triggerIds).toEqual(['top', 'b', 'a', 'plain', 'low']);
});

test('beside drawers from outside the help is one of them', async () => {
  register('chat', { defaultActive: true });
  const onToolsChange = vi.fn();
  await renderLayout({ onToolsChange });
  await expect.element(page.getByText('From outside: chat')).toBeVisible();
  // The page gives no drawers of its own, so the help shares one list with the chat, and opening
  // either closes the other.
  await button('Open help').click();
  await expect.element(page.getByText('What an asset is')).toBeVisible();
  await expect.element(button('Close help')).toHaveFocus();
  await button('Open chat').click();
  await expect.element(page.getByText('From outside: chat')).toBeVisible();
  await expect.element(page.getByText('What an asset is')).not.toBeVisible();
  // Opening the chat reports the help as closed. The slice leaves earlier reports out of the
  // comparison.
  expect(detailsOf(onToolsChange).slice(-2)).toEqual([{ open: true }, { open: false }]);
  // Nobody expects a drawer that registers late to push another one aside.
  register('late', { defaultActive: true, orderPriority: 1 });
  // Waiting for the new button makes sure that the registration has arrived before the chat is
  // checked.
  await expect.element(button('Open late')).toBeVisible();
  await expect.element(page.getByText('From outside: chat')).toBeVisible();
});
