/*
 * Tests the sticky head and the sticky scrollbar in a real browser, since they depend on layout,
 * scrolling and focus. renderTable draws a long table with selection and returns ways to find the
 * copy of the head and both head rows. The tests then scroll, press or move the focus and compare
 * positions on the screen.
 */
import { createRef } from 'react';
import { afterEach, expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../../testing.ts';
import { Table, type TableHandle, type TableProps } from '../Table.tsx';

// The window is shared by the tests, so its scroll position and size are put back after each.
afterEach(async () => {
  scrollTo(0, 0);
  await page.viewport(1400, 900);
});

/**
 * Sixty rows make the table taller than the window, so there is something to scroll.
 */
const items = Array.from({ length: 60 }, (_, index) => index + 1);

const columnDefinitions = ['Pump', 'Site', 'State'].map((header) => ({
  id: header,
  header,
  sortingField: header,
  // A button in each cell gives the keyboard focus somewhere to land in a row.
  cell: (item: number) => <button type="button">{`${header} ${item}`}</button>,
}));

async function renderTable(props: Partial<TableProps<number>> = {}) {
  const ref = createRef<TableHandle>();
  const screen = await render(
    <Table
      {...{ items, columnDefinitions, ref }}
      header="Pumps"
      selectionType="multi"
      ariaLabels={{
        allItemsSelectionLabel: () => 'all',
        itemSelectionLabel: (_, item) => `Pump ${item}`,
      }}
      stickyHeader
      {...props}
    />,
  );
  const { container } = screen;
  const copy = () => byKey(container, 'header-secondary') as HTMLElement;
  // Two rows are expected here, the copy's and the real one, each as a list of its cells.
  const heads = () => [...container.querySelectorAll('thead tr')].map((it) => [...it.children]);
  return { ...screen, ref, copy, heads };
}

test('the headings stay on screen, as wide as their columns', async () => {
  const { copy, heads, container, getByRole } = await renderTable();
  // If the left edges agree, so do the widths of all columns but the last, as each ends where the
  // next begins.
  const lefts = () => heads().map((row) => row.map((it) => it.getBoundingClientRect().left));
  expect(lefts()[0]).toEqual(lefts()[1]);
  scrollTo(0, 1000);
  await expect.poll(() => copy().getBoundingClientRect().top).toBeGreaterThanOrEqual(0);
  // Screen readers find each heading once.
  expect(getByRole('columnheader', { name: 'Site' }).elements()).toHaveLength(1);
  await expectAccessible(container);
});

test('a press on the copy sorts, and the focus is drawn there', async () => {
  const sorted: unknown[] = [];
  const { copy } = await renderTable({
    onSortingChange: ({ detail }) => sorted.push(detail.sortingColumn),
  });
  await page.elementLocator(copy()).getByText('Site').click();
  expect(sorted).toEqual([columnDefinitions[1]]);
  // The press was on the copy, yet the focus must end in the real head; the copy only draws the
  // ring.
  expect(copy().contains(document.activeElement)).toBe(false);
  expect(document.activeElement?.textContent).toBe('Site');
  expect(byKey(copy(), 'header-cell-fake-focus')?.textContent).toBe('Site');
  // Tab moves the real focus on to the next heading, and the ring in the copy has to follow.
  await userEvent.tab();
  expect(byKey(copy(), 'header-cell-fake-focus')?.textContent).toBe('State');
});

test.each([
  [1400, true],
  [390, false],
])(
  'in a window %i px wide what the focus reaches comes out from under the headings: %s',
  async (width, comesOut) => {
    await page.viewport(width, 900);
    const { copy, getByRole, ref } = await renderTable();
    const button = getByRole('button', { name: 'Pump 30', exact: true }).element() as HTMLElement;
    const row = button.closest('tr') as HTMLElement;
    // Leaves the top of the row 10px above the window's upper edge, where the copy covers it.
    scrollBy(0, row.getBoundingClientRect().top + 10);
    const before = scrollY;
    // Any key makes the table forget the last mouse press, so the focus below counts as coming
    // from the keyboard.
    await userEvent.keyboard('{Shift}');
    // Without the browser's own scrolling, any movement is the table's doing.
    button.focus({ preventScroll: true });
    // Zero when the row starts just where the copy ends; the check allows less than half a pixel
    // either way.
    const hidden = copy().getBoundingClientRect().bottom - row.getBoundingClientRect().top;
    if (comesOut) expect(hidden).toBeCloseTo(0, 0);
    else expect(scrollY).toBe(before);
    ref.current?.scrollToTop();
    if (comesOut) expect(scrollY).toBeLessThan(10);
    else expect(scrollY).toBe(before);
  },
);

test('headings, rows and scrollbar go sideways together', async () => {
  // Three columns of at least 900px need 2700px, more than the window's 1400.
  const wide = columnDefinitions.map((column) => ({ ...column, minWidth: 900 }));
  const { copy, container, getByRole } = await renderTable({ columnDefinitions: wide });
  await expect.element(getByRole('region')).toBeVisible();
  const scrollbar = allByKey(container, 'sticky-scrollbar')[0] as HTMLElement;
  const places = () =>
    [copy(), getByRole('region').element(), scrollbar].map((it) => it.scrollLeft);
  // The bar's content gets its width from a size observer. Until then a scrollLeft of 300 could be
  // cut down to what fits.
  await expect.poll(() => scrollbar.scrollWidth).toBeGreaterThan(2 * 900);
  scrollbar.scrollLeft = 300;
  await expect.poll(places).toEqual([300, 300, 300]);
  // A second round from another element shows that the first one has let go of the lead.
  copy().scrollLeft = 100;
  await expect.poll(places).toEqual([100, 100, 100]);
});
