/*
 * Draws the switch between relative and absolute ranges. It holds no state: the owner passes the
 * current mode and hears of another one through onChange.
 */
import { SegmentedControlCore } from '../segmented-control/SegmentedControlCore.tsx';
import styles from './date-range-picker.module.css';
import type { DateRangePickerTexts } from './range-texts.ts';

/**
 * Both members serve as option ids below, which is what makes the cast of the selected id hold.
 */
export type RangeMode = 'relative' | 'absolute';

interface RangeModeSwitchProps {
  i18nStrings: DateRangePickerTexts;
  mode: RangeMode;
  onChange: (mode: RangeMode) => void;
}

export function RangeModeSwitch({ i18nStrings: texts, mode, onChange }: RangeModeSwitchProps) {
  return (
    <SegmentedControlCore
      className={styles['mode-switch']}
      selectedId={mode}
      label={texts.modeSelectionLabel}
      options={[
        { id: 'relative', text: texts.relativeModeTitle },
        { id: 'absolute', text: texts.absoluteModeTitle },
      ]}
      onChange={(event) => onChange(event.detail.selectedId as RangeMode)}
    />
  );
}
