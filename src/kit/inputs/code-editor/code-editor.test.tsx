/*
 * Tries the code editor in a real browser with the real ace engine: typing, late answers, the
 * lists of errors and warnings, the gutter, preferences and height. Most tests render OwnedEditor,
 * which keeps the value in state as a page would, act by keyboard or pointer, and then read the
 * page or the engine itself. Errors are set straight on the engine's session, so no checker is
 * needed. The mode, snippets and themes are imported for their effect alone: they register with
 * ace, which then need not fetch them.
 */
import ace from 'ace-builds';
import 'ace-builds/src-noconflict/ext-language_tools';
import 'ace-builds/src-noconflict/mode-text';
import 'ace-builds/src-noconflict/snippets/text';
import 'ace-builds/src-noconflict/theme-dawn';
import 'ace-builds/src-noconflict/theme-dracula';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { CodeEditor, type CodeEditorProps } from './CodeEditor.tsx';
import { type EngineAnnotation, supportsMinimumEditorVersion } from './engine.ts';

const i18nStrings: CodeEditorProps['i18nStrings'] = {
  loadingState: 'Loading',
  errorState: 'Failed',
  errorStateRecovery: 'Try again',
  editorGroupAriaLabel: 'Editor',
  statusBarGroupAriaLabel: 'Status',
  cursorPosition: (row, column) => `${row}:${column}`,
  errorsTab: 'Errors',
  warningsTab: 'Warnings',
  preferencesButtonAriaLabel: 'Preferences',
  paneCloseButtonAriaLabel: 'Close',
  preferencesModalHeader: 'Preferences',
  preferencesModalCancel: 'Cancel',
  preferencesModalConfirm: 'Confirm',
  preferencesModalWrapLines: 'Wrap',
  preferencesModalTheme: 'Colours',
  preferencesModalLightThemes: 'Light',
  preferencesModalDarkThemes: 'Dark',
};

/** An owner who takes every text. */
function OwnedEditor({
  value: first = 'one\ntwo\nthree',
  onChange,
  ...props
}: Partial<CodeEditorProps>) {
  // Only the first value counts; afterwards the state changes through typing or the Replace
  // button.
  const [value, setValue] = useState(first);
  // The props come after the defaults, so a test can replace the engine or take it away with
  // undefined. The value and onChange come last, so the state stays in charge.
  return (
    <FormField label="Script" stretch>
      <CodeEditor
        engine={ace}
        language="text"
        i18nStrings={i18nStrings}
        {...props}
        value={value}
        onChange={(event) => {
          setValue(event.detail.value);
          onChange?.(event);
        }}
      />
      <button type="button" onClick={() => setValue('from outside')}>
        Replace
      </button>
    </FormField>
  );
}

/** The engine's own editor, as its checkers see it. */
function engineEditor() {
  const element = byKey(document.body, 'editor');
  if (!element) throw new Error('There is no editor.');
  // For an element that already holds an editor, ace.edit returns that one instead of making
  // another.
  return ace.edit(element);
}
const annotate = (...annotations: EngineAnnotation[]) =>
  engineEditor().session.setAnnotations(annotations as never);
/**
 * Row and column count from 0 here, while the lists show them from 1.
 */
const annotation = (type: string, row: number, column = 0) => ({
  ...{ type, row, column },
  text: `${type} in ${row}`,
});
const tab = (name: string) => page.getByRole('tab', { name });
const listed = () => allByKey(document.body, 'pane__item').map((it) => it.textContent);

test('it is entered with Enter, typed in, and tells the owner what the user changed', async () => {
  const onChange = vi.fn();
  const onDelayedChange = vi.fn();
  await render(<OwnedEditor {...{ onChange, onDelayedChange }} />);
  await expect.element(page.getByRole('textbox', { name: 'Script' })).toBeInTheDocument();
  await userEvent.keyboard('{Tab}');
  // The Tab key stops at the group around the text; only Enter leads inside.
  await expect.element(page.getByRole('group', { name: 'Editor', exact: true })).toHaveFocus();
  // There is nothing to undo yet.
  await userEvent.keyboard('{Enter}{Control>}z{/Control}x');
  // The undo before the x must report nothing, so there is exactly one call.
  expect(onChange.mock.calls.map(([event]) => event.detail.value)).toEqual(['xone\ntwo\nthree']);
  await expect.poll(() => onDelayedChange.mock.lastCall?.[0].detail.value).toBe('xone\ntwo\nthree');
  // After one letter the engine's cursor is at row 0, column 1, shown counted from 1.
  expect(byKey(document.body, 'status-bar__cursor-position')?.textContent).toBe('1:2');
  await expectAccessible();
});

