/*
 * Ties a label, optional hints and a control together for assistive technology. The label points
 * at the control with `htmlFor`, while the control gets its id and the ids of its hints through
 * `FieldAttributesContext`. A control that does not read this context needs an id of its own,
 * passed in as `labelFor`.
 */
import clsx from 'clsx';
import { type ReactNode, useId } from 'react';
import { useMobileView } from '../../core/store/hooks.ts';
import { FieldAttributesContext } from '../../kit/foundation/base/field-context.ts';
import styles from './labeled-field.module.css';

interface LabeledFieldProps {
  className?: string;
  label: ReactNode;
  /** The id of the control, should it have one of its own. */
  labelFor?: string;
  hintTextAbove?: ReactNode;
  hintTextBelow?: ReactNode;
  children?: ReactNode;
  dataCy?: string;
}

/** A field of a dialog: larger than those of forms, and without their errors. */
export function LabeledField({
  className,
  label,
  labelFor,
  hintTextAbove,
  hintTextBelow,
  children,
  dataCy,
}: LabeledFieldProps) {
  const id = useId();
  const controlId = labelFor ?? id;
  const hints = { above: `${id}-above`, below: `${id}-below` };
  // With both hints this holds two ids with a space between them, the hint above first, which is
  // also the order they are read out in. Without hints it is empty, and becomes undefined below so
  // that no empty attribute is handed on.
  const ariaDescribedby = clsx(hintTextAbove && hints.above, hintTextBelow && hints.below);
  return (
    <div className={clsx(useMobileView() && styles.mobile, className)} data-cy={dataCy}>
      <div className="qorui-util-spacing-v-s">
        <label className={styles.label} htmlFor={controlId}>
          {label}
        </label>
        {hintTextAbove && (
          <div id={hints.above} className={clsx(styles.hint, styles.above)}>
            {hintTextAbove}
          </div>
        )}
        <div className={styles.content}>
          <FieldAttributesContext
            value={{ controlId, ariaDescribedby: ariaDescribedby || undefined }}
          >
            {children}
          </FieldAttributesContext>
        </div>
        {hintTextBelow && (
          <div id={hints.below} className={styles.hint}>
            {hintTextBelow}
          </div>
        )}
      </div>
    </div>
  );
}
