import type { AssetState } from '../../../src/core/domain/assets.ts';
import { hasGaps, hasWordForValue, staysConstant } from './odd-measurements.ts';
import type { AssetPlan } from './plans.ts';

const everyState: AssetState[] = ['HEALTHY', 'WARNING', 'ALARM', 'NEEDS_MAINTENANCE', 'UNKNOWN'];

/**
 * The program opens with the first of the worst, and those that are offline before all others: that is to
 * be extruder 1, whose chart tells what has happened.
 */
export const hallA: AssetPlan[] = [
  {
    id: 'pump1',
    name: 'Pump 1',
    positions: [
      {
        // Above both thresholds, with more values than fit into one file.
        id: 'motor-de',
        name: 'Motor/DE',
        type: 'MOTOR',
        class: 'CLASS2',
        state: 'ALARM',
        measured: { days: 365 },
        history: [{ daysAgo: 2, state: 'ALARM', found: ['VIBRATION_ISO', 'VIBRATION_ML'] }],
      },
      {
        // Its thresholds come from a custom class; what is wrong is the temperature.
        id: 'motor-nde',
        name: 'Motor/NDE',
        type: 'MOTOR',
        class: 'Cooling pumps',
        state: 'WARNING',
        measured: { days: 180 },
        history: [{ daysAgo: 1, state: 'WARNING', found: ['TEMPERATURE_ML'] }],
      },
      {
        // Acknowledged, and waits to be resolved.
        id: 'impeller',
        name: 'Impeller',
        type: 'PUMP',
        class: 'CLASS3',
        state: 'NEEDS_MAINTENANCE',
        measured: { days: 90 },
        history: [
          { daysAgo: 60, state: 'HEALTHY' },
          { daysAgo: 8, state: 'WARNING', found: ['VIBRATION_ISO'] },
          { daysAgo: 5, state: 'NEEDS_MAINTENANCE' },
        ],
      },
      {
        id: 'bearing',
        name: 'Bearing',
        type: 'BEARING',
        class: 'CLASS1',
        measured: { days: 90 },
      },
    ],
  },
  {
    // Its path begins like that of pump 1.
    id: 'pump10',
    name: 'Pump 10',
    positions: [
      {
        id: 'de',
        name: 'Drive end',
        type: 'PUMP',
        class: 'CLASS2',
        sensor: { properties: { batteryLevel: '14' } },
      },
      {
        // Healthy when it was last heard.
        id: 'nde',
        name: 'Non-drive end',
        type: 'PUMP',
        class: 'CLASS2',
        isOffline: true,
        sensor: { properties: { batteryLevel: '3' } },
        measured: { days: 90, endedDaysAgo: 3 },
      },
    ],
  },
  {
    id: 'fan2',
    name: 'Fan 2',
    positions: [
      {
        id: 'de',
        name: 'Fan bearing',
        type: 'FAN',
        class: 'Fans <15 kW',
        mutedThreshold: 'ALARM',
        measured: { days: 90 },
      },
    ],
  },
  {
    id: 'fan3',
    name: 'Fan 3',
    positions: [
      {
        // A class from former times, which has no thresholds.
        id: 'de',
        name: 'Fan bearing',
        type: 'FAN',
        class: 'FAN_BV2',
        mutedThreshold: 'WARNING',
        measured: { days: 90 },
      },
    ],
  },
  {
    id: 'compressor1',
    name: 'Compressor 1',
    positions: [
      {
        // Not heard for so long that no chart reaches back to it.
        id: 'de',
        name: 'Screw',
        type: 'COMPRESSOR',
        class: 'Screw compressors',
        state: 'WARNING',
        isOffline: true,
        measured: { days: 90, endedDaysAgo: 243 },
        history: [{ daysAgo: 245, state: 'WARNING', found: ['VIBRATION_ISO'] }],
      },
    ],
  },
  {
    id: 'gearbox1',
    name: 'Gearbox 1',
    positions: [
      { id: 'in', name: 'Input shaft', type: 'GEARBOX', class: 'CLASS3', sensor: 'none' },
      {
        // Paired this minute: no gateway has heard the sensor yet.
        id: 'out',
        name: 'Output shaft',
        type: 'GEARBOX',
        class: 'CLASS3',
        state: 'UNKNOWN',
        sensor: { pairedSecondsAgo: 30, properties: { commissionStatus: 'false' } },
        measured: 'never',
      },
    ],
  },
  { id: 'conveyor1', name: 'Conveyor 1' },
  {
    // Heard without a gap, and in trouble since this morning.
    id: 'extruder1',
    name: 'Extruder 1',
    positions: [
      {
        id: 'gearbox',
        name: 'Gearbox',
        type: 'GEARBOX',
        class: 'CLASS3',
        state: 'ALARM',
        measured: { days: 90 },
        history: [
          { daysAgo: 3, state: 'WARNING', found: ['VIBRATION_ISO'] },
          {
            daysAgo: 0.2,
            state: 'ALARM',
            found: ['VIBRATION_ISO', 'VIBRATION_ML', 'TEMPERATURE_ML'],
          },
        ],
      },
      { id: 'motor', name: 'Motor', type: 'MOTOR', class: 'CLASS3', measured: { days: 90 } },
    ],
  },
  {
    id: 'mill1',
    name: 'Mill 1',
    positions: [
      { id: 'de', name: 'Drive end', type: 'MOTOR', class: 'CLASS4', state: 'WARNING' },
      { id: 'nde', name: 'Non-drive end', type: 'MOTOR', class: 'CLASS4' },
    ],
  },
  {
    id: 'crane1',
    name: 'Crane 1',
    positions: [
      { id: 'hoist', name: 'Hoist', type: 'GEARBOX', class: 'CLASS2', state: 'NEEDS_MAINTENANCE' },
    ],
  },
  {
    id: 'cooler1',
    name: 'Cooler 1',
    positions: [
      { id: 'a', name: 'Cold side', type: 'OTHER', class: 'CLASS4', alter: staysConstant },
      { id: 'b', name: 'Loose contact', type: 'OTHER', class: 'CLASS4', alter: hasGaps },
      { id: 'c', name: 'Old firmware', type: 'OTHER', class: 'CLASS4', alter: hasWordForValue },
    ],
  },
  {
    id: 'mixer1',
    name: 'Mixer 1',
    positions: [
      {
        // Healthy again without anybody having said so.
        id: 'de',
        name: 'Drive',
        type: 'MOTOR',
        class: 'CLASS2',
        measured: { days: 10, count: 700 },
        history: [{ daysAgo: 8, state: 'ALARM', found: ['VIBRATION_ISO', 'TEMPERATURE_ML'] }],
      },
    ],
  },
  {
    id: 'press1',
    name: 'Press 1',
    positions: Array.from({ length: 55 }, (_, index) => ({
      id: `p${index + 1}`,
      name: `Roll ${index + 1}`,
      type: 'BEARING' as const,
      class: 'Paper rolls',
      state: everyState[index % everyState.length],
      sensor: index % everyState.length === 4 ? ('none' as const) : undefined,
      measured: { days: 2 },
    })),
  },
  {
    // Names that no file may bear.
    id: 'crusher2',
    name: 'Crusher / Line 2',
    positions: [{ id: 'de', name: '?', type: 'OTHER', class: 'Crushers', measured: { days: 2 } }],
  },
];
