/*
 * Lays children out in a CSS grid whose number of columns follows from its own measured width. The
 * width gives the count, and the count sets both the template and which children start a row.
 */
import clsx from 'clsx';
import type { ReactNode } from 'react';
import { flattenChildren, isNothing } from '../base/flatten-children.ts';
import { useElementSizeQuery } from '../base/sizes.ts';
import styles from './column-layout.module.css';

interface FlexibleColumnLayoutProps {
  columns: number;
  variant: 'default' | 'text-grid';
  hasGutters: boolean;
  minColumnWidth: number;
  children: ReactNode;
}

/** As many columns as have room. */
export function FlexibleColumnLayout(props: FlexibleColumnLayoutProps) {
  const { columns, variant, hasGutters, minColumnWidth, children } = props;
  const [width, ref] = useElementSizeQuery((size) => size.contentBoxWidth);
  // Empty children go first, since the index below must count only what takes up a cell.
  const shown = flattenChildren(children).filter(({ child }) => !isNothing(child));
  // Without a measured width, the wanted number is used.
  const count = width ? countColumns(width, columns, minColumnWidth) : columns;
  return (
    <div
      ref={ref}
      className={clsx(
        styles['css-grid'],
        styles[`grid-variant-${variant}`],
        !hasGutters && styles['grid-no-gutters'],
      )}
      style={{ gridTemplateColumns: `repeat(${count}, minmax(0, 1fr))` }}
    >
      {shown.map(({ key, child }, index) => (
        <div key={key} className={clsx(styles.item, index % count === 0 && styles['first-column'])}>
          {child}
        </div>
      ))}
    </div>
  );
}

/** Fewer columns than wanted are an even number, so that no row is left half empty. */
function countColumns(width: number, wanted: number, minColumnWidth: number): number {
  // With 4 wanted at 200 px, a width of 700 fits 3, which becomes 2. All 3 of 3 wanted stay 3, and
  // a width of 150 fits 0, which is raised to 1.
  const fitting = Math.min(wanted, Math.floor(width / minColumnWidth));
  return Math.max(1, fitting < wanted && fitting % 2 === 1 ? fitting - 1 : fitting);
}
