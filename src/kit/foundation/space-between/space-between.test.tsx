/*
 * Measures in a real browser where equal blocks of 100 by 30 px end up, so the gaps are tested
 * through the stylesheet and not by class names. The expected numbers are a block's edge plus the
 * gap. The last test looks at keys instead: state has to outlive a change in the list.
 */
import { Fragment } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { SpaceBetween } from './SpaceBetween.tsx';

/**
 * The key serves the tests that list blocks in arrays, where React asks for one.
 */
const block = (name: string) => (
  <i key={name} style={{ display: 'block', width: 100, height: 30 }} />
);

/** How far the blocks stand to the right of the first one, and below it. */
function positions(container: Element) {
  const rects = [...container.querySelectorAll('i')].map((it) => it.getBoundingClientRect());
  return rects.map(({ x, y }) => [x - (rects[0]?.x ?? 0), y - (rects[0]?.y ?? 0)]);
}

// Each step of 46 is 30 px of block and 16 of gap. Had false or null got a wrapper of its own, one
// step would be longer.
test('the gap is the same between all that draw something, however deep they are listed', async () => {
  const { container } = await render(
    <SpaceBetween size="m">
      {false}
      {[block('a'), [block('b')]]}
      <Fragment key="more">
        {block('c')}
        {null}
        {[block('d')]}
      </Fragment>
    </SpaceBetween>,
  );
  expect(positions(container)).toEqual([0, 46, 92, 138].map((y) => [0, y]));
  await expectAccessible(container);
});

// Two blocks take 100 + 20 + 100 = 220 of the 250 px. A third would need 340, so it starts the
// next line at 30 + 20 = 50.
test('a row that is too long goes on below, with the gap between the lines too', async () => {
  const { container } = await render(
    <div style={{ width: 250 }}>
      <SpaceBetween direction="horizontal" size="l">
        {['a', 'b', 'c'].map(block)}
      </SpaceBetween>
    </div>,
  );
  expect(positions(container)).toEqual([
    [0, 0],
    [120, 0],
    [0, 50],
  ]);
});

// Compact mode takes the vertical "m" gap from 16 to 12 px (30 + 12 = 42), while the horizontal
// one stays at 16 (100 + 16 = 116).
test.each([
  ['vertical', 'm', [0, 42]],
  ['vertical', 'xs', [0, 38]],
  ['horizontal', 'm', [116, 0]],
] as const)(
  'on a compact page the %s gap "%s" puts the next at %j',
  async (direction, size, next) => {
    const { container } = await render(
      <div className="qorui-compact-mode">
        <SpaceBetween direction={direction} size={size}>
          {['a', 'b'].map(block)}
        </SpaceBetween>
      </div>,
    );
    expect(positions(container)[1]).toEqual(next);
  },
);

test('what a user has typed stays while a list before it grows', async () => {
  // React reports duplicate keys through console.error, so the spy notices when the two lists'
  // equal keys collide after flattening.
  const reported = vi.spyOn(console, 'error');
  const form = (alerts: string[]) => (
    <SpaceBetween size="s">
      {alerts.map((alert) => (
        <p key={alert}>{alert}</p>
      ))}
      {/* The same keys in a list of its own. */}
      {alerts.map((alert) => (
        <hr key={alert} />
      ))}
      <input aria-label="Name" />
    </SpaceBetween>
  );
  const screen = await render(form(['0']));
  const input = screen.getByRole('textbox');
  await userEvent.fill(input, 'Pump 1');
  // The input moves from the third place to the seventh. Only a key that doesn't depend on its
  // place keeps the element, and with it the text and the focus.
  await screen.rerender(form(['0', '1', '2']));
  await expect.element(input).toHaveValue('Pump 1');
  await expect.element(input).toHaveFocus();
  expect(reported).not.toHaveBeenCalled();
});
