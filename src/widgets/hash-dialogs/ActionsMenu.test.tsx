/*
 * Follows the actions menu as a row of buttons, as a sheet and without a trigger, and checks what
 * each does to the address and the focus. The menu and its two handler mocks are shared, so the
 * setup before each test clears the mocks and the feature flags and puts the same address back.
 * Tests of a dialog opened by its address push another one before they render.
 */
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { saveFeatureFlags } from '../../core/domain/flags.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { ConfirmModal } from '../dialogs/ConfirmModal.tsx';
import { FullscreenModal } from '../dialogs/FullscreenModal.tsx';
import { devices, showOn } from '../testing.tsx';
import { ActionsMenu, type ActionsMenuProps, createActionEntry } from './ActionsMenu.tsx';

/**
 * Stands for a dialog with a property of its own beside onDismiss, which the menu supplies.
 */
function EditSite({ name, onDismiss }: { name: string; onDismiss: () => void }) {
  return <ConfirmModal header={`Edit ${name}`} confirmText="Save" onDismiss={onDismiss} />;
}

const onDelete = vi.fn();
const onEdit = vi.fn();
const menu: ActionsMenuProps = {
  id: 'abc',
  ariaLabel: 'Site actions',
  options: [
    { value: 'edit', label: 'Edit site' },
    { value: 'delete', label: 'Delete site' },
    { value: 'move', label: 'Move site', visible: false },
  ],
  actionModals: {
    edit: createActionEntry({ ActionModal: EditSite, props: { name: 'Hall 1' } }),
  },
  onClickActions: { edit: onEdit, delete: onDelete },
};

/**
 * A name matches by part and without regard to case, so "site" finds both "Edit site" and "Delete
 * site".
 */
const button = (name: string) => page.getByRole('button', { name });
const dialog = page.getByRole('dialog', { name: 'Edit Hall 1' });

beforeEach(() => {
  vi.clearAllMocks();
  saveFeatureFlags({});
  // The query is there to show which steps keep it and which drop it.
  window.history.pushState(null, '', '#/sites?a=1');
});

test('on a desktop each option is a button', async () => {
  showOn('desktop');
  await renderInApp(<ActionsMenu {...menu} />);
  // Two of three, because "Move site" is not visible.
  expect(button('site').elements()).toHaveLength(2);
  await userEvent.click(button('Delete site'));
  expect(onDelete).toHaveBeenCalledOnce();

  await userEvent.click(button('Edit site'));
  await expect.element(dialog).toBeVisible();
  expect(page.getByRole('dialog').elements()).toHaveLength(1);
  // The id abc stands behind the @ in encoded form. The query has gone, as the apiv2 flag is not
  // set.
  expect(location.hash).toBe('#/sites#edit@YWJj');
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog).not.toBeInTheDocument();
  expect(location.hash).toBe('#/sites');
});

test.each<Partial<ActionsMenuProps>>([{}, { iconName: 'settings' }, { variant: 'overflow' }])(
  'on a phone a button opens a sheet, and has the focus back afterwards: %j',
  async (look) => {
    showOn('phone');
    const screen = await renderInApp(<ActionsMenu {...menu} {...look} />);
    // Taken by position, since its name differs between the three looks.
    const trigger = page.getByRole('button').first();
    await expectAccessible(screen.container);
    await userEvent.click(trigger);
    expect(button('Move site').elements()).toEqual([]);
    await userEvent.click(button('Delete site'));
    expect(onDelete).toHaveBeenCalledOnce();
    await expect.element(trigger).toHaveFocus();
    // Deleting has no dialog here, so the address is left as it was, query included.
    expect(location.hash).toBe('#/sites?a=1');

    await userEvent.click(trigger);
    await userEvent.click(button('Edit site'));
    await expect.element(dialog).toBeVisible();
    // Editing has both a dialog and a handler, and the sheet runs both.
    expect(onEdit).toHaveBeenCalledOnce();
    await userEvent.keyboard('{Escape}');
    await expect.element(trigger).toHaveFocus();
    expect(location.hash).toBe('#/sites');
  },
);

test.each(devices)(
  'on a %s an address that names its location goes on doing so',
  async (device) => {
    // With this flag the query outlives both opening and closing the dialog, unlike in the tests
    // above.
    saveFeatureFlags({ apiv2: '1' });
    showOn(device);
    await renderInApp(<ActionsMenu {...menu} />);
    // On a desktop the options are already on the page, so there is no sheet to open.
    if (device === 'phone') await userEvent.click(button('Actions'));
    await userEvent.click(button('Edit site'));
    await expect.element(dialog).toBeVisible();
    expect(location.hash).toBe('#/sites?a=1#edit@YWJj');
    await userEvent.keyboard('{Escape}');
    await expect.element(dialog).not.toBeInTheDocument();
    expect(location.hash).toBe('#/sites?a=1');
  },
);

/** Opens a dialog of its own in place of what the menu knows. */
function PageWithQuestion() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <ActionsMenu {...menu} onClickActions={{ delete: () => setIsOpen(true) }} />
      {isOpen && <FullscreenModal header="Delete" cancelText="Back" focusCancelButton />}
    </>
  );
}

test('an option that opens a dialog of the page leaves the focus to it', async () => {
  showOn('phone');
  await renderInApp(<PageWithQuestion />);
  await userEvent.click(button('Actions'));
  await userEvent.click(button('Delete site'));
  // The focus is already in the new dialog when the sheet goes, so the menu must not fetch it back
  // to its trigger.
  await expect.element(button('Back')).toHaveFocus();
});

test('a menu without a button shows what its address names', async () => {
  showOn('phone');
  window.history.pushState(null, '', '#/sites#edit@YWJj');
  // Both menus have the same options, so only the id can tell which of them the address means.
  await renderInApp([
    <ActionsMenu key="1" {...menu} variant="hidden" />,
    <ActionsMenu key="2" {...menu} id="abd" variant="hidden" />,
  ]);
  await expect.element(dialog).toBeVisible();
  expect(page.getByRole('dialog').elements()).toHaveLength(1);
});

test('a record that goes takes its dialog along, and leaves the page its address', async () => {
  showOn('phone');
  window.history.pushState(null, '', '#/sites#edit@YWJj');
  const { rerender } = await renderInApp(<ActionsMenu {...menu} />);
  await expect.element(dialog).toBeVisible();
  // Removes the menu while its dialog is open, without onDismiss being called. The address is then
  // cleared by the cleanup of the menu's effect.
  await rerender(null);
  expect(location.hash).toBe('#/sites');
});
