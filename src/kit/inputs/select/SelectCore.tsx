/*
 * Turns the single select into a case of the general choice field: the one option becomes a list
 * of one or none on the way in, and a press becomes an `onChange` event on the way out. Nothing is
 * stored, so the choice shown changes only when the owner passes a new one.
 */
import { useMemo } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { warnControlledWithoutHandler } from '../../foundation/base/warnings.ts';
import { ChoiceField } from './ChoiceField.tsx';
import type { SelectProps } from './Select.tsx';

interface SelectCoreProps extends SelectProps, InternalProps {
  /** It stands inside a filter token and takes the token's height. */
  __inFilteringToken?: boolean;
}

export function SelectCore({
  __inFilteringToken,
  selectedOption,
  triggerVariant = 'label',
  onChange,
  ...props
}: SelectCoreProps) {
  warnControlledWithoutHandler('Select', 'selectedOption', selectedOption, 'onChange', onChange);
  // Kept until the option changes, so the field isn't handed a new array on each render.
  const selectedOptions = useMemo(() => (selectedOption ? [selectedOption] : []), [selectedOption]);
  return (
    <ChoiceField
      {...props}
      componentName="Select"
      selectedOptions={selectedOptions}
      onChoose={(option) => emitEvent(onChange, { selectedOption: option })}
      triggerVariant={triggerVariant}
      inFilteringToken={__inFilteringToken}
    />
  );
}
