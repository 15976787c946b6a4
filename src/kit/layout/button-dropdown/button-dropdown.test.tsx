/*
 * Drives the button dropdown in a real browser and checks what a user would notice: where the
 * focus goes, what is reported to the owner and what is in the document. Most tests render through
 * actions, press keys through walk and compare the focused texts step by step, while collectIds
 * gathers the reported choices. The shared groups mix plain items, an enabled group and a disabled
 * one. Tests that narrow the viewport rely on the hook after each test to restore the wide one, on
 * which side-by-side menus depend.
 */
import { Component, type ReactNode, StrictMode } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { ComponentEvent } from '../../foundation/base/events.ts';
import { expectAccessible } from '../../testing.ts';
import { ButtonDropdown, type ButtonDropdownProps } from './ButtonDropdown.tsx';
import { ButtonDropdownCore } from './ButtonDropdownCore.tsx';
import type { MenuEntry } from './menu-items.ts';
import type { MenuItemClickDetail } from './use-button-dropdown-state.ts';

/**
 * Add says nothing itself and so inherits the disabled state of Sensors, while List overrides it
 * with an explicit false. The order matters: tests destructure and slice this array by position.
 */
const groups: MenuEntry[] = [
  { id: 'rename', text: 'Rename' },
  {
    text: 'Gateway',
    items: [
      { id: 'restart', text: 'Restart' },
      { id: 'move', text: 'Move' },
    ],
  },
  {
    text: 'Sensors',
    disabled: true,
    items: [
      { id: 'add', text: 'Add' },
      { id: 'list', text: 'List', disabled: false },
    ],
  },
  { id: 'help', text: 'Help' },
];

const focusedText = () => document.activeElement?.textContent?.trim();

/** Presses the keys one by one and tells where the focus was after each. */
async function walk(keys: string): Promise<(string | undefined)[]> {
  // One entry for each key, so 'Tab Enter' yields two texts: the trigger's, then that of the first
  // highlighted item.
  const visited = [];
  for (const key of keys.split(' ')) {
    await userEvent.keyboard(`{${key}}`);
    visited.push(focusedText());
  }
  return visited;
}

/** The ids that a menu reports. */
function collectIds() {
  const ids: string[] = [];
  const onItemClick = ({ detail }: ComponentEvent<MenuItemClickDetail>) => ids.push(detail.id);
  return { ids, onItemClick };
}

const actions = (props: Partial<ButtonDropdownProps> = {}) => (
  <ButtonDropdown items={groups} {...props}>
    Actions
  </ButtonDropdown>
);

// Returning the promise makes the runner wait for the resize before the next test starts.
afterEach(() => page.viewport(1400, 900));

test('the keys open the menu, walk through its sections and choose', async () => {
  const { ids, onItemClick } = collectIds();
  const screen = await render(<StrictMode>{actions({ onItemClick })}</StrictMode>);
  // Opening moves the highlight from nowhere to the first entry, Rename. The next step passes over
  // Gateway, which is a mere heading while groups don't expand, and lands on Restart.
  expect(await walk('Tab Enter ArrowDown ArrowDown ArrowUp')).toEqual([
    'Actions',
    'Rename',
    'Restart',
    'Move',
    'Restart',
  ]);
  await expect.element(screen.getByRole('menu', { name: 'Actions' })).toBeVisible();
  await expectAccessible();
  expect(await walk('Enter')).toEqual(['Actions']);
  await expect.element(screen.getByRole('menu')).not.toBeInTheDocument();
  // Closing has reset the highlight, so the walk starts at Rename again and not at Restart. Space
  // acts on release, both to open and to choose.
  expect(await walk('Space ArrowDown Space')).toEqual(['Rename', 'Restart', 'Actions']);
  expect(ids).toEqual(['restart', 'restart']);
});

test('a press held for long opens the menu, and chooses nothing', async () => {
  const { ids, onItemClick } = collectIds();
  await render(actions({ onItemClick }));
  // The key goes down three times before it is released. The first press opens the menu with
  // Rename highlighted, and the repeats must not choose it.
  await userEvent.keyboard('{Tab}{Enter>3/}');
  expect(focusedText()).toBe('Rename');
  expect(ids).toEqual([]);
});

