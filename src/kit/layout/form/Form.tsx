import type { ReactNode } from 'react';
import { useFunnelNameSelector } from '../../foundation/analytics/funnel-contexts.ts';
import {
  FunnelScopeUnlessNested,
  KeyedFunnelStepScope,
} from '../../foundation/analytics/funnel-scopes.tsx';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import headerStyles from '../header/header.module.css';
import { FormSubmitObserver } from './FormSubmitObserver.tsx';
import styles from './form.module.css';

export interface FormProps extends BaseComponentProps {
  header?: ReactNode;
  /** The fields. */
  children?: ReactNode;
  /** What is wrong with the form as a whole. */
  errorText?: ReactNode;
  errorIconAriaLabel?: string;
  /** Buttons at the end of the last row. */
  actions?: ReactNode;
  /** Buttons at its start. */
  secondaryActions?: ReactNode;
  /** "embedded" is for forms that are not a page of their own. */
  variant?: 'full-page' | 'embedded';
}

/** Frames the fields of a form with its heading, its errors and its buttons. */
export function Form({ variant = 'full-page', ...props }: FormProps) {
  const base = usePublicComponent('Form');
  const nameSelector = useFunnelNameSelector() ?? `.${headerStyles['heading-text']}`;
  return (
    <FunnelScopeUnlessNested
      funnelType="single-page"
      totalFunnelSteps={1}
      optionalStepNumbers={[]}
      funnelNameSelectors={[nameSelector, `.${styles.header}`]}
    >
      <KeyedFunnelStepScope stepNumber={1}>
        <FormSubmitObserver variant={variant} {...props} {...base} />
      </KeyedFunnelStepScope>
    </FunnelScopeUnlessNested>
  );
}
