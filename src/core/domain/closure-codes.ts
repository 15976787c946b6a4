import type { TranslationKey } from '../../i18n/keys.ts';

/** What a user can say of a resolved issue, in the order offered. */
export const ClosureCodeLists = {
  failure_mode: [
    'NO_ISSUE',
    'BLOCKAGE',
    'CAVITATION',
    'CORROSION',
    'DEPOSIT',
    'IMBALANCE',
    'LUBRICATION',
    'MISALIGNMENT',
    'OTHER',
    'RESONANCE',
    'ROTATING_LOOSENESS',
    'STRUCTURAL_LOOSENESS',
    'TRANSMITTED_FAULT',
    'UNDETERMINED',
  ],
  failure_cause: [
    'ADMINISTRATION',
    'DESIGN',
    'FABRICATION',
    'MAINTENANCE',
    'OPERATION',
    'OTHER',
    'QUALITY',
    'UNDETERMINED',
    'WEAR',
  ],
  action_taken: [
    'ADJUST',
    'CLEAN',
    'LUBRICATE',
    'MODIFY',
    'NO_ACTION',
    'OTHER',
    'OVERHAUL',
    'REPLACE',
  ],
} as const;
type ListName = keyof typeof ClosureCodeLists;
type Code<List extends ListName> = (typeof ClosureCodeLists)[List][number];

/** After one of these actions the health models of the position start anew. */
export const ModelResetActions: readonly Code<'action_taken'>[] = ['MODIFY', 'OVERHAUL', 'REPLACE'];

export interface ClosureCodeOption {
  value: string;
  label: string;
  /** Set apart from the codes below it. */
  border: boolean;
}

type Translate = (key: TranslationKey) => string;

export const failureModeOptions = createOptionsOf('failure_mode');
export const failureCauseOptions = createOptionsOf('failure_cause');
export const actionTakenOptions = createOptionsOf('action_taken');

function createOptionsOf<List extends ListName>(list: List) {
  return (codes: readonly Code<List>[], translate: Translate): ClosureCodeOption[] =>
    codes.map((code) => ({
      value: code,
      label: translate(`asset.state.closure_codes.${list}.${code.toLowerCase()}` as TranslationKey),
      border: code === 'NO_ISSUE',
    }));
}
