import type { ChangeEvent, KeyboardEvent, Ref } from 'react';
import {
  type ComponentEventHandler,
  emitEvent,
  emitKeyboardEvent,
  type KeyDetail,
} from '../foundation/base/events.ts';
import type { FieldAttributes } from '../foundation/base/field-context.ts';
import type { BaseComponentProps } from '../foundation/base/public-component.ts';
import type { FocusHandle } from '../foundation/base/refs.ts';

/** What the field for one line of text and the one for many have in common. */
export interface TextFieldProps extends BaseComponentProps, FieldAttributes {
  /** The text shown. It changes only when the owner answers `onChange` with the new one. */
  value?: string | null;
  name?: string;
  placeholder?: string;
  autoFocus?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  /** The browser's own suggestions: on, off, or what they are to be about, such as "username". */
  autoComplete?: boolean | string;
  disableBrowserAutocorrect?: boolean;
  spellcheck?: boolean;
  ariaLabel?: string;
  ariaRequired?: boolean;
  onChange?: ComponentEventHandler<{ value: string }>;
  onKeyDown?: ComponentEventHandler<KeyDetail>;
  onKeyUp?: ComponentEventHandler<KeyDetail>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
  ref?: Ref<FocusHandle>;
}

/** The attributes of the native element that the text is typed in. */
export function textFieldAttributes(props: TextFieldProps, field: FieldAttributes) {
  const { onChange, onKeyDown, onKeyUp, onFocus, onBlur } = props;
  return {
    id: field.controlId,
    name: props.name,
    placeholder: props.placeholder,
    autoFocus: props.autoFocus,
    disabled: props.disabled,
    readOnly: props.readOnly,
    value: props.value ?? '',
    autoComplete: formatAutoComplete(props.autoComplete ?? true),
    spellCheck: props.spellcheck,
    ...(props.disableBrowserAutocorrect && { autoCorrect: 'off', autoCapitalize: 'off' }),
    'aria-label': props.ariaLabel,
    'aria-labelledby': field.ariaLabelledby,
    'aria-describedby': field.ariaDescribedby,
    'aria-required': props.ariaRequired || undefined,
    'aria-invalid': field.invalid || undefined,
    onChange: (event: ChangeEvent<{ value: string }>) =>
      emitEvent(onChange, { value: event.target.value }),
    onKeyDown: (press: KeyboardEvent) => emitKeyboardEvent(onKeyDown, press),
    onKeyUp: (press: KeyboardEvent) => emitKeyboardEvent(onKeyUp, press),
    onFocus: () => emitEvent(onFocus),
    onBlur: () => emitEvent(onBlur),
  };
}

function formatAutoComplete(setting: boolean | string | undefined): string {
  return setting === true ? 'on' : setting || 'off';
}
