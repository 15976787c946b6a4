import { createContext, useContext } from 'react';

/** What a form field tells the control inside it. */
export interface FieldAttributes {
  invalid?: boolean;
  controlId?: string;
  ariaLabelledby?: string;
  ariaDescribedby?: string;
}

/** Layers that open over a field give their content an empty record again. */
export const FieldAttributesContext = createContext<FieldAttributes>({});

/** The control's own attributes, and the field's for those it doesn't have. */
export function useFieldContextProps(props: FieldAttributes): FieldAttributes {
  const field = useContext(FieldAttributesContext);
  return {
    invalid: props.invalid ?? field.invalid,
    controlId: props.controlId ?? field.controlId,
    ariaLabelledby: props.ariaLabelledby ?? field.ariaLabelledby,
    ariaDescribedby: props.ariaDescribedby ?? field.ariaDescribedby,
  };
}
