/*
 * Draws the root element of a column layout and picks one of two ways to set the columns. With a
 * minColumnWidth the number of columns is computed from the measured width; without one, fixed
 * spans on the twelve-column grid decide it.
 */
import clsx from 'clsx';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import type { ColumnLayoutProps } from './ColumnLayout.tsx';
import styles from './column-layout.module.css';
import { FlexibleColumnLayout } from './FlexibleColumnLayout.tsx';
import { type ColumnBreakpoint, GridColumnLayout } from './GridColumnLayout.tsx';

/**
 * The width class matters only to the grid; a layout with minColumnWidth ignores it.
 */
export interface ColumnLayoutCoreProps extends ColumnLayoutProps, InternalProps {
  /** A width class from outside, in place of the layout's own. */
  __breakpoint?: ColumnBreakpoint;
}

export function ColumnLayoutCore({
  __internalRootRef,
  __breakpoint,
  columns = 1,
  variant = 'default',
  borders = 'none',
  disableGutters = false,
  minColumnWidth,
  children,
  ...props
}: ColumnLayoutCoreProps) {
  // A grid of short texts keeps its gutters, and has lines of its own.
  const hasGutters = !disableGutters || variant === 'text-grid';
  // A minColumnWidth of 0 counts as none and leads to the grid. Borders go to the grid alone, and
  // "text-grid" passes "none" there, whatever the caller asked for.
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles['column-layout'])}
    >
      {minColumnWidth ? (
        <FlexibleColumnLayout {...{ columns, variant, hasGutters, minColumnWidth }}>
          {children}
        </FlexibleColumnLayout>
      ) : (
        <GridColumnLayout
          {...{ columns, variant, hasGutters, __breakpoint }}
          borders={variant === 'text-grid' ? 'none' : borders}
        >
          {children}
        </GridColumnLayout>
      )}
    </div>
  );
}
