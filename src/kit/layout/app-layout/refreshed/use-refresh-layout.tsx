/*
 * Joins the state of navigation, tools, drawers and split panel with measurements of the page in
 * one flat object for the frame's sections. The widths depend on each other in order: what the
 * content leaves is the drawers' maximum, what an open drawer or the tools leave of that is the
 * split panel's, and this decides whether the split panel still fits at the side. The content's
 * offset is read from the page after it has been drawn, so opening a panel can cause a second
 * render.
 */
import { useLayoutEffect, useRef, useState } from 'react';
import { useGeneratedId } from '../../../foundation/base/ids.ts';
import { useElementSizeQuery, useNarrowViewport } from '../../../foundation/base/sizes.ts';
import type { AppLayoutCoreProps } from '../frame/layout-props.ts';
import { useElementHeight } from '../frame/measure.ts';
import { SplitPanelSideMinSize } from '../split-panel/SplitPanelHost.tsx';
import { useLayoutHandle } from '../state/use-layout-handle.ts';
import { usePanels } from '../state/use-panels.ts';
import { useSplitPanel } from '../state/use-split-panel.ts';
import { useBackgroundOverlap } from './use-background-overlap.ts';
import { useDrawerResizeHandle } from './use-drawer-resize-handle.tsx';

/** In px: beyond it browsers no longer take a length for what it says. */
const widestContent = 8947848.525;

/** In px: the gaps beside the content, and the buttons at both sides. */
const besideContent = 80 + 160;

