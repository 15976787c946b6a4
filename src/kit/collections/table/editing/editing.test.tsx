/*
 * Drives the table's cell editing in a browser page through `Pumps`, a small owner that holds the
 * rows and takes the saves. `renderPumps` mounts it and hands back locators along with the `saved`
 * array, to which the owner adds what it is asked to store, so tests can check both what is on the
 * page and what went out. A rerender of `Pumps` keeps its state, which lets tests take rows away
 * by `loading` and bring them back. Tests that need a save to stay pending pass their own
 * `submitEdit`, since a test's props win over the defaults.
 */
import { createRef, type FormEvent, useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Input } from '../../../inputs/input/Input.tsx';
import { expectAccessible } from '../../../testing.ts';
import type { ColumnDefinition } from '../columns.ts';
import { Table, type TableHandle, type TableProps } from '../Table.tsx';

interface Pump {
  id: number;
  name: string;
  note: string;
}

const editable = (field: 'name' | 'note'): ColumnDefinition<Pump> => ({
  id: field,
  header: field,
  cell: (it) => it[field],
  editConfig: {
    ariaLabel: field,
    // Only the empty text is refused; `undefined` as the answer means that the value may be saved.
    validation: (_, value) => (value === '' ? 'Enter a text' : undefined),
    // Until something is typed `currentValue` is nullish and the item's own text shows. An emptied
    // field holds '', which `??` lets through, so it stays empty rather than jumping back to the
    // old text.
    editingCell: (item, { currentValue, setValue }) => (
      <Input
        value={currentValue ?? item[field]}
        onChange={({ detail }) => setValue(detail.value)}
      />
    ),
  },
});

const columnDefinitions = [
  editable('name'),
  { id: 'id', header: 'id', cell: (it: Pump) => it.id },
  editable('note'),
];

const pumps = [
  { id: 1, name: 'Pump 1', note: 'old' },
  { id: 2, name: 'Pump 2', note: 'new' },
];

/** An owner who saves what he is told to, unless the text is "bad". */
function Pumps(props: Partial<TableProps<Pump>> & { saved?: unknown[] }) {
  const [items, setItems] = useState(pumps);
  return (
    <Table
      {...{ items, columnDefinitions }}
      trackBy="id"
      ariaLabels={{
        tableLabel: 'Pumps',
        activateEditLabel: (column, item) => `Edit ${column.id} ${item.id}`,
        cancelEditLabel: () => 'Cancel',
        submitEditLabel: () => 'Save',
        successfulEditLabel: () => 'Saved',
      }}
      submitEdit={async ({ id }, column, value) => {
        // Noted before the refusal, so a refused "bad" is found in `saved` too.
        props.saved?.push([id, column.id, value]);
        if (value === 'bad') throw new Error('refused');
        setItems(items.map((it) => (it.id === id ? { ...it, [`${column.id}`]: value } : it)));
      }}
      {...props}
    />
  );
}

async function renderPumps(props: Partial<TableProps<Pump>> = {}) {
  const saved: unknown[] = [];
  const screen = await render(<Pumps {...props} saved={saved} />);
  // Locators search when they are used, so these can be made while no editor is open yet.
  const editor = screen.getByRole('dialog');
  const field = screen.getByRole('textbox');
  // Without `exact`, "Pump 1" would also match a text such as "Pump 10".
  const open = (text: string) => screen.getByText(text, { exact: true }).click();
  const button = (name: string) => screen.getByRole('button', { name });
  return { ...screen, saved, editor, field, open, button };
}

test('a press on a cell opens its editor, and Enter saves', async () => {
  const { open, field, saved, editor, button, getByRole, container } = await renderPumps();
  await expect.element(getByRole('grid')).toBeVisible();
  await open('Pump 1');
  await expect.element(field).toHaveFocus();
  await expectAccessible(container);
  await field.fill('Pump 9');
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Edit name 1')).toHaveFocus();
  expect(saved).toEqual([[1, 'name', 'Pump 9']]);
  await expect.element(editor).not.toBeInTheDocument();
  await expect.element(getByRole('img', { name: 'Saved' })).toBeVisible();
  // The mark of success lasts only until the focus leaves the saved cell.
  await userEvent.tab();
  await expect.element(getByRole('img', { name: 'Saved' })).not.toBeInTheDocument();
  await expectAccessible(container);
});

