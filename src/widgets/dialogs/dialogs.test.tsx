/*
 * Renders the dialogs and the alert area in a real browser page and checks them the way a user
 * meets them: by role, accessible name, focus and measured position. The store is one instance for
 * all tests, so the device and the alerts one test leaves there would reach the next. Therefore
 * the device is set back before each test, and the alert test removes what it added. Most tests
 * render once, then render again with other props to play the owner that opens, changes or closes
 * the dialog.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { addAlert, removeAlert } from '../../core/store/slices/alerts.ts';
import { getStore } from '../../core/store/store.ts';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { showOn } from '../testing.tsx';
import { AlertFlashbar } from './AlertFlashbar.tsx';
import { ConfirmModal } from './ConfirmModal.tsx';
import { FullscreenModal } from './FullscreenModal.tsx';
import { ResponsiveModal, type ResponsiveModalProps } from './ResponsiveModal.tsx';

initTranslations();

const store = await getStore();
// Some tests switch to the phone or shrink the window to 390 pixels, and both outlast the test
// that did it.
beforeEach(async () => {
  await page.viewport(1400, 900);
  showOn('desktop');
});

/**
 * Without exact, a name also matches as part of a longer one.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const boxOf = (element: Element) => element.getBoundingClientRect();

test.each<[ResponsiveModalProps, string[]]>([
  [{ confirmText: 'Save' }, ['Close dialog', 'Save']],
  [{ confirmText: 'Save', cancelText: 'Stay' }, ['Close dialog', 'Stay', 'Save']],
  [{ confirmText: 'Save', cancelText: 'Stay', noFooter: true }, ['Close dialog']],
  [
    { cancelButton: <button type="button">Back</button>, confirmButton: <b>Done</b> },
    ['Close dialog', 'Back'],
  ],
])('a dialog with %j offers %j', async (props, names) => {
  await renderInApp(<ConfirmModal {...props} header="Rename" />);
  const buttons = page.getByRole('button').elements();
  // An aria-label wins over the text, as it does for screen readers. In the last row "Done" is
  // missing because a bold text has no button role.
  expect(buttons.map((it) => it.ariaLabel || it.textContent)).toEqual(names);
});

test.each(['desktop', 'phone'] as const)('the answers reach the owner (%s)', async (device) => {
  showOn(device);
  const answers: string[] = [];
  const answer = (name: string) => () => answers.push(name);
  const dialog = (props?: ResponsiveModalProps) => (
    <ResponsiveModal
      header="Rename"
      cancelText="Stay"
      confirmText="Save"
      confirmDisabledReason="Type a name first"
      onConfirm={answer('confirm')}
      onDismiss={answer('dismiss')}
      {...props}
    >
      <input aria-label="Name" />
    </ResponsiveModal>
  );
  const screen = await renderInApp(dialog());
  await expect.element(page.getByRole('dialog', { name: 'Rename' })).toBeVisible();
  await expectAccessible();
  await button('Save').click();
  await button('Stay').click();
  // Until now there was no onCancel, so "Stay" fell back to onDismiss. From here on it has its own
  // answer, which is why the same button yields "dismiss" first and "cancel" later.
  await screen.rerender(dialog({ onCancel: answer('cancel'), confirmDisabled: true }));
  await button('Stay').click();
  // The reason has become the name of the disabled button. Force skips the wait for it to be
  // enabled, which would never end. The click must add no second "confirm".
  await button('Type a name first').click({ force: true });
  // Escape is pressed inside the field and has to bubble up to the dialog. It adds the last
  // "dismiss", even though onCancel is set.
  await userEvent.type(page.getByRole('textbox'), '{Escape}');
  expect(answers).toEqual(['confirm', 'dismiss', 'cancel', 'dismiss']);
});

test.each<[ResponsiveModalProps, number]>([
  [{}, 1],
  [{ confirmDisabled: true }, 0],
  [{ confirmLoading: true }, 0],
  [{ children: <input type="text" role="combobox" aria-controls="names" aria-expanded /> }, 0],
])('Enter in a text field of a dialog with %j confirms %i times', async (props, times) => {
  const onConfirm = vi.fn();
  await renderInApp(
    <ConfirmModal confirmText="Save" onConfirm={onConfirm} {...props}>
      {props.children ?? <input type="text" />}
    </ConfirmModal>,
  );
  await userEvent.type(document.querySelector('input') as Element, 'Gate 3{Enter}');
  // The last row passes its own field: an open combobox, where Enter belongs to the list of
  // choices and must not confirm.
  expect(onConfirm).toHaveBeenCalledTimes(times);
});

test('the Enter that accepts a Japanese word leaves the dialog open', async () => {
  const onConfirm = vi.fn();
  await renderInApp(
    <ConfirmModal confirmText="Save" onConfirm={onConfirm}>
      <input type="text" />
    </ConfirmModal>,
  );
  const press = { key: 'Enter', bubbles: true };
  const field = page.getByRole('textbox').element();
  // As in Safari, where the word counts as finished by then.
  field.dispatchEvent(new KeyboardEvent('keydown', { ...press, keyCode: 229 }));
  // Key code 229 marks a key press that the input method handles itself. Only the plain Enter
  // after it, with code 13, may confirm.
  expect(onConfirm).not.toHaveBeenCalled();
  field.dispatchEvent(new KeyboardEvent('keydown', { ...press, keyCode: 13 }));
  expect(onConfirm).toHaveBeenCalledOnce();
});

test('the title above the content is for phones alone', async () => {
  const dialog = (
    <ResponsiveModal header="Move" containerTitle="Pump 4">
      <input aria-label="Where to?" />
    </ResponsiveModal>
  );
  const screen = await renderInApp(dialog);
  const field = page.getByRole('textbox', { name: 'Where to?' });
  await expect.element(field).toBeVisible();
  expect(page.getByText('Pump 4').query()).toBeNull();
  // The phone part starts from a fresh dialog, so nothing of the desktop one can be found by
  // mistake. The locator in "field" searches anew on each use and then finds the new input.
  await screen.unmount();

  showOn('phone');
  await renderInApp(dialog);
  await expect.element(page.getByRole('heading', { name: 'Pump 4' })).toBeVisible();
  const frame = field.element().parentElement as Element;
  expect(getComputedStyle(frame)).toMatchObject({ marginBottom: '0px', boxShadow: 'none' });
});

test('while it is open a full-screen dialog is counted, and keeps the focus', async () => {
  showOn('phone');
  // The count may be undefined in the store, which means that none is open.
  const openCount = () => store.getState().view.fullscreenModals ?? 0;
  const trigger = <button type="button">Notifications</button>;
  const screen = await renderInApp(trigger);
  await button('Notifications').click();
  await screen.rerender([trigger, <FullscreenModal key="1" header="New" cancelText="Back" />]);
  expect(openCount()).toBe(1);
  await expect.element(page.getByRole('dialog')).toHaveFocus();
  // Two Tabs would be enough to leave a dialog whose one button is "Back". The trap has to bring
  // the focus round to it, not on to "Notifications" behind.
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.element(button('Back')).toHaveFocus();
  await screen.rerender(trigger);
  expect(openCount()).toBe(0);
  // The trigger had the focus when the dialog opened, so it gets it back.
  await expect.element(button('Notifications')).toHaveFocus();

  // With an icon and no text the button would have no name, so the dialog falls back to the
  // translated "Cancel".
  const closing = <FullscreenModal header="New" cancelIcon="close" focusCancelButton />;
  await screen.rerender(closing);
  await expect.element(button('Cancel')).toHaveFocus();
});

test.each(['desktop', 'phone'] as const)(
  'a dialog that opened by itself leaves the focus at the title of the page (%s)',
  async (device) => {
    showOn(device);
    const title = <h1 key="title">Gateways</h1>;
    // Nothing was clicked, so the focus was on the body and there is no trigger to return to. The
    // title gets it from a timer after the dialog has gone, hence the waiting check below.
    const screen = await renderInApp([title, <ResponsiveModal key="news" header="News" />]);
    await expect.element(page.getByRole('dialog')).toBeVisible();
    await screen.rerender([title]);
    await expect.element(page.getByText('Gateways')).toHaveFocus();
  },
);

test('once all is saved, keys go on in the full-screen dialog, and scroll its text', async () => {
  const dialog = (isSaved: boolean) => (
    <FullscreenModal header="Settings" confirmText="Save" confirmDisabled={isSaved}>
      <p style={{ height: 3000 }}>Nothing to choose here.</p>
    </FullscreenModal>
  );
  const screen = await renderInApp(dialog(false));
  // The button that has the focus is about to be disabled, and the frame must take the focus over.
  (button('Save').element() as HTMLElement).focus();
  await screen.rerender(dialog(true));
  await expect.element(page.getByRole('dialog')).toHaveFocus();

  const text = page.getByText('Nothing to choose here.').element();
  const top = boxOf(text).top;
  // "Save" is disabled and the text holds no control, so the body of the dialog has become a tab
  // stop itself. The second Tab lands there, and End then scrolls the 3000 pixels of text.
  await userEvent.tab();
  await userEvent.tab();
  await userEvent.keyboard('{End}');
  await expect.poll(() => boxOf(text).top).toBeLessThan(top - 1000);
});

test('the title stays in the middle, and a very long one shows its end', async () => {
  await page.viewport(390, 844);
  showOn('phone');
  const title = 'Measurements of the old pump in hall 2 (drive end), beside the gate';
  const screen = await renderInApp(<FullscreenModal header="Help" cancelText="Back" />);
  const text = () => boxOf(page.getByRole('heading').element().firstElementChild as Element);
  // The middle of a window 390 pixels wide is 195.
  expect((text().left + text().right) / 2).toBeCloseTo(195, 0);

  await screen.rerender(<FullscreenModal header={title} cancelText="Back" />);
  const heading = boxOf(page.getByRole('heading').element());
  // The long title sticks out on the left of its heading and lines up on the right, so the words
  // at its end stay readable.
  expect(text().left).toBeLessThan(heading.left);
  expect(text().right).toBeCloseTo(heading.right, 0);
});

test('an alert shows at once, and the next one when it has been closed', async () => {
  const onUserDismiss = vi.fn();
  const alert = (key: string) =>
    addAlert({
      key,
      content: [{ phrase: 'common.access_denied' }, <b key="name"> {key}</b>],
      alertType: 'info',
      dismissible: true,
      onUserDismiss,
    });
  await renderInApp(<AlertFlashbar />);
  const shown = () => [...document.querySelectorAll('b')].map((it) => it.textContent?.trim());
  for (const [index, key] of ['A1', 'A2', 'A3', 'A4'].entries()) {
    store.dispatch(alert(key));
    // At most three show at once: the lengths are 1, 2, 3 and 3, as A4 has to wait.
    await expect.poll(shown).toHaveLength(Math.min(index + 1, 3));
  }
  expect(shown()).toEqual(['A3', 'A2', 'A1']);
  // The newest stands on top, so the last button closes A1, the oldest, and makes room for A4.
  await button('Close').last().click();
  await expect.poll(shown).toEqual(['A4', 'A3', 'A2']);
  expect(onUserDismiss).toHaveBeenCalledOnce();
  // A1 has left the store by being closed; the other three would show up in later tests.
  for (const key of ['A2', 'A3', 'A4']) store.dispatch(removeAlert(key));
});
