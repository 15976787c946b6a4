/*
 * Checks dropdowns by the pixels they end up at, so the tests need a browser with real layout,
 * focus and scrolling. The placement tests put a trigger at a known spot, let the panel open
 * around content of a known size and compare its edges or its height limit with numbers worked out
 * by hand. Those numbers hold for a window of 1400 x 900 px unless a test sets another. The rest
 * covers focus, clicks outside, and how a list scrolls, asks for more and reports the pointer.
 */
import type { CSSProperties } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey } from '../../testing.ts';
import { AnchoredDropdown, type AnchoredDropdownProps } from './AnchoredDropdown.tsx';
import { OptionListBox } from './OptionListBox.tsx';

/**
 * The size of the content in px. The panel comes out 2 px wider: content of 300 px gives the 302
 * px between 399 and 701 in the centred case.
 */
interface Size {
  width: number;
  height: number;
}

/** An open panel of the given size, below a trigger of 100 x 30 px somewhere in the window. */
const opened = (place: CSSProperties, size: Size, props: Partial<AnchoredDropdownProps> = {}) => (
  <div style={{ position: 'absolute', width: 100, ...place }}>
    <AnchoredDropdown
      open
      stretchWidth={false}
      trigger={<button type="button" style={{ display: 'block', width: 100, height: 30 }} />}
      {...props}
    >
      <div style={{ ...size, flex: 'none' }} />
    </AnchoredDropdown>
  </div>
);

/**
 * Searches the whole body, because a panel that opens over everything isn't inside the rendered
 * container.
 */
function panelElement(): HTMLElement {
  const panel = byKey(document.body, 'dropdown');
  if (!panel) throw new Error('There is no panel');
  return panel;
}

/**
 * The limit as written into the inline style, which includes the extra pixel for a panel with an
 * upper line of its own.
 */
const maxHeight = () => byKey(panelElement(), 'dropdown-content')?.style.maxHeight;

// Two tests shrink the window; without this the later ones would measure against the wrong edges.
afterEach(() => page.viewport(1400, 900));

// The room on a side is what lies between trigger and window edge, less a margin of 50 px. At left
// 1200 there are 1400 - 1200 - 50 = 150 px to the right, too few for 302, so the panel ends at the
// trigger's right edge, 1300. At left 800 neither 550 nor 850 px hold 1002, so it takes the wider
// side and shrinks to 850, from 50 to 900. Centred, it overhangs by (302 - 100) / 2 = 101 px on
// both sides. A panel moved into the window stops 20 px before its edge, at 1380.
test.each<[string, CSSProperties, Size, Partial<AnchoredDropdownProps>, object]>([
  ['below', { left: 100, top: 100 }, { width: 300, height: 200 }, {}, { left: 100, top: 130 }],
  ['above', { left: 100, top: 770 }, { width: 300, height: 300 }, {}, { left: 100, bottom: 770 }],
  [
    'to the left',
    { left: 1200, top: 100 },
    { width: 300, height: 99 },
    {},
    { right: 1300, top: 130 },
  ],
  [
    'in the middle',
    { left: 500, top: 100 },
    { width: 300, height: 99 },
    { preferCenter: true },
    { left: 399, right: 701 },
  ],
  [
    'at the left when the middle has no room',
    { left: 80, top: 100 },
    { width: 300, height: 99 },
    { preferCenter: true },
    { left: 80 },
  ],
  [
    'on the wider side',
    { left: 800, top: 100 },
    { width: 1000, height: 99 },
    {},
    { left: 50, right: 900 },
  ],
  [
    'moved into the window',
    { left: 600, top: 100 },
    { width: 1000, height: 99 },
    { stretchWidth: true, stretchToTriggerWidth: false, scrollable: false },
    { right: 1380, top: 130 },
  ],
  [
    'over everything, moved into the window',
    { left: 600, top: 100 },
    { width: 1000, height: 99 },
    { stretchWidth: true, scrollable: false, expandToViewport: true },
    { right: 1380, top: 130 },
  ],
  [
    'over its trigger, to be seen whole',
    { left: 100, top: 400 },
    { width: 300, height: 600 },
    { stretchHeight: true },
    { left: 100, bottom: 900 },
  ],
  [
    'over its trigger from above',
    { left: 100, top: 500 },
    { width: 300, height: 600 },
    { stretchHeight: true },
    { left: 100, top: 0 },
  ],
  [
    'over everything, above',
    { left: 100, top: 770 },
    { width: 300, height: 300 },
    { expandToViewport: true },
    { left: 100, bottom: 770 },
  ],
  [
    'over everything, to the left',
    { left: 1200, top: 100 },
    { width: 300, height: 99 },
    { expandToViewport: true },
    { right: 1300, top: 130 },
  ],
])('a panel opens %s', async (_, place, size, props, edges) => {
  await render(opened(place, size, props));
  expect(panelElement().getBoundingClientRect()).toMatchObject(edges);
});

