/*
 * Tests what a table shows, what it tells screen readers and which events it reports to its owner.
 * Most tests draw the same two pumps in three columns and change single props through renderTable.
 * Handlers are mocks, and their calls are read from the event's detail. Many tests run over a list
 * of cases, each pairing props with the expected result.
 */
import { createPortal } from 'react-dom';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Header } from '../../layout/header/Header.tsx';
import { expectAccessible } from '../../testing.ts';
import type { ColumnDefinition } from './columns.ts';
import { Table, type TableProps } from './Table.tsx';

interface Pump {
  name: string;
  site: string;
}

const pumps: Pump[] = [
  { name: 'Pump 1', site: 'Lyon' },
  { name: 'Pump 2', site: 'Osaka' },
];

/**
 * The three columns differ on purpose: one sorts by a field, one by a comparator and has its own
 * label, and one cannot be sorted.
 */
const columnDefinitions: ColumnDefinition<Pump>[] = [
  { id: 'name', header: 'Name', sortingField: 'name', cell: (it) => it.name, isRowHeader: true },
  {
    id: 'site',
    header: 'Site',
    sortingComparator: (one, other) => one.site.localeCompare(other.site),
    // Puts the whole sorting state into the accessible name, where a test can read it.
    ariaLabel: (state) => `Site ${JSON.stringify(state)}`,
    cell: (it) => it.site,
  },
  { id: 'state', header: 'State', cell: () => 'Online' },
];

const renderTable = (props: Partial<TableProps<Pump>> = {}) =>
  render(<Table {...{ items: pumps, columnDefinitions, ...props }} />);

const headerTexts = (container: Element) =>
  [...container.querySelectorAll('thead th')].map((it) => it.textContent);

// The head row counts as row 1, so 30 items make 31 rows and item 11 is row 12. With no total the
// count is -1, which in ARIA means unknown, and the body rows have no number.
test.each<[props: Partial<TableProps<Pump>>, rowCount: string, rowIndexes: (string | null)[]]>([
  [{ totalItemsCount: 30, firstIndex: 11 }, '31', ['1', '12', '13']],
  [{ totalItemsCount: 2, firstIndex: 1 }, '3', ['1', '2', '3']],
  [{}, '-1', ['1', null, null]],
])('with %j screen readers hear of %s rows, numbered %j', async (props, rowCount, rowIndexes) => {
  const screen = await renderTable(props);
  await expect.element(screen.getByRole('table')).toHaveAttribute('aria-rowcount', rowCount);
  const rows = screen.getByRole('row').elements();
  expect(rows.map((it) => it.getAttribute('aria-rowindex'))).toEqual(rowIndexes);
});

test('a heading sorts upwards, then downwards, by press and by key', async () => {
  const onSortingChange = vi.fn();
  const screen = await renderTable({ onSortingChange });
  // Two presses and an Enter, all without a sortingColumn from the owner, so each of the three
  // reports ascending.
  await screen.getByRole('button', { name: 'Name' }).dblClick();
  await userEvent.keyboard('{Enter}');
  // An owner may hand back a copy of the column.
  await screen.rerender(
    <Table
      {...{ items: pumps, columnDefinitions, onSortingChange }}
      sortingColumn={{ sortingField: 'name' }}
    />,
  );
  // Now the column is given as sorted upwards, so the fourth activation asks for descending. The
  // event carries the table's own column, not the owner's copy.
  await userEvent.keyboard(' ');
  expect(onSortingChange.mock.calls.map(([event]) => event.detail)).toEqual(
    [false, false, false, true].map((isDescending) => ({
      sortingColumn: columnDefinitions[0],
      isDescending,
    })),
  );
  await expectAccessible(screen.container);
});

// A heading that cannot be sorted has no aria-sort, hence null. Disabling the sorting leaves
// "ascending" on the sorted column but takes away all buttons.
test.each<[props: Partial<TableProps<Pump>>, states: (string | null)[], buttons: number]>([
  [{}, ['none', 'none', null], 2],
  [{ sortingColumn: { ...columnDefinitions[1] } }, ['none', 'ascending', null], 2],
  [
    { sortingColumn: columnDefinitions[0], sortingDescending: true },
    ['descending', 'none', null],
    2,
  ],
  [{ sortingColumn: columnDefinitions[0], sortingDisabled: true }, ['ascending', null, null], 0],
])('%#: the headings tell %j', async (props, states, buttons) => {
  const screen = await renderTable(props);
  const headings = screen.getByRole('columnheader').elements();
  expect(headings.map((it) => it.ariaSort)).toEqual(states);
  expect(screen.getByRole('button').elements()).toHaveLength(buttons);
});

