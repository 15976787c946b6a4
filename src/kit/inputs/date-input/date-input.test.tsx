/*
 * Checks the date field in a real browser, through typing, pasting, on-screen keyboards, an input
 * method and leaving the field. Most cases write the field as text with "|" for the caret:
 * renderSelected turns that into a value and a selection, the test acts on the input, and caretIn
 * turns the outcome back into the same notation. The owner component stores what it hears, so the
 * controlled field moves on after each step.
 */
import { createRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { cdp, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { DateInput, type DateInputProps } from './DateInput.tsx';

/** An owner who takes every new text. */
function OwnedDateInput({ value = '', onChange, ...props }: DateInputProps) {
  const [date, setDate] = useState(value);
  return (
    <DateInput
      {...props}
      value={date}
      onChange={(event) => {
        setDate(event.detail.value);
        onChange?.(event);
      }}
    />
  );
}

/** Renders a field and selects in it: "|" marks the caret or the two ends of the selection. */
async function renderSelected(shown: string, props: DateInputProps = {}) {
  // The owner's value has neither marks nor slashes: "2024/|05/31|" becomes 2024-05-31.
  const value = shown.replaceAll('|', '').replaceAll('/', '-');
  const screen = await render(<OwnedDateInput ariaLabel="Day" {...props} value={value} />);
  const input = screen.getByRole('textbox').element() as HTMLInputElement;
  const start = shown.indexOf('|');
  // The first mark is taken out before the search, so the second is counted as if it were not
  // there: "2024/|05/31|" gives 5 and 10. With a single mark this is -1, and the selection shrinks
  // to a caret.
  const end = shown.replace('|', '').indexOf('|');
  input.focus();
  input.setSelectionRange(start, end < 0 ? start : end);
  return input;
}

/** The text with the caret in it. */
function caretIn({ value, selectionStart }: HTMLInputElement) {
  return `${value.slice(0, selectionStart ?? 0)}|${value.slice(selectionStart ?? 0)}`;
}

test('the owner hears of every step', async () => {
  const onChange = vi.fn();
  const screen = await render(<OwnedDateInput ariaLabel="Day" onChange={onChange} />);
  await screen.getByRole('textbox').click();
  await userEvent.keyboard('20240539');
  await expect.element(screen.getByRole('textbox')).toHaveValue('2024/05/31');
  // Eight keys make eight events. The separator comes with the digit that completes a number, so
  // "2024-" follows "202". The last key would make day 39, which is held at 31 for May.
  expect(onChange.mock.calls.map(([event]) => event.detail.value)).toEqual([
    ...['2', '20', '202', '2024-', '2024-0', '2024-05-', '2024-05-3', '2024-05-31'],
  ]);
});

// Each row has the field before, the keys and the field after. A 1 as month waits for a second
// digit, and 13 is then lowered to 12; a 5 can only mean 05 and is finished at once. In February
// 2023 a 3 becomes 03, since no day there begins with 3. A new month also lowers the day behind
// it, from 31 to 29 in February 2024.
test.each([
  // Numbers stay within their limits.
  ['2024/|', '13', '2024/12/|'],
  ['2024/|', '5', '2024/05/|'],
  ['2024/05/|', '00', '2024/05/01|'],
  ['2023/02/|', '29', '2023/02/28|'],
  ['2023/02/|', '3', '2023/02/03|'],
  ['2024/05/31|', '7', '2024/05/31|'],
  ['2024/|01/31', '02', '2024/02/|29'],
  // A separator ends a number early, and is passed over.
  ['2024/5|', '-', '2024/05/|'],
  ['24|', '.', '2024/|'],
  ['2024|/05/31', '7', '2024/|05/31'],
  // Enter fills in the rest.
  ['2024/05/|', '{Enter}', '2024/05/01|'],
  ['|', '{Enter}', '|'],
  // Backspace takes the end away, and makes zeroes of what has something behind it.
  ['2024/05/31|', '{Backspace}', '2024/05/3|'],
  ['2024/05/|', '{Backspace}', '2024/0|'],
  ['2024/05|/31', '{Backspace}', '2024/0|1/31'],
  ['2020/|05/31', '{Backspace}', '202|0/05/31'],
  ['|2024/05/31', '{Backspace}', '|2024/05/31'],
  ['2|02|4/05/31', '{Backspace}', '2|004/05/31'],
  ['2024/|05/31|', '{Backspace}', '2024/|'],
  ['|2024/05/31|', '1', '1|'],
  // What is no date is not written.
  ['2024/05/|', 'a', '2024/05/|'],
])('%s and the keys %s make %s', async (before, keys, after) => {
  const input = await renderSelected(before);
  await userEvent.keyboard(keys);
  expect(caretIn(input)).toBe(after);
});

test.each([
  ['|', ' 2024-05-31 and more', '2024/05/31|'],
  ['2024/|05/31|', '12', '2024/12/|'],
  ['2024|/05/31|', '0607', '2024/06/07|'],
  ['20|24/05/31', '19', '2019/|05/31'],
  ['2024/|05/', 'May 31', '2024/|05/'],
])('into %s pasted, "%s" makes %s', async (before, text, after) => {
  const input = await renderSelected(before);
  const clipboardData = new DataTransfer();
  clipboardData.setData('text/plain', text);
  // A browser inserts nothing for a paste event sent by script, so whatever changes is the work of
  // the field's own handler.
  input.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true }));
  await expect.poll(() => caretIn(input)).toBe(after);
});

