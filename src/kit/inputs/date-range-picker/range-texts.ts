/*
 * Collects the picker's texts for its parts, each looked up through the component strings under
 * its message key together with the text the owner gave. Plain texts go through one list, while
 * the month buttons take theirs from the calendar's strings. Formatters need an adapter, because a
 * format from the strings takes one object of named values and the picker calls with separate
 * arguments.
 */
import { useComponentStrings } from '../../foundation/base/strings.ts';
import type { RelativeRange, RelativeRangeUnit } from './range-values.ts';

/**
 * Each name is a property of the texts and also the tail of its message key, as in
 * "i18nStrings.startDateLabel". The interface below is derived from this list, so adding a name
 * here both types it and has it looked up.
 */
const plainTextNames = [
  'relativeModeTitle',
  'absoluteModeTitle',
  'relativeRangeSelectionHeading',
  'customRelativeRangeOptionLabel',
  'customRelativeRangeOptionDescription',
  'customRelativeRangeDurationLabel',
  'customRelativeRangeDurationPlaceholder',
  'customRelativeRangeUnitLabel',
  'startDateLabel',
  'startTimeLabel',
  'endDateLabel',
  'endTimeLabel',
  'dateTimeConstraintText',
  'errorIconAriaLabel',
  'clearButtonLabel',
  'cancelButtonLabel',
  'applyButtonLabel',
] as const;

export interface DateRangePickerTexts
  extends Partial<Record<(typeof plainTextNames)[number], string>> {
  /** Names the picker and its dialog. */
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  modeSelectionLabel?: string;
  /**
   * Not looked up by the hook: it passes through as the owner gave it, like the labels above.
   */
  todayAriaLabel?: string;
  previousMonthAriaLabel?: string;
  nextMonthAriaLabel?: string;
  /** "Last 4 hours". */
  formatRelativeRange?: (range: RelativeRange) => string;
  /** "hours", for 4 of them. */
  formatUnit?: (unit: RelativeRangeUnit, amount: number) => string;
  /** Read out when a range has been picked in the calendar. */
  renderSelectedAbsoluteRangeAriaLive?: (startDate: string, endDate: string) => string;
}

/** The picker's texts, each as the page's provider has it. */
export function useRangeTexts(texts: DateRangePickerTexts = {}): DateRangePickerTexts {
  const strings = useComponentStrings('date-range-picker');
  const calendarStrings = useComponentStrings('calendar');
  const plainTexts = plainTextNames.map((name) => [
    name,
    strings(`i18nStrings.${name}`, texts[name]),
  ]);
  // The owner's texts are spread first so that those looked up replace them.
  return {
    ...texts,
    ...Object.fromEntries(plainTexts),
    previousMonthAriaLabel: calendarStrings('previousMonthAriaLabel', texts.previousMonthAriaLabel),
    nextMonthAriaLabel: calendarStrings('nextMonthAriaLabel', texts.nextMonthAriaLabel),
    formatRelativeRange: strings(
      'i18nStrings.formatRelativeRange',
      texts.formatRelativeRange,
      (format) =>
        ({ amount, unit }) =>
          format({ amount, unit }),
    ),
    formatUnit: strings(
      'i18nStrings.formatUnit',
      texts.formatUnit,
      (format) => (unit, amount) => format({ amount, unit }),
    ),
    renderSelectedAbsoluteRangeAriaLive: strings(
      'i18nStrings.renderSelectedAbsoluteRangeAriaLive',
      texts.renderSelectedAbsoluteRangeAriaLive,
      (format) => (startDate, endDate) => format({ startDate, endDate }),
    ),
  };
}
