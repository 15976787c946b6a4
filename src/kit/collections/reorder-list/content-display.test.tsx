/*
 * Runs the column list in a browser, inside a dialog, and moves its rows by keys and by pointer.
 * Columns owns the value, so a change that the list asks for comes back to it as a prop.
 * renderColumns hands it two arrays, which fill with changes and spoken texts while a row is
 * moved, and the tests compare them afterwards.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { Modal } from '../../layout/modal/Modal.tsx';
import { expectAccessible } from '../../testing.ts';
import { type ContentDisplayItem, ContentDisplayPreference } from './ContentDisplayPreference.tsx';

const options = ['Name', 'Site', 'State', 'Power'].map((id) => ({
  id,
  label: id,
  alwaysVisible: id === 'Name',
}));

interface ColumnsProps {
  value?: readonly ContentDisplayItem[];
  /** All that the list has asked for, and that has been read out. */
  changes?: string[];
  said?: string[];
}

/** An owner who takes every change, in a dialog that can be closed. */
function Columns({ changes = [], said = [], ...props }: ColumnsProps) {
  // Only the first value is taken from outside. Undefined is passed on as it is, and the list then
  // shows the options in their own order.
  const [value, setValue] = useState(props.value);
  const [isOpen, setIsOpen] = useState(true);
  // Notes the text and gives it back, since the callbacks must return what is to be read out.
  // Places are joined by commas, so 1 and 4 become 'start 1,4'.
  const say = (text: string) => {
    said.push(text);
    return text;
  };
  return (
    <Modal
      visible={isOpen}
      header="Preferences"
      closeAriaLabel="Close"
      onDismiss={() => setIsOpen(false)}
    >
      <ContentDisplayPreference
        title="Columns"
        description="In their order"
        {...{ options, value }}
        onChange={(changed) => {
          // One string for each change, with ' hidden' after the id of a column that is not shown.
          changes.push(changed.map((it) => `${it.id}${it.visible ? '' : ' hidden'}`).join());
          setValue(changed);
        }}
        dragHandleAriaLabel="Move"
        dragHandleAriaDescription="Press Space"
        liveAnnouncementDndStarted={(...places) => say(`start ${places}`)}
        liveAnnouncementDndItemReordered={(...places) => say(`over ${places}`)}
        liveAnnouncementDndItemCommitted={(...places) => say(`drop ${places}`)}
        liveAnnouncementDndDiscarded="Put back"
      />
    </Modal>
  );
}

/**
 * The arrays are new for each call and are filled in place, so a test can read them later through
 * the same reference.
 */
async function renderColumns(value?: readonly ContentDisplayItem[]) {
  const [changes, said]: string[][] = [[], []];
  const screen = await render(<Columns {...{ value, changes, said }} />);
  const handle = (name: string) => screen.getByRole('button', { name: `Move, ${name}` });
  const names = () =>
    screen
      .getByRole('listitem')
      .elements()
      .map((it) => it.textContent);
  return { ...screen, changes: changes ?? [], said: said ?? [], handle, names };
}

// Each case gives the row, the keys, the changes and the texts. ArrowUp on the first row goes
// nowhere, so only start and drop are spoken. Escape and Tab give neither a change nor a drop.
test.each([
  [
    'Name',
    'Space ArrowDown ArrowDown Enter',
    ['Site,State,Name,Power'],
    'start 1,4 over 1,2,4 over 1,3,4 drop 1,3,4',
  ],
  ['Name', 'Space ArrowUp Space', [], 'start 1,4 drop 1,1,4'],
  // Held for a while.
  [
    'Name',
    'Enter>4/ ArrowDown Enter',
    ['Site,Name,State,Power'],
    'start 1,4 over 1,2,4 drop 1,2,4',
  ],
  [
    'Power',
    'Enter ArrowDown ArrowUp Enter',
    ['Name,Site,Power,State'],
    'start 4,4 over 4,3,4 drop 4,3,4',
  ],
  ['Site', 'Space ArrowDown Escape', [], 'start 2,4 over 2,3,4'],
  ['Site', 'Space ArrowDown Tab', [], 'start 2,4 over 2,3,4'],
])('%s moved by the keys %s', async (name, keys, expected, texts) => {
  const { handle, changes, said, getByRole, getByText } = await renderColumns();
  (handle(name).element() as HTMLElement).focus();
  for (const key of keys.split(' ')) await userEvent.keyboard(key === 'Space' ? ' ' : `{${key}}`);
  expect(changes).toEqual(expected);
  expect(said.join(' ')).toBe(texts);
  // Escape must end the move and leave the dialog open.
  await expect.element(getByRole('dialog')).toBeVisible();
  if (!texts.includes('drop')) await expect.element(getByText('Put back')).toBeInTheDocument();
});

test('a row drawn by its handle is dropped where it is nearest', async () => {
  const { handle, changes, names } = await renderColumns();
  const grip = handle('Name').element();
  const { left: clientX, top, height } = grip.getBoundingClientRect();
  const at = (rows: number) => ({ clientX, clientY: top + rows * height, bubbles: true });
  grip.dispatchEvent(new PointerEvent('pointerdown', at(0)));
  document.dispatchEvent(new PointerEvent('pointermove', at(1)));
  // The drop works out the place from its own position, so no frame has to pass after the move. If
  // rows are as high as the handle, the dragged middle is at 2.7 heights, nearest to the third
  // row's 2.5.
  document.dispatchEvent(new PointerEvent('pointerup', at(2.2)));
  expect(changes).toEqual(['Site,State,Name,Power']);
  // The change is noted at once, but the rows follow only with a render.
  await expect.poll(names).toEqual(['Site', 'State', 'Name', 'Power']);
});

test('only what the value names is listed, and can be hidden unless it must show', async () => {
  const { getByRole, changes, names } = await renderColumns([
    { id: 'State', visible: false },
    { id: 'gone', visible: true },
    { id: 'Name', visible: true },
  ]);
  expect(names()).toEqual(['State', 'Name']);
  await expectAccessible();
  await expect.element(getByRole('checkbox', { name: 'Name' })).toBeDisabled();
  await getByRole('checkbox', { name: 'State' }).click();
  // An id without an option gets no row, yet it keeps its place in the value.
  expect(changes).toEqual(['State,gone,Name']);
});
