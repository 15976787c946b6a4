import { usePublicComponent } from '../../foundation/base/public-component.ts';
import type { TextFieldProps } from '../text-field.ts';
import { DateInputCore } from './DateInputCore.tsx';

export interface DateInputProps
  extends Omit<TextFieldProps, 'autoComplete' | 'disableBrowserAutocorrect' | 'spellcheck'> {
  /** YYYY-MM-DD, or as much of it as has been typed. */
  value?: string;
}

/** A field for a date, typed as YYYY/MM/DD. */
export function DateInput(props: DateInputProps) {
  const base = usePublicComponent('DateInput');
  return <DateInputCore {...props} {...base} />;
}
