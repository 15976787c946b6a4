/*
 * Renders the error text behind a warning icon, under the id by which the field's control refers
 * to it.
 */
import type { ReactNode } from 'react';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { IconCore } from '../../foundation/icon/IconCore.tsx';
import styles from './form-field.module.css';

interface FormFieldErrorProps {
  id?: string;
  errorIconAriaLabel?: string;
  children?: ReactNode;
}

/** Says below a control what is wrong with its value. */
export function FormFieldError({ id, errorIconAriaLabel, children }: FormFieldErrorProps) {
  const strings = useComponentStrings('form-field');
  const iconLabel = strings('i18nStrings.errorIconAriaLabel', errorIconAriaLabel);
  // The id sits on the outer element, so the icon's label is read out as part of the control's
  // description, before the message. The message class is also what the field's error report
  // selects inside this id; renaming or moving it breaks that selector.
  return (
    <div id={id} className={styles.error}>
      <div className={styles['error-icon-shake-wrapper']}>
        <div
          className={styles['error-icon-scale-wrapper']}
          {...(iconLabel && { role: 'img', 'aria-label': iconLabel })}
        >
          <IconCore name="status-warning" size="small" />
        </div>
      </div>
      <span className={styles.error__message}>{children}</span>
    </div>
  );
}