// No state here: the test itself plays the slow owner and gives each answer by rendering again.
test('an answer that comes late takes no letter away', async () => {
  const told: string[] = [];
  const editorWith = (value: string) => (
    <CodeEditor
      {...{ i18nStrings, value }}
      engine={ace}
      language="text"
      onChange={({ detail }) => told.push(detail.value)}
    />
  );
  const screen = await render(editorWith(''));
  await userEvent.keyboard('{Tab}{Enter}abc');
  expect(told).toEqual(['a', 'ab', 'abc']);
  // The editor already holds abc when the answer to the second letter arrives. Written back, it
  // would take the c away.
  await screen.rerender(editorWith('ab'));
  await userEvent.keyboard('d');
  // These answer the letters c and d. The first is again behind the text, the second catches up
  // with it.
  for (const answer of ['abc', 'abcd']) await screen.rerender(editorWith(answer));
  expect(engineEditor().getValue()).toBe('abcd');
  // This is no answer any more.
  await screen.rerender(editorWith('ab'));
  // With abcd answered nothing is pending, so the same ab now counts as a new value from the owner
  // and replaces the text.
  expect(engineEditor().getValue()).toBe('ab');
});

test('a text from outside is no change of the user, and leaves what was found until it is checked', async () => {
  const onChange = vi.fn();
  await render(<OwnedEditor onChange={onChange} />);
  annotate(annotation('error', 0));
  await page.getByRole('button', { name: 'Replace' }).click();
  expect(engineEditor().getValue()).toBe('from outside');
  expect(onChange).not.toHaveBeenCalled();
  // The error stays although the text was replaced: only a new check can tell whether it still
  // holds.
  await expect.element(tab('Errors: 1')).toBeEnabled();
  // Nobody is wrong about nothing.
  engineEditor().setValue('');
  await expect.element(tab('Errors: 0')).toBeDisabled();
});

test('the lists of errors and warnings open, lead to their places, and close', async () => {
  const onValidate = vi.fn();
  await render(<OwnedEditor onValidate={onValidate} />);
  const found = [annotation('warning', 0), annotation('error', 1, 2), annotation('error', 2)];
  annotate(annotation('info', 0), ...found);
  // One call, though the engine tells of two changes: the info is filtered out and the rest
  // written back, and only that second change is passed on.
  await expect.poll(() => onValidate.mock.calls.length).toBe(1);
  expect(onValidate.mock.lastCall?.[0].detail.annotations).toMatchObject(found);
  await tab('Errors: 2').click();
  // Row 1, column 2 becomes 2:3. A missing column was set to 0, hence 3:1.
  expect(listed()).toEqual(['2:3error in 1', '3:1error in 2']);
  await expectAccessible();
  await tab('Warnings: 1').click();
  expect(listed()).toEqual(['1:1warning in 0']);
  // A second press on the tab of the open list closes it.
  await tab('Warnings: 1').click();
  expect(listed()).toEqual([]);
  await tab('Errors: 2').click();
  await userEvent.keyboard('{Enter}');
  // Enter follows the first error, so the press on the tab must have moved the focus into the
  // list.
  expect(engineEditor().getCursorPosition()).toEqual({ row: 1, column: 2 });
  expect(engineEditor().isFocused()).toBe(true);
  await page.getByRole('button', { name: 'Close' }).click();
  expect(listed()).toEqual([]);
});

test('while one list is open, the tab of the other is reached and left by keyboard', async () => {
  await render(<OwnedEditor />);
  annotate(annotation('warning', 0), annotation('error', 1));
  await tab('Errors: 1').click();
  // Focused by script, because the Tab key leads from the errors tab into the open list.
  (tab('Warnings: 1').element() as HTMLElement).focus();
  await expect.element(tab('Warnings: 1')).toBeVisible();
  await userEvent.keyboard('{Enter}');
  await expect.poll(listed).toEqual(['1:1warning in 0']);
  (tab('Warnings: 1').element() as HTMLElement).focus();
  await userEvent.keyboard('{Shift>}{Tab}{/Shift}');
  // With the warnings open the errors tab is never taken out of the tab order, so going back
  // reaches it.
  await expect.element(tab('Errors: 1')).toHaveFocus();
});

test('a press beside a line shows its error first, and nothing for a line without any', async () => {
  await render(<OwnedEditor />);
  annotate(annotation('warning', 1), annotation('error', 1, 2), annotation('error', 2));
  const lineNumber = (line: number) => page.getByText(`${line}`, { exact: true });
  // No finger is quicker; the engine takes the focus a moment after the press.
  await lineNumber(2).click({ delay: 60 });
  await expect.element(page.getByRole('link', { name: 'error in 1' })).toHaveFocus();
  expect(engineEditor().getCursorPosition()).toEqual({ row: 1, column: 2 });
  // Whoever types on is left alone, though each letter brings the errors anew.
  engineEditor().focus();
  annotate(annotation('error', 1, 2));
  await expect.element(tab('Errors: 1')).toBeVisible();
  expect(engineEditor().isFocused()).toBe(true);
  annotate(annotation('warning', 1), annotation('error', 1, 2), annotation('error', 2));
  await lineNumber(1).click({ delay: 60 });
  // Row 0 has nothing to show, so the list left open by the earlier press closes.
  await expect.poll(listed).toEqual([]);
});

