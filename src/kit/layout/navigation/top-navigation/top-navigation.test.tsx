/*
 * Runs the whole bar in a real browser, where the viewport width decides what it shows. The tests
 * resize the window, use mouse and keyboard, and look at roles, focus, the location hash and a
 * shared log of events. That log is emptied whenever a bar is rendered, so its entries belong to
 * the current test.
 */
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../../testing.ts';
import { TopNavigation, type TopNavigationProps } from './TopNavigation.tsx';

// The hash and the viewport belong to the page and not to the rendered bar, so they would leak
// into the next test.
afterEach(async () => {
  location.hash = '';
  await page.viewport(1400, 900);
});

const i18nStrings = {
  searchIconAriaLabel: 'Open search',
  searchDismissIconAriaLabel: 'Close search',
  overflowMenuTriggerText: 'More',
  overflowMenuTitleText: 'All',
  overflowMenuBackIconAriaLabel: 'Back',
  overflowMenuDismissIconAriaLabel: 'Close menu',
};

/**
 * Events in the order in which they came, which lets one comparison check both their details and
 * that following precedes the click.
 */
const told: string[] = [];
/**
 * JSON leaves out properties that are undefined, so a detail with an undefined href or target is
 * logged without it.
 */
const tell =
  (name: string) =>
  ({ detail }: { detail: object }) =>
    told.push(`${name} ${JSON.stringify(detail)}`);

/**
 * One of each kind: a link, a plain button, and a menu with a nested group that has a disabled
 * item. It is one constant array, so a rerender of Bar passes the same utilities again.
 */
const utilities: TopNavigationProps['utilities'] = [
  {
    ...{ type: 'button', text: 'Manual', href: '#/manual' },
    onFollow: tell('follow manual'),
    onClick: tell('click manual'),
  },
  { type: 'button', text: 'Scan', iconName: 'zoom-in', onClick: tell('click scan') },
  {
    type: 'menu-dropdown',
    text: 'Ada Falk',
    iconName: 'user-profile',
    description: 'Technician',
    onItemFollow: tell('follow item'),
    onItemClick: tell('click item'),
    items: [
      { id: 'profile', text: 'Profile', href: '#/profile' },
      {
        text: 'Session',
        items: [
          { id: 'lock', text: 'Lock', disabled: true },
          { id: 'leave', text: 'Leave' },
        ],
      },
    ],
  },
];

/**
 * Holds the text of the search field outside the bar, as an app would. Props come last in the
 * spread and so can replace the utilities or the identity.
 */
function Bar(props: Partial<TopNavigationProps>) {
  const [text, setText] = useState('');
  return (
    <TopNavigation
      {...{ utilities, i18nStrings }}
      identity={{ href: '#/', title: 'Kelvaron', logo: { src: 'data:,', alt: 'Home' } }}
      search={
        <input aria-label="Search" value={text} onChange={({ target }) => setText(target.value)} />
      }
      {...props}
    />
  );
}

/**
 * Sizes the window before rendering, so that the first measurement already meets the wanted width.
 */
async function renderBar(width: number, props: Partial<TopNavigationProps> = {}) {
  await page.viewport(width, 800);
  // Emptied in place, because the handlers in utilities hold on to this very array.
  told.length = 0;
  const screen = await render(<Bar {...props} />);
  // Returns a locator and not an element, so it is looked up again at each use and can also show
  // that a button is gone.
  const button = (name: string) => screen.getByRole('button', { name, exact: true });
  return { screen, button };
}

test('a wide bar shows everything, a narrow one what it has room for', async () => {
  const { screen, button } = await renderBar(1400);
  await expect.element(screen.getByRole('textbox', { name: 'Search' })).toBeVisible();
  await expect.element(screen.getByRole('banner').getByText('Kelvaron')).toBeVisible();
  expect(button('Scan').element()).toHaveTextContent('Scan');
  expect(button('More').query()).toBeNull();
  await expectAccessible(screen.container);

  await page.viewport(360, 800);
  await expect.element(button('More')).toBeVisible();
  expect(screen.getByRole('link', { name: 'Manual' }).query()).toBeNull();
  expect(screen.getByRole('textbox').query()).toBeNull();
  // Just the icon is left, but the label still serves as the accessible name by which the button
  // is found.
  await expect.element(button('Ada Falk')).toHaveTextContent('');
  await expectAccessible(screen.container);
  const bar = screen.getByRole('banner').element();
  // Equal widths mean that nothing sticks out of the bar sideways.
  expect(bar.scrollWidth).toBe(bar.clientWidth);
});

test('links and menus of the bar tell what was chosen', async () => {
  const onFollow = vi.fn((event: { preventDefault(): void }) => event.preventDefault());
  const { screen, button } = await renderBar(1400, {
    identity: { href: '#/home', title: 'Kelvaron', onFollow },
  });
  await screen.getByRole('link', { name: 'Kelvaron' }).click();
  expect(onFollow).toHaveBeenCalledOnce();
  // The handler prevented the default, so the link to "#/home" wasn't followed.
  expect(location.hash).toBe('');
  await screen.getByRole('link', { name: 'Manual' }).click();
  expect(location.hash).toBe('#/manual');
  await button('Ada Falk').click();
  await expectAccessible(screen.container);
  await screen.getByRole('menuitem', { name: 'Leave' }).click();
  // "Leave" has no href, so it brings a click and no follow. Links of the bar itself report
  // external as well, unlike the same link in the overflow menu.
  expect(told).toEqual([
    'follow manual {"href":"#/manual","external":false}',
    'click manual {"href":"#/manual","external":false}',
    'click item {"id":"leave"}',
  ]);
});

