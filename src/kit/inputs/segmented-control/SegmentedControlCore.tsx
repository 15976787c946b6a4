/*
 * Renders the same choice in two forms, a toolbar and a select, and gives both the same selection
 * and handler. Both are rendered at any width; nothing is measured here, so which one shows is up
 * to the stylesheet.
 */
import clsx from 'clsx';
import { emitEvent } from '../../foundation/base/events.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { FormFieldCore } from '../form-field/FormFieldCore.tsx';
import { SelectCore } from '../select/SelectCore.tsx';
import type { SegmentedControlProps } from './SegmentedControl.tsx';
import { SegmentToolbar } from './SegmentToolbar.tsx';
import styles from './segmented-control.module.css';

export function SegmentedControlCore({
  __internalRootRef,
  selectedId,
  options = [],
  label,
  ariaLabelledby,
  onChange,
  ...props
}: SegmentedControlProps & InternalProps) {
  // The select knows its options by `value`. A segment with only an icon is listed by its
  // `iconAlt`.
  const choices = options.map(({ id, text, ...option }) => ({
    ...option,
    value: id,
    label: text || option.iconAlt,
  }));
  // An id that matches no option becomes null, so nothing is chosen. The chosen `value` goes back
  // out as `selectedId`, the same event the toolbar sends.
  const select = (
    <SelectCore
      options={choices}
      selectedOption={choices.find((it) => it.value === selectedId) ?? null}
      triggerVariant="option"
      ariaLabelledby={ariaLabelledby}
      onChange={({ detail }) =>
        emitEvent(onChange, { selectedId: detail.selectedOption.value ?? '' })
      }
    />
  );
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <SegmentToolbar {...{ selectedId, options, label, ariaLabelledby, onChange }} />
      <div className={styles.select}>
        {label && !ariaLabelledby ? (
          <FormFieldCore label={label} stretch>
            {select}
          </FormFieldCore>
        ) : (
          select
        )}
      </div>
    </div>
  );
}
