/*
 * Shows Container with and without header, footer and media, stacked, in a box of fixed height,
 * and last as ContainerCore with a sticky header. Most samples spread the shared pump props and
 * then add or replace what they are about. The page holds no state.
 */
import { ButtonCore } from '../../src/kit/foundation/button/ButtonCore.tsx';
import { LinkCore } from '../../src/kit/foundation/link/LinkCore.tsx';
import { Container, type ContainerProps } from '../../src/kit/layout/container/Container.tsx';
import { ContainerCore } from '../../src/kit/layout/container/ContainerCore.tsx';
import { Header } from '../../src/kit/layout/header/Header.tsx';
import styles from './content.module.css';

/**
 * With slice the drawing grows until it covers its box and the rest is cropped, so one picture
 * fits both media shapes. In a box of 400 by 400 the scale is 2, the drawing becomes 800 by 400,
 * and 200 are cut off on each side.
 */
const picture = (
  <svg viewBox="0 0 400 200" preserveAspectRatio="xMidYMid slice" width="100%" height="100%">
    <title>Hall 2</title>
    <rect width="400" height="200" fill="var(--qorui-color-background-home-header)" />
    <circle cx="200" cy="100" r="60" fill="var(--qorui-color-background-notification-blue)" />
  </svg>
);

/**
 * children is among the props, so a bare spread shows this sentence, while nested JSX replaces it,
 * as the fitHeight and the sticky header samples do.
 */
const pump: ContainerProps = {
  header: (
    <Header actions={<ButtonCore>Edit</ButtonCore>} description="Hall 2, level 3">
      Pump 4
    </Header>
  ),
  children: 'Two positions report vibration and temperature every hour.',
  footer: <LinkCore href="#container">All measurements</LinkCore>,
};

export function Page() {
  return (
    <main className={styles.page}>
      <Container {...pump} />
      <Container>Only content</Container>
      <Container header={<Header>Only a header</Header>} />
      <div>
        <Container variant="stacked" header={<Header>Stacked</Header>}>
          First
        </Container>
        <Container variant="stacked">Second</Container>
        <Container variant="stacked" header={<Header>Stacked</Header>} />
      </div>
      <div style={{ height: '24rem' }}>
        <Container {...pump} fitHeight>
          {Array.from('0123456789').map((hour) => (
            <p key={hour}>{hour}:00 2.4 mm/s</p>
          ))}
        </Container>
      </div>
      <Container {...pump} media={{ content: picture, height: '16rem' }} />
      <Container {...pump} media={{ content: picture, position: 'side', width: '33%' }} />
      <ContainerCore {...pump} __stickyHeader>
        <div style={{ height: '120rem' }}>The header stays while this scrolls.</div>
      </ContainerCore>
    </main>
  );
}
