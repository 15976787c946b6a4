/*
 * Reads measurements as a client would and checks what it may rely on: complete pages, inclusive
 * time ranges, values that follow the state of a position, and a plant that looks alike at every
 * start. `enter` adds a shorthand for the list to the plant, and a test lets time pass by moving
 * `clock.now`, which each call reads anew.
 */
import { expect, test } from 'vitest';
import type { Measurement } from '../../src/core/domain/measurements.ts';
import type { ListMeasurementsAnswer } from '../../src/core/service/measurements.ts';
import { enterPlant } from './enter-plant.ts';

const mixer = { SitePath: '/plant/hall-a', AssetPath: '/mixer1/de' };
const day = 86_400_000;

function enter(now?: number) {
  const entered = enterPlant({ now });
  const list = (question: object) =>
    entered.call<ListMeasurementsAnswer>('ListMeasurements', question).body;
  return { ...entered, list };
}

test.each(['ASCENDING', 'DESCENDING'])('%s pages hold each measurement once', (Order) => {
  const { list } = enter();
  const pages: Measurement[][] = [];
  let NextToken: string | undefined;
  // Each page's token goes into the next question; the first has none, and a page without one ends
  // the loop.
  do {
    const page = list({ ...mixer, Order, MaxResults: 350, NextToken });
    pages.push(page.MeasurementList);
    NextToken = page.NextToken;
  } while (NextToken);

  // The second page was full, so nobody could know that it was the last.
  expect(pages.map(({ length }) => length)).toEqual([350, 350, 0]);
  const times = pages.flat().map(({ Timestamp }) => Timestamp);
  // Descending times are turned round, so that one expectation serves both orders.
  const ascending = Order === 'ASCENDING' ? times : times.toReversed();
  // The set drops repeated times and the sort puts the rest in order, so a duplicate or a
  // misplaced measurement makes the two lists differ.
  expect(ascending).toEqual([...new Set(times)].toSorted((one, other) => one - other));
});

test('both ends of a time range belong to it', () => {
  const { list } = enter();
  const [first, second, third] = list({ ...mixer, MaxResults: 3 }).MeasurementList;
  // The ends are times of real measurements, so all three come back only if both limits are
  // inclusive.
  const range = { FromTimeMS: first?.Timestamp, ToTimeMS: third?.Timestamp };
  expect(list({ ...mixer, ...range }).MeasurementList).toEqual([first, second, third]);
  const newestFirst = list({ ...mixer, ...range, Order: 'DESCENDING' }).MeasurementList;
  expect(newestFirst).toEqual([third, second, first]);
});

test('the values show the alarm that was found, until somebody resolves it', () => {
  const { clock, call, list } = enter();
  const motor = { SitePath: '/plant/hall-a', AssetPath: '/pump1/motor-de' };
  const getVelocity = (daysAgo: number) => {
    // The order is ascending unless asked otherwise, so this finds the first measurement at or
    // after that moment.
    const question = { ...motor, FromTimeMS: clock.now - daysAgo * day, MaxResults: 1 };
    const values = list(question).MeasurementList[0]?.FeatureValues ?? {};
    const { xAxisVelocityRms: x, yAxisVelocityRms: y, zAxisVelocityRms: z } = values;
    expect(Number(values.isoRmsVelocity)).toBe(Math.max(Number(x), Number(y), Number(z)));
    return Number(values.isoRmsVelocity);
  };
  // Class II warns at 2.8 mm/s and raises an alarm at 7.1 mm/s.
  expect(getVelocity(10)).toBeLessThan(0.0028);
  // The values are in metres per second: 0.0071 is the alarm limit of 7.1 mm/s.
  expect(getVelocity(1)).toBeGreaterThan(0.0071);

  call('CreateAssetStateTransition', { ...motor, State: 'HEALTHY' });
  // Without this day, half a day ago would still lie before the transition; with it, that moment
  // is twelve hours after.
  clock.now += day;
  expect(getVelocity(0.5)).toBeLessThan(0.0028);
});

test('the plant is the same at every start, seen from its own time', () => {
  // Compares ages instead of timestamps, as the two plants start at different times.
  const read = (now: number) =>
    enter(now)
      .list({ ...mixer, MaxResults: 700 })
      .MeasurementList.map(({ Timestamp, FeatureValues }) => [now - Timestamp, FeatureValues]);
  expect(read(Date.UTC(2026, 0, 31, 23, 59))).toEqual(read(Date.UTC(2024, 4, 14, 9)));
});
