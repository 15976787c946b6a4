/*
 * Joins a text field with a dropdown that holds either suggestions or a form. The options are
 * narrowed down here, turned into items with a highlight by a hook, and drawn by a memoized list;
 * keys from the field and the mouse in the list move the same highlight and end in the same
 * choice. Loading follows focus, typing, scrolling and the recovery button. As the suggestions may
 * be older than the text, the props of the list are kept stable while typing, and the arrow keys
 * bring the suggestions up to date before they move.
 */
import { memo, type ReactNode, type Ref, useImperativeHandle, useMemo, useRef } from 'react';
import { useLatestCallback } from '../../foundation/base/callbacks.ts';
import {
  type ComponentEventHandler,
  emitCancelableEvent,
  emitEvent,
  type KeyDetail,
} from '../../foundation/base/events.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import { firstTabbable } from '../../foundation/base/focus.tsx';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import {
  AutosuggestInput,
  type AutosuggestInputHandle,
} from '../../inputs/autosuggest/AutosuggestInput.tsx';
import { AutosuggestOptionsList } from '../../inputs/autosuggest/AutosuggestOptionsList.tsx';
import {
  type AutosuggestItem,
  useAutosuggestItems,
} from '../../inputs/autosuggest/use-autosuggest-items.ts';
import { useAutosuggestLoadMore } from '../../inputs/autosuggest/use-autosuggest-load-more.ts';
import { DropdownStatusFooter } from '../../inputs/options/DropdownStatusFooter.tsx';
import {
  type DropdownStatusTexts,
  type StatusType,
  useDropdownStatus,
} from '../../inputs/options/use-dropdown-status.tsx';
import type { LoadItemsDetail } from '../../inputs/options/use-load-items.ts';
import styles from './property-filter.module.css';
import { filterSuggestionOptions, type SuggestionGroup } from './suggestions.ts';

interface PropertyFilterAutosuggestProps
  extends Omit<FieldAttributes, 'invalid'>,
    Omit<DropdownStatusTexts, 'noMatch'> {
  className?: string;
  value: string;
  options: readonly SuggestionGroup[];
  /** The text that the suggestions are for. They may be a little behind the value. */
  suggestedFor?: string;
  /** What the suggestions have to hold. */
  filterText?: string;
  /** Brings the suggestions up to the value at once. */
  onCatchUp?: () => void;
  statusType?: StatusType;
  placeholder?: string;
  disabled?: boolean;
  ariaLabel?: string;
  clearAriaLabel?: string;
  enteredTextLabel?: (value: string) => string;
  hideEnteredTextOption?: boolean;
  virtualScroll?: boolean;
  expandToViewport?: boolean;
  /** Takes the place of the suggestions. */
  customForm?: ReactNode;
  /** The element that tells how much the filter leaves. */
  searchResultsId?: string;
  onChange: ComponentEventHandler<{ value: string }>;
  onFocus?: ComponentEventHandler;
  onBlur?: ComponentEventHandler;
  onKeyDown?: ComponentEventHandler<KeyDetail>;
  onLoadItems?: ComponentEventHandler<LoadItemsDetail>;
  /** After `onChange`. Preventing it keeps the suggestions open. */
  onOptionClick?: ComponentEventHandler<AutosuggestItem>;
  ref?: Ref<AutosuggestInputHandle>;
}

/**
 * Skips a render when all its props are the same as before. That is why the state and the handlers
 * passed to it are memoized below; a function written inline there would undo this at every
 * letter.
 */
const SuggestionsList = memo(AutosuggestOptionsList);

