/*
 * Runs the date range picker in a real browser and checks what it reports, shows and focuses.
 * OwnedPicker keeps the value as an owner would, and open renders it, presses its trigger and
 * hands back locators for the trigger and the dialog. From there the tests act by role and name,
 * as a user would. Those that change the time zone or the window size register a reset, because
 * the tests after them run in the same page.
 */
import { createRef, type FormEvent, useState } from 'react';
import { expect, onTestFinished, test, vi } from 'vitest';
import { cdp, page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { allByKey, byKey, expectAccessible } from '../../testing.ts';
import { FormField } from '../form-field/FormField.tsx';
import { DateRangePicker, type DateRangePickerProps } from './DateRangePicker.tsx';

/**
 * The tests find fields and buttons by these words, so a change here has to be made in the lookups
 * as well.
 */
const texts: DateRangePickerProps['i18nStrings'] = {
  todayAriaLabel: 'Today',
  previousMonthAriaLabel: 'Previous month',
  nextMonthAriaLabel: 'Next month',
  relativeModeTitle: 'Relative',
  absoluteModeTitle: 'Absolute',
  relativeRangeSelectionHeading: 'Choose a range',
  customRelativeRangeOptionLabel: 'Custom range',
  customRelativeRangeDurationLabel: 'Duration',
  customRelativeRangeUnitLabel: 'Unit',
  startDateLabel: 'Start date',
  startTimeLabel: 'Start time',
  endDateLabel: 'End date',
  endTimeLabel: 'End time',
  clearButtonLabel: 'Clear',
  cancelButtonLabel: 'Cancel',
  applyButtonLabel: 'Apply',
  // Gives "Last 1 week" for the second option below, the text by which tests click it.
  formatRelativeRange: ({ amount, unit }) => `Last ${amount} ${unit}`,
  formatUnit: (unit) => unit,
};

/**
 * Kept as one constant so that a test can compare a reported option by identity.
 */
const options = [
  { key: 'day', amount: 1, unit: 'day', type: 'relative', shortText: '1D' },
  { key: 'week', amount: 1, unit: 'week', type: 'relative', shortText: '1W' },
] as const;

const absolute = (startDate: string, endDate: string) =>
  ({ type: 'absolute', startDate, endDate }) as const;

/** An owner who takes every range. */
function OwnedPicker({ value = null, onChange, ...props }: DateRangePickerProps) {
  // The value is only the start; afterwards the picker's own reports change the state.
  const [range, setRange] = useState(value);
  // The props are spread before value and onChange, so a test can replace the locale or the texts
  // but not the wiring to the state.
  return (
    <FormField label="Range">
      <DateRangePicker
        locale="en-US"
        placeholder="Choose"
        i18nStrings={texts}
        {...props}
        value={range}
        onChange={(event) => {
          setRange(event.detail.value);
          onChange?.(event);
        }}
      />
    </FormField>
  );
}

/**
 * The locators look their element up anew at each use, so a test can also wait for the dialog to
 * be gone.
 */
async function open(props: DateRangePickerProps = {}) {
  const screen = await render(
    <>
      <p>Measurements</p>
      <OwnedPicker {...props} />
    </>,
  );
  // The trigger's name begins with the field's label and goes on with the text it shows, so only
  // the beginning is matched.
  const trigger = screen.getByRole('button', { name: /^Range/ });
  await trigger.click();
  return { screen, trigger, dialog: screen.getByRole('dialog', { name: 'Range' }) };
}

/**
 * Page code cannot change the browser's time zone, so this goes through the debugging protocol.
 */
async function setTimeZone(timezoneId: string) {
  await cdp().send('Emulation.setTimezoneOverride', { timezoneId });
}

const day = (name: string) => page.getByRole('gridcell', { name });
/**
 * A name otherwise matches as a substring too; exact keeps the press from finding a button that
 * merely contains the word.
 */
const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

test('two days picked are reported once they are applied, from the first minute to the last', async () => {
  const onChange = vi.fn();
  const { screen, trigger, dialog } = await open({
    value: absolute('2024-05-20T08:00:00Z', '2024-05-21T09:00:00Z'),
    timeOffset: 0,
    onChange,
  });
  await expectAccessible(screen.container);
  // The stored range has both ends, so this pick begins a new one at June 7. The next pick lies
  // before it and becomes the start, which moves June 7 to the end.
  await day('June 7, 2024').click();
  await day('May 1, 2024').click();
  await expect.element(screen.getByRole('textbox', { name: 'Start time' })).toHaveValue('00:00:00');
  expect(onChange).not.toHaveBeenCalled();
  await press('Apply');
  // The offset of 0 is written out as +00:00, and the old times of 08:00 and 09:00 are gone, since
  // both days were picked anew.
  const range = absolute('2024-05-01T00:00:00+00:00', '2024-06-07T23:59:59+00:00');
  // Comparing the whole list of calls also catches a report made twice.
  expect(onChange.mock.calls.map(([event]) => event.detail)).toEqual([{ value: range }]);
  await expect.element(dialog).not.toBeInTheDocument();
  await expect.element(trigger).toHaveFocus();
  await expect.element(trigger).toHaveTextContent(`${range.startDate} — ${range.endDate}`);
});

// Each row shows the same two instants, 03:30 and 08:30 UTC, on another clock. In New York summer
// time ends between them, so the offset goes from -04:00 to -05:00 and the clock moves by four
// hours, from 23:30 to 03:30, while five hours pass.
test.each([
  ['America/New_York', '2024-11-02T23:30:00-04:00 — 2024-11-03T03:30:00-05:00'],
  ['Europe/Berlin', '2024-11-03T04:30:00+01:00 — 2024-11-03T09:30:00+01:00'],
  ['America/Sao_Paulo', '2024-11-03T00:30:00-03:00 — 2024-11-03T05:30:00-03:00'],
  ['Asia/Tokyo', '2024-11-03T12:30:00+09:00 — 2024-11-03T17:30:00+09:00'],
])(
  'in %s a stored range is shown by the local clock, and applied it is the same',
  async (timezoneId, shown) => {
    await setTimeZone(timezoneId);
    // Registered before the first assertion, so it runs when the test fails as well.
    onTestFinished(() => setTimeZone(''));
    const onChange = vi.fn();
    const { trigger } = await open({
      value: absolute('2024-11-03T03:30:00.000Z', '2024-11-03T08:30:00.000Z'),
      onChange,
    });
    await expect.element(trigger).toHaveTextContent(shown);
    // Nothing is edited before this, yet the report carries the local time with its offset and not
    // the Z form that came in.
    await press('Apply');
    // Each row holds the separator, so the fallbacks below serve only the type checker.
    const [startDate, endDate] = shown.split(' — ');
    expect(onChange.mock.lastCall?.[0].detail.value).toEqual(
      absolute(startDate ?? '', endDate ?? ''),
    );
  },
);

test("a relative choice is the owner's own option", async () => {
  const onChange = vi.fn();
  const { screen, trigger } = await open({ relativeOptions: options, onChange });
  await expectAccessible(screen.container);
  await screen.getByText('Last 1 week').click();
  await press('Apply');
  // Identity is checked, not equality: a copy with the same amount and unit would fail.
  expect(onChange.mock.lastCall?.[0].detail.value).toBe(options[1]);
  await expect.element(trigger).toHaveTextContent('Last 1 week');
  // Apply has closed the dialog, so it is opened again to reach Clear.
  await trigger.click();
  await press('Clear');
  expect(onChange.mock.lastCall?.[0].detail.value).toBeNull();
  await expect.element(trigger).toHaveTextContent('Choose');
});

test('what is wrong with a range is said until it is mended, and not reported', async () => {
  const onChange = vi.fn();
  // Takes only relative ranges with an amount above 0. NaN > 0 is false, so a custom range without
  // an amount is refused.
  const isValidRange = vi.fn<NonNullable<DateRangePickerProps['isValidRange']>>((range) =>
    range?.type === 'relative' && range.amount > 0
      ? { valid: true }
      : { valid: false, errorMessage: 'How long?' },
  );
  const { screen, dialog } = await open({ relativeOptions: options, isValidRange, onChange });
  // Choosing this already makes a range, one with NaN minutes, and that is what the validator
  // receives on Apply.
  await screen.getByText('Custom range').click();
  await press('Apply');
  expect(isValidRange).toHaveBeenCalledWith({
    type: 'relative',
    amount: Number.NaN,
    unit: 'minute',
  });
  const message = byKey(dialog.element(), 'validation-error');
  await expect.element(message).toHaveTextContent('How long?');

  await screen.getByRole('spinbutton', { name: 'Duration' }).click();
  // Typed key by key instead of filled in, so that the field passes through "0.0"; if that were
  // turned into 0 on the way, the amount could not become 0.05.
  await userEvent.keyboard('0.05');
  // The message goes as soon as the range is valid, without another Apply.
  await expect.element(message).not.toBeInTheDocument();
  await screen.getByRole('button', { name: 'Unit' }).click();
  await screen.getByRole('option', { name: 'hour' }).click();
  // Neither the refused Apply nor the edits since then may have reached the owner.
  expect(onChange).not.toHaveBeenCalled();
  await press('Apply');
  expect(onChange.mock.lastCall?.[0].detail.value).toEqual({
    type: 'relative',
    amount: 0.05,
    unit: 'hour',
  });
});

test('Enter in its fields leaves the form around it alone', async () => {
  // Preventing the default keeps a submit that does get through from loading another page, so the
  // test would fail at its assertion.
  const onSubmit = vi.fn((event: FormEvent) => event.preventDefault());
  const screen = await render(
    <form onSubmit={onSubmit}>
      <OwnedPicker />
      <button type="submit">Save</button>
    </form>,
  );
  await screen.getByRole('button', { name: /^Range/ }).click();
  const start = screen.getByRole('textbox', { name: 'Start date' });
  await start.click();
  // Enter still has work to do within the field: it completes the month typed to its first day.
  await userEvent.keyboard('2024/5{Enter}');
  await expect.element(start).toHaveValue('2024/05/01');
  expect(onSubmit).not.toHaveBeenCalled();
});

test('in answer to a range the owner may send the focus on', async () => {
  const next = page.getByRole('button', { name: 'Next', exact: true });
  // Rendered on its own, so the button stands outside the picker and its form field.
  await render(<button type="button">Next</button>);
  await open({
    value: absolute('2024-05-10', '2024-05-12'),
    // The focus moves while the picker is still reporting. After Apply it otherwise returns to the
    // trigger, which must not undo this.
    onChange: () => next.element().focus(),
  });
  await press('Apply');
  await expect.element(next).toHaveFocus();
});

// Each text appears in one mode only: "Start date" in the absolute one, "Custom range" and
// "Duration" in the relative one. A mode that is prescribed decides first, then the type of the
// value; with neither, the dialog opens as relative only if there are options.
test.each<[DateRangePickerProps, shown: string]>([
  [{}, 'Start date'],
  [{ relativeOptions: options }, 'Custom range'],
  [{ rangeSelectorMode: 'relative-only' }, 'Duration'],
  [{ rangeSelectorMode: 'absolute-only', relativeOptions: options }, 'Start date'],
  [{ value: { type: 'relative', amount: 3, unit: 'day' }, relativeOptions: options }, 'Duration'],
  [{ value: absolute('2024-05-01', '2024-05-07'), relativeOptions: options }, 'Start date'],
])('with %j the dialog opens at "%s"', async (props, shown) => {
  const { screen } = await open(props);
  await expect.element(screen.getByText(shown, { exact: true })).toBeVisible();
  const isSwitchShown = screen.getByRole('button', { name: 'Relative' }).elements().length > 0;
  // The switch is there only when no mode is prescribed.
  expect(isSwitchShown).toBe(!props.rangeSelectorMode);
});

test('both modes keep what was entered while the user looks at the other', async () => {
  const { screen } = await open({ relativeOptions: options });
  // Chosen but not applied, so what is checked further down is the dialog's own memory and not the
  // owner's value.
  await screen.getByText('Last 1 week').click();
  await press('Absolute');
  await screen.getByRole('textbox', { name: 'Start date' }).fill('2024/05/01');
  await press('Relative');
  await expect.element(screen.getByRole('radio', { name: 'Last 1 week' })).toBeChecked();
  await press('Absolute');
  await expect
    .element(screen.getByRole('textbox', { name: 'Start date' }))
    .toHaveValue('2024/05/01');
});

test('the range is drawn as far as the keyboard has gone, across months', async () => {
  const { screen } = await open({
    dateOnly: true,
    rangeSelectorMode: 'absolute-only',
    value: absolute('2024-05-10', '2024-05-12'),
  });
  // One heading holds the titles of both months, hence the single string in the comparisons.
  const titles = () => screen.getByRole('heading').element().textContent;
  // The year is cut off: "2024-05-31" becomes "05-31".
  const drawn = () =>
    allByKey(screen.container, 'in-range').map((cell) => cell.dataset.date?.slice(5));
  expect(titles()).toBe('May 2024 June 2024');
  await userEvent.keyboard('{Tab}{Tab}{Tab}');
  await expect.element(day('May 10, 2024')).toHaveFocus();
  // Three weeks down from May 10 is May 31. The space picks it as a new start, and two steps to
  // the right reach June 2, so three days are drawn though no end is picked.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowDown} {ArrowRight}{ArrowRight}');
  await expect.element(day('June 2, 2024')).toHaveFocus();
  expect(drawn()).toEqual(['05-31', '06-01', '06-02']);
  // Five weeks after June 2 comes July 7, outside the two months in view, so the calendar moves on
  // by one month.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}{ArrowDown}');
  await expect.element(day('July 7, 2024')).toHaveFocus();
  expect(titles()).toBe('June 2024 July 2024');
  // Once the focus has left the days, the range that was only being tried out is no longer drawn.
  await userEvent.tab();
  expect(drawn()).toEqual([]);
});

test('the keyboard finds a day also when the range begins with one that cannot be chosen', async () => {
  await open({
    value: absolute('2024-05-10', '2024-06-12'),
    // Months count from 0, so this is June 3. The range's start on May 10 is thereby disabled, and
    // the focus has to land on the first day that can be chosen.
    isDateEnabled: (date) => date >= new Date(2024, 5, 3),
  });
  await userEvent.keyboard('{Tab}{Tab}{Tab}{Tab}');
  await expect.element(day('June 3, 2024')).toHaveFocus();
});

test('a start that is typed brings its month into view', async () => {
  const { screen } = await open({ value: absolute('2024-05-10', '2024-05-12') });
  const start = screen.getByRole('textbox', { name: 'Start date' });
  await start.click();
  // These digits do not yet name a month, so May must stay in view; the 7 that follows completes
  // July.
  await userEvent.keyboard('{Control>}a{/Control}20240');
  await expect.element(screen.getByRole('heading')).toHaveTextContent('May 2024 June 2024');
  await userEvent.keyboard('7');
  await expect.element(screen.getByRole('heading')).toHaveTextContent('July 2024 August 2024');
});

test('a narrow window shows one month', async () => {
  await page.viewport(390, 844);
  // Other tests rely on this size, such as the one that compares a button's bottom edge with 900.
  onTestFinished(() => page.viewport(1400, 900));
  const { screen, dialog } = await open({ value: absolute('2024-05-10', '2024-05-12') });
  // Anchored at both ends, so a second month in the heading would fail the match.
  await expect.element(screen.getByRole('heading')).toHaveTextContent(/^May 2024$/);
  expect(dialog.element().getBoundingClientRect().right).toBeLessThanOrEqual(390);
});

test('a narrow part of the page shows one month, beginning where the range does', async () => {
  // The range runs into February, which shows that the single month is taken from its start and
  // not from its end.
  const range = absolute('2026-01-10T00:00:00', '2026-02-03T00:00:00');
  // The window stays wide; only the scrolling box around the picker is narrow.
  await render(
    <div style={{ width: 450, height: 700, overflow: 'auto' }}>
      <OwnedPicker
        value={range}
        i18nStrings={{ ...texts, cancelButtonLabel: 'Abbrechen', applyButtonLabel: 'Übernehmen' }}
      />
    </div>,
  );
  await page.getByRole('button', { name: /^Range/ }).click();
  await expect.element(page.getByRole('heading')).toHaveTextContent(/^\s*January 2026$/);
  const rightOf = (role: string, name: string) =>
    page.getByRole(role, { name }).element().getBoundingClientRect().right;
  // With these longer labels the last button must still end inside the dialog.
  expect(rightOf('button', 'Übernehmen')).toBeLessThan(rightOf('dialog', 'Range'));
});

test('where the window ends below it, it moves up as its fields appear', async () => {
  await render(
    <div style={{ position: 'absolute', top: 400 }}>
      <OwnedPicker relativeOptions={options} />
    </div>,
  );
  const trigger = page.getByRole('button', { name: /^Range/ });
  await trigger.click();
  const top = () => page.getByRole('dialog').element().getBoundingClientRect().top;
  // At first there is room below the trigger; the one pixel allows for rounding.
  expect(top()).toBeGreaterThanOrEqual(trigger.element().getBoundingClientRect().bottom - 1);
  await press('Absolute');
  const field = page.getByRole('textbox', { name: 'End time' });
  const apply = page.getByRole('button', { name: 'Apply' });
  await expect.element(field).toBeVisible();
  // The absolute fields make the dialog taller. Its last field has to end above the buttons, and
  // the buttons within the window's height of 900.
  const bottom = field.element().getBoundingClientRect().bottom;
  expect(bottom).toBeLessThan(apply.element().getBoundingClientRect().top);
  expect(apply.element().getBoundingClientRect().bottom).toBeLessThan(900);
});

test('in a low window the buttons stay in view, and cover no field that is typed in', async () => {
  await page.viewport(1400, 620);
  onTestFinished(() => page.viewport(1400, 900));
  const { screen } = await open({
    value: absolute('2024-05-10', '2024-05-12'),
    // Refuses every range, so that Apply brings up the message, which takes further room from the
    // fields.
    isValidRange: () => ({ valid: false, errorMessage: 'Too long' }),
  });
  const apply = screen.getByRole('button', { name: 'Apply' }).element();
  expect(apply.getBoundingClientRect().bottom).toBeLessThan(620);
  await press('Apply');
  const message = byKey(screen.container, 'validation-error')?.getBoundingClientRect();
  const field = screen.getByRole('textbox', { name: 'End time' }).element() as HTMLElement;
  // Focusing scrolls the field into view, and it must come to rest above the message.
  field.focus();
  // Were there no message, the fallback of 0 would fail the comparison instead of letting it pass.
  expect(field.getBoundingClientRect().bottom).toBeLessThan(message?.top ?? 0);
});

test.each([false, true])(
  'Escape and a press elsewhere discard the range; drawn over all else: %s',
  async (expandToViewport) => {
    const onChange = vi.fn();
    const { screen, trigger, dialog } = await open({
      ...{ expandToViewport, onChange },
      value: absolute('2024-05-10', '2024-05-12'),
    });
    // Starts a new range and leaves it without an end, so there is something to discard.
    await day('June 7, 2024').click();
    await userEvent.keyboard('{Escape}');
    await expect.element(dialog).not.toBeInTheDocument();
    await expect.element(trigger).toHaveFocus();

    await trigger.click();
    // Opened again, the dialog starts from the stored range and not from the abandoned pick.
    await expect
      .element(screen.getByRole('textbox', { name: 'End date' }))
      .toHaveValue('2024/05/12');
    await screen.getByText('Measurements').click();
    await expect.element(dialog).not.toBeInTheDocument();
    expect(onChange).not.toHaveBeenCalled();
  },
);

test('picker and dialog are one place for the focus', async () => {
  const [onFocus, onBlur] = [vi.fn(), vi.fn()];
  const { dialog } = await open({ onFocus, onBlur });
  await expect.element(dialog).toHaveFocus();
  await press('Cancel');
  await userEvent.tab();
  // The focus goes from the trigger to the dialog, back on Cancel, and out with Tab. Only the way
  // in and the way out count, so each handler runs once.
  expect([onFocus.mock.calls.length, onBlur.mock.calls.length]).toEqual([1, 1]);
});

test('without a field it is named by its own label, and by its range', async () => {
  const screen = await render(
    <DateRangePicker i18nStrings={{ ...texts, ariaLabel: 'Period' }} placeholder="Choose" />,
  );
  await screen.getByRole('button', { name: 'Period Choose' }).click();
  await expect.element(screen.getByRole('dialog', { name: 'Period' })).toBeVisible();
});

test.each([{ readOnly: true }, { disabled: true }])('with %j it does not open', async (props) => {
  const ref = createRef<FocusHandle>();
  const picker = (state: DateRangePickerProps) => (
    <DateRangePicker ref={ref} i18nStrings={texts} placeholder="Choose" {...state} />
  );
  // Rendered without the state first, to show that the ref focuses the trigger; the rerender then
  // applies the state to a picker already mounted.
  const screen = await render(picker({}));
  ref.current?.focus();
  await expect.element(screen.getByRole('button')).toHaveFocus();
  await screen.rerender(picker(props));
  await expect.element(screen.getByRole('button')).toBeDisabled();
});