// Each call of makeColumns creates new objects and a new comparator, so the sorted column cannot
// be found by comparing references.
test('a column stays the sorted one when the owner makes all columns anew', async () => {
  const makeColumns = (): ColumnDefinition<Pump>[] => [
    { id: 'name', header: 'Name', sortingComparator: () => 0, cell: (it) => it.name },
  ];
  const onSortingChange = vi.fn();
  const screen = await renderTable({
    ...{ columnDefinitions: makeColumns(), sortingColumn: makeColumns()[0], onSortingChange },
  });
  await screen.getByRole('button', { name: 'Name' }).click();
  // Descending is asked for only if the column was recognised as already sorted upwards; otherwise
  // this would be false.
  expect(onSortingChange.mock.lastCall?.[0].detail.isDescending).toBe(true);
});

test('the name of a heading tells the order', async () => {
  const screen = await renderTable({
    sortingColumn: columnDefinitions[1],
    sortingDescending: true,
  });
  // This is the JSON that ariaLabel builds, so the order of the keys matters as well.
  const name = 'Site {"sorted":true,"descending":true,"disabled":false}';
  await expect.element(screen.getByRole('button', { name })).toBeVisible();
});

test('while it loads it says so in place of its rows', async () => {
  const screen = await renderTable({ loading: true, loadingText: 'Loading' });
  await expect.element(screen.getByText('Loading').first()).toBeVisible();
  // The two pumps are passed all the same; one row shows that the loading text has replaced them.
  expect(screen.container.querySelectorAll('tbody tr')).toHaveLength(1);
});

// With no items there is still one row, blank if no text is given for it. With items the text for
// an empty table is not shown.
test.each<[props: Partial<TableProps<Pump>>, rows: string[]]>([
  [{ items: [], empty: 'No pumps' }, ['No pumps']],
  [{ items: [] }, ['']],
  [{ empty: 'No pumps' }, ['Pump 1LyonOnline', 'Pump 2OsakaOnline']],
])('with %j the rows are %j', async (props, rows) => {
  const screen = await renderTable(props);
  const texts = [...screen.container.querySelectorAll('tbody tr')].map((it) => it.textContent);
  expect(texts).toEqual(rows);
});

// visibleColumns only picks columns: "state, name" still comes out as Name, State. columnDisplay
// wins over it and also sets the order; an id without a definition, such as "gone", is skipped.
test.each<[props: Partial<TableProps<Pump>>, texts: string[]]>([
  [{}, ['Name', 'Site', 'State']],
  [{ visibleColumns: ['state', 'name'] }, ['Name', 'State']],
  [
    {
      visibleColumns: ['state'],
      columnDisplay: [
        { id: 'site', visible: true },
        { id: 'gone', visible: true },
        { id: 'name', visible: true },
        { id: 'state', visible: false },
      ],
    },
    ['Site', 'Name'],
  ],
])('%j shows the columns %j', async (props, texts) => {
  const screen = await renderTable(props);
  expect(headerTexts(screen.container)).toEqual(texts);
});

test('a press on a row is told, one on its check box is not', async () => {
  const [onRowClick, onSelectionChange] = [vi.fn(), vi.fn()];
  const screen = await renderTable({ onRowClick, onSelectionChange, selectionType: 'multi' });
  // The first check box selects all rows, so the one at index 1 belongs to the first pump.
  await screen.getByRole('checkbox').nth(1).click();
  expect(onSelectionChange).toHaveBeenCalledOnce();
  expect(onRowClick).not.toHaveBeenCalled();
  await screen.getByText('Osaka').click();
  // The index counts from zero among the items, so the second pump is 1.
  expect(onRowClick.mock.calls.map(([event]) => event.detail)).toEqual([
    { rowIndex: 1, item: pumps[1] },
  ]);
});

test('what a press on a row has opened is no row, and marking a text no press', async () => {
  const onRowClick = vi.fn();
  const columns: ColumnDefinition<Pump>[] = [
    {
      header: <a href="#site">Site</a>,
      sortingField: 'site',
      // The paragraph lies in the body, but React passes its clicks up through the component tree,
      // so they reach the row that rendered it.
      cell: ({ site }) => (
        <>
          {site}
          {createPortal(<p>About {site}</p>, document.body)}
        </>
      ),
    },
  ];
  const onSortingChange = vi.fn();
  const screen = await renderTable({ columnDefinitions: columns, onRowClick, onSortingChange });
  await screen.getByText('About Osaka').click();
  // A double click selects the word under it. The first click still counts as a press; the second
  // ends with text marked and does not.
  await screen.getByRole('cell', { name: 'Lyon' }).dblClick({ position: { x: 30, y: 15 } });
  // Makes sure that text really was marked; the count below would mean little otherwise.
  expect(getSelection()?.toString().trim()).toBe('Lyon');
  // One call in all: none from the paragraph and one from the double click.
  expect(onRowClick).toHaveBeenCalledOnce();
  // A link inside a heading keeps its own click, which must not sort the column as well.
  await screen.getByRole('link', { name: 'Site' }).click();
  expect(onSortingChange).not.toHaveBeenCalled();
});

