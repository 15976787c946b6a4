/*
 * Keeps long lists cheap by putting only some of the entries on the page. The row hook picks the
 * rows from the scroll position of the list element, a hidden strut as high as all rows together
 * keeps the scroll range right, and the caller's `renderEntries` places each entry by its row.
 */
import { useCallback, useImperativeHandle, useRef } from 'react';
import { combineRefs } from '../../foundation/base/refs.ts';
import { useElementSizeQuery } from '../../foundation/base/sizes.ts';
import { OptionListBox } from '../../layout/dropdown/OptionListBox.tsx';
import styles from './options-list.module.css';
import { ListBottom, type OptionsListProps } from './PlainOptionsList.tsx';
import { useVirtualRows } from './use-virtual-rows.ts';

/**
 * Stands in for the entries while the list is closed, with the same identity in each render.
 */
const noEntries: [] = [];
const usualRowHeight = 31;

/** Draws only the entries in view, and some around them. */
export function VirtualOptionsList<Entry extends object>({
  menuProps,
  entries,
  renderEntries,
  filteringValue,
  highlightType,
  listBottom,
  ref,
}: OptionsListProps<Entry>) {
  const list = useRef<HTMLUListElement>(null);
  // The width is used only as a dependency of `estimateSize`: a change gives that function a new
  // identity, although it still returns the same number.
  const [width, widthRef] = useElementSizeQuery<number, HTMLUListElement>(
    (size) => size.contentBoxWidth,
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: after either, lines may break elsewhere
  const estimateSize = useCallback(() => usualRowHeight, [width, filteringValue]);
  const { virtualItems, totalSize, scrollToIndex } = useVirtualRows({
    items: menuProps.open ? entries : noEntries,
    parentRef: list,
    estimateSize,
  });
  // Does nothing while the list is closed, as no rows exist then, or when the highlight didn't ask
  // to move the focus.
  useImperativeHandle(ref, () => (index) => {
    if (menuProps.open && highlightType.moveFocus) scrollToIndex(index);
  });
  return (
    <OptionListBox {...menuProps} ref={combineRefs(menuProps.ref, list, widthRef)}>
      <li
        aria-hidden="true"
        className={styles['layout-strut']}
        // The last row has a line more than those that share theirs with the next.
        style={{ height: totalSize + 1 }}
      />
      {renderEntries(
        virtualItems.flatMap(({ index }) => entries[index] ?? []),
        virtualItems,
      )}
      {listBottom && <ListBottom>{listBottom}</ListBottom>}
    </OptionListBox>
  );
}
