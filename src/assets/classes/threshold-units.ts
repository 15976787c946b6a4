import type { LengthUnit } from '../../core/domain/units.ts';

/** The same in every language. */
export const ThresholdUnitTexts: Record<LengthUnit, string> = { mm: 'mm/s', inch: 'inch/s' };
