/*
 * Combines the state of the panels with the measured page to work out the classic frame's widths,
 * offsets and limits. From both follows the width left for the content, which decides whether the
 * split panel must go to the bottom, and that position in turn sets the margin and the sticky
 * offsets. Size limits are handed out as functions, because they read the DOM at the time of the
 * call.
 */
import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { useElementSizeQuery, useNarrowViewport } from '../../../foundation/base/sizes.ts';
import { applyContentTypeDefaults } from '../frame/content-types.ts';
import type { AppLayoutCoreProps } from '../frame/layout-props.ts';
import { useContentHeight, useHorizontalOffsets, useWindowWidth } from '../frame/measure.ts';
import { splitPanelHeightLimit } from '../frame/split-panel-size.ts';
import { SplitPanelSideMinSize } from '../split-panel/SplitPanelHost.tsx';
import { DefaultNavigationWidth, usePanels } from '../state/use-panels.ts';
import { useSplitPanel } from '../state/use-split-panel.ts';

/** In px: what a closed panel or the strip of drawer buttons takes. */
const closedWidth = 40;

/** In px: on both sides of the content. Without them the width limits still keep this free. */
const paddings = 80;

/** Everything that the classic frame knows: its panels' state, and what the page measures. */
export function useClassicLayout(props: AppLayoutCoreProps) {
  const {
    contentType = 'default',
    headerSelector = '#b #h',
    footerSelector = '#b #f',
    navigationWidth = DefaultNavigationWidth,
    navigationHide = false,
    toolsHide = false,
    disableBodyScroll = false,
    disableContentPaddings = false,
    stickyNotifications = false,
    breadcrumbs,
    notifications,
  } = props;
  const { minContentWidth, maxContentWidth } = applyContentTypeDefaults(contentType, props);
  const minimum = minContentWidth ?? 0;
  const isMobile = useNarrowViewport();
  const panels = usePanels(props, isMobile);
  const splitPanel = useSplitPanel(props);
  const { drawers, activeDrawer, activeDrawerSize, toolsWidth } = panels;
  const { isNavigationShown, isToolsShown } = panels;
  const hasDrawers = !!drawers && drawers.length > 0;
  const isSplitPanelDisplayed = !!props.splitPanel && splitPanel.isDisplayed;

  const root = useRef<HTMLDivElement>(null);
  const main = useRef<HTMLElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const windowWidth = useWindowWidth();
  const rootOffsets = useHorizontalOffsets(root);
  const page = useContentHeight(headerSelector, footerSelector, disableBodyScroll);
  const { headerHeight, footerHeight } = page;

  const areNotificationsSticky = stickyNotifications && !isMobile;
  const [measuredNotifications, notificationsRef] = useElementSizeQuery<number, HTMLDivElement>(
    (size) => size.contentBoxHeight,
    [!!notifications, areNotificationsSticky],
  );
  // Counts as 0 without notifications, whatever was measured last, and also before the first
  // measurement.
  const notificationsHeight = notifications ? (measuredNotifications ?? 0) : 0;
  const hasToolbar =
    isMobile &&
    !props.__embeddedViewMode &&
    (!toolsHide || !navigationHide || !!breadcrumbs || hasDrawers);
  const [mobileBarHeight, mobileBarRef] = useElementSizeQuery<number, HTMLDivElement>(
    (size) => size.contentBoxHeight,
    [hasToolbar],
  );

  // A closed navigation still takes 40 px; a hidden one takes none.
  const navigationRoom = navigationHide ? 0 : isNavigationShown ? navigationWidth : closedWidth;
  const wantsSide = isSplitPanelDisplayed && splitPanel.position === 'side';
  const hasToolsRoom = !toolsHide || wantsSide || hasDrawers;
  // activeDrawerSize is null with no drawer open, and then the tools panel counts, open or closed.
  // With the tools hidden, a side split panel or a list of drawers still reserves the 40 px.
  const toolsRoom = hasToolsRoom
    ? (activeDrawerSize ?? (isToolsShown ? toolsWidth : closedWidth))
    : 0;
  // A single drawer has no strip beside it while it is open.
  const stripRoom = activeDrawer && drawers && drawers.length > 1 ? closedWidth : 0;
  // In a 1400 px window without root offsets, an open navigation of 280, a drawer of 300 and its
  // strip of 40 leave 780.
  const availableWidth =
    windowWidth - rootOffsets.left - rootOffsets.right - toolsRoom - stripRoom - navigationRoom;
  // With paddings, a minimum of 280 needs 360, which fits into those 780.
  const neededWidth = minimum + (disableContentPaddings ? 0 : paddings);
  const hasNarrowDrawer = isMobile || neededWidth > availableWidth;

  // Overrides the wanted side position when the room is too small. The layout effect settles it
  // before the browser paints, so the panel isn't first seen at the side.
  const [isForcedPosition, setIsForcedPosition] = useState(false);
  const { size: splitPanelSize } = splitPanel.host;
  // The panel's own size is left out: the user can't draw it wider than fits.
  // biome-ignore lint/correctness/useExhaustiveDependencies: whatever else takes room
  useLayoutEffect(() => {
    // A panel that is a little too wide for the content's paddings shrinks, if it can.
    const fits =
      minimum <= availableWidth - splitPanelSize &&
      neededWidth <= availableWidth - SplitPanelSideMinSize;
    setIsForcedPosition(isMobile || !fits);
  }, [availableWidth, activeDrawerSize, neededWidth, isMobile]);
  // The preference in splitPanel.position stays as it is, so the panel returns to the side once
  // there is room again.
  const position = isForcedPosition ? 'bottom' : splitPanel.position;
  const isAtBottom = isSplitPanelDisplayed && position === 'bottom';
  // An open panel at the bottom takes its reported size, a closed one just its header; otherwise
  // there is no margin.
  const marginBottom = isAtBottom
    ? splitPanel[splitPanel.host.isOpen ? 'reportedSize' : 'reportedHeaderHeight']
    : undefined;

  /** How wide a panel of this width may become before the content gets too narrow. */
  const widthLimit = (ownWidth: number) => {
    // Until the content is mounted there is nothing to measure, and the caller gets NaN.
    if (!content.current) return Number.NaN;
    // parseInt drops the unit; a width of auto or 0 falls back to ownWidth.
    const contentWidth = Number.parseInt(getComputedStyle(content.current).width, 10) || ownWidth;
    const free = disableContentPaddings ? paddings : 0;
    // A panel of 300 beside content of 700 with a minimum of 280 may reach 720, or 640 when the
    // paddings are disabled, as their 80 px are then subtracted here. A negative result becomes 0.
    return Math.max(0, ownWidth + contentWidth - minimum - free);
  };
  // It may be drawn narrower than the user wants it.
  const drawnSplitPanelWidth = splitPanel.host.isOpen ? splitPanel.reportedSize : closedWidth;
  const getMaxHeight = () => {
    // Without body scroll the main element sets the limit: 600 px allow 350, and below 400 px the
    // whole height is allowed. Otherwise it comes from the viewport less header and footer.
    if (disableBodyScroll && main.current) {
      const { clientHeight } = main.current;
      return clientHeight < 400 ? clientHeight : clientHeight - 250;
    }
    return splitPanelHeightLimit(
      document.documentElement.clientHeight - headerHeight - footerHeight,
    );
  };

  // Where room is short the drawer gets the tools width, whatever size the user gave it.
  const drawerWidth = hasNarrowDrawer ? toolsWidth : (activeDrawerSize ?? toolsWidth);
  // An empty list of drawers leaves no strip; without a list it depends on toolsHide.
  const stripOrNothing = (drawers ? hasDrawers : !toolsHide) ? closedWidth : 0;
  const panelRoom = isToolsShown ? toolsWidth : stripOrNothing;
  const rightRoom = activeDrawer ? drawerWidth + stripRoom : panelRoom;

  const contentWidthStyles = isMobile
    ? undefined
    : { minWidth: minContentWidth ?? undefined, maxWidth: maxContentWidth ?? undefined };
  // A top of -9999 px lies so far above the view that nothing comes to stick there in ordinary
  // scrolling.
  const stickyTop = disableBodyScroll ? (isMobile ? -9999 : 0) : headerHeight;
  // With body scroll, a header of 50 and sticky notifications of 30 give 80.
  const stickyOffsetTop = stickyTop + (areNotificationsSticky ? notificationsHeight : 0);
  const stickyOffsetBottom = footerHeight + (marginBottom ?? 0);
  const barHeight = hasToolbar ? (mobileBarHeight ?? 0) : 0;
  // Keeps the same object while the three numbers stay equal, so that whatever depends on its
  // identity needn't update on every render.
  const stickyOffsets = useMemo(
    () => ({ stickyOffsetTop, stickyOffsetBottom, mobileBarHeight: barHeight }),
    [stickyOffsetTop, stickyOffsetBottom, barHeight],
  );

  return {
    isMobile,
    ...panels,
    ...page,
    isAnyPanelOpen: isNavigationShown || isToolsShown || !!activeDrawer,
    hasDrawers,
    hasToolbar,
    elements: { root, main, content, notifications: notificationsRef, mobileBar: mobileBarRef },
    navigationWidth,
    toolsRoom,
    drawerWidth,
    getDrawerMaxWidth: () => widthLimit(activeDrawerSize ?? 0),
    areNotificationsSticky,
    notificationsHeight,
    marginBottom,
    contentWidthStyles,
    stickyOffsets,
    isSplitPanelDisplayed,
    splitPanelHost: {
      ...splitPanel.host,
      position,
      isForcedPosition,
      topOffset:
        headerHeight + (position === 'bottom' && stickyNotifications ? notificationsHeight : 0),
      bottomOffset: footerHeight,
      leftOffset: rootOffsets.left + (isMobile ? 0 : navigationRoom),
      rightOffset: rootOffsets.right + (isMobile ? 0 : rightRoom),
      // At the bottom the panel takes no width from the content, so its own share is 0.
      getMaxWidth: () => widthLimit(position === 'side' ? drawnSplitPanelWidth : 0),
      getMaxHeight,
      disableContentPaddings,
      contentWidthStyles: contentWidthStyles && { maxWidth: contentWidthStyles.maxWidth },
    },
    splitPanel,
  };
}
