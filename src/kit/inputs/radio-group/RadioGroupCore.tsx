/*
 * Draws a radio button for each item inside one `radiogroup` element. The chosen value stays with
 * the owner: `onChange` goes straight to the buttons, and each is checked by comparing its value
 * with the group's.
 */
import clsx from 'clsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { RadioButton } from './RadioButton.tsx';
import type { RadioGroupProps } from './RadioGroup.tsx';
import styles from './radio-group.module.css';
import { useRadioGroupAttributes, useRadioGroupFocus } from './use-radio-group.ts';

export function RadioGroupCore(props: RadioGroupProps & InternalProps) {
  const { value, items = [], onChange } = props;
  // Stands in when the owner gives no `name`. The browser needs one shared name to move between
  // the inputs with the arrow keys.
  const generatedName = useGeneratedId('qorui-radio-');
  const attributes = useRadioGroupAttributes(props);
  // The index is 0 when no item has the value, so the first button gets the ref.
  const [focusRef, focusIndex] = useRadioGroupFocus(props.ref, items, value);
  return (
    <div
      {...attributes}
      ref={props.__internalRootRef}
      className={clsx(styles.root, props.className)}
    >
      {items.map((item, index) => (
        <RadioButton
          key={item.value}
          ref={index === focusIndex ? focusRef : undefined}
          name={props.name ?? generatedName}
          checked={item.value === value}
          value={item.value}
          label={item.label}
          description={item.description}
          disabled={item.disabled}
          controlId={item.controlId}
          onChange={onChange}
        />
      ))}
    </div>
  );
}
