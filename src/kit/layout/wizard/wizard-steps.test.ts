/*
 * Checks the two rules for moving through the list, the target of a skip and the status of each
 * step, on short patterns instead of full steps.
 */
import { expect, test } from 'vitest';
import { findSkipToTarget, statusOfStep } from './wizard-steps.ts';

/** "o" stands for an optional step, "x" for one that has to be filled in. */
const stepsOf = (pattern: string) =>
  [...pattern].map((kind) => ({ title: kind, isOptional: kind === 'o' }));

// "xoxo" stops at the required step 2, "xooo" at the last one though it is optional. "xo" gives
// nothing, as its only target is the very next step.
test.each([
  ['xoox', 0, 3],
  ['xooo', 0, 3],
  ['xoxo', 0, 2],
  ['xxo', 0, undefined],
  ['xo', 0, undefined],
  ['xoo', 2, undefined],
])('of the steps %s the one at %i is left for %s', (pattern, activeIndex, target) => {
  expect(findSkipToTarget(stepsOf(pattern), activeIndex)).toBe(target);
});

// In "xxox" step 2 is visited although it lies ahead, because the farthest index is 2. While
// loading, even step 0 counts as unvisited.
test.each([
  ['xoox', 0, { allowSkipTo: true }, 'active next next next'],
  ['xoox', 0, {}, 'active unvisited unvisited unvisited'],
  ['xxo', 0, { allowSkipTo: true }, 'active unvisited unvisited'],
  ['xoxo', 0, { allowSkipTo: true }, 'active next next unvisited'],
  ['xxox', 1, { farthestIndex: 2 }, 'visited active visited unvisited'],
  [
    'xoox',
    1,
    { allowSkipTo: true, isLoadingNextStep: true },
    'unvisited active unvisited unvisited',
  ],
])('the steps %s, seen from %i with %o, are %s', (pattern, activeIndex, options, statuses) => {
  const steps = stepsOf(pattern);
  // The options come last, so a case names only what differs from the defaults.
  const progress = {
    ...{ steps, activeIndex, farthestIndex: activeIndex },
    ...{ isLoadingNextStep: false, allowSkipTo: false, ...options },
  };
  expect(steps.map((_step, index) => statusOfStep(index, progress)).join(' ')).toBe(statuses);
});
