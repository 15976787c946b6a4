/*
 * Covers what only the refreshed look does: a full-page header that shrinks as it sticks, and the
 * height of the dark band reported to the page frame. Mock functions take the place of the frame's
 * callbacks, so the tests can see the last value sent, also after unmounting.
 */
import { expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { byKey } from '../../testing.ts';
import { AppLayoutCssVariables } from '../app-layout/frame/css-variables.ts';
import { OverlapHeightContext } from '../app-layout/frame/overlap-height.ts';
import { StickyOffsetsContext } from '../app-layout/frame/sticky-offsets.ts';
import { ContentLayout } from '../content-layout/ContentLayout.tsx';
import { Header } from '../header/Header.tsx';
import { ContainerCore } from './ContainerCore.tsx';

// A page has one look for good: this file's has the refreshed one.
document.body.classList.add('qorui-visual-refresh');

test('a page heading shrinks once its container is scrolled, and leaves the content in place', async () => {
  const setHasStickyBackground = vi.fn();
  // The refreshed look prefers this variable to the context's offset of 0, hence the 25 expected
  // once the page has scrolled.
  document.body.style.setProperty(AppLayoutCssVariables.offsetTopWithNotifications, '25px');
  const screen = await render(
    <StickyOffsetsContext
      value={{
        stickyOffsetTop: 0,
        stickyOffsetBottom: 0,
        mobileBarHeight: 0,
        setHasStickyBackground,
      }}
    >
      <ContainerCore
        variant="full-page"
        header={<Header variant="qorui-h1-sticky">Assets</Header>}
        __stickyHeader
      >
        <div data-testid="content" style={{ height: 3000 }} />
      </ContainerCore>
    </StickyOffsetsContext>,
  );
  const heading = screen.getByRole('heading', { name: 'Assets', level: 1 });
  // Adding the scroll position gives the place in the document, which scrolling alone doesn't
  // change.
  const contentTop = () =>
    scrollY + screen.getByTestId('content').element().getBoundingClientRect().top;
  const topBefore = contentTop();
  expect(byKey(screen.container, 'heading-text-variant-h1')).not.toBeNull();
  expect(setHasStickyBackground).toHaveBeenLastCalledWith(true);

  scrollTo(0, 500);
  await expect.poll(() => byKey(screen.container, 'heading-text-variant-h2')).not.toBeNull();
  await expect.element(heading).toBeVisible();
  expect(byKey(screen.container, 'header')?.getBoundingClientRect().top).toBe(25);
  // Had the smaller heading also shortened the space it takes up, the content would have moved up
  // by the difference.
  expect(contentTop()).toBe(topBefore);

  await screen.unmount();
  expect(setHasStickyBackground).toHaveBeenLastCalledWith(false);
});

// The last value tells whether the content's top lies above the band's bottom edge; missing
// content counts like a disabled overlap.
test.each([
  ['begins on the dark band', { children: 'Gateways' }, true],
  ['begins below it', { children: 'Gateways', disableOverlap: true }, false],
  ['is missing', {}, false],
])(
  'the frame learns how high the band behind a header is when the content %s',
  async (_where, props, overlaps) => {
    const report = vi.fn();
    const screen = await render(
      <OverlapHeightContext value={report}>
        <ContentLayout header={<Header variant="h1">Gateways</Header>} {...props} />
      </OverlapHeightContext>,
    );
    const band = byKey(screen.container, 'background')?.getBoundingClientRect();
    const content = byKey(screen.container, 'content')?.getBoundingClientRect();
    expect(report).toHaveBeenLastCalledWith(band?.height);
    expect((content?.top ?? 0) < (band?.bottom ?? 0)).toBe(overlaps);
    await screen.unmount();
    // The closing 0 keeps the frame from reserving a band for a page that is gone.
    expect(report).toHaveBeenLastCalledWith(0);
  },
);
