/*
 * Shows one token of the filter as a label in a box with its joining word and a button to remove
 * it. The value is formatted once and used for both the visible label and the accessible name. The
 * label opens the editor when pressed, unless the filter is disabled, in which case it is mere
 * text. No state is kept here: edits, removal and a new joining word go to the callbacks from the
 * parent.
 */
import { FilteringToken } from './FilteringToken.tsx';
import type { InternalToken } from './filter-model.ts';
import {
  PropertyFilterTokenEditor,
  type PropertyFilterTokenEditorProps,
  type TokenEditorSurroundings,
} from './PropertyFilterTokenEditor.tsx';
import styles from './property-filter.module.css';

/** What all tokens of a filter share. */
export interface TokenSurroundings extends TokenEditorSurroundings {
  /**
   * Hides only the choice of the joining word; the operation itself stays what it is.
   */
  hideOperations?: boolean;
  disabled?: boolean;
}

interface PropertyFilterTokenProps extends TokenSurroundings {
  token: InternalToken;
  /** Nothing stands before it to be joined with. */
  first: boolean;
  /**
   * Undefined is taken as "and".
   */
  operation: 'and' | 'or' | undefined;
  setToken: PropertyFilterTokenEditorProps['setToken'];
  removeToken: () => void;
  setOperation: (operation: 'and' | 'or') => void;
}

export function PropertyFilterToken({
  token,
  first,
  operation = 'and',
  setToken,
  removeToken,
  setOperation,
  hideOperations,
  disabled,
  ...surroundings
}: PropertyFilterTokenProps) {
  // Read from the rest and not taken out in the parameters, because the editor needs it there too.
  const { i18nStrings } = surroundings;
  const { property, operator } = token;
  // With the label "Status", the operator "=" and the value "Active", the accessible name is
  // "Status = Active". A mere text is named with its operator, ": abc", while the visible label
  // shows "abc" alone.
  const value = formatTokenValue(token);
  const label = <TokenLabel {...{ property, operator, value }} />;
  return (
    <FilteringToken
      ariaLabel={`${property?.propertyLabel ?? ''} ${operator} ${value}`.trim()}
      showOperation={!first && !hideOperations}
      operation={operation}
      andText={i18nStrings.operationAndText}
      orText={i18nStrings.operationOrText}
      operatorAriaLabel={i18nStrings.tokenOperatorAriaLabel}
      dismissAriaLabel={i18nStrings.removeTokenButtonAriaLabel?.({
        ...{ propertyKey: token.propertyKey, operator, value: token.value },
      })}
      disabled={disabled}
      onChange={setOperation}
      onDismiss={removeToken}
    >
      {disabled ? (
        <span className={styles['token-trigger']}>{label}</span>
      ) : (
        <PropertyFilterTokenEditor {...surroundings} token={token} setToken={setToken}>
          <span className={styles['token-trigger']}>{label}</span>
        </PropertyFilterTokenEditor>
      )}
    </FilteringToken>
  );
}

/**
 * The property's own formatter for the operator goes first. Without one, or when it gives null or
 * undefined, the value is turned into text: 0 becomes "0", null becomes an empty text.
 */
function formatTokenValue({ property, operator, value }: InternalToken): string {
  return property?.getValueFormatter(operator)?.(value) ?? String(value ?? '');
}

interface TokenLabelProps extends Pick<InternalToken, 'property' | 'operator'> {
  value: string;
}

function TokenLabel({ property, operator, value }: TokenLabelProps) {
  // "Contains" is what a mere text means anyway.
  const showsOperator = property || operator !== ':';
  return (
    <>
      {property && `${property.propertyLabel} `}
      {showsOperator && <span className={styles['token-operator']}>{operator} </span>}
      {value}
    </>
  );
}
