/*
 * Runs the line chart in a real browser, by keys, pointer, legend and filter, and with new data.
 * The tests compare the popover's rows and the spoken text, and where the drawing matters,
 * attributes of the SVG. Many expectations rest on the fixed size of the plot in `show`, and on
 * the state that the former key press left.
 */
import { StrictMode } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import type { MixedChartSeries } from '../mixed-chart/mixed-series.ts';
import { pointAt, popoverRows, pressAt, pressKeys, spoken } from '../testing.ts';
import { LineChart, type LineChartProps } from './LineChart.tsx';

/**
 * The position of a value is its x: 2, 4, 8 become the points (0, 2), (1, 4) and (2, 8). Every
 * call makes a new record, which the tests with new data depend on.
 */
const line = (title: string, ...values: number[]) =>
  ({ type: 'line', title, data: values.map((y, x) => ({ x, y })) }) as const;
const total = line('Total', 2, 4, 8);
const bearing = line('Bearing', 1, 1, 6);

/** The plot itself is 584 px wide and 200 px high, for 0 to 2 and 0 to 8. */
const show = (props: LineChartProps) =>
  render(
    <StrictMode>
      <div style={{ width: 600 }}>
        <LineChart
          height={200}
          hideFilter
          ariaLabel="Vibration"
          yTickFormatter={() => ''}
          i18nStrings={{ detailPopoverDismissAriaLabel: 'Close', legendAriaLabel: 'Legend' }}
          {...props}
        />
        <button type="button">Next</button>
      </div>
    </StrictMode>,
  );

test('the keys lead to every value, and each is read out', async () => {
  await show({ series: [total, bearing] });
  await userEvent.keyboard('{Tab}');
  expect(spoken()).toBe('Vibration');
  await expectAccessible();

  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(spoken).toBe('0, Total 2,Bearing 1');
  // Down goes from all values at an x to Total, to Bearing and back to all. Left and right keep to
  // the chosen series and wrap at the ends, as from 2 to 0 on Bearing.
  for (const [key, text] of [
    ['ArrowLeft', '2, Total 8,Bearing 6'],
    ['ArrowDown', '2, Total 8'],
    ['ArrowLeft', '1, Total 4'],
    ['ArrowDown', '1, Bearing 1'],
    ['ArrowRight', '2, Bearing 6'],
    ['ArrowRight', '0, Bearing 1'],
    ['ArrowDown', '0, Total 2,Bearing 1'],
    ['ArrowRight', '1, Total 4,Bearing 1'],
  ]) {
    await userEvent.keyboard(`{${key}}`);
    await expect.poll(spoken).toBe(text);
  }
});

// Both lines begin at 2, so their first points lie on one spot, and down must still stop at each.
// Their dates are equal in time but separate objects, so comparing them by identity would split
// the groups.
test('so they do where lines meet, and where each line has dates of its own', async () => {
  const dated = (title: string, ...values: number[]) =>
    ({
      type: 'line',
      title,
      data: values.map((y, day) => ({ x: new Date(2026, 0, 1 + day), y })),
    }) as const;
  // A threshold has no points of its own, yet the keys find it at each of the three dates.
  const alarm = { type: 'threshold', title: 'Alarm', y: 7 } as const;
  await show({
    xScaleType: 'time',
    xTickFormatter: (date: Date) => `${date.getDate()}`,
    series: [dated('Total', 2, 4, 8), dated('Bearing', 2, 1, 6), alarm],
  });
  await pressKeys('{Tab}{ArrowRight}');
  await expect.poll(spoken).toBe('1, Total 2,Bearing 2,Alarm 7');
  for (const [key, text] of [
    ['ArrowDown', '1, Total 2'],
    ['ArrowDown', '1, Bearing 2'],
    ['ArrowDown', '1, Alarm 7'],
    ['ArrowRight', '2, Alarm 7'],
    ['ArrowRight', '3, Alarm 7'],
    ['ArrowRight', '1, Alarm 7'],
  ]) {
    await userEvent.keyboard(`{${key}}`);
    await expect.poll(spoken).toBe(text);
  }
});

// Each rerender brings new records under the same titles, so the place can only be kept by title
// and x.
test('with new data the keys go on from the same place, and begin anew where it is gone', async () => {
  const chart = (...values: number[][]) => (
    <LineChart
      hideFilter
      ariaLabel="Vibration"
      series={['Total', 'Bearing'].map((title, index) => line(title, ...(values[index] ?? [])))}
    />
  );
  const { rerender } = await render(chart([2, 4, 8], [1, 1, 6]));
  await pressKeys('{Tab}{ArrowRight}{ArrowDown}{ArrowRight}');
  await expect.poll(spoken).toBe('1, Total 4');
  // The longer labels of the values leave less room for the plot.
  await rerender(chart([3, 50_000, 9, 4], [1, 2, 6, 3]));
  // Still x = 1 on Total, now with the new value.
  await expect.poll(spoken).toBe('1, Total 50000');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(spoken).toBe('2, Total 9');

  await userEvent.keyboard('{Enter}');
  const dismiss = document.querySelector('[role="dialog"] button');
  // Pinning moves the focus to the dismiss button, which is kept here to compare it later.
  expect(document.activeElement).toBe(dismiss);
  await rerender(chart([2, 4, 8], [1, 1, 6]));
  await expect.poll(popoverRows).toEqual(['2', 'Total 8']);
  // The very same element shows that the popover was updated and not built anew, which would have
  // lost the focus.
  expect(document.activeElement).toBe(dismiss);

  // Now x = 2 is gone: the popover closes, the chart's name is read out again, and the next arrow
  // starts at the first x.
  await rerender(chart([2, 4], [1, 1]));
  await expect.poll(popoverRows).toEqual([]);
  expect(spoken()).toBe('Vibration');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(spoken).toBe('0, Total 2,Bearing 1');
});

