import type { ComponentEventHandler } from '../base/events.ts';
import { type BaseComponentProps, usePublicComponent } from '../base/public-component.ts';
import { AnchorNavigationCore } from './AnchorNavigationCore.tsx';

export interface Anchor {
  text: string;
  /** "#" and the id of the section's element. */
  href: string;
  /** 1 for the top level. */
  level: number;
  /** A word after the text, such as "New". */
  info?: string;
}

export interface AnchorNavigationProps extends BaseComponentProps {
  anchors: readonly Anchor[];
  /** Without one the section in view is the active one. */
  activeHref?: string;
  /** In px from the top of the window: what lies above, below a sticky header say, is out of view. */
  scrollSpyOffset?: number;
  ariaLabelledby?: string;
  /** Prevent it to stay where the page is. */
  onFollow?: ComponentEventHandler<Anchor>;
  /** The detail is null when no anchor has the active address. */
  onActiveHrefChange?: ComponentEventHandler<Anchor | null>;
}

/** The contents of the page: links to its sections, with the one in view marked. */
export function AnchorNavigation(props: AnchorNavigationProps) {
  const base = usePublicComponent('AnchorNavigation');
  return <AnchorNavigationCore {...props} {...base} />;
}
