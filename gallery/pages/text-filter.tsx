/*
 * Shows three filters with fixed texts, one of them disabled, and one in a narrow box that can be
 * typed in.
 */
import { useState } from 'react';
import { TextFilter } from '../../src/kit/collections/text-filter/TextFilter.tsx';
import styles from './states.module.css';

const texts = {
  filteringPlaceholder: 'Find a gateway',
  filteringAriaLabel: 'Find a gateway',
  filteringClearAriaLabel: 'Clear',
};

export function Page() {
  // Belongs to the last filter: `onChange` stores the text, and the next render derives the count
  // from it, so "Osaka" reads "5 letters".
  const [text, setText] = useState('');
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <TextFilter {...texts} filteringText="" />
      <TextFilter {...texts} filteringText="Osaka" countText="3 matches" />
      <TextFilter {...texts} filteringText="Osaka" countText="3 matches" disabled />
      <div className={styles.narrow}>
        <TextFilter
          {...texts}
          filteringText={text}
          countText={`${text.length} letters`}
          onChange={({ detail }) => setText(detail.filteringText)}
        />
      </div>
    </main>
  );
}
