/*
 * Checks the refreshed look in a real browser, by measured positions and widths rather than by
 * class names. The shared frame tests run first, then those for what this look adds: the drawer's
 * size limits, the centred content, the band behind the header and the error outside the frame.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { page, userEvent } from 'vitest/browser';
import { render } from 'vitest-browser-react';
import { byKey, expectAccessible, finishAnimations } from '../../../testing.ts';
import { Container } from '../../container/Container.tsx';
import { ContentLayout } from '../../content-layout/ContentLayout.tsx';
import { testFrame } from '../both-looks.tsx';
import { AppLayoutCssVariables } from '../frame/css-variables.ts';
import { button, detailsOf, drawer, renderLayout, slider, wideWindow } from '../testing.tsx';
import { RefreshMain } from './content-sections.tsx';

// A page has one look for good: this file's has the refreshed one.
document.body.classList.add('qorui-visual-refresh');
beforeEach(wideWindow);
testFrame();

/**
 * A missing element gives undefined, so the comparison fails instead of throwing.
 */
const left = (element: Element | null) => element?.getBoundingClientRect().left;

test('a drawer gets another size within what the content leaves, and closes to its button', async () => {
  const onResize = vi.fn();
  const notes = drawer('notes', { resizable: true, defaultSize: 320, onResize });
  const screen = await renderLayout({ drawers: [notes, drawer('chat')] });
  await button('Open notes').click();
  await expect.element(slider('Size of notes')).toHaveFocus();
  // The keyboard handler starts from the drawer's measured width: caught on its way to 320, the
  // drawer would report something other than 330.
  await finishAnimations(screen.container);
  await expectAccessible(screen.container);
  expect(document.documentElement.scrollWidth).toBe(innerWidth);
  await userEvent.keyboard('{ArrowLeft}');
  expect(detailsOf(onResize)).toEqual([{ id: 'notes', size: 330 }]);
  // Home asks for the whole window's width, which the resize handler cuts down to the drawers'
  // maximum, so the slider stands at 100.
  await userEvent.keyboard('{Home}');
  const main = byKey(screen.container, 'container');
  await expect.element(slider('Size of notes')).toHaveAttribute('aria-valuenow', '100');
  // 280 is the minimum content width that the layout assumes when none is given.
  expect(main?.offsetWidth).toBeGreaterThanOrEqual(280);
  // The button of the drawer that is open closes it.
  await button('Open notes').click();
  await expect.element(page.getByText('Content of notes')).not.toBeInTheDocument();
  await expect.element(button('Open notes')).toHaveFocus();
});

test.each([
  [{}, 1280],
  [{ maxContentWidth: 600 }, 600],
  [{ contentType: 'form' as const }, 1280],
])(
  'in a wide window the content of a page with %o is %i px wide, in the middle',
  async (props, width) => {
    await page.viewport(1800, 900);
    const all = { ...props, navigationHide: true, toolsHide: true };
    const main = byKey((await renderLayout(all)).container, 'container');
    expect(main?.offsetWidth).toBe(width);
    // Equal room on both sides: (1800 - 600) / 2 puts the narrow content at 600, and (1800 - 1280)
    // / 2 puts the others at 260.
    expect(left(main)).toBe((1800 - width) / 2);
  },
);

test('the dark band behind a header reaches over the whole width and behind the content', async () => {
  const screen = await renderLayout({
    content: (
      <ContentLayout header={<h1>Pumps</h1>}>
        <Container>Pump 4</Container>
      </ContentLayout>
    ),
  });
  const band = byKey(screen.container, 'scrolling-background')?.getBoundingClientRect();
  const box = page.getByText('Pump 4').element().getBoundingClientRect();
  expect(band?.width).toBe(1400);
  // The band may end up to 20 px above the box's top or below its bottom.
  expect(band?.bottom).toBeGreaterThan(box.top - 20);
  expect(band?.bottom).toBeLessThan(box.bottom + 20);
  const layout = byKey(screen.container, 'layout');
  expect(layout?.style.getPropertyValue(AppLayoutCssVariables.overlapHeight)).not.toBe('');
});

test('a section outside the frame says so', async () => {
  // Without a provider the context holds its default, null, for which the state hook throws.
  await expect(render(<RefreshMain />)).rejects.toThrow(
    'Invariant violation: this context is only available inside app layout',
  );
});
