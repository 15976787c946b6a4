// The three fields of a token: which property, how it is compared, and with what.
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import { AutosuggestCore } from '../../inputs/autosuggest/AutosuggestCore.tsx';
import { FormFieldCore } from '../../inputs/form-field/FormFieldCore.tsx';
import type { DropdownStatusTexts, StatusType } from '../../inputs/options/use-dropdown-status.tsx';
import { SelectCore } from '../../inputs/select/SelectCore.tsx';
import type { FilteringOperator } from '../collection-state/property-filter.ts';
import type {
  InternalFilteringOption,
  InternalFilteringProperty,
  InternalToken,
} from './filter-model.ts';
import {
  FreeTextOperators,
  getAllowedOperators,
  getOperatorDescription,
} from './filtering-operators.ts';
import styles from './property-filter.module.css';
import type { PropertyFilterStrings } from './property-filter-strings.ts';
import { type GroupText, getPropertySuggestions } from './suggestions.ts';
import {
  type PropertyLoadItemsDetail,
  usePropertyFilterLoadItems,
} from './use-property-filter-load-items.ts';

/** A token as it is being edited. */
export interface EditedToken extends InternalToken {
  /** The value is what the user has typed so far, perhaps a label or only the start of one. */
  isTyped?: boolean;
}

/**
 * What the three fields share. None of them keeps the token in a state of its own: each reads it
 * from here and hands a whole new one to onChange, so a change in one field reaches the others
 * with the next render.
 */
export interface TokenEditorFieldProps {
  token: EditedToken;
  onChange: (token: EditedToken) => void;
  properties: readonly InternalFilteringProperty[];
  options: readonly InternalFilteringOption[];
  customGroupsText: readonly GroupText[];
  disableFreeTextFiltering: boolean;
  i18nStrings: PropertyFilterStrings;
  /** How the loading of values stands. */
  asyncProps: DropdownStatusTexts & { statusType?: StatusType };
  /**
   * Whether the properties load as well. The value field gets its status and load handlers without
   * this, as soon as the token has a property.
   */
  asyncProperties?: boolean;
  onLoadItems?: ComponentEventHandler<PropertyLoadItemsDetail>;
}

/**
 * The operators that may stand beside the token's property, in the order of the operator table.
 * Battery, with "<" and ">" listed and "=" by default, gives "=", "<", ">".
 */
function listOperators({ propertyKey, property, operator }: InternalToken) {
  if (property) return getAllowedOperators(property);
  // What a property allows that hasn't loaded yet, nobody knows.
  return propertyKey === undefined ? FreeTextOperators : [operator];
}

/**
 * Lets the token move to another property or to none. The current property decides which others
 * are enabled; a token without one can move to any.
 */
export function TokenEditorPropertyField({
  token,
  onChange,
  properties,
  customGroupsText,
  disableFreeTextFiltering,
  i18nStrings,
  asyncProps,
  asyncProperties,
  onLoadItems,
}: TokenEditorFieldProps) {
  const loadHandlers = usePropertyFilterLoadItems(onLoadItems);
  const { propertyKey, property } = token;
  const groups = getPropertySuggestions(properties, customGroupsText, i18nStrings, (it) => ({
    value: it.propertyKey,
    label: it.propertyLabel,
    disabled: !!property && !takesSameValues(it, property),
  }));
  // Stands for a token without a property. When choose finds no property for a key, it leaves
  // propertyKey undefined, and the operators are then those for free text.
  const allProperties = { value: '', label: i18nStrings.allPropertiesLabel };
  const choose = (key: string | undefined) => {
    const chosen = properties.find((it) => it.propertyKey === key) ?? null;
    const moved = { ...token, propertyKey: chosen?.propertyKey, property: chosen };
    const operators = listOperators(moved);
    // The operator stays if the new property allows it, else the first allowed one takes over.
    // "Battery > 20" moved to all properties gets ":", and moved on to State, which allows "="
    // alone, it gets "=". The value goes along unchanged.
    const operator = operators.includes(token.operator) ? token.operator : operators[0];
    onChange({ ...moved, operator: operator ?? token.operator });
  };
  return (
    <FormFieldCore
      className={styles['token-editor-field-property']}
      label={i18nStrings.propertyText}
      stretch
    >
      <SelectCore
        options={disableFreeTextFiltering ? groups : [allProperties, ...groups]}
        selectedOption={
          propertyKey === undefined
            ? allProperties
            : { value: propertyKey, label: property?.propertyLabel ?? propertyKey }
        }
        onChange={({ detail }) => choose(detail.selectedOption.value)}
        {...(asyncProperties && { ...asyncProps, ...loadHandlers })}
      />
    </FormFieldCore>
  );
}

