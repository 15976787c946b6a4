/*
 * Shows one list of tokens under several limits and alignments, and a single `TokenBox` with an
 * error. Each `OwnedTokens` starts from the same items but removes them from its own state, so a
 * token dismissed in one group stays in the others.
 */
import { useState } from 'react';
import { TokenBox } from '../../src/kit/inputs/token-group/TokenBox.tsx';
import {
  TokenGroup,
  type TokenGroupProps,
  type TokenItem,
} from '../../src/kit/inputs/token-group/TokenGroup.tsx';
import styles from './states.module.css';

const items: TokenItem[] = [
  { label: 'Hall 1', dismissLabel: 'Remove Hall 1' },
  { label: 'Hall 2', labelTag: '3 assets', dismissLabel: 'Remove Hall 2' },
  { label: 'Hall 3', dismissLabel: 'Remove Hall 3', disabled: true },
  {
    label: 'Pump station',
    description: 'Cooling water',
    iconName: 'settings',
    tags: ['Rotterdam', 'North'],
    dismissLabel: 'Remove the pump station',
  },
  {
    label: 'Schwingungsgrenzwertüberschreitungsbenachrichtigungszentrale',
    dismissLabel: 'Remove the centre',
  },
];
const i18nStrings = { limitShowMore: 'Show more', limitShowFewer: 'Show fewer' };

/** An owner who removes what is to go. */
function OwnedTokens(props: TokenGroupProps) {
  // Removal goes by position, not by label: dismissing index 1 of the five takes out "Hall 2", and
  // "Hall 3" moves up to index 1. `filter` builds a new array, so the shared `items` stay whole
  // for the other groups.
  const [left, setLeft] = useState(items);
  return (
    <TokenGroup
      {...props}
      items={left}
      i18nStrings={i18nStrings}
      onDismiss={({ detail }) => setLeft(left.filter((_, index) => index !== detail.itemIndex))}
    />
  );
}

/**
 * With five items, each limit used here, from 0 to 4, is below the number of tokens. The box at
 * the end has a handler that does nothing, so it stays on the page.
 */
export function Page() {
  return (
    <main className={`${styles.page} ${styles.column}`}>
      <h2>Side by side</h2>
      <OwnedTokens />
      <h2>At most three</h2>
      <OwnedTokens limit={3} />
      <h2>None at first</h2>
      <OwnedTokens limit={0} />
      <h2>On one line with the toggle</h2>
      <OwnedTokens alignment="inline" limit={2} />
      <h2>One below the other</h2>
      <OwnedTokens alignment="vertical" limit={4} />
      <h2>With an error</h2>
      <TokenBox
        ariaLabel="plan.pdf"
        dismissLabel="Remove plan.pdf"
        errorText="The file is larger than 10 MB."
        onDismiss={() => {}}
      >
        plan.pdf
      </TokenBox>
    </main>
  );
}
