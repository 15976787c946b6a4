import { type CSSProperties, createContext, type RefObject, useContext } from 'react';
import type { FocusHandle } from '../../../foundation/base/refs.ts';
import type { SplitPanelPosition, SplitPanelPreferences } from '../frame/layout-props.ts';

/** The panel's own word on how the frame opens it. */
export interface SplitPanelToggle {
  /** The frame offers a way to open it. */
  displayed: boolean;
  ariaLabel?: string;
}

export interface SplitPanelRefs {
  toggle: RefObject<FocusHandle | null>;
  slider: RefObject<HTMLDivElement | null>;
  preferences: RefObject<FocusHandle | null>;
}

/** What the frame tells the panel in it. All sizes are in px. */
export interface SplitPanelHostValues {
  /** Where it stands, which is not always where the user wants it. */
  position: SplitPanelPosition;
  size: number;
  isOpen: boolean;
  /** There is no room at the side. */
  isForcedPosition: boolean;
  /** What the frame's bars and panels take around it. */
  topOffset: number;
  bottomOffset: number;
  leftOffset: number;
  rightOffset: number;
  disableContentPaddings?: boolean;
  contentWidthStyles?: CSSProperties;
  contentWrapperPaddings?: { closedNav: boolean; closedTools: boolean };
  onResize: (size: number) => void;
  onToggle: () => void;
  onPreferencesChange: (preferences: SplitPanelPreferences) => void;
  setSplitPanelToggle: (toggle: SplitPanelToggle) => void;
  reportSize: (size: number) => void;
  reportHeaderHeight: (height: number) => void;
  refs: SplitPanelRefs;
}

interface SplitPanelHostState extends SplitPanelHostValues {
  /** How much of its room the panel takes, in percent. */
  relativeSize: number;
}

export const SplitPanelHostContext = createContext<SplitPanelHostState | null>(null);

export function useSplitPanelHost(): SplitPanelHostState {
  const host = useContext(SplitPanelHostContext);
  if (!host) throw new Error('Split panel can only be used inside app layout');
  return host;
}
