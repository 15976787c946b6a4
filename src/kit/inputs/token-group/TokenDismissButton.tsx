/*
 * A button with nothing but a close icon in it, so `dismissLabel` has to give it its name.
 */
import type { Ref } from 'react';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import styles from './token.module.css';

interface TokenDismissButtonProps {
  disabled?: boolean;
  dismissLabel?: string;
  onDismiss: () => void;
  ref?: Ref<HTMLButtonElement>;
}

export function TokenDismissButton(props: TokenDismissButtonProps) {
  const { disabled, dismissLabel, onDismiss, ref } = props;
  // `type="button"` keeps a press from submitting a surrounding form, and the arrow function keeps
  // the click event from `onDismiss`.
  return (
    <button
      ref={ref}
      type="button"
      className={styles['dismiss-button']}
      disabled={disabled}
      aria-label={dismissLabel}
      onClick={() => onDismiss()}
    >
      <IconCore name="close" />
    </button>
  );
}