test('after a cell was saved the others stay below the pointer', async () => {
  const { open, field, button, getByRole } = await renderPumps();
  // The left edge of the button one row below, in the same column: it would shift if the mark of
  // success, on coming or going, changed the column's width.
  const next = () => button('Edit name 2').element().getBoundingClientRect().left;
  await open('Pump 1');
  await field.fill('Pump 9');
  await userEvent.keyboard('{Enter}');
  await expect.element(getByRole('img', { name: 'Saved' })).toBeVisible();
  const before = next();
  await userEvent.tab();
  await expect.element(getByRole('img', { name: 'Saved' })).not.toBeInTheDocument();
  expect(next()).toBe(before);
});

test('a column that the user makes narrow still shows a short text whole', async () => {
  const { getByText } = await renderPumps({
    resizableColumns: true,
    columnDefinitions: columnDefinitions.map((column) => ({ ...column, width: 120 })),
  });
  const cell = getByText('Pump 1').element();
  // A range measures the text alone, whereas the cell's box is as wide as the column.
  // `clientWidth` includes the padding, so both sides are taken off before the two are compared.
  const text = document.createRange();
  text.selectNode(cell.childNodes[0] as Text);
  const { paddingLeft, paddingRight } = getComputedStyle(cell);
  const room = cell.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight);
  expect(room).toBeGreaterThan(text.getBoundingClientRect().width);
});

test('what is refused stays in its field, to be mended or cancelled', async () => {
  const { open, field, saved, button, getByText } = await renderPumps();
  await open('old');
  await field.fill('');
  await expect.element(getByText('Enter a text')).toBeVisible();
  // Both ways to save are tried on the invalid text, and neither may reach the owner: `saved` is
  // still empty afterwards.
  await userEvent.keyboard('{Enter}');
  await button('Save').click();
  await expect.element(field).toHaveFocus();
  expect(saved).toEqual([]);
  // This text passes the validation and fails only at the owner. `submitEdit` of the store passes
  // the failure on after it has ended the submitting state, so the editor can be used again.
  await field.fill('bad');
  await button('Save').click();
  await expect.element(field).toHaveFocus();
  await expect.element(field).toHaveValue('bad');
  await userEvent.keyboard('{Escape}');
  await expect.element(button('Edit note 1')).toHaveFocus();
  expect(saved).toEqual([[1, 'note', 'bad']]);
  // Escape drops the draft, unlike a press elsewhere: the reopened field starts from the item
  // again, not from "bad".
  await open('old');
  await expect.element(field).toHaveValue('old');
});

test('nothing is saved when nothing has been changed', async () => {
  const { open, saved, button } = await renderPumps();
  await open('new');
  await userEvent.keyboard('{Enter}');
  await expect.element(button('Edit note 2')).toHaveFocus();
  expect(saved).toEqual([]);
});

test('a press elsewhere closes the editor, and keeps what was typed', async () => {
  const { open, field, editor, getByRole } = await renderPumps();
  await open('Pump 1');
  await field.fill('Pump 10');
  await getByRole('columnheader', { name: 'id' }).click();
  await expect.element(editor).not.toBeInTheDocument();
  await open('Pump 1');
  await expect.element(field).toHaveValue('Pump 10');
  // Drafts are kept by item and column, so the one typed for pump 1 must not turn up in the same
  // column of pump 2.
  await open('Pump 2');
  await expect.element(field).toHaveValue('Pump 2');
});

