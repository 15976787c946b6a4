import { formatTimeLabel, getDateLabel } from '../dates/date-labels.ts';
import { formatIsoDateTime, parseIsoDate } from '../dates/iso-dates.ts';
import type { DateRangePickerTexts } from './range-texts.ts';
import { type AbsoluteRangeSelection, joinDateTime, splitDateTime } from './range-values.ts';

interface RangePick {
  selection: AbsoluteRangeSelection;
  /** The end of the range that the day has become. */
  pickedEnd: keyof AbsoluteRangeSelection;
}

/** A picked day becomes the end that is missing; when none is, or both are, it begins a new range. */
export function pickRangeDay({ start, end }: AbsoluteRangeSelection, day: Date): RangePick {
  const startDay = parseIsoDate(start.date, true);
  const endDay = parseIsoDate(end.date, true);
  if (startDay && !endDay) {
    return day < startDay
      ? { selection: { start: startOf(day), end: endOf(startDay) }, pickedEnd: 'start' }
      : { selection: { start, end: endOf(day) }, pickedEnd: 'end' };
  }
  if (endDay && !startDay) {
    return day > endDay
      ? { selection: { start: startOf(endDay), end: endOf(day) }, pickedEnd: 'end' }
      : { selection: { start: startOf(day), end }, pickedEnd: 'start' };
  }
  return { selection: { start: startOf(day), end: { date: '', time: '' } }, pickedEnd: 'start' };
}

function startOf(day: Date) {
  return splitDateTime(formatIsoDateTime(day));
}

function endOf(day: Date) {
  const end = new Date(day);
  end.setHours(23, 59, 59);
  return splitDateTime(formatIsoDateTime(end));
}

interface PickAnnouncementOptions {
  locale: string;
  texts: DateRangePickerTexts;
  dateOnly: boolean;
  timeInputFormat: string;
}

/** What is read out after a pick: the new end and, once it has both, the range. */
export function announceRangePick(
  { selection, pickedEnd }: RangePick,
  { locale, texts, dateOnly, timeInputFormat }: PickAnnouncementOptions,
): string {
  const labelOf = ({ date }: { date: string }) => getDateLabel(locale, parseIsoDate(date));
  const { date, time } = selection[pickedEnd];
  const timeLabel = formatTimeLabel(locale, new Date(joinDateTime(date, time)), timeInputFormat);
  const picked = [
    texts[`${pickedEnd}DateLabel`],
    labelOf({ date }),
    ...(dateOnly ? [] : [texts[`${pickedEnd}TimeLabel`], timeLabel]),
  ];
  const announcement = `${picked.filter(Boolean).join(', ')}. `;
  if (!selection.end.date) return announcement;
  const ends = [labelOf(selection.start), labelOf(selection.end)] as const;
  return announcement + (texts.renderSelectedAbsoluteRangeAriaLive?.(...ends) ?? ends.join(' – '));
}
