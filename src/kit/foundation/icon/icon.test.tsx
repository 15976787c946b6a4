/*
 * Renders icons in a browser and checks what layout makes of them: the extent of the built-in
 * drawings, the edge and line height of the sizes, and the size an inheriting icon takes from the
 * text around it. The remaining tests settle which source is drawn when several are given, and
 * that an unknown name leaves the icon empty.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { byKey, doubleTextSize, expectAccessible } from '../../testing.ts';
import { Icon } from './Icon.tsx';
import { type IconName, IconSvgTable } from './IconSvgTable.tsx';

test('every built-in icon fills its grid and stays on it', async () => {
  const names = Object.keys(IconSvgTable) as IconName[];
  const { container } = await render(names.map((name) => <Icon key={name} name={name} />));
  const drawings = [...container.querySelectorAll('svg')].map((svg) => svg.getBBox());
  const strays = names.filter((_, index) => {
    // The boxes are in the order of the names, because the icons are rendered in that order. If
    // one has no svg, the list is too short and the last name gets an empty box, which fails as
    // too small.
    const { x, y, width, height } = drawings[index] ?? new DOMRect();
    const end = Math.max(x + width, y + height);
    // getBBox leaves out the width of the strokes, so this judges the bare path. The longer side
    // decides: "caret-down" is 10 by 5.5 and passes. The 0.001 is room for rounding, as
    // "user-profile" ends right at 16.
    return Math.max(width, height) < 9 || Math.min(x, y) < 0 || end > 16.001;
  });
  expect(strays).toEqual([]);
});

test.each([
  ['small', 16, 16],
  ['normal', 16, 22],
  ['medium', 16, 22],
  ['big', 32, 36],
  ['large', 48, 56],
] as const)('size "%s" is %i px in a line of %i px, with a badge too', async (size, edge, line) => {
  for (const badge of [false, true]) {
    const { container } = await render(<Icon name="notification" size={size} badge={badge} />);
    const icon = byKey(container, 'icon')?.getBoundingClientRect();
    const drawing = container.querySelector('svg')?.getBoundingClientRect();
    expect(icon).toMatchObject({ width: edge, height: line });
    expect(drawing).toMatchObject({ width: edge, height: edge });
    // The drawing sits in the middle of its line: for "big" that is (36 - 32) / 2 = 2 px below the
    // top.
    expect(drawing?.top).toBe((icon?.top ?? 0) + (line - edge) / 2);
  }
});

test.each([
  ['16px', 'small', '16px'],
  ['20px', 'normal', '20px'],
  ['24px', 'medium', '24px'],
  ['36px', 'big', '36px'],
  ['50px', 'large', '50px'],
  ['normal', 'normal', ''],
])('in a line of height %s an inheriting icon is %s', async (lineHeight, size, height) => {
  const line = (at: string) => (
    <p style={{ lineHeight: at }}>
      <Icon name="file" size="inherit" />
    </p>
  );
  // Starting at 30px makes the icon follow a line height that changes after the first render. For
  // "normal" there is no number of pixels to take over, so no height is set.
  const screen = await render(line('30px'));
  await screen.rerender(line(lineHeight));
  const icon = byKey(screen.container, 'icon');
  expect(icon).toBe(byKey(screen.container, `size-${size}`));
  expect(icon?.style.height).toBe(height);
});

test('with twice the text size an inheriting icon still fits its line', async () => {
  doubleTextSize();
  const { container } = await render(
    <p style={{ lineHeight: '2.2rem' }}>
      <Icon name="external" size="inherit" />
    </p>,
  );
  // Twice the 16 px that the sizes up to "medium" have in the table above.
  expect(container.querySelector('svg')?.getBoundingClientRect().height).toBe(32);
});

test('a drawing of the caller wins over a picture, and that over a name', async () => {
  const picture = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>';
  const drawing = <svg data-testid="own" />;
  // Gives the three sources at once; the next render takes the strongest away, so that the
  // following one has to show.
  const screen = await render(<Icon name="file" url={picture} alt="Pump" svg={drawing} />);
  await expect.element(screen.getByTestId('own')).toBeInTheDocument();
  await expect.element(screen.getByRole('img')).not.toBeInTheDocument();

  await screen.rerender(<Icon name="file" url={picture} alt="Pump" />);
  await expect.element(screen.getByRole('img', { name: 'Pump' })).toBeInTheDocument();
  expect(screen.container.querySelector('svg')).toBeNull();

  // Without a text the picture is decoration: nobody wants its address read out.
  await screen.rerender(<Icon url={picture} />);
  await expect.element(screen.getByRole('img')).not.toBeInTheDocument();
  await expectAccessible(screen.container);
});

// A plain object inherits "toString", so a lookup that does not ask for own keys would find a
// function instead of nothing.
test.each(['toString', 'no-such-icon'])('the name "%s" draws nothing', async (name) => {
  const { container } = await render(<Icon name={name as IconName} />);
  expect(byKey(container, 'icon')?.querySelector('svg')).toBeNull();
  expect(container).toHaveTextContent('');
});
