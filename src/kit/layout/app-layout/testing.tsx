// What the frame's tests share.
import { useState } from 'react';
import { vi } from 'vitest';
import { page } from 'vitest/browser';
import { type RenderResult, render } from 'vitest-browser-react';
import { AppLayout } from './AppLayout.tsx';
import type { DrawerItem } from './drawers/drawer-items.ts';
import type { AppLayoutCoreProps } from './frame/layout-props.ts';
import { SplitPanel } from './split-panel/SplitPanel.tsx';

/**
 * One set of labels for the frame's tests, so a query by role can use the same words that
 * renderLayout passes in.
 */
export const ariaLabels: AppLayoutCoreProps['ariaLabels'] = {
  navigation: 'Navigation',
  navigationToggle: 'Open navigation',
  navigationClose: 'Close navigation',
  notifications: 'Messages',
  tools: 'Help',
  toolsToggle: 'Open help',
  toolsClose: 'Close help',
  drawers: 'Panels',
  drawersOverflow: 'More panels',
  drawersOverflowWithBadge: 'More panels, with news',
};

/**
 * Derives the labels and the content from the id: drawer('a') has a trigger named "Open a" and a
 * closing button named "Close a". Since more is spread last, an ariaLabels object given there
 * replaces all four labels instead of merging with them.
 */
export const drawer = (id: string, more: Partial<DrawerItem> = {}): DrawerItem => ({
  id,
  trigger: { iconName: 'edit' },
  content: `Content of ${id}`,
  ariaLabels: {
    drawerName: id,
    triggerButton: `Open ${id}`,
    closeButton: `Close ${id}`,
    resizeHandle: `Size of ${id}`,
  },
  ...more,
});

/** A field whose text lasts only as long as the field itself. */
function NoteField() {
  const [note, setNote] = useState('');
  return <input aria-label="Note" value={note} onChange={(it) => setNote(it.target.value)} />;
}

/**
 * One element at module level, for tests to pass to the frame. Its note field keeps its text in
 * its own state, so text that is gone after a change shows that the field was mounted anew.
 */
export const splitPanel = (
  <SplitPanel
    header="Details"
    i18nStrings={{
      openButtonAriaLabel: 'Open details',
      closeButtonAriaLabel: 'Close details',
      resizeHandleAriaLabel: 'Size of details',
      preferencesTitle: 'Place of details',
      preferencesConfirm: 'Confirm',
      preferencesCancel: 'Cancel',
      preferencesPositionLabel: 'Place',
      preferencesPositionBottom: 'Bottom',
      preferencesPositionSide: 'Side',
    }}
  >
    <NoteField />
  </SplitPanel>
);

/**
 * Shared by the tests of a module that imports it, so its calls add up until something clears
 * them.
 */
export const draws = vi.fn();

/** Tells each time that it is drawn. */
export function CountedContent() {
  // Called while rendering, not in an effect, so a repeated render counts as well as the first
  // one.
  draws();
  return <h1>Pumps</h1>;
}

/** A frame that keeps its own state, with everything that the properties don't leave out. */
export async function renderLayout(props: AppLayoutCoreProps = {}): Promise<RenderResult> {
  // The properties come last and win over the defaults. A key that is present with the value
  // undefined also replaces its default, which is how a test leaves out the navigation or the
  // tools.
  return render(
    <AppLayout
      ariaLabels={ariaLabels}
      navigation={<a href="#assets">Assets</a>}
      tools="What an asset is"
      content={<h1>Pumps</h1>}
      {...props}
    />,
  );
}

/**
 * The exact match keeps "Open a" from also finding "Open ab"; the slider below is found by a part
 * of its name.
 */
export const button = (name: string) => page.getByRole('button', { name, exact: true });
export const slider = (name: string) => page.getByRole('slider', { name });

export const narrowWindow = () => page.viewport(390, 844);
export const wideWindow = () => page.viewport(1400, 900);

/** The details of a handler's events so far. */
export const detailsOf = (handler: ReturnType<typeof vi.fn>) =>
  handler.mock.calls.map(([event]) => event.detail);
