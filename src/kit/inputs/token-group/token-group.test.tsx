/*
 * Checks how many tokens a limit leaves in view and where the focus goes after a removal. Most
 * tests use an owner who removes a token at once; one holds the answer back to show that the focus
 * waits for the shorter list. The last looks at a single token with an error.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { TokenBox } from './TokenBox.tsx';
import { TokenGroup, type TokenGroupProps } from './TokenGroup.tsx';

/** An owner who removes what is to go. Tokens in capitals are disabled. */
function OwnedTokens({ names, ...props }: TokenGroupProps & { names: string }) {
  // `names` is read for the first render only; after that the state holds what is left.
  const [left, setLeft] = useState(names.split(' '));
  return (
    <TokenGroup
      {...props}
      items={left.map((label) => ({
        label,
        dismissLabel: `Remove ${label}`,
        disabled: label === label.toUpperCase(),
      }))}
      i18nStrings={{ limitShowMore: 'More', limitShowFewer: 'Fewer' }}
      onDismiss={({ detail }) => setLeft(left.filter((_, index) => index !== detail.itemIndex))}
    />
  );
}

/**
 * Counts the tokens on the page; those beyond the limit are not rendered and so are not counted.
 */
const tokens = () => page.getByRole('listitem').elements().length;

// Five tokens: a limit of 3 leaves two to announce, and a limit of 0 leaves all five, without the
// plus.
test.each([
  [3, 3, 'More (+2)'],
  [0, 0, 'More (5)'],
])('with a limit of %i it shows %i tokens and "%s"', async (limit, shown, text) => {
  await render(<OwnedTokens names="a b c d e" limit={limit} />);
  expect(tokens()).toBe(shown);
  await expectAccessible();
  await page.getByRole('button', { name: text }).click();
  expect(tokens()).toBe(5);
  await page.getByRole('button', { name: 'Fewer' }).click();
  expect(tokens()).toBe(shown);
});

// The search begins at the freed place and goes forward, then backward. Without b, "a b C d" has
// the disabled C at index 1, so d takes the focus. In "a b" nothing follows, so it goes back to a.
// Without a, the last row shows B and C, both disabled, and only the toggle remains.
test.each([
  ['the token that moves up', 'a b c', 3, 'b', 'Remove c'],
  ['the next that can be removed', 'a b C d', 4, 'b', 'Remove d'],
  ['the one before', 'a b', 2, 'b', 'Remove a'],
  ['the toggle', 'a B C D', 2, 'a', 'More (+1)'],
])('after a removal the focus is on %s', async (_, names, limit, removed, focused) => {
  await render(<OwnedTokens names={names} limit={limit} />);
  await page.getByRole('button', { name: `Remove ${removed}` }).click();
  await expect.element(page.getByRole('button', { name: focused })).toHaveFocus();
});

test('tokens go one after the other at the same place', async () => {
  await render(<OwnedTokens names="a b c d" />);
  await page.getByRole('button', { name: 'Remove b' }).click();
  // Each Enter lands on the button that has just taken the focus: c moves to index 1 and goes,
  // then d does the same. Index 1 is then empty, so the focus falls back to a.
  await userEvent.keyboard('{Enter}{Enter}');
  await expect.element(page.getByRole('button', { name: 'Remove a' })).toHaveFocus();
  expect(tokens()).toBe(1);
});

// In the first row the same button is pressed twice before the answer and vanishes with its token,
// which leaves the focus free to move. In the second row it is already on another button and must
// stay there.
test.each([
  ['goes on', 'Remove b', 'Remove a'],
  ['stays where the user has taken it', 'Next', 'Next'],
])('when the owner answers late, the focus %s', async (_, pressedLast, focused) => {
  const list = (...labels: string[]) => (
    <>
      <TokenGroup
        items={labels.map((label) => ({ label, dismissLabel: `Remove ${label}` }))}
        onDismiss={() => {}}
      />
      <button type="button">Next</button>
    </>
  );
  const screen = await render(list('a', 'b'));
  await page.getByRole('button', { name: 'Remove b' }).click();
  await page.getByRole('button', { name: pressedLast }).click();
  // The late answer: only now does the list get shorter, which is what the waiting removal needs.
  await screen.rerender(list('a'));
  await expect.element(page.getByRole('button', { name: focused })).toHaveFocus();
});

test('a token is described by its error', async () => {
  await render(
    <TokenBox ariaLabel="plan.pdf" errorText="Too large" errorIconAriaLabel="Error:">
      plan.pdf
    </TokenBox>,
  );
  const token = page.getByRole('group', { name: 'plan.pdf' });
  await expect.element(token).toHaveAccessibleDescription('Error: Too large');
  // Without `onDismiss` the token has no button, not even a disabled one.
  expect(page.getByRole('button').elements()).toEqual([]);
});
