import type { ReactNode, Ref } from 'react';
import type { ComponentEventHandler } from '../../../foundation/base/events.ts';
import type { BaseComponentProps } from '../../../foundation/base/public-component.ts';
import type { DrawerItem, DrawersWithItems } from '../drawers/drawer-items.ts';
import type { ContentType } from './content-types.ts';

/** What assistive technology calls the parts of the frame. */
export interface AppLayoutLabels {
  navigation?: string;
  navigationClose?: string;
  navigationToggle?: string;
  notifications?: string;
  tools?: string;
  toolsClose?: string;
  toolsToggle?: string;
  drawers?: string;
  drawersOverflow?: string;
  drawersOverflowWithBadge?: string;
}

export type SplitPanelPosition = 'bottom' | 'side';

export interface SplitPanelPreferences {
  position: SplitPanelPosition;
}

export interface AppLayoutHandle {
  openTools(): void;
  /** Only in narrow windows, where the navigation covers the page. */
  closeNavigationIfNecessary(): void;
  focusToolsClose(): void;
  focusActiveDrawer(): void;
  focusSplitPanel(): void;
}

type OpenChange = ComponentEventHandler<{ open: boolean }>;

/** All sizes are in px. What has a change event keeps its own state when it isn't given. */
export interface AppLayoutProps extends BaseComponentProps {
  ref?: Ref<AppLayoutHandle>;
  content?: ReactNode;
  contentHeader?: ReactNode;
  /** Keeps the content from moving up under the header's background. */
  disableContentHeaderOverlap?: boolean;
  /** Says how wide the content may be, and whether the navigation starts open. */
  contentType?: ContentType;
  maxContentWidth?: number | null;
  minContentWidth?: number | null;
  disableContentPaddings?: boolean;
  /** The frame takes the window's height and scrolls inside itself. */
  disableBodyScroll?: boolean;
  /** The page's own header and footer: the frame keeps clear of them. */
  headerSelector?: string;
  footerSelector?: string;
  breadcrumbs?: ReactNode;
  notifications?: ReactNode;
  stickyNotifications?: boolean;

  navigation?: ReactNode;
  navigationHide?: boolean;
  navigationOpen?: boolean;
  navigationWidth?: number;
  onNavigationChange?: OpenChange;

  tools?: ReactNode;
  toolsHide?: boolean;
  toolsOpen?: boolean;
  toolsWidth?: number;
  onToolsChange?: OpenChange;

  /** A `SplitPanel`. */
  splitPanel?: ReactNode;
  splitPanelOpen?: boolean;
  onSplitPanelToggle?: OpenChange;
  splitPanelSize?: number;
  onSplitPanelResize?: ComponentEventHandler<{ size: number }>;
  splitPanelPreferences?: SplitPanelPreferences;
  onSplitPanelPreferencesChange?: ComponentEventHandler<SplitPanelPreferences>;

  drawers?: readonly DrawerItem[] | DrawersWithItems;
  activeDrawerId?: string | null;
  onDrawerChange?: ComponentEventHandler<{ activeDrawerId: string | null }>;

  ariaLabels?: AppLayoutLabels;
}

export interface AppLayoutCoreProps extends AppLayoutProps {
  /** The frame stands in another one, and has no toolbar in narrow windows. */
  __embeddedViewMode?: boolean;
  /** Leaves out the drawers that code from outside the screens adds. */
  __disableRuntimeDrawers?: boolean;
}
