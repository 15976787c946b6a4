/*
 * Shows three dropdowns that are given open as a constant, and a fourth that opens on demand. The
 * first three differ in width, edges and dark mode and need no state; OnDemand takes its state
 * from useDropdownOpenState. Sites fills them all with rows.
 */
import type { ReactNode } from 'react';
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { AnchoredDropdown } from '../../src/kit/layout/dropdown/AnchoredDropdown.tsx';
import { OptionListBox } from '../../src/kit/layout/dropdown/OptionListBox.tsx';
import { useDropdownOpenState } from '../../src/kit/layout/dropdown/use-dropdown-open-state.ts';
import styles from './dropdown.module.css';

export function Page() {
  return (
    <main className={styles.page}>
      <AnchoredDropdown open trigger={<Field>As wide as its trigger</Field>}>
        <Sites count={4} />
      </AnchoredDropdown>
      <AnchoredDropdown
        open
        stretchWidth={false}
        trigger={<Field>As wide as its content</Field>}
        header={<div className={styles.edge}>Header</div>}
        footer={<div className={styles.edge}>Footer</div>}
      >
        <Sites count={4} />
      </AnchoredDropdown>
      <div className={`${styles.dark} qorui-dark-mode`}>
        <AnchoredDropdown open trigger={<Field>Dark</Field>}>
          <Sites count={4} />
        </AnchoredDropdown>
      </div>
      <OnDemand />
    </main>
  );
}

/** At the end of the page it opens upwards. */
function OnDemand() {
  // The button toggles the state, and the dropdown reports its own closing through
  // onDropdownClose. Both end in the same isOpen, which also feeds ariaExpanded, so what is
  // announced matches what is passed as open.
  const { isOpen, toggleDropdown, closeDropdown } = useDropdownOpenState();
  return (
    <div className={styles.bottom}>
      <AnchoredDropdown
        open={isOpen}
        expandToViewport
        onDropdownClose={closeDropdown}
        trigger={
          <ButtonCore ariaExpanded={isOpen} onClick={toggleDropdown}>
            Choose a site
          </ButtonCore>
        }
      >
        <Sites count={40} />
      </AnchoredDropdown>
    </div>
  );
}

/**
 * A plain box is enough as a trigger here, because nothing has to be clicked.
 */
function Field({ children }: { children: ReactNode }) {
  return <div className={styles.field}>{children}</div>;
}

/**
 * Numbers start at 1, so a count of 4 gives Hall 1 to Hall 4. The number also makes each text
 * unique, as its use as a key requires.
 */
function Sites({ count }: { count: number }) {
  return (
    <OptionListBox open role="list" statusType="finished">
      {Array.from(
        { length: count },
        (_, index) => `Hall ${index + 1}, north side of the river`,
      ).map((site) => (
        <li key={site} className={styles.edge}>
          {site}
        </li>
      ))}
    </OptionListBox>
  );
}