test.each([true, false])(
  "an owner who prevents it (%s) keeps the browser's menu away",
  async (prevents) => {
    const onRowContextMenu = vi.fn((event) => prevents && event.preventDefault());
    const screen = await renderTable({ onRowContextMenu });
    // The event has to bubble to reach React's listener, and be cancelable for defaultPrevented to
    // change at all.
    const menu = new MouseEvent('contextmenu', {
      bubbles: true,
      cancelable: true,
      clientX: 5,
      clientY: 9,
    });
    screen.getByText('Lyon').element().dispatchEvent(menu);
    expect(onRowContextMenu.mock.lastCall?.[0].detail).toEqual({
      rowIndex: 0,
      item: pumps[0],
      clientX: 5,
      clientY: 9,
    });
    expect(menu.defaultPrevented).toBe(prevents);
  },
);

// A header component names the table without its counter, and a table label wins over the header.
// A filter alone gives no name.
test.each<[name: string, props: Partial<TableProps<Pump>>]>([
  ['Pumps', { header: 'Pumps' }],
  ['Pumps', { header: <Header counter="(2)">Pumps</Header> }],
  ['All pumps', { header: 'Pumps', ariaLabels: { tableLabel: 'All pumps' } }],
  ['', { filter: 'Pumps' }],
])('the table is named "%s"', async (name, props) => {
  const screen = await renderTable(props);
  await expect.element(screen.getByRole('table')).toHaveAccessibleName(name);
});

test.each([
  ['label', { ariaLabels: { tableLabel: 'Pumps' } }],
  ['header', { header: 'Pumps' }],
])(
  'a table wider than its place can be scrolled by keys, and is named by its %s',
  async (_, name) => {
    const screen = await renderTable(name);
    const region = screen.getByRole('region', { name: 'Pumps' });
    // While the table fits its place there is no region; it appears once three columns of 900px
    // overflow.
    await expect.element(region).not.toBeInTheDocument();
    const wide = columnDefinitions.map((column) => ({ ...column, minWidth: 900 }));
    await screen.rerender(<Table items={pumps} {...name} columnDefinitions={wide} />);
    await expect.element(region).toBeInTheDocument();
    (region.element() as HTMLElement).focus();
    await userEvent.keyboard('{ArrowRight}');
    // The browser may scroll smoothly after a key, so the position is polled.
    await expect.poll(() => region.element().scrollLeft).toBeGreaterThan(0);
    await expectAccessible(screen.container);
  },
);

// At 390px the pages appear a second time; at 1400px they appear once.
test.each([
  [1400, 1],
  [390, 2],
])('in a window %i px wide a full-page table shows its pages %i times', async (width, times) => {
  await page.viewport(width, 900);
  const screen = await renderTable({ variant: 'full-page', pagination: 'Pages' });
  expect(screen.getByText('Pages').elements()).toHaveLength(times);
  // Puts the window back to its wide size for the tests that follow.
  await page.viewport(1400, 900);
});

test('which items are shown is read out', async () => {
  const screen = await renderTable({
    totalItemsCount: 30,
    firstIndex: 11,
    renderAriaLive: (shown) => JSON.stringify(shown),
  });
  // Two items from 11 on end at 12, that is 11 + 2 - 1. The text is polled, as it need not be
  // there at once.
  await expect
    .poll(() => screen.container.querySelector('[aria-live]')?.textContent)
    .toBe('{"totalItemsCount":30,"firstIndex":11,"lastIndex":12}');
});

test('only the row of a changed item is drawn anew', async () => {
  const cell = vi.fn((item: Pump) => item.name);
  // Kept in a variable so that both renders get the same columns and only the items differ.
  const columns = [{ cell }];
  const screen = await render(<Table items={pumps} columnDefinitions={columns} />);
  // Forgets the calls of the first render, which drew both rows.
  cell.mockClear();
  const changed = { name: 'Pump 3', site: 'Lyon' };
  await screen.rerender(
    <Table items={[...pumps.slice(0, 1), changed]} columnDefinitions={columns} />,
  );
  await expect.element(screen.getByText('Pump 3')).toBeVisible();
  // A set, because a row may be drawn more than once. The first pump must be missing from it.
  expect(new Set(cell.mock.calls.flat())).toEqual(new Set([changed]));
});