test('a pinned popover takes the focus and gives it back', async () => {
  // The link in the footer gives the popover a second tab stop after the dismiss button.
  await show({ series: [total], detailPopoverFooter: (x) => <a href="#/">More of {`${x}`}</a> });
  await pressKeys('{Tab}{ArrowRight}');
  await expect.poll(spoken).toBe('0, Total 2');
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('button', { name: 'Close' })).toHaveFocus();
  await expectAccessible();
  await userEvent.keyboard('{Tab}');
  await expect.element(page.getByRole('link', { name: 'More of 0' })).toHaveFocus();
  await userEvent.keyboard('{Escape}');
  // Escape returns the focus to the point that was pinned, not to the start of the chart.
  await expect.poll(spoken).toBe('0, Total 2');
  await expect.poll(popoverRows).toEqual([]);
});

test('the pointer means a point when it is near, else all values there', async () => {
  const onHighlightChange = vi.fn();
  await show({ series: [total, bearing], onHighlightChange });
  // Total's middle point is at (292, 100): x = 1 is half of 584, and 4 is half of 8. The pointer
  // is 4 and 5 px off, about 6.4 px away, which is near enough.
  await pointAt(292 - 4, 100 - 5);
  await expect.poll(popoverRows).toEqual(['1', 'Total 4']);
  expect(onHighlightChange.mock.lastCall?.[0].detail).toEqual({ highlightedSeries: total });
  // Now 4 and 7 px off, about 8.1 px away, and so no longer near: all values at x = 1 show.
  await pointAt(292 - 4, 100 - 7);
  await expect.poll(popoverRows).toEqual(['1', 'Total 4', 'Bearing 1']);

  await userEvent.keyboard('{Escape}');
  await expect.poll(popoverRows).toEqual([]);
  // Leaves time for a focus that comes late; closing a popover that was merely hovered must not
  // move the focus into the chart.
  await new Promise((done) => setTimeout(done, 50));
  expect(document.activeElement).toBe(document.body);

  // After two presses on the same place the popover must be pinned: pointing at x = 20, which is
  // closest to 0, then changes nothing.
  await pressAt(292 - 4, 100 - 7);
  await pressAt(292 - 4, 100 - 7);
  await pointAt(20, 20);
  expect(popoverRows()).toEqual(['1', 'Total 4', 'Bearing 1']);
  // Only a click outside the chart closes it.
  await userEvent.click(page.getByRole('button', { name: 'Next' }));
  await expect.poll(popoverRows).toEqual([]);
});

test('pinned values stay when the width changes, and beside their place', async () => {
  await show({ series: [total, bearing] });
  // Far above both points, so that the popover holds all values at x = 1.
  await pointAt(290, 20);
  await pressAt(290, 20);
  const close = page.getByRole('button', { name: 'Close' });
  await expect.element(close).toHaveFocus();
  const place = document.querySelector<HTMLElement>('[style*="600px"]');
  // The plot is 16 px narrower than its container, so 316 px leave 300, and x = 1 moves from 292
  // to 150.
  if (place) place.style.width = '316px';
  // The gap from the marker to the left edge of the popover; positive while the popover stands to
  // the right of it.
  const distance = () => {
    const marker = byKey(document.body, 'vertical-marker')?.getBoundingClientRect();
    const dialog = page.getByRole('dialog').element().getBoundingClientRect();
    return dialog.left - (marker?.right ?? 0);
  };
  await expect.poll(() => byKey(document.body, 'vertical-marker')?.getAttribute('x1')).toBe('150');
  await expect.poll(distance).toBeLessThan(30);
  expect(distance()).toBeGreaterThan(0);
  expect(popoverRows()).toEqual(['1', 'Total 4', 'Bearing 1']);
  await expect.element(close).toHaveFocus();
});

test('a value beyond the axis is marked at the edge of the plot', async () => {
  await show({ series: [total], yDomain: [0, 5] });
  // The first arrow goes to x = 0, the second wraps round to the last value, 8.
  await pressKeys('{Tab}{ArrowRight}{ArrowLeft}');
  await expect.poll(spoken).toBe('2, Total 8');
  // On an axis that ends at 5, the value 8 would lie at 200 - 8 / 5 * 200 = -120, outside the
  // plot; the mark is held at 0, the top edge.
  expect(byKey(document.body, 'highlighted-point')?.getAttribute('cy')).toBe('0');
});

