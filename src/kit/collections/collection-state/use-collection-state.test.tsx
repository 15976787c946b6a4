/*
 * Runs the hook inside rendered components and checks what it hands to the parts around a list:
 * the items of the page, the page number, the selection and the text for an empty table. Changes
 * go through `actions` or the handlers in the returned props, mostly within `act`, so that React
 * has finished the deferred render before the result is read. Each render gives a new result, so
 * `result.current` has to be read again after a change. The tests share `pumps`, which must
 * therefore stay unchanged.
 */
import { expect, test, vi } from 'vitest';
import { render, renderHook } from 'vitest-browser-react';
import { Pagination } from '../pagination/Pagination.tsx';
import { type CollectionOptions, useCollectionState } from './use-collection-state.ts';

interface Pump {
  id: number;
  name?: string | null;
  site?: string;
}

/**
 * 23 is no multiple of the page sizes used here, so the last page is always a short one.
 */
const pumps: Pump[] = Array.from({ length: 23 }, (_, index) => ({
  id: index + 1,
  name: `Pump ${index + 1}`,
}));

const idsOf = (items: readonly Pump[]) => items.map((it) => it.id);

/**
 * The list is the hook's argument, so `rerender` can pass another one while the options stay the
 * same object.
 */
const renderCollection = (items: readonly Pump[], options: CollectionOptions<Pump>) =>
  renderHook((shown: readonly Pump[] = items) => useCollectionState(shown, options));

/**
 * The hook's handlers read nothing but `detail`; the rest is there to satisfy the event type.
 */
const event = <Detail,>(detail: Detail) => ({
  detail,
  cancelable: false,
  defaultPrevented: false,
  cancelBubble: false,
  preventDefault() {},
  stopPropagation() {},
});

test.each<[page: number, pageSize: number | undefined, ids: number[], shownPage: number]>([
  [3, 10, [21, 22, 23], 3],
  [3, undefined, [21, 22, 23], 3],
  [5, 10, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10], 1],
  [2, 20, [21, 22, 23], 2],
])('page %i by %s shows %j', async (defaultPage, pageSize, ids, shownPage) => {
  const { result } = await renderCollection(pumps, { pagination: { defaultPage, pageSize } });
  const { items, paginationProps, collectionProps } = result.current;
  expect(idsOf(items)).toEqual(ids);
  expect(paginationProps.currentPageIndex).toBe(shownPage);
  // By 10, page 3 begins with item (3 - 1) * 10 + 1 = 21. Without a given page size the list is
  // still cut by the default of 10, but the props for the position are left out.
  expect(collectionProps).toMatchObject(
    pageSize ? { totalItemsCount: 23, firstIndex: ids[0] } : {},
  );
  // Matching against an empty object accepts any props, so the absence of the key needs a check of
  // its own.
  expect('firstIndex' in collectionProps).toBe(Boolean(pageSize));
});

function PumpPages() {
  const { paginationProps } = useCollectionState(pumps, { pagination: {} });
  return <Pagination {...paginationProps} ariaLabels={{ nextPageLabel: 'Next' }} />;
}

test('two quick presses go on by two pages', async () => {
  const screen = await render(<PumpPages />);
  const next = screen.getByRole('button', { name: 'Next' }).element() as HTMLElement;
  next.click();
  // Only a microtask passes between the presses. The hook doesn't defer a change of page, so the
  // second press starts from page 2; from a page still waiting to be shown it would ask for 2
  // again.
  await Promise.resolve();
  next.click();
  await expect.element(screen.getByRole('button', { name: '3' })).toHaveAttribute('aria-current');
});

test.each<[text: string, fields: string[] | undefined, ids: number[]]>([
  ['', undefined, [1, 2, 3]],
  ['FAN', undefined, [1, 3]],
  ['fan', ['name'], [1]],
  ['2', ['id'], [2]],
  // What a record lacks is not found by the word for it.
  ['und', ['name'], []],
  ['null', ['name'], []],
])('the text "%s" in the fields %j finds %j', async (defaultFilteringText, fields, ids) => {
  const items = [
    { id: 1, name: 'Fan' },
    { id: 2, name: null },
    { id: 3, site: 'Fan hall' },
  ];
  const { result } = await renderCollection(items, { filtering: { defaultFilteringText, fields } });
  expect(idsOf(result.current.items)).toEqual(ids);
  // The count is there for the empty text too, because the filter is switched on even when it
  // narrows nothing.
  expect(result.current.filteredItemsCount).toBe(ids.length);
});

// Missing values sort as an empty text. "Ä" stands between "a" and "b" by the rules of language,
// where plain character codes would put it last. The text "8" is read as a number beside 9 and 10.
test.each<[isDescending: boolean, values: unknown[], sorted: unknown[]]>([
  [false, ['b', undefined, 'Ä', 'a'], [undefined, 'a', 'Ä', 'b']],
  [true, ['b', undefined, 'a'], ['b', 'a', undefined]],
  [false, [10, 9, '8'], ['8', 9, 10]],
  [false, [true, false], [false, true]],
])('descending: %s, %j sorts to %j', async (isDescending, values, sorted) => {
  const { result } = await renderHook(() =>
    useCollectionState(
      values.map((value) => ({ value })),
      { sorting: { defaultState: { sortingColumn: { sortingField: 'value' }, isDescending } } },
    ),
  );
  expect(result.current.items.map((it) => it.value)).toEqual(sorted);
});

