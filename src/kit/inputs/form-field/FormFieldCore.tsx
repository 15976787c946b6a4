/*
 * Lays out a control with its label, description, error and constraint, and tells the control
 * about them through context. The ids of the texts are all derived from the control's id, and the
 * same ids go to the rendered elements, to the context and to the error report, so the three must
 * stay in step. What an enclosing field says is read from the same context and put in front, which
 * lets fields nest. A second control gets the same texts but not the id.
 */
import clsx from 'clsx';
import { useContext } from 'react';
import {
  buildIdSelector,
  FieldErrorAttribute,
  FieldLabelAttribute,
} from '../../foundation/analytics/funnel-attributes.ts';
import { FieldAttributesContext } from '../../foundation/base/field-context.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { InfoLinkLabelContext } from '../../foundation/base/links.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { isVisualRefreshTheme } from '../../foundation/base/visual-mode.ts';
import { GridCore } from '../../foundation/grid/GridCore.tsx';
import { ConstraintText } from './ConstraintText.tsx';
import type { FormFieldProps } from './FormField.tsx';
import { FormFieldError } from './FormFieldError.tsx';
import { useFieldErrorReport } from './field-error-report.ts';
import styles from './form-field.module.css';

interface FormFieldCoreProps extends FormFieldProps, InternalProps {
  /** The label is read out and not seen; there is no info beside it. */
  __hideLabel?: boolean;
  __disableGutters?: boolean;
}

export function FormFieldCore({
  __internalRootRef,
  __hideLabel = false,
  __disableGutters = false,
  stretch = false,
  label,
  info,
  description,
  constraintText,
  errorText,
  secondaryControl,
  i18nStrings,
  children,
  ...props
}: FormFieldCoreProps) {
  const generatedId = useGeneratedId('formField');
  // An id from the caller wins over the generated one. With controlId "name" the label becomes
  // "name-label" and the error "name-error".
  const controlId = props.controlId ?? generatedId;
  // Each of these ids is undefined when its part is empty, by the same test that decides whether
  // the part is rendered. An id kept without its element would leave the control pointing at
  // nothing.
  const labelId = label ? `${controlId}-label` : undefined;
  const descriptionId = description ? `${controlId}-description` : undefined;
  const constraintId = constraintText ? `${controlId}-constraint` : undefined;
  const errorId = errorText ? `${controlId}-error` : undefined;

  const outer = useContext(FieldAttributesContext);
  // The controlId is left out because both controls share this object, and an id may stand only
  // once in a page. Outer texts come before the field's own, and the error before description and
  // constraint, since a screen reader follows this order. An empty join becomes undefined, so no
  // empty attribute is written. An outer error makes the inner controls invalid as well.
  const texts = {
    invalid: Boolean(errorText) || outer.invalid,
    ariaLabelledby: joinTexts([outer.ariaLabelledby, labelId]) || undefined,
    ariaDescribedby:
      joinTexts([outer.ariaDescribedby, errorId, descriptionId, constraintId]) || undefined,
  };
  // The returned ref has to reach the root element, which is why it is combined below with the ref
  // handed in from outside.
  const errorReportRef = useFieldErrorReport(errorText, { labelId, errorId });
  return (
    <div
      {...pickRootAttributes(props)}
      {...{
        [FieldLabelAttribute]: buildIdSelector(labelId),
        [FieldErrorAttribute]: buildIdSelector(errorId),
      }}
      ref={combineRefs(__internalRootRef, errorReportRef)}
      className={clsx(props.className, styles.root)}
    >
      <div className={__hideLabel ? styles['visually-hidden'] : undefined}>
        {label && (
          <label id={labelId} htmlFor={controlId} className={styles.label}>
            {label}
          </label>
        )}
        {info && !__hideLabel && (
          <InfoLinkLabelContext value={labelId}>
            <span className={styles.info}>{info}</span>
          </InfoLinkLabelContext>
        )}
      </div>
      {description && (
        <div id={descriptionId} className={styles.description}>
          {description}
        </div>
      )}
      <div className={clsx(styles.controls, __hideLabel && styles['label-hidden'])}>
        <GridCore gridDefinition={controlColumns(stretch)} disableGutters={__disableGutters}>
          <FieldAttributesContext value={{ controlId, ...texts }}>
            <div className={styles.control}>{children}</div>
          </FieldAttributesContext>
          {secondaryControl && (
            <FieldAttributesContext value={texts}>
              <div className={styles['secondary-control']}>{secondaryControl}</div>
            </FieldAttributesContext>
          )}
        </GridCore>
      </div>
      {(errorText || constraintText) && (
        <div className={styles.hints}>
          {errorText && (
            <FormFieldError id={errorId} errorIconAriaLabel={i18nStrings?.errorIconAriaLabel}>
              {errorText}
            </FormFieldError>
          )}
          {constraintText && (
            <ConstraintText id={constraintId} hasError={Boolean(errorText)}>
              {constraintText}
            </ConstraintText>
          )}
        </div>
      )}
    </div>
  );
}

/** The control's column, and the one for a control beside it. */
function controlColumns(stretch: boolean) {
  // Two full rows of the twelve columns, so a second control falls below the first.
  if (stretch) return [{ colspan: 12 }, { colspan: 12 }];
  // From the xs breakpoint up the two controls share one row: 9 and 3 of 12 columns, or 8 and 4 in
  // the visual refresh theme. At 800 px without gutters, 9 columns are 600 px and the other 3 are
  // 200 px. The split does not ask whether there is a second control.
  const share = isVisualRefreshTheme() ? 8 : 9;
  return [{ colspan: { default: 12, xs: share } }, { colspan: { default: 12, xs: 12 - share } }];
}
