import { type Ref, type RefObject, useRef } from 'react';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { pickRootAttributes } from '../../foundation/base/public-component.ts';
import { type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import type { RadioGroupProps, RadioItem } from './RadioGroup.tsx';

/** What makes an element a group of choices, however these are drawn. */
export function useRadioGroupAttributes(props: RadioGroupProps) {
  const { ariaLabelledby, ariaDescribedby } = useFieldContextProps(props);
  return {
    ...pickRootAttributes(props),
    role: 'radiogroup',
    'aria-label': props.ariaLabel,
    'aria-labelledby': ariaLabelledby,
    'aria-describedby': ariaDescribedby,
    'aria-controls': props.ariaControls,
    'aria-required': props.ariaRequired,
  };
}

/** The handle for the input that the group's `focus` goes to, and the index of its item. */
export function useRadioGroupFocus(
  ref: Ref<FocusHandle> | undefined,
  items: readonly RadioItem[],
  value: string | null | undefined,
): [RefObject<HTMLInputElement | null>, number] {
  const target = useRef<HTMLInputElement>(null);
  useFocusForwarding(ref, target);
  const chosen = items.findIndex((item) => item.value === value);
  return [target, Math.max(0, chosen)];
}