test('an open editor goes with its row, and comes back with it', async () => {
  const { open, field, saved, rerender, getByText } = await renderPumps();
  await open('Pump 2');
  await field.fill('Pump 20');
  // While loading, the row and its editor are off the page; what is edited lives on in the store.
  await rerender(<Pumps loading loadingText="Loading" saved={saved} />);
  await expect.element(getByText('Loading').first()).toBeVisible();
  // The rows come back reversed and as new objects, so neither place nor identity leads to pump 2,
  // only the `id` named by `trackBy`.
  await rerender(<Pumps items={pumps.toReversed().map((it) => ({ ...it }))} saved={saved} />);
  await expect.element(field).toHaveValue('Pump 20');
  await userEvent.keyboard('{Enter}');
  expect(saved).toEqual([[2, 'name', 'Pump 20']]);
});

test('a row put first leaves the editor with the item that it was opened on', async () => {
  const pump = { id: 3, name: 'Pump 3', note: '' };
  // An explicit `undefined` overrides the "id" that `Pumps` sets, as its props are spread last.
  // Rows are then told apart by their place.
  const { open, field, saved, rerender } = await renderPumps({ trackBy: undefined });
  const reload = (props: Partial<TableProps<Pump>>) =>
    rerender(<Pumps trackBy={undefined} saved={saved} {...props} />);
  await open('Pump 1');
  await field.fill('Pump 9');
  await reload({ loading: true });
  // Pump 3 now stands where pump 1 was, and all rows are copies. Were the item looked up by its
  // place, the save would carry id 3; the store's `editedItem` keeps it at 1.
  await reload({ items: [pump, ...pumps].map((it) => ({ ...it })) });
  await expect.element(field).toHaveValue('Pump 9');
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard('{Enter}');
  expect(saved).toEqual([[1, 'name', 'Pump 9']]);
});

test('in a form of its owner a cell is saved, and the form is not', async () => {
  // React objects to a form in a form; browsers take it.
  vi.spyOn(console, 'error').mockReturnValue();
  // Prevented so that a submit that did get through would not navigate away from the test page.
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  const saved: unknown[] = [];
  const { getByText, getByRole } = await render(
    <form onSubmit={onSubmit}>
      <Pumps saved={saved} />
    </form>,
  );
  await getByText('Pump 1').click();
  await getByRole('textbox').fill('Pump 9');
  await userEvent.keyboard('{Enter}');
  await expect.element(getByText('Pump 9')).toBeVisible();
  expect(saved).toEqual([[1, 'name', 'Pump 9']]);
  expect(onSubmit).not.toHaveBeenCalled();
});

test.each(['saved', 'refused', 'loaded anew'])(
  'a cell that is %s leaves the focus where the user types by then',
  async (outcome) => {
    // The promise stays pending until `finish` is called, which gives the test time to move the
    // focus while the save is under way.
    let finish = () => {};
    const submitEdit = () =>
      new Promise<void>((resolve, reject) => {
        finish = outcome === 'saved' ? resolve : reject;
      });
    const show = (props: Partial<TableProps<Pump>> = {}) => (
      <>
        <Pumps submitEdit={submitEdit} {...props} />
        <input aria-label="Find" />
      </>
    );
    const { getByText, getByRole, rerender } = await render(show());
    await getByText('Pump 1').click();
    // "Find" is a textbox as well; the editor's field comes first in the document.
    await getByRole('textbox').first().fill('Pump 9');
    if (outcome !== 'loaded anew') await userEvent.keyboard('{Enter}');
    const elsewhere = getByRole('textbox', { name: 'Find' });
    // Focus is moved without a press, because a press outside would close the editor that two of
    // the outcomes need open.
    (elsewhere.element() as HTMLElement).focus();
    if (outcome === 'loaded anew') {
      await rerender(show({ loading: true }));
      await rerender(show());
    } else finish();
    const editor = getByRole('dialog');
    // Cancel is hidden during a save, so seeing it proves that a refused save has ended and the
    // editor is still there. Only then does the check of the focus mean something.
    if (outcome === 'saved') await expect.element(editor).not.toBeInTheDocument();
    else await expect.element(getByRole('button', { name: 'Cancel' })).toBeVisible();
    await expect.element(elsewhere).toHaveFocus();
  },
);

