import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  omitInternalProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { PopoverSize } from './AnchoredPopover.tsx';
import { PopoverCore } from './PopoverCore.tsx';

export interface PopoverProps extends BaseComponentProps {
  /** The side of the trigger to open on, when there is room. */
  position?: 'top' | 'right' | 'bottom' | 'left';
  size?: PopoverSize;
  fixedWidth?: boolean;
  /** "text" draws the children as a button of its own; "custom" leaves them as they are. */
  triggerType?: 'text' | 'custom';
  /** Without it the content is read out by itself, and pressing anywhere else closes the popover. */
  dismissButton?: boolean;
  /** Draws the popover at the end of the page, where nothing can cut it off. */
  renderWithPortal?: boolean;
  header?: ReactNode;
  content?: ReactNode;
  /** What the trigger shows. */
  children?: ReactNode;
  triggerAriaLabel?: string;
  dismissAriaLabel?: string;
}

/** A word or element that explains itself in a small panel beside it. */
export function Popover(props: PopoverProps) {
  const base = usePublicComponent('Popover');
  return <PopoverCore {...omitInternalProps(props)} {...base} />;
}
