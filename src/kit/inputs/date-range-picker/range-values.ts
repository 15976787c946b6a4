// The ranges that the picker takes and reports.
import { warnOnce } from '../../foundation/base/warnings.ts';
import { formatIsoDate, parseIsoDate } from '../dates/iso-dates.ts';
import {
  formatTimeOffset,
  parseDateTime,
  shiftToTimeOffset,
  toOffsetWallClock,
} from './time-offsets.ts';

/** From one day or moment to another: YYYY-MM-DD, or YYYY-MM-DDThh:mm:ss with or without an offset. */
export interface AbsoluteRange {
  type: 'absolute';
  startDate: string;
  endDate: string;
}

/** So much time, which the owner gives a meaning: the last 4 hours, say. */
export interface RelativeRange {
  type: 'relative';
  amount: number;
  unit: RelativeRangeUnit;
  /** That of the option it was chosen by. */
  key?: string;
}

export interface RelativeRangeOption extends RelativeRange {
  key: string;
}

export type DateRangePickerValue = AbsoluteRange | RelativeRange | null;

export type RelativeRangeUnit = 'second' | 'minute' | 'hour' | 'day' | 'week' | 'month' | 'year';

export const DayAndLongerUnits: readonly RelativeRangeUnit[] = ['day', 'week', 'month', 'year'];

export const AllRelativeUnits: readonly RelativeRangeUnit[] = [
  'second',
  'minute',
  'hour',
  ...DayAndLongerUnits,
];

export type RangeSelectorMode = 'default' | 'absolute-only' | 'relative-only';

/** The two ends as they are being typed and picked; empty texts for what is not set. */
export interface AbsoluteRangeSelection {
  start: DateAndTime;
  end: DateAndTime;
}

interface DateAndTime {
  date: string;
  time: string;
}

/** For each end its own: the clocks may change in between. */
interface RangeTimeOffsets {
  startDate?: number;
  endDate?: number;
}

const IsoDatePattern = /^\d{4}-\d{2}-\d{2}$/;
const IsoDateTimePattern =
  /^\d{4}-\d{2}-\d{2}T\d{2}:\d{2}(:\d{2}(\.\d{1,3})?)?(Z|[+-]\d{2}(:?\d{2})?)?$/;

export function getRangeTimeOffsets(
  value: DateRangePickerValue | undefined,
  getTimeOffset?: (date: Date) => number,
  timeOffset?: number,
): RangeTimeOffsets {
  if (value?.type !== 'absolute') return {};
  const offsetAt = (text: string) => {
    const date = toOffsetWallClock(text);
    return getTimeOffset && !Number.isNaN(date.getTime()) ? getTimeOffset(date) : timeOffset;
  };
  return { startDate: offsetAt(value.startDate), endDate: offsetAt(value.endDate) };
}

/** The value as the picker can use it, its times on the picker's clock; null when it can't. */
export function normalizeRangeValue(
  value: DateRangePickerValue | undefined,
  offsets: RangeTimeOffsets,
  mode: RangeSelectorMode,
): DateRangePickerValue {
  if (!value) return null;
  if (value.type !== 'absolute' && value.type !== 'relative') {
    warnOnce('DateRangePicker', 'You provided an invalid value. Reverting back to default.');
    return null;
  }
  if (mode === (value.type === 'absolute' ? 'relative-only' : 'absolute-only')) {
    warnOnce(
      'DateRangePicker',
      'The provided value does not correspond to the current range selector mode. Reverting back to default.',
    );
    return null;
  }
  return value.type === 'absolute' ? normalizeAbsoluteRange(value, offsets) : value;
}

function normalizeAbsoluteRange(
  range: AbsoluteRange,
  offsets: RangeTimeOffsets,
): AbsoluteRange | null {
  const ends = [range.startDate, range.endDate];
  if (ends.every((end) => isReadable(end, IsoDatePattern))) return range;
  if (ends.every((end) => isReadable(end, IsoDateTimePattern))) {
    return {
      type: 'absolute',
      startDate: shiftToTimeOffset(range.startDate, offsets.startDate),
      endDate: shiftToTimeOffset(range.endDate, offsets.endDate),
    };
  }
  warnOnce(
    'DateRangePicker',
    'You have provided a misformatted start or end date. The component will fall back to an empty value. Dates have to be ISO8601-formatted with an optional time zone offset.',
  );
  return null;
}

/** Whether it has the form, and is on the calendar: there is no 30th of February. */
function isReadable(text: string, pattern: RegExp): boolean {
  if (!pattern.test(text) || Number.isNaN(parseDateTime(text).getTime())) return false;
  const { date } = splitDateTime(text);
  return formatIsoDate(parseIsoDate(date)) === date;
}

/** The value as it is reported: with the offset of each end, or as mere days. */
export function normalizeRangeForApply(
  value: DateRangePickerValue,
  { timeOffset, dateOnly }: { timeOffset: RangeTimeOffsets; dateOnly: boolean },
): DateRangePickerValue {
  if (value?.type !== 'absolute') return value;
  const { startDate, endDate } = value;
  return {
    type: 'absolute',
    startDate: dateOnly
      ? splitDateTime(startDate).date
      : startDate + formatTimeOffset(startDate, timeOffset.startDate),
    endDate: dateOnly
      ? splitDateTime(endDate).date
      : endDate + formatTimeOffset(endDate, timeOffset.endDate),
  };
}

/** Whole days, unless there are times. */
export function buildAbsoluteRange({ start, end }: AbsoluteRangeSelection): AbsoluteRange {
  return {
    type: 'absolute',
    startDate: joinDateTime(start.date, padTimeToSeconds(start.time || '00:00:00')),
    endDate: joinDateTime(end.date, padTimeToSeconds(end.time || '23:59:59')),
  };
}

function padTimeToSeconds(time: string): string {
  // A time that is being typed may end with a separator.
  const parts = time.split(':').filter(Boolean);
  return [...parts, '00', '00', '00'].slice(0, 3).join(':');
}

export function joinDateTime(date: string, time: string): string {
  return `${date}T${time}`;
}

export function splitDateTime(text: string): DateAndTime {
  const [date = '', time = ''] = text.split('T');
  return { date, time };
}

export function formatRangeText(start: string, end: string, offsets: RangeTimeOffsets): string {
  if (IsoDatePattern.test(start) && IsoDatePattern.test(end)) return `${start} — ${end}`;
  const startOffset = formatTimeOffset(start, offsets.startDate);
  const endOffset = formatTimeOffset(end, offsets.endDate);
  return `${start}${startOffset} — ${end}${endOffset}`;
}
