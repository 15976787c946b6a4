/*
 * Checks the calendar in a real browser, through roles and accessible names: choosing by press and
 * by key, disabled days, turning months, the start without a date, and the conventions of several
 * languages. Most tests go through a small owner component that stores each choice and passes it
 * back, since the calendar alone would not change its value. Dates are fixed in 2024, except where
 * today is the subject.
 */
import { useState } from 'react';
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible } from '../../testing.ts';
import { formatIsoDate } from '../dates/iso-dates.ts';
import { Calendar, type CalendarProps } from './Calendar.tsx';

/** An owner who takes every choice. */
function OwnedCalendar({ value, onChange, ...props }: CalendarProps) {
  // The value prop is only the starting day; later changes to it are not taken up.
  const [day, setDay] = useState(value);
  return (
    <Calendar
      ariaLabel="Day"
      locale="en-US"
      previousMonthAriaLabel="Previous month"
      nextMonthAriaLabel="Next month"
      todayAriaLabel="Today"
      {...props}
      value={day}
      onChange={(event) => {
        setDay(event.detail.value);
        onChange?.(event);
      }}
    />
  );
}

/**
 * Sunday is 0 and Saturday is 6, both 0 modulo 6; Monday to Friday leave 1 to 5.
 */
const isWeekend = (date: Date) => date.getDay() % 6 === 0;

test('a press chooses a day, which its owner shows', async () => {
  const onChange = vi.fn();
  const screen = await render(<OwnedCalendar value="2024-05-17" onChange={onChange} />);
  await expectAccessible(screen.container);
  // June 1 is a Saturday, so it closes the last week in the grid of May, which begins on Sundays
  // here.
  await screen.getByRole('gridcell', { name: 'June 1, 2024' }).click();
  expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual([{ value: '2024-06-01' }]);
  await expect.element(screen.getByRole('heading')).toHaveTextContent('June 2024');
  await expect.element(screen.getByRole('gridcell', { selected: true })).toHaveTextContent('1');
  // In June that day stands in the first week, so the focus had to move to another cell.
  await expect.element(screen.getByRole('gridcell', { name: 'June 1, 2024' })).toHaveFocus();
});

test.each([
  ['2024-05-17', '{ArrowRight}', 'May 18, 2024'],
  ['2024-05-17', '{ArrowLeft}{ArrowUp}', 'May 9, 2024'],
  ['2024-05-31', '{ArrowRight}{ArrowDown}', 'June 8, 2024'],
  ['2024-12-31', '{ArrowRight}', 'January 1, 2025'],
])('from %s the keys %s lead to %s', async (value, keys, day) => {
  const screen = await render(<OwnedCalendar value={value} />);
  const onBlur = vi.fn();
  // A focusout without a relatedTarget means the focus went to no other element, as when a focused
  // cell is removed. Moves between cells have a target and don't count.
  screen.container.addEventListener('focusout', (event) => event.relatedTarget || onBlur());
  // Two tabs pass the month buttons and the third enters the grid. From May 31 the right arrow
  // then gives June 1 and the down arrow June 8.
  await userEvent.keyboard(`{Tab}{Tab}{Tab}${keys}`);
  await expect.element(screen.getByRole('gridcell', { name: day })).toHaveFocus();
  await userEvent.keyboard(' ');
  // Only part of the name is compared, because today's cell has a further text after the date.
  await expect
    .element(screen.getByRole('gridcell', { selected: true }))
    .toHaveAccessibleName(expect.stringContaining(day));
  expect(onBlur).not.toHaveBeenCalled();
});

test('days that are not to be chosen are passed over and hear no press', async () => {
  const onChange = vi.fn();
  const screen = await render(
    <OwnedCalendar value="2024-05-05" isDateEnabled={isWeekend} onChange={onChange} />,
  );
  // May 5 is a Sunday. The right arrow skips Monday to Friday and lands on Saturday, May 11.
  await userEvent.keyboard('{Tab}{Tab}{Tab}{ArrowRight}');
  await expect.element(screen.getByRole('gridcell', { name: 'May 11, 2024' })).toHaveFocus();
  const friday = screen.getByRole('gridcell', { name: 'May 10, 2024' });
  await expect.element(friday).toHaveAttribute('aria-disabled', 'true');
  // Without force the click would wait for the cell to become enabled, which aria-disabled denies.
  await friday.click({ force: true });
  expect(onChange).not.toHaveBeenCalled();
});

test('in a month without a day to choose the keys pass on', async () => {
  const screen = await render(
    <>
      <OwnedCalendar value="2024-05-05" isDateEnabled={() => false} />
      <button type="button">Next</button>
    </>,
  );
  // With no day to focus, the third tab leaves the calendar. The exact name below keeps "Next
  // month" from matching as well.
  await userEvent.keyboard('{Tab}{Tab}{Tab}');
  await expect.element(screen.getByRole('button', { name: 'Next', exact: true })).toHaveFocus();
});

// February has no 31st, so a plain change of the month number would overflow from January 31 into
// March.
test('the month buttons turn the pages, also from a long month to a short one', async () => {
  const screen = await render(<OwnedCalendar value="2024-01-31" />);
  await screen.getByRole('button', { name: 'Next month' }).click();
  await expect.element(screen.getByRole('heading')).toHaveTextContent('February 2024');
  await screen.getByRole('button', { name: 'Previous month' }).click();
  await screen.getByRole('button', { name: 'Previous month' }).click();
  await expect.element(screen.getByRole('heading')).toHaveTextContent('December 2023');
});

test('without a date it shows today', async () => {
  // The text "null" is no date, so nothing is chosen and the calendar opens on the current month.
  const screen = await render(<OwnedCalendar value="null" />);
  const today = screen.getByRole('gridcell', { name: /\. Today$/ });
  await expect.element(today).toHaveAttribute('aria-current', 'date');
  await today.click();
  await expect.element(today).toHaveAttribute('aria-selected', 'true');
  // Number drops the leading zero: a date ending in "05" is compared as "5".
  expect(byKey(screen.container, 'calendar-day-selected')).toHaveTextContent(
    `${Number(formatIsoDate(new Date()).slice(-2))}`,
  );
});

// The rows cover a tag with an underscore and a startOfWeek of 7, which is expected to mean
// Sunday, as 0 does.
test.each<[CalendarProps, firstWeekday: string, month: string]>([
  [{ locale: 'en-US' }, 'Sunday', 'May 2024'],
  [{ locale: 'en_GB' }, 'Monday', 'May 2024'],
  [{ locale: 'de-DE' }, 'Montag', 'Mai 2024'],
  [{ locale: 'pt-BR' }, 'domingo', 'maio de 2024'],
  [{ locale: 'ja' }, '日曜日', '2024年5月'],
  [{ locale: 'fr', startOfWeek: 7 }, 'dimanche', 'mai 2024'],
])('with %j the week begins on a %s', async (props, firstWeekday, month) => {
  const screen = await render(<OwnedCalendar value="2024-05-17" {...props} />);
  const heads = screen.getByRole('columnheader');
  await expect.element(heads.first()).toHaveAccessibleName(firstWeekday);
  await expect.element(screen.getByRole('heading')).toHaveTextContent(month);
});
