/*
 * Shows one chosen thing as a named group: its content, a dismiss button if it can be dismissed,
 * and an error below the box. It removes nothing itself; the button calls `onDismiss`, and the
 * owner of the token does the rest.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
} from '../../foundation/base/public-component.ts';
import { FormFieldError } from '../form-field/FormFieldError.tsx';
import { TokenDismissButton } from './TokenDismissButton.tsx';
import styles from './token.module.css';

interface TokenBoxProps extends BaseComponentProps {
  ariaLabel?: string;
  disabled?: boolean;
  dismissLabel?: string;
  /**
   * Without it there is no button at all, whereas `disabled` keeps the button and blocks it.
   */
  onDismiss?: () => void;
  /** Stands below the box. */
  errorText?: ReactNode;
  errorIconAriaLabel?: string;
  children?: ReactNode;
}

/** One thing that was chosen. */
export function TokenBox({
  ariaLabel,
  disabled = false,
  dismissLabel,
  onDismiss,
  errorText,
  errorIconAriaLabel,
  children,
  ...props
}: TokenBoxProps) {
  // Ties the error to the group as its description. The group refers to it only while there is an
  // error text, so the reference never points at a missing element.
  const errorId = useGeneratedId('error');
  // `aria-disabled` does more than inform: the token list looks for the value "true" inside its
  // items to pass over disabled tokens when it moves the focus.
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset groups controls, not a thing with its button
    <div
      {...pickRootAttributes(props)}
      className={clsx(styles.token, props.className)}
      role="group"
      aria-label={ariaLabel}
      aria-disabled={disabled}
      aria-describedby={errorText ? errorId : undefined}
    >
      <div
        className={clsx(
          styles['token-box'],
          disabled && styles['token-box-disabled'],
          errorText && styles['token-box-error'],
        )}
      >
        {children}
        {onDismiss && <TokenDismissButton {...{ disabled, dismissLabel, onDismiss }} />}
      </div>
      {errorText && (
        <FormFieldError id={errorId} errorIconAriaLabel={errorIconAriaLabel}>
          {errorText}
        </FormFieldError>
      )}
    </div>
  );
}
