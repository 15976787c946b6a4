/*
 * Checks how marker classes, the hosting page's flag and the system's setting become a look, modes
 * and portal classes. The look is decided once for each loaded module, so its tests import a fresh
 * copy, whereas the hooks come from the static import and must follow every change. All tests
 * share one body and window, which is why both are reset around each test.
 */
import { useRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { render } from 'vitest-browser-react';
import { usePortalContextClasses, VisualContextWrapper } from './visual-context.tsx';
import {
  isMotionReduced,
  useColorMode,
  useMotionPreference,
  useSpacingDensity,
  VisualRefreshFlagSymbol,
} from './visual-mode.ts';

const body = document.body;
const pageWindow: Window & { [VisualRefreshFlagSymbol]?: () => boolean } = window;

beforeEach(() => {
  body.className = '';
});
afterEach(() => {
  body.className = '';
  // A flag left behind would turn the refreshed look on for any module that decides later.
  delete pageWindow[VisualRefreshFlagSymbol];
});

/** The module as a page that has just loaded it sees it. */
const loadAfresh = (name: string): Promise<typeof import('./visual-mode.ts')> =>
  import(/* @vite-ignore */ `./visual-mode.ts?${name}`);

test('a page keeps the look that it began with', async () => {
  // Each query string makes another module with its own remembered decision. This copy decides
  // before the class is there and keeps to `false`; the copy named "marked" decides afterwards and
  // gets `true`.
  const { isVisualRefreshTheme } = await loadAfresh('classic');
  expect(isVisualRefreshTheme()).toBe(false);
  body.classList.add('qorui-visual-refresh');
  expect(isVisualRefreshTheme()).toBe(false);

  const later = await loadAfresh('marked');
  expect(later.isVisualRefreshTheme()).toBe(true);
});

test('a hosting page turns the refreshed look on by its flag', async () => {
  pageWindow[VisualRefreshFlagSymbol] = () => true;
  const { isVisualRefreshTheme } = await loadAfresh('flag');
  expect(isVisualRefreshTheme()).toBe(true);
  // The flag also marks the body, so that the stylesheet and later lookups see the same look.
  expect(body).toHaveClass('qorui-visual-refresh');
});

test('components follow the modes that the page switches, on any ancestor', async () => {
  const screen = await render(<Modes />);
  const modes = screen.getByTestId('modes');
  await expect.element(modes).toHaveTextContent('light comfortable moving');

  body.className = 'qorui-dark-mode qorui-motion-disabled';
  // Density is marked on the container and the other modes on the body, so clearing the body below
  // brings back "light" and "moving" but leaves "compact".
  screen.container.className = 'qorui-tundrel-compact-mode';
  await expect.element(modes).toHaveTextContent('dark compact still');

  body.className = '';
  await expect.element(modes).toHaveTextContent('light compact moving');
});

test("the system's wish for less motion counts too", () => {
  expect(isMotionReduced(body)).toBe(false);
  // The body carries no marker here, so the answer can come only from the media query.
  vi.spyOn(window, 'matchMedia').mockReturnValue({ matches: true } as MediaQueryList);
  expect(isMotionReduced(body)).toBe(true);
  vi.restoreAllMocks();
});

test('a layer at the end of the page looks like the place of its anchor', async () => {
  body.className = 'qorui-dark-mode';
  const screen = await render(
    <VisualContextWrapper contextName="flashbar-warning" className="message">
      <Anchor />
    </VisualContextWrapper>,
  );
  // The pattern is anchored at both ends: neither the wrapper's own class "message" nor a marker
  // for density or the refreshed look may slip in.
  await expect
    .element(screen.getByTestId('anchor'))
    .toHaveTextContent(/^qorui-tundrel-dark-mode qorui-dark-mode qorui-context-flashbar-warning$/);
});

function Modes() {
  const ref = useRef<HTMLParagraphElement>(null);
  const colorMode = useColorMode(ref);
  const density = useSpacingDensity(ref);
  const motion = useMotionPreference(ref) ? 'still' : 'moving';
  return (
    <p ref={ref} data-testid="modes">
      {colorMode} {density} {motion}
    </p>
  );
}

function Anchor() {
  const ref = useRef<HTMLSpanElement>(null);
  return (
    <span ref={ref} data-testid="anchor">
      {usePortalContextClasses(ref)}
    </span>
  );
}
