/*
 * Turns the format and the choice of clock into a mask and leaves the typing to the masked input.
 * The mask is set after the caller's props, so they cannot replace it.
 */
import clsx from 'clsx';
import { useMemo } from 'react';
import { MaskedInput, type MaskedInputProps } from '../dates/MaskedInput.tsx';
import type { MaskDefinition } from '../dates/mask-format.ts';
import type { TimeInputProps } from './TimeInput.tsx';
import styles from './time-input.module.css';

interface TimeInputCoreProps
  extends Omit<MaskedInputProps, 'mask' | 'autofix' | 'disableAutocompleteOnBlur'>,
    Pick<TimeInputProps, 'format' | 'use24Hour'> {}

export function TimeInputCore({
  format = 'hh:mm:ss',
  use24Hour = true,
  ...props
}: TimeInputCoreProps) {
  // Keeps the same mask object between renders until the format or the clock changes.
  const mask = useMemo(() => timeMask(format, use24Hour), [format, use24Hour]);
  return (
    <MaskedInput
      {...props}
      className={clsx(props.className, styles.root)}
      mask={mask}
      disableBrowserAutocorrect
      __inheritFormFieldProps
    />
  );
}

/**
 * Only the number of parts in the format counts, not their letters: "hh:mm" splits into two, so
 * the hour and one sixtieth segment remain.
 */
function timeMask(format: string, use24Hour: boolean): MaskDefinition {
  const hour = use24Hour ? { min: 0, max: 23, length: 2 } : { min: 1, max: 12, length: 2 };
  const sixtieth = { min: 0, max: 59, length: 2 };
  return {
    separator: ':',
    inputSeparators: [],
    segments: [hour, sixtieth, sixtieth].slice(0, format.split(':').length),
  };
}
