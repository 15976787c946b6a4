/*
 * Places children on a twelve-column grid through class names. The grid's width class, measured
 * here or given from outside, picks one value for each setting of a column, and that value names a
 * class in the style sheet. Entries and children are matched by their position.
 */
import clsx from 'clsx';
import type { Ref } from 'react';
import { flattenChildren, isNothing } from '../base/flatten-children.ts';
import { type InternalProps, pickRootAttributes } from '../base/public-component.ts';
import { combineRefs } from '../base/refs.ts';
import { type Breakpoint, breakpoints, useWidthBreakpoint } from '../base/sizes.ts';
import type { GridColumn, GridProps, GridSpan } from './Grid.tsx';
import styles from './grid.module.css';

interface GridCoreProps extends GridProps, InternalProps {
  /** A width class from outside; with it the grid doesn't measure itself. */
  __breakpoint?: Breakpoint;
  /**
   * Joined with the other refs, so that an owner such as GridColumnLayout can measure this
   * element.
   */
  ref?: Ref<HTMLDivElement>;
}

export function GridCore({
  ref,
  __internalRootRef,
  __breakpoint,
  gridDefinition = [],
  disableGutters = false,
  children,
  ...props
}: GridCoreProps) {
  // Hooks must run in each render, so this one is called even when a width class is given; its ref
  // is then left off.
  const [ownBreakpoint, ownRef] = useWidthBreakpoint();
  return (
    <div
      {...pickRootAttributes(props)}
      ref={combineRefs(__internalRootRef, ref, __breakpoint ? undefined : ownRef)}
      className={clsx(props.className, styles.grid, disableGutters && styles['no-gutters'])}
    >
      {flattenChildren(children).map(({ key, child }, index) => {
        // Skipped only after the index has counted it, so that later children keep their own
        // entries.
        if (isNothing(child)) return null;
        const spans = spanClasses(gridDefinition[index], __breakpoint ?? ownBreakpoint);
        return (
          <div key={key} className={clsx(styles['grid-column'], spans)}>
            <div className={styles['restore-pointer-events']}>{child}</div>
          </div>
        );
      })}
    </div>
  );
}

const spanKinds = ['colspan', 'offset', 'pull', 'push'] as const;

/**
 * A child without an entry gets no span classes; clsx drops the undefined ones.
 */
const spanClasses = (column: GridColumn | undefined, breakpoint: Breakpoint) =>
  spanKinds.map((kind) => gridSpanClass(kind, column?.[kind], breakpoint));

/** The class for one setting of a column: that of the widest class given which the grid has reached. */
function gridSpanClass(
  kind: keyof GridColumn,
  span: GridSpan | undefined,
  breakpoint: Breakpoint,
): string | undefined {
  if (typeof span === 'number') return styles[`${kind}-${span}`];
  if (!span) return undefined;
  // The search goes from the class reached down to the narrower ones, which relies on breakpoints
  // being listed from wide to narrow.
  const reached = breakpoints.slice(breakpoints.indexOf(breakpoint));
  // Compares with undefined because 0 is a real value: a push of 0 from "m" upwards must cancel a
  // push of 4 given as default.
  const match = reached.find((it) => span[it] !== undefined);
  return match && styles[`${kind}-${span[match]}`];
}
