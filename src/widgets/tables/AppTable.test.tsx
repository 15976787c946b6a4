/*
 * Renders AppTable with and without a listLoader and checks what the page shows after sorting,
 * paging, searching, selecting and loading. Pumps supplies the defaults and holds the selection,
 * which it also copies to a module variable for the tests to read. The pumps are named after their
 * ids, so the first row and the number of rows tell which page is shown. No service answers in the
 * loader tests: they play its part by rerendering with more items or other flags.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { renderInApp } from '../../core/context/testing.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { expectAccessible } from '../../kit/testing.ts';
import { AppTable, type AppTableProps } from './AppTable.tsx';
import type { AppColumnDefinition } from './columns.tsx';
import { EmptyState } from './EmptyState.tsx';
import { TableHeader } from './TableHeader.tsx';

// Has to run before the first render, since texts that the tests don't pass in, such as 'Try
// again', are looked up by their wording.
initTranslations();

interface Pump {
  id: number;
  name: string;
}

/**
 * Ids start at 0, so 101 pumps end with Pump 100.
 */
const makePumps = (count: number): Pump[] =>
  Array.from({ length: count }, (_, id) => ({ id, name: `Pump ${id}` }));

/**
 * Name is the row header, which is how rowNames finds it.
 */
const columnDefinitions: AppColumnDefinition<Pump>[] = [
  { id: 'id', header: 'Number', sortingField: 'id', cell: ({ id }) => id },
  { id: 'name', header: 'Name', isRowHeader: true, cell: ({ name }) => name },
];

/**
 * Written at each render of Pumps, so it holds the selection as last rendered.
 */
let selectedItems: readonly Pump[];

function Pumps(props: Partial<AppTableProps<Pump>>) {
  const [selected, setSelectedItems] = useState<readonly Pump[]>([]);
  selectedItems = selected;
  return (
    <AppTable
      items={[]}
      columnDefinitions={columnDefinitions}
      trackBy="id"
      hasPagination
      hasSelection
      selectionType="multi"
      selectedItems={selected}
      setSelectedItems={setSelectedItems}
      empty={<EmptyState title="No pumps" />}
      ariaLabels={{
        tableLabel: 'Pumps',
        allItemsSelectionLabel: () => 'Select all',
        itemSelectionLabel: (_, { name }) => `Select ${name}`,
      }}
      {...props}
    />
  );
}

const search: AppTableProps<Pump>['tableFiltering'] = {
  filteringAriaLabel: 'Find pumps',
  filteringFields: ['name'],
  filteringCountTextFunction: (count) => `${count} found`,
};

/**
 * Exact, because a name would otherwise also match as part of a longer one.
 */
const button = (name: string) => page.getByRole('button', { name, exact: true });
const rowNames = () =>
  page
    .getByRole('rowheader')
    .elements()
    .map((it) => it.textContent);
/**
 * rowNames reads the page as it is at that moment, so the check is repeated until the table has
 * caught up.
 */
const showsFrom = (first: string, count: number) =>
  vi.waitFor(() => {
    expect(rowNames()[0]).toBe(first);
    expect(rowNames()).toHaveLength(count);
  });

test('items come 50 a page, sorted as the columns say', async () => {
  const { container } = await renderInApp(
    <Pumps
      items={makePumps(101)}
      columnDefinitions={columnDefinitions.map((it) => ({ ...it, isDefaultSort: it.id === 'id' }))}
      header={<TableHeader title="Pumps" count="1/101" />}
      tableFiltering={search}
    />,
  );
  // The default sort puts the highest id first: 100 to 51, then 50 to 1, which leaves Pump 0 alone
  // on page 3.
  await showsFrom('Pump 100', 50);
  await userEvent.click(button('Page 3'));
  await showsFrom('Pump 0', 1);
  await expectAccessible(container);
});

test('a search says how many it finds, and when it finds none', async () => {
  await renderInApp(
    <Pumps items={makePumps(60)} tableFiltering={search} noMatch={<EmptyState title="None" />} />,
  );
  const field = page.getByRole('searchbox', { name: 'Find pumps' });
  await userEvent.fill(field, 'pump 5');
  // Case doesn't count, and the text may match the start of a name: Pump 5 and Pump 50 to 59 make
  // 11.
  await showsFrom('Pump 5', 11);
  await expect.element(field).toHaveAccessibleDescription('11 found');
  await userEvent.fill(field, 'fan');
  await expect.element(page.getByText('None')).toBeVisible();
});

test.each([undefined, search])(
  'a list of nothing says so, with the search %j',
  async (filtering) => {
    // Even with a search field the text is that of an empty list, as nothing has been searched for
    // yet.
    await renderInApp(<Pumps tableFiltering={filtering} />);
    await expect.element(page.getByText('No pumps')).toBeVisible();
  },
);

test('what goes out of view is no longer selected, and a new record of a row still is', async () => {
  const screen = await renderInApp(<Pumps items={makePumps(60)} />);
  await userEvent.click(page.getByRole('checkbox', { name: 'Select Pump 1', exact: true }));
  await userEvent.click(page.getByRole('checkbox', { name: 'Select Pump 2', exact: true }));
  // makePumps builds new objects, so Pump 1 stays selected by its id, through trackBy, and not by
  // identity. Pump 2 is no longer among the items and drops out.
  await screen.rerender(<Pumps items={makePumps(60).filter(({ id }) => id !== 2)} />);
  await vi.waitFor(() => expect(selectedItems).toEqual([{ id: 1, name: 'Pump 1' }]));
  // Pump 1 is still in the list but on page 1, and the selection covers only the page in view.
  await userEvent.click(button('Page 2'));
  await vi.waitFor(() => expect(selectedItems).toEqual([]));
});