/** The field that filters are typed in, with suggestions for what may come next. */
export function PropertyFilterAutosuggest({
  ref,
  value,
  options,
  suggestedFor = value,
  filterText = suggestedFor,
  onCatchUp,
  statusType = 'finished',
  enteredTextLabel,
  hideEnteredTextOption,
  virtualScroll,
  customForm,
  searchResultsId,
  ariaDescribedby,
  empty,
  loadingText,
  finishedText,
  errorText,
  recoveryText,
  onChange,
  onFocus,
  onLoadItems,
  onOptionClick,
  ...props
}: PropertyFilterAutosuggestProps) {
  const ownControlId = useGeneratedId('input');
  // The same id goes to the field and to the list, so an id from the owner has to reach both.
  const controlId = props.controlId ?? ownControlId;
  const listId = useGeneratedId('list');
  const footerId = useGeneratedId('footer');
  const highlightedOptionId = useGeneratedId();
  const input = useRef<AutosuggestInputHandle>(null);
  const form = useRef<HTMLDivElement>(null);
  // The component uses the field's handle itself, so the owner gets one that passes the calls on.
  // Before the field is mounted, a call does nothing.
  useImperativeHandle(ref, () => ({
    focus: (focusOptions) => input.current?.focus(focusOptions),
    select: () => input.current?.select(),
    open: () => input.current?.open(),
    close: () => input.current?.close(),
  }));

  // The order matters: the text is reported first, so `onOptionClick` comes after it and may set
  // another one. If that event is prevented, the dropdown stays open and only the highlight is
  // dropped. `itemsHandlers` is declared further down, which works because a choice is made only
  // after the render.
  const choose = (item: AutosuggestItem) => {
    emitEvent(onChange, { value: item.value ?? '' });
    const staysOpen = emitCancelableEvent(onOptionClick, item);
    if (staysOpen) itemsHandlers.resetHighlightWithKeyboard();
    else input.current?.close();
  };
  // Without `filterText` the options are matched against `suggestedFor`, and without that against
  // the value.
  const shownOptions = useMemo(
    () => filterSuggestionOptions(options, filterText),
    [options, filterText],
  );
  // Filtering is "manual" because the options are already narrowed down above.
  const [itemsState, itemsHandlers] = useAutosuggestItems({
    options: shownOptions,
    filterValue: suggestedFor,
    filterText,
    filteringType: 'manual',
    hideEnteredTextLabel: hideEnteredTextOption,
    onSelectItem: choose,
  });
  // Taken out of the record one by one, to serve as the dependencies that decide when the list
  // gets a new state.
  const { items, highlightedOption, highlightedIndex, highlightType } = itemsState;
  // The list stays as it is while the field shows another letter.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the record is another one in every render
  const listState = useMemo(
    () => itemsState,
    [items, highlightedOption, highlightedIndex, highlightType],
  );
  // Wrapped so that the list can be handed the same functions in each render while they still run
  // the newest handlers.
  const highlightWithMouse = useLatestCallback(itemsHandlers.highlightVisibleOptionWithMouse);
  const selectWithMouse = useLatestCallback(itemsHandlers.selectVisibleOptionWithMouse);
  const listHandlers = useMemo(
    () => ({
      highlightVisibleOptionWithMouse: highlightWithMouse,
      selectVisibleOptionWithMouse: selectWithMouse,
    }),
    [highlightWithMouse, selectWithMouse],
  );
  // `onCatchUp` may bring in new items just before this is called. The handler of the current
  // render would still move through the old ones.
  const moveHighlight = useLatestCallback(itemsHandlers.moveHighlightWithKeyboard);
  const load = useAutosuggestLoadMore({
    ...{ options, statusType },
    onLoadItems: (detail) => emitEvent(onLoadItems, detail),
  });
  const loadMore = useLatestCallback(load.fireLoadMoreOnScroll);
  // Empty means neither text nor items: with "x" typed and nothing found, `isEmpty` is false.
  const status = useDropdownStatus({
    ...{ statusType, empty, loadingText, finishedText, errorText, recoveryText },
    isEmpty: !value && items.length === 0,
    hasRecoveryCallback: !!onLoadItems,
    // The press may take the focus to the recovery button, so it is given back to the field.
    onRecoveryClick: () => {
      load.fireLoadMoreOnRecoveryClick();
      input.current?.focus();
    },
  });
  // A form leaves no room for a status, whatever the loading is doing.
  const hasStatus = !customForm && !!status.content;
  // Placed either at the end of the list or, when sticky, in the footer of the dropdown, never in
  // both, so its id stays unique.
  const statusLine = (
    <DropdownStatusFooter id={footerId} content={status.content} hasItems={items.length > 0} />
  );

  // A form wins over the suggestions, even when there are some.
  const renderContent = () => {
    if (customForm) {
      return (
        <div ref={form} className={styles['custom-content-wrapper']}>
          {customForm}
        </div>
      );
    }
    if (items.length === 0) return null;
    return (
      <SuggestionsList
        autosuggestItemsState={listState}
        autosuggestItemsHandlers={listHandlers}
        highlightText={filterText}
        handleLoadMore={loadMore}
        hasDropdownStatus={hasStatus}
        listBottom={hasStatus && !status.isSticky && statusLine}
        ariaDescribedby={hasStatus ? footerId : undefined}
        {...{ statusType, listId, controlId, highlightedOptionId, virtualScroll, enteredTextLabel }}
      />
    );
  };

  // An entry for the typed text alone does not open the dropdown: there has to be another item, a
  // status or a form. Focus loops around a form only when the dropdown may leave its surroundings,
  // and around suggestions only when there is an error with a recovery to reach. The caller's
  // description is joined with the element that tells the count, which comes first.
  return (
    <AutosuggestInput
      {...props}
      ref={input}
      value={value}
      controlId={controlId}
      ariaControls={listId}
      ariaActivedescendant={highlightedOption && highlightedOptionId}
      ariaDescribedby={joinTexts([searchResultsId, ariaDescribedby]) || undefined}
      loopFocus={
        customForm
          ? props.expandToViewport
          : statusType === 'error' && !!recoveryText && !!onLoadItems
      }
      dropdownExpanded={items.some((it) => it.type !== 'use-entered') || hasStatus || !!customForm}
      // The first suggestions, or a form, may take more room than what stood in their place.
      dropdownContentKey={customForm ? 'form' : options.length === 0}
      dropdownContentFocusable={!!customForm}
      dropdownWidth={customForm ? 200 : 300}
      dropdownContent={renderContent()}
      dropdownFooter={hasStatus && status.isSticky && statusLine}
      onChange={({ detail }) => {
        // The highlight belongs to the text before the change; kept, it would let Enter pick a
        // suggestion for the old text.
        itemsHandlers.resetHighlightWithKeyboard();
        emitEvent(onChange, detail);
      }}
      onFocus={() => {
        load.fireLoadMoreOnInputFocus();
        emitEvent(onFocus);
      }}
      onDelayedInput={({ detail }) => load.fireLoadMoreOnInputChange(detail.value)}
      onCloseDropdown={itemsHandlers.resetHighlightWithKeyboard}
      onPressArrowDown={() => {
        // Catching up comes first, so that the step is made in the suggestions for the current
        // text.
        onCatchUp?.();
        moveHighlight(1);
        // `form.current` is set only while a form is shown; the arrow then leads from the field to
        // its first control.
        if (form.current) firstTabbable(form.current)?.focus();
      }}
      onPressArrowUp={() => {
        // Unlike the arrow down, this one does not lead into a form.
        onCatchUp?.();
        moveHighlight(-1);
      }}
      onPressEnter={itemsHandlers.selectHighlightedOptionWithKeyboard}
    />
  );
}
