const MinuteMs = 60_000;
const HourMs = 60 * MinuteMs;
const DayMs = 24 * HourMs;
const MonthMs = (365 / 12) * DayMs;
const YearMs = 12 * MonthMs;

const units = [
  ['years', YearMs],
  ['months', MonthMs],
  ['days', DayMs],
  ['hours', HourMs],
  ['minutes', MinuteMs],
] as const;

/** In the largest unit that is full; nothing within the first minute. */
export function getNotificationAge(ageMs: number) {
  const [unit, length] = units.find(([, ms]) => ageMs >= ms) ?? [];
  return unit && { unit, count: Math.floor(ageMs / length) };
}