test('a search that has no room opens over the bar', async () => {
  const { screen, button } = await renderBar(300);
  await button('Open search').click();
  const field = screen.getByRole('textbox', { name: 'Search' });
  await expect.element(field).toHaveFocus();
  expect(screen.getByRole('link', { name: 'Home' }).query()).toBeNull();
  expect(button('More').query()).toBeNull();
  await button('Close search').click();
  await expect.element(button('More')).toBeVisible();
  expect(field.query()).toBeNull();

  // The field keeps the focus while the window grows, so on narrowing again the search opens by
  // itself in place of shrinking to its button.
  await button('Open search').click();
  await page.viewport(1400, 800);
  await expect.element(screen.getByRole('link', { name: 'Home' })).toBeVisible();
  await page.viewport(300, 800);
  await expect.element(button('Close search')).toBeVisible();
});

test('who types while the phone is turned goes on typing', async () => {
  const { screen } = await renderBar(1400);
  const field = screen.getByRole('textbox', { name: 'Search' });
  await field.click();
  await userEvent.keyboard('pum');
  // Shrinks the window between two keystrokes. The rest of the word reaches the field just if it
  // still has the focus, which gives "pum" + "p 4" = "pump 4".
  await page.viewport(300, 800);
  await expect.element(screen.getByRole('button', { name: 'Close search' })).toBeVisible();
  await userEvent.keyboard('p 4');
  await expect.element(field).toHaveValue('pump 4');
});

test('by keyboard the menu leads to what the bar leaves out, and back', async () => {
  const { screen, button } = await renderBar(200);
  await button('More').click();
  await expect.element(button('Close menu')).toHaveFocus();
  await expectAccessible(screen.container);
  // At this width all three utilities stand in the menu, and the list is named after the header's
  // title.
  expect(screen.getByRole('list', { name: 'All' }).getByRole('listitem').elements()).toHaveLength(
    3,
  );

  // The close button is the first control here, so stepping backwards wraps round in the focus
  // trap to the last one, "Ada Falk", and Enter opens its menu.
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}{Enter}');
  await expect.element(button('Back')).toHaveFocus();
  await expect.element(screen.getByRole('heading')).toHaveTextContent('Ada FalkTechnician');
  await userEvent.keyboard('{Enter}');
  // Test ids in the list carry the position, so this is the third utility, the one whose menu was
  // just left.
  await expect.element(screen.getByTestId('__2')).toHaveFocus();

  await userEvent.keyboard('{Enter}');
  await button('Session').click();
  await expectAccessible(screen.container);
  await expect.element(button('Lock')).toBeDisabled();
  // The click left the focus on "Session". Tab skips the disabled "Lock" and lands on "Leave".
  await userEvent.keyboard('{Tab}{Enter}');
  expect(told).toEqual(['click item {"id":"leave"}']);
  // Choosing an item closes the menu, and the focus goes back to the button that had opened it.
  await expect.element(button('More')).toHaveFocus();

  await userEvent.keyboard('{Enter}');
  await expect.element(button('Close menu')).toBeVisible();
  await userEvent.keyboard('{Escape}');
  await expect.element(button('More')).toHaveFocus();
  expect(button('Close menu').query()).toBeNull();
});

test('an open menu shows what its owner has made of it by now', async () => {
  const { screen, button } = await renderBar(200);
  await button('More').click();
  await button('Ada Falk').click();
  const onItemClick = vi.fn();
  // Takes the place of "Ada Falk" at position 2, so the open view finds it there. Its handler is
  // new too, which shows that no earlier definition is kept.
  const sites = { type: 'menu-dropdown', text: 'Sites', items: [{ text: 'Hall 3' }], onItemClick };
  await screen.rerender(
    <Bar utilities={[...utilities.slice(0, 2), sites as (typeof utilities)[0]]} />,
  );
  await button('Hall 3').click();
  expect(onItemClick).toHaveBeenCalledOnce();
});

test('a link of the menu is followed, and the menu closes', async () => {
  const { screen, button } = await renderBar(200);
  await button('More').click();
  await screen.getByRole('link', { name: 'Manual' }).click();
  expect(location.hash).toBe('#/manual');
  // In the overflow menu the click of a utility carries an empty detail, and just the follow event
  // names the link.
  expect(told).toEqual(['follow manual {"href":"#/manual"}', 'click manual {}']);
  // Opened a second time to see that it goes away once the bar has room for everything.
  await button('More').click();
  await page.viewport(1400, 800);
  await expect.element(screen.getByRole('textbox')).toBeVisible();
  expect(button('Close menu').query()).toBeNull();
});
