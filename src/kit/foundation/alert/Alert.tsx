import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../base/events.ts';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { combineRefs, type FocusHandle } from '../base/refs.ts';
import { AlertCore } from './AlertCore.tsx';
import { useAlertErrorReport } from './error-report.ts';

export interface AlertProps extends BaseComponentProps {
  type?: 'info' | 'success' | 'warning' | 'error';
  /** False keeps the alert in the page, unseen. */
  visible?: boolean;
  header?: ReactNode;
  children?: ReactNode;
  dismissible?: boolean;
  dismissAriaLabel?: string;
  statusIconAriaLabel?: string;
  /** What can be done about it; it takes the place of the button that `buttonText` gives. */
  action?: ReactNode;
  buttonText?: string;
  /** The owner takes the alert away. */
  onDismiss?: ComponentEventHandler;
  onButtonClick?: ComponentEventHandler;
  /** Its `focus` goes to the message. */
  ref?: Ref<FocusHandle>;
}

/** Tells one thing that matters here and now, and what to do about it. */
export function Alert({ type = 'info', visible = true, ...props }: AlertProps) {
  const { __internalRootRef } = usePublicComponent('Alert');
  const reported = useAlertErrorReport(type, visible);
  return (
    <AlertCore
      {...{ type, visible }}
      {...props}
      __internalRootRef={combineRefs(__internalRootRef, reported)}
    />
  );
}