// The room is 750 px to the right and 650 to the left, of which 1260 are usable: 750 - 20 + 650 -
// 100 - 20. A panel of 1252 px still fits by being moved; one of 1392 is cut to 1260 and lies from
// 70 to 1330.
test('only what is wider than the window gets narrower, and its owner hears of it', async () => {
  const onCut = vi.fn();
  const wide = (width: number) =>
    opened({ left: 600, top: 100 }, { width, height: 99 }, { scrollable: false, onCut });
  const screen = await render(wide(1250));
  expect(onCut).not.toHaveBeenCalled();
  // Otherwise both panels would be on the page at once, and the measurement below could pick the
  // first.
  await screen.unmount();
  await render(wide(1390));
  expect(onCut).toHaveBeenCalledOnce();
  const { left, right } = panelElement().getBoundingClientRect();
  expect([left, right]).toEqual([70, 1330]);
});

// On the phone the margin is 19 px: 900 - 130 - 19 = 751 px hold 24 rows, and 24 * 31 + 16 + 1 =
// 761. With `stretchHeight` the trigger's own height counts too: 100 + 30 + 770 = 900.
test.each<[string, number, Partial<AnchoredDropdownProps>, string]>([
  // 900 - 130 - 50 = 720 px are 23 rows of 31 px; 16 px are around them, and 1 px is the upper line.
  ['whole rows', 1400, {}, '730px'],
  ['whole rows and smaller margins on a phone', 688, {}, '761px'],
  ['whole rows without a line of its own', 1400, { stretchWidth: true }, '729px'],
  ['all there is', 1400, { stretchWidth: true, stretchHeight: true }, '900px'],
])('its content may take %s', async (_, width, props, expected) => {
  await page.viewport(width, 900);
  await render(opened({ left: 100, top: 100 }, { width: 300, height: 2000 }, props));
  expect(maxHeight()).toBe(expected);
});

// In the box only 400 - 330 - 50 = 20 px are left below the trigger but 250 above, so the panel
// ends at the trigger's top, 300. Measured against the window there is room enough below, and it
// begins at 330.
test('whatever cuts it off limits it, unless it opens over everything', async () => {
  const inBox = (expandToViewport: boolean) => (
    <div style={{ position: 'relative', overflow: 'hidden', width: 600, height: 400 }}>
      {opened({ left: 10, top: 300 }, { width: 100, height: 150 }, { expandToViewport })}
    </div>
  );
  const screen = await render(inBox(false));
  expect(panelElement().getBoundingClientRect().bottom).toBe(300);
  await screen.rerender(inBox(true));
  expect(panelElement().getBoundingClientRect().top).toBe(330);
});

// Below the trigger 120 - 70 - 50 = 0 px are left, and above it less than none. One row is granted
// all the same: 31 + 16 + 1 = 48.
test('in a window without room for a row it still shows one', async () => {
  await page.viewport(1400, 120);
  await render(opened({ left: 10, top: 40 }, { width: 100, height: 150 }));
  expect(maxHeight()).toBe('48px');
});

test('over everything it stays at its trigger while the page around moves', async () => {
  const list = (top: number) => (
    <div data-testid="scroller" style={{ position: 'relative', height: 400, overflow: 'auto' }}>
      <div style={{ height: 2000 }} />
      {opened({ left: 10, top }, { width: 100, height: 50 }, { expandToViewport: true })}
    </div>
  );
  const screen = await render(list(300));
  expect(screen.container.contains(panelElement())).toBe(false);
  expect(getComputedStyle(panelElement()).zIndex).toBe('7000');
  // A scroll event of an inner element doesn't bubble, so the panel hears of it only through a
  // capturing listener on the window. It arrives later, hence the polling: 330 - 120 = 210.
  screen.getByTestId('scroller').element().scrollTop = 120;
  await expect.poll(() => panelElement().getBoundingClientRect().top).toBe(210);
  // Here nothing scrolls: the trigger moves by a new render alone, and the panel has to be in
  // place as soon as that is done.
  await screen.rerender(list(320));
  expect(panelElement().getBoundingClientRect().top).toBe(230);
});

