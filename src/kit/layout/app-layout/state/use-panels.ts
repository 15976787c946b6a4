/*
 * Keeps the open state of the navigation, the tools and the drawers together with the focus that
 * belongs to each. A press goes through a handler that asks for a focus move if the state is about
 * to change, and then passes the change on. Tools and drawers are tied together: the drawer state
 * gets the tools as input and calls back to open or close them, and where there are drawers, their
 * focus also serves the tools.
 */
import { useLayoutEffect } from 'react';
import { useLatestCallback } from '../../../foundation/base/callbacks.ts';
import { usePropOrLocalState } from '../../../foundation/base/controllable.ts';
import { emitEvent } from '../../../foundation/base/events.ts';
import { useDrawerState } from '../drawers/use-drawer-state.ts';
import { applyContentTypeDefaults } from '../frame/content-types.ts';
import type { AppLayoutCoreProps } from '../frame/layout-props.ts';
import { usePanelFocusReturn } from '../frame/panel-focus.ts';

export const DefaultNavigationWidth = 280;
const DefaultToolsWidth = 290;

/** The panels at the page's sides, the same in both looks: what is open, who is told, who is focused. */
export function usePanels(props: AppLayoutCoreProps, isMobile: boolean) {
  const { contentType = 'default', toolsWidth = DefaultToolsWidth } = props;
  const defaults = applyContentTypeDefaults(contentType, {});

  // `undefined` counts as closed. On mobile the default is closed whatever the content type says.
  const [isNavigationOpen = false, setNavigationOpen] = usePropOrLocalState<boolean | undefined>(
    props.navigationOpen,
    props.onNavigationChange,
    !isMobile && defaults.navigationOpen,
    {
      componentName: 'AppLayout',
      controlledProp: 'navigationOpen',
      changeHandler: 'onNavigationChange',
    },
  );
  const navigationFocus = usePanelFocusReturn(isNavigationOpen);
  const changeNavigation = useLatestCallback((open: boolean) => {
    setNavigationOpen(open);
    emitEvent(props.onNavigationChange, { open });
  });
  // Compares before changing, as `isNavigationOpen` still holds the old value here. A press that
  // asks for the present state moves no focus but is still reported to the page.
  const handleNavigationClick = useLatestCallback((open: boolean) => {
    if (open !== isNavigationOpen) navigationFocus.setFocus();
    changeNavigation(open);
  });
  // Runs at mount too, so on mobile the page hears `open: false` even if the navigation was closed
  // already.
  useLayoutEffect(() => {
    // It would cover the page now. Nobody pressed anything: the focus stays where the user is typing.
    if (isMobile) changeNavigation(false);
  }, [isMobile, changeNavigation]);

  const [isToolsOpen = false, setToolsOpen] = usePropOrLocalState<boolean | undefined>(
    props.toolsOpen,
    props.onToolsChange,
    !isMobile && defaults.toolsOpen,
    { componentName: 'AppLayout', controlledProp: 'toolsOpen', changeHandler: 'onToolsChange' },
  );
  const toolsFocus = usePanelFocusReturn(isToolsOpen, true);
  // `skipFocus` is for changes that come through the drawers. `focusOfTools` is declared further
  // down, which works as long as this is not called before the render gets there.
  const handleToolsClick = useLatestCallback((open: boolean, skipFocus = false) => {
    if (open !== isToolsOpen && !skipFocus) focusOfTools().setFocus();
    setToolsOpen(open);
    emitEvent(props.onToolsChange, { open });
  });

  const { ariaLabelsWithDrawers, drawers, activeDrawer, ...drawerState } = useDrawerState(
    props,
    props.ariaLabels,
    {
      ariaLabels: props.ariaLabels,
      tools: props.tools,
      toolsHide: props.toolsHide,
      toolsOpen: isToolsOpen,
      toolsWidth,
      // Whoever chooses a drawer also moves the focus.
      onToolsToggle: (open) => handleToolsClick(open, true),
    },
  );
  const { activeDrawerId, onActiveDrawerChange } = drawerState;
  const drawersFocus = usePanelFocusReturn(!!activeDrawer, true, activeDrawerId);
  /** Beside other drawers the tools are one of them. */
  const focusOfTools = () => (drawers ? drawersFocus : toolsFocus);
  // Choosing the drawer that is active already asks for no focus, yet still reaches
  // `onActiveDrawerChange`.
  const chooseDrawer = useLatestCallback((id: string | null, skipFocus = false) => {
    if (id !== activeDrawerId && !skipFocus) drawersFocus.setFocus();
    onActiveDrawerChange(id);
  });

  return {
    ariaLabels: ariaLabelsWithDrawers,
    isNavigationOpen,
    isNavigationShown: isNavigationOpen && !props.navigationHide,
    navigationFocus,
    handleNavigationClick,
    isToolsOpen,
    /** As a panel of their own. */
    isToolsShown: isToolsOpen && !props.toolsHide && !drawers,
    toolsWidth,
    toolsFocus,
    handleToolsClick,
    focusToolsClose: () => isToolsOpen && focusOfTools().setFocus(true),
    drawers,
    activeDrawer,
    ...drawerState,
    drawersFocus,
    chooseDrawer,
  };
}

export type PanelsState = ReturnType<typeof usePanels>;
