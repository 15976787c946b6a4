import type { AssetPlan } from './plans.ts';

interface LevelPlan {
  /** Its part of the path. */
  id: string;
  name: string;
  assets: AssetPlan[];
}

/**
 * What lies below a hall, each level within the one before. Of the machines in alarm, lists by name begin
 * with the lowest.
 */
export const levels: LevelPlan[] = [
  {
    id: 'line1',
    name: 'Line 1',
    assets: [
      {
        id: 'filler1',
        name: 'Filler 1',
        positions: [
          { id: 'drive', name: 'Drive', type: 'MOTOR', class: 'CLASS2', state: 'ALARM' },
          { id: 'pump', name: 'Pump', type: 'PUMP', class: 'CLASS1' },
        ],
      },
      {
        id: 'labeller1',
        name: 'Labeller 1',
        positions: [{ id: 'drive', name: 'Drive', type: 'MOTOR', class: 'CLASS1' }],
      },
    ],
  },
  {
    id: 'cell1',
    name: 'Cell 1',
    assets: [
      {
        id: 'robot1',
        name: 'Assembly robot 1',
        positions: [{ id: 'axis', name: 'Axis', type: 'GEARBOX', class: 'CLASS1', state: 'ALARM' }],
      },
    ],
  },
];
