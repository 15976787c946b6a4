import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { SpinnerCore } from './SpinnerCore.tsx';

export interface SpinnerProps extends BaseComponentProps {
  size?: 'normal' | 'big' | 'large';
  variant?: 'normal' | 'disabled' | 'inverted';
}

/** Shows that work goes on. It says nothing to a screen reader: put a text beside it. */
export function Spinner(props: SpinnerProps) {
  const base = usePublicComponent('Spinner');
  return <SpinnerCore {...props} {...base} />;
}
