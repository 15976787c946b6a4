import type { Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import { TextFilterCore } from './TextFilterCore.tsx';

export interface TextFilterProps extends BaseComponentProps, Omit<FieldAttributes, 'invalid'> {
  /** It changes only when the owner answers `onChange`. */
  filteringText: string;
  filteringPlaceholder?: string;
  filteringAriaLabel?: string;
  filteringClearAriaLabel?: string;
  /** How many entries match; read out once the typing has paused. */
  countText?: string;
  disabled?: boolean;
  onChange?: ComponentEventHandler<{ filteringText: string }>;
  /** Tells the same once the typing has paused. */
  onDelayedChange?: ComponentEventHandler<{ filteringText: string }>;
  ref?: Ref<FocusHandle>;
}

/** Narrows a list down to what holds a text. */
export function TextFilter(props: TextFilterProps) {
  const base = usePublicComponent('TextFilter');
  return <TextFilterCore {...props} {...base} />;
}
