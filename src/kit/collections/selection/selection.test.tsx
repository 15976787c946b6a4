/*
 * Drives a table in a real browser and compares the selections that it asks for with expected
 * lists. A small owner component keeps the selection in state and hands it back, so each press
 * starts from the answer to the press before. Each list asked for is also pushed into an array
 * that the test passes in, which records the order of the requests as well as their content. The
 * cases go through ranges, disabled items, the box over all, radio buttons, the arrow keys and
 * records told apart by a key.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { expectAccessible } from '../../testing.ts';
import { Table, type TableProps } from '../table/Table.tsx';

interface SelectableTableProps extends Partial<TableProps<number>> {
  disabled?: number[];
  /** The selections that were asked for. */
  asked?: (readonly number[])[];
}

/** Numbers to select, and an owner who takes every selection. */
function SelectableTable({ disabled = [], asked = [], ...props }: SelectableTableProps) {
  // The prop only seeds the state. The table gets the state after the spread props, so a case that
  // starts with [1] does not hold the selection there.
  const [selectedItems, setSelectedItems] = useState(props.selectedItems ?? []);
  return (
    <Table
      items={[1, 2, 3, 4, 5]}
      selectionType="multi"
      columnDefinitions={[{ header: 'Number', cell: (item) => item }]}
      ariaLabels={{
        selectionGroupLabel: 'Numbers',
        allItemsSelectionLabel: () => 'all',
        // The group label comes first in the name of a control, so the tests look for "Numbers 2"
        // and "Numbers all".
        itemSelectionLabel: (_, item) => `${item}`,
      }}
      {...props}
      selectedItems={selectedItems}
      isItemDisabled={(item) => disabled.includes(item)}
      onSelectionChange={({ detail }) => {
        // This writes into the array of the test itself, which is how the test sees requests made
        // inside the component.
        asked.push(detail.selectedItems);
        setSelectedItems(detail.selectedItems);
      }}
    />
  );
}

// The order within a list counts: the new items follow those already selected, and the pressed one
// comes before the rest of its range, so 2 and then shift 4 gives [2, 4, 3]. In the case with 3
// disabled, shift 4 finds 4 selected and so deselects 2 to 4, but 3 stays: [1, 3].
test.each<[what: string, props: SelectableTableProps, presses: string[], asked: number[][]]>([
  ['a press selects and deselects', {}, ['2', '4', '2'], [[2], [2, 4], [4]]],
  ['the shift key selects a range', {}, ['2', 'shift 4', '5'], [[2], [2, 4, 3], [2, 4, 3, 5]]],
  ['a range upwards', {}, ['4', 'shift 2'], [[4], [4, 2, 3]]],
  ['without an earlier press there is no range', {}, ['shift 4'], [[4]]],
  [
    'a range deselects all but the disabled',
    { selectedItems: [1, 2, 3, 4], disabled: [3] },
    ['2', 'shift 4', '4', 'shift 1'],
    [[1, 3, 4], [1, 3], [1, 3, 4], [3]],
  ],
  [
    'all but the disabled are selected and deselected',
    { selectedItems: [1], disabled: [1, 3] },
    ['all', 'all'],
    [[1, 2, 4, 5], [1]],
  ],
  ['those of other pages stay', { selectedItems: [9] }, ['all', 'all'], [[9, 1, 2, 3, 4, 5], [9]]],
])('%s', async (_, props, presses, expected) => {
  const asked: number[][] = [];
  const screen = await render(<SelectableTable {...props} asked={asked} />);
  for (const press of presses) {
    // Reversing puts the name first whether or not a key precedes it: "shift 4" gives 4 and shift,
    // while "2" gives 2 and no key.
    const [name, key] = press.split(' ').reverse();
    const box = screen.getByRole('checkbox', { name: `Numbers ${name}`, exact: true });
    await box.click({ modifiers: key ? ['Shift'] : [] });
  }
  expect(asked).toEqual(expected);
  await expectAccessible(screen.container);
});

