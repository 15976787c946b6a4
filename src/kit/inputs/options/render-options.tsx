/*
 * Turns the entries of a list into elements, one for each. What the select's state says of an
 * entry comes from `getOptionProps`, its numbers from `OptionMetadataStore`, and its spot and
 * measuring ref from `virtualItems`, if given. `options` and `virtualItems` run in parallel: the
 * entry at one position belongs to the row at the same position.
 */
import { MultiselectOptionItem } from './MultiselectOptionItem.tsx';
import { OptionMetadataStore } from './option-metadata.ts';
import type { OptionEntry } from './option-model.ts';
import { SelectableOptionItem } from './SelectableOptionItem.tsx';
import type { HighlightType } from './use-option-highlight.ts';
import type { VirtualRow } from './use-virtual-rows.ts';

/** What the state of a select says about one entry of its list. */
export interface OptionProps {
  key: number;
  id: string | undefined;
  option: OptionEntry;
  highlighted: boolean;
  selected: boolean;
  isNextSelected: boolean;
  indeterminate: boolean;
  'data-mouse-target': number;
}

interface RenderOptionsInput {
  options: readonly OptionEntry[];
  getOptionProps: (entry: OptionEntry, index: number) => OptionProps;
  filteringValue: string;
  highlightType: HighlightType;
  checkboxes?: boolean;
  /** Something stands below the last option. */
  hasDropdownStatus: boolean;
  useInteractiveGroups?: boolean;
  screenReaderContent: string;
  ariaSetsize?: number;
  /** The place of each option, when only those in view are on the page. */
  virtualItems?: readonly VirtualRow[];
}

export function renderOptions({
  options,
  getOptionProps,
  filteringValue,
  highlightType,
  checkboxes = false,
  hasDropdownStatus,
  useInteractiveGroups,
  screenReaderContent,
  ariaSetsize,
  virtualItems,
}: RenderOptionsInput) {
  // Chosen once for the whole list. When `useInteractiveGroups` changes, React sees another
  // component type and mounts all the items anew.
  const Item = useInteractiveGroups ? MultiselectOptionItem : SelectableOptionItem;
  return options.map((entry, position) => {
    const virtualItem = virtualItems?.[position];
    // `position` counts the entries handed in, `index` those of the whole list. If the rows drawn
    // begin at 40, the first has position 0, index 40 and `ariaPosinset` 41.
    const index = virtualItem?.index ?? position;
    // React wants `key` written out rather than spread, and `highlighted` also decides below
    // whether the highlight's props are passed.
    const { key, highlighted, ...props } = getOptionProps(entry, index);
    // Undefined for a heading, as `numberOptions` passes over those, so its three data attributes
    // are left off.
    const place = OptionMetadataStore.get(entry);
    return (
      <Item
        {...props}
        key={key}
        ref={virtualItem?.measureRef}
        filteringValue={filteringValue}
        hasCheckbox={checkboxes}
        padBottom={!hasDropdownStatus && position === options.length - 1}
        virtualPosition={virtualItem?.start}
        ariaPosinset={index + 1}
        ariaSetsize={ariaSetsize}
        highlighted={highlighted}
        // Only where it matters: so the others needn't be drawn again.
        {...(highlighted && { highlightType: highlightType.type, screenReaderContent })}
        data-group-index={place?.groupIndex}
        data-child-index={place?.inGroupIndex}
        data-test-index={place?.throughIndex}
      />
    );
  });
}