test('a click anywhere in a cell acts on its row', async () => {
  const onClick = vi.fn();
  await renderInApp(
    <Pumps
      items={makePumps(2)}
      columnDefinitions={columnDefinitions.map((it) => (it.id === 'id' ? { ...it, onClick } : it))}
    />,
  );
  // This lands in the name column, which has no onClick.
  await userEvent.click(page.getByText('Pump 1'));
  expect(onClick).not.toHaveBeenCalled();
  // Clicks the middle of the cell instead of its text, so the whole cell has to react.
  await userEvent.click(page.getByRole('cell', { name: '1', exact: true }));
  expect(onClick).toHaveBeenCalledExactlyOnceWith({ id: 1, name: 'Pump 1' });
});

/**
 * A list that has more and may fetch it now. The tests override single flags: canFetchMore false
 * means not at the moment, hasMore false means that the end is reached.
 */
const loader: ListLoader = {
  fetchMore: async () => {},
  canFetchMore: true,
  isLoading: false,
  hasMore: true,
  isHighVolume: true,
};

test('the next items are loaded as soon as the last page shows', async () => {
  const fetchMore = vi.fn(async () => {});
  const listLoader = { ...loader, fetchMore };
  const screen = await renderInApp(<Pumps items={makePumps(100)} listLoader={listLoader} />);
  await showsFrom('Pump 0', 50);
  // 100 items fill two pages, so the first one is not yet the last.
  expect(fetchMore).not.toHaveBeenCalled();
  await userEvent.click(button('Page 2'));
  await vi.waitFor(() => expect(fetchMore).toHaveBeenCalledOnce());

  // The user is faster than the service.
  await userEvent.click(button('Next page'));
  // Page 3 has no items yet, so the first page shows in the meantime. The wish for page 3 is kept:
  // with 130 items it shows pumps 100 to 129.
  await showsFrom('Pump 0', 50);
  await screen.rerender(<Pumps items={makePumps(130)} listLoader={listLoader} />);
  await showsFrom('Pump 100', 30);
});

test('a search goes on until there is something to show, or nothing more to load', async () => {
  const fetchMore = vi.fn(async () => {});
  const show = (listLoader: ListLoader) => (
    <Pumps
      items={makePumps(50)}
      listLoader={listLoader}
      tableFiltering={search}
      noMatch="No match"
      loadingText="Searching"
    />
  );
  const screen = await renderInApp(show({ ...loader, canFetchMore: false, fetchMore }));
  await userEvent.fill(page.getByRole('searchbox'), 'fan');
  // None of the 50 items match, but more exist, so it is too early to say that there is no match.
  await expect.element(page.getByText('Searching').first()).toBeVisible();
  await screen.rerender(show({ ...loader, fetchMore }));
  // As soon as fetching is allowed the table asks by itself, without a click on a page, and just
  // once.
  expect(fetchMore).toHaveBeenCalledOnce();
  await screen.rerender(show({ ...loader, canFetchMore: false, hasMore: false }));
  await expect.element(page.getByText('No match')).toBeVisible();
});

test.each([
  ['', 'Pump 1'],
  ['fan', "Can't load the page"],
])(
  'with the search "%s", a page that did not arrive can be asked for again',
  async (text, shown) => {
    const retry = vi.fn();
    // The other flags look like the end of a list; it is retry that tells of a page that failed.
    const listLoader = { ...loader, canFetchMore: false, hasMore: false, retry };
    await renderInApp(
      <Pumps
        items={makePumps(2)}
        listLoader={listLoader}
        tableFiltering={search}
        noMatch="No match"
      />,
    );
    await userEvent.fill(page.getByRole('searchbox'), text);
    await expect.element(page.getByText(shown).first()).toBeVisible();
    // The page that failed could hold a match, so the table must not claim that there is none.
    expect(page.getByText('No match').elements()).toEqual([]);
    await userEvent.click(button('Try again'));
    expect(retry).toHaveBeenCalledOnce();
  },
);

test('a list of nothing goes on saying so while it is refreshed', async () => {
  // Although loading is set as well, isRefreshing keeps the empty text from giving way to the
  // loading text.
  const listLoader = { ...loader, canFetchMore: false, hasMore: false, isRefreshing: true };
  await renderInApp(<Pumps listLoader={listLoader} loading loadingText="Searching" />);
  await expect.element(page.getByText('No pumps')).toBeVisible();
});

// A count of 0 is shown although it is falsy; only undefined drops the brackets. The no-break
// space keeps the count on the line of the title.
test.each([
  [0, 'Pumps\u00a0(0)'],
  ['1/12', 'Pumps\u00a0(1/12)'],
  [undefined, 'Pumps'],
])('the count %j is shown as "%s"', async (count, text) => {
  const { container } = await renderInApp(<TableHeader title="Pumps" count={count} />);
  expect(container.textContent).toBe(text);
});
