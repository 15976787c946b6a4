/*
 * Shows the form that an operator brings for its value, with the buttons to apply or cancel below
 * it. The value lives here while it is being chosen and goes to onSubmit as a finished token on
 * Apply; until then the caller hears nothing of it.
 */
import { type ReactNode, useState } from 'react';
import { FormFieldCore } from '../../inputs/form-field/FormFieldCore.tsx';
import type {
  FilteringOperator,
  QueryToken,
  ValueFormProps,
} from '../collection-state/property-filter.ts';
import { ApplyActions } from './ApplyActions.tsx';
import type { InternalFilteringProperty } from './filter-model.ts';
import styles from './property-filter.module.css';
import type { PropertyFilterStrings } from './property-filter-strings.ts';

interface PropertyValueFormEditorProps {
  property: InternalFilteringProperty;
  operator: FilteringOperator;
  operatorForm: (props: ValueFormProps) => ReactNode;
  /** The value as far as it is typed. */
  filter: string;
  i18nStrings: PropertyFilterStrings;
  onCancel: () => void;
  onSubmit: (token: QueryToken) => void;
}

/** Asks for a value that is better chosen than typed: a date, say. */
export function PropertyValueFormEditor({
  property,
  operator,
  operatorForm,
  filter,
  i18nStrings,
  onCancel,
  onSubmit,
}: PropertyValueFormEditorProps) {
  // Null stands for nothing chosen yet and keeps Apply disabled. Other empty values, such as 0 or
  // false, count as chosen. A form that calls onChange with null disables Apply again.
  const [value, setValue] = useState<unknown>(null);
  return (
    <div className={styles['property-editor']}>
      <div className={styles['property-editor-form']}>
        <FormFieldCore label={property.groupValuesLabel} stretch>
          {operatorForm({ value, onChange: setValue, operator, filter })}
        </FormFieldCore>
      </div>
      <ApplyActions
        editor="property-editor"
        i18nStrings={i18nStrings}
        // Nobody can mean a token for nothing.
        disabled={value === null}
        onCancel={onCancel}
        onApply={() => onSubmit({ propertyKey: property.propertyKey, operator, value })}
      />
    </div>
  );
}
