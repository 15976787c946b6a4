import { useCallback, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { getItemTrackingKey, type TrackBy } from '../collection-state/tracking-key.ts';

export type SelectionType = 'single' | 'multi';

export interface SelectionLabels<Item> {
  /** Begins the name of every control. */
  selectionGroupLabel?: string;
  allItemsSelectionLabel?: (state: { selectedItems: readonly Item[] }) => string;
  itemSelectionLabel?: (state: { selectedItems: readonly Item[] }, item: Item) => string;
}

/** What a table or a list of cards takes to let its items be selected. */
export interface SelectionProps<Item> {
  selectionType?: SelectionType;
  /** They change only when the owner answers `onSelectionChange`. */
  selectedItems?: readonly Item[];
  isItemDisabled?: (item: Item) => boolean;
  /** Tells an item by a field or a function; needed when the records are made anew. */
  trackBy?: TrackBy<Item>;
  onSelectionChange?: ComponentEventHandler<{ selectedItems: readonly Item[] }>;
}

interface SelectionInputs<Item> extends SelectionProps<Item> {
  /** Those that are shown, in their order. */
  items: readonly Item[];
  ariaLabels?: SelectionLabels<Item>;
  loading?: boolean;
}

export type Selection<Item> = ReturnType<typeof useSelection<Item>>;

/** Which items are selected, and what a press on each control asks for. */
export function useSelection<Item>({
  items,
  selectionType,
  selectedItems = [],
  isItemDisabled = () => false,
  trackBy,
  onSelectionChange,
  ariaLabels,
  loading = false,
}: SelectionInputs<Item>) {
  const name = useGeneratedId();
  const isShiftPressed = useRef(false);
  const lastToggledItem = useRef<Item>(undefined);

  const keyOf = (item: Item) => getItemTrackingKey(item, trackBy);
  const keysOf = (list: readonly Item[]) => new Set(list.map(keyOf));
  const effectiveItems = selectionType === 'single' ? selectedItems.slice(0, 1) : selectedItems;
  const selectedKeys = keysOf(effectiveItems);
  const isItemSelected = (item: Item) => selectedKeys.has(keyOf(item));

  const emitChange = (newItems: readonly Item[]) =>
    emitEvent(onSelectionChange, { selectedItems: newItems });
  const select = (added: readonly Item[]) =>
    emitChange([
      ...selectedItems,
      ...added.filter((item) => !isItemSelected(item) && !isItemDisabled(item)),
    ]);
  const deselect = (removed: readonly Item[]) => {
    const removedKeys = keysOf(removed);
    emitChange(selectedItems.filter((it) => !removedKeys.has(keyOf(it)) || isItemDisabled(it)));
  };

  /** With the shift key, all from the last toggled item to this one; this one comes first. */
  const listItemsToToggle = (item: Item): Item[] => {
    const last = lastToggledItem.current;
    const positionOf = (wanted: Item) => items.findIndex((it) => keyOf(it) === keyOf(wanted));
    const from = isShiftPressed.current && last !== undefined ? positionOf(last) : -1;
    if (from < 0) return [item];
    const to = positionOf(item);
    const range = items.slice(Math.min(from, to), Math.max(from, to) + 1);
    return [item, ...range.filter((it) => keyOf(it) !== keyOf(item))];
  };

  const toggleItem = useLatestCallback((item: Item) => {
    const isSelected = isItemSelected(item);
    if (isItemDisabled(item)) return;
    if (selectionType === 'single') {
      if (!isSelected) emitChange([item]);
      return;
    }
    (isSelected ? deselect : select)(listItemsToToggle(item));
    lastToggledItem.current = item;
  });
  const updateShiftToggle = useCallback((isPressed: boolean) => {
    isShiftPressed.current = isPressed;
  }, []);

  const labelOf = (label: string | undefined) =>
    joinTexts([ariaLabels?.selectionGroupLabel, label]) || undefined;

  return {
    isItemSelected,

    getItemSelectionProps: (item: Item) => ({
      item,
      name,
      selectionType: requireSelectionType(selectionType),
      ariaLabel: labelOf(ariaLabels?.itemSelectionLabel?.({ selectedItems }, item)),
      checked: isItemSelected(item),
      disabled: isItemDisabled(item),
      onChange: toggleItem,
    }),

    /** For the control over all items that are shown. */
    getSelectAllProps: () => {
      const isEverySelected = items.every((item) => isItemSelected(item) || isItemDisabled(item));
      const hasSelected = effectiveItems.length > 0;
      return {
        name,
        selectionType: requireSelectionType(selectionType),
        ariaLabel: labelOf(ariaLabels?.allItemsSelectionLabel?.({ selectedItems })),
        checked: hasSelected && isEverySelected,
        indeterminate: hasSelected && !isEverySelected,
        disabled: loading || items.every(isItemDisabled),
        onChange: () => (isEverySelected ? deselect : select)(items),
      };
    },

    /** The controls tell it at every press whether the shift key is down. */
    updateShiftToggle,
  };
}

function requireSelectionType(selectionType: SelectionType | undefined): SelectionType {
  if (selectionType) return selectionType;
  throw new Error('Invariant violation: calling selection props with missing selection type.');
}
