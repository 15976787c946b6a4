// How dates are written and read out in the user's language.
import { localDay } from './iso-dates.ts';

export function getWeekdayName(locale: string, weekday: number, width: 'short' | 'long'): string {
  // The 7th of January 2024 was a Sunday.
  return localDay(2024, 0, 7 + weekday).toLocaleDateString(locale, { weekday: width });
}

export function formatMonthYear(locale: string, date: Date): string {
  return date.toLocaleDateString(locale, { month: 'long', year: 'numeric' });
}

const dateLabels = new Map<string, string>();

/** A day as it is read out; "full" begins with the weekday. */
export function getDateLabel(locale: string, date: Date, mode: 'full' | 'short' = 'full'): string {
  // Kept for good: a calendar asks for all of its days whenever one of them changes.
  const key = `${locale} ${date.getTime()} ${mode}`;
  let label = dateLabels.get(key);
  if (label === undefined) {
    label = date.toLocaleDateString(locale, {
      weekday: mode === 'full' ? 'long' : undefined,
      month: 'long',
      day: 'numeric',
      year: 'numeric',
    });
    dateLabels.set(key, label);
  }
  return label;
}

/** As exact as times are typed in this format: "hh", "hh:mm" or "hh:mm:ss". */
export function formatTimeLabel(locale: string, date: Date, format: string): string {
  if (format === 'hh') return date.toLocaleTimeString(locale, { hour: '2-digit' });
  if (format === 'hh:mm') {
    return date.toLocaleTimeString(locale, { hour: '2-digit', minute: '2-digit' });
  }
  return date.toLocaleTimeString(locale);
}
