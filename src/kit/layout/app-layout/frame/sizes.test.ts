/*
 * Checks the pure size rules of the frame by tables: clamping a split panel, its greatest height
 * at the bottom, and the defaults by content type.
 */
import { expect, test } from 'vitest';
import { applyContentTypeDefaults, type ContentType } from './content-types.ts';
import { clampSplitPanelSize, splitPanelHeightLimit } from './split-panel-size.ts';

// In the first row the minimum of 280 exceeds the room of 200, and the minimum still wins.
test.each([
  [280, 500, 200, 280],
  [160, 100, 400, 160],
  [160, 900, 400, 400],
  [160, 300, 400, 300],
])('a panel of at least %i, asked for %i in a room of %i, gets %i', (min, size, max, result) => {
  expect(clampSplitPanelSize(min, size, max)).toBe(result);
});

// The limit drops at the border: 399 - 40 = 359, but 400 - 250 = 150.
test.each([
  [399, 359],
  [400, 150],
  [800, 550],
])('in a room of %i a panel at the bottom gets at most %i', (room, limit) => {
  expect(splitPanelHeightLimit(room)).toBe(limit);
});

// The last row goes around the type with a cast, to show that an unknown name yields no defaults.
test.each([
  ['form', undefined, false, 800, false],
  ['form', null, false, 800, false],
  ['form', 1000, false, 1000, false],
  ['form', undefined, true, undefined, false],
  ['wizard', undefined, false, 1080, false],
  ['table', undefined, false, undefined, true],
  ['unknown', undefined, false, undefined, undefined],
])(
  'a page of type "%s" with the width %s (type ignored: %s) is at most %s wide, with navigation: %s',
  (type, given, dropsMaxWidth, maxContentWidth, navigationOpen) => {
    const defaults = applyContentTypeDefaults(
      type as ContentType,
      { maxContentWidth: given },
      dropsMaxWidth,
    );
    expect(defaults).toMatchObject({ maxContentWidth, navigationOpen });
  },
);
