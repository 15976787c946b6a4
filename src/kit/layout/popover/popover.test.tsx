/*
 * Runs the popover in a real browser and checks what a user would meet: where the focus goes,
 * where the panel lies, and what closes it. Most tests render a trigger, open it by click or key,
 * and then poll, because the placement comes only after the layer is drawn. Positions are read
 * from the elements' rectangles, found by their style keys. The window size is shared by the
 * tests, so it is set back after each of them.
 */
import { createRef, type ReactNode, StrictMode } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { ButtonDropdown, type ButtonDropdownProps } from '../button-dropdown/ButtonDropdown.tsx';
import { Modal } from '../modal/Modal.tsx';
import { Popover, type PopoverProps } from './Popover.tsx';
import { PopoverCore, type PopoverHandle } from './PopoverCore.tsx';

const nextFrame = () => new Promise(requestAnimationFrame);

/** A page with the popover's trigger at a given place. */
const at = (style: React.CSSProperties, props: PopoverProps, children: ReactNode = 'Battery') => (
  <div style={{ position: 'absolute', ...style }}>
    <Popover dismissAriaLabel="Close" content="Two more months" {...props}>
      {children}
    </Popover>
  </div>
);

/**
 * A missing element counts as a rectangle of zeros, so a poll for a height above 600 simply goes
 * on until the element is drawn.
 */
const rectOf = (key: string) => byKey(document.body, key)?.getBoundingClientRect() ?? new DOMRect();
/**
 * Gives x before y: a rectangle at left 300 and top 300, 40 wide and 20 high, has its middle at
 * [320, 310].
 */
const middle = ({ top, height, left, width }: DOMRect) => [left + width / 2, top + height / 2];

// Some tests narrow the window to 390 or 320 px, and later ones count on the full size, such as
// the lower edge at 900.
afterEach(() => page.viewport(1400, 900));

test('by keyboard the focus goes to the cross and back, whatever the trigger', async () => {
  const onKeyDown = vi.fn();
  const screen = await render(
    <StrictMode>
      <p onKeyDown={({ key }) => onKeyDown(key)}>
        <Popover header="Battery" content="Two more months" dismissAriaLabel="Close">
          Low
        </Popover>
        <Popover triggerType="custom" content="Since yesterday" dismissAriaLabel="Close">
          <button type="button">Offline</button>
        </Popover>
      </p>
    </StrictMode>,
  );
  // The second round builds on the first: the focus is back on "Low", so a single Tab reaches
  // "Offline".
  for (const name of ['Low', 'Offline']) {
    await userEvent.keyboard('{Tab}{Enter}');
    const dialog = screen.getByRole('dialog');
    await expect.element(dialog.getByRole('button', { name: 'Close' })).toHaveFocus();
    await expectAccessible();
    // The cross is the only thing to tab to in the panel, so the focus trap brings Tab back to it.
    await userEvent.keyboard('{Tab}');
    await expect.element(dialog.getByRole('button', { name: 'Close' })).toHaveFocus();
    // Enter on the trigger has bubbled up to the paragraph. Once that is forgotten, only an Escape
    // that gets out of the popover could count.
    onKeyDown.mockClear();
    await userEvent.keyboard('{Escape}');
    await expect.element(dialog).not.toBeInTheDocument();
    await expect.element(screen.getByRole('button', { name })).toHaveFocus();
    expect(onKeyDown).not.toHaveBeenCalled();
  }
});

// Each row holds the side asked for, the trigger's place and the placement expected. With 20 px
// left beside it, "right" becomes "left-top"; with 10 px above it, "top" becomes "bottom-center".
test.each<[PopoverProps['position'], React.CSSProperties, string]>([
  ['right', { left: 300, top: 300 }, 'right-top'],
  ['right', { right: 20, top: 300 }, 'left-top'],
  ['left', { left: 600, bottom: 30 }, 'left-bottom'],
  ['top', { left: 600, top: 300 }, 'top-center'],
  ['top', { left: 600, top: 10 }, 'bottom-center'],
  ['bottom', { left: 10, top: 300 }, 'bottom-right'],
  ['bottom', { right: 10, top: 300 }, 'bottom-left'],
])(
  'asked to open at the %s from %o it lies at the %s and points at the trigger',
  async (position, style, placement) => {
    const screen = await render(at(style, { position, header: 'Battery' }));
    await screen.getByRole('button').click();
    // The class carries the placement, so the rectangles are read only after the popover has been
    // placed.
    await expect
      .poll(() => byKey(document.body, `container-arrow-position-${placement}`))
      .not.toBeNull();
    const trigger = rectOf('trigger');
    const arrow = rectOf('container-arrow');
    // True for "left-top" but not for "bottom-left", where the side is the first word.
    const isBeside = /^(left|right)-/.test(placement);
    const [x = 0, y = 0] = middle(trigger);
    const [arrowX = 0, arrowY = 0] = middle(arrow);
    // Beside the trigger the two must agree in height, above or below it in their horizontal
    // middle.
    expect(Math.abs(isBeside ? arrowY - y : arrowX - x)).toBeLessThan(1);
    expect(arrow.width).toBe(isBeside ? 10 : 20);
    // The first word of the placement picks the distance on that side, so "top-center" takes the
    // trigger's top less the arrow's bottom. Zero means that they touch. The cast only satisfies
    // the type: any of the four sides may come.
    const gap = {
      right: arrow.left - trigger.right,
      left: trigger.left - arrow.right,
      top: trigger.top - arrow.bottom,
      bottom: arrow.top - trigger.bottom,
    }[placement.split('-')[0] as 'top'];
    expect(Math.abs(gap)).toBeLessThan(1);
  },
);