/** Everything that the refreshed frame knows: its panels' state, and what the page measures. */
export function useRefreshLayout({
  ref,
  navigationOpen,
  headerSelector = '#b #h',
  footerSelector = '#b #f',
  ...props
}: AppLayoutCoreProps) {
  const {
    contentType = 'default',
    navigationHide = false,
    toolsHide = false,
    disableContentHeaderOverlap = false,
  } = props;
  const isMobile = useNarrowViewport();
  // An endless maximum comes down to widestContent; one left out becomes 0.
  const maxContentWidth = Math.min(props.maxContentWidth ?? 0, widestContent);
  const minContentWidth = props.minContentWidth ?? 280;

  // navigationOpen was taken out of the props above, so that the returned object does not carry
  // it. Here it goes back in for the panels.
  const panels = usePanels({ ...props, navigationOpen }, isMobile);
  const { isNavigationOpen, isToolsOpen, isToolsShown, toolsWidth } = panels;
  const { drawers, activeDrawer, activeDrawerId, ariaLabels } = panels;

  const headerHeight = useElementHeight(headerSelector);
  const footerHeight = useElementHeight(footerSelector);
  const [measuredWidth, layoutElement] = useElementSizeQuery<number, HTMLElement>(
    (size) => size.contentBoxWidth,
  );
  // Until the first measurement the width is 0 and the maximum widths below are negative: no
  // drawer can be resized yet, and the split panel counts as not fitting at the side.
  const layoutWidth = measuredWidth ?? 0;
  const [measuredNotifications, notificationsElement] = useElementSizeQuery<number, HTMLDivElement>(
    (size) => size.contentBoxHeight,
    [!!props.notifications],
  );
  // A height measured earlier must not count once the notifications are gone.
  const notificationsHeight = props.notifications ? (measuredNotifications ?? 0) : 0;
  const mainElement = useRef<HTMLDivElement>(null);
  const [mainOffsetLeft, setMainOffsetLeft] = useState(0);

  // A layout of 1400 with the content at 80 and a minimum of 280 leaves 1400 - 80 - 280 - 240 =
  // 800.
  const drawersMaxWidth = layoutWidth - mainOffsetLeft - minContentWidth - besideContent;
  const drawerResize = useDrawerResizeHandle(panels, drawersMaxWidth);
  const { drawerSize } = drawerResize;
  // Where there are drawers, the tools' width does not count, even if the tools are marked as
  // open.
  const takenBesidePanel = drawers ? drawerSize : isToolsOpen ? toolsWidth : 0;
  // Of 800, a drawer of 320 leaves 480.
  const splitPanelMaxWidth = drawersMaxWidth - takenBesidePanel;

  const isSplitPanelForcedPosition = splitPanelMaxWidth < SplitPanelSideMinSize;
  const splitPanel = useSplitPanel(props, isSplitPanelForcedPosition);
  useLayoutHandle(ref, isMobile, panels, splitPanel);
  const { host, isDisplayed, reportedSize, reportedHeaderHeight } = splitPanel;
  const isAtSide = isDisplayed && splitPanel.position === 'side';
  const isAtBottom = isDisplayed && splitPanel.position === 'bottom';
  // An open panel covers its whole size, a closed one only its header. At the bottom this adds to
  // the footer: 40 and an open panel of 300 make an offset of 340.
  const coveredBelow = host.isOpen ? reportedSize : reportedHeaderHeight;

  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever moves the content
  useLayoutEffect(() => {
    const read = () => setMainOffsetLeft(mainElement.current?.offsetLeft ?? 0);
    // Read at once for changes without an animation. The event bubbles, so the listener on the
    // layout also hears of animations that end in the panels within it.
    read();
    // Kept in a constant so that the cleanup takes the listener off the same element that got it.
    const layout = layoutElement.current;
    // A panel takes its time to reach its width.
    layout?.addEventListener('animationend', read);
    return () => layout?.removeEventListener('animationend', read);
  }, [layoutWidth, isNavigationOpen, isToolsOpen, activeDrawerId, reportedSize]);

  // In a narrow window one open panel of any of these kinds is enough.
  const hasDrawerViewportOverlay =
    isMobile && (!!activeDrawer || panels.isNavigationShown || isToolsShown);
  const [hasStickyBackground, setHasStickyBackground] = useState(false);
  const { hasBackgroundOverlap, updateBackgroundOverlapHeight } = useBackgroundOverlap(
    !!props.contentHeader,
    disableContentHeaderOverlap,
    layoutElement,
  );
  // One button for each drawer, or a single one for the tools unless they are hidden. A split
  // panel at the side adds one below: three drawers and the panel make 4.
  const ownTriggers = drawers ? drawers.length : toolsHide ? 0 : 1;

  // The props come first so that the values after them win, such as a contentType with its default
  // filled in.
  return {
    ...props,
    contentType,
    isMobile,
    __embeddedViewMode: !!props.__embeddedViewMode,
    ariaLabels,

    navigationHide,
    isNavigationOpen,
    isNavigationShown: panels.isNavigationShown,
    navigationRefs: panels.navigationFocus.refs,
    handleNavigationClick: panels.handleNavigationClick,

    toolsHide,
    toolsOpen: isToolsOpen,
    isToolsOpen,
    toolsWidth,
    hasDefaultToolsWidth: props.toolsWidth === undefined,
    toolsRefs: panels.toolsFocus.refs,
    toolsControlId: useGeneratedId('tools-'),
    handleToolsClick: panels.handleToolsClick,
    loseToolsFocus: panels.toolsFocus.loseFocus,

    headerHeight,
    footerHeight,
    maxContentWidth,
    minContentWidth,
    layoutElement,
    layoutWidth,
    mainElement,
    mainOffsetLeft,
    notificationsElement,
    notificationsHeight,
    hasNotificationsContent: notificationsHeight > 0,
    offsetBottom: footerHeight + (isAtBottom ? coveredBelow : 0),
    hasStickyBackground,
    setHasStickyBackground,
    hasBackgroundOverlap,
    isBackgroundOverlapDisabled: disableContentHeaderOverlap || !hasBackgroundOverlap,
    updateBackgroundOverlapHeight,

    drawers,
    activeDrawer,
    activeDrawerId,
    drawersAriaLabel: ariaLabels.drawers,
    drawersOverflowAriaLabel: ariaLabels.drawersOverflow,
    drawersOverflowWithBadgeAriaLabel: ariaLabels.drawersOverflowWithBadge,
    drawersRefs: panels.drawersFocus.refs,
    ...drawerResize,
    drawersMaxWidth,
    drawersTriggerCount: ownTriggers + (isAtSide ? 1 : 0),
    hasOpenDrawer: !!activeDrawer || isToolsShown || (isAtSide && host.isOpen),
    hasDrawerViewportOverlay,
    // Choosing the open drawer again closes it; another id switches over to that drawer.
    handleDrawersClick: (id: string | null, skipFocus = false) =>
      panels.chooseDrawer(id === activeDrawerId ? null : id, skipFocus),
    loseDrawersFocus: panels.drawersFocus.loseFocus,

    isSplitPanelOpen: host.isOpen,
    splitPanelPreferences: splitPanel.preferences,
    splitPanelPosition: splitPanel.position,
    isSplitPanelForcedPosition,
    splitPanelSize: host.size,
    splitPanelMinWidth: SplitPanelSideMinSize,
    splitPanelMaxWidth,
    splitPanelReportedSize: reportedSize,
    setSplitPanelReportedSize: host.reportSize,
    splitPanelReportedHeaderHeight: reportedHeaderHeight,
    setSplitPanelReportedHeaderHeight: host.reportHeaderHeight,
    splitPanelToggle: splitPanel.toggle,
    setSplitPanelToggle: host.setSplitPanelToggle,
    splitPanelDisplayed: isDisplayed,
    splitPanelControlId: useGeneratedId('split-panel-'),
    splitPanelRefs: host.refs,
    handleSplitPanelClick: host.onToggle,
    handleSplitPanelResize: host.onResize,
    handleSplitPanelPreferencesChange: host.onPreferencesChange,
  };
}

/**
 * Follows the object returned above, so a field that is added or renamed there changes for every
 * reader of the context.
 */
export type RefreshLayoutState = ReturnType<typeof useRefreshLayout>;
