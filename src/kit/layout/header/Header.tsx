import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { HeaderCore } from './HeaderCore.tsx';

export type HeadingTag = 'h1' | 'h2' | 'h3' | 'h4' | 'h5';

export interface HeaderProps extends BaseComponentProps {
  /** How large it is, and which heading element it becomes. */
  variant?: 'h1' | 'h2' | 'h3' | 'qorui-h1-sticky';
  /** Another element with the same look. */
  headingTagOverride?: HeadingTag;
  children?: ReactNode;
  /** Follows the text: how many entries the section has. */
  counter?: ReactNode;
  description?: ReactNode;
  /** A link to an explanation. */
  info?: ReactNode;
  actions?: ReactNode;
}

/** The heading of a page or a container, with what can be done there. */
export function Header(props: HeaderProps) {
  const base = usePublicComponent('Header');
  return <HeaderCore {...props} {...base} />;
}