test('on a phone it stays in the window and its arrow on the trigger', async () => {
  await page.viewport(390, 844);
  const screen = await render(at({ left: 115, top: 100 }, { fixedWidth: true, header: 'Battery' }));
  await screen.getByRole('button').click();
  // The body is pushed against the window's left edge, so its middle is no longer the trigger's,
  // and the arrow has to be shifted to make up for it.
  await expect.poll(() => rectOf('container-body').left).toBe(0);
  const [x = 0] = middle(rectOf('trigger'));
  await expect
    .poll(() => Math.abs((middle(rectOf('container-arrow'))[0] ?? 0) - x))
    .toBeLessThan(1);
});

test('content higher than the window scrolls inside it', async () => {
  const content = <span style={{ display: 'block', height: 2000 }}>Long</span>;
  const screen = await render(at({ left: 300, top: 300 }, { content }));
  await screen.getByRole('button').click();
  await expect.poll(() => rectOf('container-body').height).toBeGreaterThan(600);
  // The body ends at the window's lower edge, while its scroll height still covers the whole 2000
  // px of content.
  expect(rectOf('container-body').bottom).toBeCloseTo(900);
  expect(byKey(document.body, 'container-body')?.scrollHeight).toBeGreaterThan(2000);
});

test('it moves with its trigger, and keeps its side', async () => {
  const list = (paddingTop: number) => (
    <div data-testid="scroller" style={{ height: 400, overflow: 'auto' }}>
      <div style={{ height: 2000, paddingTop }}>
        <Popover position="top" content="Two more months">
          Low
        </Popover>
      </div>
    </div>
  );
  const screen = await render(list(300));
  await screen.getByRole('button', { name: 'Low' }).click();
  // A click makes the popover be placed again in the next animation frame, so its top is read
  // after that.
  await nextFrame();
  const { top } = rectOf('container');
  const side = byKey(document.body, 'container-arrow')?.className;
  // Scroll events of an element do not bubble; the popover hears this one because it listens on
  // the window in the capture phase.
  screen.getByTestId('scroller').element().scrollTop = 250;
  await expect.poll(() => rectOf('container').top).toBe(top - 250);
  // New data has come in above.
  await screen.rerender(list(330));
  // Scrolled up by 250 and pushed down by 30, it lies 220 higher than at first. There is no poll
  // here, since the popover follows its trigger in a layout effect of the same render.
  expect(rectOf('container').top).toBe(top - 220);
  expect(byKey(document.body, 'container-arrow')?.className).toBe(side);
});

// A transform makes the div the containing block of fixed elements inside it. Coordinates counted
// from the window would be off by the translation, 200 px to the right and 100 px down.
test('inside a moved area it still lies beside its trigger', async () => {
  const screen = await render(
    <div style={{ transform: 'translate(200px, 100px)', width: 600, padding: 100 }}>
      <Popover position="right" content="Two more months">
        Low
      </Popover>
    </div>,
  );
  await screen.getByRole('button').click();
  await expect.poll(() => rectOf('container').left - rectOf('trigger').right).toBe(10);
});

test('a press elsewhere closes it, one inside its layer does not', async () => {
  const screen = await render(
    <>
      <Popover renderWithPortal content="Two more months" dismissAriaLabel="Close">
        Low
      </Popover>
      <h1>Sensors</h1>
    </>,
  );
  await screen.getByRole('button', { name: 'Low' }).click();
  const content = screen.getByText('Two more months');
  // Shows that the layer is outside the trigger's part of the DOM, so the next click counts as
  // inside only by way of React's tree.
  expect(screen.container.contains(content.element())).toBe(false);
  await content.click();
  // The content is visible already, so a wrong closing needs a frame to show itself.
  await nextFrame();
  await expect.element(content).toBeVisible();
  await screen.getByText('Sensors').click();
  await expect.element(content).not.toBeInTheDocument();
});

