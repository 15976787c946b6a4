import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  omitInternalProps,
  usePublicComponent,
} from '../base/public-component.ts';
import { ColumnLayoutCore } from './ColumnLayoutCore.tsx';

export interface ColumnLayoutProps extends BaseComponentProps {
  /** From 1 to 4; a narrow layout shows fewer. */
  columns?: number;
  /** "text-grid" suits short texts and always has lines between the columns. */
  variant?: 'default' | 'text-grid';
  borders?: 'none' | 'vertical' | 'horizontal' | 'all';
  disableGutters?: boolean;
  /** In px: shows as many columns of this width as there is room for, up to `columns`. */
  minColumnWidth?: number;
  children?: ReactNode;
}

/** Sets its children in columns of equal width. */
export function ColumnLayout(props: ColumnLayoutProps) {
  const base = usePublicComponent('ColumnLayout');
  return <ColumnLayoutCore {...omitInternalProps(props)} {...base} />;
}
