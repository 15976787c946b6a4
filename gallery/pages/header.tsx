/*
 * Shows Header in three variants with everything around the title, then the same variants bare,
 * and once in a narrow section. Page maps over variants twice; each map yields its own child
 * array, so the repeated keys do not clash.
 */
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { LinkCore } from '../../src/kit/foundation/link/LinkCore.tsx';
import { SpaceBetween } from '../../src/kit/foundation/space-between/SpaceBetween.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import styles from './content.module.css';

const variants = ['h1', 'h2', 'h3'] as const;

/**
 * Shared by the three full headers and the narrow one, where two buttons compete with a long title
 * for room.
 */
const actions = (
  <SpaceBetween direction="horizontal" size="xs">
    <ButtonCore>Delete</ButtonCore>
    <ButtonCore variant="primary">Add gateway</ButtonCore>
  </SpaceBetween>
);

export function Page() {
  return (
    <main className={styles.page}>
      {variants.map((variant) => (
        <Header
          key={variant}
          variant={variant}
          counter="(12)"
          info={<LinkCore variant="info">Info</LinkCore>}
          description="They pass the measurements of their sensors on."
          actions={actions}
        >
          Gateways
        </Header>
      ))}
      {variants.map((variant) => (
        <Header key={variant} variant={variant}>
          Gateways
        </Header>
      ))}
      <section className={styles.narrow}>
        <Header counter="(3)" actions={actions}>
          Schwingungsüberwachungsgeräte in Halle 2
        </Header>
      </section>
    </main>
  );
}
