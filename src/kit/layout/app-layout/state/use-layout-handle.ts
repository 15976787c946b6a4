/*
 * Fills the page's ref with a handle whose methods pass on to the state of the panels and the
 * split panel.
 */
import { type Ref, useImperativeHandle } from 'react';
import type { AppLayoutHandle } from '../frame/layout-props.ts';
import type { PanelsState } from './use-panels.ts';
import type { SplitPanelState } from './use-split-panel.ts';

/** What the page may do with the frame. */
export function useLayoutHandle(
  ref: Ref<AppLayoutHandle> | undefined,
  isMobile: boolean,
  panels: PanelsState,
  splitPanel: SplitPanelState,
) {
  // Without a dependency list the handle is made anew on every render, so its methods see the
  // current `isMobile` and panels.
  useImperativeHandle(ref, () => ({
    openTools: () => panels.handleToolsClick(true),
    closeNavigationIfNecessary: () => {
      if (isMobile) panels.handleNavigationClick(false);
    },
    focusToolsClose: panels.focusToolsClose,
    focusActiveDrawer: () => panels.drawersFocus.setFocus(true),
    // Does nothing while no slider is mounted.
    focusSplitPanel: () => splitPanel.host.refs.slider.current?.focus(),
  }));
}
