/*
 * Tests how the view state derives a size class, a phone flag and an orientation from the window,
 * and how it counts open dialogs.
 */
import { expect, test } from 'vitest';
import {
  popFullscreenModal,
  pushFullscreenModal,
  setOrientation,
  setViewport,
  view,
} from './view.ts';

// Several rows sit at a limit: a width of 767 is still xxs and 768 is xs, while at 768 wide a
// height of 992 counts as a phone and 1024 doesn't.
test.each([
  [390, 844, 'xxxs', true],
  [576, 900, 'xxs', true],
  [576, 1000, 'xxs', false],
  [767, 700, 'xxs', true],
  [844, 390, 'xs', true],
  [800, 700, 'xs', true],
  [768, 992, 'xs', true],
  [768, 1024, 'xs', false],
  [1024, 768, 's', false],
  [1920, 1080, 'xl', false],
])('a window of %d x %d has the size class %s; a phone: %s', (width, height, viewport, mobile) => {
  expect(view({}, setViewport({ width, height }))).toEqual({ width, height, viewport, mobile });
});

test.each([
  ['portrait-secondary', 'portrait'],
  ['landscape-primary', 'landscape'],
  [undefined, null],
])('the orientation %s is %s', (type, orientation) => {
  expect(view({}, setOrientation(type))).toEqual({ orientation });
});

// If the first closing took the count to -1, the two openings after it would end at 1 instead of
// 2.
test('closing a dialog that was never counted leaves none open', () => {
  const actions = [popFullscreenModal(), pushFullscreenModal(), pushFullscreenModal()];
  expect(actions.reduce(view, {}).fullscreenModals).toBe(2);
  expect(view({}, popFullscreenModal()).fullscreenModals).toBe(0);
});
