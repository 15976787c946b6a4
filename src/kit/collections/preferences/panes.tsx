/*
 * Renders the editors for single fields of the preferences, each given a value and reporting a new
 * one through `onChange`. Numbers go through one shared radio group and yes-or-no settings through
 * one shared checkbox, and thin wrappers translate between these and the shape of the field. All
 * but the custom pane keep no state: what they show follows from the value handed in, so the
 * caller has to store each change and pass it back.
 */
import { type ReactNode, useState } from 'react';
import { useComponentStrings } from '../../foundation/base/strings.ts';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { CheckboxCore } from '../../inputs/checkbox/CheckboxCore.tsx';
import { FormFieldCore } from '../../inputs/form-field/FormFieldCore.tsx';
import { RadioGroupCore } from '../../inputs/radio-group/RadioGroupCore.tsx';
import type { CollectionPreferencesProps } from './CollectionPreferences.tsx';
import styles from './collection-preferences.module.css';
import type { CollectionPreferencesValue } from './collection-preferences-value.ts';

/** A pane of the dialog: it edits one field of the preferences. */
interface Pane<Value> {
  /**
   * Undefined means not set yet: no radio button is selected, and a checkbox is shown unchecked.
   */
  value: Value | undefined;
  onChange: (value: Value) => void;
}

export interface PreferenceText {
  label?: string;
  description?: string;
}

interface NumberOption {
  /**
   * Has to be a whole number, as it passes through the radio group as text and is read back with
   * `parseInt`: 25 becomes "25" and then 25 again, but 2.5 would come back as 2.
   */
  value: number;
  label?: string;
}

interface NumberChoiceProps extends Pane<number> {
  title: string | undefined;
  description?: string;
  options: readonly NumberOption[];
  /** Begins the names of its classes. */
  styleName: 'page-size' | 'sticky-columns';
}

/** Radio buttons for a few numbers. */
function NumberChoice(props: NumberChoiceProps) {
  // The group gets null for an undefined value, never the text "undefined".
  const { title, description, options, styleName, value, onChange } = props;
  return (
    <FormFieldCore
      stretch
      label={title}
      description={description}
      className={styles[`${styleName}-form-field`]}
    >
      <RadioGroupCore
        className={styles[`${styleName}-radio-group`]}
        items={options.map((option) => ({ value: `${option.value}`, label: option.label }))}
        value={value === undefined ? null : `${value}`}
        onChange={({ detail }) => onChange(Number.parseInt(detail.value, 10))}
      />
    </FormFieldCore>
  );
}

export function PageSizePreference({
  title,
  ...choice
}: Pane<number> & { title?: string; options: readonly NumberOption[] }) {
  // Only this pane looks its title up under a key; the titles of the sticky columns are used as
  // given.
  const strings = useComponentStrings('collection-preferences');
  return (
    <div className={styles['page-size']}>
      <NumberChoice
        {...choice}
        title={strings('pageSizePreference.title', title)}
        styleName="page-size"
      />
    </div>
  );
}

/**
 * These names are also the beginnings of text keys: "wrapLines" leads to
 * "wrapLinesPreference.label". Renaming one changes which texts are found.
 */
type SwitchName = 'wrapLines' | 'stripedRows' | 'contentDensity';

interface SwitchProps extends PreferenceText, Pane<boolean> {
  name: SwitchName;
  className: string | undefined;
}

/**
 * A press reports true or false, so a field that was unset does not become unset again after two
 * presses.
 */
function Switch({ name, className, label, description, value = false, onChange }: SwitchProps) {
  const strings = useComponentStrings('collection-preferences');
  return (
    <CheckboxCore
      className={className}
      checked={value}
      description={strings(`${name}Preference.description`, description)}
      onChange={({ detail }) => onChange(detail.checked)}
    >
      {strings(`${name}Preference.label`, label)}
    </CheckboxCore>
  );
}

/**
 * `name` and `className` stand after the spread, so the caller's props cannot replace them.
 */
export const WrapLinesPreference = (props: PreferenceText & Pane<boolean>) => (
  <Switch {...props} name="wrapLines" className={styles['wrap-lines']} />
);

export const StripedRowsPreference = (props: PreferenceText & Pane<boolean>) => (
  <Switch {...props} name="stripedRows" className={styles['striped-rows']} />
);

/**
 * An unset density looks like "comfortable", but only a press writes that word: from undefined,
 * two presses give "compact" and then "comfortable".
 */
export const ContentDensityPreference = ({
  value,
  onChange,
  ...text
}: PreferenceText & Pane<'comfortable' | 'compact'>) => (
  <Switch
    {...text}
    name="contentDensity"
    className={styles['content-density']}
    value={value === 'compact'}
    onChange={(isCompact) => onChange(isCompact ? 'compact' : 'comfortable')}
  />
);

interface StickyColumnsChoice {
  title?: string;
  description?: string;
  options: readonly NumberOption[];
}

export interface StickyColumnsSettings {
  /**
   * A side without settings is not shown, yet its stored count is kept when the other side
   * changes.
   */
  firstColumns?: StickyColumnsChoice;
  lastColumns?: StickyColumnsChoice;
}

type StickyColumns = NonNullable<CollectionPreferencesValue['stickyColumns']>;

export function StickyColumnsPreference({
  firstColumns,
  lastColumns,
  value,
  onChange,
}: StickyColumnsSettings & Pane<StickyColumns>) {
  // The spread keeps the other side: choosing 2 for "first" in { first: 1, last: 1 } gives {
  // first: 2, last: 1 }. With no value yet, the result holds the chosen side alone.
  const choose = (side: 'first' | 'last', choice: StickyColumnsChoice) => (
    <div className={styles[`sticky-columns-${side}`]}>
      <NumberChoice
        {...choice}
        title={choice.title}
        styleName="sticky-columns"
        value={value?.[side]}
        onChange={(count) => onChange({ ...value, [side]: count })}
      />
    </div>
  );
  return (
    <SpaceBetweenCore size="l" className={styles['sticky-columns']}>
      {firstColumns && choose('first', firstColumns)}
      {lastColumns && choose('last', lastColumns)}
    </SpaceBetweenCore>
  );
}

interface CustomPreferenceProps<Custom> extends Pane<Custom> {
  customPreference: NonNullable<CollectionPreferencesProps<Custom>['customPreference']>;
}

/** It keeps a value of its own, which may also be nothing. */
export function CustomPreference<Custom>(props: CustomPreferenceProps<Custom>): ReactNode {
  // `props.value` is read only when the pane is mounted; a later value from outside does not show
  // until it is mounted anew.
  const [value, setValue] = useState(props.value);
  const change = (changed: Custom) => {
    // Wrapped in a function because the value may be a function itself, which React would
    // otherwise call as an updater.
    setValue(() => changed);
    props.onChange(changed);
  };
  return <div className={styles.custom}>{props.customPreference(value, change)}</div>;
}
