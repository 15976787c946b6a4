import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../base/events.ts';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import type { FocusHandle } from '../base/refs.ts';
import type { BoxProps } from '../box/Box.tsx';
import { LinkCore } from './LinkCore.tsx';

export interface LinkFollowDetail {
  href: string | undefined;
  external: boolean;
  target: string | undefined;
}

export interface LinkProps extends BaseComponentProps {
  ref?: Ref<FocusHandle>;
  /** Without one the place around the link decides. */
  variant?:
    | 'primary'
    | 'secondary'
    | 'info'
    | 'qorui-value-large'
    | 'top-navigation'
    | 'recovery'
    | 'link';
  fontSize?: BoxProps['fontSize'] | 'inherit';
  /** "inverted" is for dark backgrounds. */
  color?: 'normal' | 'inverted';
  /** Opens in a new window, and shows so. */
  external?: boolean;
  externalIconAriaLabel?: string;
  /** Without an address the link is a button. */
  href?: string;
  target?: string;
  rel?: string;
  ariaLabel?: string;
  /** Prevent it to go elsewhere than to the address. */
  onFollow?: ComponentEventHandler<LinkFollowDetail>;
  children?: ReactNode;
}

/** A text that leads to an address, or does something. */
export function Link(props: LinkProps) {
  const base = usePublicComponent('Link');
  return <LinkCore {...props} {...base} />;
}
