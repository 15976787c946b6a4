/*
 * Checks the segmented control in a browser page: what a press asks of the owner, how Tab and the
 * arrow keys move the focus, and when the select takes the place of the toolbar.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { SegmentedControl, type SegmentOption } from './SegmentedControl.tsx';

/**
 * The disabled option stands between the two enabled ones, so an arrow key has to pass over it.
 */
const options: SegmentOption[] = [
  { id: 'list', text: 'List' },
  { id: 'map', text: 'Map', disabled: true },
  { id: 'tree', iconName: 'view-vertical', iconAlt: 'Tree' },
];

// One test narrows the window, and the others need the toolbar to show.
afterEach(() => page.viewport(1400, 900));

test('a press on another segment asks for it', async () => {
  const onChange = vi.fn();
  const { container } = await render(
    <SegmentedControl label="View" selectedId="list" {...{ options, onChange }} />,
  );
  await expectAccessible(container);
  await page.getByRole('button', { name: 'List' }).click();
  expect(onChange).not.toHaveBeenCalled();
  await page.getByRole('button', { name: 'Tree' }).click();
  expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual([{ selectedId: 'tree' }]);
  // The owner here doesn't answer the event, so the old segment stays pressed.
  await expect.element(page.getByRole('button', { pressed: true })).toHaveTextContent('List');
});

// Neither id names an enabled segment, so the tab stop falls back to List in both runs.
test.each(['none', 'map'])(
  'with "%s" selected the Tab key stops once, the arrows go round the enabled segments',
  async (selectedId) => {
    const onChange = vi.fn();
    await render(
      <>
        <SegmentedControl label="View" {...{ selectedId, options, onChange }} />
        <button type="button">Next</button>
      </>,
    );
    const focused = [];
    // With two enabled segments the second ArrowRight wraps from Tree to List, and ArrowLeft wraps
    // back to Tree.
    for (const key of ['Tab', 'ArrowRight', 'ArrowRight', 'ArrowLeft', 'Tab']) {
      await userEvent.keyboard(`{${key}}`);
      // Only the segment without text has an `aria-label`; the others are told by their text.
      focused.push(document.activeElement?.ariaLabel ?? document.activeElement?.textContent);
    }
    expect(focused).toEqual(['List', 'Tree', 'List', 'Tree', 'Next']);
    expect(onChange).not.toHaveBeenCalled();
  },
);

test('in a narrow window it is a select', async () => {
  const onChange = vi.fn();
  await render(<SegmentedControl label="View" selectedId="tree" {...{ options, onChange }} />);
  // The form changes between 689 and 688 pixels.
  await page.viewport(689, 900);
  await expect.element(page.getByRole('toolbar', { name: 'View' })).toBeVisible();
  await page.viewport(688, 900);
  expect(page.getByRole('toolbar').elements()).toEqual([]);
  await page.getByRole('button', { name: 'View Tree' }).click();
  await expect.element(page.getByRole('option', { name: 'Map' })).toBeDisabled();
  await page.getByRole('option', { name: 'List' }).click();
  expect(onChange.mock.lastCall?.[0].detail).toEqual({ selectedId: 'list' });
});
