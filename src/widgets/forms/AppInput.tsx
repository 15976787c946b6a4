/*
 * Wraps the input of the kit, adds a class on phones and keeps the className of the caller.
 */
import clsx from 'clsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { Input, type InputProps } from '../../kit/index.ts';
import styles from './app-input.module.css';

/** The text field of every form. */
export function AppInput({ className, ...props }: InputProps) {
  return <Input {...props} className={clsx(useMobileView() && styles.mobile, className)} />;
}
