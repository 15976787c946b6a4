/*
 * Builds a switch from a native checkbox and a styled handle, both placed by the shared checkable
 * control. A press travels from that control to `onChange` with the opposite of `checked`, and
 * nothing is stored here. Focus and blur are reported by the native input itself.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useFocusForwarding } from '../../foundation/base/refs.ts';
import { CheckableControl } from '../checkable-control/CheckableControl.tsx';
import type { ToggleProps } from './Toggle.tsx';
import styles from './toggle.module.css';

export function ToggleCore({
  __internalRootRef,
  ref,
  checked = false,
  disabled = false,
  name,
  controlId,
  children,
  description,
  ariaLabel,
  ariaControls,
  onChange,
  onFocus,
  onBlur,
  ...props
}: ToggleProps & InternalProps) {
  // The focus forwarding, the checkable control and the native input share this ref, so all three
  // deal with the same element.
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  // These two come from the field context, which may have its own say in them, while `ariaLabel`
  // and `ariaControls` pass through as given.
  const { ariaLabelledby, ariaDescribedby } = useFieldContextProps(props);
  // Class names add up: a handle that is checked and disabled gets `toggle-handle`,
  // `toggle-handle-checked` and `toggle-handle-disabled`.
  const stateOf = (part: 'control' | 'handle') =>
    clsx(
      styles[`toggle-${part}`],
      checked && styles[`toggle-${part}-checked`],
      disabled && styles[`toggle-${part}-disabled`],
    );
  // The new state is worked out from the prop, so two presses before the owner answers ask for the
  // same value.
  return (
    <CheckableControl
      {...pickRootAttributes(props)}
      {...{ controlId, checked, disabled, description }}
      {...{ ariaLabel, ariaLabelledby, ariaDescribedby, ariaControls }}
      ref={__internalRootRef}
      controlRef={input}
      className={clsx(styles.root, props.className)}
      controlClassName={stateOf('control')}
      outlineClassName={styles.outline}
      label={children}
      descriptionBottomPadding
      styledControl={<span className={stateOf('handle')} />}
      nativeControl={(attributes) => (
        <input
          {...attributes}
          ref={input}
          type="checkbox"
          name={name}
          onFocus={() => emitEvent(onFocus)}
          onBlur={() => emitEvent(onBlur)}
        />
      )}
      onClick={() => emitEvent(onChange, { checked: !checked })}
    />
  );
}
