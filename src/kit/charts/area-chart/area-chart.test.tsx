/*
 * Runs the whole chart in a browser and checks what a user gets from it: the spoken text, the
 * popover's rows, the focus and the owner's callbacks. Small series with known sums are rendered
 * through one helper, then driven by keys, presses and new props. Steps within a test build on
 * each other, since each one goes on from the highlight or pin that the last one left. Results
 * that arrive after a render or a throttled move are polled.
 */
import { StrictMode } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { pointAt, popoverRows, pressAt, spoken } from '../testing.ts';
import { AreaChart, type AreaChartProps } from './AreaChart.tsx';

/**
 * The position of a value is its x: 0.1 and 2 become the points (0, 0.1) and (1, 2).
 */
const area = (title: string, ...values: number[]) =>
  ({ type: 'area', title, data: values.map((y, x) => ({ x, y })) }) as const;
const pumps = area('Pumps', 0.1, 2);
const fans = area('Fans', 0.2, 4);
const limit = { type: 'threshold', title: 'Limit', y: 8 } as const;

/**
 * The given props come last, so a test can replace any default set here.
 */
const chart = (props: AreaChartProps) => (
  <StrictMode>
    <div style={{ width: 600 }}>
      <AreaChart
        height={200}
        hideFilter
        yDomain={[0, 8]}
        ariaLabel="Energy"
        i18nStrings={{ detailTotalLabel: 'Total', detailPopoverDismissAriaLabel: 'Close' }}
        {...props}
      />
    </div>
  </StrictMode>
);

// At x 1 the upper edges are 2 for Pumps and 2 + 4 = 6 for Fans, with Limit at 8, which is the
// order that ArrowUp follows. One step past Limit leads back to the whole x, and ArrowDown from
// there starts at the top. The total leaves the threshold out.
test('the keys lead through the points of an x, and from x to x', async () => {
  await render(chart({ series: [pumps, fans, limit] }));
  await userEvent.keyboard('{Tab}{ArrowRight}');
  // In floating point 0.1 + 0.2 is 0.30000000000000004, so this also checks that the total is
  // rounded for display.
  await expect.poll(spoken).toBe('0, Pumps 0.1,Fans 0.2,Limit 8,Total 0.3');
  await expectAccessible();
  for (const [key, text] of [
    ['ArrowUp', 'Pumps 0 0.1, Total 0.3'],
    ['ArrowRight', 'Pumps 1 2, Total 6'],
    ['ArrowUp', 'Fans 1 4, Total 6'],
    ['ArrowUp', 'Limit 1 8, Total 6'],
    ['ArrowUp', '1, Pumps 2,Fans 4,Limit 8,Total 6'],
    ['ArrowDown', 'Limit 1 8, Total 6'],
  ]) {
    await userEvent.keyboard(`{${key}}`);
    await expect.poll(spoken).toBe(text);
  }
  await userEvent.keyboard('{Escape}');
  await expect.poll(popoverRows).toEqual([]);
  // Escape has cleared the place at x 1, so this key starts again instead of moving on.
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(popoverRows).toContain('Limit 8');
});

test('a press pins the values, a second one lets them go', async () => {
  await render(chart({ series: [pumps, fans] }));
  await pressAt(20, 20);
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  const atStart = ['0', 'Pumps 0.1', 'Fans 0.2', 'Total 0.3'];
  expect(popoverRows()).toEqual(atStart);
  // While the values are pinned, moving to the other x must not change them.
  await pointAt(560, 20);
  expect(popoverRows()).toEqual(atStart);
  await pressAt(560, 20);
  // The second press has only released the pin; it takes a move, even of 1 px, to highlight the x
  // under the pointer.
  await pointAt(561, 20);
  await expect.poll(popoverRows).toEqual(['1', 'Pumps 2', 'Fans 4', 'Total 6']);
  await userEvent.keyboard('{Escape}');
  await expect.poll(popoverRows).toEqual([]);
});

test('pinned values stay with new data; where their x is gone, the plot takes the focus', async () => {
  const { rerender } = await render(chart({ series: [pumps, fans] }));
  await userEvent.keyboard('{Tab}{ArrowRight}{ArrowRight}');
  await expect.poll(spoken).toBe('1, Pumps 2,Fans 4,Total 6');
  await userEvent.keyboard('{Enter}');
  const close = page.getByRole('button', { name: 'Close' });
  await expect.element(close).toHaveFocus();
  // The series are new objects, but x 1 still exists, so the pin holds and the rows show the new
  // values, 3 + 1 = 4.
  await rerender(chart({ series: [area('Pumps', 1, 3, 2), area('Fans', 1, 1, 2)] }));
  await expect.poll(popoverRows).toEqual(['1', 'Pumps 3', 'Fans 1', 'Total 4']);
  await expect.element(close).toHaveFocus();
  // With one value each, only x 0 is left and the pinned x 1 has no column.
  await rerender(chart({ series: [area('Pumps', 1), area('Fans', 1)] }));
  await expect.poll(popoverRows).toEqual([]);
  expect(spoken()).toBe('Energy');
});

test('after the pointer the keys work as before', async () => {
  await render(
    <>
      {chart({ series: [pumps, fans], hideLegend: true })}
      <button type="button">Next</button>
    </>,
  );
  // The press pins x 0, and the click on the button outside must clear both the pin and the
  // highlight.
  await pressAt(20, 20);
  await userEvent.click(page.getByRole('button', { name: 'Next' }));
  await expect.poll(popoverRows).toEqual([]);
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  expect(spoken()).toBe('Energy');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(spoken).toBe('0, Pumps 0.1,Fans 0.2,Total 0.3');
});

test('the owner hears which series are left, and which one stands out', async () => {
  const handlers = { onFilterChange: vi.fn(), onHighlightChange: vi.fn() };
  const visibleSeries = [pumps, fans];
  const screen = await render(chart({ series: [pumps, fans], visibleSeries, ...handlers }));
  await userEvent.hover(page.getByRole('button', { name: 'Fans' }));
  expect(handlers.onHighlightChange.mock.lastCall?.[0].detail.highlightedSeries).toBe(fans);
  // The owner still passes Fans as visible although the series is gone, so the chart has to report
  // the shorter list and drop the highlight.
  await screen.rerender(chart({ series: [pumps], visibleSeries, ...handlers }));
  expect(handlers.onFilterChange.mock.lastCall?.[0].detail.visibleSeries).toEqual([pumps]);
  await expect
    .poll(() => handlers.onHighlightChange.mock.lastCall?.[0].detail.highlightedSeries)
    .toBe(null);
});
