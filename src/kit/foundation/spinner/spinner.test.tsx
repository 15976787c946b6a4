/*
 * Checks the spinner's measured size and its running animations in a real browser.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { Spinner } from './Spinner.tsx';

// With a line height of 0 the surrounding div adds no height of its own, so its 22 px around a
// spinner of 16 come from the spinner's styles.
test.each([
  ['normal', 16, 22],
  ['big', 32, 36],
  ['large', 48, 56],
] as const)('size "%s" is %i px in a line of %i px', async (size, edge, line) => {
  const screen = await render(
    <div style={{ width: 'fit-content', lineHeight: 0 }}>
      <Spinner size={size} data-testid="spinner" />
    </div>,
  );
  const spinner = screen.getByTestId('spinner').element() as HTMLElement;
  expect(spinner.offsetWidth).toBe(edge);
  expect(spinner.offsetHeight).toBe(edge);
  expect(spinner.parentElement?.offsetHeight).toBe(line);
});

test('it keeps turning for those who want less motion', async () => {
  const { container } = await render(
    <div className="qorui-motion-disabled">
      <Spinner />
    </div>,
  );
  // CSS animations are listed in tree order, so the durations must come in this order too.
  const animations = container.getAnimations({ subtree: true });
  expect(animations.map((it) => it.effect?.getTiming().duration)).toEqual([700, 1500, 1500]);
});
