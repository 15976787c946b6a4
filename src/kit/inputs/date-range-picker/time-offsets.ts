// Date-time texts such as 2024-05-01T10:00:00+02:00. An offset is the minutes by which a clock is ahead
// of UTC; a text without one is in local time.
import { formatIsoDateTime, padLeftZeros } from '../dates/iso-dates.ts';

const minute = 60_000;

/** The offset as it is written. Without one, that of the local time that the text names. */
export function formatTimeOffset(text: string, offset = localTimeOffset(text)): string {
  if (Number.isNaN(offset)) return '';
  const minutes = Math.trunc(Math.abs(offset));
  const parts = [Math.trunc(minutes / 60), minutes % 60].map((part) => padLeftZeros(`${part}`, 2));
  return (offset < 0 ? '-' : '+') + parts.join(':');
}

function parseTimeOffset(text: string): number {
  const [, sign, hours, minutes = 0] = /T.*([+-])(\d\d):?(\d\d)?$/.exec(text) ?? [];
  if (sign) return (sign === '-' ? -1 : 1) * (60 * Number(hours) + Number(minutes));
  return text.endsWith('Z') ? 0 : localTimeOffset(text);
}

/** The moment that a text means, as a clock with this offset shows it; without one, the local clock. */
export function shiftToTimeOffset(text: string, offset?: number): string {
  const moment = parseDateTime(text).getTime();
  return offset === undefined
    ? formatIsoDateTime(new Date(moment))
    : new Date(moment + offset * minute).toISOString().slice(0, 'YYYY-MM-DDThh:mm:ss'.length);
}

/** A date whose UTC fields read as the text does, whatever its offset. */
export function toOffsetWallClock(text: string): Date {
  return new Date(`${removeOffset(text)}Z`);
}

/** An invalid date for what isn't on any calendar or clock. */
export function parseDateTime(text: string): Date {
  return new Date(toOffsetWallClock(text).getTime() - parseTimeOffset(text) * minute);
}

/** By what the clock is ahead, also in the hour that it jumps over: there it is still the old offset. */
function localTimeOffset(text: string): number {
  const local = new Date(removeOffset(text));
  return (toOffsetWallClock(text).getTime() - local.getTime()) / minute;
}

function removeOffset(text: string): string {
  const [date, time = ''] = text.split('T');
  return `${date}T${time.replace(/[Z+-].*/, '') || '00:00'}`;
}