// Disabled items do not stand in the way of a full check: 1 to 4 selected with 5 disabled counts
// as all. An empty list passes every test on its items, so the box is disabled, and it is checked
// as soon as something is selected elsewhere, such as 9.
test.each<[SelectableTableProps, Partial<HTMLInputElement>]>([
  [{}, { checked: false, indeterminate: false, disabled: false }],
  [{ selectedItems: [2] }, { checked: false, indeterminate: true, disabled: false }],
  [
    { selectedItems: [1, 2, 3, 4], disabled: [5] },
    { checked: true, indeterminate: false },
  ],
  [{ disabled: [1, 2, 3, 4, 5] }, { checked: false, disabled: true }],
  [{ loading: true }, { disabled: true }],
  [{ items: [] }, { checked: false, disabled: true }],
  [
    { items: [], selectedItems: [9] },
    { checked: true, disabled: true },
  ],
])('with %j the box over all is %j', async (props, state) => {
  const screen = await render(<SelectableTable {...props} />);
  expect(screen.getByRole('checkbox', { name: 'Numbers all' }).element()).toMatchObject(state);
});

// Two items are given as selected, but a single selection counts just the first. Pressing 1 again
// therefore asks for nothing, and the arrow key moves on from 3 to 4 and selects it at once.
test('of single items one is selected, and a second press leaves it so', async () => {
  const asked: number[][] = [];
  const screen = await render(
    <SelectableTable selectionType="single" selectedItems={[1, 2]} asked={asked} />,
  );
  const radio = (name: string) => screen.getByRole('radio', { name: `Numbers ${name}` });
  await expect.element(radio('1')).toBeChecked();
  await expect.element(radio('2')).not.toBeChecked();
  await radio('1').click();
  await radio('3').click();
  await userEvent.keyboard('{ArrowDown}');
  expect(asked).toEqual([[3], [4]]);
  await expectAccessible(screen.container);
});

test.each([-10, 0, 9, 14])(
  'a press %i px below the middle of its cell selects an item',
  async (below) => {
    const asked: number[][] = [];
    const screen = await render(<SelectableTable asked={asked} />);
    const cell = screen.getByTitle('Numbers 2');
    const { width, height } = cell.element().getBoundingClientRect();
    // The position is measured from the top left corner of the label, so the offset is added to
    // half its height. One press must ask exactly once, although it lands on the label and not on
    // the box.
    await cell.click({ position: { x: width / 2, y: height / 2 + below } });
    expect(asked).toEqual([[2]]);
    await expect.element(screen.getByRole('checkbox', { name: 'Numbers 2' })).toBeChecked();
  },
);

test('the arrow keys go over the check boxes and pass those that are disabled', async () => {
  const screen = await render(<SelectableTable disabled={[1, 5]} />);
  await screen.getByRole('checkbox', { name: 'Numbers all' }).click();
  // The focus is told by the text of its row. Trimming also removes the no-break space that stands
  // beside each control.
  const focused = () => document.activeElement?.closest('tr')?.textContent?.trim();
  const path: (string | undefined)[] = [];
  for (const key of ['Down', 'Down', 'Down', 'Down', 'Up', 'Up', 'Up', 'Up']) {
    await userEvent.keyboard(`{Arrow${key}}`);
    path.push(focused());
  }
  // From the head row the first step passes the disabled 1 and lands on 2. Below 4 there is just
  // the disabled 5, so the focus stays on 4; at the top it stays in the head row, whose text is
  // "Number".
  expect(path).toEqual(['2', '3', '4', '4', '3', '2', 'Number', 'Number']);
});

test('with a key to track them, records made anew stay selected', async () => {
  // The item shown is a copy of this record, so the two have the id in common but are not the same
  // object.
  const one = { id: 1, name: 'Pump' };
  const screen = await render(
    <Table
      items={[{ ...one }]}
      selectedItems={[one]}
      trackBy="id"
      selectionType="multi"
      columnDefinitions={[{ cell: (item) => item.name }]}
      ariaLabels={{ itemSelectionLabel: (_, item) => item.name }}
    />,
  );
  await expect.element(screen.getByRole('checkbox', { name: 'Pump' })).toBeChecked();
});
