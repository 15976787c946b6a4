/*
 * Checks the arithmetic behind the pie without drawing it: how values become angles, where labels
 * go, and how they move apart. Angles run clockwise from the top and y grows downwards, so places
 * above the centre are negative.
 */
import { describe, expect, test } from 'vitest';
import { getPieLabelOverlap, placePieLabel, resolvePieLabelCollisions } from './pie-labels.ts';
import { layOutSegments, type PieArc, sumOfDrawn } from './pie-segments.ts';

const entries = (...values: number[]) =>
  values.map((value, index) => ({ index, color: '', datum: { title: `${index}`, value } }));
/**
 * As a fraction of the full circle, between 0 and 1.
 */
const share = ({ startAngle, endAngle }: PieArc) => (endAngle - startAngle) / (2 * Math.PI);

test('a tiny segment counts as one hundredth, so that it can be seen', () => {
  const shares = layOutSegments(entries(50, 0.2, 49.8)).map(share);
  // The values add up to 100, so 0.2 is raised to 1 and the whole becomes 100.8. Multiplying by
  // 1008 and dividing by 10 turns the shares back into those values, rounded to a tenth.
  expect(shares.map((it) => Math.round(it * 1008) / 10)).toEqual([50, 1, 49.8]);
});

test('only values above 0 are drawn, and make up the whole', () => {
  const arcs = layOutSegments(entries(0, 5, -3, 15));
  // Each arc still knows its place in the full data, although two entries are gone.
  expect(arcs.map((it) => it.data.index)).toEqual([1, 3]);
  expect(arcs.map(share)).toEqual([0.25, 0.75]);
  expect(sumOfDrawn(entries(5, -5))).toBe(5);
});

describe('labels', () => {
  // The label code reads nothing but the two angles, so the cast is enough.
  const arc = (startAngle: number, endAngle: number) => ({ startAngle, endAngle }) as PieArc;

  test('where there is room they stand beside the pie, else above and below it', () => {
    const quarter = arc(0, Math.PI / 2);
    // 100 for the radius, 20 for the line and 5 for the gap.
    expect(placePieLabel(quarter, 100, false).text.x).toBeCloseTo(125);
    expect(placePieLabel(quarter, 100, true).text.y).toBeLessThan(-110);
    const lowerHalf = arc(Math.PI / 2, 1.5 * Math.PI);
    // The half spans the very bottom, so the label sits at an angle of pi, where the line has its
    // full length of 20.
    expect(placePieLabel(lowerHalf, 100, true).break).toEqual({ x: expect.closeTo(0), y: 120 });
  });

  test('they make way for each other on both sides, from the top down', () => {
    const at = (x: number, y: number) => ({ text: { x, y }, height: 20 });
    // Clockwise order: the right side runs downwards and the left side upwards, so the last label
    // is the upper one on the left.
    const labels = [at(130, -90), at(130, -85), at(130, -40), at(-130, -60), at(-130, -80)];
    const shifts = resolvePieLabelCollisions(labels, 112);
    // The first label ends at -70, so with a gap of 10 the second goes from -85 to -60 and the
    // third from -40 to -30. On the left the upper one ends at -60, which moves the other from -60
    // to -50.
    expect(shifts.map((it) => it.y)).toEqual([0, 25, 10, 10, 0]);
  });

  test('one that would run into the pie moves outwards', () => {
    // Moved down by 20, the label spans -80 to -60. At -60 the circle is sqrt(100² - 60²) = 80
    // wide, 20 more than x.
    expect(getPieLabelOverlap({ x: 60, y: -100, height: 20 }, 20, 100)).toBeCloseTo(20);
    expect(getPieLabelOverlap({ x: 120, y: -100, height: 20 }, 60, 100)).toBe(0);
  });
});
