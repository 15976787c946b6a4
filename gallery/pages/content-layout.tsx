/*
 * Shows ContentLayout twice with the same page header, once by default and once with
 * disableOverlap, so the position of the content can be compared.
 */
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { Container } from '../../src/kit/layout/container/Container.tsx';
import { ContentLayout } from '../../src/kit/layout/content-layout/ContentLayout.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import styles from './content.module.css';

/**
 * An element only describes what to render, so this constant can stand in both layouts and each
 * gets its own instance.
 */
const header = (
  <Header variant="h1" actions={<ButtonCore>Edit</ButtonCore>} description="Hall 2, level 3">
    Pump 4
  </Header>
);

export function Page() {
  return (
    <main className={styles.page}>
      <ContentLayout header={header}>
        <Container header={<Header>Positions</Header>}>Drive side, fan side</Container>
      </ContentLayout>
      <ContentLayout header={header} disableOverlap>
        <Container>Content that stays below the header</Container>
      </ContentLayout>
    </main>
  );
}
