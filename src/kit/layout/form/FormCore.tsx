/*
 * Lays out a form: its heading, fields, error box and a footer with buttons, each left out when
 * there is nothing to show. FormCore puts the parts together, and FormLayout decides where the
 * heading goes. The error text is also handed to useFormErrorReport and, by way of the rendered
 * element, to a live announcer.
 */
import clsx from 'clsx';
import { type ReactNode, useRef } from 'react';
import { AlertCore } from '../../foundation/alert/AlertCore.tsx';
import { AriaLiveAnnouncer } from '../../foundation/base/announcer.tsx';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { BoxCore } from '../../foundation/box/BoxCore.tsx';
import { ContentLayoutCore } from '../content-layout/ContentLayoutCore.tsx';
import type { FormProps } from './Form.tsx';
import styles from './form.module.css';
import { useFormErrorReport } from './use-form-error-report.ts';

export function FormCore({
  __internalRootRef,
  header,
  children,
  errorText,
  errorIconAriaLabel,
  actions,
  secondaryActions,
  variant,
  ...props
}: FormProps & InternalProps) {
  const strings = useComponentStrings('form');
  // Used twice: as the label of the alert's icon, and with a comma after it at the start of the
  // announcement, so "Error" is announced as "Error," before the text.
  const iconLabel = strings('errorIconAriaLabel', errorIconAriaLabel);
  // errorText can be any node, not just a string, so the announcer gets the element that shows it.
  // Both are rendered under the same condition.
  const error = useRef<HTMLDivElement>(null);
  useFormErrorReport(errorText);
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <FormLayout {...{ header, variant }}>
        {children && <div className={styles.content}>{children}</div>}
        {errorText && (
          <BoxCore margin={{ top: 'l' }}>
            <AlertCore type="error" statusIconAriaLabel={iconLabel}>
              <div ref={error} className={styles.error}>
                {errorText}
              </div>
            </AlertCore>
          </BoxCore>
        )}
        {(actions || secondaryActions) && (
          <div className={styles.footer}>
            <div className={styles['actions-section']}>
              {secondaryActions && (
                <div className={styles['secondary-actions']}>{secondaryActions}</div>
              )}
              {actions && <div className={styles.actions}>{actions}</div>}
            </div>
          </div>
        )}
        {errorText && (
          <AriaLiveAnnouncer assertive source={[iconLabel && `${iconLabel},`, error]} />
        )}
      </FormLayout>
    </div>
  );
}

type FormLayoutProps = Pick<FormProps, 'header' | 'variant'> & { children: ReactNode };

function FormLayout({ header, variant, children }: FormLayoutProps) {
  // No default is set here: without a variant the form is laid out like an embedded one.
  const isFullPage = variant === 'full-page';
  const formHeader = header && (
    <div className={clsx(styles.header, isFullPage && styles['full-page'])}>{header}</div>
  );
  // A full page without a heading takes the plain way below. If a heading comes or goes later, the
  // other branch is rendered and React mounts the fields anew, which loses the state they hold.
  if (isFullPage && header) {
    return <ContentLayoutCore header={formHeader}>{children}</ContentLayoutCore>;
  }
  return (
    <>
      {formHeader}
      {children}
    </>
  );
}
