// Days and times as the date controls exchange them: YYYY-MM-DD and hh:mm:ss, in local time. A day is
// a Date at its local midnight, or at its first minute where the clocks jump over midnight.

/** A month or day out of range rolls over: month 12 is the next January, day 0 the last of the month before. */
export function localDay(year: number, month: number, day: number): Date {
  const date = new Date(0);
  // Not by the constructor, which takes the years 0 to 99 for 1900 to 1999.
  date.setFullYear(year, month, day);
  date.setHours(0, 0, 0, 0);
  return date;
}

/**
 * Reads what there is: 2024-02 is its first day. A text without a year gives an invalid date. When
 * `strict`, only a whole date is one.
 */
export function parseIsoDate(text: string, strict?: false): Date;
export function parseIsoDate(text: string, strict: boolean): Date | null;
export function parseIsoDate(text: string, strict = false): Date | null {
  const [year = Number.NaN, month, day] = text.split('-').map(Number);
  if (strict && !(year && month && day)) return null;
  return localDay(year, (month || 1) - 1, day || 1);
}

/** The day that a control shows as chosen. Less than a year, or no date at all, chooses none. */
export function parseChosenDay(value: string | null | undefined): Date | null {
  if (!value || value.length < 4) return null;
  const date = parseIsoDate(value);
  return isRealDate(date) ? date : null;
}

function isRealDate(date: Date): boolean {
  return !Number.isNaN(date.getTime());
}

export function formatIsoDate(date: Date): string {
  return [
    padLeftZeros(`${date.getFullYear()}`, 4),
    padLeftZeros(`${date.getMonth() + 1}`, 2),
    padLeftZeros(`${date.getDate()}`, 2),
  ].join('-');
}

function formatTimeOfDay(date: Date): string {
  return [date.getHours(), date.getMinutes(), date.getSeconds()]
    .map((part) => padLeftZeros(`${part}`, 2))
    .join(':');
}

export function formatIsoDateTime(date: Date): string {
  return `${formatIsoDate(date)}T${formatTimeOfDay(date)}`;
}

export function padLeftZeros(text: string, length: number): string {
  return text.padStart(length, '0');
}
