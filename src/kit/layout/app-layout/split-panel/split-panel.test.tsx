/*
 * Drives the split panel in a browser, inside the app layout save for the last test, and checks
 * its size, its focus and the events that the page gets. Expected widths are written as sums of
 * what stands around the panel, so a changed default width of a neighbour shows up here.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../../testing.ts';
import { AppLayout } from '../AppLayout.tsx';
import { button, detailsOf, renderLayout, slider, splitPanel, wideWindow } from '../testing.tsx';
import { SplitPanel } from './SplitPanel.tsx';

beforeEach(wideWindow);

// Opening moves the focus to the slider, which the keys below rely on. `Home` goes to the room of
// 650, where `ArrowUp` can add nothing, and `End` to the minimum of 160, where the relative size
// is (160 - 160) / (650 - 160) = 0.
test('the panel opens from its strip, and gets its height by keyboard within the room', async () => {
  const [onSplitPanelToggle, onSplitPanelResize] = [vi.fn(), vi.fn()];
  const screen = await renderLayout({ splitPanel, onSplitPanelToggle, onSplitPanelResize });
  await expectAccessible(screen.container);
  await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
  await page.getByText('Details').click();
  await expect.element(slider('Size of details')).toHaveFocus();
  await expectAccessible(screen.container);
  for (const [key, size] of [
    ['{Home}', 650],
    ['{ArrowUp}', 650],
    ['{PageDown}', 589],
    ['{End}', 160],
  ]) {
    await userEvent.keyboard(String(key));
    expect(detailsOf(onSplitPanelResize).at(-1)).toEqual({ size });
  }
  await expect.element(slider('Size of details')).toHaveAttribute('aria-valuenow', '0');
  await button('Close details').click();
  await expect.element(button('Open details')).toHaveFocus();
  expect(detailsOf(onSplitPanelToggle)).toEqual([{ open: true }, { open: false }]);
});

test('whoever cancels the preferences finds the panel and the choice as they were', async () => {
  const onSplitPanelPreferencesChange = vi.fn();
  await renderLayout({ splitPanel, onSplitPanelPreferencesChange });
  await button('Open details').click();
  await button('Place of details').click();
  await page.getByRole('radio', { name: 'Side' }).click();
  // The dialog's close button bears the same text, hence `first()`; either one dismisses.
  await button('Cancel').first().click();
  await button('Place of details').click();
  // The dialog has to start from the stored position again, although 'Side' was picked before.
  await expect.element(page.getByRole('radio', { name: 'Bottom' })).toBeChecked();
  expect(onSplitPanelPreferencesChange).not.toHaveBeenCalled();
});

test('at the side a closed panel is a strip that opens it', async () => {
  const screen = await renderLayout({
    splitPanel,
    splitPanelPreferences: { position: 'side' },
    onSplitPanelPreferencesChange() {},
  });
  const strip = byKey(screen.container, 'drawer-content-side');
  expect(strip?.offsetWidth).toBe(40);
  // Presses the strip and not a button found by name, since the section carries the click handler
  // while the panel is closed.
  await userEvent.click(strip as Element, { position: { x: 20, y: 400 } });
  await expect.element(slider('Size of details')).toHaveFocus();
  await userEvent.keyboard('{Home}');
  // The window less the navigation, the strip of the help and the content with its paddings.
  await expect.poll(() => strip?.offsetWidth).toBe(1400 - 280 - 40 - 280 - 80);
  await button('Close details').click();
  await expect.element(button('Open details')).toHaveFocus();
});

// The parts around the panel leave 435 of the 1365, which is 20 less than a third of the window.
test('a panel that wants a little more than there is shrinks, and keeps to that width', async () => {
  await page.viewport(1365, 768);
  const screen = await renderLayout({
    ...{ splitPanel, splitPanelOpen: true, onSplitPanelToggle() {} },
    ...{ splitPanelPreferences: { position: 'side' }, onSplitPanelPreferencesChange() {} },
    ...{ toolsOpen: true, onToolsChange() {} },
  });
  const width = () => byKey(screen.container, 'drawer-content-side')?.offsetWidth;
  // A third of the window were 455.
  await expect.poll(width).toBe(1365 - 280 - 290 - 280 - 80);
  // Another measurement must not take the shrunken panel for a smaller room and shrink it again.
  // The test gives it a frame to happen and then looks once, without polling.
  dispatchEvent(new Event('resize'));
  await new Promise(requestAnimationFrame);
  expect(width()).toBe(435);
});

test('a panel that hides leaves nothing behind, also for the frame', async () => {
  const screen = await renderLayout({
    splitPanel: <SplitPanel header="Details" closeBehavior="hide" />,
    splitPanelPreferences: { position: 'side' },
    onSplitPanelPreferencesChange() {},
  });
  await expect.element(page.getByText('Details')).not.toBeInTheDocument();
  // The holder itself stays in the page, as `element()` has to find it, but it may take no width.
  const holder = screen.getByTestId('side-split-panel-drawer').element() as HTMLElement;
  expect(holder.offsetWidth).toBe(0);
});

/**
 * Opens the panel by its own state and not by the panel's toggle, so no interaction is recorded on
 * opening and the focus is not led to the slider.
 */
function PageWithHidingPanel() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <AppLayout
      content={
        <button type="button" onClick={() => setIsOpen(true)}>
          Show
        </button>
      }
      splitPanelOpen={isOpen}
      onSplitPanelToggle={({ detail }) => setIsOpen(detail.open)}
      splitPanel={
        <SplitPanel closeBehavior="hide" i18nStrings={{ closeButtonAriaLabel: 'Close details' }} />
      }
    />
  );
}

// With 'hide' there is no open button to focus after closing, so the focus control falls back to
// the element that was active when the panel opened.
test('closing it gives the focus back to what opened it', async () => {
  await render(<PageWithHidingPanel />);
  await button('Show').click();
  await button('Close details').click();
  await expect.element(button('Close details')).not.toBeInTheDocument();
  await expect.element(button('Show')).toHaveFocus();
});

test('outside a frame it says what is missing', async () => {
  await expect(render(splitPanel)).rejects.toThrow(
    'Split panel can only be used inside app layout',
  );
});
