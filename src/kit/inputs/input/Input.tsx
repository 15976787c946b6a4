import { type HTMLAttributes, useRef } from 'react';
import { usePublicComponent } from '../../foundation/base/public-component.ts';
import { useFocusForwarding } from '../../foundation/base/refs.ts';
import type { TextFieldProps } from '../text-field.ts';
import { InputCore } from './InputCore.tsx';

export interface InputProps extends TextFieldProps {
  /** A search field has a button that clears it. */
  type?: 'text' | 'search' | 'number' | 'password' | 'email' | 'tel' | 'url';
  step?: number | string;
  /** Which keys a phone offers. */
  inputMode?: HTMLAttributes<HTMLInputElement>['inputMode'];
  clearAriaLabel?: string;
}

/** A field for one line of text. */
export function Input({ ref, ...props }: InputProps) {
  const base = usePublicComponent('Input');
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  return <InputCore {...props} {...base} ref={input} __inheritFormFieldProps />;
}