/** Whether a value of one property can go on as a value of the other. */
function takesSameValues(one: InternalFilteringProperty, other: InternalFilteringProperty) {
  // Sorted copies, because the order in which an owner lists operators says nothing about the
  // values, and the lists themselves must stay as they are. Forms are compared by identity, so two
  // that are written separately count as different even if they look alike. State with no listed
  // operators and Battery with two differ by length already.
  const [operators, otherOperators] = [one.operators.toSorted(), other.operators.toSorted()];
  return (
    operators.length === otherOperators.length &&
    operators.every(
      (operator, index) =>
        operator === otherOperators[index] &&
        one.getValueFormRenderer(operator) === other.getValueFormRenderer(operator),
    )
  );
}

/**
 * Changes the operator alone: value and isTyped go along, and the value field decides anew whether
 * the operator has a form.
 */
export function TokenEditorOperatorField({ token, onChange, i18nStrings }: TokenEditorFieldProps) {
  const options = listOperators(token).map((operator) => ({
    value: operator,
    label: operator,
    description: getOperatorDescription(operator, i18nStrings),
  }));
  return (
    <FormFieldCore
      className={styles['token-editor-field-operator']}
      label={i18nStrings.operatorText}
      stretch
    >
      <SelectCore
        triggerVariant="option"
        options={options}
        selectedOption={options.find((it) => it.value === token.operator) ?? null}
        onChange={({ detail }) =>
          onChange({ ...token, operator: detail.selectedOption.value as FilteringOperator })
        }
      />
    </FormFieldCore>
  );
}

/**
 * Asks for the value with the operator's own form if there is one, else with a text field that
 * suggests the known values.
 */
export function TokenEditorValueField({
  token,
  onChange,
  options,
  i18nStrings,
  asyncProps,
  onLoadItems,
}: TokenEditorFieldProps) {
  const { property, operator, value, isTyped = false } = token;
  // A value from a form or a suggestion is final. With isTyped false, Apply hands it to
  // keepTokenValue instead of matchTokenValue.
  const setValue = (newValue: unknown) => onChange({ ...token, value: newValue, isTyped: false });
  const filteringProperty = property?.externalProperty;
  // Called even when a form is shown, since hooks have to run in the same order on every render.
  const loadHandlers = usePropertyFilterLoadItems(onLoadItems, '', { filteringProperty });
  const renderForm = property?.getValueFormRenderer(operator);
  // Identity is enough here because toInternalFilterModel gives options and properties the same
  // objects. A property kept from an earlier model would match no option.
  const known = property ? options.filter((it) => it.property === property) : [];
  // A stored value is shown by its label: with "1" labelled "2", the field reads "2". Typed text
  // is left alone, or typing "2" would turn into the label of the value "2" under the user's
  // hands.
  const label = isTyped ? undefined : known.find((it) => it.value === value)?.label;
  return (
    <FormFieldCore
      className={styles['token-editor-field-value']}
      label={i18nStrings.valueText}
      stretch
    >
      {renderForm ? (
        renderForm({ value, operator, onChange: setValue })
      ) : (
        <AutosuggestCore
          options={known.map((it) => ({ value: it.value, label: it.label }))}
          value={label ?? String(value ?? '')}
          onChange={({ detail }) => onChange({ ...token, value: detail.value, isTyped: true })}
          // After the change that it makes, too.
          onSelect={({ detail }) => detail.selectedOption && setValue(detail.value)}
          enteredTextLabel={i18nStrings.enteredTextLabel ?? ((text) => text)}
          clearAriaLabel={i18nStrings.clearAriaLabel}
          disabled={!operator}
          virtualScroll
          {...(property ? { ...asyncProps, ...loadHandlers } : { empty: asyncProps.empty })}
        />
      )}
    </FormFieldCore>
  );
}
