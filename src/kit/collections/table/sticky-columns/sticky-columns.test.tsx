/*
 * Checks in a laid-out page that a sticky first column and the selection column hold their place
 * when the table scrolls sideways.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { Table } from '../Table.tsx';

/**
 * Four columns of at least 300 px overflow the 800 px around them, which leaves room to scroll by
 * 250.
 */
const columnDefinitions = ['One', 'Two', 'Three', 'Four'].map((header) => ({
  id: header,
  header,
  minWidth: 300,
  cell: (item: number) => `${header} ${item}`,
}));

test('the first columns stay with the selection, also after rows have gone', async () => {
  const table = (items: number[]) => (
    <div style={{ width: 800 }}>
      <Table {...{ items, columnDefinitions }} selectionType="multi" stickyColumns={{ first: 1 }} />
    </div>
  );
  const screen = await render(table([1, 2, 3]));
  const leftOf = (text: string) => screen.getByText(text).element().getBoundingClientRect().left;
  const [first, second] = [leftOf('One 1'), leftOf('Two 1')];
  await screen.rerender(table([1]));
  screen.getByRole('region').element().scrollLeft = 250;
  // Polled, since the scrolled position may not show at once.
  await expect.poll(() => leftOf('Two 1')).toBe(second - 250);
  expect(leftOf('One 1')).toBe(first);
  // Index 0 is the checkbox in the heading, 1 that of the remaining row.
  expect(screen.getByRole('checkbox').nth(1).element().getBoundingClientRect().left).toBeLessThan(
    first,
  );
});
