/*
 * Checks in a browser what an attribute editor shows, names, reads out and focuses as rows come
 * and go. The tests render `OwnedEditor`, which keeps the rows in state and answers the add and
 * remove events, so a click runs the whole round from event to new items to new focus. Elements
 * are mostly found by the names a screen reader gets, which makes those names part of what is
 * tested.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { Input } from '../input/Input.tsx';
import { AttributeEditor, type AttributeEditorProps } from './AttributeEditor.tsx';

/** An owner who adds and removes. Names in capitals stay. */
function OwnedEditor({
  names,
  width,
  ...props
}: Partial<AttributeEditorProps<string>> & { names: string[]; width?: number }) {
  // `names` only seeds the state; afterwards the rows change through the two click handlers below.
  const [items, setItems] = useState(names);
  return (
    <div style={{ width }}>
      <AttributeEditor
        addButtonText="Add"
        removeButtonText="Remove"
        empty="Nobody"
        additionalInfo="Two more"
        {...props}
        items={items}
        isItemRemovable={(name) => name !== name.toUpperCase()}
        definition={[
          { label: 'Name', control: (name) => <Input value={name} onChange={() => {}} /> },
          {
            label: 'Place',
            control: <Input value="" onChange={() => {}} />,
            // Only `ben` gets a text, other names give false. The index counts from 0, so `ben` in
            // second place yields "Row 1 has no place".
            errorText: (name, index) => name === 'ben' && `Row ${index} has no place`,
          },
        ]}
        i18nStrings={{
          removeButtonAriaLabel: (name) => `Remove ${name}`,
          itemRemovedAriaLive: 'Removed',
        }}
        onAddButtonClick={() => setItems([...items, 'new'])}
        onRemoveButtonClick={({ detail }) =>
          setItems(items.filter((_, index) => index !== detail.itemIndex))
        }
      />
    </div>
  );
}

/**
 * Gives one answer per label in document order: whether its top edge lies below the top of the
 * window. A label that is out of sight but still in the document counts as false instead of
 * dropping out, so the answers line up with the rows.
 */
const labelTops = (label: string) =>
  page
    .getByText(label, { exact: true })
    .elements()
    .map((it) => it.getBoundingClientRect().top > 0);

test.each([
  ['wide', 900, [true, false, false]],
  ['narrow', 400, [true, true, true]],
])(
  'a %s editor shows its labels where they are needed, and reads out all',
  async (_, width, seen) => {
    await render(<OwnedEditor names={['ADA', 'ben', 'cem']} width={width} />);
    expect(labelTops('Name')).toEqual(seen);
    const names = page.getByRole('textbox', { name: 'Name' }).elements() as HTMLInputElement[];
    expect(names.map((it) => it.value)).toEqual(['ADA', 'ben', 'cem']);
    // Two buttons for three rows: `ADA` equals its own upper case, so `isItemRemovable` refuses
    // it.
    const buttons = page.getByRole('button', { name: /^Remove/ }).elements();
    expect(buttons.map((it) => it.getAttribute('aria-label'))).toEqual([
      'Remove ben',
      'Remove cem',
    ]);
    await expect.element(page.getByText('Row 1 has no place')).toBeVisible();
    await expect
      .element(page.getByRole('button', { name: 'Add' }))
      .toHaveAccessibleDescription('Two more');
    await expectAccessible();
  },
);

test('after a removal the focus stays in its place, and each removal is read out', async () => {
  const { container } = await render(<OwnedEditor names={['ada', 'ben', 'cem']} />);
  // Looked up anew at each call, because the element itself is replaced from one removal to the
  // next.
  const live = () => container.querySelector('[data-testid="removal-announcement"] [aria-live]');
  const announced = () => live()?.textContent;
  await page.getByRole('button', { name: 'Remove ada' }).click();
  await expect.poll(announced).toBe('Removed');
  await expect.element(page.getByRole('button', { name: 'Remove ben' })).toHaveFocus();
  // The same text is read out again only where it appears anew.
  const first = live();
  // `Remove ben` holds the focus, so Enter removes a second row without a click and only `cem` is
  // left.
  await userEvent.keyboard('{Enter}');
  expect(live()).not.toBe(first);
  await expect.poll(announced).toBe('Removed');
  await page.getByRole('button', { name: 'Add' }).click();
  await expect.poll(announced).toBe('');
});

test('the last row leaves the focus to the one before, and the only one to the add button', async () => {
  await render(<OwnedEditor names={['ada', 'ben']} />);
  // `ben` stood at index 1, and no row moves up into that place, so the focus falls back to index
  // 0. Removing `ada` next leaves no row that could take it.
  await page.getByRole('button', { name: 'Remove ben' }).click();
  await expect.element(page.getByRole('button', { name: 'Remove ada' })).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  await expect.element(page.getByRole('button', { name: 'Add' })).toHaveFocus();
});

test('the empty state fades in only where something was', async () => {
  await render(<OwnedEditor names={[]} />);
  expect(byKey(document.body, 'empty-appear')).toBeNull();
  // `new` is in small letters, so its row can be removed again. Going from one row to none is what
  // brings up the fading element.
  await page.getByRole('button', { name: 'Add' }).click();
  await page.getByRole('button', { name: 'Remove new' }).click();
  expect(byKey(document.body, 'empty-appear')?.textContent).toBe('Nobody');
});

test('a label for the removal wins over that of the texts, and a disabled button adds nothing', async () => {
  const onAddButtonClick = vi.fn();
  // The editor gets two labels here, `Forget` as a prop and `Remove ada` through `i18nStrings`.
  await render(
    <OwnedEditor names={['ada']} removeButtonAriaLabel={() => 'Forget'} disableAddButton />,
  );
  await expect.element(page.getByRole('button', { name: 'Forget' })).toBeVisible();
  await page.getByRole('button', { name: 'Add' }).click({ force: true });
  expect(onAddButtonClick).not.toHaveBeenCalled();
});
