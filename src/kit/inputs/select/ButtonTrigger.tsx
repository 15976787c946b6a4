/*
 * Draws a button that looks like a field and announces that it opens something. It holds no state:
 * the owner says through props whether the popup is open, and key, mouse and focus events go back
 * up to it as the kit's own events. The owner's content comes first, then the caret.
 */
import clsx from 'clsx';
import type { ReactNode, Ref } from 'react';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitKeyboardEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import fieldBox from '../field-box.module.css';
import styles from './button-trigger.module.css';

export interface ButtonTriggerProps extends BaseComponentProps {
  children?: ReactNode;
  /** What it opens is open. */
  pressed?: boolean;
  /**
   * Drops both the caret icon and the class that goes with it.
   */
  hideCaret?: boolean;
  disabled?: boolean;
  /**
   * Disables the native button just as `disabled` does, so it can't be focused or pressed either.
   * The styling differs, and the caret keeps its normal look.
   */
  readOnly?: boolean;
  invalid?: boolean;
  inlineTokens?: boolean;
  /** As high as the filter token around it. */
  inFilteringToken?: boolean;
  /**
   * Announced as the kind of popup, so it must agree with the role of what opens.
   */
  ariaHasPopup?: 'listbox' | 'dialog';
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  autoFocus?: boolean;
  onKeyDown?: ComponentEventHandler<KeyDetail>;
  onKeyUp?: ComponentEventHandler<KeyDetail>;
  /** With the main button. */
  onMouseDown?: ComponentEventHandler<object>;
  onClick?: ComponentEventHandler<object>;
  onFocus?: ComponentEventHandler<object>;
  /**
   * `relatedTarget` is the element that gets the focus next, or null if there is none, so an owner
   * can tell a move into its own popup from leaving the field.
   */
  onBlur?: ComponentEventHandler<{ relatedTarget: EventTarget | null }>;
  ref?: Ref<HTMLButtonElement>;
}

/** Looks like a field and opens something to choose its value from. */
export function ButtonTrigger({
  children,
  pressed = false,
  hideCaret = false,
  disabled = false,
  readOnly = false,
  invalid = false,
  inlineTokens = false,
  inFilteringToken = false,
  ariaHasPopup = 'listbox',
  ariaLabel,
  ariaLabelledby,
  ariaDescribedby,
  ariaControls,
  autoFocus,
  onKeyDown,
  onKeyUp,
  onMouseDown,
  onClick,
  onFocus,
  onBlur,
  ref,
  ...props
}: ButtonTriggerProps) {
  // Presses of any mouse button but the main one, number 0, stop here, so a right click doesn't
  // reach `onMouseDown`. The handlers stand after the spread root attributes and therefore win
  // over them. `aria-invalid` is left out altogether while the value is valid.
  return (
    <button
      {...pickRootAttributes(props)}
      ref={ref}
      type="button"
      className={clsx(
        props.className,
        fieldBox['field-box'],
        styles['button-trigger'],
        pressed && styles.pressed,
        disabled && styles.disabled,
        invalid && styles.invalid,
        !hideCaret && styles['has-caret'],
        readOnly && styles['read-only'],
        inFilteringToken && styles['in-filtering-token'],
        inlineTokens && styles['inline-tokens'],
      )}
      disabled={disabled || readOnly}
      // biome-ignore lint/a11y/noAutofocus: the owner asks for it
      autoFocus={autoFocus}
      aria-expanded={pressed}
      aria-haspopup={ariaHasPopup}
      aria-label={ariaLabel}
      aria-labelledby={ariaLabelledby}
      aria-describedby={ariaDescribedby}
      aria-controls={ariaControls}
      aria-invalid={invalid || undefined}
      onKeyDown={(press) => emitKeyboardEvent(onKeyDown, press)}
      onKeyUp={(press) => emitKeyboardEvent(onKeyUp, press)}
      onMouseDown={(event) => event.button === 0 && emitCancelableEvent(onMouseDown, {}, event)}
      onClick={(event) => emitCancelableEvent(onClick, {}, event)}
      onFocus={(event) => emitCancelableEvent(onFocus, {}, event)}
      onBlur={(event) => emitCancelableEvent(onBlur, { relatedTarget: event.relatedTarget }, event)}
    >
      {children}
      {!hideCaret && (
        <span className={styles.arrow}>
          <IconCore name="caret-down-filled" variant={disabled ? 'disabled' : 'normal'} />
        </span>
      )}
    </button>
  );
}