// The parts are compared as numbers: 9 is less than 23, though as text it would sort after it. A
// missing version gives NaN, which fails each comparison, and a higher major number passes
// whatever the minor.
test.each([
  [undefined, false],
  ['1.9.0', false],
  ['1.22.1', false],
  ['1.23.0', true],
  ['2.0', true],
])('an engine of version %s can be left by keyboard by itself: %s', (version, canBeLeft) => {
  expect(supportsMinimumEditorVersion({ version })).toBe(canBeLeft);
});

test('an older engine is left with Escape', async () => {
  // A copy of the engine that only claims to be older, which is enough to get the Escape command
  // added.
  await render(<OwnedEditor engine={{ ...ace, version: '1.22.0' }} />);
  await userEvent.keyboard('{Tab}{Enter}');
  expect(engineEditor().isFocused()).toBe(true);
  await userEvent.keyboard('{Escape}');
  await expect.element(page.getByRole('group', { name: 'Editor', exact: true })).toHaveFocus();
});

test('preferences are chosen on a copy, also when their colours are no longer offered', async () => {
  const onPreferencesChange = vi.fn();
  await render(
    <OwnedEditor
      preferences={{ theme: 'dracula' }}
      themes={{ light: ['dawn'], dark: [] }}
      onPreferencesChange={onPreferencesChange}
    />,
  );
  await page.getByRole('button', { name: 'Preferences' }).click();
  await page.getByRole('checkbox', { name: 'Wrap' }).click();
  // The button still names the chosen theme, though the page offers only Dawn.
  await page.getByRole('button', { name: 'Colours Dracula' }).click();
  // The heading of the dark themes stays even with none below it, and Dracula is not slipped in.
  expect(allByKey(document.body, 'option-content').map((it) => it.textContent)).toEqual([
    'Light',
    'Dawn',
    'Dark',
  ]);
  await page.getByRole('option', { name: 'Dawn' }).click();
  // Choices stay in the dialog until Confirm.
  expect(onPreferencesChange).not.toHaveBeenCalled();
  await page.getByRole('button', { name: 'Confirm' }).click();
  // One click turned wrapping off, so it is on when the preferences do not mention it.
  expect(onPreferencesChange.mock.lastCall?.[0].detail).toEqual({
    wrapLines: false,
    theme: 'dawn',
  });
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
});

test('its height is drawn, and never below a line', async () => {
  const onEditorContentResize = vi.fn();
  await render(<OwnedEditor onEditorContentResize={onEditorContentResize} />);
  const box = byKey(document.body, 'resizable-box') as HTMLElement;
  const handle = byKey(document.body, 'resizable-box-handle') as HTMLElement;
  expect(box.offsetHeight).toBe(480);
  const point = (type: string, clientY: number, target: EventTarget = document) =>
    target.dispatchEvent(new PointerEvent(type, { bubbles: true, button: 0, clientY }));
  const { bottom } = box.getBoundingClientRect();
  // Gripped 5 px above the edge and moved up by 100: 480 becomes 380, as the grip is kept.
  point('pointerdown', bottom - 5, handle);
  point('pointermove', bottom - 105);
  await expect.poll(() => box.offsetHeight).toBe(380);
  point('pointermove', -500);
  // The pointer is far above the box, so the height stops at the minimum, 20.
  await expect.poll(() => box.offsetHeight).toBe(20);
  point('pointerup', 0);
  point('pointermove', 300);
  // The move after the release must change nothing.
  expect(onEditorContentResize.mock.lastCall?.[0].detail).toEqual({ height: 20 });
  handle.focus();
  // From 20, up stays at the minimum, then two steps down of 20 each give 40 and 60.
  await userEvent.keyboard('{ArrowUp}{ArrowDown}{ArrowDown}');
  expect(onEditorContentResize.mock.lastCall?.[0].detail).toEqual({ height: 60 });
  await expectAccessible();
});

test('without an engine it says so, and offers to load it again', async () => {
  const onRecoveryClick = vi.fn();
  const { rerender } = await render(<OwnedEditor loading />);
  await expect.element(page.getByText('Loading').first()).toBeVisible();
  // An undefined engine without loading is what counts as failed.
  await rerender(<OwnedEditor engine={undefined} onRecoveryClick={onRecoveryClick} />);
  await page.getByRole('button', { name: 'Try again' }).click();
  expect(onRecoveryClick).toHaveBeenCalledOnce();
  await rerender(<OwnedEditor />);
  // The owner's value survived the time without an engine and fills the new editor.
  expect(engineEditor().getValue()).toBe('one\ntwo\nthree');
});
