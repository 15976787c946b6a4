/*
 * Draws one choice as a native radio input together with an SVG mark, both handed to
 * `CheckableControl`, which also gets the label and description. The button keeps no state of its
 * own: a click on an unchecked one emits `onChange` with its value, and the mark changes once the
 * owner passes a new `checked`.
 */
import clsx from 'clsx';
import { type ReactNode, type Ref, useRef } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { CheckableControl } from '../checkable-control/CheckableControl.tsx';
import styles from './radio-button.module.css';

interface RadioButtonProps {
  /** Buttons of one name are one choice. */
  name?: string;
  /**
   * Goes to the native input and is also the detail of `onChange`, so the owner can compare it
   * with the value it holds.
   */
  value: string;
  checked?: boolean;
  disabled?: boolean;
  label?: ReactNode;
  description?: ReactNode;
  controlId?: string;
  /** Chosen by a press or by the arrow keys; not when it already was. */
  onChange?: ComponentEventHandler<{ value: string }>;
  /** The native input. */
  ref?: Ref<HTMLInputElement>;
}

/** One of several choices. */
export function RadioButton({
  ref,
  name,
  value,
  checked = false,
  disabled,
  description,
  onChange,
  ...props
}: RadioButtonProps) {
  const input = useRef<HTMLInputElement>(null);
  // The input has two users: the caller's `ref` and `CheckableControl`, which gets `input` as its
  // `controlRef`. One combined ref fills both.
  const inputRef = combineRefs(ref, input);
  return (
    <CheckableControl
      {...props}
      {...{ checked, disabled, description }}
      controlRef={input}
      className={clsx(styles.radio, description && styles['radio--has-description'])}
      controlClassName={styles['radio-control']}
      outlineClassName={styles.outline}
      styledControl={<RadioMark {...{ checked, disabled }} />}
      nativeControl={(attributes) => (
        <input {...attributes} {...{ name, value }} ref={inputRef} type="radio" />
      )}
      onClick={() => checked || emitEvent(onChange, { value })}
    />
  );
}

/**
 * The second circle is painted over the first. Its stroke, 30 wide on a radius of 35, covers the
 * band from 20 to 50.
 */
function RadioMark({ checked, disabled }: { checked: boolean; disabled: boolean | undefined }) {
  // Both pairs end exactly at the edge of the 100 by 100 view box, 50 from the centre: 44 + 12 / 2
  // and 46 + 8 / 2. Change one number without the other and the ring is cut off or shrinks.
  const border = isVisualRefreshTheme() ? { strokeWidth: 12, r: 44 } : { strokeWidth: 8, r: 46 };
  const disabledClass = disabled && styles['styled-circle-disabled'];
  return (
    <svg viewBox="0 0 100 100" focusable="false" aria-hidden="true">
      <circle
        {...border}
        cx={50}
        cy={50}
        className={clsx(styles['styled-circle-border'], disabledClass)}
      />
      <circle
        cx={50}
        cy={50}
        r={35}
        strokeWidth={30}
        className={clsx(
          styles['styled-circle-fill'],
          disabledClass,
          checked && styles['styled-circle-checked'],
        )}
      />
    </svg>
  );
}