test('what the owner adds or takes away under an open menu moves no choice', async () => {
  const { ids, onItemClick } = collectIds();
  const [rename, gateway] = groups;
  const screen = await render(actions({ onItemClick }));
  expect(await walk('Tab Enter ArrowDown ArrowDown')).toContain('Move');
  const acknowledge = { id: 'acknowledge', text: 'Acknowledge' };
  // Move vanishes while it has the focus, so its key finds no path and the browser drops the focus
  // to the body. The menu is still open, which makes onNoTarget send the focus to the trigger.
  await screen.rerender(actions({ onItemClick, items: [acknowledge, { ...gateway, items: [] }] }));
  expect(focusedText()).toBe('Actions');
  await screen.rerender(actions({ onItemClick, items: [{ ...rename }] }));
  expect(await walk('ArrowDown')).toEqual(['Rename']);
  // Rename slides from position 0 to 1 and is a new object, yet keeps its key. A highlight stored
  // by position would now choose Acknowledge.
  await screen.rerender(actions({ onItemClick, items: [acknowledge, { ...rename }] }));
  expect(await walk('Enter')).toEqual(['Actions']);
  expect(ids).toEqual(['rename']);
});

test('in answer to a choice the owner may send the focus on', async () => {
  await render(
    <>
      {actions({ onItemClick: () => document.querySelector('input')?.focus() })}
      <input />
    </>,
  );
  // The second Enter chooses Rename. onItemActivate gives the focus back to the trigger before it
  // calls the owner; in the opposite order the input would lose the focus again.
  await userEvent.keyboard('{Tab}{Enter}{Enter}');
  await expect.element(page.getByRole('textbox')).toHaveFocus();
});

test('an item goes by its section unless it says otherwise, for mouse and keys alike', async () => {
  const { ids, onItemClick } = collectIds();
  const screen = await render(actions({ onItemClick }));
  const press = async (name: string) => {
    // A click on a disabled item leaves the menu open, and clicking the trigger then would close
    // it. Hence the look for a menu first.
    if (!screen.getByRole('menu').query()) await screen.getByRole('button').click();
    // Without force the click would wait for the item to become enabled, which Add never does.
    await screen.getByRole('menuitem', { name }).click({ force: true });
  };
  await press('Add');
  await press('List');
  // ArrowUp at the first entry finds nothing before it and leaves the highlight on Rename.
  await userEvent.keyboard('{Enter}{ArrowUp}');
  await walk('ArrowDown ArrowDown ArrowDown');
  // Add can be highlighted but not chosen: Enter and Space both leave the focus there. List then
  // adds the second 'list', after the one from the mouse.
  expect(await walk('Enter Space ArrowDown Enter')).toEqual(['Add', 'Add', 'List', 'Actions']);
  expect(ids).toEqual(['list', 'list']);
});

test('on a wide screen a group opens a menu beside it, which keeps the keys', async () => {
  const screen = await render(
    <ButtonDropdownCore items={groups} expandableGroups title="Hall 3">
      Actions
    </ButtonDropdownCore>,
  );
  // ArrowRight opens Gateway and goes straight to its first entry. ArrowUp on Restart and
  // ArrowDown on Move change nothing, because a stop must lie in the same menu as the start.
  expect(await walk('Tab Enter ArrowDown ArrowRight ArrowUp ArrowDown ArrowDown')).toEqual([
    'Actions',
    'Rename',
    'Gateway',
    'Restart',
    'Restart',
    'Move',
    'Move',
  ]);
  await expectAccessible();
  const group = screen.getByRole('menuitem', { name: 'Gateway' }).element().getBoundingClientRect();
  const opened = screen.getByRole('menu', { name: 'Gateway' }).element().getBoundingClientRect();
  expect(Math.abs(opened.top - group.top)).toBeLessThan(4);
  expect(Math.abs(opened.left - group.right)).toBeLessThan(4);
  // ArrowLeft closes the group and highlights it again. Sensors is a stop although it is disabled,
  // but ArrowRight doesn't open it, and the next step passes its hidden entries and reaches Help.
  expect(await walk('ArrowLeft ArrowDown ArrowRight ArrowDown')).toEqual([
    'Gateway',
    'Sensors',
    'Sensors',
    'Help',
  ]);
});

test('on a narrow screen a group rolls down in its place', async () => {
  await page.viewport(390, 844);
  const screen = await render(actions({ expandableGroups: true }));
  await screen.getByRole('button').click();
  expect(focusedText()).toBe('Actions');
  // Here Enter opens Gateway but keeps the highlight on it. Its entries join the same sequence as
  // the top level, so the keys pass from Gateway into Restart and from Move out to Sensors.
  expect(
    await walk('ArrowDown ArrowDown Enter ArrowDown ArrowUp ArrowDown ArrowDown ArrowDown'),
  ).toEqual(['Rename', 'Gateway', 'Gateway', 'Restart', 'Gateway', 'Restart', 'Move', 'Sensors']);
  await expectAccessible();
  await screen.getByRole('menuitem', { name: 'Gateway' }).click();
  await expect.element(screen.getByText('Restart')).not.toBeInTheDocument();
});

