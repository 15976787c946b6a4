import type { ReactElement } from 'react';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { IconCore } from './IconCore.tsx';
import type { IconName } from './IconSvgTable.tsx';

export type IconSize = 'small' | 'normal' | 'medium' | 'big' | 'large' | 'inherit';

export interface IconProps extends BaseComponentProps {
  name?: IconName;
  /** A picture in place of a built-in icon. */
  url?: string;
  alt?: string;
  /** A drawing of the caller's own; it wins over `url` and `name`. */
  svg?: ReactElement;
  /** "inherit" fits the line of text around the icon. */
  size?: IconSize;
  variant?:
    | 'normal'
    | 'disabled'
    | 'inverted'
    | 'subtle'
    | 'warning'
    | 'error'
    | 'success'
    | 'link';
  /** Adds a dot, for something new. */
  badge?: boolean;
}

/** A small picture: a built-in one by its name, one from an address, or a drawing. */
export function Icon(props: IconProps) {
  const base = usePublicComponent('Icon');
  return <IconCore {...props} {...base} />;
}
