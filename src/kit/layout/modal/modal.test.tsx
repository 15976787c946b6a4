/*
 * Drives dialogs by mouse and keyboard in a browser, because the rules at stake concern focus,
 * scrolling, click targets and layout. Some tests use a spy as the owner, which leaves the dialog
 * open and shows that it only asks; others use small components with state that open, nest and
 * close dialogs. The tests share one page, so what they change on the body or the viewport has to
 * be put back.
 */
import { type ComponentProps, StrictMode, useContext, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { ButtonClickObserverContext } from '../../foundation/base/button-click-observer.ts';
import { FieldAttributesContext } from '../../foundation/base/field-context.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { byKey, expectAccessible, finishAnimations } from '../../testing.ts';
import { Popover } from '../popover/Popover.tsx';
import { Modal, type ModalProps } from './Modal.tsx';

// Both the tests and the scroll lock write to the inline style of the body, and none of it may
// reach the next test.
afterEach(() => document.body.removeAttribute('style'));

const dialog = (name: string) => page.getByRole('dialog', { name });
/**
 * Goes by the computed style, so it sees the effect of the class that the lock puts on the body.
 */
const isPageLocked = () => getComputedStyle(document.body).overflow === 'hidden';

test('every way out asks the owner, and none closes the dialog by itself', async () => {
  const onDismiss = vi.fn();
  await render(
    <Modal visible header="Rename gateway" closeAriaLabel="Close" onDismiss={onDismiss}>
      Hall 2
    </Modal>,
  );
  const reasons = () => onDismiss.mock.calls.map(([event]) => event.detail.reason);
  const overlay = dialog('Rename gateway');
  await expectAccessible(overlay.element());

  // A selection that ends beside the dialog.
  await userEvent.dragAndDrop(page.getByText('Hall 2'), overlay, {
    targetPosition: { x: 20, y: 20 },
  });
  // And one that begins there.
  await userEvent.dragAndDrop(overlay, page.getByText('Hall 2'), {
    sourcePosition: { x: 20, y: 20 },
  });
  await page.getByText('Hall 2').click();
  // Neither drag counts as a click on the overlay, and neither does a click on the content.
  expect(reasons()).toEqual([]);

  // A point 20 px from the corner of the overlay lies beside the dialog.
  await overlay.click({ position: { x: 20, y: 20 } });
  await page.getByRole('button', { name: 'Close' }).click();
  // The letter comes first to show that other keys dismiss nothing; otherwise the list would have
  // one more entry.
  await userEvent.keyboard('a{Escape}');
  expect(reasons()).toEqual(['overlay', 'closeButton', 'keyboard']);
  await expect.element(overlay).toBeVisible();
});

/**
 * An owner that does as it is asked. It keeps the dialog mounted and only switches visible, so
 * text typed into the field survives closing.
 */
function Rename() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setIsOpen(true)}>
        Rename
      </button>
      <Modal
        visible={isOpen}
        header="Rename gateway"
        closeAriaLabel="Close"
        onDismiss={() => setIsOpen(false)}
      >
        <input aria-label="Name" />
        <Restart />
      </Modal>
    </>
  );
}

/** Opens a dialog from within a dialog. */
function Restart() {
  // This one is mounted only while open, so closing it takes the path where the lock is released
  // by unmounting.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setIsOpen(true)}>
        Restart
      </button>
      {isOpen && <Modal visible header="Restart?" onDismiss={() => setIsOpen(false)} />}
    </>
  );
}

test('dialogs close one by one, and the focus goes back the same way', async () => {
  // A padding of the page's own, which has to be back after the last dialog has closed.
  document.body.style.paddingRight = '7px';
  // In development, strict mode runs each effect, its cleanup and the effect again on mounting, so
  // a lock count that got out of step would show.
  await render(<Rename />, { wrapper: StrictMode });
  expect(isPageLocked()).toBe(false);

  await page.getByRole('button', { name: 'Rename' }).click();
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  await page.getByRole('textbox').fill('Hall 3');
  await page.getByRole('button', { name: 'Restart' }).click();
  await userEvent.keyboard('{Escape}');
  await expect.element(dialog('Restart?')).not.toBeInTheDocument();
  await expect.element(page.getByRole('button', { name: 'Restart' })).toHaveFocus();
  // Two dialogs had locked the page and one is still open, so the count is 1 and the lock must
  // hold.
  expect(isPageLocked()).toBe(true);

  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('button', { name: 'Rename' })).toHaveFocus();
  // The dialog is still mounted, but a query by role passes over hidden elements.
  await expect.element(dialog('Rename gateway')).not.toBeInTheDocument();
  expect(isPageLocked()).toBe(false);
  expect(document.body.style.paddingRight).toBe('7px');

  // Enter presses the Rename button, which has the focus again, and the field still holds what was
  // typed before.
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('textbox')).toHaveValue('Hall 3');
});

