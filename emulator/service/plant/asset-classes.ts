/*
 * Finds asset classes by name or id, tells their vibration thresholds and creates the custom
 * classes of a plant. Custom classes live in the map that callers pass in, while ISO classes are
 * never in it and have fixed ids from the domain code. Lookups by name and for thresholds try the
 * custom classes first and fall back to the ISO ones. Thresholds leave here in m/s, whichever kind
 * they come from.
 */
import type { AssetClass } from '../../../src/core/domain/asset-classes.ts';
import type { IsoClass } from '../../../src/core/domain/assets.ts';
import {
  IsoClassAssetClassIds,
  IsoClasses,
  IsoClassLimitsByUnit,
  isStandardIsoClass,
} from '../../../src/core/domain/iso-classes.ts';
import { toUuid } from './noise.ts';
import { day } from './recording.ts';

/**
 * Undefined for the id of a custom class. ISO classes without an id of their own can't match
 * either, as their id is undefined and the one sought is a string.
 */
export function findIsoClass(assetClassId: string): IsoClass | undefined {
  return IsoClasses.find((isoClass) => getIsoClassId(isoClass) === assetClassId);
}

/**
 * The check comes first because only standard classes have an entry in the table of ids.
 */
function getIsoClassId(name: string): string | undefined {
  return isStandardIsoClass(name) ? IsoClassAssetClassIds[name] : undefined;
}

/** By the name of an ISO class or of a custom one. */
export function findAssetClassId(
  assetClasses: ReadonlyMap<string, AssetClass>,
  name: string,
): string | undefined {
  // A custom class that bears the name of an ISO class hides it. If several share a name, the
  // first in the map counts.
  const custom = [...assetClasses.values()].find(({ AssetClassName }) => AssetClassName === name);
  return custom?.AssetClassId ?? getIsoClassId(name);
}

/** In m/s. Positions without thresholds vibrate like those of class III. */
export function getThresholds(
  assetClasses: ReadonlyMap<string, AssetClass>,
  assetClassId = '',
): { warning: number; alarm: number } {
  // Custom thresholds are stored in m/s already and must not be divided like the ISO limits below.
  const own = assetClasses.get(assetClassId)?.AssetClassThresholds;
  if (own) return { warning: own.WarningThreshold, alarm: own.AlarmThreshold };
  // The ISO limits are in mm/s. An id that belongs to no class uses the entry for UNKNOWN; where a
  // limit is absent, 4.5 and 11.2 mm/s become 0.0045 and 0.0112 m/s.
  const limits = IsoClassLimitsByUnit.mm[findIsoClass(assetClassId) ?? 'UNKNOWN'];
  const { warningThreshold = 4.5, alarmThreshold = 11.2 } = limits;
  return { warning: warningThreshold / 1000, alarm: alarmThreshold / 1000 };
}

/** Thresholds in m/s, as people entered them in mm/s or in inch/s. */
const customClasses: [name: string, warning: number, alarm: number, description: string][] = [
  ['Cooling pumps', 0.0045, 0.0112, 'Centrifugal pumps of the cooling circuit'],
  ['Imported machines', 0.0033274, 0.0066548, 'Thresholds from the maker, in inch/s'],
  ['Fans <15 kW', 0.0028, 0.0071, 'Small fans on light frames'],
  ['Laboratory rig', 0.0009, 0.0018, 'Test rigs on damped tables'],
  ['Spare class', 0.003, 0.006, 'Not used yet'],
  ['Fans >15 kW', 0.0045, 0.0112, 'Large fans on concrete'],
  ['Belt conveyors', 0.0035, 0.0071, 'Drive drums and return drums'],
  ['Screw conveyors', 0.0045, 0.009, 'Drive side of screw conveyors'],
  ['Rotary blowers', 0.0071, 0.014, 'Lobe blowers of the pneumatic transport'],
  ['Screw compressors', 0.006, 0.012, 'Compressed air supply'],
  ['Piston compressors', 0.0112, 0.02, 'Machines with a strong stroke'],
  ['Vacuum pumps', 0.0028, 0.0056, 'Packaging lines'],
  ['Spindles', 0.0011, 0.0025, 'Machining centres'],
  ['Bevel gearboxes', 0.0045, 0.0095, 'Right-angle drives'],
  ['Planetary gearboxes', 0.004, 0.0085, 'Slow drives with a high torque'],
  ['Agitators', 0.0035, 0.008, 'Vertical drives on vessels'],
  ['Crushers', 0.015, 0.03, 'Coarse machines with constant shocks'],
  ['Sieves', 0.02, 0.04, 'Machines that shake on purpose'],
  ['Centrifuges', 0.0028, 0.0045, 'Fast rotors with little play'],
  ['Generators', 0.0028, 0.0071, 'Emergency power'],
  ['Paper rolls', 0.0018, 0.0035, 'Press section and dryer section'],
  ['Cooling towers', 0.0056, 0.0112, 'Slow fans on high frames'],
  ['Hydraulic units', 0.0035, 0.0071, 'Pumps on tanks'],
  ['Robots', 0.0022, 0.0045, 'Joints under changing loads'],
  ['Lifts', 0.0045, 0.009, 'Hoisting machines'],
];

/**
 * Takes the first classes of the table, or all 25 if the count is larger. The second one shows a
 * converted value: 0.0033274 m/s is 0.131 inch/s.
 */
export function createAssetClasses(count: number, now: number): Map<string, AssetClass> {
  return new Map(
    customClasses.slice(0, count).map(([name, warning, alarm, description], index) => {
      // The id follows from the name, so names in the table must differ, or the later class would
      // replace the earlier in the map. The times of the last update are spread out by index: 1
      // day ago for the first class, 10 for the second, 19 for the third.
      const id = toUuid(name);
      return [
        id,
        {
          AssetClassId: id,
          AssetClassName: name,
          AssetClassDescription: description,
          AssetClassThresholds: { WarningThreshold: warning, AlarmThreshold: alarm },
          ThresholdsLastUpdatedTimestamp: now - (index * 9 + 1) * day,
        },
      ];
    }),
  );
}
