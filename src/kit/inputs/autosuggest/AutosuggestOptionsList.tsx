/*
 * Turns the current items into the listbox inside the dropdown. It holds no state of its own: the
 * highlight comes in with the items state, and mouse moves and releases go back through the
 * handlers. One render function serves both the plain list, which draws every item, and the
 * virtual one, which draws a window of them and passes `rows` to say which.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { PlainOptionsList, type ScrollToOption } from '../options/PlainOptionsList.tsx';
import type { StatusType } from '../options/use-dropdown-status.tsx';
import { useHighlightedOptionAnnouncement } from '../options/use-highlighted-option-announcement.ts';
import { VirtualOptionsList } from '../options/VirtualOptionsList.tsx';
import type { AutosuggestProps } from './Autosuggest.tsx';
import { AutosuggestOption } from './AutosuggestOption.tsx';
import type { AutosuggestItemsHandlers, AutosuggestItemsState } from './use-autosuggest-items.ts';

interface AutosuggestOptionsListProps
  extends Pick<
    AutosuggestProps,
    'enteredTextLabel' | 'virtualScroll' | 'selectedAriaLabel' | 'renderHighlightedAriaLive'
  > {
  statusType: StatusType;
  autosuggestItemsState: AutosuggestItemsState;
  autosuggestItemsHandlers: Pick<
    AutosuggestItemsHandlers,
    'highlightVisibleOptionWithMouse' | 'selectVisibleOptionWithMouse'
  >;
  /** What the user has typed. */
  highlightText: string;
  highlightedOptionId: string;
  listId: string;
  /** The field that the list belongs to. */
  controlId: string;
  ariaDescribedby?: string;
  handleLoadMore: () => void;
  /** Something stands below the last suggestion. */
  hasDropdownStatus: boolean;
  /** The list's last line. */
  listBottom?: ReactNode;
}

export function AutosuggestOptionsList({
  statusType,
  autosuggestItemsState,
  autosuggestItemsHandlers,
  highlightText,
  highlightedOptionId,
  listId,
  controlId,
  ariaDescribedby,
  handleLoadMore,
  hasDropdownStatus,
  listBottom,
  enteredTextLabel,
  virtualScroll,
  selectedAriaLabel,
  renderHighlightedAriaLive,
}: AutosuggestOptionsListProps) {
  const { items, highlightedOption, highlightedIndex, highlightType, getItemGroup } =
    autosuggestItemsState;
  const { highlightVisibleOptionWithMouse, selectVisibleOptionWithMouse } =
    autosuggestItemsHandlers;
  const strings = useComponentStrings('autosuggest');
  const scrollToOption = useRef<ScrollToOption>(null);
  // Follows the highlight, so that an option reached by keyboard does not stay out of view. It
  // runs after the render, when the list has filled the ref.
  useEffect(() => scrollToOption.current?.(highlightedIndex), [highlightedIndex]);

  // The selected label belongs to an option whose value equals the text in the field, the same
  // test that marks a line as `current` below.
  const announcement = useHighlightedOptionAnnouncement({
    highlightedOption,
    getParent: getItemGroup,
    announceSelected: highlightedOption?.value === highlightText,
    selectedAriaLabel: strings('selectedAriaLabel', selectedAriaLabel),
    renderHighlightedAriaLive,
  });
  const List = virtualScroll ? VirtualOptionsList : PlainOptionsList;
  return (
    <List
      ref={scrollToOption}
      menuProps={{
        id: listId,
        open: true,
        statusType,
        ariaLabelledby: controlId,
        ariaDescribedby,
        nativeAttributes: { unselectable: 'on' },
        // The wrapper keeps the list's own arguments away from the loader.
        onLoadMore: () => handleLoadMore(),
        onMouseUp: selectVisibleOptionWithMouse,
        onMouseMove: highlightVisibleOptionWithMouse,
      }}
      entries={items}
      filteringValue={highlightText}
      {...{ highlightType, listBottom }}
      renderEntries={(entries, rows) =>
        entries.map((item, position) => {
          // In a virtual list the position within the window is not the position in the list. If
          // the first drawn row has index 40, its key and mouse target are 40 and it is announced
          // as number 41 of `items.length`. Without `rows` the two positions are the same. The
          // mouse handlers rely on this index to find the item.
          const index = rows?.[position]?.index ?? position;
          // Compared by identity, so of two options with the same value only one is highlighted.
          // `current` compares by value and would mark both. Only the highlighted line gets the id
          // that the field names as its active descendant, so that id stays unique.
          const isHighlighted = item === highlightedOption;
          return (
            <AutosuggestOption
              key={index}
              ref={rows?.[position]?.measureRef}
              data-mouse-target={index}
              virtualPosition={rows?.[position]?.start}
              ariaPosinset={index + 1}
              ariaSetsize={rows && items.length}
              padBottom={!hasDropdownStatus && items.length > 1 && index === items.length - 1}
              current={item.value === highlightText}
              {...{ item, highlightText, enteredTextLabel }}
              {...(isHighlighted && {
                id: highlightedOptionId,
                highlighted: true,
                highlightType: highlightType.type,
                screenReaderContent: announcement,
              })}
            />
          );
        })
      }
    />
  );
}