test('the legend is one tab stop, and its highlight ends outside the chart', async () => {
  const onHighlightChange = vi.fn();
  await show({ series: [total, bearing], onHighlightChange });
  const highlighted = () => onHighlightChange.mock.lastCall?.[0].detail.highlightedSeries;
  // The first Tab reaches the plot, the second the legend, where the focus alone highlights the
  // first series.
  await userEvent.keyboard('{Tab}{Tab}');
  expect(highlighted()).toBe(total);
  await userEvent.keyboard('{ArrowLeft}');
  // Left of the first of two buttons is the last.
  expect(highlighted()).toBe(bearing);
  await userEvent.keyboard('{ArrowRight}{Shift>}{Tab}{/Shift}');
  // Going back into the plot keeps the highlight, though the focus has left the legend.
  expect(highlighted()).toBe(total);
  // Through the legend once more and out to the button behind the chart, which ends it.
  await userEvent.keyboard('{Tab}{Tab}');
  await expect.element(page.getByRole('button', { name: 'Next' })).toHaveFocus();
  expect(highlighted()).toBe(null);
});

test('the filter hides series and leaves colours and axes as they are', async () => {
  const strings = { filterLabel: 'Show', filterPlaceholder: 'Choose' };
  await show({
    series: [total, bearing],
    hideFilter: false,
    i18nStrings: strings,
    noMatch: 'None',
  });
  const paths = () =>
    allByKey(document.body, 'series__line').map((it) => [
      it.getAttribute('stroke'),
      it.getAttribute('d'),
    ]);
  // Bearing's line as drawn beside Total. Were the axis fitted to the visible series, it would end
  // at 6 instead of 8 once Total is hidden, and the path would differ.
  const [, second] = paths();
  const toggle = async (name: string) => {
    await userEvent.click(page.getByRole('button', { name: 'Show' }));
    await userEvent.click(page.getByRole('option', { name }));
    // Closes the list, so that the next call opens it with its click.
    await userEvent.keyboard('{Escape}');
  };
  await toggle('Total');
  expect(paths()).toEqual([second]);
  // With both series hidden there are data but none to see, which calls for `noMatch` and not
  // `empty`.
  await toggle('Bearing');
  await expect.element(page.getByText('None')).toBeVisible();
  await toggle('Bearing');
  expect(paths()).toEqual([second]);
});

test('the filter stays with new data', async () => {
  const strings = { filterLabel: 'Show' };
  const chart = (...series: LineChartProps['series'] & object) => (
    <LineChart {...{ series }} i18nStrings={strings} />
  );
  const { rerender } = await render(chart(total, bearing));
  await userEvent.click(page.getByRole('button', { name: 'Show' }));
  await userEvent.click(page.getByRole('option', { name: 'Total' }));
  await userEvent.keyboard('{Escape}');
  // New records in reverse order: neither identity nor position can tell that Total was hidden,
  // only its title.
  await rerender(chart(line('Bearing', 1, 2), line('Total', 2, 3)));
  const legend = () => page.getByRole('toolbar').getByRole('button').elements();
  expect(legend().map((it) => it.textContent)).toEqual(['Bearing']);
});

// The texts given in excess test which one wins: loading comes before `empty`, and a chart without
// any data shows `empty`, not `noMatch`.
test.each<[string, LineChartProps, string]>([
  ['loading', { statusType: 'loading', loadingText: 'Wait', empty: 'Nothing' }, 'Wait'],
  ['failed', { statusType: 'error', errorText: 'Failed', recoveryText: 'Again' }, 'Failed'],
  ['empty', { empty: 'Nothing', noMatch: 'No match' }, 'Nothing'],
])('a chart that is %s says so in place of the plot', async (_, props, text) => {
  const screen = await show(props);
  await expect.element(screen.getByText(text)).toBeVisible();
  expect(screen.getByRole('toolbar').query()).toBeNull();
  // Even the failed chart has no link, because a recovery text without a handler shows none.
  expect(screen.getByText('Again').query()).toBeNull();
});

test('a failed chart can be loaded again', async () => {
  const onRecoveryClick = vi.fn();
  const texts = { errorText: 'Failed', recoveryText: 'Again' };
  // With the handler given, the link appears.
  await show({ statusType: 'error', ...texts, onRecoveryClick });
  await userEvent.click(page.getByText('Again'));
  expect(onRecoveryClick).toHaveBeenCalledOnce();
});

test('what the chart cannot draw leaves a gap', async () => {
  // The two gaps leave the pieces 1 to 2, 4 alone, and 6 to 7.
  const series: MixedChartSeries[] = [line('Total', 1, 2, Number.NaN, 4, Number.NaN, 6, 7)];
  await show({ series: series as LineChartProps['series'] });
  const [path] = allByKey(document.body, 'series__line');
  // Each piece starts with a move of its own, hence three.
  expect(path?.getAttribute('d')?.match(/M/g)).toHaveLength(3);
  // A line of one point has no length and could not be seen, so the lone 4 is drawn as a dot.
  expect(allByKey(document.body, 'series__dot')).toHaveLength(1);
});
