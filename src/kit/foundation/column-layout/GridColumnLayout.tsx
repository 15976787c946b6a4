/*
 * Sets children in equal columns by giving each the same span on the twelve-column grid. The width
 * class, from outside or measured here, picks the span and the style class, and is handed on to
 * GridCore so that both agree.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { flattenChildren } from '../base/flatten-children.ts';
import { useWidthBreakpoint } from '../base/sizes.ts';
import type { GridSpan } from '../grid/Grid.tsx';
import { GridCore } from '../grid/GridCore.tsx';
import styles from './column-layout.module.css';

/** What one column takes of the grid's twelve, by the number of columns. */
const GridColumnSpans: { [columns: number]: GridSpan } = {
  1: { default: 12, xxs: 12, xs: 12 },
  2: { default: 12, xxs: 6, xs: 6 },
  3: { default: 12, xxs: 6, xs: 4 },
  4: { default: 12, xxs: 6, xs: 3 },
};

/** The width classes at which the number of columns changes. */
export type ColumnBreakpoint = 'default' | 'xxs' | 'xs';

interface GridColumnLayoutProps {
  columns: number;
  variant: 'default' | 'text-grid';
  borders: 'none' | 'vertical' | 'horizontal' | 'all';
  hasGutters: boolean;
  __breakpoint?: ColumnBreakpoint;
  children: ReactNode;
}

/** Up to four columns: one on narrow layouts, two on middling ones. */
export function GridColumnLayout(props: GridColumnLayoutProps) {
  const { columns, variant, borders, hasGutters, __breakpoint, children } = props;
  // Only these two steps are asked for, as the spans change nowhere else.
  const [ownBreakpoint, ref] = useWidthBreakpoint(['xxs', 'xs']);
  const breakpoint = __breakpoint ?? ownBreakpoint;
  // Three columns take 6 of twelve at "xxs", so two stand in a row, and 4 at "xs", so three do. A
  // number outside 1 to 4 has no entry and gives no span.
  const column = { colspan: GridColumnSpans[columns] };
  // GridCore finds a child's entry by its index in the same flattened list, so there must be one
  // for empty children too.
  return (
    <GridCore
      ref={ref}
      __breakpoint={breakpoint}
      disableGutters
      gridDefinition={flattenChildren(children).map(() => column)}
      className={clsx(
        styles.grid,
        styles[`grid-columns-${columns}`],
        styles[`grid-variant-${variant}`],
        ['horizontal', 'all'].includes(borders) && styles['grid-horizontal-borders'],
        ['vertical', 'all'].includes(borders) && styles['grid-vertical-borders'],
        !hasGutters && styles['grid-no-gutters'],
        styles[`grid-breakpoint-${breakpoint}`],
      )}
    >
      {children}
    </GridCore>
  );
}
