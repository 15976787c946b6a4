/*
 * Holds the state shared by a select's trigger button, filter field and option list, and turns it
 * into props for each. Opening loads items and moves the focus into the filter, or into the list
 * if there is none; the highlight then moves by key or mouse while that focus stays put. Choosing
 * passes through `selectOption`, which reports the option to the owner and keeps no copy, so a new
 * choice shows once `selectedOptions` changes. Closing clears the filter text and the highlight.
 * The trigger closes the dropdown whenever it receives focus, and several handlers depend on that.
 */
import { type KeyboardEvent, type Ref, useEffect, useMemo, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import {
  type ComponentEvent,
  type ComponentEventHandler,
  emitEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import { KeyboardKeyCodes } from '../../foundation/base/keys.ts';
import { type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import type { AnchoredDropdownProps } from '../../layout/dropdown/AnchoredDropdown.tsx';
import type { OptionListBoxProps } from '../../layout/dropdown/OptionListBox.tsx';
import { useDropdownOpenState } from '../../layout/dropdown/use-dropdown-open-state.ts';
import type { InputCoreProps } from '../input/InputCore.tsx';
import {
  getOptionId,
  isEnabledOption,
  isSelectableOption,
  type OptionEntry,
  type SelectOption,
} from '../options/option-model.ts';
import type { OptionProps } from '../options/render-options.tsx';
import type { StatusType } from '../options/use-dropdown-status.tsx';
import { useOptionHighlight } from '../options/use-option-highlight.ts';
import { useTextMarking } from '../text-marking.ts';
import type { ButtonTriggerProps } from './ButtonTrigger.tsx';
import { describeSelection } from './selection.ts';

interface SelectStateInput {
  /** The lines of the list, as filtered. */
  options: readonly OptionEntry[];
  /**
   * The order counts: without a filter, the first one is highlighted on opening.
   */
  selectedOptions: readonly SelectOption[];
  disabled: boolean | undefined;
  updateSelectedOption: (option: SelectOption) => void;
  filteringType: 'none' | 'auto' | 'manual';
  setFilteringValue: (text: string) => void;
  statusType: StatusType;
  /**
   * Called with an empty text on opening, then with the filter's text after a delay.
   */
  fireLoadItems: (text: string) => void;
  /** The list stays open after a choice. */
  keepOpen?: boolean;
  /** Headings can be chosen: they stand for all options of their group. */
  useInteractiveGroups?: boolean;
  onFocus: ComponentEventHandler<object> | undefined;
  onBlur: ComponentEventHandler<object> | undefined;
  externalRef: Ref<FocusHandle> | undefined;
}

/** How the field, the filter and the list of a select work together. */
export function useSelectState({
  options,
  selectedOptions,
  disabled,
  updateSelectedOption,
  filteringType,
  setFilteringValue,
  statusType,
  fireLoadItems,
  keepOpen = false,
  useInteractiveGroups = false,
  onFocus,
  onBlur,
  externalRef,
}: SelectStateInput) {
  const trigger = useRef<HTMLButtonElement>(null);
  const filter = useRef<HTMLInputElement>(null);
  const list = useRef<HTMLUListElement>(null);
  useFocusForwarding(externalRef, trigger);
  const listId = useGeneratedId('option-list');
  const dialogId = useGeneratedId('dialog');
  const hasFilter = filteringType !== 'none';

  // Being highlighted doesn't mean an entry can be chosen: `selectOption` tests that separately
  // with `isSelectable`.
  const isHighlightable = (entry: OptionEntry | undefined) =>
    !!entry && (useInteractiveGroups || entry.type !== 'parent');
  const isSelectable = useInteractiveGroups ? isEnabledOption : isSelectableOption;
  const [{ highlightedOption, highlightedIndex, highlightType }, highlight] = useOptionHighlight({
    options,
    isHighlightable,
  });
  // Rebuilt only when one of these references changes, so an `options` or `selectedOptions` array
  // altered in place would go unnoticed.
  const selection = useMemo(
    () => describeSelection(options, selectedOptions, useInteractiveGroups),
    [options, selectedOptions, useInteractiveGroups],
  );

  const { isOpen, openedWithKeyboard, openDropdown, closeDropdown, toggleDropdown } =
    useDropdownOpenState({
      isLocked: disabled,
      onOpen: () => fireLoadItems(''),
      onClose: () => {
        highlight.resetHighlightWithKeyboard();
        setFilteringValue('');
      },
    });
  // The filter wins when it is rendered; otherwise its ref is null and the list takes the focus.
  const focusDropdown = () => (filter.current ?? list.current)?.focus({ preventScroll: true });
  // The effect below depends on this function. If its identity changed with each render, every
  // render of an open dropdown would pull the focus back inside.
  const startInside = useLatestCallback(() => {
    focusDropdown();
    const [selected] = selection.entries;
    if (hasFilter || !selected) return;
    // A chosen option that the list doesn't hold has an entry of its own, so `indexOf` gives -1
    // for it.
    if (openedWithKeyboard) highlight.highlightOptionWithKeyboard(selected);
    else highlight.setHighlightedIndexWithMouse(options.indexOf(selected), true);
  });
  useEffect(() => {
    if (isOpen) startInside();
  }, [isOpen, startInside]);

  const closeToTrigger = () => {
    // Focus leaves the list before it is hidden. If the trigger already has the focus, no focus
    // event follows, hence the explicit close after it.
    trigger.current?.focus();
    closeDropdown();
  };
  // Enter and Space pass no entry and so choose the highlighted one; a mouse click passes the
  // entry under it.
  const selectOption = (entry = highlightedOption) => {
    if (!entry || !isSelectable(entry)) return;
    // First: in answer to the choice the owner may send the focus on.
    if (!keepOpen) closeToTrigger();
    // For a heading this is the group itself, so the owner has to work out which of its options to
    // add or remove.
    updateSelectedOption(entry.option);
  };

  const openWithKeys = (press: ComponentEvent<KeyDetail>) => {
    const { up, down, space, enter } = KeyboardKeyCodes;
    const { keyCode } = press.detail;
    if (![up, down, space, enter].includes(keyCode)) return;
    press.preventDefault();
    // Only a starting point: without a filter, `startInside` runs after opening and moves on to
    // the first chosen entry, if there is one.
    if (keyCode === up || keyCode === down) highlight.goHomeWithKeyboard();
    openDropdown(true);
  };

  const handleListKeys = (press: ComponentEvent<KeyDetail>) => {
    switch (press.detail.keyCode) {
      case KeyboardKeyCodes.up:
        press.preventDefault();
        return highlight.moveHighlightWithKeyboard(-1);
      case KeyboardKeyCodes.down:
        press.preventDefault();
        return highlight.moveHighlightWithKeyboard(1);
      // Home and End keep their default action, so in the filter the caret moves too.
      case KeyboardKeyCodes.home:
        return highlight.goHomeWithKeyboard();
      case KeyboardKeyCodes.end:
        return highlight.goEndWithKeyboard();
      case KeyboardKeyCodes.enter:
        // Otherwise Enter in the filter could submit a surrounding form.
        press.preventDefault();
        return selectOption();
      case KeyboardKeyCodes.space:
        // In the filter it is a blank like any other.
        if (hasFilter) return;
        press.preventDefault();
        return selectOption();
    }
  };

  /** From wherever the focus is in the dropdown, and not for the dialog around it. */
  const closeOnEscape = (press: KeyboardEvent) => {
    // While closed, Escape travels on, so a dialog around the select can still react to it.
    if (!isOpen || press.keyCode !== KeyboardKeyCodes.escape) return;
    press.stopPropagation();
    closeToTrigger();
  };

  const rootProps = { onKeyDown: closeOnEscape, ...useTextMarking(filter) };

  // This `disabled` hides the hook's own, which locks the open state instead. When true, the
  // button gets neither mouse nor key handler.
  const getTriggerProps = (disabled = false, autoFocus = false): ButtonTriggerProps => ({
    ref: trigger,
    autoFocus,
    ariaHasPopup: hasFilter ? 'dialog' : 'listbox',
    ariaControls: isOpen ? (hasFilter ? dialogId : listId) : undefined,
    onFocus: closeDropdown,
    ...(!disabled && {
      onMouseDown: (press) => {
        // Keeps the browser from focusing the button after this handler. That focus would call
        // `closeDropdown` and undo an opening just made.
        press.preventDefault();
        if (isOpen) trigger.current?.focus();
        toggleDropdown();
      },
      onKeyDown: openWithKeys,
    }),
  });

  const getDropdownProps = (): Partial<AnchoredDropdownProps> => ({
    dropdownContentId: dialogId,
    dropdownContentRole: hasFilter ? 'dialog' : undefined,
    onFocus: () => emitEvent(onFocus, {}),
    onBlur: () => {
      emitEvent(onBlur, {});
      // Leaving the window takes no focus away: it must not stay on what is about to be hidden.
      if (isOpen && document.activeElement !== document.body) trigger.current?.focus();
      closeDropdown();
    },
  });

  // Goes to whichever element holds the real focus, the filter or the list, since options
  // themselves are never focused here.
  const activeDescendant = getOptionId(listId, highlightedIndex);
  const getMenuProps = (): OptionListBoxProps => ({
    id: listId,
    ref: list,
    open: isOpen,
    statusType,
    onMouseUp: (index) => {
      if (index >= 0) selectOption(options[index]);
    },
    onMouseMove: (index) => {
      if (index >= 0) highlight.setHighlightedIndexWithMouse(index);
    },
    onKeyDown: hasFilter ? undefined : handleListKeys,
    nativeAttributes: {
      'aria-multiselectable': useInteractiveGroups || undefined,
      'aria-activedescendant': hasFilter ? undefined : activeDescendant,
    },
  });

  const getFilterProps = (): Partial<InputCoreProps> => ({
    ref: filter,
    onKeyDown: handleListKeys,
    onChange: ({ detail }) => {
      // The entries are about to change, so the old highlight is dropped along with the old text.
      setFilteringValue(detail.value);
      highlight.resetHighlightWithKeyboard();
    },
    // If "ab" is reported late when the field already reads "abc", the two differ and nothing is
    // loaded for "ab".
    __onDelayedInput: ({ detail }) => {
      // The dropdown may have closed since, and the text is gone.
      if (detail.value === filter.current?.value) fireLoadItems(detail.value);
    },
    __nativeAttributes: {
      'aria-activedescendant': activeDescendant,
      'aria-owns': listId,
      'aria-controls': listId,
    },
  });

  // `highlighted` compares by identity, so `entry` must be the very object from `options`. After
  // the last entry `options[index + 1]` is undefined, which counts as not selected. A heading at
  // index 2 that can't be chosen gets -1 as its mouse target, and the mouse handlers skip negative
  // indexes.
  const getOptionProps = (entry: OptionEntry, index: number): OptionProps => ({
    key: index,
    id: getOptionId(listId, index),
    option: entry,
    highlighted: entry === highlightedOption,
    selected: selection.isSelected(entry),
    isNextSelected: selection.isSelected(options[index + 1]),
    indeterminate: selection.isIndeterminate(entry),
    'data-mouse-target': isHighlightable(entry) ? index : -1,
  });

  return {
    isOpen,
    highlightedOption,
    highlightedIndex,
    highlightType,
    selectedEntries: selection.entries,
    announceSelected: !!highlightedOption && selection.isSelected(highlightedOption),
    dialogId,
    selectOption,
    highlightOption: highlight.highlightOptionWithKeyboard,
    focusDropdown,
    rootProps,
    getTriggerProps,
    getDropdownProps,
    getMenuProps,
    getFilterProps,
    getOptionProps,
  };
}
