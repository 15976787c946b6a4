import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { CheckboxCore } from './CheckboxCore.tsx';

export interface CheckboxProps extends BaseComponentProps {
  /** It changes only when the owner answers `onChange`. */
  checked?: boolean;
  /** Some of what it stands for is chosen. A press then chooses all. */
  indeterminate?: boolean;
  disabled?: boolean;
  name?: string;
  controlId?: string;
  /** The label. */
  children?: ReactNode;
  description?: ReactNode;
  ariaLabel?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
  ariaControls?: string;
  ariaRequired?: boolean;
  onChange?: ComponentEventHandler<{ checked: boolean; indeterminate: boolean }>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
  ref?: Ref<FocusHandle>;
}

/** Switches one thing on and off. */
export function Checkbox(props: CheckboxProps) {
  const base = usePublicComponent('Checkbox');
  return <CheckboxCore {...props} {...base} />;
}
