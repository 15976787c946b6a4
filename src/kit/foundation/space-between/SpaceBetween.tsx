import type { ReactNode } from 'react';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { SpaceBetweenCore } from './SpaceBetweenCore.tsx';

export interface SpaceBetweenProps extends BaseComponentProps {
  direction?: 'vertical' | 'horizontal';
  size?: 'xxxs' | 'xxs' | 'xs' | 's' | 'm' | 'l' | 'xl' | 'xxl';
  /** Across the direction. */
  alignItems?: 'start' | 'center' | 'end';
  children?: ReactNode;
}

/** Sets its children in a column, or in rows, with the same gap between them. */
export function SpaceBetween(props: SpaceBetweenProps) {
  const base = usePublicComponent('SpaceBetween');
  return <SpaceBetweenCore {...props} {...base} />;
}
