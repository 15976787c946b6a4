/*
 * Checks the pagination in a browser: which slots it shows, what a press reports, which buttons
 * are enabled and where the focus goes at either end. The first three tests are tables of props
 * and outcomes with a fixed page. The last needs `Pages`, an owner with state, because the
 * component doesn't turn the page by itself.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { Pagination, type PaginationProps } from './Pagination.tsx';

// The first row traces as follows: around page 10 the window is 7 to 13, and as pages are left out
// on both sides, each row of dots takes one slot from it, which leaves 8 to 12. At page 1 of 20
// the room missing on the left goes to the right, so 2 to 7 follow the 1.
test.each<[page: number, count: number, openEnd: boolean, shown: string]>([
  [10, 20, false, '1 ... 8 9 10 11 12 ... 20'],
  [1, 20, false, '1 2 3 4 5 6 7 ... 20'],
  [20, 20, false, '1 ... 14 15 16 17 18 19 20'],
  [5, 9, false, '1 2 3 4 5 6 7 8 9'],
  [1, 1, false, '1'],
  [1, 0, false, '1'],
  [1, 3, true, '1 2 3 ...'],
  [10, 12, true, '1 ... 7 8 9 10 11 12 ...'],
])(
  'page %i of %i (open end: %s) shows %s',
  async (currentPageIndex, pagesCount, openEnd, shown) => {
    const screen = await render(<Pagination {...{ currentPageIndex, pagesCount, openEnd }} />);
    // The arrows are list items too, but hold an icon and no text, so `filter(Boolean)` below
    // drops their empty strings.
    const slots = [...screen.container.querySelectorAll('li')].map((it) => it.textContent);
    expect(slots.filter(Boolean).join(' ')).toBe(shown);
    expect(byKey(screen.container, 'button-current')).toHaveTextContent(String(currentPageIndex));
  },
);

const labels: PaginationProps['ariaLabels'] = {
  paginationLabel: 'Gateway pages',
  previousPageLabel: 'Back',
  nextPageLabel: 'On',
  pageLabel: (page) => `Page ${page}`,
};

// A press on a number yields one entry, the page. A press on an arrow yields two, the page and
// then the request. The row for "Page 3" shows that pressing the current page is reported as well.
test.each<[press: string, props: Partial<PaginationProps>, events: unknown[]]>([
  ['Page 2', {}, [2]],
  ['Page 3', {}, [3]],
  ['Back', {}, [2, { requestedPageAvailable: true, requestedPageIndex: 2 }]],
  ['On', { pagesCount: 4 }, [4, { requestedPageAvailable: true, requestedPageIndex: 4 }]],
  ['On', { openEnd: true }, [4, { requestedPageAvailable: false, requestedPageIndex: 4 }]],
])('on page 3 of 3, a press of "%s" with %j asks for %j', async (name, props, events) => {
  // One array for all three handlers, so that the comparison also covers the order in which they
  // are called.
  const told: unknown[] = [];
  const screen = await render(
    <Pagination
      {...{ currentPageIndex: 3, pagesCount: 3, ariaLabels: labels, ...props }}
      onChange={({ detail }) => told.push(detail.currentPageIndex)}
      onPreviousPageClick={({ detail }) => told.push(detail)}
      onNextPageClick={({ detail }) => told.push(detail)}
    />,
  );
  await screen.getByRole('button', { name }).click();
  expect(told).toEqual(events);
  await expect.element(screen.getByRole('list')).toHaveAccessibleName('Gateway pages');
  await expectAccessible(screen.container);
});

// With a count of 0 there is still a button for page 1, while both arrows are disabled: page 1 is
// the first, and no pages counts as the end.
test.each<[props: PaginationProps, enabled: string[]]>([
  [{ currentPageIndex: 1, pagesCount: 2 }, ['Page 1', 'Page 2', 'On']],
  [{ currentPageIndex: 2, pagesCount: 2 }, ['Back', 'Page 1', 'Page 2']],
  [{ currentPageIndex: 1, pagesCount: 0 }, ['Page 1']],
  [{ currentPageIndex: 2, pagesCount: 3, disabled: true }, []],
])('with %j only %j can be pressed', async (props, enabled) => {
  const screen = await render(<Pagination {...props} ariaLabels={labels} onChange={vi.fn()} />);
  const buttons = [...screen.container.querySelectorAll('button')].filter((it) => !it.disabled);
  expect(buttons.map((it) => it.ariaLabel)).toEqual(enabled);
});

/** An owner who turns the pages. */
function Pages() {
  // The middle of three pages, so that one press of either arrow reaches an end.
  const [page, setPage] = useState(2);
  return (
    <Pagination
      currentPageIndex={page}
      pagesCount={3}
      ariaLabels={labels}
      onChange={({ detail }) => setPage(detail.currentPageIndex)}
    />
  );
}

test.each([
  ['On', 'Page 3'],
  ['Back', 'Page 1'],
])('who reaches the end by "%s" goes on from its page', async (name, end) => {
  const screen = await render(<Pages />);
  // The arrow must hold the focus when it becomes disabled, since the component moves the focus
  // only in that case.
  (screen.getByRole('button', { name }).element() as HTMLElement).focus();
  await userEvent.keyboard('{Enter}');
  await expect.element(screen.getByRole('button', { name })).toBeDisabled();
  await expect.element(screen.getByRole('button', { name: end })).toHaveFocus();
});
