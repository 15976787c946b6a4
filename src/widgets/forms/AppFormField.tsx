/*
 * Wraps the form field of the kit and adds a class for phones. A className from the caller is
 * joined to these, not replaced.
 */
import clsx from 'clsx';
import { useMobileView } from '../../core/store/hooks.ts';
import { FormField, type FormFieldProps } from '../../kit/index.ts';
import styles from './app-form-field.module.css';

/** The frame around every control of a form. */
export function AppFormField({ className, ...props }: FormFieldProps) {
  return (
    <FormField
      {...props}
      className={clsx(styles.field, useMobileView() && styles.mobile, className)}
    />
  );
}
