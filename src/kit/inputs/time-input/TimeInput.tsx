import { usePublicComponent } from '../../foundation/base/public-component.ts';
import type { TextFieldProps } from '../text-field.ts';
import { TimeInputCore } from './TimeInputCore.tsx';

export type TimeFormat = 'hh:mm:ss' | 'hh:mm' | 'hh';

export interface TimeInputProps extends Omit<TextFieldProps, 'disableBrowserAutocorrect'> {
  /** A time in the field's format, or as much of it as has been typed. */
  value?: string;
  format?: TimeFormat;
  /** False: the hours go from 1 to 12. */
  use24Hour?: boolean;
}

/** A field for a time of day. */
export function TimeInput({
  format = 'hh:mm:ss',
  use24Hour = true,
  autoComplete = true,
  ...props
}: TimeInputProps) {
  const base = usePublicComponent('TimeInput');
  return <TimeInputCore {...{ format, use24Hour, autoComplete }} {...props} {...base} />;
}
