/*
 * Runs Cards in a browser and checks its columns by width, its texts in each state, what a press
 * selects and how the focus gets along with a sticky header. The tests share three items and one
 * card definition, and renderCards lets each of them override single props. Columns and positions
 * are read from the real layout, so the size of the viewport and the scroll position matter and
 * are set back after each test.
 */
import { createRef } from 'react';
import { createPortal } from 'react-dom';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import type { CollectionHandle } from '../collection-state/use-collection-state.ts';
import { Cards, type CardsProps } from './Cards.tsx';

// The last test leaves the page scrolled if it fails halfway, and that would shift whatever is
// measured next.
afterEach(async () => {
  scrollTo(0, 0);
  await page.viewport(1400, 900);
});

const items = ['Pump 1', 'Pump 2', 'Pump 3'];

/**
 * The link in the header is there to take focus and presses of its own. The last section has
 * neither id nor content, so a list of visible sections leaves it out.
 */
const cardDefinition: CardsProps<string>['cardDefinition'] = {
  header: (item) => <a href="#pump">{item}</a>,
  sections: [
    { id: 'site', header: 'Site', content: () => 'Lyon' },
    { id: 'state', header: 'State', content: (item) => `${item} is online` },
    { header: 'Maker' },
  ],
};

const renderCards = (props: Partial<CardsProps<string>> = {}) =>
  render(
    <Cards
      {...{ items, cardDefinition }}
      ariaLabels={{ selectionGroupLabel: 'Select', itemSelectionLabel: (_, item) => item }}
      {...props}
    />,
  );

/**
 * The computed value gives the width of each column in px, as in '240px 240px', so its parts can
 * be counted.
 */
const countColumns = (root: Element) =>
  getComputedStyle(root.querySelector('ol') as Element).gridTemplateColumns.split(' ').length;

// 767 and 768 lie on either side of a breakpoint, as do 499 and 500 with entries of one's own. The
// empty list falls back on the built-in widths, and in the last row nothing fits, which leaves one
// card.
test.each<[width: number, cards: number, cardsPerRow?: CardsProps<string>['cardsPerRow']]>([
  [767, 1],
  [768, 2],
  [1000, 3],
  [1000, 3, []],
  [499, 1, [{ cards: 1 }, { minWidth: 500, cards: 2 }]],
  [500, 2, [{ cards: 1 }, { minWidth: 500, cards: 2 }]],
  [100, 1, [{ minWidth: 500, cards: 2 }]],
])('%i px hold %i cards side by side', async (width, cards, cardsPerRow) => {
  const { container } = await render(
    <div style={{ width }}>
      <Cards {...{ items, cardDefinition, cardsPerRow }} />
    </div>,
  );
  // The width is measured only after the first render, which may still show a single column.
  await expect.poll(() => countColumns(container)).toBe(cards);
});

// The texts of a card run together without spaces, as in 'Pump 1SiteLyon'. With neither items nor
// an empty text, a list without cards is drawn, whose text is ''.
test.each<[props: Partial<CardsProps<string>>, texts: string[]]>([
  [{ visibleSections: ['site'] }, items.map((item) => `${item}SiteLyon`)],
  [{ items: [], empty: 'No pumps' }, ['No pumps']],
  [{ items: [] }, ['']],
  [{ loading: true, loadingText: 'Loading', empty: 'No pumps' }, ['Loading']],
])('with %j there is %j', async (props, texts) => {
  const { container } = await renderCards(props);
  const cards = [...container.querySelectorAll('li')].map((it) => it.textContent);
  // What is read out follows a moment later.
  const all = container.textContent?.replace('LoadingLoading', 'Loading');
  // Without cards the text of the whole stands in for theirs.
  expect(cards.length > 0 ? cards : [all]).toEqual(texts);
});

