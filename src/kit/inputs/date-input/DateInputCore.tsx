/*
 * Draws a masked field for a date that the owner writes with dashes and the user sees with
 * slashes: 2024-05 goes in as 2024/05, and changes come back with dashes. The fixed settings
 * follow the spread props, so a caller cannot override them.
 */
import clsx from 'clsx';
import { emitEvent } from '../../foundation/base/events.ts';
import { daysInMonth } from '../dates/calendar-days.ts';
import { parseIsoDate } from '../dates/iso-dates.ts';
import { MaskedInput, type MaskedInputProps } from '../dates/MaskedInput.tsx';
import type { MaskDefinition } from '../dates/mask-format.ts';
import styles from './date-input.module.css';

const DateMaskDefinition: MaskDefinition = {
  separator: '/',
  inputSeparators: ['-', '.', ' '],
  segments: [
    { min: 0, max: 9999, default: 2000, length: 4 },
    { min: 1, max: 12, length: 2 },
    { min: 1, max: lastDayOfMonth, length: 2 },
  ],
};

export function DateInputCore({
  value,
  onChange,
  ...props
}: Omit<MaskedInputProps, 'mask' | 'autofix' | 'disableAutocompleteOnBlur'>) {
  return (
    <MaskedInput
      {...props}
      className={clsx(props.className, styles.root)}
      value={toSlashDateString(value ?? '')}
      onChange={(event) => emitEvent(onChange, { value: toDashDateString(event.detail.value) })}
      mask={DateMaskDefinition}
      autofix
      autoComplete={false}
      disableBrowserAutocorrect
      __inheritFormFieldProps
    />
  );
}

/**
 * The limit follows the year and month already typed: 2023/02/3 is cut to 2023/02, which gives 28,
 * while 2024/02 gives 29.
 */
function lastDayOfMonth(text: string): number {
  return daysInMonth(parseIsoDate(toDashDateString(text.slice(0, 7))));
}

function toSlashDateString(text: string): string {
  return text.replaceAll('-', '/');
}

function toDashDateString(text: string): string {
  return text.replaceAll('/', '-');
}
