/*
 * Checks the grid by the positions and widths that the browser gives its columns, and by which
 * element a point on the page hits. Most cases are 1200 px wide without gutters, where one twelfth
 * is 100 px and the expected numbers can be read off the spans.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { allByKey, expectAccessible } from '../../testing.ts';
import { Grid, type GridColumn } from './Grid.tsx';

/** Draws the columns in a grid of this width and says where each begins and how wide it is. */
async function layOut(width: number, gridDefinition: GridColumn[], children: React.ReactNode) {
  const { container } = await render(
    <div style={{ width }}>
      <Grid disableGutters gridDefinition={gridDefinition}>
        {children}
      </Grid>
    </div>,
  );
  // Positions count from the box around the grid, so the page's own margins don't matter.
  const left = container.firstElementChild?.getBoundingClientRect().left ?? 0;
  await expectAccessible(container);
  return allByKey(container, 'grid-column').map((column) => {
    const box = column.getBoundingClientRect();
    return [Math.round(box.left - left), Math.round(box.width)];
  });
}

// An offset of 2 starts the column at 200. In the last two rows 480 px doesn't reach "m": without
// a default the column takes the full width, and with a default of 3 it takes 120.
test.each<[number, GridColumn, number, number]>([
  [1200, { colspan: 3 }, 0, 300],
  [1200, { colspan: 3, offset: 2 }, 200, 300],
  [1200, { colspan: 3, offset: 12 }, 0, 300],
  [1200, { colspan: 3, push: 4 }, 400, 300],
  [1200, { colspan: 3, push: { default: 4, m: 0 } }, 0, 300],
  [960, { colspan: { default: 12, xs: 6 } }, 0, 480],
  [480, { colspan: { m: 4 } }, 0, 480],
  [480, { colspan: { m: 4, default: 3 } }, 0, 120],
])('at %i px %j begins at %i and is %i wide', async (width, column, left, columnWidth) => {
  expect(await layOut(width, [column], 'Pump 1')).toEqual([[left, columnWidth]]);
});

// The entry with colspan 1 belongs to the child that is left out. "a" is pushed by 400, "b" would
// start at 800 and is pulled back to 0, and "c" has no entry and fills a row.
test('each child has its own entry, also after one that is left out', async () => {
  const columns = await layOut(
    1200,
    [{ colspan: 8, push: 4 }, { colspan: 1 }, { colspan: 4, pull: 8 }],
    [<p key="a">a</p>, false, <p key="b">b</p>, <p key="c">c</p>],
  );
  expect(columns).toEqual([
    [400, 800],
    [0, 400],
    [0, 1200],
  ]);
});

test('what stands beside the grid can be clicked where the grid reaches over it', async () => {
  // The gutters stay on here, unlike in the cases above.
  const { container } = await render(
    <div style={{ width: 300 }}>
      <button type="button">Above</button>
      <Grid gridDefinition={[{ colspan: 12 }]}>
        <button type="button">Inside</button>
      </Grid>
    </div>,
  );
  const texts = [...container.querySelectorAll('button')].map((button) => {
    const { left, bottom } = button.getBoundingClientRect();
    // Takes a point just inside the lower left corner of each button. Each must hit the button
    // itself, so the grid may not cover the one above it, nor lose clicks on its own content.
    return document.elementFromPoint(left + 5, bottom - 2)?.textContent;
  });
  expect(texts).toEqual(['Above', 'Inside']);
});