test('on a phone the buttons of an editor are in view, however wide its cell', async () => {
  await page.viewport(390, 844);
  // The viewport outlives the test, so it is set back even when an expectation fails.
  onTestFinished(() => page.viewport(1400, 900));
  const wide = columnDefinitions.map((it) => ({ ...it, minWidth: 700 }));
  const { open, button } = await renderPumps({ columnDefinitions: wide });
  // One cell from the first column and one from the last, which starts beyond 1400 px: the buttons
  // must fit into the 390 px in both cases.
  for (const text of ['Pump 1', 'old']) {
    await open(text);
    for (const name of ['Cancel', 'Save']) {
      const { left, right } = button(name).element().getBoundingClientRect();
      expect(left).toBeGreaterThan(0);
      expect(right).toBeLessThan(390);
    }
    await userEvent.keyboard('{Escape}');
  }
});

test('while the owner saves, no other cell can be edited and nothing cancelled', async () => {
  let finish = () => {};
  const submitEdit = vi.fn(
    () =>
      new Promise<void>((resolve) => {
        finish = resolve;
      }),
  );
  const { open, field, editor, button, rerender } = await renderPumps({ submitEdit });
  await open('Pump 1');
  await field.fill('Pump 9');
  // Escape arrives while the save is pending and must do nothing.
  await userEvent.keyboard('{Enter}{Escape}');
  await expect.element(button('Cancel')).not.toBeInTheDocument();
  // `startEdit` returns early while `isSubmitting` is set, so the dialog is still that of the
  // first cell.
  await open('new');
  await expect.element(editor).toHaveAccessibleName('Edit name 1');
  // The submitting state is the store's, not the editor's: an editor that comes back with its row
  // still can't save twice or cancel.
  await rerender(<Pumps submitEdit={submitEdit} loading />);
  await rerender(<Pumps submitEdit={submitEdit} />);
  await expect.element(field).toHaveFocus();
  await userEvent.keyboard('{Enter}{Escape}');
  expect(submitEdit).toHaveBeenCalledOnce();
  finish();
  await expect.element(button('Edit name 1')).toHaveFocus();
});

test('an owner may keep the editor open', async () => {
  // A prevented event makes `completeEdit` answer false before it changes any state.
  const onEditCancel = vi.fn((event) => event.preventDefault());
  const ref = createRef<TableHandle>();
  const { open, field, editor } = await renderPumps({ onEditCancel, ref });
  await open('Pump 1');
  await field.fill('Pump 9');
  await userEvent.keyboard('{Escape}');
  await open('new');
  await expect.element(field).toHaveValue('Pump 9');
  // Asked once for Escape and once for the press on another cell.
  expect(onEditCancel).toHaveBeenCalledTimes(2);
  // The handle closes the editor without asking the owner, hence the count stays at 2.
  ref.current?.cancelEdit();
  await expect.element(editor).not.toBeInTheDocument();
  expect(onEditCancel).toHaveBeenCalledTimes(2);
});

test('the arrow keys go from one editable cell to the next', async () => {
  const { button } = await renderPumps({ selectionType: 'multi' });
  (button('Edit name 1').element() as HTMLElement).focus();
  const path: (string | null | undefined)[] = [];
  // Up meets the heading and the first Left the selection cell; neither is editable, so the focus
  // stays. Right goes over "id" to "note", and the second Right finds no more cells. The second
  // Down is past the last row, and the final Left goes back over "id".
  for (const key of ['Up', 'Left', 'Right', 'Right', 'Down', 'Down', 'Left']) {
    await userEvent.keyboard(`{Arrow${key}}`);
    path.push(document.activeElement?.ariaLabel?.slice('Edit '.length));
  }
  expect(path).toEqual(['name 1', 'name 1', 'note 1', 'note 1', 'note 2', 'note 2', 'name 2']);
});