test('items of one day keep their order, whichever way the days are sorted', async () => {
  // Each item has a `Date` object of its own, so two of the same day are equal by their instant
  // and not by identity.
  const days = [2, 1, 2, 1].map((day, id) => ({ id, day: new Date(2024, 2, day) }));
  const { result, act } = await renderHook(() => useCollectionState(days, { sorting: {} }));
  const ids: number[][] = [];
  for (const isDescending of [false, true]) {
    const sortingColumn = { sortingField: 'day' };
    await act(() => result.current.actions.setSorting({ sortingColumn, isDescending }));
    ids.push(result.current.items.map((it) => it.id));
  }
  // Descending turns the comparison round and not the finished list: reversing the first result
  // would give 2, 0, 3, 1 and swap items of the same day.
  expect(ids).toEqual([
    [1, 3, 0, 2],
    [0, 2, 1, 3],
  ]);
});

test('a comparator wins over the field, and the given list stays as it is', async () => {
  const sortingColumn = {
    sortingField: 'name',
    sortingComparator: (one: Pump, other: Pump) => other.id - one.id,
  };
  const { result } = await renderCollection(pumps, {
    sorting: { defaultState: { sortingColumn } },
  });
  expect(idsOf(result.current.allPageItems)).toEqual(idsOf(pumps).reverse());
  // Sorting in place would put 23 here and spoil the list for the tests that follow.
  expect(pumps[0]?.id).toBe(1);
});

test('another filter or order goes back to the first page and its top, a selection does not', async () => {
  const { result, act } = await renderCollection(pumps, {
    filtering: {},
    sorting: {},
    propertyFiltering: { filteringProperties: [{ key: 'name', operators: [':'] }] },
    pagination: { pageSize: 5 },
    selection: {},
  });
  const scrollToTop = vi.fn();
  // Stands in for the table, which would normally fill this ref, so that calls to scroll can be
  // counted.
  result.current.collectionProps.ref.current = { scrollToTop };
  // Each function looks up its handler when it is called, and so uses the latest render. The
  // changes add up, but both filters let all 23 pumps through, so page 3 of 5 exists every time.
  const changes: [change: () => void, page: number][] = [
    [() => result.current.collectionProps.onSelectionChange?.(event({ selectedItems: [] })), 3],
    [() => result.current.filterProps.onChange(event({ filteringText: 'pump' })), 1],
    [() => result.current.propertyFilterProps.onChange(event({ tokens: [] })), 1],
    [
      () =>
        result.current.collectionProps.onSortingChange?.(
          event({ sortingColumn: { sortingField: 'id' }, isDescending: true }),
        ),
      1,
    ],
  ];
  for (const [change, page] of changes) {
    await act(() => result.current.paginationProps.onChange(event({ currentPageIndex: 3 })));
    await act(change);
    expect(result.current.paginationProps.currentPageIndex).toBe(page);
  }
  expect(idsOf(result.current.items)).toEqual([23, 22, 21, 20, 19]);
  // Four moves to page 3, two filters and one new order make seven; the selection adds none.
  expect(scrollToTop).toHaveBeenCalledTimes(7);
});

test('what is no longer shown is no longer selected, unless it is to be kept', async () => {
  // Without `trackBy` the copies passed to `rerender` would count as other items, and the
  // selection would be lost when it isn't kept.
  const selection = { defaultSelectedItems: pumps.slice(0, 2), trackBy: 'id' };
  const select = async (keepSelection: boolean) => {
    const { result, rerender, act } = await renderCollection(pumps, {
      filtering: {},
      pagination: {},
      selection: { ...selection, keepSelection },
    });
    const selected = () => result.current.collectionProps.selectedItems ?? [];
    // Records made anew are the same items.
    await rerender(pumps.map((it) => ({ ...it })));
    expect(selected()).toEqual(pumps.slice(0, 2));
    // Matches pumps 2 and 20 to 23, so pump 1 leaves the page and pump 2 stays on it.
    await act(() => result.current.actions.setFiltering('pump 2'));
    const filtered = idsOf(selected());
    await act(() => result.current.actions.setFiltering(''));
    await act(() => result.current.actions.setCurrentPage(2));
    return [filtered, idsOf(selected())];
  };
  // Clearing the text doesn't bring pump 1 back, as it was removed from the state and not just
  // hidden. Page 2 shows 11 to 20, which drops pump 2 as well.
  expect(await select(false)).toEqual([[2], []]);
  expect(await select(true)).toEqual([
    [1, 2],
    [1, 2],
  ]);
});

test('an owner can go to another page and select an item there in one step', async () => {
  const { result, act } = await renderCollection(pumps, { pagination: {}, selection: {} });
  // Both changes reach the same render. Pump 11 survives because the selection is checked against
  // the new page 2; against page 1 it would be dropped at once.
  await act(() => {
    result.current.actions.setCurrentPage(2);
    result.current.actions.setSelectedItems(pumps.slice(10, 11));
  });
  expect(idsOf(result.current.collectionProps.selectedItems ?? [])).toEqual([11]);
});

// The slots of the property filter replace those of the text filter as a whole. Which slot is
// chosen depends on the full list being empty, not on the filter's result: "No match" is handed
// over even while all pumps are shown.
test.each<[says: string | null, items: Pump[], options: CollectionOptions<Pump>]>([
  ['None', [], { filtering: { empty: 'None', noMatch: 'No match' } }],
  ['No match', pumps, { filtering: { empty: 'None', noMatch: 'No match' } }],
  [
    'No pumps',
    [],
    {
      filtering: { empty: 'None' },
      propertyFiltering: { filteringProperties: [], empty: 'No pumps' },
    },
  ],
  [null, [], {}],
])('a table without rows says "%s"', async (says, items, options) => {
  const { result } = await renderCollection(items, options);
  expect(result.current.collectionProps.empty).toBe(says);
});
