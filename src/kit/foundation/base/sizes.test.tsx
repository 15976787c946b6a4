/*
 * Checks width classes first as plain numbers, then on elements and windows that the browser lays
 * out. `Measured` passes each reported size to a spy, and `Columns` records the class of each
 * render, so the tests can count reports and redraws. Observer reports arrive with a frame and
 * resizes later still, which is why the tests wait after a change.
 */
import { useLayoutEffect, useRef } from 'react';
import { expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { render, renderHook } from 'vitest-browser-react';
import {
  type Breakpoint,
  breakpointForWidth,
  type ElementSize,
  useNarrowViewport,
  useSizeObserver,
  useWidthBreakpoint,
} from './sizes.ts';

// A class begins above its width: 688 does not exceed the 688 of "xs", while 689 does. Classes
// that are not allowed are skipped, so 2000 with "xxs" and "s" gives "s".
test.each<[number, Breakpoint[] | undefined, Breakpoint]>([
  [688, ['xs'], 'default'],
  [689, ['xs'], 'xs'],
  [1000, undefined, 's'],
  [466, undefined, 'xxs'],
  [465, undefined, 'default'],
  [2000, ['xxs', 's'], 's'],
])('%i px with %s allowed is "%s"', (width, allowed, breakpoint) => {
  expect(breakpointForWidth(width, allowed)).toBe(breakpoint);
});

test('sizes are told at the start, even of an empty element, and after each change', async () => {
  const onSize = vi.fn((_: ElementSize) => {});
  const screen = await render(<Measured width={0} onSize={onSize} />);
  // Sizes are told at the end of a frame.
  const frames = () =>
    new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));
  await frames();
  // This call comes from the measuring in the layout effect. An observer entry of the same size is
  // dropped.
  expect(onSize).toHaveBeenCalledOnce();

  await screen.rerender(<Measured width={300.5} onSize={onSize} />);
  await frames();
  expect(onSize).toHaveBeenCalledTimes(2);
  // Padding and border add 2 × 12 + 2 × 1 = 26 px on each axis: 300.5 becomes 326.5, and 40
  // becomes 66.
  expect(onSize).toHaveBeenLastCalledWith({
    target: screen.getByTestId('measured').element(),
    contentBoxWidth: 300.5,
    contentBoxHeight: 40,
    borderBoxWidth: 326.5,
    borderBoxHeight: 66,
  });
  await screen.rerender(<Measured width={300.5} onSize={onSize} />);
  await frames();
  expect(onSize).toHaveBeenCalledTimes(2);

  onSize.mockClear();
  // Starting at a fractional width, the first measurement must equal the observer's first entry
  // exactly, or a second report would follow. `clientWidth` is whole, so `measure` has to restore
  // the lost half pixel.
  await render(<Measured width={300.5} onSize={onSize} />);
  await frames();
  expect(onSize).toHaveBeenCalledOnce();
});

test("an element knows its width class before it is painted, and at once if it is the window's", async () => {
  const seen: Breakpoint[] = [];
  const screen = await render(<Columns width={800} seen={seen} />);
  // A single render means that the guess from the window was right. The window has to be wider
  // than 688 px for this.
  expect(seen).toEqual(['xs']);
  await screen.rerender(<Columns width={600} seen={seen} />);
  await vi.waitFor(() => expect(seen.at(-1)).toBe('default'));

  seen.length = 0;
  await render(<Columns width={500} seen={seen} />);
  // Here the guess "xs" is wrong for 500 px, and the measurement corrects it with a second render.
  expect(seen).toEqual(['xs', 'default']);
});

test('a window is narrow up to 688 px, also when it turned while nobody looked', async () => {
  await page.viewport(689, 900);
  const first = await renderHook(() => useNarrowViewport());
  expect(first.result.current).toBe(false);
  await page.viewport(688, 900);
  await vi.waitFor(() => expect(first.result.current).toBe(true));
  await first.unmount();

  // Nobody is subscribed during this resize, so the next hook has to read the window afresh when
  // it mounts.
  await page.viewport(1400, 900);
  const second = await renderHook(() => useNarrowViewport());
  expect(second.result.current).toBe(false);
});

function Measured({ width, onSize }: { width: number; onSize: (size: ElementSize) => void }) {
  const ref = useRef<HTMLDivElement>(null);
  useSizeObserver(ref, onSize);
  const style = width
    ? { boxSizing: 'content-box' as const, width, height: 40, padding: 12, border: '1px solid' }
    : { width: 0 };
  return <div ref={ref} data-testid="measured" style={style} />;
}

function Columns({ width, seen }: { width: number; seen: Breakpoint[] }) {
  const [breakpoint, ref] = useWidthBreakpoint(['xs']);
  // Without a dependency list this runs after every render, so `seen` also shows repeated ones.
  useLayoutEffect(() => {
    seen.push(breakpoint);
  });
  return <div ref={ref} style={{ width }} />;
}
