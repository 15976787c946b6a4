/*
 * Renders traps in the browser and looks at which element has the focus after key presses, clicks
 * and rerenders. One test lists the Tab stops of plain HTML and one follows the Tab key; the
 * others follow the focus as dialogs open, replace one another and close. These build on dialog,
 * and their order of steps matters: the opener must have the focus before the trap is rendered,
 * since the trap notes its places to return to while rendering.
 */
import { type ReactNode, StrictMode } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { FocusTrap, firstTabbable, listTabbables } from './focus.tsx';

/**
 * An empty field has no text, so its tag name stands for it: TEXTAREA.
 */
const focused = () =>
  document.activeElement?.textContent?.trim() || document.activeElement?.tagName;

test('only what the Tab key really reaches is tabbable', () => {
  const box = document.createElement('div');
  box.innerHTML = `
    <button disabled tabindex="0"></button>
    <fieldset disabled><input></fieldset>
    <input type="hidden" tabindex="0">
    <button tabindex="-2"></button>
    <button style="display: none"></button>
    <p style="visibility: hidden"><button></button></p>
    <div inert><button></button></div>
    <a>No address</a>
    <details><summary id="summary">More</summary><button></button></details>
    <a id="link" href="#a">Address</a>
    <div id="group" tabindex="0"></div>
    <div id="text" contenteditable></div>
    <div contenteditable="false"></div>
    <audio id="audio" controls></audio>
    <iframe id="frame"></iframe>
    <input id="first" type="radio" name="hall"><input type="radio" name="hall">
    <form><input type="radio" name="hall"><input id="chosen" type="radio" name="hall" checked></form>`;
  // Outside the document no element has client rectangles, and nothing would count as tabbable.
  document.body.append(box);
  const ids = listTabbables(box).map((it) => it.id);
  // The empty id is the second radio button outside the form. The checked one belongs to the form,
  // so outside it no button is chosen and both are stops; inside, the unchecked one is passed
  // over.
  expect(ids).toEqual([
    'summary',
    'link',
    'group',
    'text',
    'audio',
    'frame',
    'first',
    '',
    'chosen',
  ]);
  expect(firstTabbable(box)?.id).toBe('summary');
  box.remove();
});

test('Tab goes round inside a trap, and out of a disabled one', async () => {
  const page = (disabled: boolean) => (
    <p>
      <FocusTrap disabled={disabled}>
        <button type="button">Close</button>
        <button type="button">Save</button>
        <button type="button" style={{ display: 'none' }} />
      </FocusTrap>
      <button type="button">Next</button>
    </p>
  );
  const screen = await render(page(false));
  const visited = [];
  await userEvent.click(screen.getByText('Close'));
  // From Close to Save; from Save onto the end sentinel, which sends the focus to Close; back onto
  // the start sentinel, which picks Save because the last button isn't displayed.
  for (const keys of ['{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}']) {
    await userEvent.keyboard(keys);
    visited.push(focused());
  }
  expect(visited).toEqual(['Save', 'Close', 'Save']);
  await expectAccessible(screen.container);

  await screen.rerender(page(true));
  // Disabled sentinels have tab index -1, so Tab goes from Save straight to Next.
  await userEvent.keyboard('{Tab}');
  expect(focused()).toBe('Next');
});

/** A page with a button and any dialogs over it. */
const page = (...dialogs: ReactNode[]) => (
  <StrictMode>
    <button type="button">Rename</button>
    {dialogs}
  </StrictMode>
);

/**
 * The key keeps a dialog mounted when one before it goes.
 */
const dialog = (name: string, props = {}, content?: ReactNode) => (
  <FocusTrap key={name} autoFocus restoreFocus {...props}>
    <button type="button">Close {name}</button>
    {content}
  </FocusTrap>
);

test.each([
  ['is disabled', page(dialog('A', { disabled: true }))],
  ['goes', page()],
])('the focus returns when the trap %s', async (_how, closed) => {
  const screen = await render(page(dialog('A', { disabled: true })));
  await userEvent.click(screen.getByText('Rename'));
  await screen.rerender(page(dialog('A')));
  expect(focused()).toBe('Close A');
  // Asking again for the focus must not forget where it came from.
  await screen.rerender(page(dialog('A', { autoFocus: false })));
  // Close A has the focus by now, so the trap keeps its earlier places instead of noting its own
  // button as the origin.
  await screen.rerender(page(dialog('A')));
  await screen.rerender(closed);
  expect(focused()).toBe('Rename');
});

test('a field that takes the focus as it appears keeps it, and the way back is known', async () => {
  // The ref runs before the trap's layout effect, which then finds the focus inside and leaves it
  // there.
  const field = <textarea aria-label="Name" ref={(it) => it?.focus()} />;
  const screen = await render(page());
  await userEvent.click(screen.getByText('Rename'));
  await screen.rerender(page(dialog('A', {}, field)));
  expect(focused()).toBe('TEXTAREA');
  await screen.rerender(page());
  expect(focused()).toBe('Rename');
});

test.each([
  ['after', page(dialog('A'), dialog('B'))],
  ['as', page(dialog('B'))],
])(
  'a dialog opened from another returns the focus also %s that one closes',
  async (_when, next) => {
    const screen = await render(page());
    await userEvent.click(screen.getByText('Rename'));
    await screen.rerender(page(dialog('A')));
    // B notes Close A first, then the places A would return to. Once A is gone, Close A can't take
    // the focus, and Rename is next.
    await screen.rerender(next);
    expect(focused()).toBe('Close B');
    await screen.rerender(page(dialog('B')));
    expect(focused()).toBe('Close B');
    await screen.rerender(page());
    expect(focused()).toBe('Rename');
  },
);

test.each([
  [
    'is disabled',
    (isDone: boolean) => (
      <button type="button" disabled={isDone}>
        Delete
      </button>
    ),
  ],
  ['is gone', (isDone: boolean) => isDone || <button type="button">Delete</button>],
])('when the button that opened a dialog %s, another one near it is next', async (_how, opener) => {
  // The places after Delete are Add, which follows it, then Menu before it. Search is nearer but
  // is a field, so it isn't listed.
  const list = (isDone: boolean, opened?: ReactNode) => (
    <StrictMode>
      <button type="button">Menu</button>
      <p>
        <input aria-label="Search" />
        <i>{opener(isDone)}</i>
        <button type="button">Add</button>
      </p>
      {opened}
    </StrictMode>
  );
  const screen = await render(list(false));
  screen.getByText('Delete').element().focus();
  await screen.rerender(list(false, dialog('A')));
  expect(focused()).toBe('Close A');
  await screen.rerender(list(true));
  expect(focused()).toBe('Add');
});

test('behind an open dialog nothing gets the focus, whatever the dialog disables', async () => {
  const confirmed = (isDone: boolean) => (
    <button type="button" disabled={isDone}>
      Confirm
    </button>
  );
  const screen = await render(page());
  await userEvent.click(screen.getByText('Rename'));
  await screen.rerender(page(dialog('A', {}, confirmed(false))));
  await userEvent.click(screen.getByText('Confirm'));
  await screen.rerender(page(dialog('A', {}, confirmed(false)), dialog('B')));
  expect(focused()).toBe('Close B');
  // Confirm is disabled as B goes. Its neighbours are sought only within A, so Close A comes
  // before Rename.
  await screen.rerender(page(dialog('A', {}, confirmed(true))));
  expect(focused()).toBe('Close A');
});
