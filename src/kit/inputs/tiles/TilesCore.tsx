/*
 * Lays out the items as tiles in one radio group and hands each tile the shared name, the width
 * breakpoint and the owner's handler. The chosen tile is found by comparing values, so values must
 * be unique; they serve as keys as well.
 */
import clsx from 'clsx';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useWidthBreakpoint } from '../../foundation/base/sizes.ts';
import { useRadioGroupAttributes, useRadioGroupFocus } from '../radio-group/use-radio-group.ts';
import { TileItem } from './TileItem.tsx';
import type { TilesProps } from './Tiles.tsx';
import styles from './tiles.module.css';

export function TilesCore(props: TilesProps & InternalProps) {
  const { value, items = [], onChange } = props;
  // Native radio buttons belong together by name, so all tiles share this one when the owner gives
  // none.
  const generatedName = useGeneratedId('qorui-tiles-');
  const attributes = useRadioGroupAttributes(props);
  // One tile at most gets the focus ref, the one at `focusIndex`.
  const [focusRef, focusIndex] = useRadioGroupFocus(props.ref, items, value);
  const [breakpoint, sizeRef] = useWidthBreakpoint(['default', 'xxs', 'xs']);
  // 0 columns count as left out.
  const columns = props.columns || columnsFor(items.length);
  return (
    <div
      {...attributes}
      ref={combineRefs(props.__internalRootRef, sizeRef)}
      className={clsx(styles.root, props.className)}
    >
      <div className={clsx(styles.columns, styles[`column-${columns}`])}>
        {items.map((item, index) => (
          <TileItem
            key={item.value}
            ref={index === focusIndex ? focusRef : undefined}
            name={props.name ?? generatedName}
            selected={item.value === value}
            {...{ item, breakpoint, onChange }}
          />
        ))}
      </div>
    </div>
  );
}

/**
 * Two, four and eight tiles fill rows of two, where rows of three would leave a gap: four would
 * stand as 3 + 1. Other counts from three up get three columns, so seven stand as 3 + 3 + 1.
 */
function columnsFor(count: number): number {
  if (count < 2) return 1;
  return [2, 4, 8].includes(count) ? 2 : 3;
}
