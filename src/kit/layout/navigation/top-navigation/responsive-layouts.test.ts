/*
 * Checks the layout rules without a browser, as plain arithmetic over made-up widths. One table
 * fixes the order in which a bar gives things up, the other which of those layouts is picked for a
 * given width. Both turn layouts into short strings, so that a whole list can be compared at a
 * glance.
 */
import { expect, test } from 'vitest';
import { findFittingLayout, listLayouts, type TopNavigationWidths } from './responsive-layouts.ts';
import type { TopNavigationItem } from './TopNavigation.tsx';

const logo = { src: '', alt: '' };
const button = (text?: string, disableUtilityCollapse?: boolean): TopNavigationItem => ({
  ...{ type: 'button', text, disableUtilityCollapse },
});

/** "text" and "search" are hidden, as are the utilities at these positions and the "title". */
const describe = (layouts: ReturnType<typeof listLayouts>) =>
  layouts.map((it) =>
    [
      it.hideUtilityText && 'text',
      it.hideSearch && 'search',
      it.hideUtilities?.join('+'),
      it.hideTitle && 'title',
    ]
      .filter(Boolean)
      .join(' '),
  );

// In the first case "b" at position 1 may not collapse, so the utilities go as 0 and then 0+2.
// Bare icons have no step for text alone, yet their later layouts still say "text", because those
// are built on the state without labels.
test.each<[string, TopNavigationItem[], boolean, boolean, string[]]>([
  [
    'everything',
    [button('a'), button('b', true), button('c')],
    true,
    true,
    ['', 'text', 'text search', 'text search 0', 'text search 0+2', 'text search 0+2 title'],
  ],
  ['icons alone', [button(), button()], false, false, ['', 'text 0', 'text 0+1']],
  ['fixed utilities', [button('a', true)], false, true, ['', 'text', 'text title']],
  ['nothing', [], false, false, ['']],
])('a bar with %s gives up in this order', (_case, utilities, hasSearch, hasLogo, order) => {
  const identity = { href: '', title: 'Home', logo: hasLogo ? logo : undefined };
  expect(describe(listLayouts(identity, hasSearch, utilities))).toEqual(order);
});

/**
 * Everything shown needs 100 + 200 + 10 + 80 + 90 = 480. Without labels it is 380, with the search
 * as a button 210, with both utilities in the menu 190, and without the title 130.
 */
const widths: Omit<TopNavigationWidths, 'availableWidth'> = {
  fullIdentityWidth: 100,
  titleWidth: 60,
  searchSlotWidth: 200,
  searchUtilityWidth: 30,
  utilitiesLeftPadding: 10,
  utilityWithLabelWidths: [80, 90],
  utilityWithoutLabelWidths: [30, 40],
  menuTriggerUtilityWidth: 50,
};

// Each width but the last sits on or just below a limit: 500 leaves exactly 480, and 499 leaves
// 479, one too few. Hiding the first utility alone saves 30 but adds 50 for the menu's button,
// which makes 230, so that step is passed over. At 10 nothing fits and the last layout is taken.
test.each([
  [500, ''],
  [499, 'text'],
  [399, 'text search'],
  // The menu's button takes more room than the first utility gives up.
  [229, 'text search 0+1'],
  [209, 'text search 0+1 title'],
  [10, 'text search 0+1 title'],
])('with %i px, of which 20 stay free, it gives up "%s"', (availableWidth, hidden) => {
  const layouts = listLayouts({ href: '', title: 'Home', logo }, true, [button('a'), button('b')]);
  const index = findFittingLayout(layouts, true, { ...widths, availableWidth });
  expect(describe(layouts)[index]).toBe(hidden);
});
