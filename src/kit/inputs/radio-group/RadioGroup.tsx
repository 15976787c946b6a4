import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { RadioGroupCore } from './RadioGroupCore.tsx';

export interface RadioItem {
  value: string;
  label?: ReactNode;
  description?: ReactNode;
  disabled?: boolean;
  controlId?: string;
}

export interface RadioGroupProps extends BaseComponentProps {
  /** The value of the chosen item. It changes only when the owner answers `onChange`. */
  value?: string | null;
  items?: readonly RadioItem[];
  name?: string;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  ariaRequired?: boolean;
  onChange?: ComponentEventHandler<{ value: string }>;
  /** Its `focus` goes to the chosen item, or to the first. */
  ref?: Ref<FocusHandle>;
}

/** Takes one of a few choices, all in view. */
export function RadioGroup(props: RadioGroupProps) {
  const base = usePublicComponent('RadioGroup');
  return <RadioGroupCore {...props} {...base} />;
}
