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

interface DateFormat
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
  return write(date, language, { year, month, day, timeZone: timezone });
}

/** The date is shown only when asked for. */
export function formatDateTime(
  date: Date,
  format: DateFormat = { ...DefaultDateFormat, hour: 'numeric', minute: '2-digit' },
): string {
  const { language, timezone, ...parts } = format;
  const isTimed = parts.hour || parts.minute || parts.second;
  const time = isTimed ? {} : ({ hour: 'numeric', minute: '2-digit', second: '2-digit' } as const);
  return write(date, language, { ...parts, ...time, timeZone: timezone });
}

// Making a format takes longer than using it a hundred times. None lives long: travellers take their
// phone to another time zone.
const FormatLifeMs = 60_000;
let formats = new Map<string, Intl.DateTimeFormat>();
let formatsBegan = 0;

function write(date: Date, language: string | undefined, options: Intl.DateTimeFormatOptions) {
  if (Number.isNaN(date.getTime())) return String(date);
  const now = Date.now();
  if (Math.abs(now - formatsBegan) > FormatLifeMs) {
    formats = new Map();
    formatsBegan = now;
  }
  const key = JSON.stringify([language, options]);
  const format = formats.get(key) ?? new Intl.DateTimeFormat(language, options);
  formats.set(key, format);
  return keepDayPeriod(format.format(date));
}

/** "AM" stays beside its time at the end of a line, whichever of them comes first. */
const keepDayPeriod = (text: string) =>
  text.replace(/(\d) ([ap]m)\b/i, '$1\u00a0$2').replace(/([ap]m|오[전후]) (\d)/i, '$1\u00a0$2');
