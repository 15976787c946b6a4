import clsx from 'clsx';
import type { ReactNode } from 'react';
import { Icon } from '../../kit/index.ts';
import styles from './form-field-error-hint.module.css';

interface FormFieldErrorHintProps {
  className?: string;
  children?: ReactNode;
}

/** Says what is wrong below a control that stands in no form field of the kit. */
export function FormFieldErrorHint({ className, children }: FormFieldErrorHintProps) {
  return (
    <div className={clsx('qorui-form-field-hints', className)}>
      <div className={clsx('qorui-form-field-error', styles.error)}>
        <Icon name="status-warning" size="small" />
        <span className="qorui-form-field-error__content">{children}</span>
      </div>
    </div>
  );
}
