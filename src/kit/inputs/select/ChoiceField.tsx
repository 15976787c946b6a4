/*
 * Joins filtering, loading, selection state, typing and the dropdown into one field that serves
 * both the single and the multiple select. The options are first flattened and filtered, and that
 * list feeds the selection state, the drawing in steps, the typing and the status line. The order
 * of the hooks matters, since later ones take the results of earlier ones. A press on an option
 * goes through `useSelectState` to `onChoose`, and the new choice comes back as `selectedOptions`.
 * The filter text is the only state declared here.
 */
import clsx from 'clsx';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { useFieldContextProps } from '../../foundation/base/field-context.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { ScreenReaderText } from '../../foundation/base/screen-reader-text.tsx';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { warnOnce } from '../../foundation/base/warnings.ts';
import { AnchoredDropdown } from '../../layout/dropdown/AnchoredDropdown.tsx';
import { DropdownStatusFooter } from '../options/DropdownStatusFooter.tsx';
import { flattenAndFilterOptions } from '../options/filter-options.ts';
import {
  type OptionEntry,
  type SelectOption,
  type SelectOptionGroup,
  warnMissingOptionValue,
} from '../options/option-model.ts';
import { PlainOptionsList, type ScrollToOption } from '../options/PlainOptionsList.tsx';
import { renderOptions } from '../options/render-options.tsx';
import { useDropdownStatus } from '../options/use-dropdown-status.tsx';
import { useEntriesInSteps } from '../options/use-entries-in-steps.ts';
import { useHighlightedOptionAnnouncement } from '../options/use-highlighted-option-announcement.ts';
import { useLoadItems } from '../options/use-load-items.ts';
import { VirtualOptionsList } from '../options/VirtualOptionsList.tsx';
import { DropdownFilterInput } from './DropdownFilterInput.tsx';
import type { ChoiceFieldProps } from './Select.tsx';
import { SelectTrigger, type SelectTriggerVariant } from './SelectTrigger.tsx';
import styles from './select.module.css';
import { useSelectState } from './use-select-state.ts';
import { useTypeToSelect } from './use-type-to-select.ts';

interface ChoiceFieldCoreProps extends ChoiceFieldProps, InternalProps {
  componentName: 'Select' | 'Multiselect';
  /**
   * Always a list, also for a single choice, where it holds one option or none.
   */
  selectedOptions: readonly SelectOption[];
  /** An option was pressed, or a heading, in the list as it is filtered now. */
  onChoose: (option: SelectOption, list: readonly OptionEntry[]) => void;
  triggerVariant: SelectTriggerVariant;
  /** Several options can be chosen: whole groups too, and the list stays open. */
  isMultiple?: boolean;
  keepOpen?: boolean;
  inFilteringToken?: boolean;
  /** Stands below the field. */
  children?: ReactNode;
}

/**
 * One shared array, because a literal as the default would be a new one on each render and make
 * the filtering below run again every time.
 */
const noOptions: [] = [];

