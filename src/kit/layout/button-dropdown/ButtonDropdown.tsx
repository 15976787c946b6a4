import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { FocusHandle } from '../../foundation/base/refs.ts';
import type { ButtonProps } from '../../foundation/button/Button.tsx';
import { ButtonDropdownCore } from './ButtonDropdownCore.tsx';
import type { MenuEntry } from './menu-items.ts';
import type { MenuItemClickDetail } from './use-button-dropdown-state.ts';

/** What a split button starts at once, with the properties of a button. */
export interface MainAction
  extends Omit<ButtonProps, 'children' | 'variant' | 'iconAlign' | 'formAction' | 'ref'> {
  text?: string;
  external?: boolean;
  externalIconAriaLabel?: string;
}

export interface ButtonDropdownProps extends BaseComponentProps {
  items: readonly MenuEntry[];
  variant?: 'normal' | 'primary' | 'icon' | 'inline-icon' | 'navigation';
  loading?: boolean;
  loadingText?: string;
  disabled?: boolean;
  /** Groups open and close; otherwise they are sections with a heading. */
  expandableGroups?: boolean;
  /** Draws the menu at the end of the page, where nothing can cut it off. */
  expandToViewport?: boolean;
  /** Names the trigger and the menu. */
  ariaLabel?: string;
  /** The trigger's text. */
  children?: ReactNode;
  /** Makes a split button, in the variants "normal" and "primary". */
  mainAction?: MainAction;
  onItemClick?: ComponentEventHandler<MenuItemClickDetail>;
  /** Only for links, and only for a plain click. Preventing it keeps the page where it is. */
  onItemFollow?: ComponentEventHandler<MenuItemClickDetail>;
  ref?: Ref<FocusHandle>;
}

/** A button that opens a menu of actions. */
export function ButtonDropdown(props: ButtonDropdownProps) {
  const base = usePublicComponent('ButtonDropdown');
  return <ButtonDropdownCore {...props} {...base} />;
}
