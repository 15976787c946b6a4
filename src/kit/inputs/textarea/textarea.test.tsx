/*
 * Runs the text area in a browser, since validity, accessible descriptions and caret keys need a
 * real page. One test places it in a form field and follows a key press to the owner's handler.
 * The table then compares props with the properties of the native element.
 */
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { Textarea, type TextareaProps } from './Textarea.tsx';

test('in a field with an error it is invalid and tells its owner what is typed', async () => {
  const onChange = vi.fn();
  const ref = createRef<FocusHandle>();
  const screen = await render(
    <FormField label="Note" errorText="Too short." constraintText="10 characters.">
      <Textarea ref={ref} value="ok" onChange={onChange} />
    </FormField>,
  );
  const textarea = screen.getByRole('textbox', { name: 'Note' });
  await expect.element(textarea).toBeInvalid();
  await expect.element(textarea).toHaveAccessibleDescription('Too short. 10 characters.');
  await expectAccessible(screen.container);
  ref.current?.focus();
  // Control and End put the caret behind the text wherever focusing left it, so Enter appends a
  // line break and "ok" becomes "ok\n".
  await userEvent.keyboard('{Control>}{End}{/Control}{Enter}');
  expect(onChange.mock.lastCall?.[0].detail).toEqual({ value: 'ok\n' });
});

// A row names just the properties it is about, and `toMatchObject` ignores the rest. The row with
// 0 rows expects 3, the same as no number.
test.each<[TextareaProps, Partial<HTMLTextAreaElement>]>([
  [{}, { rows: 3, value: '', autocomplete: 'on' }],
  [
    { rows: 0, autoComplete: false },
    { rows: 3, autocomplete: 'off' },
  ],
  [
    { rows: 5, autoComplete: 'street-address' },
    { rows: 5, autocomplete: 'street-address' },
  ],
  [{ spellcheck: true, disableBrowserSpellcheck: true }, { spellcheck: false }],
  [{ disableBrowserAutocorrect: true }, { autocapitalize: 'none' }],
])('%j gives a text area %j', async (props, expected) => {
  const { container } = await render(<Textarea {...props} />);
  expect(container.querySelector('textarea')).toMatchObject(expected);
});
