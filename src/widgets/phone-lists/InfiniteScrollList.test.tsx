/*
 * Scrolls a list of rows of known height in a real browser and checks which are drawn and where
 * they stand. With rows of 50 px in a view of 400 px, each expected position can be worked out by
 * hand. Drawing follows an observer that reports later, so the tests wait for the number of rows
 * instead of reading it at once.
 */
import { cloneElement, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { ListLoader } from '../../core/context/app-context.tsx';
import { renderInApp } from '../../core/context/testing.tsx';
import { idle } from '../testing.tsx';
import { InfiniteScrollList } from './InfiniteScrollList.tsx';

/**
 * The key is the index, so `startKey="60"` means the row "Pump 60". Rows made under another name
 * have the same keys.
 */
const makeRows = (count: number, name = 'Pump') =>
  Array.from({ length: count }, (_, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: the rows are alike
    <p key={index} style={{ height: 50, margin: 0 }}>{`${name} ${index}`}</p>
  ));

interface ListProps {
  items: ReturnType<typeof makeRows>;
  listLoader?: ListLoader;
  startKey?: string;
}

/** No browser keeps its place by itself: Safari doesn't. */
const view = { height: 400, overflow: 'auto', overflowAnchor: 'none' } as const;

function List(props: ListProps) {
  const scrollParentRef = useRef<HTMLDivElement>(null);
  return (
    <div ref={scrollParentRef} data-testid="parent" style={view}>
      <InfiniteScrollList {...props} scrollParentRef={scrollParentRef} />
    </div>
  );
}

/**
 * Counts drawn rows only: the room kept for skipped ones is a `div`, not a paragraph.
 */
const rows = page.getByRole('paragraph');
const shows = (count: number) => vi.waitFor(() => expect(rows.elements()).toHaveLength(count));
const scrollToEnd = () => {
  const parent = page.getByTestId('parent').element();
  parent.scrollTop = parent.scrollHeight;
};

test('20 more rows come each time the end is near, and then the next page', async () => {
  const fetchMore = vi.fn(async () => {});
  const loading = { ...idle, fetchMore };
  const listLoader = { ...loading, canFetchMore: true };
  const screen = await render(<List items={makeRows(50)} listLoader={listLoader} />);
  await shows(20);
  scrollToEnd();
  await shows(40);
  scrollToEnd();
  await shows(50);
  // All 50 rows are drawn by now, but the next page waits until the end comes near once more.
  expect(fetchMore).not.toHaveBeenCalled();
  scrollToEnd();
  await vi.waitFor(() => expect(fetchMore).toHaveBeenCalledOnce());

  // Stands for the time in which the page loads: nothing more can be fetched until the longer list
  // arrives.
  await screen.rerender(<List items={makeRows(50)} listLoader={loading} />);
  await screen.rerender(<List items={makeRows(70)} listLoader={listLoader} />);
  // The limit went from 20 to 40 to 60 while there were only 50 rows, so 60 of the 70 show at
  // once. The end is then some 500 px below the view, too far to fetch again.
  await shows(60);
  expect(fetchMore).toHaveBeenCalledOnce();
});

test('a reload leaves as many rows as there were', async () => {
  const screen = await render(<List items={makeRows(90)} />);
  await shows(20);
  scrollToEnd();
  await shows(40);
  await screen.rerender(<List items={makeRows(90, 'Fan')} />);
  await expect.element(page.getByText('Fan 39')).toBeInTheDocument();
  await shows(40);
});

// Three rows take 150 of 400 px, so the end is in view without any scrolling.
test('rows that leave room draw the next ones at once', async () => {
  const fetchMore = vi.fn(async () => {});
  await render(
    <List items={makeRows(3)} listLoader={{ ...idle, canFetchMore: true, fetchMore }} />,
  );
  await vi.waitFor(() => expect(fetchMore).toHaveBeenCalledOnce());
});

// Row 60 has its middle at 60 * 50 + 25 = 3025, and half the view is 200, which gives 2825. Row 3
// is in view already, and an unknown key moves nothing.
test.each([
  ['3', 0],
  ['60', 60 * 50 + 25 - 200],
  ['gone', 0],
])('a list that starts at row %s is scrolled to %i', async (startKey, scrollTop) => {
  await render(<List items={makeRows(90)} startKey={startKey} />);
  expect(page.getByTestId('parent').element().scrollTop).toBe(scrollTop);
});

test('a row that was opened from elsewhere comes into view, above as well as below', async () => {
  const screen = await render(<List items={makeRows(90)} />);
  const parent = page.getByTestId('parent').element();
  for (const key of ['60', '10']) {
    await screen.rerender(<List items={makeRows(90)} startKey={key} />);
    expect(parent.scrollTop).toBe(Number(key) * 50 + 25 - 200);
  }
  // The start key stays the same here, so a changed list must not take the user back to it.
  parent.scrollTop = 0;
  await screen.rerender(<List items={makeRows(80)} startKey="10" />);
  expect(parent.scrollTop).toBe(0);
});

test('of the rows before a start far down only those that come near are drawn, and then stay', async () => {
  const items = makeRows(200);
  const moved = [items.slice(0, 50), items.slice(150), items.slice(50, 150)].flat();
  const screen = await render(<List items={items} startKey="150" />);
  const parent = page.getByTestId('parent').element();
  const start = page.getByText('Pump 150').element();
  const { scrollTop } = parent;
  // The first 20 rows, and those from 130 to 169 around the start. Rows 20 to 129 are skipped, in
  // groups of at most 20.
  await shows(60);
  // The view now begins at row 100. The groups 80 to 99 and 100 to 119 lie within 250 px of it,
  // which adds 40 rows.
  parent.scrollTop = 100 * 50;
  await shows(100);
  const row = page.getByText('Pump 100').element();
  expect(row.getBoundingClientRect().top).toBe(parent.getBoundingClientRect().top);

  parent.scrollTop = scrollTop;
  await screen.rerender(<List items={moved} />);
  await new Promise(requestAnimationFrame);
  // Both rows must still be the same elements after the move. Drawing them anew would lose their
  // focus or open state.
  expect([row, start].map(({ isConnected }) => isConnected)).toEqual([true, true]);
});

// Row 65 is 40 px higher than the room kept for it, so drawing its group would push row 70 down by
// 40 px if the scroll position were not corrected.
test('what one reads stays in place while longer rows are drawn above it', async () => {
  const items = makeRows(100).map((row, index) =>
    index === 65 ? cloneElement(row, { style: { height: 90 } }) : row,
  );
  await render(<List items={items} startKey="90" />);
  const parent = page.getByTestId('parent').element();
  const row = page.getByText('Pump 70').element();
  const getTop = () => row.getBoundingClientRect().top;
  // Brings row 70 to the top of the view, which puts the skipped group just above it near enough
  // to be drawn.
  parent.scrollTop += getTop() - parent.getBoundingClientRect().top;
  const top = getTop();
  await expect.element(page.getByText('Pump 65')).toBeInTheDocument();
  expect(getTop()).toBe(top);
});

// With three rows none is hidden, so the failure shows at once; otherwise it waits until all
// loaded rows are revealed.
test('a page that could not be loaded can be asked for again', async () => {
  const retry = vi.fn();
  await renderInApp(<List items={makeRows(3)} listLoader={{ ...idle, retry }} />);
  await page.getByRole('button', { name: 'Try again' }).click();
  expect(retry).toHaveBeenCalledOnce();
});
