import type { TranslationKey } from '../../i18n/keys.ts';
import type { ComponentType } from './assets.ts';

/** What an asset can be, in the order offered. */
export const ComponentTypes: readonly ComponentType[] = [
  'BEARING',
  'COMPRESSOR',
  'FAN',
  'GEARBOX',
  'MOTOR',
  'PUMP',
  'OTHER',
];

/** Positions once had the type "position", which has no text of its own. */
export function componentTypeLabelKey(type?: string): TranslationKey {
  const name = type && type !== 'position' ? type.toLowerCase() : 'other';
  return `asset.component_types.${name}` as TranslationKey;
}
