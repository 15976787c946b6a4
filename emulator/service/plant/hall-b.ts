import type { AssetPlan, PositionPlan } from './plans.ts';

const kinds = [
  'Agitator',
  'Blower',
  'Conveyor',
  'Dryer',
  'Élévateur',
  'Förderschnecke',
  'Granulator',
  'Hoist',
  'Kühlpumpe',
  'Mélangeur',
  'Pelletiser',
  'Rührwerk',
  'Séparateur',
  'Vacuum pump',
];

/** How many of them somebody has fitted with a sensor, or at least prepared for one. */
export const monitoredCount = 70;

/** Many machines of the same few kinds. */
export function createHallB(count: number): AssetPlan[] {
  return Array.from({ length: count }, (_, index) => ({
    id: getMachineId(index),
    name: `${kinds[index % kinds.length]} ${Math.floor(index / kinds.length) + 1}`,
    positions: index < monitoredCount ? [createPosition(index)] : [],
  }));
}

export function getMachineId(index: number): string {
  return `m${String(index + 1).padStart(4, '0')}`;
}

function createPosition(index: number): PositionPlan {
  const sensor = index % 10 === 9 ? 'none' : undefined;
  return { id: 'de', name: 'Drive end', type: 'MOTOR', class: 'CLASS2', sensor };
}
