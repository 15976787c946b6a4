/*
 * Shows ExpandableSection in four variants, each collapsed with a bare heading and expanded with
 * description and counter, and then in single cases with actions, a custom header, a stacked group
 * and a narrow box. The page holds no state: defaultExpanded only says how a section starts, and
 * after that each keeps track of itself.
 */
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { LinkCore } from '../../src/kit/foundation/link/LinkCore.tsx';
import { ExpandableSection } from '../../src/kit/layout/expandable-section/ExpandableSection.tsx';
import styles from './content.module.css';

/**
 * as const keeps the literals, so each variant has a type narrower than string. The stacked
 * variant is shown apart, as a group further down.
 */
const variants = ['default', 'footer', 'container', 'navigation'] as const;
const limits = 'A warning from 2.8 mm/s, an alarm from 7.1 mm/s.';

/**
 * In the stacked group only Gearbox starts expanded, so an open row is seen between two closed
 * ones. The narrow sample has a long German word that offers no space to break at.
 */
export function Page() {
  return (
    <main className={styles.page}>
      {variants.map((variant) => (
        <section key={variant}>
          <ExpandableSection variant={variant} headerText={`Limits (${variant})`}>
            {limits}
          </ExpandableSection>
          <ExpandableSection
            variant={variant}
            defaultExpanded
            headerText="Limits"
            headerDescription="By ISO 20816, for machines of class II"
            headerCounter="(2)"
          >
            {limits}
          </ExpandableSection>
        </section>
      ))}
      <ExpandableSection
        variant="container"
        defaultExpanded
        headerText="Positions"
        headerCounter="(2)"
        headerInfo={<LinkCore variant="info">Info</LinkCore>}
        headerActions={<ButtonCore>Add position</ButtonCore>}
        headerDescription="Each has one sensor."
      >
        Drive side, fan side
      </ExpandableSection>
      <ExpandableSection variant="container" header="A row that is one button" defaultExpanded>
        {limits}
      </ExpandableSection>
      <div>
        {['Motor', 'Gearbox', 'Fan'].map((name) => (
          <ExpandableSection
            key={name}
            variant="stacked"
            headerText={name}
            defaultExpanded={name === 'Gearbox'}
          >
            {limits}
          </ExpandableSection>
        ))}
      </div>
      <section className={styles.narrow}>
        <ExpandableSection
          variant="container"
          headerText="Schwingungsgrenzwertüberschreitungen der letzten Woche"
          headerCounter="(12)"
        />
      </section>
    </main>
  );
}
