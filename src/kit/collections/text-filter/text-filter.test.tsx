/*
 * Checks what a text filter tells its owner and what it tells assistive technology. The first test
 * types into a filter whose owner hands each text back, and compares the immediate events with the
 * delayed ones. The others give a fixed text and look at the field's description and the live
 * region.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { TextFilter, type TextFilterProps } from './TextFilter.tsx';

/** An owner who takes every new text. */
function OwnedFilter({ onChange, ...props }: Partial<TextFilterProps>) {
  const [filteringText, setFilteringText] = useState('');
  return (
    <TextFilter
      filteringAriaLabel="Find a pump"
      filteringClearAriaLabel="Clear"
      {...{ ...props, filteringText }}
      onChange={(event) => {
        // Without this the field would keep its old text, as it shows only what the owner passes
        // in.
        setFilteringText(event.detail.filteringText);
        onChange?.(event);
      }}
    />
  );
}

test('it tells every letter at once, and the text when the typing has paused', async () => {
  const [onChange, onDelayedChange] = [vi.fn(), vi.fn()];
  const textsOf = (handler: typeof onChange) =>
    handler.mock.calls.map(([event]) => event.detail.filteringText);
  const screen = await render(<OwnedFilter {...{ onChange, onDelayedChange }} />);
  await screen.getByRole('searchbox', { name: 'Find a pump' }).click();
  await userEvent.keyboard('ab');
  // Both letters are told, but the delayed event below comes once, with "ab": the second letter
  // arrives before the pause is over.
  expect(textsOf(onChange)).toEqual(['a', 'ab']);
  await expect.poll(() => textsOf(onDelayedChange)).toEqual(['ab']);

  await screen.getByRole('button', { name: 'Clear' }).click();
  // Clearing counts as a change to an empty text, and goes through the delayed event as well.
  expect(textsOf(onChange)).toEqual(['a', 'ab', '']);
  await expect.element(screen.getByRole('searchbox')).toHaveFocus();
  await expect.poll(() => textsOf(onDelayedChange)).toEqual(['ab', '']);
});

test('the number of matches describes the field, and is read out two seconds later', async () => {
  const screen = await render(
    <>
      <p id="hint">By name</p>
      <TextFilter
        filteringAriaLabel="Find a pump"
        filteringClearAriaLabel="Clear"
        filteringText="a"
        countText="3 matches"
        ariaDescribedby="hint"
      />
    </>,
  );
  const field = screen.getByRole('searchbox');
  // The number comes before the owner's hint, and it is there at once, unlike the announcement.
  await expect.element(field).toHaveAccessibleDescription('3 matches By name');
  await expectAccessible(screen.container);
  const live = screen.container.querySelector('[aria-live]');
  // Empty at first, since the count waits 2000 ms; the poll below therefore gets 3000 ms.
  expect(live?.textContent).toBe('');
  await expect.poll(() => live?.textContent, { timeout: 3000 }).toBe('3 matches');
});

test.each([{ filteringText: '' }, { filteringText: 'a', disabled: true }])(
  'with %j there is no number of matches',
  async (props) => {
    const screen = await render(<TextFilter {...props} countText="3 matches" />);
    // An input's value isn't part of `textContent`, so "a" doesn't show up here and a count would.
    expect(screen.container.textContent).toBe('');
    await expect.element(screen.getByRole('searchbox')).toHaveAccessibleDescription('');
  },
);
