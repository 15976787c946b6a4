import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { IconProps } from '../../foundation/icon/Icon.tsx';
import { SegmentedControlCore } from './SegmentedControlCore.tsx';

export interface SegmentOption {
  id: string;
  text?: string;
  iconName?: IconProps['name'];
  iconUrl?: string;
  iconSvg?: IconProps['svg'];
  /** Names the segment when it has no text. */
  iconAlt?: string;
  disabled?: boolean;
}

export interface SegmentedControlProps extends BaseComponentProps {
  /** It changes only when the owner answers `onChange`. */
  selectedId?: string | null;
  /** Two to six. */
  options?: readonly SegmentOption[];
  label?: string;
  ariaLabelledby?: string;
  onChange?: ComponentEventHandler<{ selectedId: string }>;
}

/** Chooses one of a few options that stand side by side; in a narrow window, from a list. */
export function SegmentedControl(props: SegmentedControlProps) {
  const base = usePublicComponent('SegmentedControl');
  return <SegmentedControlCore {...props} {...base} />;
}
