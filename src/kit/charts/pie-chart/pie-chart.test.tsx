/*
 * Drives the whole chart in a real browser with keys and pointer, and checks what is spoken, what
 * the popover shows and which segment is reported as highlighted. The pointer tests aim at fixed
 * coordinates, so they depend on the width of the wrapper and on the order of the data.
 */
import { StrictMode } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { pointAt, popoverRows, pressAt, spoken } from '../testing.ts';
import { PieChart, type PieChartProps } from './PieChart.tsx';

/**
 * With alarm it adds up to 8, which gives the shares of 75% and 25% below.
 */
const healthy = { title: 'Healthy', value: 6 };
const alarm = { title: 'Alarm', value: 2 };
/**
 * Below 0, so it gets no arc and does not count towards the shares.
 */
const repaired = { title: 'Repaired', value: -4 };

/**
 * The props come last, so a test can override any of the defaults. A fixed width keeps the pie
 * where the pointer tests expect it.
 */
const chart = (props: PieChartProps) => (
  <StrictMode>
    <div style={{ width: 600 }}>
      <PieChart
        hideFilter
        ariaLabel="States"
        i18nStrings={{
          detailsValue: 'Positions',
          detailsPercentage: 'Share',
          detailPopoverDismissAriaLabel: 'Close',
        }}
        {...props}
      />
      <button type="button">Next</button>
    </div>
  </StrictMode>
);
const show = (props: PieChartProps) => render(chart(props));

test('the keys go round the segments that are drawn', async () => {
  await show({ data: [repaired, healthy, alarm] });
  await expectAccessible();
  await userEvent.keyboard('{Tab}{ArrowRight}');
  // Polled, because the application element takes the focus anew in a timeout after the highlight
  // has changed.
  await expect.poll(spoken).toBe('Healthy (6)');
  expect(popoverRows()).toEqual(['Healthy', 'Positions 6', 'Share 75%']);
  // From the first of two arcs a step back wraps round to the last: (0 - 1 + 2) % 2 = 1.
  await userEvent.keyboard('{ArrowLeft}');
  await expect.poll(spoken).toBe('Alarm (2)');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(spoken).toBe('Healthy (6)');
  // Enter pins the highlighted segment, and the focus goes into its popover.
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  await expect.poll(spoken).toBe('Healthy (6)');
  expect(popoverRows()).toEqual([]);
});

test('the pointer shows a segment, a press pins it, Escape ends both', async () => {
  const onHighlightChange = vi.fn();
  await show({ data: [healthy, alarm], onHighlightChange });
  const highlighted = () => onHighlightChange.mock.lastCall?.[0].detail.highlightedSegment;
  // Healthy takes the first three quarters clockwise from the top, so this point at the lower
  // right is on it; alarm has the upper left.
  await pointAt(340, 190);
  expect(highlighted()).toBe(healthy);
  await pressAt(260, 110);
  await expect.poll(popoverRows).toEqual(['Alarm', 'Positions 2', 'Share 25%']);
  // Over healthy again, but the pinned alarm keeps the highlight.
  await pointAt(250, 215);
  expect(highlighted()).toBe(alarm);
  await userEvent.keyboard('{Escape}{Escape}');
  await expect.poll(popoverRows).toEqual([]);
  expect(highlighted()).toBe(null);
});

test('a pinned segment stays with new data, and lets the pointer go when it is gone', async () => {
  const screen = await show({ data: [healthy, alarm] });
  await pressAt(260, 110);
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  // The copies are new objects in another order, so the pinned segment can be found by its title
  // but not by identity. Both values are now 6, hence 50%.
  await screen.rerender(chart({ data: [{ ...alarm, value: 6 }, { ...healthy }] }));
  await expect.poll(popoverRows).toEqual(['Alarm', 'Positions 6', 'Share 50%']);
  await screen.rerender(chart({ data: [{ ...healthy }] }));
  await expect.poll(popoverRows).toEqual([]);
  expect(spoken()).toBe('States');
  // Healthy now fills the circle, so the pointer has to leave it before it can enter it again.
  await pointAt(10, 10);
  await pointAt(340, 190);
  await expect.poll(popoverRows).toEqual(['Healthy', 'Positions 6', 'Share 100%']);
});

test('Escape that closes nothing leaves the next segment to the pointer', async () => {
  await show({ data: [healthy, alarm] });
  // No popover is open, so this Escape must not make the chart ignore the next entry of the
  // pointer.
  await userEvent.keyboard('{Escape}');
  await pointAt(340, 190);
  await expect.poll(popoverRows).toEqual(['Healthy', 'Positions 6', 'Share 75%']);
});

test.each([
  ['small', ['71']],
  ['medium', ['71', 'positions']],
] as const)('a %s donut has room for %j', async (size, texts) => {
  // Both texts are given for either size, so the small donut has to leave the description out by
  // itself.
  const metric = { innerMetricValue: '71', innerMetricDescription: 'positions' };
  await show({ data: [healthy], variant: 'donut', size, ...metric });
  const inner = byKey(document.body, 'inner-content');
  expect([...(inner?.children ?? [])].map((it) => it.textContent)).toEqual(texts);
});

test('labels are cut where the chart ends', async () => {
  const title = 'Needs maintenance as soon as the plant stands still in summer';
  await show({ data: [healthy, { title, value: 7 }], size: 'large' });
  const cut = allByKey(document.body, 'label-text').map((it) => it.textContent);
  // The short title stays whole, while the long one keeps its beginning and ends in an ellipsis.
  expect(cut).toEqual(['Healthy', expect.stringMatching(/^Needs .+…$/)]);
});

test('without anything above 0 it says so, and keeps the legend', async () => {
  // The sole value is -4, so there is no arc to draw, though the datum still has its legend entry.
  const screen = await show({ data: [repaired], empty: 'Nothing to compare' });
  await expect.element(screen.getByText('Nothing to compare')).toBeVisible();
  await expect.element(screen.getByRole('button', { name: 'Repaired' })).toBeVisible();
});