test.each(['Tab', 'Escape'])(
  'without a cross it reads itself out, and %s puts it away',
  async (key) => {
    const screen = await render(
      <Popover dismissButton={false} content="Two more months">
        Low
      </Popover>,
    );
    await userEvent.keyboard('{Tab}{Enter}');
    const content = screen.getByText('Two more months');
    expect(content.element().closest('[aria-live="polite"]')).not.toBeNull();
    // Without a cross the panel has no dialog role and leaves the focus on the trigger, whose own
    // key handler then takes Tab and Escape.
    expect(screen.getByRole('dialog').elements()).toEqual([]);
    await expect.element(screen.getByRole('button', { name: 'Low' })).toHaveFocus();
    await expectAccessible();
    await userEvent.keyboard(`{${key}}`);
    await expect.element(content).not.toBeInTheDocument();
  },
);

test('in a dialog, Escape closes the popover alone, wherever the last press was', async () => {
  const onDismiss = vi.fn();
  const screen = await render(
    <Modal visible header="Gateway" {...{ onDismiss }}>
      <Popover dismissButton={false} triggerType="custom" content="Two more months">
        Low
      </Popover>
    </Modal>,
  );
  // A locator looks its element up at each use, so this one serves both rounds, although the
  // content is drawn anew.
  const content = screen.getByText('Two more months');
  // Neither text can take the focus, so Escape has to work without it being in the popover. The
  // second click on "Low" finds the popover open and leaves it so.
  for (const pressed of ['Low', 'Two more months']) {
    await screen.getByText('Low').click();
    await screen.getByText(pressed).click();
    await userEvent.keyboard('{Escape}');
    await expect.element(content).not.toBeInTheDocument();
  }
  expect(onDismiss).not.toHaveBeenCalled();
  // With the popover gone, the same key now reaches the dialog.
  await userEvent.keyboard('{Escape}');
  expect(onDismiss).toHaveBeenCalledOnce();
});

test.each([
  [Popover, { renderWithPortal: true, content: 'Hall 2' }],
  [ButtonDropdown, { expandToViewport: true, items: [{ text: 'Hall 2' }] }],
])('%o makes way for a dialog that appears by itself', async (Layer, props) => {
  const layer = <Layer {...(props as PopoverProps & ButtonDropdownProps)}>Open</Layer>;
  const screen = await render(layer);
  await page.getByRole('button', { name: 'Open' }).click();
  await expect.element(page.getByText('Hall 2')).toBeVisible();
  // The layer stays the first child, so React keeps its state and it is still open when the dialog
  // comes. Nothing is pressed here, so the guard against presses outside cannot be what closes it.
  await screen.rerender(
    <>
      {layer}
      <Modal visible header="Signed out" />
    </>,
  );
  await expect.element(page.getByText('Hall 2')).not.toBeInTheDocument();
});

test('a popover stays while a dialog from within it is open', async () => {
  const content = (isAsking: boolean) => (
    <Popover renderWithPortal content={<Modal visible={isAsking} header="Delete?" />}>
      Open
    </Popover>
  );
  const screen = await render(content(false));
  await page.getByRole('button', { name: 'Open' }).click();
  await screen.rerender(content(true));
  // The dialog is visible at once, so the wait gives the popover time to close by mistake. It
  // would take the dialog with it, as that is its content.
  await new Promise((done) => setTimeout(done, 100));
  await expect.element(page.getByRole('dialog', { name: 'Delete?' })).toBeVisible();
});

test('cut in width, its text takes more lines, and it still lies beside its trigger', async () => {
  await page.viewport(320, 844);
  // 200 characters, too long for one line in a window of 320 px.
  const content = 'The battery of this sensor lasts two more months. '.repeat(4);
  const screen = await render(at({ left: 75, top: 600 }, { position: 'top', content }));
  await screen.getByRole('button').click();
  await expect.poll(() => rectOf('container-body').width).toBeGreaterThan(0);
  // For a trigger whose top is at 600, a body that ends at 590 gives 0. Were the height taken
  // before the text wrapped, the taller body would miss this distance.
  const gap = () => Math.abs(rectOf('trigger').top - rectOf('container-body').bottom - 10);
  await expect.poll(gap).toBeLessThan(1);
});

test('its owner hears of the opening and can close it', async () => {
  const ref = createRef<PopoverHandle>();
  const onOpen = vi.fn();
  const screen = await render(
    <PopoverCore ref={ref} __onOpen={onOpen} content="Two more months">
      Low
    </PopoverCore>,
  );
  const trigger = screen.getByRole('button', { name: 'Low' });
  await trigger.click();
  // Sends a click alone, with no mousedown before it, while the popover is open; it must not count
  // as a second opening.
  (trigger.element() as HTMLElement).click();
  expect(onOpen).toHaveBeenCalledOnce();
  // The focus has gone to the cross on opening, so finding it on the trigger below shows that the
  // handle brought it back.
  ref.current?.dismissPopover();
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
});
