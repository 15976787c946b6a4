// What the frame promises in either look. A page has one look for good, and so has a file of tests.
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { AppLayout } from './AppLayout.tsx';
import type { AppLayoutHandle } from './frame/layout-props.ts';
import {
  ariaLabels,
  button,
  CountedContent,
  detailsOf,
  drawer,
  draws,
  narrowWindow,
  renderLayout,
  slider,
  splitPanel,
  wideWindow,
} from './testing.tsx';

/**
 * Registers the shared tests in the file that calls it. Several of them narrow the window and
 * don't widen it again, so the caller has to set a wide window before each test.
 */
export function testFrame() {
  test('panels open and close by keyboard, take the focus and give it back', async () => {
    const [onNavigationChange, onToolsChange] = [vi.fn(), vi.fn()];
    const screen = await renderLayout({ onNavigationChange, onToolsChange, contentType: 'table' });
    await expectAccessible(screen.container);
    await button('Close navigation').click();
    // The focus has moved from the button that closes to the one that opens. That is why the Enter
    // below needs no click first, and why the two changes come in the order closed, open.
    await expect.element(button('Open navigation')).toHaveFocus();
    await userEvent.keyboard('{Enter}');
    await expect.element(button('Close navigation')).toHaveFocus();
    expect(detailsOf(onNavigationChange)).toEqual([{ open: false }, { open: true }]);

    await button('Open help').click();
    await expect.element(button('Close help')).toHaveFocus();
    await expect.element(page.getByText('What an asset is')).toBeVisible();
    await expectAccessible(screen.container);
    // Space presses whatever has the focus, here the button that closes the help.
    await userEvent.keyboard(' ');
    await expect.element(button('Open help')).toHaveFocus();
    expect(detailsOf(onToolsChange)).toEqual([{ open: true }, { open: false }]);
  });

  test('a panel that the page itself opens leaves the focus where it is', async () => {
    // The page controls `toolsOpen` and its handler does nothing, so the help can open only
    // through the second render, not through a press.
    const frame = (toolsOpen: boolean) => (
      <AppLayout {...{ ariaLabels, toolsOpen }} content={<input />} onToolsChange={() => {}} />
    );
    const screen = await render(frame(false));
    await userEvent.click(page.getByRole('textbox'));
    await screen.rerender(frame(true));
    await expect.element(button('Close help')).toBeVisible();
    // Opening by a press moves the focus to the close button. Here the user may be typing, so the
    // focus has to stay in the field.
    await expect.element(page.getByRole('textbox')).toHaveFocus();
  });

  test('on a phone a panel covers the page, the navigation until a link in it is followed', async () => {
    await narrowWindow();
    const onNavigationChange = vi.fn();
    const screen = await renderLayout({ onNavigationChange, breadcrumbs: 'Plant / Assets' });
    // Nothing has been pressed yet: drawing the frame in a narrow window is enough to report the
    // navigation as closed.
    expect(detailsOf(onNavigationChange)).toEqual([{ open: false }]);
    await expectAccessible(screen.container);
    await button('Open help').click();
    await expect.element(button('Close help')).toHaveFocus();
    await expectAccessible(screen.container);
    await userEvent.keyboard('{Enter}');
    await expect.element(button('Open help')).toHaveFocus();

    await button('Open navigation').click();
    await expect.element(page.getByText('Pumps')).not.toBeVisible();
    // While a panel covers the page, the body behind it must not scroll. The same style is read
    // again at the end, to see that the lock is gone.
    expect(getComputedStyle(document.body).overflow).toBe('hidden');
    // Following the link closes the panel with no press on its close button, and the focus still
    // has to go back to the button that opened it.
    await page.getByRole('link', { name: 'Assets' }).click();
    await expect.element(page.getByText('Pumps')).toBeVisible();
    await expect.element(button('Open navigation')).toHaveFocus();
    expect(getComputedStyle(document.body).overflow).toBe('visible');
  });

  test('hidden help that counts as open neither covers a phone nor holds it still', async () => {
    await narrowWindow();
    // `toolsOpen` alone would count as an open panel. With `toolsHide` there is nothing to close,
    // so a page held still by it could never be freed by its user.
    await renderLayout({ toolsHide: true, toolsOpen: true, onToolsChange() {} });
    await expect.element(page.getByText('Pumps')).toBeVisible();
    expect(getComputedStyle(document.body).overflow).toBe('visible');
  });

  test('the page opens the help and closes the navigation through its handle', async () => {
    const ref = createRef<AppLayoutHandle>();
    const onNavigationChange = vi.fn();
    const details = { splitPanel, splitPanelOpen: true, onSplitPanelToggle() {} };
    await renderLayout({ ref, onNavigationChange, ...details });
    // In a wide window the navigation takes no room from the reader, so this call must report
    // nothing.
    ref.current?.closeNavigationIfNecessary();
    expect(onNavigationChange).not.toHaveBeenCalled();
    ref.current?.openTools();
    await expect.element(button('Close help')).toHaveFocus();
    ref.current?.focusSplitPanel();
    await expect.element(slider('Size of details')).toHaveFocus();
    ref.current?.focusToolsClose();
    await expect.element(button('Close help')).toHaveFocus();
    await narrowWindow();
    // Narrowing the window reports the first change. The poll waits for it, so that the call below
    // is surely made on a narrow frame and adds the second, which makes two.
    await expect.poll(() => detailsOf(onNavigationChange)).toEqual([{ open: false }]);
    ref.current?.closeNavigationIfNecessary();
    expect(onNavigationChange).toHaveBeenCalledTimes(2);
  });

  test('opening and closing panels never draws the content again', async () => {
    const drawers = [drawer('notes'), drawer('chat')];
    await renderLayout({ content: <CountedContent />, drawers, splitPanel });
    // The first drawing may take more than one pass, so the count so far is the mark to compare
    // with, not 1.
    const drawn = draws.mock.calls.length;
    // Each name exists only after the step before it: notes opens, chat takes its place, chat
    // closes, then the split panel opens.
    const names = ['Close navigation', 'Open notes', 'Open chat', 'Close chat', 'Open details'];
    for (const name of names) await button(name).click();
    await expect.element(button('Close details')).toBeVisible();
    expect(draws).toHaveBeenCalledTimes(drawn);
  });

  test('a window that gets narrow closes the navigation and lets its user type on', async () => {
    await renderLayout({ content: <input aria-label="Name" /> });
    await userEvent.type(page.getByRole('textbox'), 'Pump');
    await narrowWindow();
    // Waiting for this button makes sure that the frame has reacted to the new width before the
    // typing goes on.
    await expect.element(button('Open navigation')).toBeVisible();
    // The keys go to whatever has the focus, so `Pump 4` can come about only if the field has kept
    // it.
    await userEvent.keyboard(' 4');
    await expect.element(page.getByRole('textbox')).toHaveValue('Pump 4');
  });

  test('the split panel keeps what is typed while it goes to the side, down for lack of room, and back', async () => {
    const onSplitPanelPreferencesChange = vi.fn();
    const screen = await renderLayout({ splitPanel, onSplitPanelPreferencesChange });
    await button('Open details').click();
    const note = page.getByRole('textbox', { name: 'Note' });
    await userEvent.type(note, 'Bearing');
    await button('Place of details').click();
    await page.getByRole('radio', { name: 'Side' }).click();
    await expectAccessible();
    await button('Confirm').click();
    await expect.element(button('Place of details')).toHaveFocus();
    expect(detailsOf(onSplitPanelPreferencesChange)).toEqual([{ position: 'side' }]);
    // Finds the region anew at each call, since the panel moves. The rectangle tells its place:
    // 900 high at the side, 390 wide when the narrow window has sent it down.
    const rectOf = () =>
      page.getByRole('region', { name: 'Details' }).element().getBoundingClientRect();
    expect(rectOf().height).toBe(900);
    await expectAccessible(screen.container);

    // The focus is on the button for the place after the dialog closes, so the note needs it back
    // before the window changes and the typing goes on.
    await userEvent.click(note);
    await narrowWindow();
    await expect.poll(() => rectOf().width).toBe(390);
    await userEvent.keyboard(' is');
    await button('Place of details').click();
    // Without room the side can't be chosen. Escape leaves the dialog without a new choice, so the
    // wish for the side stands and the panel returns there once the window is wide.
    await expect.element(page.getByRole('radio', { name: 'Side' })).toBeDisabled();
    await userEvent.keyboard('{Escape}');
    await userEvent.click(note);
    await wideWindow();
    await expect.poll(() => rectOf().height).toBe(900);
    await userEvent.keyboard(' loud');
    // One part was typed before the move, one in the narrow window and one back at the side, and
    // all three have to be there.
    await expect.element(note).toHaveValue('Bearing is loud');
  });

  // Each row holds the words for the title, the width of the window in px and the number of
  // drawers, more than fit in that width.
  test.each([
    ['on a phone', 390, 4],
    ['in a wide window', 1400, 30],
  ])(
    '%s drawers that find no room stand in a menu, and get the focus back from there',
    async (_, width, count) => {
      await page.viewport(width, 844);
      // `plan` comes last, so it is the one to end up in the menu. With a count of 4 the others
      // are `drawer 0` to `drawer 2`.
      const others = Array.from({ length: count - 1 }, (_, index) => drawer(`drawer ${index}`));
      const drawers = [...others, drawer('plan', { badge: true })];
      const screen = await renderLayout({ drawers, navigationHide: true, toolsHide: true });
      // The name of the menu speaks of news because `plan`, which stands in it, has a badge.
      await button('More panels, with news').click();
      await page.getByRole('menuitem', { name: 'plan' }).click();
      await expect.element(page.getByText('Content of plan')).toBeVisible();
      await expect.element(button('Close plan')).toHaveFocus();
      await expectAccessible(screen.container);
      await userEvent.keyboard('{Enter}');
      // Once closed, `plan` has no button of its own on the page, so the menu's button gets the
      // focus in its place.
      await expect.element(button('More panels, with news')).toHaveFocus();
    },
  );
}
