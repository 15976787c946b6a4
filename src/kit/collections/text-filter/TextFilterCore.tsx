/*
 * Joins a search field with the number of matches. The owner holds the text: typing only emits
 * `onChange`, and the field shows whatever `filteringText` comes back. A second event,
 * `onDelayedChange`, carries the same text from the input's delayed one. While a count is shown,
 * its id is part of the field's description.
 */
import clsx from 'clsx';
import { useRef } from 'react';
import { emitEvent } from '../../foundation/base/events.ts';
import { joinTexts, useGeneratedId } from '../../foundation/base/ids.ts';
import { type InternalProps, pickRootAttributes } from '../../foundation/base/public-component.ts';
import { useFocusForwarding } from '../../foundation/base/refs.ts';
import { InputCore } from '../../inputs/input/InputCore.tsx';
import { SearchResultsCount } from './SearchResultsCount.tsx';
import type { TextFilterProps } from './TextFilter.tsx';
import styles from './text-filter.module.css';

export function TextFilterCore({
  __internalRootRef,
  ref,
  filteringText,
  filteringPlaceholder,
  filteringAriaLabel,
  filteringClearAriaLabel,
  countText,
  disabled,
  controlId,
  ariaLabelledby,
  ariaDescribedby,
  onChange,
  onDelayedChange,
  ...props
}: TextFilterProps & InternalProps) {
  const input = useRef<HTMLInputElement>(null);
  // What the owner focuses through `ref` is the input, not the root element around it.
  useFocusForwarding(ref, input);
  const resultsId = useGeneratedId('text-filter-search-results');
  // Decides both the count and its id in the description, so the field never refers to an element
  // that isn't there. An empty text gives false even when `countText` is "3 matches".
  const hasResults = Boolean(filteringText && countText && !disabled);
  // The count's id comes before the owner's own, so the number is read first. With neither, the
  // attribute is left out and not set to an empty string.
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <InputCore
        {...{ disabled, controlId, ariaLabelledby }}
        ref={input}
        className={styles.input}
        type="search"
        autoComplete={false}
        value={filteringText}
        placeholder={filteringPlaceholder}
        ariaLabel={filteringAriaLabel}
        clearAriaLabel={filteringClearAriaLabel}
        ariaDescribedby={
          joinTexts([hasResults ? resultsId : undefined, ariaDescribedby]) || undefined
        }
        onChange={({ detail }) => emitEvent(onChange, { filteringText: detail.value })}
        __onDelayedInput={({ detail }) =>
          emitEvent(onDelayedChange, { filteringText: detail.value })
        }
        __inheritFormFieldProps
      />
      {hasResults && <SearchResultsCount id={resultsId}>{countText}</SearchResultsCount>}
    </div>
  );
}
