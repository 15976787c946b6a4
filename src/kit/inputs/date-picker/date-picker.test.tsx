/*
 * Drives the date picker in a real browser through typing, opening, picking and closing, and
 * follows where the focus goes. The owner component feeds every reported date back as the value
 * and puts the picker in a labelled form field, so names and values are checked as a user would
 * meet them. The last test renders the picker itself, since it has to change its props while the
 * calendar is open.
 */
import { createRef, useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { DatePicker, type DatePickerProps } from './DatePicker.tsx';

/** An owner who takes every date. */
function OwnedDatePicker({ value = '', onChange, ...props }: DatePickerProps) {
  const [date, setDate] = useState(value);
  return (
    <FormField label="First day">
      <DatePicker
        locale="en-US"
        previousMonthAriaLabel="Previous month"
        nextMonthAriaLabel="Next month"
        openCalendarAriaLabel={(day) => `Calendar, ${day}`}
        {...props}
        value={date}
        onChange={(event) => {
          setDate(event.detail.value);
          onChange?.(event);
        }}
      />
    </FormField>
  );
}

test('a date that was typed is shown in the calendar, where another one can be chosen', async () => {
  const onChange = vi.fn();
  const screen = await render(<OwnedDatePicker onChange={onChange} />);
  const field = screen.getByRole('textbox', { name: 'First day' });
  await field.click();
  // Six digits leave 2024/05/ without a day, for which the calendar marks the first of the month.
  await userEvent.keyboard('202405');
  // Names match by part of their text: with no whole date the label here reads "Calendar, null".
  await screen.getByRole('button', { name: 'Calendar' }).click();
  await expect
    .element(screen.getByRole('gridcell', { selected: true }))
    .toHaveAccessibleName('May 1, 2024');
  const calendar = screen.getByRole('dialog').getByRole('group', { name: 'First day' });
  await expect.element(calendar).toHaveAccessibleDescription('May 2024');
  await expectAccessible(screen.container);

  // Typing has already reported six texts; from here on only the pick is to be counted.
  onChange.mockClear();
  await screen.getByRole('gridcell', { name: 'May 17, 2024' }).click();
  expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual([{ value: '2024-05-17' }]);
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument();
  // Now the date is whole, so the label has it in full, and closing has put the focus on the
  // button.
  await expect
    .element(screen.getByRole('button', { name: 'Calendar, Friday, May 17, 2024' }))
    .toHaveFocus();
  await expect.element(field).toHaveValue('2024/05/17');
});

test.each([false, true])(
  'field, button and calendar are one place for the focus, drawn over all else: %s',
  async (expandToViewport) => {
    const onFocus = vi.fn();
    const onBlur = vi.fn();
    const screen = await render(
      <>
        <OwnedDatePicker value="2024-05-17" {...{ expandToViewport, onFocus, onBlur }} />
        <button type="button">Next</button>
      </>,
    );
    // The first Tab reaches the field, the second the button, and Enter opens the calendar.
    await userEvent.keyboard('{Tab}{Tab}{Enter}');
    await expect.element(screen.getByRole('dialog')).toHaveFocus();
    // Three Tabs lead from the dialog to the chosen day, and the arrow goes one week down, from
    // May 17 to May 24.
    await userEvent.keyboard('{Tab}{Tab}{Tab}{ArrowDown}{Enter}');
    await expect.element(screen.getByRole('textbox')).toHaveValue('2024/05/24');
    // The moves among field, button and calendar count as one stay, so there is one focus and no
    // blur yet.
    expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 0]);
    // The pick left the focus on the button, the last stop of the picker, so one Tab leaves it.
    await userEvent.tab();
    await expect.element(screen.getByRole('button', { name: 'Next' })).toHaveFocus();
    expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 1]);
  },
);

test('in answer to a date the owner may send the focus on', async () => {
  const ref = createRef<HTMLButtonElement>();
  const screen = await render(
    <>
      <OwnedDatePicker value="2024-05-17" onChange={() => ref.current?.focus()} />
      <button ref={ref} type="button">
        Next
      </button>
    </>,
  );
  await screen.getByRole('button', { name: 'Calendar' }).click();
  // The owner moves the focus from within onChange. If the picker focused its button after
  // reporting the date, it would take the focus back from Next.
  await screen.getByRole('gridcell', { name: 'May 24, 2024' }).click();
  await expect.element(screen.getByRole('button', { name: 'Next' })).toHaveFocus();
});

test('Escape closes the calendar and nothing around it', async () => {
  const onKeyDown = vi.fn();
  const screen = await render(
    // biome-ignore lint/a11y/noStaticElementInteractions: stands for a dialog
    <div onKeyDown={({ key }) => key === 'Escape' && onKeyDown()}>
      <OwnedDatePicker value="2024-05-17" />
    </div>,
  );
  const button = screen.getByRole('button', { name: 'Calendar' });
  await button.click();
  // This press is stopped at the picker, so the element around it hears nothing.
  await userEvent.keyboard('{Escape}');
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument();
  await expect.element(button).toHaveFocus();
  expect(onKeyDown).not.toHaveBeenCalled();
  // The calendar is closed by now, and the same key reaches the outside.
  await userEvent.keyboard('{Escape}');
  expect(onKeyDown).toHaveBeenCalledOnce();
});

test('a press on the field or elsewhere closes the calendar', async () => {
  const screen = await render(
    <>
      <OwnedDatePicker />
      <h1>Measurements</h1>
    </>,
  );
  // The two places close it in different ways: the field through its own focus handler, the
  // heading, which cannot take the focus, through the dropdown's onDropdownClose.
  for (const place of [screen.getByRole('textbox'), screen.getByText('Measurements')]) {
    await screen.getByRole('button', { name: 'Calendar' }).click();
    await expect.element(screen.getByRole('dialog')).toBeVisible();
    await place.click();
    await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument();
  }
});

test.each<DatePickerProps>([{ readOnly: true }, { disabled: true }])(
  'with %j there is no calendar, and none comes back later',
  async (props) => {
    const ref = createRef<FocusHandle>();
    const picker = (state: DatePickerProps) => (
      <DatePicker ref={ref} ariaLabel="Day" onChange={() => {}} {...state} />
    );
    const screen = await render(picker({}));
    await screen.getByRole('button').click();
    // A rerender keeps the component's state, so the calendar is still marked as open when the new
    // props arrive.
    await screen.rerender(picker(props));
    await expect.element(screen.getByRole('button')).toBeDisabled();
    await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument();
    // If the calendar had only been hidden, it would be back at this point.
    await screen.rerender(picker({}));
    await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument();
    // The field was mounted anew on the way, and the owner's ref has to lead to the present one.
    ref.current?.focus();
    await expect.element(screen.getByRole('textbox')).toHaveFocus();
  },
);
