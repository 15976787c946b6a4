/*
 * Turns typed text into tokens of a query that the owner holds. The properties, options and query
 * are first made into an internal model, which the field, the suggestions and the token list
 * share. What is typed stays in the entry hook, and its parsed form decides what is suggested,
 * what is loaded and whether a value form opens instead of the suggestions. Finished tokens go
 * through the query actions to `onChange`, and the tokens below the field change only when a new
 * `query` comes back.
 */
import clsx from 'clsx';
import { type ReactNode, type Ref, useMemo, useRef } from 'react';
import { type ComponentEventHandler, emitEvent } from '../../foundation/base/events.ts';
import type { FieldAttributes } from '../../foundation/base/field-context.ts';
import { useGeneratedId } from '../../foundation/base/ids.ts';
import {
  type BaseComponentProps,
  pickRootAttributes,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { type FocusHandle, useFocusForwarding } from '../../foundation/base/refs.ts';
import type { AutosuggestInputHandle } from '../../inputs/autosuggest/AutosuggestInput.tsx';
import type { StatusType } from '../../inputs/options/use-dropdown-status.tsx';
import type {
  FilteringProperty,
  PropertyFilterQuery,
} from '../collection-state/property-filter.ts';
import { SearchResultsCount } from '../text-filter/SearchResultsCount.tsx';
import { type FilteringOption, toInternalFilterModel } from './filter-model.ts';
import { PropertyFilterAutosuggest } from './PropertyFilterAutosuggest.tsx';
import { PropertyFilterTokens } from './PropertyFilterTokens.tsx';
import { PropertyValueFormEditor } from './PropertyValueFormEditor.tsx';
import styles from './property-filter.module.css';
import { type PropertyFilterStrings, usePropertyFilterStrings } from './property-filter-strings.ts';
import { getQueryActions } from './query-actions.ts';
import type { GroupText } from './suggestions.ts';
import { getLoadItemsParams } from './typed-text.ts';
import { useFilterEntry } from './use-filter-entry.ts';
import {
  type PropertyLoadItemsDetail,
  usePropertyFilterLoadItems,
} from './use-property-filter-load-items.ts';
import { useSuggestions } from './use-suggestions.ts';

export interface PropertyFilterProps extends BaseComponentProps, Omit<FieldAttributes, 'invalid'> {
  /** It changes only when the owner answers `onChange`. */
  query: PropertyFilterQuery;
  filteringProperties: readonly FilteringProperty[];
  /** The known values. */
  filteringOptions?: readonly FilteringOption[];
  customGroupsText?: readonly GroupText[];
  /** Every token has to name a property. */
  disableFreeTextFiltering?: boolean;
  /** There is no choice between "and" and "or". */
  hideOperations?: boolean;
  /**
   * Also hides the count, even when there are tokens.
   */
  disabled?: boolean;
  /** How much the filter leaves; shown as long as there are tokens. */
  countText?: string;
  /** The other tokens show at a press. */
  tokenLimit?: number;
  i18nStrings?: PropertyFilterStrings;
  /**
   * This and the label below win over the same texts in `i18nStrings`, even as an empty string,
   * since only null and undefined fall through.
   */
  filteringPlaceholder?: string;
  filteringAriaLabel?: string;
  /** Shown when there is nothing to suggest. */
  filteringEmpty?: ReactNode;
  /** "pending": there are more values to load. */
  filteringStatusType?: StatusType;
  /**
   * The status texts serve both the field and the tokens, which get them in one record.
   */
  filteringLoadingText?: ReactNode;
  filteringFinishedText?: ReactNode;
  filteringErrorText?: ReactNode;
  filteringRecoveryText?: ReactNode;
  /** The properties, too, come from the owner's server. */
  asyncProperties?: boolean;
  /** For many known values: only the suggestions in view are on the page. */
  virtualScroll?: boolean;
  /** The suggestions may reach out of whatever would cut them off. */
  expandToViewport?: boolean;
  /** Stands before the field. */
  customControl?: ReactNode;
  /** Takes the place of the button that removes all tokens. */
  customFilterActions?: ReactNode;
  onChange?: ComponentEventHandler<PropertyFilterQuery>;
  /** Values for a text, or further ones, are wanted. */
  onLoadItems?: ComponentEventHandler<PropertyLoadItemsDetail>;
  /**
   * Focusing it focuses the text field.
   */
  ref?: Ref<FocusHandle>;
}

/**
 * One array for all renders: a default of `[]` in the parameters would be a new one each time and
 * make the model below be built again in every render.
 */
const nothing: [] = [];

/** Narrows a list down by what its items' properties say: "Status = Active". */
export function PropertyFilter({
  ref,
  query,
  filteringProperties,
  filteringOptions = nothing,
  customGroupsText = nothing,
  disableFreeTextFiltering = false,
  disabled,
  countText,
  asyncProperties,
  virtualScroll,
  expandToViewport,
  customControl,
  onChange,
  onLoadItems,
  ...props
}: PropertyFilterProps) {
  const { __internalRootRef } = usePublicComponent('PropertyFilter');
  const i18nStrings = usePropertyFilterStrings(props.i18nStrings);
  // Shared by the outer `ref`, the query actions and the value form, which all need to reach the
  // same field.
  const input = useRef<AutosuggestInputHandle>(null);
  useFocusForwarding(ref, input);
  const resultsId = useGeneratedId('property-filter-search-results');

  // An owner who passes new arrays in every render has the model rebuilt every time; the result is
  // the same, only the work is repeated.
  const { internalProperties, internalOptions, internalQuery } = useMemo(
    () => toInternalFilterModel(filteringProperties, filteringOptions, query),
    [filteringProperties, filteringOptions, query],
  );
  // Works on the query as the owner gave it, not on the internal one, so it has to be made anew
  // from the current `query` in each render.
  const actions = getQueryActions(query, onChange, input);
  const { text, setText, parsed, ...entry } = useFilterEntry({
    properties: internalProperties,
    options: internalOptions,
    disableFreeTextFiltering,
    addToken: actions.addToken,
    // A request from the entry hook starts a list from its beginning, so it is marked as a first
    // page and not as a repeat of the same one.
    loadItems: (wanted) => emitEvent(onLoadItems, { ...wanted, firstPage: true, samePage: false }),
  });
  // The result is spread into the field below, so its keys have to be names of that component's
  // props.
  const suggestions = useSuggestions(text, entry.parse, {
    properties: internalProperties,
    options: internalOptions,
    customGroupsText,
    texts: i18nStrings,
  });

  // These handlers reach the field only under the condition at its end: with an empty text and
  // without `asyncProperties`, the field gets neither them nor a status. The properties are then
  // already at hand, so nothing is waited for.
  const loadHandlers = usePropertyFilterLoadItems(
    onLoadItems,
    text,
    getLoadItemsParams(parsed, text),
  );
  const asyncProps = {
    statusType: props.filteringStatusType,
    loadingText: props.filteringLoadingText,
    finishedText: props.filteringFinishedText,
    errorText: props.filteringErrorText,
    recoveryText: props.filteringRecoveryText,
  };
  const hasTokens = query.tokens.length > 0;
  // Also decides whether the field is described by the count, so that it does not point to an
  // element that is not on the page. An empty `countText` counts as none.
  const hasResults = hasTokens && !disabled && !!countText;

  // Gives a form only when the text has got as far as a property with an operator, and that
  // operator has a form of its own. Otherwise the result is empty and the field shows its
  // suggestions.
  const renderForm = () => {
    if (parsed.step !== 'property') return undefined;
    const { property, operator, value } = parsed;
    const operatorForm = property.getValueFormRenderer(operator);
    // Both ways out of the form end here. The focus may be inside the form, so it goes back to the
    // field, with the request not to open the dropdown, which is then closed.
    const leave = () => {
      setText('');
      input.current?.focus({ preventDropdown: true });
      input.current?.close();
    };
    return (
      operatorForm && (
        <PropertyValueFormEditor
          // Another operator may take another kind of value.
          key={`${property.propertyKey} ${operator}`}
          {...{ property, operator, operatorForm, i18nStrings }}
          filter={value}
          onCancel={leave}
          onSubmit={(token) => {
            // Cancelling runs the same steps without this one, so nothing is added then.
            actions.addToken(token);
            leave();
          }}
        />
      )
    );
  };

  // The class name stands after the root attributes and joins the caller's own with that of the
  // filter. Without free text, the typed words are offered as an entry of their own only once they
  // name a property: "abc" alone could not become a token, but as the value of a property it can.
  return (
    <div
      {...pickRootAttributes(props)}
      ref={__internalRootRef}
      className={clsx(props.className, styles.root)}
    >
      <div className={styles['search-field']}>
        {customControl && <div className={styles['custom-control']}>{customControl}</div>}
        <PropertyFilterAutosuggest
          ref={input}
          className={styles.input}
          value={text}
          onChange={({ detail }) => setText(detail.value)}
          onKeyDown={entry.handleKeyDown}
          onOptionClick={entry.handleOptionClick}
          {...suggestions}
          customForm={renderForm()}
          hideEnteredTextOption={disableFreeTextFiltering && parsed.step !== 'property'}
          ariaLabel={props.filteringAriaLabel ?? i18nStrings.filteringAriaLabel}
          placeholder={props.filteringPlaceholder ?? i18nStrings.filteringPlaceholder}
          enteredTextLabel={i18nStrings.enteredTextLabel}
          clearAriaLabel={i18nStrings.clearAriaLabel}
          empty={props.filteringEmpty}
          searchResultsId={hasResults ? resultsId : undefined}
          controlId={props.controlId}
          ariaLabelledby={props.ariaLabelledby}
          ariaDescribedby={props.ariaDescribedby}
          {...{ disabled, virtualScroll, expandToViewport }}
          {...((text || asyncProperties) && { ...asyncProps, ...loadHandlers })}
        />
        {hasResults && (
          <div className={styles.results}>
            <SearchResultsCount id={resultsId}>{countText}</SearchResultsCount>
          </div>
        )}
      </div>
      {hasTokens && (
        <PropertyFilterTokens
          query={internalQuery}
          properties={internalProperties}
          options={internalOptions}
          asyncProps={{ ...asyncProps, empty: props.filteringEmpty }}
          {...{ actions, i18nStrings, customGroupsText, disableFreeTextFiltering, disabled }}
          {...{ asyncProperties, expandToViewport, onLoadItems }}
          hideOperations={props.hideOperations}
          tokenLimit={props.tokenLimit}
          customFilterActions={props.customFilterActions}
        />
      )}
    </div>
  );
}
