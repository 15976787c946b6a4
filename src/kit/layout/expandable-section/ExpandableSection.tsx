import type { ReactNode } from 'react';
import type { ComponentEventHandler } from '../../foundation/base/events.ts';
import {
  type BaseComponentProps,
  usePublicComponent,
} from '../../foundation/base/public-component.ts';
import type { HeadingTag } from '../header/Header.tsx';
import { ExpandableSectionCore } from './ExpandableSectionCore.tsx';

export interface ExpandableSectionProps extends BaseComponentProps {
  /** "container" and "stacked" stand in a box, "navigation" in a side menu. */
  variant?: 'default' | 'footer' | 'container' | 'stacked' | 'navigation';
  /** Given at the first render, the owner keeps the state. */
  expanded?: boolean;
  defaultExpanded?: boolean;
  onChange?: ComponentEventHandler<{ expanded: boolean }>;
  headerText?: ReactNode;
  /** In place of `headerText`: the whole row is a button, and no heading. */
  header?: ReactNode;
  /** Shown in a box only, as are `headerInfo` and `headerActions`. */
  headerCounter?: ReactNode;
  headerDescription?: ReactNode;
  headerInfo?: ReactNode;
  headerActions?: ReactNode;
  headingTagOverride?: HeadingTag;
  /** Names the section in place of its header's text. */
  headerAriaLabel?: string;
  /** For those in a box. */
  disableContentPaddings?: boolean;
  children?: ReactNode;
}

/** A header that shows and hides what is below it. */
export function ExpandableSection({ variant = 'default', ...props }: ExpandableSectionProps) {
  const base = usePublicComponent('ExpandableSection');
  return <ExpandableSectionCore variant={variant} {...props} {...base} />;
}
