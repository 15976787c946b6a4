/*
 * Types into a time field whose owner stores each new text, and compares what the field then
 * shows. The keys go through the mask, so the rows record how it completes, limits and deletes
 * digits.
 */
import { useState } from 'react';
import { expect, test } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { TimeInput, type TimeInputProps } from './TimeInput.tsx';

/** An owner who takes every new text. */
function OwnedTimeInput({ value = '', ...props }: TimeInputProps) {
  const [time, setTime] = useState(value);
  return (
    <TimeInput
      ariaLabel="Time"
      {...props}
      value={time}
      onChange={(event) => setTime(event.detail.value)}
    />
  );
}

// An hour beyond the range is drawn to its limit: "29" gives 23, and on the 12-hour clock "15"
// gives 12 and "0" gives 01. A 9 cannot begin a two-digit hour, so it becomes "09:" at once.
test.each<[TimeInputProps, keys: string, shown: string]>([
  [{}, '0830', '08:30:'],
  [{}, '29', '23:'],
  [{}, '9{Enter}', '09:00:00'],
  [{ format: 'hh:mm' }, '9', '09:'],
  [{ format: 'hh:mm' }, '9{Enter}', '09:00'],
  [{ format: 'hh' }, '7', '07'],
  [{ use24Hour: false }, '15', '12:'],
  [{ use24Hour: false }, '0{Enter}', '01:00:00'],
  [{ value: '12:30' }, '{ArrowLeft}{Backspace}', '12:3'],
  [{ value: '12:30' }, '{Home}{ArrowRight}{Backspace}', '02:30:'],
])('with %j the keys %s show %s', async (props, keys, shown) => {
  const screen = await render(<OwnedTimeInput {...props} />);
  const input = screen.getByRole('textbox');
  await input.click();
  // The click may leave the caret anywhere, so End fixes the starting point for the keys of the
  // row.
  await userEvent.keyboard(`{End}${keys}`);
  await expect.element(input).toHaveValue(shown);
});
