import type { ReactElement, ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../base/events.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../base/public-component.ts';
import type { FocusHandle } from '../base/refs.ts';
import type { IconName } from '../icon/IconSvgTable.tsx';
import { ButtonCore } from './ButtonCore.tsx';

export interface ButtonClickDetail {
  button: number;
  altKey: boolean;
  ctrlKey: boolean;
  metaKey: boolean;
  shiftKey: boolean;
}

export interface ButtonFollowDetail {
  href?: string;
  target?: string;
}

export interface ButtonProps extends BaseComponentProps {
  variant?: 'normal' | 'primary' | 'link' | 'icon' | 'inline-icon';
  children?: ReactNode;
  iconName?: IconName;
  iconUrl?: string;
  iconSvg?: ReactElement;
  iconAlt?: string;
  iconAlign?: 'left' | 'right';
  /** Shows a spinner and takes no clicks; the focus stays where it is. */
  loading?: boolean;
  /** Read out while it loads. */
  loadingText?: string;
  disabled?: boolean;
  /** False keeps the label on one line. */
  wrapText?: boolean;
  fullWidth?: boolean;
  /** Makes the button a link. */
  href?: string;
  target?: string;
  rel?: string;
  download?: string | boolean;
  /** The id of a form elsewhere on the page that the button belongs to. */
  form?: string;
  /** "none" keeps it from submitting the form around it. */
  formAction?: 'submit' | 'none';
  ariaLabel?: string;
  ariaDescribedby?: string;
  ariaExpanded?: boolean;
  onClick?: ComponentEventHandler<ButtonClickDetail>;
  /** Only for links, and only for a plain click. Preventing it keeps the page where it is. */
  onFollow?: ComponentEventHandler<ButtonFollowDetail>;
  ref?: Ref<FocusHandle>;
}

/** Starts something, or leads somewhere when it has an address. */
export function Button({
  ref,
  variant = 'normal',
  children,
  iconName,
  iconUrl,
  iconSvg,
  iconAlt,
  iconAlign,
  loading = false,
  loadingText,
  disabled = false,
  wrapText,
  fullWidth,
  href,
  target,
  rel,
  download,
  form,
  formAction,
  ariaLabel,
  ariaDescribedby,
  ariaExpanded,
  onClick,
  onFollow,
  ...props
}: ButtonProps) {
  const base = usePublicComponent('Button', { variant, disabled, loading });
  return (
    <ButtonCore
      {...pickRootAttributes(props)}
      {...base}
      {...{ ref, variant, iconName, iconUrl, iconSvg, iconAlt, iconAlign, loading, loadingText }}
      {...{ disabled, wrapText, fullWidth, href, target, rel, download, form, formAction }}
      {...{ ariaLabel, ariaDescribedby, ariaExpanded, onClick, onFollow }}
    >
      {children}
    </ButtonCore>
  );
}
