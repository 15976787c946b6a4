/*
 * Builds a check box from a CheckableControl that is given both a drawn icon and a native input.
 * The state comes from the owner through props and is not stored here: a press only reports the
 * state it asks for. One ref to the native input is shared by focus forwarding, the control and
 * the code that keeps its indeterminate state.
 */
import clsx from 'clsx';
import { useLayoutEffect, useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useFocusForwarding } from '../../foundation/base/refs.ts';
import { CheckableControl } from '../checkable-control/CheckableControl.tsx';
import type { CheckboxProps } from './Checkbox.tsx';
import { CheckboxIcon } from './CheckboxIcon.tsx';
import styles from './checkbox.module.css';

interface CheckboxCoreProps extends CheckboxProps, InternalProps {
  tabIndex?: number;
  /** Draws the focus ring though the focus is elsewhere. */
  showOutline?: boolean;
}

export function CheckboxCore({
  __internalRootRef,
  ref,
  checked = false,
  indeterminate = false,
  disabled,
  name,
  controlId,
  children,
  description,
  ariaLabel,
  ariaControls,
  ariaRequired,
  tabIndex,
  showOutline,
  onChange,
  onFocus,
  onBlur,
  ...props
}: CheckboxCoreProps) {
  const input = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, input);
  // `ariaLabelledby` and `ariaDescribedby` are left out of the destructuring above, so that they
  // reach this hook within `props`.
  const { ariaLabelledby, ariaDescribedby } = useFieldContextProps(props);
  // Markup has no word for it.
  useLayoutEffect(() => {
    // There is no dependency list, so this is written after each render and before the paint, also
    // when `indeterminate` itself has not changed.
    if (input.current) input.current.indeterminate = indeterminate;
  });
  // The change is emitted from the control's `onClick`, not from the input's `onChange`. An
  // indeterminate box asks for true whatever `checked` says; otherwise the press asks for the
  // opposite, so checked alone gives false.
  return (
    <CheckableControl
      {...pickRootAttributes(props)}
      {...{ controlId, checked, disabled, showOutline, description }}
      {...{ ariaLabel, ariaLabelledby, ariaDescribedby, ariaControls }}
      ref={__internalRootRef}
      controlRef={input}
      className={clsx(styles.root, props.className)}
      controlClassName={styles['checkbox-control']}
      outlineClassName={styles.outline}
      label={children}
      descriptionBottomPadding
      styledControl={<CheckboxIcon {...{ checked, indeterminate, disabled }} />}
      nativeControl={(attributes) => (
        <input
          {...attributes}
          ref={input}
          type="checkbox"
          name={name}
          aria-required={ariaRequired || undefined}
          tabIndex={tabIndex}
          // A press takes it away, also when the owner leaves all as it was.
          onChange={({ target }) => {
            // React restores a controlled `checked` by itself but not this property, and without a
            // new render the layout effect does not run.
            target.indeterminate = indeterminate;
          }}
          onFocus={() => emitEvent(onFocus)}
          onBlur={() => emitEvent(onBlur)}
        />
      )}
      onClick={() =>
        emitEvent(onChange, { checked: indeterminate || !checked, indeterminate: false })
      }
    />
  );
}
