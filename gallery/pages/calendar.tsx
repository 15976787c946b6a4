/*
 * Shows calendars in several languages, with a chosen day, with none, and with days that cannot be
 * chosen. The page draws one owner component per entry of a table, and each owner keeps its own
 * date, so choosing in one calendar leaves the others alone.
 */
import { useState } from 'react';
import { Calendar, type CalendarProps } from '../../src/kit/inputs/calendar/Calendar.tsx';
import { Container } from '../../src/kit/layout/container/Container.tsx';
import styles from './states.module.css';

/**
 * The name is heading, React key and accessible name at once. `getDay()` gives 0 for Sunday and 6
 * for Saturday, the only weekdays that leave no remainder by 6, so just weekends pass; 11 May 2024
 * is a Saturday.
 */
const states: [name: string, props: CalendarProps][] = [
  ['nothing chosen', { locale: 'en-US' }],
  ['chosen', { locale: 'de', value: '2024-05-17' }],
  [
    'weekends only',
    { locale: 'pt-BR', value: '2024-05-11', isDateEnabled: (date) => date.getDay() % 6 === 0 },
  ],
  ['no day enabled', { locale: 'es', value: '2024-02-29', isDateEnabled: () => false }],
  ['Japanese', { locale: 'ja', value: '2024-09-30' }],
  ['Korean', { locale: 'ko', value: '2024-09-01' }],
  ['French', { locale: 'fr', value: '2024-08-15' }],
  ['Italian', { locale: 'it', value: '2024-08-15' }],
];

export function Page() {
  return (
    <main className={`${styles.page} ${styles.row}`}>
      {states.map(([name, props]) => (
        <section key={name}>
          <h2>{name}</h2>
          <Container>
            <OwnedCalendar ariaLabel={name} {...props} />
          </Container>
        </section>
      ))}
    </main>
  );
}

/**
 * The given date only seeds the state, with an empty string where none is given.
 */
function OwnedCalendar({ value: initialValue = '', ...props }: CalendarProps) {
  const [value, setValue] = useState(initialValue);
  return (
    <Calendar
      previousMonthAriaLabel="Previous month"
      nextMonthAriaLabel="Next month"
      todayAriaLabel="Today"
      {...props}
      value={value}
      onChange={(event) => setValue(event.detail.value)}
    />
  );
}
