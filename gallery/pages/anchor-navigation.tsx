/*
 * Draws a list of anchors beside the sections that they lead to. Both come from one array, so each
 * link has its section.
 */
import { AnchorNavigation } from '../../src/kit/foundation/anchor-navigation/AnchorNavigation.tsx';
import styles from './anchor-navigation.module.css';

/**
 * The address comes from the place in the list: "Thresholds" at index 2 gets "#section-2". Moving
 * an anchor changes its address.
 */
const anchors = [
  { text: 'Assets', level: 1 },
  { text: 'Positions and the sensors that are fixed to them', level: 2 },
  { text: 'Thresholds', level: 3, info: 'New' },
  { text: 'Gateways', level: 1 },
  { text: 'Users', level: 1 },
].map((anchor, index) => ({ ...anchor, href: `#section-${index}` }));

export function Page() {
  return (
    <main className={styles.page}>
      <div className={styles.contents}>
        <h2 id="contents">On this page</h2>
        <AnchorNavigation
          anchors={anchors}
          ariaLabelledby="contents"
          onFollow={(event) => {
            // The gallery shows its pages by the address after the "#".
            event.preventDefault();
            // Does the scrolling that the prevented link would have done; slice(1) turns
            // "#section-2" into the section's id.
            document.getElementById(event.detail.href.slice(1))?.scrollIntoView();
          }}
        />
      </div>
      <div>
        {anchors.map(({ text, href }) => (
          <section key={href} id={href.slice(1)} className={styles.section}>
            <h2>{text}</h2>
          </section>
        ))}
      </div>
    </main>
  );
}
