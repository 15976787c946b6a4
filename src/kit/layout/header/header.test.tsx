/*
 * Checks headings in a browser, where font sizes and positions can be measured. It covers the
 * element and size that follow from the variant, the names taken from the heading text, and the
 * place of the actions at different widths. The width test renders the core directly, because the
 * public props do not declare the switch against wrapping.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { CollectionLabelContext } from '../../foundation/base/collection-label.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { LinkCore } from '../../foundation/link/LinkCore.tsx';
import { byKey, expectAccessible } from '../../testing.ts';
import { Header, type HeaderProps } from './Header.tsx';
import { HeaderCore } from './HeaderCore.tsx';

// The columns are the props, the heading level, the font size and whether the text is marked as a
// sub-step name. The level follows the override and the size follows the variant. The mark goes
// with the h2 element: the sticky row is drawn at 18px but is an h1, so it has none.
test.each<[HeaderProps, number, string, boolean]>([
  [{}, 2, '18px', true],
  [{ variant: 'h1' }, 1, '28px', false],
  [{ variant: 'h2', headingTagOverride: 'h3' }, 3, '18px', false],
  [{ variant: 'h1', headingTagOverride: 'h2' }, 2, '28px', true],
  [{ variant: 'qorui-h1-sticky' }, 1, '18px', false],
])('%j is a heading of level %i in %s', async (props, level, fontSize, namesSection) => {
  const screen = await render(<Header {...props}>Gateways</Header>);
  const heading = screen.getByRole('heading', { name: 'Gateways', level });
  await expect.element(heading).toHaveStyle({ fontSize });
  const name = screen.container.querySelector('[data-analytics-funnel-key="substep-name"]');
  expect(name !== null).toBe(namesSection);
});

test('the text alone names a table and an info link, the counter belongs to the heading', async () => {
  const assignId = vi.fn();
  const screen = await render(
    <CollectionLabelContext value={{ assignId }}>
      <Header
        counter={0}
        info={<LinkCore variant="info">Info</LinkCore>}
        actions={<ButtonCore>Add gateway</ButtonCore>}
        description="They pass the measurements on."
      >
        Gateways
      </Header>
    </CollectionLabelContext>,
  );
  // A counter of 0 still has to show, which is why the component compares it with null and does
  // not test for truth.
  await expect.element(screen.getByRole('heading', { name: 'Gateways 0' })).toBeVisible();
  // The pattern is anchored at both ends, so it would fail if the id were on the whole heading,
  // where the text is "Gateways 0".
  expect(document.getElementById(assignId.mock.lastCall?.[0])).toHaveTextContent(/^Gateways$/);
  await expect
    .element(screen.getByRole('button', { name: /^Info/ }))
    .toHaveAccessibleName(/^Info.+Gateways$/);
  await expectAccessible(screen.container);
});

test.each([
  [600, false, 'beside'],
  [300, false, 'below'],
  [300, true, 'beside'],
])(
  'in %i px, wrapping disabled: %s, the actions stand %s the title',
  async (width, disabled, place) => {
    const { container } = await render(
      <div style={{ width }}>
        <HeaderCore
          actions={<ButtonCore>Add gateway</ButtonCore>}
          __disableActionsWrapping={disabled}
        >
          Gateways of the second hall
        </HeaderCore>
      </div>,
    );
    const title = byKey(container, 'title')?.getBoundingClientRect();
    const actions = byKey(container, 'actions')?.getBoundingClientRect();
    // Side by side, the two boxes overlap in height; below means that the actions begin where the
    // title has ended.
    const isBelow = (actions?.top ?? 0) >= (title?.bottom ?? 0);
    expect(isBelow ? 'below' : 'beside').toBe(place);
    // Wrapped or not, the actions must not stick out of the box: with a width of 300 and a title
    // that begins at 8, their right edge may be at 308 at most.
    expect(actions?.right).toBeLessThanOrEqual(width + (title?.left ?? 0));
  },
);