test('groups inside a group that opens are sections, of which the keys pass over what is disabled', async () => {
  const items = [
    { text: 'Devices', items: groups.slice(1) },
    { text: 'More', items: [] },
  ];
  await render(actions({ items, expandableGroups: true }));
  // The first entry within Devices is itself a group, so the highlight goes on to Restart. After
  // Move it passes the Sensors heading and Add, which is disabled with its section, and stops at
  // List.
  expect(await walk('Tab Enter ArrowRight ArrowDown ArrowDown ArrowLeft')).toEqual([
    'Actions',
    'Devices',
    'Restart',
    'Move',
    'List',
    'Devices',
  ]);
});

test('the keys go on also where a click gives a button no focus', async () => {
  await page.viewport(400, 800);
  const screen = await render(actions({ expandableGroups: true }));
  // The DOM's own click() fires the event without moving the focus, unlike a click through the
  // page.
  (screen.getByRole('button').element() as HTMLElement).click();
  await expect.element(screen.getByRole('menu')).toBeVisible();
  expect(await walk('ArrowDown')).toEqual(['Rename']);
});

test('a link tells its owner, who may keep the page where it is', async () => {
  const events: string[] = [];
  const items = [{ id: 'manual', text: 'Manual', href: '#/manual' }];
  const screen = await render(
    actions({
      items,
      onItemFollow: (event) => {
        events.push(`follow ${event.detail.href}`);
        event.preventDefault();
      },
      onItemClick: (event) => {
        events.push(`click ${event.detail.id}`);
      },
    }),
  );
  const address = location.href;
  // Enter on the link is left to the browser, whose click then arrives at the menu. Space in the
  // next walk goes through onKeyUp instead, and both must report the follow before the click.
  await walk('Tab Enter Enter');
  await walk('Enter Space');
  expect(events).toEqual(['follow #/manual', 'click manual', 'follow #/manual', 'click manual']);
  expect(location.href).toBe(address);

  events.length = 0;
  await walk('Enter');
  const link = screen.getByRole('menuitem');
  // Keeps the browser from opening a window. A click with Shift is no plain one, so the owner
  // hears of the choice but not of a follow.
  link.element().addEventListener('click', (click) => click.preventDefault());
  await link.click({ modifiers: ['Shift'] });
  expect(events).toEqual(['click manual']);
});

test.each([false, true])(
  'Tab leaves the menu for what follows its trigger (at the end of the page: %s)',
  async (expandToViewport) => {
    await render(
      <>
        {actions({ expandToViewport })}
        <button type="button">Next</button>
        <button type="button">Last</button>
      </>,
    );
    // With expandToViewport the focus returns to the trigger before the browser handles Tab, so it
    // moves on from there to Next.
    expect(await walk('Tab Enter Tab')).toEqual(['Actions', 'Rename', 'Next']);
  },
);

test('Escape closes only the menu, a click elsewhere too', async () => {
  const onKeyDown = vi.fn();
  // Counts an Escape that bubbles out of the dropdown. An open menu stops it, so that a
  // surrounding layer wouldn't close along with it.
  const screen = await render(
    <main onKeyDown={({ key }) => key === 'Escape' && onKeyDown()}>
      {actions()}
      <h1>Sensors</h1>
    </main>,
  );
  expect(await walk('Tab Enter Escape')).toEqual(['Actions', 'Rename', 'Actions']);
  expect(onKeyDown).not.toHaveBeenCalled();
  await userEvent.keyboard('{Enter}');
  await screen.getByRole('heading').click({ position: { x: 300, y: 5 } });
  await expect.element(screen.getByRole('menu')).not.toBeInTheDocument();
});

test('while it loads it stays closed, and afterwards too', async () => {
  const screen = await render(actions());
  await walk('Tab Enter');
  await screen.rerender(actions({ loading: true }));
  expect(focusedText()).toBe('Actions');
  // Neither key may open the menu during loading, nor leave behind a request that opens it once
  // loading ends.
  await walk('Enter Space');
  await screen.rerender(actions());
  await expect.element(screen.getByRole('menu')).not.toBeInTheDocument();
});

