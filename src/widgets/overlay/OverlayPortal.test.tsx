/*
 * Stacks several overlays and checks what is read out, what is visible and where a click lands.
 * Layers are added and removed by rendering a new list. The one mounted last is on top, and when
 * it goes, the one below takes its place.
 */
import { expect, test } from 'vitest';
import { page } from 'vitest/browser';
import { renderInApp } from '../../core/context/testing.tsx';
import { initTranslations } from '../../i18n/translations.ts';
import { OverlayPortal, type OverlayPortalProps } from './OverlayPortal.tsx';

initTranslations();

/**
 * The key keeps a layer mounted, and so in its place in the stack, while others come and go around
 * it.
 */
const layer = (name: string, props?: OverlayPortalProps) => (
  <OverlayPortal key={name} {...props}>
    <h1>{name}</h1>
  </OverlayPortal>
);

test('only the layer on top is read out, and one that hides the rest is alone on screen', async () => {
  const screen = await renderInApp([layer('Drawer'), layer('Sites')]);
  const drawer = page.getByText('Drawer');
  // Queries by role leave out what is `aria-hidden`, whereas `getByText` still finds it. That is
  // how the drawer can be visible and yet not be read out.
  const headings = () =>
    page
      .getByRole('heading')
      .elements()
      .map((it) => it.textContent);
  expect(headings()).toEqual(['Sites']);
  await expect.element(drawer).toBeVisible();

  await screen.rerender([layer('Drawer'), layer('Camera', { params: { hideUI: true } })]);
  expect(headings()).toEqual(['Camera']);
  await expect.element(drawer).not.toBeVisible();

  await screen.rerender([layer('Drawer')]);
  expect(headings()).toEqual(['Drawer']);
  await expect.element(drawer).toBeVisible();
});

test('a click beside the content goes to the layer on top, or through it to the page', async () => {
  const clicked: string[] = [];
  const listen = (name: string) => ({ onClickOutside: () => clicked.push(name) });
  // Fills the window, so a click that passes through the layers ends here.
  const site = (
    <button
      key="page"
      type="button"
      style={{ position: 'fixed', inset: 0 }}
      onClick={() => clicked.push('page')}
    />
  );
  // Looks up what really lies under a point near the corner, so the styles that let clicks through
  // are tested as well.
  const clickBeside = () =>
    (document.elementFromPoint(innerWidth - 5, innerHeight - 5) as HTMLElement).click();

  const screen = await renderInApp([site, layer('Menu', listen('menu')), layer('Note')]);
  clickBeside();
  // The note lets the click through to the menu's layer. That one catches it, but has no handler
  // while it isn't on top, so neither the menu nor the page hears of it.
  expect(clicked).toEqual([]);
  await screen.rerender([site, layer('Menu', listen('menu'))]);
  clickBeside();
  await screen.rerender([site, layer('Note')]);
  clickBeside();
  expect(clicked).toEqual(['menu', 'page']);
});