// One entry for each call, with Pump 1 selected from the start. So [[]] is one call that asks for
// an empty selection, as when Pump 1 is pressed again with 'multi', while [] means no call: for
// the disabled Pump 3, or for what is already chosen with 'single'.
test.each<[press: string, selectionType: 'single' | 'multi', asked: string[][]]>([
  ['Pump 2 is online', 'multi', [['Pump 1', 'Pump 2']]],
  ['Pump 1 is online', 'multi', [[]]],
  ['Pump 3 is online', 'multi', []],
  ['Pump 2 is online', 'single', [['Pump 2']]],
  ['Pump 1 is online', 'single', []],
])('a press on "%s" with %s selection asks for %j', async (press, selectionType, asked) => {
  const onSelectionChange = vi.fn();
  const { getByText, container } = await renderCards({
    ...{ selectionType, onSelectionChange },
    entireCardClickable: true,
    selectedItems: ['Pump 1'],
    isItemDisabled: (item) => item === 'Pump 3',
    header: 'Pumps',
  });
  // This text stands in a section and not in the link, so the card itself has to react.
  await getByText(press).click();
  expect(onSelectionChange.mock.calls.map(([event]) => event.detail.selectedItems)).toEqual(asked);
  await expectAccessible(container);
});

test('a press on the check box or a link of a card counts once, or not at all', async () => {
  const onSelectionChange = vi.fn();
  const { getByRole } = await renderCards({
    onSelectionChange,
    selectionType: 'multi',
    entireCardClickable: true,
  });
  await getByRole('link', { name: 'Pump 1' }).click();
  expect(onSelectionChange).not.toHaveBeenCalled();
  // The click bubbles from the check box to the card, and a card that took it as its own would
  // call the handler a second time.
  await getByRole('checkbox', { name: 'Select Pump 1' }).click();
  expect(onSelectionChange).toHaveBeenCalledOnce();
  // The check box has the focus from the press before, and the arrow key moves on from there.
  await userEvent.keyboard('{ArrowDown}');
  await expect.element(getByRole('checkbox', { name: 'Select Pump 2' })).toHaveFocus();
});

test('neither what a card has opened nor the marking of its text selects it', async () => {
  const onSelectionChange = vi.fn();
  const { getByText } = await renderCards({
    items: ['Pump'],
    cardDefinition: {
      header: (item) => item,
      sections: [{ content: () => createPortal(<p>More of it</p>, document.body) }],
    },
    ...{ onSelectionChange, selectionType: 'single', entireCardClickable: true },
  });
  // In the DOM the paragraph is a child of the body, yet React lets its click bubble to the card
  // that rendered it.
  await getByText('More of it').click();
  expect(onSelectionChange).not.toHaveBeenCalled();
  // A double click marks the word under the pointer, so its second click ends a marking. The
  // selected items are never updated here, so if that click counted too, it would show as a second
  // call.
  await getByText('Pump').dblClick({ position: { x: 10, y: 10 } });
  expect(getSelection()?.toString().trim()).toBe('Pump');
  // For the first of the two presses.
  expect(onSelectionChange).toHaveBeenCalledOnce();
});

test('what the focus reaches comes out from under a header that stays', async () => {
  const ref = createRef<CollectionHandle>();
  const { container, getByRole } = await renderCards({
    ref,
    items: Array.from({ length: 90 }, (_, index) => `Pump ${index + 1}`),
    header: 'Pumps',
    stickyHeader: true,
  });
  const link = getByRole('link', { name: 'Pump 50' }).element() as HTMLElement;
  const card = link.closest('li') as HTMLElement;
  // Leaves the top edge of the card 10 px above that of the viewport, where the header covers it.
  scrollBy(0, card.getBoundingClientRect().top + 10);
  // The browser is kept from scrolling by itself, so that only the focus handler can move the
  // card. No press comes before, which would hold the handler back.
  link.focus({ preventScroll: true });
  const header = byKey(container, 'header') as HTMLElement;
  // With 0 digits the two edges may differ by less than half a pixel.
  expect(card.getBoundingClientRect().top).toBeCloseTo(header.getBoundingClientRect().bottom, 0);
  ref.current?.scrollToTop();
  expect(scrollY).toBeLessThan(10);
});