test('after a click on plain text Escape still closes what is in front', async () => {
  const onDismiss = vi.fn();
  await render(
    <Modal visible header="Rename gateway" onDismiss={onDismiss}>
      <p>Hall 2</p>
      <Popover content="On the north side">Where?</Popover>
    </Modal>,
  );
  await page.getByRole('button', { name: 'Where?' }).click();
  // The click lands on text that takes no focus, so the popover must notice Escape without it, and
  // the dialog behind must not react as well.
  await page.getByText('On the north side').click();
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByText('On the north side')).not.toBeInTheDocument();
  expect(onDismiss).not.toHaveBeenCalled();

  // With the popover gone, the same click and key now concern the dialog.
  await page.getByText('Hall 2').click();
  await userEvent.keyboard('{Escape}');
  expect(onDismiss.mock.lastCall?.[0].detail).toEqual({ reason: 'keyboard' });
});

// The columns are the size, the width on the wide viewport and the width at 390 px. There the
// larger sizes shrink to 366, which leaves 24 px free, while small already fits with its 320. No
// size at all means medium, hence the 600.
test.each<[ModalProps['size'], number, number]>([
  ['small', 320, 320],
  [undefined, 600, 366],
  ['large', 820, 366],
  ['max', 1280, 366],
])('size %s is %i px wide on a desktop and %i px on a phone', async (size, desktop, phone) => {
  await render(<Modal visible size={size} />);
  const width = () => byKey(document.body, 'dialog')?.offsetWidth;
  await expect.poll(width).toBe(desktop);
  await page.viewport(390, 844);
  await expect.poll(width).toBe(phone);
  // The viewport is not part of what was rendered, so without this the later tests would run at
  // phone size.
  await page.viewport(1400, 900);
});

test('a tall dialog begins at its top, and its footer covers no field in use', async () => {
  // The field has 2000 px above and below it, so it can only be reached by scrolling and the
  // footer always has content to cover.
  const tall = (props: ComponentProps<typeof Modal>) => (
    <Modal footer={<button type="button">Save</button>} {...props}>
      <div style={{ height: 2000 }} />
      <input aria-label="Name" />
      <div style={{ height: 2000 }} />
    </Modal>
  );
  const screen = await render(tall({ visible: true }));
  // Positions are measured next, and a running animation would still shift them.
  await finishAnimations(document.body);
  const field = page.getByRole('textbox').element();
  const footer = page.getByRole('button', { name: 'Save' }).element();
  expect(footer.getBoundingClientRect().bottom).toBeLessThanOrEqual(innerHeight);
  // Puts the field at the lower end of the scroll area, where the footer would lie over it if the
  // scroll padding did not keep its height free.
  field.scrollIntoView({ block: 'end' });
  const fieldEnd = field.getBoundingClientRect().bottom;
  expect(fieldEnd).toBeLessThan(footer.getBoundingClientRect().top);
  // The focus moves from the close button to the field and on to Save. Both are already clear in
  // view, so neither step may scroll.
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.element(footer).toHaveFocus();
  expect(field.getBoundingClientRect().bottom).toBe(fieldEnd);

  // The same element is hidden and shown again while it is still scrolled to the field, so only a
  // reset on opening brings it to 0.
  await screen.rerender(tall({ visible: false }));
  await screen.rerender(tall({ visible: true }));
  expect(page.getByRole('dialog').element().scrollTop).toBe(0);
});

/**
 * Puts the label from the context on the page as text, so one that came through from the outer
 * field could be seen.
 */
function FieldLabel() {
  return useContext(FieldAttributesContext).ariaLabelledby ?? 'no label';
}

test('the form and the field around it know nothing of its content', async () => {
  const onClick = vi.fn();
  await render(
    <ButtonClickObserverContext value={{ onClick }}>
      <FieldAttributesContext value={{ ariaLabelledby: 'site' }}>
        <Modal visible id="help">
          <FieldLabel />
          <ButtonCore variant="primary">Save</ButtonCore>
        </Modal>
      </FieldAttributesContext>
    </ButtonClickObserverContext>,
  );
  // A primary button is the kind whose clicks an outer form listens for, so silence here shows
  // that the dialog keeps them to itself.
  await page.getByRole('button', { name: 'Save' }).click();
  expect(onClick).not.toHaveBeenCalled();
  await expect.element(page.getByText('no label')).toBeVisible();
  expect(page.getByRole('dialog').element()).toHaveAttribute('aria-labelledby', 'help-header');
});
