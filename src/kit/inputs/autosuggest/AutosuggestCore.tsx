/*
 * Joins the text field, the suggestions, the loading of further ones and the status line into one
 * controlled component. The text lives with the owner: `value` filters the items, and both typing
 * and taking a suggestion go out through `onChange` and come back as a new `value`. The highlight
 * lives in the items hook; the field's keys move it, and the list draws it. Focus, a pause in
 * typing, scrolling and the recovery link each ask for suggestions through the same loader.
 */
import { useImperativeHandle, useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import type { InternalProps } from '../../foundation/base/public-component.ts';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { warnControlledWithoutHandler, warnOnce } from '../../foundation/base/warnings.ts';
import { DropdownStatusFooter } from '../options/DropdownStatusFooter.tsx';
import { warnMissingOptionValue } from '../options/option-model.ts';
import { useDropdownStatus } from '../options/use-dropdown-status.tsx';
import type { AutosuggestProps } from './Autosuggest.tsx';
import { AutosuggestInput, type AutosuggestInputHandle } from './AutosuggestInput.tsx';
import { AutosuggestOptionsList } from './AutosuggestOptionsList.tsx';
import { type AutosuggestItem, useAutosuggestItems } from './use-autosuggest-items.ts';
import { useAutosuggestLoadMore } from './use-autosuggest-load-more.ts';

/**
 * One array for all renders. A default written as `[]` would be a new object each time and look
 * like changed options to whatever compares by identity.
 */
const noOptions: [] = [];

export function AutosuggestCore({
  ref,
  value: givenValue,
  options = noOptions,
  filteringType = 'auto',
  statusType = 'finished',
  enteredTextLabel,
  hideEnteredTextLabel = false,
  filteringResultsText,
  empty,
  loadingText,
  finishedText,
  errorText,
  recoveryText,
  errorIconAriaLabel,
  selectedAriaLabel,
  renderHighlightedAriaLive,
  virtualScroll,
  onChange,
  onSelect,
  onLoadItems,
  ...props
}: AutosuggestProps & InternalProps) {
  warnControlledWithoutHandler('Autosuggest', 'value', givenValue, 'onChange', onChange);
  warnMissingOptionValue('Autosuggest', 'options', options);
  if (recoveryText && !onLoadItems) {
    warnOnce('Autosuggest', '`onLoadItems` must be provided for `recoveryText` to be displayed.');
  }
  if (!enteredTextLabel && !hideEnteredTextLabel) {
    warnOnce('Autosuggest', 'A value for enteredTextLabel must be provided.');
  }
  const value = givenValue ?? '';
  const strings = useComponentStrings('autosuggest');
  const field = useFieldContextProps(props);
  const inputId = useGeneratedId('input');
  // The field and the list's label must share this id, so it is settled once here and handed to
  // both.
  const controlId = field.controlId ?? inputId;
  const listId = useGeneratedId('list');
  const footerId = useGeneratedId('footer');
  const highlightedOptionId = useGeneratedId();
  const input = useRef<AutosuggestInputHandle>(null);
  useImperativeHandle(ref, () => ({
    focus: (focusOptions) => input.current?.focus(focusOptions),
    select: () => input.current?.select(),
  }));

  // Runs for a suggestion and for the text as typed alike. The owner hears `onChange` before
  // `onSelect`, so the new value is on its way when the choice is reported, and the dropdown
  // closes last. For the text as typed `selectedOption` stays undefined: taking "en" reports the
  // value "en" and no option.
  const take = (item: AutosuggestItem) => {
    const taken = item.value ?? '';
    emitEvent(onChange, { value: taken });
    emitEvent(onSelect, {
      value: taken,
      selectedOption: item.type === 'use-entered' ? undefined : item.option,
    });
    input.current?.close();
  };
  const [itemsState, itemsHandlers] = useAutosuggestItems({
    ...{ options, filteringType, hideEnteredTextLabel },
    filterValue: value,
    filterText: value,
    onSelectItem: take,
  });
  const { items, highlightedOption } = itemsState;
  const load = useAutosuggestLoadMore({
    ...{ options, statusType },
    onLoadItems: (detail) => emitEvent(onLoadItems, detail),
  });

  // Even one blank counts as a filter. The count of results is worked out only for a filtered
  // list, and `isEmpty` holds only for an unfiltered one, so the two never apply together.
  const isFiltered = value !== '';
  const status = useDropdownStatus({
    ...{ statusType, empty, loadingText, finishedText, errorText, isFiltered },
    recoveryText: strings('recoveryText', recoveryText),
    errorIconAriaLabel: strings('errorIconAriaLabel', errorIconAriaLabel),
    filteringResultsText: isFiltered
      ? filteringResultsText?.(items.length, options.length)
      : undefined,
    isEmpty: !isFiltered && items.length === 0,
    hasRecoveryCallback: !!onLoadItems,
    // Asks again first and then brings the focus from the link back to the field, where the user
    // can go on typing.
    onRecoveryClick: () => {
      load.fireLoadMoreOnRecoveryClick();
      input.current?.focus();
    },
  });
  // Shown in one of two places, never both: as the last line inside the list, or in the dropdown's
  // footer when the status is sticky. The list refers to it by `footerId` in either case.
  const statusLine = (
    <DropdownStatusFooter id={footerId} content={status.content} hasItems={items.length > 0} />
  );

  return (
    <AutosuggestInput
      {...props}
      ref={input}
      value={value}
      controlId={controlId}
      ariaControls={listId}
      ariaActivedescendant={highlightedOption && highlightedOptionId}
      loopFocus={statusType === 'error' && !!recoveryText && !!onLoadItems}
      dropdownExpanded={items.some((it) => it.type !== 'use-entered') || !!status.content}
      // The first suggestions may take more room than what stood in their place.
      dropdownContentKey={options.length === 0}
      dropdownContent={
        (items.length > 0 || !!status.content) && (
          <AutosuggestOptionsList
            autosuggestItemsState={itemsState}
            autosuggestItemsHandlers={itemsHandlers}
            highlightText={value}
            enteredTextLabel={enteredTextLabel}
            handleLoadMore={load.fireLoadMoreOnScroll}
            hasDropdownStatus={!!status.content}
            listBottom={!status.isSticky && statusLine}
            ariaDescribedby={status.content ? footerId : undefined}
            {...{ statusType, listId, controlId, highlightedOptionId, virtualScroll }}
            {...{ selectedAriaLabel, renderHighlightedAriaLive }}
          />
        )
      }
      dropdownFooter={status.isSticky && !!status.content && statusLine}
      onChange={({ detail }) => {
        // Typing ends the view of all suggestions that the focus began, and drops the highlight,
        // which may belong to an item that the new text filters out. Clearing the field with
        // Escape comes through here too.
        itemsHandlers.setShowAll(false);
        itemsHandlers.resetHighlightWithKeyboard();
        emitEvent(onChange, detail);
      }}
      onFocus={() => {
        // A field that already holds a text shows all suggestions when the user comes to it, not
        // just those that match. With "x" in the field, the full list appears until something is
        // typed.
        itemsHandlers.setShowAll(true);
        load.fireLoadMoreOnInputFocus();
        emitEvent(props.onFocus);
      }}
      onDelayedInput={({ detail }) => load.fireLoadMoreOnInputChange(detail.value)}
      onCloseDropdown={itemsHandlers.resetHighlightWithKeyboard}
      onPressArrowDown={() => itemsHandlers.moveHighlightWithKeyboard(1)}
      onPressArrowUp={() => itemsHandlers.moveHighlightWithKeyboard(-1)}
      onPressEnter={itemsHandlers.selectHighlightedOptionWithKeyboard}
    />
  );
}
