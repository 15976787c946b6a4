/*
 * Declares what a switch takes and passes it all to the core, together with what
 * `usePublicComponent` returns. The owner holds the state.
 */
import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { ToggleCore } from './ToggleCore.tsx';

export interface ToggleProps extends BaseComponentProps {
  /** It changes only when the owner answers `onChange`. */
  checked?: boolean;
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
  /**
   * Carries the state that is asked for, the opposite of the present `checked`.
   */
  onChange?: ComponentEventHandler<{ checked: boolean }>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
  /**
   * Receives a focus handle, not the native input.
   */
  ref?: Ref<FocusHandle>;
}

/** A switch, for what takes effect at once. */
export function Toggle(props: ToggleProps) {
  const base = usePublicComponent('Toggle');
  // `base` comes last, so the caller's props cannot override it.
  return <ToggleCore {...props} {...base} />;
}
