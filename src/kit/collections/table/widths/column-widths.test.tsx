/*
 * Checks in a real browser how columns are resized by pointer and by keyboard. Each test renders a
 * table of known width, moves an edge, and compares two things: the widths of the headings as
 * drawn, and the widths told to the owner. These differ for the last column, which is stretched
 * over the room left while its own width stays at 120.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../../testing.ts';
import type { ColumnDefinition } from '../columns.ts';
import { Table, type TableProps } from '../Table.tsx';

const items = ['Pump 1', 'Pump 2'];

/**
 * Only Name has a least width of its own; the others fall back to 120. Hidden and State have no
 * width, so both count as 120 in reports.
 */
const columnDefinitions: ColumnDefinition<string>[] = [
  { id: 'name', header: 'Name', width: 200, minWidth: 150, cell: (it) => it },
  { id: 'site', header: 'Site', width: 300, cell: () => 'Lyon' },
  { id: 'hidden', header: 'Hidden', cell: () => '' },
  { id: 'state', header: 'State', cell: () => 'Online' },
];

/**
 * At 1000 px the columns leave room over: 200 + 300 + 120 is 620, and State is drawn 500 wide
 * instead of 120.
 */
async function renderTable(props: Partial<TableProps<string>> = {}, placeWidth = 1000) {
  const onColumnWidthsChange = vi.fn();
  const screen = await render(
    <div style={{ width: placeWidth }}>
      <Table
        {...{ items, columnDefinitions, onColumnWidthsChange }}
        visibleColumns={['name', 'site', 'state']}
        ariaLabels={{ tableLabel: 'Pumps', resizerRoleDescription: 'column edge' }}
        resizableColumns
        {...props}
      />
    </div>,
  );
  const heading = (name: string) => screen.getByRole('columnheader', { name }).element();
  return {
    ...screen,
    edge: (name: string) => screen.getByRole('button', { name }),
    widths: () => ['Name', 'Site', 'State'].map((it) => heading(it).getBoundingClientRect().width),
    // One list of widths for each event, in the order of `columnDefinitions`, with the column that
    // isn't shown included.
    reported: () => onColumnWidthsChange.mock.calls.map(([event]) => event.detail.widths),
  };
}

/** Presses the edge and takes it along by so many px each time. The result lets go, there or elsewhere. */
function drag(edge: Element, ...distances: number[]) {
  const box = edge.getBoundingClientRect();
  // All distances count from this first point, not from one another: 50 and then 80 ends 80 px
  // away, not 130.
  const [x, clientY] = [box.left + box.width / 2, box.top + 5];
  const point = (clientX: number) => ({ clientX, clientY, bubbles: true, cancelable: true });
  edge.dispatchEvent(new PointerEvent('pointerdown', point(x)));
  for (const distance of distances) {
    // Moves go to the document, because that is where a hold listens once the edge is pressed.
    document.dispatchEvent(new PointerEvent('pointermove', point(x + distance)));
  }
  // Without an argument the pointer is released where it last was; another distance makes the
  // release itself a last step.
  return (last = distances.at(-1) ?? 0) =>
    document.dispatchEvent(new PointerEvent('pointerup', point(x + last)));
}

// Name starts at 200. Drawn by -120 it would be 80 and stops at its least, 150. Coming back to 10
// gives 210, not 160, since the pointer's place counts and not the width that was held back.
test.each([
  [[50, 80], 280],
  [[-20], 180],
  [[-120], 150],
  [[-120, 10], 210],
])('an edge that is drawn by %j px makes the column %i px wide', async (distances, width) => {
  const { edge, widths, reported } = await renderTable();
  const release = drag(edge('Name').element(), ...distances);
  // State takes what is left of 1000: with Name at 280 it is drawn 420 wide.
  expect(widths()).toEqual([width, 300, 700 - width]);
  expect(reported()).toEqual([]);
  release();
  expect(reported()).toEqual([[width, 300, 120, 120]]);
});

test('an edge stays where it is when it is only pressed, and where it is let go', async () => {
  const { edge, widths, reported } = await renderTable();
  drag(edge('Site').element())();
  expect(widths()).toEqual([200, 300, 500]);
  expect(reported()).toEqual([]);
  // The last move says 10 but the release says 40, so Site ends at 300 + 40.
  drag(edge('Site').element(), 10)(40);
  expect(widths()).toEqual([200, 340, 460]);
  expect(reported()).toEqual([[200, 340, 120, 120]]);
});

// At 620 px the columns just fit. Site's edge is near 500, so a pointer 400 px further on is
// outside, and the column grows by 5 px at a time.
test('held beyond the edge of what is shown, a column grows until the pointer comes back', async () => {
  const { edge, widths, getByRole } = await renderTable({}, 620);
  const release = drag(edge('Site').element(), 400);
  await expect.poll(() => widths()[1]).toBeGreaterThan(400);
  expect(getByRole('region').element().scrollLeft).toBeGreaterThan(0);
  release();
  const [, width] = widths();
  // Long enough for several more steps of growth, had the release left the timer running.
  await new Promise((done) => setTimeout(done, 50));
  expect(widths()[1]).toBe(width);
});

test('by keyboard an edge is taken hold of, moved and let go', async () => {
  const { edge, widths, reported, container } = await renderTable();
  (edge('Name').element() as HTMLElement).focus();
  // The first arrow comes before Enter and must do nothing. The four later ones make 200 + 30 - 10
  // = 220.
  await userEvent.keyboard('{ArrowRight}{Enter>4/}');
  const separator = container.querySelector('[role="separator"]');
  await expect.element(separator as HTMLElement).toHaveFocus();
  await expectAccessible(container);
  await userEvent.keyboard('{ArrowRight}{ArrowRight}{ArrowRight}{ArrowLeft}');
  expect(separator?.getAttribute('aria-valuetext')).toBe('220');
  await userEvent.keyboard('{Escape}');
  await expect.element(edge('Name')).toHaveFocus();
  expect(widths()[0]).toBe(220);
  // Escape keeps the width and reports it, once for the whole hold and not for each step.
  expect(reported()).toEqual([[220, 300, 120, 120]]);
});

test('a column that is shown later has its own width, and the others keep theirs', async () => {
  const { edge, rerender, getByRole, widths } = await renderTable();
  drag(edge('Name').element(), 40)();
  await rerender(
    <div style={{ width: 1000 }}>
      <Table {...{ items, columnDefinitions }} resizableColumns />
    </div>,
  );
  const hidden = getByRole('columnheader', { name: 'Hidden' }).element();
  expect(hidden.getBoundingClientRect().width).toBe(120);
  // Name keeps the 240 it was drawn to, though its definition still says 200. Hidden comes in at
  // 120, which leaves State 340.
  expect(widths()).toEqual([240, 300, 340]);
});
