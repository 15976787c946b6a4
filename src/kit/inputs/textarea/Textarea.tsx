/*
 * Wraps a native text area in a root span. The span takes the root attributes, the root ref and
 * the caller's class name; the text area takes the field attributes, which are built from the
 * props together with what the field context makes of them. The caller's ref goes to the focus
 * forwarding along with the inner element and is not put on the text area itself.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { pickRootAttributes, usePublicComponent } from '../../foundation/base/public-component.ts';
import { useFocusForwarding } from '../../foundation/base/refs.ts';
import fieldBox from '../field-box.module.css';
import { type TextFieldProps, textFieldAttributes } from '../text-field.ts';
import styles from './textarea.module.css';

export interface TextareaProps extends TextFieldProps {
  /** How many lines are in view: three when left out. */
  rows?: number;
  /** Wins over `spellcheck`. */
  disableBrowserSpellcheck?: boolean;
}

/** A field for several lines of text. */
export function Textarea(props: TextareaProps) {
  const { __internalRootRef } = usePublicComponent('Textarea');
  const field = useFieldContextProps(props);
  const textarea = useRef<HTMLTextAreaElement>(null);
  useFocusForwarding(props.ref, textarea);
  // The attributes after the spread win over those in it. `||` turns 0 rows into three as well as
  // a missing number, where `??` would keep the 0.
  return (
    <span
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(styles.root, props.className)}
    >
      <textarea
        {...textFieldAttributes(props, field)}
        ref={textarea}
        rows={props.rows || 3}
        spellCheck={props.disableBrowserSpellcheck ? false : props.spellcheck}
        className={clsx(
          fieldBox['field-box'],
          styles.textarea,
          props.readOnly && styles['textarea-readonly'],
          field.invalid && styles['textarea-invalid'],
        )}
      />
    </span>
  );
}
