/*
 * Checks the side navigation in a browser, by role and accessible name. Records such as `pumps`
 * and `plant` are shared constants, because they are compared by identity and a copy counts as a
 * new definition, which drops what the user folded. `App` plays an owner that stores the followed
 * address; tests that need control of the page render `SideNavigation` directly and pass
 * `activeHref` through `rerender`. Steps within a test build on one another, so their order
 * matters.
 */
import { useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../../testing.ts';
import type { NavigationItem } from './navigation-items.ts';
import { SideNavigation, type SideNavigationProps } from './SideNavigation.tsx';

afterEach(() => {
  // Followed links really change the address of the test page, and the next test would start with
  // it.
  location.hash = '';
});

const link = (name: string): NavigationItem => ({ type: 'link', text: name, href: `#/${name}` });

/**
 * Nothing sets `defaultExpanded`, so without a page in it the group starts closed, but the section
 * inside starts open.
 */
const pumps: NavigationItem = {
  type: 'expandable-link-group',
  text: 'pumps',
  href: '#/pumps',
  items: [{ type: 'section', text: 'Hall 2', items: [link('pump-4')] }],
};
const plant: NavigationItem = { type: 'section', text: 'Plant', items: [pumps, link('fans')] };

/** An owner whose page follows the links. */
function App({ items = [plant], onFollow, ...props }: SideNavigationProps) {
  const [page, setPage] = useState(props.activeHref);
  return (
    <SideNavigation
      {...props}
      items={items}
      activeHref={page}
      onFollow={(event) => {
        onFollow?.(event);
        setPage(event.detail.href);
      }}
    />
  );
}

test('every link tells its own record, and marks the page that it leads to', async () => {
  const header = { text: 'Aldermoor', href: '#/', logo: { src: 'data:,', alt: '' } };
  const items: NavigationItem[] = [
    link('overview'),
    { type: 'link-group', text: 'gateways', href: '#/gateways', items: [link('offline')] },
    { type: 'divider' },
    { type: 'section-group', title: 'Project', items: [link('settings')] },
    pumps,
  ];
  const onFollow = vi.fn();
  const screen = await render(<App {...{ header, items, onFollow }} />);
  await expectAccessible(screen.container);
  for (const [name, record] of [
    ['Aldermoor', header],
    ['overview', items[0]],
    ['gateways', items[1]],
    ['pumps', pumps],
  ] as const) {
    const target = screen.getByRole('link', { name, exact: true });
    await target.click();
    // `toBe` asks for the very object that was given, not an equal one.
    expect(onFollow.mock.lastCall?.[0].detail).toBe(record);
    await expect.element(target).toHaveAttribute('aria-current', 'page');
    expect(screen.container.querySelectorAll('[aria-current]')).toHaveLength(1);
  }
  expect(location.hash).toBe('#/pumps');
  const offline = screen.getByRole('link', { name: 'offline' });
  // Keeps the browser from opening a window for the Ctrl click. The count below stays at the four
  // plain clicks of the loop.
  offline.element().addEventListener('click', (click) => click.preventDefault());
  await offline.click({ modifiers: ['Control'] });
  expect(onFollow).toHaveBeenCalledTimes(4);
});

test('what folds tells so, and what folds around it', async () => {
  const onChange = vi.fn();
  const inGroup: NavigationItem = { type: 'section', text: 'Reports', items: [] };
  const screen = await render(
    <App
      items={[plant, { type: 'section-group', title: 'Project', items: [inGroup] }]}
      onChange={onChange}
    />,
  );
  const toggle = (name: string) => screen.getByRole('button', { name }).click();
  // `pumps` has to open first, or there would be no Hall 2 to click; Plant closes last because it
  // takes the others away.
  await toggle('pumps');
  await toggle('Hall 2');
  await toggle('Reports');
  await toggle('Plant');
  // Section groups are not searched for parents, so `Reports` has `undefined`, while `plant` at
  // the top has an empty list.
  expect(onChange.mock.calls.map(([{ detail }]) => detail)).toEqual([
    { item: pumps, expanded: true, expandableParents: [plant] },
    { item: pumps.items[0], expanded: false, expandableParents: [pumps, plant] },
    { item: inGroup, expanded: false, expandableParents: undefined },
    { item: plant, expanded: false, expandableParents: [] },
  ]);
  expect(screen.getByRole('link').elements()).toEqual([]);
});

test('a group opens for the page that it holds, until its user decides', async () => {
  const onChange = vi.fn();
  const show = (activeHref: string, group = pumps) => (
    <SideNavigation items={[group]} activeHref={activeHref} onChange={onChange} />
  );
  const screen = await render(show('#/pump-4'));
  const isOpen = () => screen.getByRole('link', { name: 'pumps' }).element().ariaExpanded;
  expect(isOpen()).toBe('true');
  // `#/fans` is not below `pumps`: the page has moved and the user has not chosen yet, so the
  // group closes.
  await screen.rerender(show('#/fans'));
  expect(isOpen()).toBe('false');

  // Its link opens the group, and says so only when it was closed.
  await screen.getByRole('link', { name: 'pumps' }).click();
  await screen.getByRole('link', { name: 'pumps' }).click();
  expect(isOpen()).toBe('true');
  expect(onChange).toHaveBeenCalledOnce();

  await screen.getByRole('button', { name: 'pumps' }).click();
  // The same record keeps the user's choice, although `#/pump-4` is inside.
  await screen.rerender(show('#/pump-4'));
  expect(isOpen()).toBe('false');
  // A copy is a new definition: the choice goes, and without `defaultExpanded` the group is open
  // again for the page in it.
  await screen.rerender(show('#/pump-4', { ...pumps }));
  expect(isOpen()).toBe('true');
  // `#/pumps` is the group's own page, yet a given `defaultExpanded` outweighs that in a new
  // definition.
  await screen.rerender(show('#/pumps', { ...pumps, defaultExpanded: false }));
  expect(isOpen()).toBe('false');
});

test('a group closed by its definition opens with the next page of its own', async () => {
  // One object serves both renders, so the second is a move and not a new definition:
  // `defaultExpanded` counts at first, then `#/pump-4` opens the group.
  const group = { ...pumps, defaultExpanded: false };
  const screen = await render(<SideNavigation items={[group]} activeHref="#/pumps" />);
  const target = screen.getByRole('link', { name: 'pumps' });
  await expect.element(target).toHaveAttribute('aria-expanded', 'false');
  await screen.rerender(<SideNavigation items={[group]} activeHref="#/pump-4" />);
  await expect.element(target).toHaveAttribute('aria-expanded', 'true');
});

test('a new record folds a section as it is defined', async () => {
  const screen = await render(<SideNavigation items={[plant]} />);
  const section = screen.getByRole('button', { name: 'Plant' });
  await section.click();
  await screen.rerender(<SideNavigation items={[plant]} activeHref="#/fans" />);
  await expect.element(section).toHaveAttribute('aria-expanded', 'false');
  await screen.rerender(<SideNavigation items={[{ ...plant }]} />);
  await expect.element(section).toHaveAttribute('aria-expanded', 'true');
});

// Parts are written as tag and number of children: `UL(1)` is a list with one link, `DIV(1)` a
// divider, `DIV(0)` an empty part. Two dividers in a row thus leave an empty part between them.
test.each<[string, string, NavigationItem[]]>([
  ['nothing', 'DIV(0)', []],
  ['a divider at the end', 'UL(1) DIV(1) DIV(0)', [link('a'), { type: 'divider' }]],
  [
    'two dividers in a row',
    'UL(1) DIV(1) DIV(0) DIV(1) UL(1)',
    [link('a'), { type: 'divider' }, { type: 'divider' }, link('b')],
  ],
  ['an unknown entry', 'UL(1)', [{ type: 'advert' } as never, link('a')]],
])('with %s the parts are %s', async (_case, shown, items) => {
  const screen = await render(<SideNavigation items={items} />);
  const parts = [...(screen.container.querySelector('[class*="list-container"]')?.children ?? [])];
  expect(parts.map((it) => `${it.tagName}(${it.childElementCount})`).join(' ')).toBe(shown);
  expect(parts.filter((it) => it.className.includes('--last'))).toEqual(parts.slice(-1));
  const ids = screen.container.querySelectorAll('[data-itemid]');
  // Ids count from 1 over the given positions, skipped entries included: the link after the
  // unknown entry is `item-2`. Without items there is no id, and the fallback `item-0` fits the
  // length 0.
  expect(ids[ids.length - 1]?.getAttribute('data-itemid') ?? 'item-0').toBe(`item-${items.length}`);
});

test('a link that opens a new window says so', async () => {
  const manual: NavigationItem = {
    ...{ type: 'link', text: 'Manual', href: '#/manual', external: true },
    externalIconAriaLabel: 'Opens in a new tab',
  };
  const screen = await render(<SideNavigation items={[manual]} />);
  const target = screen.getByRole('link', { name: 'Manual Opens in a new tab' });
  await expect.element(target).toHaveAttribute('target', '_blank');
  await expect.element(target).toHaveAttribute('rel', 'noopener noreferrer');
});