test.each([
  ['|', '20240531', '2024/05/31|'],
  ['2024/5|', '.', '2024/05/|'],
  ['2024/|05/31', '07', '2024/07/|31'],
  ['2024/|05|/31', '07', '2024/07/|31'],
  ['|2024/05/31|', '2', '2|'],
  ['2024/05/|', 'a', '2024/05/|'],
  ['2024/05/|', '<', '2024/0|'],
  ['2024/05/|', '<<<', '202|'],
  ['2024/05/|31', '<', '2024/0|1/31'],
  ['2024/|05/31|', '<', '2024/|'],
])(
  'in %s an on-screen keyboard, which names no keys, makes of "%s" %s',
  async (before, typed, after) => {
    const input = await renderSelected(before);
    // These commands edit the input without a keydown, so the field has to work from the changed
    // text. "<" stands for a backward delete; each takes a digit along with a separator behind it,
    // so three of them take 5, 0 and 4 from 2024/05/ and leave 202.
    for (const character of typed) {
      if (character === '<') document.execCommand('delete');
      else document.execCommand('insertText', false, character);
    }
    await expect.poll(() => caretIn(input)).toBe(after);
  },
);

test('leaving the field fills in the rest', async () => {
  const onBlur = vi.fn();
  const input = await renderSelected('2024/5|', { onBlur });
  // The 5 is completed to 05, and the missing day becomes the lowest one, 01.
  await userEvent.tab();
  await expect.element(input).toHaveValue('2024/05/01');
  expect(onBlur).toHaveBeenCalledOnce();
});

test('a read-only date stays as it is', async () => {
  const onChange = vi.fn();
  const input = await renderSelected('2024/05/|', { readOnly: true, onChange });
  // The date is unfinished, so in an editable field Enter or leaving would complete it, just as
  // the digit and Backspace would change it.
  await userEvent.keyboard('1{Backspace}{Enter}');
  input.dispatchEvent(new ClipboardEvent('paste', { clipboardData: new DataTransfer() }));
  await userEvent.tab();
  expect(onChange).not.toHaveBeenCalled();
});

test('shortcuts and function keys are left to the browser', async () => {
  const input = await renderSelected('2024/05/|');
  // dispatchEvent returns false once a handler has called preventDefault, which tells whether the
  // field kept the key from the browser.
  const isPrevented = (key: string, ctrlKey = false) =>
    !input.dispatchEvent(
      new KeyboardEvent('keydown', { key, ctrlKey, bubbles: true, cancelable: true }),
    );
  const keys = ['F5', 'Tab', 'ArrowLeft', 'Delete', 'Escape', 'x', '7'];
  // The letter is held back although it writes nothing; with Ctrl even a digit goes through.
  expect(keys.filter((key) => isPrevented(key))).toEqual(['x', '7']);
  expect(['c', '1'].filter((key) => isPrevented(key, true))).toEqual([]);
});

test('it is named by its field and takes the focus for its owner', async () => {
  const ref = createRef<FocusHandle>();
  const screen = await render(
    <FormField label="First day">
      <DateInput ref={ref} value="2024-05-31" onChange={() => {}} />
    </FormField>,
  );
  ref.current?.focus();
  await expect.element(screen.getByRole('textbox', { name: 'First day' })).toHaveFocus();
  await expectAccessible(screen.container);
});

test('an input method writes a date, with wide digits and all', async () => {
  const input = await renderSelected('|');
  const browser = cdp();
  for (const text of ['２', '２０２４', '２０２４１２']) {
    const end = text.length;
    await browser.send('Input.imeSetComposition', { text, selectionStart: end, selectionEnd: end });
    // While the composition runs the wide digits stay untouched, without a mask or separators.
    expect(input.value).toBe(text);
  }
  // Committing the text ends the composition; now the digits become plain ones and get their
  // separators.
  await browser.send('Input.insertText', { text: '２０２４１２' });
  await expect.element(input).toHaveValue('2024/12/');
});
