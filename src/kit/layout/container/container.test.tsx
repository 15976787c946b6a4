/*
 * Checks in a real browser, by scrolling and measuring, where a sticky header comes to rest, how a
 * container fills a given height and when it counts as a section of a form. Offsets of the page
 * frame, the section's ref and the dialog flag are supplied through the same contexts that the
 * components read.
 */
import { createRef, type ReactNode, type RefObject, useContext } from 'react';
import { afterEach, expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { FunnelSubStepContext } from '../../foundation/analytics/funnel-contexts.ts';
import { byKey, expectAccessible } from '../../testing.ts';
import { StickyOffsetsContext } from '../app-layout/frame/sticky-offsets.ts';
import { Header } from '../header/Header.tsx';
import { Container } from './Container.tsx';
import { ContainerCore, type ContainerCoreProps } from './ContainerCore.tsx';
import { FunnelAwareContainer } from './FunnelAwareContainer.tsx';
import { InModalContext } from './in-modal.ts';

// The window size outlives a test, so the narrow cases would otherwise shrink the window for those
// that follow.
afterEach(() => page.viewport(1400, 900));

const frame = { stickyOffsetTop: 40, stickyOffsetBottom: 0, mobileBarHeight: 30 };
/**
 * The margin is larger than the highest expected offset, 70, so the header isn't pushed down, and
 * thus not stuck, before any scrolling.
 */
const onPage = (container: ReactNode) => <div style={{ marginTop: 100 }}>{container}</div>;
/**
 * The panel is a nearer clipping ancestor than `main`, so the frame's offset doesn't apply inside
 * it.
 */
const inPanel = (container: ReactNode) => (
  <main>
    <div data-testid="panel" style={{ height: 400, overflow: 'auto' }}>
      {container}
    </div>
  </main>
);

// Each row gives the expected top in px, undefined where the header scrolls away, then the
// surroundings, the window width and extra props. Wide windows use 40 from the frame, or the
// header's own 15 in its place. Narrow ones add the bar, 40 + 30 = 70, and a mobile offset of 5
// lifts that to 65.
test.each<[string, number | undefined, typeof onPage, number, ContainerCoreProps]>([
  ['below the frame', 40, onPage, 1400, {}],
  ['at its own offset', 15, onPage, 1400, { __stickyOffset: 15 }],
  ['at the top of a panel that scrolls', 0, inPanel, 1400, {}],
  ['nowhere in a narrow window', undefined, onPage, 390, {}],
  ['below the toolbar of a narrow window', 70, onPage, 390, { __disableStickyMobile: false }],
  [
    'higher in a narrow window',
    65,
    onPage,
    390,
    { __disableStickyMobile: false, __mobileStickyOffset: 5 },
  ],
])('a sticky header stays %s', async (_place, top, place, width, props) => {
  await page.viewport(width, 900);
  const { container } = await render(
    <StickyOffsetsContext value={frame}>
      {place(
        <ContainerCore header="Positions" __stickyHeader {...props}>
          <div style={{ height: 3000 }} />
        </ContainerCore>,
      )}
    </StickyOffsetsContext>,
  );
  const isStuck = () => !!byKey(container, 'header-stuck');
  expect(isStuck()).toBe(false);

  const scroller =
    container.querySelector('[data-testid="panel"]') ?? document.scrollingElement ?? container;
  // A sticky offset counts from the edge of what scrolls, so the panel's own place in the window
  // is taken off.
  const scrollerTop = place === inPanel ? scroller.getBoundingClientRect().top : 0;
  scroller.scrollTop = 700;
  // Polled because the scroll event arrives only after the position has been set.
  await expect.poll(isStuck).toBe(top !== undefined);
  const headerTop = byKey(container, 'header')?.getBoundingClientRect().top ?? 0;
  if (top === undefined) expect(headerTop).toBeLessThan(0);
  else expect(headerTop - scrollerTop).toBe(top);

  scroller.scrollTop = 0;
  await expect.poll(isStuck).toBe(false);
});

test('in a given height only the content scrolls', async () => {
  const { container } = await render(
    <div style={{ height: 300 }}>
      <Container
        fitHeight
        header={<Header>Pump 4</Header>}
        footer={<a href="#all">All measurements</a>}
        media={{ content: <img alt="Pump 4" />, height: '80px' }}
      >
        <button type="button">Measure</button>
        <div style={{ height: 1000 }} />
      </Container>
    </div>,
  );
  const footer = byKey(container, 'footer')?.getBoundingClientRect();
  const box = byKey(container, 'fit-height')?.getBoundingClientRect();
  expect(box?.height).toBe(300);
  expect(footer?.bottom).toBeCloseTo(box?.bottom ?? 0);
  // The overflow belongs to the content element: it holds over 1000px while the box stays at 300.
  expect(byKey(container, 'content-fit-height')?.scrollHeight).toBeGreaterThan(1000);
  expect(byKey(container, 'media-top')?.offsetHeight).toBe(80);
  await expectAccessible(container);
});

interface SectionProps {
  subStepRef: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}

/** Gives what stands inside a section's handle to attach. */
function Section({ subStepRef, children }: SectionProps) {
  // Keeps the rest of the surrounding section's values and replaces only the ref.
  const subStep = useContext(FunnelSubStepContext);
  return <FunnelSubStepContext value={{ ...subStep, subStepRef }}>{children}</FunnelSubStepContext>;
}

test('a container is a section of the form around it, but not in a dialog', async () => {
  const subStepRef = createRef<HTMLDivElement>();
  const container = (isInModal: boolean) => (
    <Section subStepRef={subStepRef}>
      <InModalContext value={{ isInModal }}>
        <FunnelAwareContainer>Positions</FunnelAwareContainer>
      </InModalContext>
    </Section>
  );
  const screen = await render(container(false));
  expect(subStepRef.current).toHaveTextContent('Positions');
  await screen.rerender(container(true));
  // In a dialog the wrapper gets another ref, and React clears the one it lets go.
  expect(subStepRef.current).toBeNull();
});