test('in a disabled section, only what works is announced as working', async () => {
  const screen = await render(actions());
  await screen.getByRole('button').click();
  const isDisabled = (name: string) =>
    screen.getByRole('menuitem', { name, disabled: true }).elements().length > 0;
  // Add inherits from Sensors, List contradicts it and Help stands in no section.
  expect(['Add', 'List', 'Help'].map(isDisabled)).toEqual([true, false, false]);
});

test('long entries break their lines, whatever the text around the menu does', async () => {
  const text = 'Measure all sensors of this gateway once more, now';
  // white-space is inherited, so without a reset in the menu the entry would stay on one line and
  // its scrollWidth would exceed its clientWidth.
  const screen = await render(
    <div style={{ width: 200, whiteSpace: 'nowrap' }}>{actions({ items: [{ text }] })}</div>,
  );
  await page.viewport(240, 600);
  await screen.getByRole('button').click();
  const entry = screen.getByRole('menuitem').element();
  expect(entry.scrollWidth).toBeLessThanOrEqual(entry.clientWidth);
});

test('a disabled item explains itself, until Escape', async () => {
  const items = [{ text: 'Delete', disabled: true, disabledReason: 'It still has sensors.' }];
  const screen = await render(actions({ items, expandToViewport: true }));
  // A disabled item still takes the highlight, and with it the focus; otherwise keyboard users
  // would not get to the reason.
  await walk('Tab Enter');
  const reason = screen.getByRole('tooltip');
  await expect.element(reason).toHaveTextContent('It still has sensors.');
  await expect
    .element(screen.getByRole('menuitem'))
    .toHaveAccessibleDescription('It still has sensors.');
  await expectAccessible();
  // The first Escape takes away the tooltip alone; the menu must survive it.
  await userEvent.keyboard('{Escape}');
  await expect.element(reason).not.toBeInTheDocument();
  await expect.element(screen.getByRole('menu')).toBeVisible();
});

test('a split button starts its main action and opens the menu beside it', async () => {
  const onClick = vi.fn();
  const split = (variant: 'primary' | 'icon') => (
    <ButtonDropdown
      items={[{ text: 'Later' }]}
      variant={variant}
      ariaLabel="More"
      mainAction={{
        text: 'Measure',
        onClick,
        href: '#/now',
        external: true,
        externalIconAriaLabel: '(new window)',
      }}
    />
  );
  const screen = await render(split('primary'));
  const action = screen.getByRole('link', { name: 'Measure (new window)' });
  await expect.element(action).toHaveAttribute('target', '_blank');
  // Cancels the navigation, so the later click on the action opens no window during the test.
  action.element().addEventListener('click', (click) => click.preventDefault());
  await screen.getByRole('button', { name: 'More' }).click();
  await expectAccessible();
  // The main action lies outside the menu, so using it also closes the menu.
  await action.click();
  expect(onClick).toHaveBeenCalledOnce();
  await expect.element(screen.getByRole('menu')).not.toBeInTheDocument();
  await screen.rerender(split('icon'));
  await expect.element(screen.getByRole('link')).not.toBeInTheDocument();
});

test('a trigger of the caller takes the focus back', async () => {
  await render(
    <ButtonDropdownCore
      items={[{ text: 'Hall 3' }]}
      ariaLabel="Path"
      customTriggerBuilder={({ triggerRef, ariaLabel, onClick }) => (
        <button type="button" ref={triggerRef} aria-label={ariaLabel} onClick={onClick}>
          ...
        </button>
      )}
    />,
  );
  // Both the way in and the way back depend on the caller attaching triggerRef to its button.
  expect(await walk('Tab Enter Escape')).toEqual(['...', 'Hall 3', '...']);
});

/** Shows the message of what fails inside it. */
class Boundary extends Component<{ children: ReactNode }> {
  override state = { message: '' };
  /**
   * React calls this with the error thrown below and merges the result into the state; the message
   * then replaces the children.
   */
  static getDerivedStateFromError = ({ message }: Error) => ({ message });
  override render = () => this.state.message || this.props.children;
}

test('an address that would run a script is refused', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The link sits inside a group, so checking the top entries alone would miss it. The menu is
  // never opened: rendering must already fail.
  const items = [{ text: 'Links', items: [{ text: 'Run', href: 'javascript:alert(1)' }] }];
  const screen = await render(<Boundary>{actions({ items })}</Boundary>);
  await expect.element(screen.getByText(/blocked/)).toBeVisible();
});
