/*
 * Checks in a browser which presses on a tile reach the owner and how many columns appear at a
 * given width. The layout is measured on the rendered tiles, so the style sheet is tested along
 * with the choice of columns.
 */
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { byKey, expectAccessible } from '../../testing.ts';
import { Tiles } from './Tiles.tsx';

/**
 * The role and the label let a test find the picture and press it by name.
 */
const picture = (name: string) => <svg role="img" aria-label={name} width="40" height="40" />;

const items = [
  { value: 'wifi', label: 'Wi-Fi', description: 'Needs a password.' },
  { value: 'ethernet', label: 'Ethernet', image: picture('cable') },
  { value: 'cellular', label: 'Cellular', image: picture('mast'), disabled: true },
];

test('a press anywhere on a tile chooses it, once', async () => {
  const onChange = vi.fn();
  const ref = createRef<FocusHandle>();
  const screen = await render(
    <Tiles {...{ ref, items, onChange }} value="wifi" ariaLabel="Connection" />,
  );
  await expectAccessible(screen.container);
  await screen.getByRole('img', { name: 'cable' }).click();
  await screen.getByText('Ethernet').click();
  await screen.getByRole('radio', { name: 'Ethernet' }).click();
  await screen.getByText('Needs a password.').click();
  await screen.getByRole('img', { name: 'mast' }).click();
  // The owner never answers, so "wifi" stays chosen and the three presses on Ethernet (picture,
  // label, radio button) each report it. The description belongs to the chosen tile and the mast
  // to a disabled one, so neither adds a call.
  expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual(
    Array(3).fill({ value: 'ethernet' }),
  );
  ref.current?.focus();
  await expect.element(screen.getByRole('radio', { name: 'Wi-Fi' })).toHaveFocus();
  // The arrow moves from Wi-Fi to Ethernet, which is the fourth call.
  await userEvent.keyboard('{ArrowDown}');
  expect(onChange).toHaveBeenCalledTimes(4);
});

// The rows hold the width, the number of tiles, the columns asked for and the columns expected.
// The last two show three tiles losing columns as the room shrinks.
test.each([
  [900, 1, undefined, 1],
  [900, 2, undefined, 2],
  [900, 3, undefined, 3],
  [900, 4, undefined, 2],
  [900, 7, undefined, 3],
  [900, 8, undefined, 2],
  [900, 2, 4, 4],
  [600, 3, undefined, 2],
  [400, 3, undefined, 1],
])(
  'at %i px %i tiles, asked for %s columns, stand in %i',
  async (width, count, columns, expected) => {
    const tiles = Array.from({ length: count }, (_, index) => ({ value: `${index}` }));
    const { container } = await render(
      <div style={{ width }}>
        <Tiles items={tiles} columns={columns} />
      </div>,
    );
    // A gap makes a tile narrower than its even share, and rounding down removes the excess: with
    // gaps of 20 px, three tiles in 900 px are about 287 px wide, and 900 / 287 gives 3.
    const tileWidth = byKey(container, 'tile-container')?.offsetWidth ?? 0;
    expect(Math.floor(width / tileWidth)).toBe(expected);
  },
);
