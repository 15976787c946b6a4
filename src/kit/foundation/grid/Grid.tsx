import type { ReactNode } from 'react';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import type { Breakpoint } from '../base/sizes.ts';
import { GridCore } from './GridCore.tsx';

/** Twelfths of the grid's width: the same always, or from a width class of the grid upwards. */
export type GridSpan = number | { [breakpoint in Breakpoint]?: number };

export interface GridColumn {
  colspan?: GridSpan;
  /** Leaves space before the column. */
  offset?: GridSpan;
  /** Moves the column to the left, past others. */
  pull?: GridSpan;
  /** Moves the column to the right, past others. */
  push?: GridSpan;
}

export interface GridProps extends BaseComponentProps {
  /** One entry for each child. */
  gridDefinition?: readonly GridColumn[];
  disableGutters?: boolean;
  children?: ReactNode;
}

/** Sets its children on twelve columns, by the width that the grid itself has. */
export function Grid(props: GridProps) {
  const base = usePublicComponent('Grid');
  return <GridCore {...props} {...base} />;
}
