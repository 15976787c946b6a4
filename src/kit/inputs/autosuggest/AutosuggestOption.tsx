/*
 * Draws one line of the suggestions: the text as typed, a group's heading or an option. The item's
 * `type` decides both the content and the look, while highlight, position and id come ready-made
 * from the list and pass straight through. Being memoized, a line is drawn again only when one of
 * its props or a string it reads changes.
 */
import { memo } from 'react';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { DropdownOption } from '../options/DropdownOption.tsx';
import { OptionsListItem, type OptionsListItemProps } from '../options/OptionsListItem.tsx';
import { OptionMetadataStore } from '../options/option-metadata.ts';
import type { AutosuggestProps } from './Autosuggest.tsx';
import type { AutosuggestItem } from './use-autosuggest-items.ts';

interface AutosuggestOptionProps
  extends OptionsListItemProps,
    Pick<AutosuggestProps, 'enteredTextLabel'> {
  item: AutosuggestItem;
  /** It is what the field holds. */
  current: boolean;
  highlightText: string;
}

export const AutosuggestOption = memo(function AutosuggestOption({
  item,
  current,
  highlightText,
  enteredTextLabel,
  screenReaderContent,
  ...props
}: AutosuggestOptionProps) {
  const strings = useComponentStrings('autosuggest');
  const { type, value = '', disabled } = item;
  const isEnteredText = type === 'use-entered';
  // Where the item stands among the options as given. Items without such a record simply get no
  // index attributes.
  const place = OptionMetadataStore.get(item);

  const renderContent = () => {
    // The line for typed text is a whole phrase such as `Use "ham"`, so it gets no match marking,
    // and the separate screen reader text is dropped for it below.
    if (isEnteredText) {
      return strings('enteredTextLabel', enteredTextLabel?.(value), (format) => format({ value }));
    }
    if (type === 'parent') return item.label;
    return (
      <DropdownOption
        option={item}
        highlightedOption={props.highlighted}
        highlightText={highlightText}
      />
    );
  };
  return (
    <OptionsListItem
      {...props}
      ariaSelected={current}
      disabled={disabled}
      isParent={type === 'parent'}
      isChild={type === 'child'}
      hasBackground={isEnteredText}
      screenReaderContent={isEnteredText ? undefined : screenReaderContent}
      data-test-index={place?.throughIndex}
      data-in-group-index={place?.inGroupIndex}
      data-group-index={place?.groupIndex}
    >
      {renderContent()}
    </OptionsListItem>
  );
});
