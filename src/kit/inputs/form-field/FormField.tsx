import type { ReactNode } from 'react';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import { FormFieldCore } from './FormFieldCore.tsx';

export interface FormFieldProps extends BaseComponentProps {
  /** The id that the control takes; made up when left out. */
  controlId?: string;
  label?: ReactNode;
  /** Stands beside the label: an info link. */
  info?: ReactNode;
  description?: ReactNode;
  /** What a right value looks like. */
  constraintText?: ReactNode;
  /** Marks the control as invalid. */
  errorText?: ReactNode;
  /** A second control beside the first. */
  secondaryControl?: ReactNode;
  /** The controls take the whole width, each a row of its own. */
  stretch?: boolean;
  i18nStrings?: { errorIconAriaLabel?: string };
  /** The control. */
  children?: ReactNode;
}

/** Frames one control of a form with all that is to be said about it. */
export function FormField({ stretch = false, ...props }: FormFieldProps) {
  const base = usePublicComponent('FormField');
  return <FormFieldCore stretch={stretch} {...props} {...base} />;
}
