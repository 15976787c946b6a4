/*
 * Shows the same four tabs in several looks, first with nothing but the list and then with
 * `activeTabId` fixed from outside, followed by a long row of months and two tabs in a narrow box.
 * The page holds no state, so the tabs with a fixed id get an `onChange` that does nothing, and
 * the id they are given stays the same.
 */
import { type Tab, Tabs } from '../../src/kit/layout/navigation/tabs/Tabs.tsx';
import styles from './content.module.css';

const tabs: Tab[] = [
  { id: 'vibration', label: 'Vibration', content: '2.4 mm/s, as in the last four weeks.' },
  { id: 'temperature', label: 'Temperature', content: '41 °C' },
  { id: 'history', label: 'History', disabled: true },
  { id: 'manual', label: 'Manual', href: '#tabs', content: 'Page 12' },
];

/**
 * Each name serves as id, label and part of the content, so the names must differ, and
 * `activeTabId="May"` must match one of them.
 */
const months = ['January', 'February', 'March', 'April', 'May', 'June', 'July', 'August'];
const labels = { scrollLeftAriaLabel: 'Earlier', scrollRightAriaLabel: 'Later' };

export function Page() {
  return (
    <main className={styles.page}>
      <Tabs tabs={tabs} />
      <Tabs tabs={tabs} variant="container" />
      <div>
        <Tabs tabs={tabs} variant="stacked" />
        <Tabs tabs={tabs} variant="stacked" activeTabId="temperature" onChange={() => {}} />
      </div>
      <div style={{ maxWidth: '50rem' }}>
        <Tabs
          variant="container"
          i18nStrings={labels}
          activeTabId="May"
          onChange={() => {}}
          tabs={months.map((month) => ({ id: month, label: month, content: `Report of ${month}` }))}
        />
      </div>
      <div className={styles.narrow}>
        <Tabs
          i18nStrings={labels}
          tabs={[
            { id: 'a', label: 'Schwingungsgrenzwertüberschreitungen', content: 'Keine' },
            { id: 'b', label: 'Temperatur' },
          ]}
        />
      </div>
    </main>
  );
}
