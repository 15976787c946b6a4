/*
 * Checks how many columns a layout shows at a given width and where its lines fall. Both helpers
 * render five children in a box of fixed width and read the result from the browser's real layout
 * and computed styles, so the style sheet is tested along with the components.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import type { ColumnLayoutProps } from './ColumnLayout.tsx';
import { ColumnLayout } from './ColumnLayout.tsx';
import { ColumnLayoutCore, type ColumnLayoutCoreProps } from './ColumnLayoutCore.tsx';

/**
 * Five is one more than the largest number of columns, so there is a second row in each case.
 */
const names = ['a', 'b', 'c', 'd', 'e'];

/** Draws five children, after one that is left out, and says how many stand in the first row. */
async function countInRow(width: number, props: ColumnLayoutCoreProps, Layout = ColumnLayoutCore) {
  const { container } = await render(
    <div style={{ width }}>
      <Layout {...props}>
        {false}
        {names.map((name) => (
          <i key={name}>{name}</i>
        ))}
      </Layout>
    </div>,
  );
  // Children of one row share their top edge, so those level with the first child make up the
  // first row.
  const tops = [...container.querySelectorAll('i')].map((it) => it.getBoundingClientRect().top);
  return tops.filter((top) => top === tops[0]).length;
}

// The two rows at 680 px differ only in the gutters, and so do their results. With minColumnWidth,
// 700 px has room for three columns but shows two, while 650 px shows all three that are wanted.
test.each<[number, ColumnLayoutProps, number]>([
  [400, { columns: 3, disableGutters: true }, 1],
  [600, { columns: 3, disableGutters: true }, 2],
  [680, { columns: 3, disableGutters: true }, 2],
  [680, { columns: 3 }, 3],
  [700, { columns: 4 }, 4],
  [700, { columns: 1 }, 1],
  [900, { columns: 4, minColumnWidth: 200 }, 4],
  [700, { columns: 4, minColumnWidth: 200 }, 2],
  [150, { columns: 4, minColumnWidth: 200 }, 1],
  [650, { columns: 3, minColumnWidth: 200 }, 3],
])('at %i px %j shows %i in a row', async (width, props, expected) => {
  expect(await countInRow(width, props, ColumnLayout)).toBe(expected);
});

test('a component around it may decide for how much room it lays out', async () => {
  expect(await countInRow(1000, { columns: 4, __breakpoint: 'xxs' })).toBe(2);
  // The public component drops the internal prop and measures the 1000 px itself, hence four
  // columns again.
  expect(await countInRow(1000, { columns: 4, __breakpoint: 'xxs' }, ColumnLayout)).toBe(4);
});

/** Which sides of the children have lines: "|" before it, "-" above its row. */
async function linesOf(width: number, props: ColumnLayoutProps) {
  const { container } = await render(
    <div style={{ width }}>
      <ColumnLayout {...props}>
        {names.map((name) => (
          <i key={name}>{name}</i>
        ))}
      </ColumnLayout>
    </div>,
  );
  await expectAccessible(container);
  // Looks for the wrapper by a part of its class name, as the kit's class names come from CSS
  // modules.
  const columns = [...container.querySelectorAll('i')].map((it) => it.closest('[class*=column_]'));
  return columns
    .map((column) => {
      if (!column) return '?';
      const above = getComputedStyle(column, '::before');
      // The line above is a pseudo-element, which exists only if it has content, and may still
      // have no width.
      const hasLineAbove = above.content !== 'none' && above.width !== '0px';
      const hasLineBefore = getComputedStyle(column).borderLeftWidth !== '0px';
      return `${hasLineAbove ? '-' : ''}${hasLineBefore ? '|' : ''}${column.textContent}`;
    })
    .join(' ');
}

// At 800 px with three columns, "d" opens the second row: it has a line above but none before it.
// The line above a row is read from its first child only, so "e" has no "-". The "text-grid" row
// shows that its borders setting is ignored.
test.each<[number, ColumnLayoutProps, string]>([
  [800, { columns: 3, borders: 'all' }, 'a |b |c -d |e'],
  [600, { columns: 3, borders: 'all' }, 'a |b -c |d -e'],
  [300, { columns: 3, borders: 'all' }, 'a -b -c -d -e'],
  [800, { columns: 2, borders: 'vertical' }, 'a |b c |d e'],
  [800, { columns: 4, borders: 'horizontal' }, 'a b c d -e'],
  [800, { columns: 4, variant: 'text-grid', borders: 'all' }, 'a |b |c |d e'],
  [800, { columns: 4 }, 'a b c d e'],
])('at %i px %j has the lines %s', async (width, props, lines) => {
  expect(await linesOf(width, props)).toBe(lines);
});