/** A field with a list that opens, for one choice or for several. */
export function ChoiceField({
  __internalRootRef,
  componentName,
  selectedOptions,
  onChoose,
  triggerVariant,
  isMultiple = false,
  keepOpen,
  inFilteringToken,
  children,
  ref,
  options = noOptions,
  filteringType = 'none',
  statusType = 'finished',
  placeholder,
  disabled,
  ariaLabel,
  onLoadItems,
  ...props
}: ChoiceFieldCoreProps) {
  warnMissingOptionValue(componentName, 'options', options);
  if (props.recoveryText && !onLoadItems) {
    warnOnce(componentName, '`onLoadItems` must be provided for `recoveryText` to be displayed.');
  }
  const strings = useComponentStrings('select');
  const field = useFieldContextProps(props);
  const triggerId = useGeneratedId('trigger');
  // An id from the surrounding form field comes first, so that its label points at this control.
  const controlId = field.controlId ?? triggerId;
  const ariaLabelId = useGeneratedId(`${componentName.toLowerCase()}-arialabel-`);
  const footerId = useGeneratedId('footer');
  const hasFilter = filteringType !== 'none';

  // It changes only through the setter handed to `useSelectState`, which lets that hook empty it
  // again when the list closes.
  const [filteringValue, setFilteringValue] = useState('');
  const { filteredOptions, parentMap, totalCount, matchesCount } = useMemo(
    () => flattenAndFilterOptions(options, filteringType, filteringValue),
    [options, filteringType, filteringValue],
  );
  const load = useLoadItems({ options, statusType, onLoadItems });
  // It works on the filtered list, so the highlighted index and the keys refer to what is shown,
  // not to all of `options`.
  const select = useSelectState({
    ...{ selectedOptions, filteringType, setFilteringValue, statusType, keepOpen },
    disabled,
    fireLoadItems: load.fireLoadItems,
    options: filteredOptions,
    updateSelectedOption: (option) => onChoose(option, filteredOptions),
    useInteractiveGroups: isMultiple,
    onFocus: props.onFocus,
    onBlur: props.onBlur,
    externalRef: ref,
  });
  const { isOpen, highlightedOption, highlightedIndex, highlightType } = select;
  // Where several are chosen, the first one decides how far the list has to be drawn.
  const [chosen] = select.selectedEntries;
  // Gives a growing part of the list, and `isComplete` once all of it is there. The index is -1
  // when nothing is chosen or the chosen entry is not among the filtered ones.
  const { drawnEntries, isComplete } = useEntriesInSteps(filteredOptions, {
    isOpen,
    chosenIndex: chosen ? filteredOptions.indexOf(chosen) : -1,
  });

  // The list fills this with its own scroll function, so it may be empty while no list is there;
  // hence the optional call below.
  const scrollToOption = useRef<ScrollToOption>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: an option that comes later is scrolled to then
  useEffect(() => scrollToOption.current?.(highlightedIndex), [highlightedIndex, isComplete]);

  // A closed select takes what is typed as its choice at once.
  const choosesByTyping = !isMultiple && !isOpen;
  // Off when there is a filter, as letters belong in its field, and off for a closed multiple
  // select. While a single select is closed, the search starts from the chosen option and its hit
  // is chosen; while a list is open, the hit is only highlighted.
  const typing = useTypeToSelect({
    isEnabled: !hasFilter && (isOpen || !isMultiple),
    options: filteredOptions,
    highlightedOption: choosesByTyping ? select.selectedEntries[0] : highlightedOption,
    highlightOption: choosesByTyping ? select.selectOption : select.highlightOption,
    useInteractiveGroups: isMultiple,
  });

  // Without a match the text about the number of results is held back, and the status is told by
  // `isNoMatch` instead.
  const isFiltered = hasFilter && filteringValue !== '' && matchesCount > 0;
  const status = useDropdownStatus({
    ...props,
    statusType,
    recoveryText: strings('recoveryText', props.recoveryText),
    errorIconAriaLabel: strings('errorIconAriaLabel', props.errorIconAriaLabel),
    filteringResultsText: isFiltered
      ? props.filteringResultsText?.(matchesCount, totalCount)
      : undefined,
    isEmpty: options.length === 0,
    isNoMatch: matchesCount === 0,
    isFiltered,
    hasRecoveryCallback: !!onLoadItems,
    // The link that was pressed has the focus. Moving the focus into the dropdown keeps it from
    // getting lost when a new status takes the link away.
    onRecoveryClick: () => {
      load.handleRecoveryClick();
      // The link is about to go.
      select.focusDropdown();
    },
  });
  // Placed in one of two spots below: as the footer of the dropdown when it is sticky, otherwise
  // at the end of the list, where it scrolls along.
  const statusLine = (
    <DropdownStatusFooter id={footerId} content={isOpen ? status.content : null} />
  );
  const announcement = useHighlightedOptionAnnouncement({
    highlightedOption,
    // The cast relies on a parent entry being a group heading.
    getParent: (entry) => parentMap.get(entry)?.option as SelectOptionGroup | undefined,
    announceSelected: select.announceSelected,
    selectedAriaLabel: strings('selectedAriaLabel', props.selectedAriaLabel),
    renderHighlightedAriaLive: props.renderHighlightedAriaLive,
  });

  // `aria-labelledby` wins over `aria-label`, so the owner's `ariaLabel` is rendered as hidden
  // text with an id and takes its place after the label of the form field.
  const label = joinTexts([field.ariaLabelledby, ariaLabel && ariaLabelId]);
  // The list is named by the label and the control itself. With a filter the dropdown gets the
  // same naming.
  const labelling = {
    ariaLabelledby: joinTexts([label, controlId]),
    ariaDescribedby: status.content ? footerId : undefined,
  };
  // The virtual list is given all filtered options and draws those in view; the plain one is given
  // only the entries drawn so far.
  const OptionsList = props.virtualScroll ? VirtualOptionsList : PlainOptionsList;
  return (
    <div
      {...pickRootAttributes(props)}
      {...select.rootProps}
      {...typing}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <AnchoredDropdown
        {...select.getDropdownProps()}
        {...(hasFilter && labelling)}
        open={isOpen}
        expandToViewport={props.expandToViewport}
        stretchBeyondTriggerWidth
        stretchTriggerHeight={inFilteringToken}
        // The first options may take more room than what stood in their place, and the last ones more
        // than the first.
        contentKey={options.length === 0 || (props.expandToViewport && isComplete)}
        onMouseDown={(press) => {
          // Preventing the default keeps the focus where it is when an option or empty space is
          // pressed, so the press doesn't count as leaving the select. The focused element itself
          // is exempt, so that the mouse can still place the cursor in the filter.
          if (press.target !== document.activeElement) press.preventDefault();
        }}
        trigger={
          <SelectTrigger
            {...{ selectedOptions, triggerVariant, placeholder, inFilteringToken }}
            {...{ isOpen, disabled }}
            controlId={controlId}
            invalid={field.invalid}
            ariaLabelledby={label}
            ariaDescribedby={field.ariaDescribedby}
            triggerProps={select.getTriggerProps(disabled, props.autoFocus)}
          />
        }
        header={
          hasFilter && (
            <DropdownFilterInput
              {...select.getFilterProps()}
              filteringType={filteringType}
              value={filteringValue}
              placeholder={props.filteringPlaceholder}
              ariaLabel={props.filteringAriaLabel}
              clearAriaLabel={props.filteringClearAriaLabel}
              ariaRequired={props.ariaRequired}
            />
          )
        }
        footer={status.isSticky && statusLine}
      >
        <OptionsList
          ref={scrollToOption}
          menuProps={{ ...select.getMenuProps(), ...labelling, onLoadMore: load.handleLoadMore }}
          entries={props.virtualScroll ? filteredOptions : drawnEntries}
          listBottom={!status.isSticky && statusLine}
          {...{ filteringValue, highlightType }}
          renderEntries={(entries, virtualItems) =>
            renderOptions({
              options: entries,
              getOptionProps: select.getOptionProps,
              checkboxes: isMultiple,
              useInteractiveGroups: isMultiple,
              hasDropdownStatus: !!status.content,
              screenReaderContent: announcement,
              ariaSetsize: virtualItems && filteredOptions.length,
              ...{ virtualItems, filteringValue, highlightType },
            })
          }
        />
      </AnchoredDropdown>
      {ariaLabel && <ScreenReaderText id={ariaLabelId}>{ariaLabel}</ScreenReaderText>}
      {children}
    </div>
  );
}
