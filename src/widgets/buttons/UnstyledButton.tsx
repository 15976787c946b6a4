import clsx from 'clsx';
import type { ComponentProps } from 'react';
import styles from './unstyled-button.module.css';

type UnstyledButtonProps = ComponentProps<'button'>;

/** Makes a whole area one button, which looks like its content. */
export function UnstyledButton({ className, ...props }: UnstyledButtonProps) {
  return <button type="button" {...props} className={clsx(styles.button, className)} />;
}

/** The same over the full width: rows, cards. */
export function UnstyledBlockButton({ className, ...props }: UnstyledButtonProps) {
  return <UnstyledButton {...props} className={clsx(styles.block, className)} />;
}

/** The same within a line of text. */
export function UnstyledInlineButton({ className, ...props }: UnstyledButtonProps) {
  return <UnstyledButton {...props} className={clsx(styles.inline, className)} />;
}
