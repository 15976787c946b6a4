import type { ReactNode } from 'react';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { StatusIndicatorCore } from './StatusIndicatorCore.tsx';

export type StatusIndicatorType =
  'error' | 'warning' | 'success' | 'info' | 'stopped' | 'pending' | 'in-progress' | 'loading';

export interface StatusIndicatorProps extends BaseComponentProps {
  type?: StatusIndicatorType;
  iconAriaLabel?: string;
  /** In place of the type's own colour. */
  colorOverride?: 'red' | 'grey' | 'blue' | 'green' | 'yellow';
  /** False keeps the text on one line and cuts what is too long. */
  wrapText?: boolean;
  children?: ReactNode;
}

/** A state in one line: an icon and its text. */
export function StatusIndicator(props: StatusIndicatorProps) {
  const base = usePublicComponent('StatusIndicator');
  return <StatusIndicatorCore {...props} {...base} />;
}
