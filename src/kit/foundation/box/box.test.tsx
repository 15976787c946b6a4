/*
 * Renders boxes with the real stylesheet and compares computed styles, so that a class missing
 * from the CSS shows up as well as a wrong prop. A further test pins the names and order of the
 * classes, and the last one the spacing on a compact page.
 */
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { Box, type BoxProps } from './Box.tsx';

/**
 * Shared by two rows, because `tagOverride` changes the element but not the look of the variant.
 */
const heading = { fontSize: '18px', lineHeight: '22px', fontWeight: '400' };

test.each<[BoxProps, string, Partial<CSSStyleDeclaration>]>([
  [{}, 'DIV', { fontSize: '14px', lineHeight: '22px', fontWeight: '400' }],
  [{ variant: 'h3' }, 'H3', heading],
  [{ variant: 'h3', tagOverride: 'div' }, 'DIV', heading],
  [
    { variant: 'h3', fontSize: 'display-l', fontWeight: 'heavy' },
    'H3',
    { fontSize: '44px', fontWeight: '700' },
  ],
  [{ variant: 'small', display: 'block' }, 'SMALL', { fontSize: '12px', display: 'block' }],
  [{ variant: 'qorui-key-label' }, 'DIV', { marginBottom: '2px' }],
  [{ variant: 'qorui-value-large' }, 'SPAN', { fontSize: '44px', fontWeight: '300' }],
  [{ variant: 'p' }, 'P', { margin: '0px', padding: '4px 0px' }],
  [{ variant: 'p', padding: 'n', margin: 'm' }, 'P', { margin: '16px', padding: '0px' }],
  [{ margin: { horizontal: 'l', top: 's', left: 'xs' } }, 'DIV', { margin: '12px 20px 0px 8px' }],
])('%j is a %s', async (props, element, look) => {
  const { container } = await render(<Box {...props}>Pump 1</Box>);
  const box = byKey(container, 'box') as HTMLElement;
  expect(box.tagName).toBe(element);
  // Only the properties that a row lists are compared. In the last row "left" wins over
  // "horizontal": 8px on the left, 20px on the right.
  expect(getComputedStyle(box)).toMatchObject(look);
  await expectAccessible(container);
});

test('the classes by which pages restyle a box come in a fixed order', async () => {
  const { container } = await render(
    <Box
      className="own"
      variant="qorui-value-large"
      margin={{ horizontal: 'l', top: 's' }}
      padding="xs"
      color="inherit"
    />,
  );
  // Class names from the CSS modules carry their key between underscores, so the second piece is
  // the key; "own" has no underscore and stays as it is.
  const keys = [...(byKey(container, 'box')?.classList ?? [])].map((it) => it.split('_')[1] ?? it);
  expect(keys).toEqual([
    'own',
    'root',
    'box',
    'value-large-variant',
    'm-top-s',
    'm-horizontal-l',
    'p-xs',
    'color-inherit',
    'font-size-default',
    'font-weight-default',
  ]);
});

test('on a compact page boxes stand closer one below the other, not side by side', async () => {
  const { container } = await render(
    <div className="qorui-compact-mode">
      <Box padding="m" />
      <Box padding={{ top: 'm', left: 'm' }} />
    </div>,
  );
  // Size "m" shrinks to 12px at the top and bottom and keeps 16px at the sides, for single sides
  // too.
  expect(allByKey(container, 'box').map((it) => getComputedStyle(it).padding)).toEqual([
    '12px 16px',
    '12px 0px 0px 16px',
  ]);
});
