interface DateParts {
  year: number;
  monthIndex: number;
  /** 0 is the last day of the month before; days beyond a month roll into its neighbours. */
  day?: number;
  hours?: number;
  minutes?: number;
  seconds?: number;
  milliseconds?: number;
}

/** Now, unless given a moment or the parts of a local one. */
export function toDate(value?: number | string | DateParts): Date {
  if (value === undefined) return new Date();
  if (typeof value !== 'object') return new Date(value);
  const {
    year,
    monthIndex,
    day = 0,
    hours = 0,
    minutes = 0,
    seconds = 0,
    milliseconds = 0,
  } = value;
  return new Date(year, monthIndex, day, hours, minutes, seconds, milliseconds);
}

export interface DateFormat
  extends Pick<
    Intl.DateTimeFormatOptions,
    'year' | 'month' | 'day' | 'hour' | 'minute' | 'second'
  > {
  /** The browser's unless given. */
  language?: string;
  timezone?: string;
}

const DefaultDateFormat: DateFormat = { year: 'numeric', month: 'short', day: 'numeric' };

export function formatDate(date: Date, format: DateFormat = DefaultDateFormat): string {
  const { language, year, month, day, timezone } = format;
  return date.toLocaleDateString(language, { year, month, day, timeZone: timezone });
}

/** The date is shown only when asked for. */
export function formatDateTime(
  date: Date,
  format: DateFormat = { ...DefaultDateFormat, hour: 'numeric', minute: '2-digit' },
): string {
  const { language, timezone, ...parts } = format;
  return date.toLocaleTimeString(language, { ...parts, timeZone: timezone });
}