// The panel stands at the end of the body, so the browser's own Tab order would not lead from the
// trigger into it. "Next field" is never visited, and moving between trigger and panel counts
// neither as a second focus nor as a blur.
test('the Tab key goes round between trigger and panel, which its owner takes for one', async () => {
  const onFocus = vi.fn();
  const onBlur = vi.fn();
  const screen = await render(
    <>
      <AnchoredDropdown
        open
        expandToViewport
        {...{ onFocus, onBlur }}
        trigger={<input aria-label="Site" />}
      >
        <button type="button">First</button>
        <button type="button">Last</button>
      </AnchoredDropdown>
      <button type="button">Next field</button>
    </>,
  );
  const visited = [];
  for (const keys of ['{Tab}', '{Tab}', '{Tab}', '{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}']) {
    await userEvent.keyboard(keys);
    const { ariaLabel, textContent } = document.activeElement ?? {};
    visited.push(ariaLabel ?? textContent);
  }
  expect(visited).toEqual(['Site', 'First', 'Last', 'Site', 'First', 'Site']);
  expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 0]);
  // Tab doesn't lead out of an open dropdown, so focus is moved by script to cause the one blur.
  (screen.getByText('Next field').element() as HTMLElement).focus();
  expect(onBlur).toHaveBeenCalledOnce();
});

// The inner panel is drawn outside the outer one's elements, yet a click in it must not count as a
// click elsewhere for the outer dropdown.
test('a click elsewhere asks its owner to close it', async () => {
  const onDropdownClose = vi.fn();
  const screen = await render(
    <>
      <AnchoredDropdown open {...{ onDropdownClose }} trigger={<button type="button">Site</button>}>
        <AnchoredDropdown open expandToViewport trigger="Floor">
          <button type="button">Ground floor</button>
        </AnchoredDropdown>
      </AnchoredDropdown>
      <h1 style={{ marginTop: 300 }}>Sensors</h1>
    </>,
  );
  for (const name of ['Site', 'Ground floor']) await screen.getByRole('button', { name }).click();
  expect(onDropdownClose).not.toHaveBeenCalled();
  await screen.getByRole('heading').click();
  expect(onDropdownClose).toHaveBeenCalledOnce();
});

// A new `contentKey` places the panel again. Measuring lifts the height limit, and at full height
// the list would lose its scroll position if it weren't written back.
test('a list keeps its place when the panel looks for a better one', async () => {
  const list = (contentKey: number) => (
    <AnchoredDropdown open contentKey={contentKey} trigger="Site">
      <OptionListBox open role="list" statusType="finished">
        <li style={{ height: 2000 }} />
      </OptionListBox>
    </AnchoredDropdown>
  );
  const screen = await render(list(1));
  screen.getByRole('list').element().scrollTop = 500;
  await screen.rerender(list(2));
  expect(screen.getByRole('list').element().scrollTop).toBe(500);
});

// What remains below the visible part is 1000 - 100 - 820 = 80 px, which is not less than 80; at
// 821 it is 79. On opening 900 px remain, so the first check adds no call.
test.each([
  ['far from its end', 820, 0],
  ['within 80 px of it', 821, 1],
])('a list that shows what is %s asks for more: %s px, %s times', async (_, top, times) => {
  const onLoadMore = vi.fn();
  const screen = await render(
    <div style={{ display: 'flex', flexDirection: 'column', height: 100 }}>
      <OptionListBox open role="list" statusType="pending" onLoadMore={onLoadMore}>
        <li style={{ height: 1000 }} />
      </OptionListBox>
    </div>,
  );
  screen.getByRole('list').element().scrollTop = top;
  // Scroll events come after the assignment, and the case that expects no call would pass at once
  // without a wait.
  await new Promise((done) => setTimeout(done, 50));
  expect(onLoadMore).toHaveBeenCalledTimes(times);
});

// An empty list never scrolls, so the request has to come from the change of status and not from a
// scroll event.
test('a list too short to scroll asks for more as long as there is more', async () => {
  const onLoadMore = vi.fn();
  const list = (statusType: 'pending' | 'finished') => (
    <OptionListBox open {...{ statusType, onLoadMore }} />
  );
  const screen = await render(list('finished'));
  expect(onLoadMore).not.toHaveBeenCalled();
  await screen.rerender(list('pending'));
  expect(onLoadMore).toHaveBeenCalledOnce();
});

// The 7 around the list is a trap: the search upwards from "Heading" finds it, but it lies outside
// the list and gives -1. A click on the bold text climbs to its entry and gives 3.
test('a list tells which entry the pointer is on', async () => {
  const onMouseUp = vi.fn();
  const screen = await render(
    <div data-mouse-target="7">
      <OptionListBox open role="list" statusType="finished" onMouseUp={onMouseUp}>
        <li data-mouse-target="3">
          <b>Hall 3</b>
        </li>
        <li>Heading</li>
      </OptionListBox>
    </div>,
  );
  await screen.getByText('Hall 3').click();
  await screen.getByText('Heading').click();
  expect(onMouseUp.mock.calls).toEqual([[3], [-1]]);
});
