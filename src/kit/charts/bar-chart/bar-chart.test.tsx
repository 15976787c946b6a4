/*
 * Runs the bar chart in a real browser and checks what a user gets from it by pointer and by keys.
 * The tests render a chart, move the pointer or press keys, and then poll the popover's rows or
 * the spoken text, since both may lag behind the input. Key presses build on one another within a
 * test, so their order matters.
 */
import { StrictMode } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, expectAccessible } from '../../testing.ts';
import { MixedLineBarChart } from '../mixed-chart/MixedLineBarChart.tsx';
import { pointAt, popoverRows, pressKeys, spoken } from '../testing.ts';
import { BarChart, type BarChartProps } from './BarChart.tsx';

/**
 * Only three letters are there: the values 12, 4, 3 get the x A, B, C, and a fourth would get an
 * empty one.
 */
const at = (values: number[]) => values.map((y, index) => ({ x: 'ABC'.charAt(index), y }));
const north = { type: 'bar', title: 'North', data: at([12, 4, 3]) } as const;
/**
 * One value short on purpose: C has a bar of North alone.
 */
const south = { type: 'bar', title: 'South', data: at([7, 2]) } as const;

const show = (props: BarChartProps) =>
  render(
    <StrictMode>
      <div style={{ width: 600 }}>
        <BarChart height={200} hideFilter ariaLabel="Alarms" yTickFormatter={() => ''} {...props} />
      </div>
    </StrictMode>,
  );

/**
 * In the order of the document, series by series: three bars of North, then two of South.
 */
const dimmedBars = () =>
  allByKey(document.body, 'series__rect').map((it) => it.matches('[class*=series--dimmed]'));

test('the pointer over a bar highlights all that stands there', async () => {
  await show({ series: [north, south, { type: 'threshold', title: 'Limit', y: 10 }] });
  // Three categories share a plot of less than 600 px, so x = 60 lies in the first, A.
  await pointAt(60, 190);
  await expect.poll(popoverRows).toEqual(['A', 'North 12', 'South 7', 'Limit 10']);
  // Only the bars at A stay bright, the first of North and the first of South.
  expect(dimmedBars()).toEqual([false, true, true, false, true]);
});

test.each([false, true])('the keys go round the groups of bars (horizontal: %s)', async (is) => {
  await show({ series: [north, south], horizontalBars: is });
  await pressKeys('{Tab}{ArrowRight}');
  await expect.poll(spoken).toBe('A, North 12,South 7');
  await expectAccessible();
  // A step to the left of A wraps round to C, where South has nothing to read out.
  for (const [key, text] of [
    ['ArrowLeft', 'C, North 3'],
    ['ArrowLeft', 'B, North 4,South 2'],
    ['ArrowRight', 'C, North 3'],
    ['ArrowRight', 'A, North 12,South 7'],
  ]) {
    await userEvent.keyboard(`{${key}}`);
    await expect.poll(spoken).toBe(text);
  }
});

test('pinned values stay with their category when another one comes before it', async () => {
  const chart = (days: string) => {
    // The value is the length of the name, so Tues has 4. Kept by position instead of by category,
    // the popover would turn to Mon with 3.
    const data = days.split(' ').map((x) => ({ x, y: x.length }));
    return <BarChart hideFilter series={[{ type: 'bar', title: 'Alarms', data }]} />;
  };
  const { rerender } = await render(chart('Mon Tues Wed'));
  await pressKeys('{Tab}{ArrowRight}{ArrowRight}');
  await expect.poll(spoken).toBe('Tues, Alarms 4');
  await userEvent.keyboard('{Enter}');
  await rerender(chart('Sunday Mon Tues Wed'));
  await expect.poll(popoverRows).toEqual(['Tues', 'Alarms 4']);
  // The focus must survive the new data inside the pinned popover.
  expect(document.activeElement?.closest('[role="dialog"]')).toBeTruthy();
});

test('a series that is hidden takes its popover along', async () => {
  const west = { type: 'bar', title: 'West', data: [{ x: 'D', y: 1 }] } as const;
  const chart = (...visibleSeries: BarChartProps['series'] & object) => (
    <BarChart
      {...{ visibleSeries }}
      ariaLabel="Alarms"
      series={[north, west]}
      onFilterChange={() => {}}
    />
  );
  const { rerender } = await render(chart(north, west));
  // The filter shows here and is a tab stop before the plot. The arrows then go to A and back
  // round the end to D, the one category of West.
  await pressKeys('{Tab}{Tab}{ArrowRight}{ArrowLeft}');
  await expect.poll(spoken).toBe('D, West 1');
  await userEvent.keyboard('{Enter}');
  await rerender(chart(north));
  await expect.poll(popoverRows).toEqual([]);
  // With its category gone, the chart is back to reading out its own name.
  expect(spoken()).toBe('Alarms');
});

test('beside a line the bars can be reached all the same', async () => {
  const load = { type: 'line', title: 'Load', data: at([1, 2, 3]) } as const;
  await render(<MixedLineBarChart xScaleType="categorical" hideFilter series={[load, south]} />);
  await pressKeys('{Tab}{ArrowRight}');
  await expect.poll(spoken).toBe('A, Load 1,South 7');
  await userEvent.keyboard('{ArrowRight}');
  await expect.poll(spoken).toBe('B, Load 2,South 2');
});

test('300 bars have a width that can be seen', async () => {
  // 300 bars in less than 600 px leave under 2 px for each category, gap included.
  const data = Array.from({ length: 300 }, (_, x) => ({ x, y: 5 }));
  await show({ series: [{ type: 'bar', title: 'Load', data }] });
  const widths = allByKey(document.body, 'series__rect').map((it) => it.getAttribute('width'));
  // A set of one shows that all bars have the same width.
  expect(new Set(widths)).toEqual(new Set(['1']));
});
