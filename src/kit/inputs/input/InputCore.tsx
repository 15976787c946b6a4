import clsx from 'clsx';
import {
  type ChangeEvent,
  type ComponentPropsWithoutRef,
  type FocusEvent,
  type Ref,
  useRef,
} from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import type { IconProps } from '../../foundation/icon/Icon.tsx';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import type { IconName } from '../../foundation/icon/IconSvgTable.tsx';
import { useDebouncedCallback } from '../debounced-callback.ts';
import fieldBox from '../field-box.module.css';
import { textFieldAttributes } from '../text-field.ts';
import type { InputProps } from './Input.tsx';
import styles from './input.module.css';

export interface InputCoreProps extends Omit<InputProps, 'type' | 'ref'>, InternalProps {
  /** "visualSearch" looks like a search field and is an ordinary text field to the browser. */
  type?: InputProps['type'] | 'visualSearch';
  /** The native input: its `focus` and `select`. */
  ref?: Ref<HTMLInputElement>;
  __leftIcon?: IconName;
  __leftIconVariant?: IconProps['variant'];
  __onLeftIconClick?: () => void;
  __rightIcon?: IconName;
  __onRightIconClick?: () => void;
  /** Square corners, for a field that fills a box. */
  __noBorderRadius?: boolean;
  /** The new text, once the typing has paused. */
  __onDelayedInput?: ComponentEventHandler<{ value: string }>;
  /** The blur event with the element that takes the focus. */
  __onBlurWithDetail?: ComponentEventHandler<{ relatedTarget: Element | null }>;
  /** These win over every other attribute of the native input. */
  __nativeAttributes?: ComponentPropsWithoutRef<'input'> & {
    [attribute: `data-${string}`]: unknown;
  };
  /** Takes name, description, id and validity from the field around. */
  __inheritFormFieldProps?: boolean;
}

export function InputCore({
  __internalRootRef,
  ref,
  type = 'text',
  step,
  inputMode,
  clearAriaLabel,
  __leftIcon,
  __leftIconVariant = 'subtle',
  __onLeftIconClick,
  __rightIcon,
  __onRightIconClick,
  __noBorderRadius,
  __onDelayedInput,
  __onBlurWithDetail,
  __nativeAttributes,
  __inheritFormFieldProps,
  ...props
}: InputCoreProps) {
  const input = useRef<HTMLInputElement>(null);
  const strings = useComponentStrings('input');
  const inheritedField = useFieldContextProps(props);
  const field = __inheritFormFieldProps ? inheritedField : props;
  const emitDelayedInput = useDebouncedCallback((value: string) =>
    emitEvent(__onDelayedInput, { value }),
  );

  const { disabled, readOnly, onChange, ariaLabel } = props;
  const change = (value: string) => {
    emitEvent(onChange, { value });
    emitDelayedInput(value);
  };
  const clear = () => {
    input.current?.focus();
    change('');
  };

  const isSearch = type === 'search' || type === 'visualSearch';
  const isClearable = isSearch && !disabled && !readOnly && Boolean(props.value);
  const leftIcon = __leftIcon ?? (isSearch ? 'search' : undefined);
  const rightIcon = __rightIcon ?? (isClearable ? 'close' : undefined);
  const textAttributes = textFieldAttributes(props, field);
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles['input-container'])}
    >
      {leftIcon && (
        // biome-ignore lint/a11y: a short cut for the mouse; the keys go to the input
        <span
          className={clsx(styles['input-icon-left'], __onLeftIconClick && styles.clickable)}
          onClick={__onLeftIconClick}
        >
          <IconCore
            name={leftIcon}
            variant={disabled || readOnly ? 'disabled' : __leftIconVariant}
          />
        </span>
      )}
      <input
        {...textAttributes}
        ref={combineRefs(ref, input)}
        type={type === 'visualSearch' ? 'text' : type}
        step={step}
        inputMode={inputMode}
        className={clsx(
          fieldBox['field-box'],
          styles.input,
          isSearch && styles['input-type-search'],
          leftIcon && styles['input-has-icon-left'],
          rightIcon && styles['input-has-icon-right'],
          __noBorderRadius && styles['input-has-no-border-radius'],
          readOnly && styles['input-readonly'],
          field.invalid && styles['input-invalid'],
        )}
        // A name of its own takes the place of the field's label.
        aria-labelledby={ariaLabel ? props.ariaLabelledby : field.ariaLabelledby}
        onChange={(event: ChangeEvent<HTMLInputElement>) => onChange && change(event.target.value)}
        onBlur={(event: FocusEvent) => {
          textAttributes.onBlur();
          emitEvent(__onBlurWithDetail, { relatedTarget: event.relatedTarget });
        }}
        // Turning the wheel over a number would change it.
        onWheel={type === 'number' ? (event) => event.currentTarget.blur() : undefined}
        {...__nativeAttributes}
      />
      {rightIcon && (
        <span className={styles['input-icon-right']}>
          <ButtonCore
            className={styles['input-button-right']}
            variant="inline-icon"
            formAction="none"
            iconName={rightIcon}
            ariaLabel={strings('clearAriaLabel', clearAriaLabel)}
            disabled={disabled}
            onClick={__onRightIconClick ?? (isClearable ? clear : undefined)}
          />
        </span>
      )}
    </div>
  );
}
