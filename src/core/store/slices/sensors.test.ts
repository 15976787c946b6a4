/*
 * Tests the sensor lists, which are keyed by the page path of a position. Every case of the table
 * plays one action on `loaded` and compares the ids per key, so it shows both what changed and
 * which lists were left alone.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { expect, test } from 'vitest';
import type { Sensor } from '../../domain/sensors.ts';
import { addSensor, removeSensor, sensors, setSensors, updateSensor } from './sensors.ts';

const sensor = (PhysicalId: string, AssetPath: string, Created = 0): Sensor => ({
  PhysicalId,
  SitePath: '/a',
  AssetPath,
  Created,
});

/**
 * The name pump10 begins with pump, yet it is another asset: a plain comparison of prefixes would
 * wrongly take it as lying below.
 */
const loaded = {
  '/a/@assets/pump/x': [sensor('1', '/pump/x'), sensor('2', '/pump/x')],
  '/a/@assets/pump/y': [sensor('3', '/pump/y')],
  '/a/@assets/pump10/z': [sensor('4', '/pump10/z')],
};

// A recursive answer empties the known lists at or below the asked path and then fills in what
// came, so y ends up empty rather than absent. Without `Recursive` only the asked list is
// replaced. For the whole project the asked key is empty and every list lies below it.
test.each<[string, UnknownAction, Record<string, string[]>]>([
  [
    'the answer for an asset replaces the sensors of its positions, and of no other asset',
    setSensors({
      SitePath: '/a',
      AssetPath: '/pump',
      Recursive: true,
      sensors: [sensor('5', '/pump/x')],
    }),
    {
      '/a/@assets/pump': [],
      '/a/@assets/pump/x': ['5'],
      '/a/@assets/pump/y': [],
      '/a/@assets/pump10/z': ['4'],
    },
  ],
  [
    'the answer for a position replaces its list alone',
    setSensors({ SitePath: '/a', AssetPath: '/pump/x', sensors: [] }),
    { '/a/@assets/pump/x': [], '/a/@assets/pump/y': ['3'], '/a/@assets/pump10/z': ['4'] },
  ],
  [
    'the answer for the whole project replaces everything',
    setSensors({ SitePath: '', Recursive: true, sensors: [] }),
    { '': [], '/a/@assets/pump/x': [], '/a/@assets/pump/y': [], '/a/@assets/pump10/z': [] },
  ],
  [
    'a known sensor that is added moves to the front',
    addSensor(sensor('2', '/pump/x')),
    { '/a/@assets/pump/x': ['2', '1'], '/a/@assets/pump/y': ['3'], '/a/@assets/pump10/z': ['4'] },
  ],
  [
    'a removed sensor leaves whatever list it is in',
    removeSensor({ PhysicalId: '3' }),
    { '/a/@assets/pump/x': ['1', '2'], '/a/@assets/pump/y': [], '/a/@assets/pump10/z': ['4'] },
  ],
])('%s', (_, action, expected) => {
  const ids = Object.entries(sensors(loaded, action)).map(([key, list]) => [
    key,
    list.map(({ PhysicalId }) => PhysicalId),
  ]);
  expect(Object.fromEntries(ids)).toEqual(expected);
});

test('an updated sensor keeps its place; an unknown one changes nothing', () => {
  const updated = sensor('1', '/pump/x', 7);
  expect(sensors(loaded, updateSensor(updated))['/a/@assets/pump/x']).toEqual([
    updated,
    sensor('2', '/pump/x'),
  ]);
  // `toBe` compares the reference: an update that finds nothing must hand back the very same
  // state, not an equal copy.
  expect(sensors(loaded, updateSensor(sensor('9', '/fan/x')))).toBe(loaded);
});
